// Low-poly solids built in code: coloured facets that are moved, painted and joined into models.
//
//   Shape hut = Box({3, 2, 3}).Paint(kPlaster);
//   hut += Roof({3.6f, 1.4f, 3.6f}).Move({0, 2, 0}).Paint(kTiles);
//
// Solids stand on the ground plane, centred in x and z, unless said otherwise; +y is up and +z is ahead.
#pragma once

#include <span>
#include <vector>

#include "engine/look/Colour.h"
#include "engine/look/Skeleton.h"

namespace engine {

struct Facet {
  std::array<glm::vec3, 3> corners;
  Colour colour;  // alpha 255: lit by the world only; less: also glows by itself
  Joint joint = Joint::Root;
  uint16_t solidIndex = 0;      // in a joined shape: which of its solids the facet belongs to
  std::array<float, 3> sway{};  // how much the wind moves each corner

  glm::vec3 Middle() const { return (corners[0] + corners[1] + corners[2]) / 3.0f; }
  glm::vec3 Normal() const;
};

class Shape {
 public:
  Shape() = default;

  Shape& Move(glm::vec3 offset) &;
  // Turns around the origin, in degrees: first about z, then x, then y.
  Shape& Turn(glm::vec3 degrees) &;
  Shape& Scale(glm::vec3 factor) &;
  Shape& Scale(float factor) & { return Scale(glm::vec3(factor)); }
  // Narrows or widens towards the top: the highest corner's x and z are multiplied by `topScale`.
  Shape& Taper(float topScale) &;
  Shape& Paint(Colour colour) &;
  // Paints the facets that face up, for example with snow: those whose normal has a larger y than
  // `minNormalY`.
  Shape& PaintTop(Colour colour, float minNormalY = 0.7f) &;
  // `colourAt` gives the colour of a facet from its middle and its normal.
  template <typename ColourAt>
  Shape& PaintBy(ColourAt&& colourAt) & {
    for (Facet& facet : facets_) facet.colour = colourAt(facet.Middle(), facet.Normal());
    return *this;
  }
  // Lightens facets that face up and darkens those that face down, so that parts stand out in any weather.
  Shape& LightFromAbove(float amount) &;
  // `colourOf` gives each facet's new colour from its old one.
  template <typename ColourOf>
  Shape& Repaint(ColourOf&& colourOf) & {
    for (Facet& facet : facets_) facet.colour = colourOf(facet.colour);
    return *this;
  }
  // Shades each facet a little differently, by its position: the same shape always looks the same.
  Shape& VaryBrightness(float amount) &;
  // Makes the facets shine by themselves: lanterns, magic, eyes.
  Shape& Glow(float amount = 1) &;
  // Lets the wind move the shape: not at all at the origin, and most at `freeEnd`.
  Shape& SwayEndInWind(glm::vec3 freeEnd) &;
  // Lets a joint of a figure move the whole shape.
  Shape& On(Joint joint) &;
  // Makes a figure one rigid shape in the pose of these joints: a statue.
  Shape& BakePose(std::span<const glm::mat4> joints) &;
  // Adds the mirror image across x = 0; parts on left joints go to the right ones.
  Shape& AddMirrorImage() &;
  Shape& operator+=(const Shape& other) &;
  friend Shape operator+(Shape a, const Shape& b) { return a += b; }

  // A simpler version for objects that are far away: without small solids, and with blocks and simple balls
  // in place of detailed ones. Keeps the joints.
  Shape Simplified() const;

  void AddTriangle(glm::vec3 a, glm::vec3 b, glm::vec3 c);
  void AddQuad(glm::vec3 a, glm::vec3 b, glm::vec3 c, glm::vec3 d);

  void Add(const Facet& facet) { facets_.push_back(facet); }

  // Not for a temporary shape: its facets would be destroyed with it.
  std::span<const Facet> Facets() const& { return facets_; }
  std::span<const Facet> Facets() const&& = delete;

