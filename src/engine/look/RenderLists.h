// Lists of all that a world draws, of its cameras and lights, and of what a tap can select, so that no frame
// has to search the object tree.
#pragma once

#include <vector>

namespace engine {

class Camera;
class Selectable;
class Sunlight;
class ObjectHider;
class Drawable;
class WorldText;

struct RenderLists {
  std::vector<Drawable*> drawables;  // only active ones, in any order
  // These lists also contain inactive components, in the order of their creation.
  std::vector<Camera*> cameras;
  std::vector<Selectable*> selectables;  // each makes its object react to taps
  std::vector<Sunlight*> suns;
  std::vector<ObjectHider*> objectHiders;  // each hides its own object and all its descendants
  std::vector<WorldText*> worldTexts;

  // Whether the world is drawn, as it is in a window. Only then does each game step store the previous
  // positions, for smooth motion.
  bool isWorldDrawn = false;
};

}  // namespace engine
