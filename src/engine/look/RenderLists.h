// Lists of all that a world draws, with its cameras and lights, so that no frame has to search the object
// tree.
#pragma once

#include <vector>

namespace engine {

class Camera;
class Selectable;
class Sunlight;
class ObjectHider;
class Visible;
class WorldText;

struct RenderLists {
  std::vector<Visible*> visibles;  // only active ones, in any order
  // These lists also contain inactive components, in the order of their creation.
  std::vector<Camera*> cameras;
  std::vector<Selectable*> selectables;
  std::vector<Sunlight*> suns;
  std::vector<ObjectHider*> objectHiders;  // each hides its own object and all below it
  std::vector<WorldText*> worldTexts;

  // Whether a window shows the world. Only then does each game step store the previous positions, for smooth
  // motion.
  bool hasWindow = false;
};

}  // namespace engine
