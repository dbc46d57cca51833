// Looks for texts that lie under something, or under one another. What opens above a whole sheet (a panel, a
// question, a tooltip) covers it on purpose.
#pragma once

#include <string>
#include <vector>

#include "engine/object/World.h"

namespace drask {

struct CoveredText {
  std::string place, text;
  std::string cover;  // what lies on it
};

// In the current picture, with the texts in the world.
std::vector<CoveredText> FindCoveredTexts(engine::World& world);

// Its name, after those of the objects around it.
std::string PathOf(const engine::Object& object);

}  // namespace drask
