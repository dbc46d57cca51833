// Boosts of a skill. Each unit remembers what it got, and loses exactly that when the time is over, when the
// hero who gave it falls, or when it leaves the field itself. A recast only begins the time anew.
#pragma once

#include "game/battle/units/TimedEffects.h"
#include "game/skills/ActiveSkill.h"
#include "game/stats/UnitStats.h"

namespace drask {

//   for (Object* unit : FieldFighters()) GiveBuff(cast, *unit, {{&UnitStats::bonusArmorPercent,
//   cast.value}});
// `seconds` 0: the skill's duration. `onEnd` undoes what is no stat: a swapped arrow, a giant's size.
void GiveBuff(const Cast& cast, engine::Object& unit, const TimedEffects::Gains& gains,
              std::function<void()> onEnd = {}, float seconds = 0);
bool HasBuff(const Cast& cast, const engine::Object& unit);  // of this skill

// The skill's icon in the row of running buffs.
void ShowBuffIcon(const Cast& cast, float seconds = 0);

// Living units of the player that carry one of these tags.
std::vector<engine::Object*> Allies(std::initializer_list<engine::Tag> tags);

}  // namespace drask
