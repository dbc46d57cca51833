// Scenes to look at: a small battle before a castle with a panel over it, and line-ups of everybody in the
// game.
#pragma once

#include "engine/object/World.h"

namespace field {

void BuildBattle(engine::Object& root);
void BuildValley(engine::Object& root, bool isTown);
void BuildPanel(engine::Object& root);
void BuildLineUp(engine::Object& root,
                 std::string_view who);  // "heroes", "enemies", "bosses", "animals", "guards", "buildings"

}  // namespace field
