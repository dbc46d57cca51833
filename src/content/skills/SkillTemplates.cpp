/*
 * Builds the meshes that skill effects share, such as cracked ground, blades and emblems, and
 * turns a SkillEffect into a template from which objects can be made. MakeEffectTemplate stores
 * the description until the program ends and declares its meshes; the template's function later
 * gives an object its particles, its trail and a child with the mesh and the billboard.
 * GrowAndFade then derives that child's scale, rotation and opacity from the time since it was
 * enabled, while Billboard turns to the camera as it draws. InstallSkillTemplates runs the
 * installers of the skill families once.
 */
#include "content/skills/SkillTemplates.h"

#include "engine/clock/Random.h"
#include "engine/object/World.h"

namespace content {

using namespace engine;

Shape AimingMark(Colour colour) {
  Shape mark = (Ring(0.97f, 0.035f, 48) + Ring(0.1f, 0.03f, 14)).Scale({1, 0.4f, 1});
  constexpr int kArrowheads = 8;
  // The arrowhead is turned and stretched at the origin, then moved out to 0.8, and only then
  // turned about the middle in steps of 360 / 8 = 45 degrees. With the last two steps swapped, the
  // arrowheads would not be spread around the ring.
  for (int i = 0; i < kArrowheads; ++i)
    mark += Cylinder(0.07f, 0.02f, 3)
                .Turn({0, 180, 0})
                .Scale({1, 1, 1.5f})
                .Move({0, 0, 0.8f})
                .Turn({0, static_cast<float>(i) * 360 / kArrowheads, 0});
  return mark.Paint(colour).Glow(1);
}

void Billboard::Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) {
  const glm::vec3 position(transform[3]);
  // The look direction runs from the eye to the mesh and becomes the local -z axis, so the front,
  // at +z, faces the camera. The rotation in `transform` is dropped.
  const glm::quat rotation = glm::quatLookAtRH(glm::normalize(position - context.eye), glm::vec3(0, 1, 0));
  const glm::mat4 facingCamera = glm::translate(glm::mat4(1), position) * glm::mat4_cast(rotation);
  // The length of the x axis stands for the scale in all directions, so parents should scale
  // evenly. This is how the growth set by GrowAndFade reaches the billboard.
  Model::Draw(list, glm::scale(facingCamera, glm::vec3(glm::length(glm::vec3(transform[0])))), context);
}

// The corners must run counter-clockwise as seen from +z, or the rim would grow inwards and vanish
// behind the front. Neighbouring corners must differ, since the edges between them are normalized.
Shape PolygonWithRim(std::span<const glm::vec2> outline, Colour colour) {
  constexpr float kRim = 0.05f, kFrontOffset = 0.04f;
  const size_t corners = outline.size();
  std::vector<glm::vec2> outerOutline;
  for (size_t i = 0; i < corners; ++i) {
    const glm::vec2 edgeBefore = glm::normalize(outline[i] - outline[(i + corners - 1) % corners]);
    const glm::vec2 edgeAfter = glm::normalize(outline[(i + 1) % corners] - outline[i]);
    // For an edge (x, y) the outward normal is (y, -x). The sum of both normals, divided by 1 +
    // the cosine of the turn, makes the rim kRim wide along both edges: at a right angle the
    // divisor is 1, and the corner moves 0.05 along each normal.
    const glm::vec2 outwards = glm::vec2(edgeBefore.y, -edgeBefore.x) + glm::vec2(edgeAfter.y, -edgeAfter.x);
    // The lower limit, 0.4, keeps the rim short at sharp corners.
    outerOutline.push_back(outline[i] +
                           kRim * outwards / std::max(1 + glm::dot(edgeBefore, edgeAfter), 0.4f));
  }
  // A fan of triangles from corner 0. The outline need not be convex, but corner 0 must see every
  // other corner directly.
  const auto fill = [&](std::span<const glm::vec2> edge, float z) {
    Shape face;
    for (size_t i = 1; i + 1 < corners; ++i) face.AddTriangle({edge[0], z}, {edge[i], z}, {edge[i + 1], z});
    return face;
  };
  return fill(outerOutline, 0).Paint(colour.Darker(0.75f)).Glow(0.6f) +
         fill(outline, kFrontOffset).Paint(colour).Glow(1);
}

