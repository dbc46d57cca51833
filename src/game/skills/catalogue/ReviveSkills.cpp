#include "game/skills/catalogue/ReviveSkills.h"

#include "engine/animation/Animator.h"
#include "engine/look/Figure.h"
#include "engine/navigation/Navigation.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/UnitNames.h"
#include "game/skills/Buffs.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillEffects.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

// ---- Heals

void ShowHealed(Object& unit) {
  constexpr float kShownSeconds = 1.3f;
  ShowEffectOn(EffectTemplates::HealEffect, unit);
  ShowTimedEffect(unit, ReviveTemplates::Heal, kShownSeconds);
}

Routine SelfHeal(Cast cast) {
  Sound().Heal1Sound();
  cast.hero->Get<HPController>()->GetHealPercent(cast.value);
  ShowHealed(*cast.hero);
  co_return;
}

// Makes the unit invulnerable for a while.
void Shield(const Cast& cast, Object& unit) {
  unit.Get<HPController>()->SetInv(true, cast.duration);
  ShowTimedEffect(unit, ReviveTemplates::Shield, cast.duration);
}

// Makes all fighters on the field invulnerable, and heals them: heroes by a percentage of their hit points,
// soldiers by a percentage of the caster's damage.
Routine InvAndHeal(Cast cast) {
  Sound().Heal1Sound();
  const float heal =
      std::nearbyint(cast.power.damage * cast.value * 0.01f * (cast.power.healBonus + 100) * 0.01f);
  for (Object* unit : FieldFighters()) {
    auto* hp = unit->Get<HPController>();
    if (unit->tag == UnitNames::TAG_TANKER_HERO) hp->GetHealPercent(cast.value);
    else hp->GetHeal(heal);
    ShowHealed(*unit);
    Shield(cast, *unit);
  }
  co_return;
}

Routine AllHeal(Cast cast) {
  Sound().Heal2Sound();
  const float heal = std::trunc(cast.power.damage * (cast.value + 100 + cast.power.healBonus) * 0.01f);
  for (Object* unit : Allies({UnitNames::TAG_SPEARMAN, UnitNames::TAG_SHIELDMAN, UnitNames::TAG_CAVALRY,
                              UnitNames::TAG_TANKER_HERO})) {
    unit->Get<HPController>()->GetHeal(heal);
    ShowHealed(*unit);
  }
  co_return;
}

// ---- Revives

// In a dungeon: the party. In the town: the party and the guards. In other battles: the heroes on the field,
// and the soldiers if they take part.
std::vector<Ref<Object>> RevivableUnits() {
  const Battlefield& field = Battles::Instance().field();
  const FieldUnits& units = FieldUnits::Instance();
  std::vector<Ref<Object>> revivable;
  const auto add = [&](const Object* container, bool fieldHeroesOnly) {
    if (!container) return;
    for (Object* unit : container->Children())
      if (unit->Get<HPController>() && (!fieldHeroesOnly || unit->tag == UnitNames::TAG_TANKER_HERO))
        revivable.emplace_back(unit);
  };
  if (field.hasSoldiers) add(units.TroopContainer, /*fieldHeroesOnly=*/false);
  add(units.PartyContainer(), field.party == Battlefield::Party::CastleArmy);
  return revivable;
}

// In a dungeon, units are revived around the hero, so that they needn't catch up.
glm::vec3 PositionBeside(const Cast& cast, int revivedCount) {
  constexpr glm::vec3 kOffsets[] = {{2, 0, 0}, {-2, 0, 0}, {0, 0, 2}, {0, 0, -2}};
  const glm::vec3 heroPosition = cast.hero->Position();
  return revivedCount < static_cast<int>(std::size(kOffsets)) ? heroPosition + kOffsets[revivedCount]
                                                              : heroPosition;
}

// The unit fights and walks again once it has stood up.
void Revive(const Cast& cast, Object& unit, const glm::vec3& position) {
  auto* hp = unit.Get<HPController>();
  hp->HPreset(cast.value);
  unit.SetPosition(position);
  if (unit.IsActiveSelf()) {
    if (auto* skills = unit.Get<HeroSkills>())
      for (const auto& skill : skills->Skills()) skill->ResetSkill();
  } else {
    unit.SetActive(true);
    if (auto* figure = unit.Get<Figure>()) figure->Appear();
  }
  if (auto* animator = unit.Get<Animator>())
    animator->Play(UnitNames::ANIM_REVIVE);  // also if the dead body had already disappeared
  auto* mover = unit.Get<TankerMoveController>();
  if (!mover) return;
  mover->DropTarget();
  mover->isGo = false;
  mover->heroState = MoveBase::HeroState::Idle;
  if (!mover->agent) return;
  mover->agent->SetEnabled(true);
  mover->agent->isStopped = false;
  mover->agent->Warp(position);
  StandStillFor(*mover, HPController::kRiseSeconds, /*cantBePushed=*/false);
  TroopOrders::Instance().RepeatLastOrder(*mover);
}

void ReviveAll(const Cast& cast, const Template* effect) {
  constexpr float kShownSeconds = 2;
  const bool isInDungeon = Battles::Instance().field().hasDungeonRules;
  int revivedCount = 0;
  for (const Ref<Object>& unit : RevivableUnits()) {
    if (!unit) continue;
    auto* hp = unit->Get<HPController>();
    if (unit->IsActiveSelf() && !hp->isDead) {
      hp->GetHealPercent(cast.value);
      ShowHealed(*unit);
    } else {
      const glm::vec3 position = isInDungeon ? PositionBeside(cast, revivedCount++) : unit->Position();
      Revive(cast, *unit, position);
      ShowFor(effect, position, kShownSeconds);
    }
    if (cast.duration > 0) Shield(cast, *unit);
  }
}

Routine ReviveAllTankers(Cast cast) {
  Sound().ReviveSound();
  ReviveAll(cast, ReviveTemplates::Revive);
  co_return;
}
Routine Resurrection(Cast cast) {
  Sound().ResurrectionSound();
  ReviveAll(cast, ReviveTemplates::Resurrection);
  co_return;
}

constexpr ActiveSkill kReviveSkills[] = {
    {.id = 9, .name = "SelfHeal", .icon = "heart-plus", .cast = SelfHeal, .playsAnimation = false},
    {.id = 19, .name = "InvAndHeal", .icon = "heart-shield", .cast = InvAndHeal},
    {.id = 45,
     .name = "AllHeal",
     .icon = "hearts",
     .cast = AllHeal,
     .powerIncludesBuffs = true,
     .playsAnimation = false},
    {.id = 43, .name = "ReviveAllTankers", .icon = "ankh", .cast = ReviveAllTankers},
    {.id = 101, .name = "Resurrection", .icon = "angel-outfit", .cast = Resurrection},
};

}  // namespace

SkillFamily ReviveSkills() { return kReviveSkills; }

}  // namespace drask
