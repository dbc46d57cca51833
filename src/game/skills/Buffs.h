// Timed bonuses that skills give to units. A unit loses exactly what it got as soon as the time is over, it
// leaves the field, or, unless the skill has `outlivesHero`, the casting hero leaves the field. A second cast
// only restarts the time, except for the retired skills: they add their bonus again.
#pragma once

#include "game/battle/blows/Attack.h"
#include "game/battle/units/TimedEffects.h"
#include "game/skills/ActiveSkill.h"
#include "game/stats/TeamBonuses.h"
#include "game/stats/UnitStats.h"

namespace drask {

// Set by src/content.
struct BuffTemplates {
  static inline const engine::Template* Caster = nullptr;  // the effect shown on the hero who casts
};

// Passed as `seconds`: the buff lasts for `cast.duration`.
inline constexpr float kAsLongAsSkill = 0;

// Gives a unit a bonus on its stats, for example more armor for the soldiers and heroes on the field:
//   for (Object* unit : FieldFighters())
//     GiveBuff(cast, *unit, {{&UnitStats::bonusArmorPercent, cast.value}});
// `onEnd` undoes changes that are no stats, such as the hero's size. An effect made from `effectTemplate` is
// shown on the unit until the bonus ends.
void GiveBuff(const Cast& cast, engine::Object& unit, const TimedEffects::StatChanges& statChanges,
              std::function<void()> onEnd = {}, float seconds = kAsLongAsSkill,
              const engine::Template* effectTemplate = nullptr);

// Changes a trait of the unit's attacks, such as its projectile, for the skill's duration.
template <class T>
void SetTraitForDuration(const Cast& cast, engine::Object& unit, T AttackTraits::*trait,
                         std::type_identity_t<T> newValue);

// Raises a bonus in TeamBonuses for the skill's duration. It also reaches units that come later.
void RaiseTeamBonus(const Cast& cast, float TeamBonuses::*bonus, float amount);

// Shows the skill's icon in the row of running buffs.
void ShowBuffIcon(const Cast& cast);
// Shows an effect on the hero who casts the skill.
void ShowEffectOnCaster(const Cast& cast);
// Shows an effect on a unit for some seconds.
void ShowTimedEffect(engine::Object& unit, const engine::Template* effectTemplate, float seconds);

// Living units of the player that carry one of these tags.
std::vector<engine::Object*> Allies(std::initializer_list<engine::Tag> tags);
// Soldiers and heroes who fight on the field, not on the castle's wall.
std::vector<engine::Object*> FieldFighters();

// ---- Details

// An effect of this cast on a unit; the caller adds its stat changes, visual or `onEnd`. A second cast of a
// retired skill adds another effect; a second cast of any other skill only restarts the time. `effectSuffix`
// tells several effects of one skill apart.
TimedEffects::Effect BuffOf(const Cast& cast, std::string_view effectSuffix, float seconds = kAsLongAsSkill);

template <class T>
void SetTraitForDuration(const Cast& cast, engine::Object& unit, T AttackTraits::*trait,
                         std::type_identity_t<T> newValue) {
  auto* attack = unit.Get<Attack>();
  if (!attack || !newValue) return;
  TimedEffects::Effect change = BuffOf(cast, " trait");
  // If an earlier cast's change still runs, only its time restarts, and this `change` is dropped: the earlier
  // onEnd restores the original value.
  change.stacking = TimedEffects::Stacking::Renews;
  change.onEnd = [attack, trait, before = attack->*trait] { attack->*trait = before; };
  attack->*trait = newValue;
  TimedEffects::Of(unit).Give(std::move(change));
}

}  // namespace drask
