// Finds texts that another part of the interface covers by mistake. Panels, questions and tooltips open above
// others on purpose, so what they cover doesn't count.
#pragma once

#include <string>
#include <vector>

#include "engine/object/World.h"

namespace drask {

struct CoveredText {
  std::string path, text;
  std::string cover;  // the name of the object that covers the text
};

// In the current frame, including the texts in the 3D world.
std::vector<CoveredText> FindCoveredTexts(engine::World& world);

// The object's name, after the names of its nearest parents.
std::string PathOf(const engine::Object& object);

}  // namespace drask
