// Lists of all that a world draws, with its cameras and lights: a frame need not search the object tree.
#pragma once

#include <vector>

namespace engine {

class Camera;
class Selectable;
class Sunlight;
class ObjectHider;
class Visible;
class WorldText;

struct Scenery {
  std::vector<Visible*> visibles;  // the active ones, in no order
  // All that exist, active or not, in the order of their creation.
  std::vector<Camera*> cameras;
  std::vector<Selectable*> selectables;
  std::vector<Sunlight*> suns;
  std::vector<ObjectHider*> hiders;
  std::vector<WorldText*> worldTexts;

  bool isDrawn = false;  // in a window; only then do steps store previous positions, for smooth motion
};

}  // namespace engine