Shape ShieldEmblem(Colour colour) {
  constexpr glm::vec2 kOutline[] = {{0, -0.44f}, {0.29f, -0.1f},  {0.34f, 0.34f},
                                    {0, 0.42f},  {-0.34f, 0.34f}, {-0.29f, -0.1f}};
  // One half is lighter, as on a coat of arms. A colour with alpha 0 glows (see Facet).
  return PolygonWithRim(kOutline, colour).PaintBy([=](glm::vec3 position, glm::vec3) {
    // The rim lies at z = 0 and the front at 0.04, so 0.01 tells them apart. No triangle of the
    // front crosses x = 0, because the fan starts at (0, -0.44) and one of its diagonals ends at
    // (0, 0.42).
    return (position.z < 0.01f ? colour.Darker(0.75f)
            : position.x < 0   ? colour.Lighter(0.5f)
                               : colour)
        .WithAlpha(0);
  });
}

void GrowAndFade::OnFrame() {
  elapsed_ += object->world.clock.delta;
  Show();
}

// The result depends only on elapsed_, so OnEnable restarts the effect by setting it to 0. The
// object's own scale is overwritten, so a skill's scale belongs on a parent.
void GrowAndFade::Show() {
  constexpr float kFadeFraction = 0.35f;
  if (angularSpeed_ != 0)
    object->SetLocalRotation(glm::angleAxis(glm::radians(angularSpeed_ * elapsed_), glm::vec3(0, 1, 0)));
  // A mesh that only turns keeps the scale and the tint it was given.
  if (lifeSeconds_ == 0 && growSeconds_ == 0) return;
  // Opaque for the first 65% of its life, then fading evenly: with a life of 1.6 seconds the fade
  // starts at 1.04, and at 1.32 the opacity is 0.5.
  const float opacity =
      lifeSeconds_ == 0 ? 1 : std::clamp((1 - elapsed_ / lifeSeconds_) / kFadeFraction, 0.0f, 1.0f);
  // The limit of 0.95 makes the mesh start at a scale of 1 - 0.95 * 0.95, about 0.1, rather than
  // 0. Halfway through the growth the scale is already 0.75.
  const float remainingGrowth = growSeconds_ == 0 ? 0 : std::clamp(1 - elapsed_ / growSeconds_, 0.0f, 0.95f);
  object->SetLocalScale(opacity > 0 ? 1 - remainingGrowth * remainingGrowth : 0);  // fast at first
  for (Drawable* part : parts_) part->appearance.tint = part->appearance.tint.WithAlpha(opacity);
}

// Cracked from top to bottom, with one half lower than the other.
Shape BrokenShieldEmblem(Colour colour) {
  // Both halves start at their outer top corner, from which the fan in PolygonWithRim can reach
  // every other corner. From (0.03, 0.38) it would cross the bend in the crack.
  constexpr glm::vec2 kLeft[] = {{-0.34f, 0.36f}, {-0.3f, -0.1f},  {0, -0.44f},
                                 {0.05f, -0.16f}, {-0.07f, 0.04f}, {0.03f, 0.38f}};
  constexpr glm::vec2 kRight[] = {{0.34f, 0.36f},  {0.03f, 0.38f}, {-0.07f, 0.04f},
                                  {0.05f, -0.16f}, {0, -0.44f},    {0.3f, -0.1f}};
  // The small step in z keeps the two halves from lying in the same plane where their rims
  // overlap.
  return PolygonWithRim(kLeft, colour.Lighter(0.4f)).Move({-0.04f, 0.04f, 0}) +
         PolygonWithRim(kRight, colour).Move({0.04f, -0.08f, 0.01f});
}

Object& BuildAimingMark(Object& root) {
  Object& mark = root.AddChild("SkillIndicator");
  mark.Add<Model>(MeshLibrary::Declare("aiming mark", [] { return AimingMark(Colour(0xffe08a)); }),
                  /*isMoving=*/true);
  mark.SetActive(false);
  return mark;
}

