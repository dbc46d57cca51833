// All that a world draws, with its cameras and lights: a frame need not search the tree for them.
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
  // All that exist, in the order of their creation.
  std::vector<Camera*> cameras;
  std::vector<Selectable*> selectables;
  std::vector<Sunlight*> suns;
  std::vector<Veil*> veils;
  std::vector<WorldText*> signs;

  bool isWatched = false;  // by a window: only then do steps store where things were
};

}  // namespace engine
