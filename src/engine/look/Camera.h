// A camera. Its object's pose gives its position and direction. A disabled camera draws nothing.
#pragma once

#include "engine/look/DrawList.h"
#include "engine/look/Listed.h"
#include "engine/look/Paint.h"
#include "engine/object/Object.h"
#include "engine/physics/Physics.h"

namespace engine {

class Camera : public Listed<Camera, &RenderLists::cameras> {
 public:
  bool isOrthographic = false;
  float fieldOfView = 40;      // degrees, vertical
  float orthographicSize = 5;  // half the picture's height, in world units
  float nearPlane = 0.3f, farPlane = 500;
  bool hasSky = true;
  std::optional<Daylight> sceneLightOverride;  // if set, replaces the scene's light, for example in a dungeon
  float lightFactor = 1;           // multiplies the light, but not the brightness of glowing surfaces
  Colour clearColour{0x000000};    // colour of the background if there is no sky
  int order = 0;                   // higher ones are drawn over lower ones
  glm::vec3 shakeOffset{0};        // moves the picture, not the camera's object
  glm::vec4 viewport{0, 0, 1, 1};  // fractions of the window from its lower left corner
  // If set, the camera draws into this picture instead of the window. Images can then show the picture.
  Picture picture;

  // `screenSize` is the window's size in any unit; points have y down from the upper left corner.
  CameraView View(glm::vec2 screenSize) const;
  Ray RayThrough(glm::vec2 point, glm::vec2 screenSize) const;
  // Fractions of the screen from the lower left corner; z is the distance ahead, negative behind the camera.
  glm::vec3 ToViewport(const glm::vec3& world, glm::vec2 screenSize) const;
};

// The light of the scene. If it is disabled, only the sky's light is left.
class Sunlight : public Listed<Sunlight, &RenderLists::suns> {
 public:
  Daylight light;
};

// Fills the list with what the camera sees now. `delta` is the game time since the last frame.
void GatherScene(World& world, const Camera& camera, glm::vec2 screenSize, float delta, DrawList& list);

// The enabled cameras, lowest order first.
std::vector<Camera*> ActiveCameras(World& world);

}  // namespace engine
