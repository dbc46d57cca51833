// A short text in the world that faces the camera: a price on a sign, a name over a gate.
#pragma once

#include "engine/look/Camera.h"
#include "engine/look/Paint.h"

namespace engine {

class WorldText : public Listed<WorldText, &RenderLists::worldTexts> {
 public:
  explicit WorldText(std::string newText = {}, float newHeight = 0.6f)
      : text(std::move(newText)), height(newHeight) {}
  std::string text;
  float height;  // of the letters, in world units
  Colour colour{0xffffff};
  Colour outline{0x2a1d14};
  bool hasBackground = false;  // a dark plate behind the letters, for a busy background
  float maxWidth = 0;          // width of a line as a multiple of `height`; 0: lines are never broken
  bool hangsDown = false;      // the first line is at the object's position, otherwise the last one
};

// The text's rectangle on the screen, with its plate; none if the camera doesn't see it.
std::optional<PaintRect> AreaOf(const WorldText& text, const Camera& camera, glm::vec2 screenSize);

// Adds all texts that the camera sees to the list of what is drawn in 2D.
void GatherTexts(World& world, const Camera& camera, glm::vec2 screenSize, PaintList& list);

}  // namespace engine