namespace {

// Cells along each side of the net. The number is odd, so that no corner lies at the middle, where
// MakeNet would divide by a length of 0.
constexpr int kCells = 11;

struct Corner {
  glm::vec2 position;
  float relativeCrackWidth;  // from 0, no crack, to 1
};
using Net = std::array<std::array<Corner, kCells + 1>, kCells + 1>;

// An uneven net with a ragged rim. Some corners inside it have no crack.
Net MakeNet(Random& random, bool isSquare) {
  Net net;
  for (int x = 0; x <= kCells; ++x)
    for (int y = 0; y <= kCells; ++y) {
      const bool isRim = x % kCells == 0 || y % kCells == 0;
      // Corners are 2 / 11, about 0.18, apart. A shift below half of that keeps neighbours from
      // changing places.
      const float maxShift = isRim ? 0 : 0.07f;
      glm::vec2 position = glm::vec2(x, y) * (2.0f / kCells) - 1.0f;
      // The braces guarantee that x is drawn before y. The order of the draws decides the pattern,
      // so a change to it changes all cracks.
      position += glm::vec2{random.Float(-maxShift, maxShift), random.Float(-maxShift, maxShift)};
      // Bends the square into a disc: the corner (1, 1) is multiplied by 1 / 1.41 and lands at a
      // distance of 1 from the middle.
      if (!isSquare) position *= std::max(std::abs(position.x), std::abs(position.y)) / glm::length(position);
      if (isRim) position *= random.Float(0.88f, 1);
      const bool hasNoCrack = !isRim && random.Float(0, 1) < 0.3f;
      net[x][y] = {position, hasNoCrack ? 0 : random.Float(0.25f, 0.9f)};
    }
  return net;
}

}  // namespace

Shape CrackedGround(Colour crackEdgeColour, Colour crackColour, float filledFraction, bool isSquare) {
  // `crackColour` decides the pattern of the cracks, and how high above the ground they are drawn: so all
  // stay visible where skills overlap. Even the lowest are above paving stones.
  Random random(crackColour.g);
  const float height = 0.01f + 0.006f * crackColour.ToVec4().g;
  const Net net = MakeNet(random, isSquare);
  Shape crackEdges, crackInsides;
  for (int cell = 0; cell < kCells * kCells; ++cell) {
    const int x = cell % kCells, y = cell / kCells;
    // The first corner is repeated at the end, so that `side + 1` also works for the last side. In
    // this order the quads below face upwards.
    const Corner around[] = {net[x][y], net[x][y + 1], net[x + 1][y + 1], net[x + 1][y], net[x][y]};
    const glm::vec2 middle =
        (around[0].position + around[1].position + around[2].position + around[3].position) / 4.0f;
    const bool isFilled = random.Float(0, 1) < filledFraction;
    // The width of a crack whose relative width is 1, as a fraction of the way from a corner to the middle.
    const float fullCrackWidth = random.Float(0.15f, 0.3f);
    const auto inwards = [&](const Corner& corner, float fraction) {
      const glm::vec2 position = glm::mix(corner.position, middle, fraction);
      return glm::vec3(position.x, height, position.y);
    };
    // From each corner to the cell's middle there is first the crack, then its edge, then visible ground. In
    // a filled cell the edge reaches the middle.
    for (int side = 0; side < 4; ++side) {
      const Corner &a = around[side], &b = around[side + 1];
      // A crack needs width at both ends. A filled cell still adds all four sides, or a part of it
      // would stay open.
      if (!isFilled && (a.relativeCrackWidth == 0 || b.relativeCrackWidth == 0)) continue;
      const glm::vec3 crackEndA = inwards(a, fullCrackWidth * a.relativeCrackWidth),
                      crackEndB = inwards(b, fullCrackWidth * b.relativeCrackWidth);
      crackInsides.AddQuad(inwards(a, 0), inwards(b, 0), crackEndB, crackEndA);
      const auto edgeEnd = [&](const Corner& corner) {
        // With a full width of 0.2 and a relative width of 0.5, the crack ends at 0.1 of the way
        // and its edge at 0.22. The largest value, 2.2 * 0.3 * 0.9, is about 0.59, so the edge
        // stays short of the middle.
        return inwards(corner, isFilled ? 1 : 2.2f * fullCrackWidth * corner.relativeCrackWidth);
      };
      crackEdges.AddQuad(crackEndA, crackEndB, edgeEnd(b), edgeEnd(a));
    }
  }
  // A shape that glows fully casts no shadow.
  return (crackEdges.Paint(crackEdgeColour).VaryBrightness(0.06f) + crackInsides.Paint(crackColour)).Glow(1);
}

