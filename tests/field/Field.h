// Scenes to look at: a small battle in front of a castle with a panel over it, and line-ups of all units.
#pragma once

#include "engine/object/World.h"

namespace field {

void BuildBattle(engine::Object& root);
void BuildValley(engine::Object& root, bool isTown);
void BuildPanel(engine::Object& root);
void BuildPortraits(engine::Object& root);  // the heroes' cards
// `group` is "heroes", "enemies", "bosses", "animals", "guards" or "soldiers". Shows all of them, or fourteen
// at close range, beginning with number `from`. "crowd" shows 300 enemies in a battle, "buildings" the
// enemies' buildings.
void BuildUnitScene(engine::Object& root, std::string_view group, size_t from = SIZE_MAX);

}  // namespace field
