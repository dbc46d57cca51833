#include "game/battle/units/FieldUnits.h"

#include "engine/physics/Physics.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/EnableComponent.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

// Heroes on the castle wall fight from there; all others walk.
void EnableHero(const Object& unit, bool isEnabled) {
  if (unit.tag == UnitNames::TAG_CASTLE_HERO) return EnableComponent<HeroBase>(unit, isEnabled);
  EnableComponent<TankerMoveController>(unit, isEnabled);
  EnableComponent<Collider>(unit, isEnabled);
}

template <class F>
void ForEachChild(const Ref<Object>& parent, F&& visit) {
  if (!parent) return;
  const std::vector<Object*> children = parent->Children();
  for (Object* child : children) visit(*child);
}

void FillInfo(HeroInfo& info, const HeroData& hero) {
  info.m_heroIdx = hero.heroIdx;
  info.m_heroName = Lang::Get().HeroName(hero.heroIdx);
  info.m_heroType = hero.heroType;
  info.m_isHave = hero.isHave;
  info.m_level = hero.level;
  info.m_star = hero.star;
  info.m_rareness = hero.rareness;
  info.m_mode = hero.mode;
  info.m_items = hero.items;
  info.m_skills = hero.skills;
  info.m_placedIdx = hero.placedIdx;
}

}  // namespace

std::span<const FieldUnits::ObjectRef> FieldUnits::Party() const {
  switch (Battles::Instance().field().party) {
    case Battlefield::Party::DungeonHeroes:
      return dungeonTroop;
    case Battlefield::Party::TownDefenders:
      return tdTroop;
    default:
      return heroTroop;
  }
}

const FieldUnits::ObjectRef& FieldUnits::PartyContainer() const {
  return Battles::Instance().field().party == Battlefield::Party::TownDefenders ? TownGuardContainer
                                                                                : HeroContainer;
}

void FieldUnits::Cheer() {
  for (const ObjectRef& group : {HeroContainer, TroopContainer, CastleTroopContainer})
    ForEachChild(group, [](const Object& unit) {
      auto* animator = unit.Get<Animator>();
      if (!animator || !unit.IsActive()) return;
      if (auto* mover = unit.Get<TankerMoveController>()) mover->UserCommand(TroopOrder::Stop);
      animator->SetBool(UnitNames::ANIM_MOVE, false);
      animator->SetTrigger(UnitNames::ANIM_CHEER);
    });
}

void FieldUnits::ToggleHeroesScript(bool isEnable) {
  ForEachChild(HeroContainer, [&](Object& hero) { EnableHero(hero, isEnable); });
}

void FieldUnits::ToggleMoveScript(bool isEnable) {
  ForEachChild(TroopContainer,
               [&](Object& soldier) { EnableComponent<TankerMoveController>(soldier, isEnable); });
  ToggleHeroesScript(isEnable);
  ForEachChild(CastleTroopContainer, [&](Object& soldier) { EnableComponent<HeroBase>(soldier, isEnable); });
}

void FieldUnits::OffHpBar() { HpBars::Instance()->Clear(); }

void FieldUnits::EndEffects() {
  for (const ObjectRef& group :
       {HeroContainer, TowerContainer, TroopContainer, CastleTroopContainer, TownGuardContainer})
    ForEachChild(group, [](Object& unit) {
      if (auto* effects = unit.Get<TimedEffects>()) effects->EndAll();
      // The player's units have an AllyStateController, which derives from this class.
      if (auto* state = unit.Get<EnemyStateController>()) state->MendArmor();
    });
}

FieldUnits::ObjectRef FieldUnits::SpawnHero(const HeroData& hero, const ObjectRef& parent,
                                            const glm::vec3& position, const glm::quat& rotation) {
  const TemplatePtr heroTemplate = AllHeroList[hero.heroIdx];
  if (!heroTemplate) return {};
  Object& unit = World::Current().pool.Spawn(*heroTemplate, parent, [&](Object& spawned) {
    spawned.SetPosition(position);
    spawned.SetRotation(rotation);
    if (auto* info = spawned.Get<HeroInfo>()) FillInfo(*info, hero);
    if (auto* stat = spawned.Get<StatController>()) stat->level = hero.level, stat->star = hero.star;
  });
  SettleAt(unit, position);
  if (auto* stat = unit.Get<StatController>()) stat->statControllerUpdate();
  return unit;
}

void FieldUnits::SettleAt(Object& unit, const glm::vec3& position) {
  if (auto* agent = unit.Get<NavAgent>()) agent->SetEnabled(false);
  unit.SetPosition(position);
  auto* mover = unit.Get<TankerMoveController>();
  if (!mover) return;
  mover->originPos = position;
  mover->AttackPosCal();
}

void FieldUnits::UpdateStats(const ObjectRef& container) {
  if (!container) return;
  for (Object* unit : container->Children())
    if (auto* stat = unit->Get<StatController>()) stat->statControllerUpdate();
}

void FieldUnits::PlayAt(TemplatePtr effect, const ObjectRef& unit) {
  if (!effect || !unit) return;
  World::Current().pool.Spawn(*effect, nullptr, [&](Object& o) { o.SetPosition(unit->Position()); });
}

Routine FieldUnits::TeleportEffect(glm::vec3 position) {
  const TemplatePtr effect = Teleport;
  if (!effect) co_return;
  co_await Seconds(1.5f);
  const ObjectRef flash =
      World::Current().pool.Spawn(*effect, nullptr, [&](Object& o) { o.SetPosition(position); });
  co_await Seconds(2);
  World::Current().pool.Despawn(flash);
}

void FieldUnits::UseHealUnitPotion() {
  constexpr int kPotionHealPercent = 30;
  if (!CanPay(CastleHpMpController::kPotionPrice, ShortageNotice::Toast)) return;
  Pay(CastleHpMpController::kPotionPrice);
  SoundManager::Instance()->Heal2Sound();
  Object* soldiers = Battles::Instance().field().hasSoldiers ? TroopContainer.Get() : nullptr;
  for (Object* container : {soldiers, PartyContainer().Get()}) {
    if (!container) continue;
    for (Object* unit : container->Children()) {
      if (auto* hp = unit->Get<HPController>()) hp->GetHealPercent(kPotionHealPercent);
      ShowEffectOn(EffectTemplates::HealEffect, *unit);
    }
  }
  CastleManager::Instance()->ShowPotionEffect(2);  // the units' potion
}

}  // namespace drask
