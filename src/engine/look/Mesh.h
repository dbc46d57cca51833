// Shapes made ready for the graphics card, known by number and drawn by the hundred.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/look/Shape.h"

namespace engine {

// Flat shading reads normal and colour from a triangle's last corner alone, so the triangles share their
// corners: a cube has 8 or 9, not 24.
struct MeshVertex {
  glm::vec3 position;
  std::array<int8_t, 3> normal;
  Joint joint;
  Colour colour;
  float loose;  // how much the wind takes it
};

struct Mesh {
  std::vector<MeshVertex> vertices;
  std::vector<uint32_t> indices;
  glm::vec3 centre{0};
  float radius = 0;       // of the ball around `centre` that holds the mesh at rest
  bool isGround = false;  // wide and low: casts no shadow worth drawing
};

Mesh BakeMesh(const Shape& shape);

using MeshId = uint16_t;  // 0 is no mesh

// Every mesh of the program. A mesh is declared by a name and the recipe of its shape, and made when it is
// first drawn, or a finger looks for it: a game that nobody plays makes none. Recipes run on other threads,
// too (see MeshMaker): they read what never changes, and declare nothing.
class MeshLibrary {
 public:
  using Recipe = std::function<Shape()>;

  // The same name gives the same mesh; the first recipe counts.
  static MeshId Declare(std::string_view name, Recipe recipe);
  static const Mesh& Get(MeshId id);
  static const Mesh& GetFar(
      MeshId id);  // the same with few triangles, for crowds in the distance and for shadows
  static const std::string& NameOf(MeshId id);
  static std::function<void()> Maker(MeshId id);  // makes it ahead, on any thread
};

}  // namespace engine
