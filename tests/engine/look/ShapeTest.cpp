#include "engine/look/Mesh.h"
#include "engine/look/Shape.h"

namespace engine {
namespace {

float Volume(const Shape& shape) {
  float sum = 0;
  for (const Facet& f : shape.Facets()) sum += glm::dot(f.corners[0], glm::cross(f.corners[1], f.corners[2]));
  return sum / 6;
}

// Facets() doesn't compile for a temporary shape: a loop over its facets would read freed memory.
template <typename ShapeType>
concept ShowsFacets = requires(ShapeType&& shape) {
  std::forward<ShapeType>(shape).Move({}).Paint({}).Facets();
};
static_assert(ShowsFacets<Shape&> && !ShowsFacets<Shape>);

// Facets that face inward count as negative volume, so a solid with such facets fails here.
TEST(ShapeTest, SolidsAreClosedAndTheirFacetsFaceOutward) {
  const glm::vec2 profile[] = {{0, 0}, {1, 0}, {1, 2}, {0, 2}};
  const glm::vec2 square[] = {{0, 0}, {2, 0}, {2, 3}, {0, 3}};
  const struct {
    const char* name;
    Shape shape;
    float volume;
  } cases[] = {
      {"box", Box({1, 2, 3}), 6},
      {"bevelled", BevelledBox({2, 2, 2}, 0.01f), 7.99f},
      {"column", Cylinder(1, 2, 4), 4},
      {"cone", Cone(1, 3, 4), 2},
      {"roof", Roof({2, 2, 3}), 6},
      {"lathe", SolidOfRevolution(profile, 4), 4},
      {"plate", Plate(square, 0.5f), 3},
      {"mirrored", Box({1, 1, 1}).Move({2, 0, 0}).AddMirrorImage(), 2},
      {"turned and flattened", Box({1, 1, 1}).Turn({30, 50, 70}).Scale({1, 0.5f, 1}), 0.5f},
  };
  for (const auto& [name, shape, volume] : cases) EXPECT_NEAR(Volume(shape), volume, 0.03f) << name;
  EXPECT_GT(Volume(Ball(1, 12, 8)), 3.4f);
}

TEST(ShapeTest, BakedTrianglesShareCornersAndKeepTheirLook) {
  Shape shape = Box({1, 1, 1}).Paint(Colour(0x336699)).PaintTop(Colour(0xff0000));
  shape += Ball(1).Paint(Colour(0x00ff00)).On(Joint::Head);
  const Mesh mesh = BakeMesh(shape);

  ASSERT_EQ(mesh.indices.size(), shape.Facets().size() * 3);
  for (size_t i = 0; i < shape.Facets().size(); ++i) {
    const Facet& facet = shape.Facets()[i];
    const MeshVertex& vertex = mesh.vertices[mesh.indices[i * 3 + 2]];
    const glm::vec3 across =
        glm::normalize(glm::cross(facet.corners[1] - facet.corners[0], facet.corners[2] - facet.corners[0]));
    EXPECT_EQ(vertex.colour, facet.colour);
    EXPECT_EQ(vertex.joint, facet.joint);
    EXPECT_GT(glm::dot(across, glm::vec3(vertex.normal[0], vertex.normal[1], vertex.normal[2]) / 127.0f),
              0.99f);
  }
  EXPECT_LE(BakeMesh(Box({1, 1, 1})).vertices.size(), 10) << "a cube needs 24 when nothing is shared";
}

// The shadow shader leaves out the vertices of glowing facets: no other facet may share them.
TEST(ShapeTest, GlowingFacetsShareNoVertexWithOthers) {
  const Mesh mesh = BakeMesh(Box({1, 1, 1}) + Box({1, 1, 1}).Glow());
  for (size_t i = 0; i < mesh.indices.size(); i += 3)
    for (size_t corner = 0; corner < 2; ++corner)
      EXPECT_EQ(mesh.vertices[mesh.indices[i + corner]].colour.a,
                mesh.vertices[mesh.indices[i + 2]].colour.a);
}

TEST(ShapeTest, ASimplifiedBoxKeepsItsBevelledTop) {
  const Shape near = BevelledBox({1, 1, 1}, 0.25f), helmet = near.Simplified();
  ASSERT_FALSE(helmet.Facets().empty());
  EXPECT_LT(helmet.Facets().size(), near.Facets().size());
  EXPECT_NEAR(Volume(helmet), Volume(near), 0.12f);
  for (const Facet& facet : helmet.Facets())
    for (const glm::vec3& corner : facet.corners)
      if (corner.y > 0.9f) {
        EXPECT_NEAR(std::abs(corner.x), 0.25f, 0.01f);
      }
}

// How far the shape extends in a direction.
float Reach(const Shape& shape, glm::vec3 direction) {
  float maxReach = 0;
  for (const Facet& facet : shape.Facets())
    for (const glm::vec3& corner : facet.corners) maxReach = std::max(maxReach, glm::dot(corner, direction));
  return maxReach;
}

TEST(ShapeTest, ASimplifiedRockKeepsItsOutline) {
  for (int seed = 0; seed < 9; ++seed) {
    const Shape rock = Rock(1, seed), far = rock.Simplified();
    EXPECT_LT(far.Facets().size(), rock.Facets().size());
    for (float yaw = 0; yaw < 360; yaw += 30)
      for (float rise : {0.0f, 45.0f}) {
        const float up = glm::radians(rise), round = glm::radians(yaw);
        const glm::vec3 direction(std::cos(up) * std::sin(round), std::sin(up),
                                  std::cos(up) * std::cos(round));
        EXPECT_NEAR(Reach(far, direction), Reach(rock, direction), 0.1f)
            << "rock " << seed << " at " << yaw << ", " << rise;
      }
  }
}

TEST(ShapeTest, SimplifyingRemovesOnlyHiddenFacets) {
  const Shape head = Box({1, 1, 1}), eye = Box({0.2f, 0.2f, 0.2f}).Move({0, 0.5f, 0.5f});
  const Shape hat = Box({1, 1, 1}).Move({0, 1, 0}),
              roof = Terrain({-2, -2}, {2, 2}, 1, [](float x, float) { return x + 2; });
  const struct {
    const char* what;
    Shape whole;
    size_t facets;
  } cases[] = {
      {"an eye has no back", head + eye, 12 + 10},
      {"a hat covers the head", head + hat, 10 + 10},
      {"a hat on another joint covers nothing", head + Shape(hat).On(Joint::Head), 12 + 12},
      {"two in the same place don't hide each other", head + head, 12 + 12},
      {"a roof without walls covers nothing", head + roof, 12 + 2},
  };
  for (const auto& [what, whole, facets] : cases) {
    const Shape far = whole.Simplified();
    EXPECT_EQ(far.Facets().size(), facets) << what;
  }
}

TEST(ShapeTest, TheWindMovesAFlagButNotItsPole) {
  const Shape pole = Box({1, 1, 1}).Move({0.5f, 0, 0});
  const Shape flag = Box({1, 1, 1}).Move({1.5f, 0, 0}).SwayEndInWind({2, 0, 0});
  const Mesh mesh = BakeMesh((pole + flag).AddMirrorImage());
  const size_t corners = 3 * pole.Facets().size();
  ASSERT_EQ(mesh.indices.size(), 4 * corners);
  for (size_t i = 0; i < mesh.indices.size(); ++i) {
    const MeshVertex& corner = mesh.vertices[mesh.indices[i]];
    const bool isFlag = i / corners % 2 == 1;
    EXPECT_EQ(corner.sway, isFlag ? std::abs(corner.position.x) / 2 : 0) << "at x " << corner.position.x;
  }
}

}  // namespace
}  // namespace engine
