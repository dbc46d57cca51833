#include "game/skills/Buffs.h"

#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/core/UnitNames.h"
#include "game/skills/SkillPanels.h"

namespace drask {

using namespace engine;

namespace {

Ref<Object> AttachEffect(Object& unit, const Template* effectTemplate) {
  if (!effectTemplate) return {};
  return unit.world.pool.Spawn(*effectTemplate, &unit, [](Object& o) { o.SetLocalPosition(glm::vec3(0)); });
}

void RecalculateAllStats() {
  const FieldUnits& units = FieldUnits::Instance();
  for (const Object* container :
       {units.HeroContainer.Get(), units.TroopContainer.Get(), units.CastleTroopContainer.Get(),
        units.TownGuardContainer.Get(), EnemySpawner::Instance().EnemyContainer.Get()}) {
    if (!container) continue;
    for (const Object* unit : container->Children())
      if (auto* stat = unit->Get<StatController>()) stat->calculateStat();
  }
}

}  // namespace

TimedEffects::Effect BuffOf(const Cast& cast, std::string_view effectSuffix, float seconds) {
  TimedEffects::Effect effect{.kind = fmt::format("{}{}", cast.skill->name, effectSuffix),
                              .seconds = seconds > 0 ? seconds : cast.duration,
                              // numbersByCasterLevel: only retired skills have it. Their casts add up.
                              .stacking = cast.skill->numbersByCasterLevel
                                              ? TimedEffects::Stacking::RunsInParallel
                                              : TimedEffects::Stacking::StartsOver};
  if (!cast.skill->outlivesHero) effect.dependsOn = cast.hero;
  return effect;
}

void GiveBuff(const Cast& cast, Object& unit, const TimedEffects::StatChanges& statChanges,
              std::function<void()> onEnd, float seconds, const Template* effectTemplate) {
  TimedEffects::Effect buff = BuffOf(cast, "", seconds);
  buff.statChanges = statChanges;
  buff.visual = AttachEffect(unit, effectTemplate);
  buff.onEnd = std::move(onEnd);
  TimedEffects::Of(unit).Give(std::move(buff));
}

void RaiseTeamBonus(const Cast& cast, float TeamBonuses::*bonus, float amount) {
  const auto add = [bonus](float change) {
    TeamBonuses::Instance().*bonus += change;
    RecalculateAllStats();
  };
  TimedEffects& heroEffects = TimedEffects::Of(*cast.hero);
  // An effect on the caster without bonuses of its own: when it ends, the team's bonus ends. The suffix
  // only distinguishes it from the skill's other effects on the caster.
  TimedEffects::Effect bonusTimer = BuffOf(cast, /*effectSuffix=*/" share");
  // Takes the previous cast's bonus back: `onEnd` isn't called for an effect that is replaced.
  if (bonusTimer.stacking != TimedEffects::Stacking::RunsInParallel) heroEffects.End(bonusTimer.kind);
  bonusTimer.onEnd = [add, amount] { add(-amount); };
  add(amount);
  heroEffects.Give(std::move(bonusTimer));
}

void ShowBuffIcon(const Cast& cast) {
  if (!cast.hero) return;
  TimedEffects::Effect iconEffect = BuffOf(cast, " icon");
  iconEffect.visual = SkillPanels::Instance().AddBuffIcon(cast.skill->icon);
  TimedEffects::Of(*cast.hero).Give(std::move(iconEffect));
}

void ShowTimedEffect(Object& unit, const Template* effectTemplate, float seconds) {
  if (!effectTemplate) return;
  TimedEffects::Of(unit).Give(
      {.kind = effectTemplate->name, .seconds = seconds, .visual = AttachEffect(unit, effectTemplate)});
}

void ShowEffectOnCaster(const Cast& cast) {
  constexpr float kSeconds = 2;
  ShowTimedEffect(*cast.hero, BuffTemplates::Caster, kSeconds);
}

std::vector<Object*> Allies(std::initializer_list<Tag> tags) {
  const FieldUnits& units = FieldUnits::Instance();
  std::vector<Object*> allies;
  for (const Object* container :
       {units.HeroContainer.Get(), units.TroopContainer.Get(), units.CastleTroopContainer.Get(),
        units.TownGuardContainer.Get(), Battles::Instance().SummonedContainer.Get()}) {
    if (!container) continue;
    for (Object* unit : container->Children()) {
      const auto* hp = unit->Get<HPController>();
      const bool isAlive = unit->IsActive() && (!hp || !hp->enabled() || hp->currentHp > 0);
      if (isAlive && std::ranges::find(tags, unit->tag) != tags.end()) allies.push_back(unit);
    }
  }
  return allies;
}

// Summoned units that were placed among the soldiers count as soldiers.
std::vector<Object*> FieldFighters() {
  std::vector<Object*> allies = Allies({UnitNames::TAG_SPEARMAN, UnitNames::TAG_SHIELDMAN,
                                        UnitNames::TAG_CAVALRY, UnitNames::TAG_TANKER_HERO});
  const Object* soldiers = FieldUnits::Instance().TroopContainer;
  for (Object* unit : Allies({UnitNames::TAG_SUMMONED}))
    if (unit->Parent() == soldiers) allies.push_back(unit);
  return allies;
}

}  // namespace drask
