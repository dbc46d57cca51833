#include "engine/input/Input.h"

#include "engine/object/World.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

// The mouse is finger 0; real fingers follow.
int FingerNumber(const SDL_TouchFingerEvent& finger) { return 1 + static_cast<int>(finger.fingerId); }

}  // namespace

void Input::Handle(const SDL_Event& event, float pixelsPerPoint, glm::vec2 sizeInPixels) {
  Interface* interface = Interface::Instance();
  if (!interface) return;
  switch (event.type) {
    case SDL_QUIT:
      return world_.RequestQuit();
    case SDL_WINDOWEVENT:
      return HandleWindow(event.window);

    case SDL_MOUSEMOTION:
      if (event.motion.which == SDL_TOUCH_MOUSEID) return;
      mouse_ = glm::vec2(event.motion.x, event.motion.y) * pixelsPerPoint;
      return isMousePressed_ ? interface->FingerMove(0, mouse_) : interface->Hover(mouse_);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT) return;
      isMousePressed_ = event.type == SDL_MOUSEBUTTONDOWN;
      mouse_ = glm::vec2(event.button.x, event.button.y) * pixelsPerPoint;
      return isMousePressed_ ? interface->FingerDown(0, mouse_) : interface->FingerUp(0, mouse_);
    case SDL_MOUSEWHEEL:
      return interface->Wheel(mouse_, event.wheel.preciseY);

    case SDL_FINGERDOWN:
      return interface->FingerDown(FingerNumber(event.tfinger),
                                   glm::vec2(event.tfinger.x, event.tfinger.y) * sizeInPixels);
    case SDL_FINGERMOTION:
      return interface->FingerMove(FingerNumber(event.tfinger),
                                   glm::vec2(event.tfinger.x, event.tfinger.y) * sizeInPixels);
    case SDL_FINGERUP:
      return interface->FingerUp(FingerNumber(event.tfinger),
                                 glm::vec2(event.tfinger.x, event.tfinger.y) * sizeInPixels);

    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return HandleKey(event.key);
  }
}

void Input::HandleKey(const SDL_KeyboardEvent& key) {
  Interface* interface = Interface::Instance();
  if (key.type == SDL_KEYDOWN && key.keysym.sym == SDLK_ESCAPE)
    key.repeat ? interface->BackKeyHeld() : interface->BackKey();
  const Uint8* pressedKeys = SDL_GetKeyboardState(nullptr);
  auto axis = [&](SDL_Scancode negativeKey, SDL_Scancode negativeKey2, SDL_Scancode positiveKey,
                  SDL_Scancode positiveKey2) {
    return static_cast<float>((pressedKeys[positiveKey] | pressedKeys[positiveKey2]) -
                              (pressedKeys[negativeKey] | pressedKeys[negativeKey2]));
  };
  interface->directionKeys =
      glm::vec2(axis(SDL_SCANCODE_LEFT, SDL_SCANCODE_A, SDL_SCANCODE_RIGHT, SDL_SCANCODE_D),
                axis(SDL_SCANCODE_DOWN, SDL_SCANCODE_S, SDL_SCANCODE_UP, SDL_SCANCODE_W));
}

void Input::HandleWindow(const SDL_WindowEvent& window) {
  const auto setMinimized = [&](bool isMinimized) {
    if (std::exchange(isMinimized_, isMinimized) != isMinimized) world_.SetWindowMinimized(isMinimized);
  };
  switch (window.event) {
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
      return setMinimized(true);
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
      return setMinimized(false);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      isMousePressed_ = false;
      Interface::Instance()->ReleaseFingers();
      return world_.SetWindowFocused(false);
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      return world_.SetWindowFocused(true);
    case SDL_WINDOWEVENT_CLOSE:
      return world_.RequestQuit();
  }
}

}  // namespace engine