  // The same functions for temporary shapes. They return by value, so that the compiler also refuses the
  // result's Facets().
  Shape Move(glm::vec3 offset) && { return std::move(Move(offset)); }
  Shape Turn(glm::vec3 degrees) && { return std::move(Turn(degrees)); }
  Shape Scale(glm::vec3 factor) && { return std::move(Scale(factor)); }
  Shape Scale(float factor) && { return std::move(Scale(factor)); }
  Shape Taper(float topScale) && { return std::move(Taper(topScale)); }
  Shape Paint(Colour colour) && { return std::move(Paint(colour)); }
  Shape PaintTop(Colour colour, float minNormalY = 0.7f) && {
    return std::move(PaintTop(colour, minNormalY));
  }
  template <typename ColourAt>
  Shape PaintBy(ColourAt&& colourAt) && {
    return std::move(PaintBy(colourAt));
  }
  Shape LightFromAbove(float amount) && { return std::move(LightFromAbove(amount)); }
  template <typename ColourOf>
  Shape Repaint(ColourOf&& colourOf) && {
    return std::move(Repaint(colourOf));
  }
  Shape VaryBrightness(float amount) && { return std::move(VaryBrightness(amount)); }
  Shape Glow(float amount = 1) && { return std::move(Glow(amount)); }
  Shape SwayEndInWind(glm::vec3 freeEnd) && { return std::move(SwayEndInWind(freeEnd)); }
  Shape On(Joint joint) && { return std::move(On(joint)); }
  Shape BakePose(std::span<const glm::mat4> joints) && { return std::move(BakePose(joints)); }
  Shape AddMirrorImage() && { return std::move(AddMirrorImage()); }

 private:
  std::vector<Facet> facets_;
  uint16_t solidCount_ = 1;
};

Shape Box(glm::vec3 size);
// A box with bevelled upright edges and top: softer armour, cushions, stones.
Shape BevelledBox(glm::vec3 size, float bevel);
// An upright prism or column; `topScale` is the upper radius relative to the lower one: 0 makes a cone.
Shape Cylinder(float radius, float height, int sides = 8, float topScale = 1);
Shape Cone(float radius, float height, int sides = 8);
// Centred on the origin.
Shape Ball(float radius, int sides = 8, int rings = 5);
// A rough stone, partly below the ground: a ball with randomly moved corners, always the same for a seed.
Shape Rock(float radius, int seed);
// A ridge roof along z.
Shape Roof(glm::vec3 size);
// Turns a profile of (radius, height) points about the y axis.
Shape SolidOfRevolution(std::span<const glm::vec2> profile, int sides = 8);
// A road or a river: a band along points (x, z), lying `lift` above the ground plane.
Shape Strip(std::span<const glm::vec2> path, float width, float lift = 0.03f);
// A flat outline in the x-y plane (counter-clockwise with x to the right and y up, any convex or star-like
// shape around its first point), extruded by `thickness` about z = 0.
Shape Plate(std::span<const glm::vec2> outline, float thickness);
// A ring lying around the y axis.
Shape Ring(float radius, float thickness, int sides = 12);
// Ground of `cells` × `cells` squares; `height` gives the ground's height at a point.
template <typename Height>
Shape Terrain(glm::vec2 from, glm::vec2 to, int cells, Height height) {
  Shape ground;
  const glm::vec2 step = (to - from) / static_cast<float>(cells);
  auto point = [&](int x, int z) {
    const glm::vec2 position = from + step * glm::vec2(x, z);
    return glm::vec3(position.x, height(position.x, position.y), position.y);
  };
  for (int z = 0; z < cells; ++z)
    for (int x = 0; x < cells; ++x) {
      const glm::vec3 a = point(x, z), b = point(x, z + 1), c = point(x + 1, z + 1), d = point(x + 1, z);
      // Alternate diagonals, so that no pattern shows.
      if ((x + z) % 2) {
        ground.AddTriangle(a, b, c), ground.AddTriangle(a, c, d);
      } else {
        ground.AddTriangle(a, b, d), ground.AddTriangle(b, c, d);
      }
    }
  return ground;
}

}  // namespace engine
