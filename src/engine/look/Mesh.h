// Triangle meshes for the graphics card, made from shapes and identified by number.
#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/look/Shape.h"

namespace engine {

// Flat shading reads normal and colour from a triangle's last corner alone, so triangles can share vertices:
// a cube needs about 8, not 24.
struct MeshVertex {
  glm::vec3 position;
  std::array<int8_t, 3> normal;
  Joint joint;
  Colour colour;
  float sway;  // how much the wind moves it, 0 … 1
};

struct Mesh {
  std::vector<MeshVertex> vertices;
  std::vector<uint32_t> indices;
  glm::vec3 centre{0};
  float radius = 0;       // of the bounding sphere at rest
  bool isGround = false;  // wide and low: casts no shadow worth drawing
};

Mesh BakeMesh(const Shape& shape);

using MeshId = uint16_t;  // 0 is no mesh

// All meshes of the program. A mesh is declared with a name and a function that makes its shape when the mesh
// is first drawn or tested for a tap. These functions run on other threads, too (see MeshMaker): they may
// only read constants, and declare nothing.
class MeshLibrary {
 public:
  using ShapeMaker = std::function<Shape()>;

  // If the name was declared before, returns the same mesh and ignores the new function.
  static MeshId Declare(std::string_view name, ShapeMaker makeShape);
  static const Mesh& Get(MeshId id);
  static const Mesh& GetFar(MeshId id);  // with few triangles, for far objects and their shadows
  static const std::string& NameOf(MeshId id);
  // Returns a function that makes the mesh in advance. It may run on any thread.
  static std::function<void()> Maker(MeshId id);
};

}  // namespace engine
