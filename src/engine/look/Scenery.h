// What a world has to show, and who looks at it: a frame need not search the tree for cameras and lights.
#pragma once

#include <vector>

namespace engine {

class Camera;
class Selectable;
class Sunlight;
class Veil;
class Visible;
class WorldText;

struct Scenery {
  std::vector<Visible*> things;  // those that are switched on, in no order
  // All that live, in the order in which they came.
  std::vector<Camera*> cameras;
  std::vector<Selectable*> selectables;
  std::vector<Sunlight*> suns;
  std::vector<Veil*> veils;
  std::vector<WorldText*> signs;

  bool isWatched = false;  // by a window: only then do steps note where things were
};

}  // namespace engine