Shape Crescent(float radius, float width, float height, float degrees) {
  constexpr int kPieces = 12;
  // The blade's cross-section: x points outwards, y upwards.
  constexpr glm::vec2 kProfile[] = {{0, 0.5f}, {-0.6f, 1}, {-1, 0.5f}, {-0.6f, 0}, {0, 0.5f}};
  const auto point = [&](int piece, size_t line) {
    const float arcPosition = static_cast<float>(piece) / kPieces - 0.5f,
                angle = glm::radians(arcPosition * degrees);
    // The factor 0.99 leaves the tips about 0.016 of the full thickness, so the last quads do not
    // collapse to nothing.
    const float thickness = std::cos(arcPosition * 0.99f * glm::pi<float>());
    const float distance = radius + kProfile[line].x * width * thickness;
    // Taking off the radius puts the middle of the outer edge at z = 0, and the arms reach back
    // towards -z.
    return glm::vec3(distance * std::sin(angle), kProfile[line].y * height * thickness,
                     distance * std::cos(angle) - radius);
  };
  Shape blade;
  for (int i = 0; i < kPieces; ++i)
    for (size_t line = 0; line + 1 < std::size(kProfile); ++line)
      blade.AddQuad(point(i, line), point(i + 1, line), point(i + 1, line + 1), point(i, line + 1));
  return blade;
}

Shape Around(const Shape& part, int count, float radius) {
  Shape ring;
  // `part` is copied for each place, and its +z side ends up pointing outwards. A count of 0 gives
  // an empty shape.
  for (int i = 0; i < count; ++i)
    ring += Shape(part)
                .Move({0, 0, radius})
                .Turn({0, 360 * static_cast<float>(i) / static_cast<float>(count), 0});
  return ring;
}

const Template* MakeEffectTemplate(SkillEffect effect) {
  struct StoredEffect {
    SkillEffect effect;
    ParticleEffect particles;
    MeshId mesh = 0, billboard = 0;
    Template effectTemplate;
  };
  // A deque, because the templates' functions and the returned pointers refer to its elements,
  // which must not move when more are added. Nothing is ever removed, so call this once for each
  // effect.
  static std::deque<StoredEffect> effects;
  StoredEffect& stored = effects.emplace_back();
  stored.effect = std::move(effect);
  // Reads from the stored copy, since `effect` has been moved from.
  stored.particles = {stored.effect.name, stored.effect.emitters};
  if (stored.effect.shape) stored.mesh = MeshLibrary::Declare(stored.effect.name, stored.effect.shape);
  if (stored.effect.billboard)
    stored.billboard =
        MeshLibrary::Declare(fmt::format("{} sign", stored.effect.name), stored.effect.billboard);
  stored.effectTemplate = {
      std::string(stored.effect.name), [&stored](Object& o) {
        if (!stored.particles.emitters.empty()) o.Add<Particles>(stored.particles);
        if (stored.effect.trailWidth > 0) {
          auto& trail = o.Add<Trail>();
          trail.colour = stored.effect.trailColour;
          trail.width = stored.effect.trailWidth;
          trail.life = 0.4f;
        }
        if (!stored.mesh && !stored.billboard) return;
        // The meshes get a child of their own, so that GrowAndFade can set its scale and rotation
        // without touching the object, its particles or its trail.
        Object& shape = o.AddChild("Shape");
        if (stored.mesh)
          shape.Add<Model>(stored.mesh, /*isMoving=*/true).appearance.tint = stored.effect.tint;
        if (stored.billboard) {
          Object& billboard = shape.AddChild("Sign");
          billboard.SetLocalPosition({0, stored.effect.billboardHeight, 0});
          billboard.Add<Billboard>(stored.billboard, /*isMoving=*/true);
        }
        if (stored.effect.growSeconds > 0 || stored.effect.meshLifeSeconds > 0 ||
            stored.effect.angularSpeed != 0)
          shape.Add<GrowAndFade>(stored.effect.growSeconds, stored.effect.meshLifeSeconds,
                                 stored.effect.angularSpeed);
      }};
  return &stored.effectTemplate;
}

void InstallSkillTemplates() {
  // A static local is initialized only once, so later calls do nothing. Without it they would
  // store every effect again.
  static const bool areInstalled = [] {
    InstallAidTemplates();
    InstallClapTemplates();
    InstallFireTemplates();
    InstallBuffTemplates();
    InstallIceTemplates();
    InstallMeteorTemplates();
    InstallReviveTemplates();
    InstallSummonTemplates();
    InstallThunderTemplates();
    InstallVenomTemplates();
    InstallWaveAndBeamTemplates();
    InstallWhirlTemplates();
    return true;
  }();
  (void)areInstalled;
}

}  // namespace content
