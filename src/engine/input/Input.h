// Tells the running game what the player does with the window, the mouse, the fingers and the keys.
#pragma once

#include <SDL.h>

#include <glm/glm.hpp>

namespace engine {

class World;

class Input {
 public:
  explicit Input(World& world) : world_(world) {}

  // `pixelsPerPoint` converts the window's units into pixels.
  void Handle(const SDL_Event& event, float pixelsPerPoint, glm::vec2 sizeInPixels);

 private:
  void HandleKey(const SDL_KeyboardEvent& key);
  void HandleWindow(const SDL_WindowEvent& window);

  World& world_;
  glm::vec2 mouse_{0};
  bool isMousePressed_ = false;
  bool isMinimized_ = false;
};

}  // namespace engine
