// Pictures of figures and things for cards and lists, drawn from their models: declared by name, made when
// first shown.
#pragma once

#include <functional>

#include "engine/look/DrawList.h"
#include "engine/look/Paint.h"

namespace engine {

class Portrait {
 public:
  using BuildScene = std::function<void(DrawList&)>;  // adds meshes, light and camera, but no background

  static constexpr glm::ivec2 kUsualPixels{160, 160};

  // `pixels` is the picture's resolution: a map needs more than a card.
  static Picture Declare(std::string_view name, BuildScene buildScene, glm::ivec2 pixels = kUsualPixels);
  // Sets the usual light, and a camera that shows `halfSize` world units to each side of `focus`.
  static void SetCameraAndLight(DrawList& list, const glm::vec3& eye, const glm::vec3& focus, float halfSize);
  struct Declaration {
    BuildScene buildScene;
    glm::ivec2 pixels;
  };
  // Null for a picture that is no portrait.
  static const Declaration* Find(const Picture& picture);
};

}  // namespace engine
