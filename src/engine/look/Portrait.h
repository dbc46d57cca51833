// Pictures of figures and things for cards and lists, taken from their models: declared by name, made when
// first shown.
#pragma once

#include <functional>

#include "engine/look/DrawList.h"
#include "engine/look/Paint.h"

namespace engine {

class Portrait {
 public:
  using Sitter = std::function<void(DrawList&)>;  // places meshes, light and camera; the ground stays clear

  static Picture Declare(std::string_view name, Sitter sitter);
  // The usual light, and an eye that takes in `half` a unit to each side of the focus.
  static void Frame(DrawList& list, const glm::vec3& eye, const glm::vec3& focus, float half);
  // None for a picture that is an icon.
  static const Sitter* Find(const Picture& picture);
};

}  // namespace engine
