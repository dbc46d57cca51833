#include "game/battle/defenders/TroopOrders.h"

#include "engine/storage/Log.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/core/ShowText.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Hud.h"

namespace drask {

using namespace engine;

namespace {

using Names = UnitNames;

UnitArray UnitsWithTag(const Tag& tag) {
  const std::vector<Object*> units = World::Current().FindByTag(tag);
  return {units.begin(), units.end()};
}

// Calls `callback` for each wanted unit of the container that can move. The list is a copy: an order may
// remove a unit.
template <class F>
void ForMovers(Object* container, const F& isWanted,
               const std::function<void(TankerMoveController&)>& callback) {
  if (!container) return;
  const std::vector<Object*> units = container->Children();
  for (Object* unit : units)
    if (isWanted(*unit))
      if (auto* mover = unit->Get<TankerMoveController>()) callback(*mover);
}

bool IsActive(const Object& unit) { return unit.IsActiveSelf(); }
bool IsActiveHero(const Object& unit) { return unit.IsActiveSelf() && unit.tag == Names::TAG_TANKER_HERO; }
bool IsAny(const Object&) { return true; }

// Calls `callback` for all units that take orders: soldiers, in battles that have them, heroes on the field,
// and the wanted summoned units.
template <class F>
void ForTroops(const F& isSummonedWanted, const std::function<void(TankerMoveController&)>& callback) {
  const Battles& battles = Battles::Instance();
  FieldUnits& fieldUnits = FieldUnits::Instance();
  if (battles.field().hasSoldiers) ForMovers(fieldUnits.TroopContainer, IsActive, callback);
  ForMovers(fieldUnits.HeroContainer, IsActiveHero, callback);
  ForMovers(battles.SummonedContainer, isSummonedWanted, callback);
}

void StandUp(Object& unit, const glm::vec3& position) {
  if (auto* animator = unit.GetInChildren<Animator>()) {
    animator->SetBool(Names::ANIM_DIE, false);
    animator->SetTrigger(Names::ANIM_REVIVE);
  }
  unit.SetPosition(position);
  unit.SetRotation(glm::quat(1, 0, 0, 0));
}

}  // namespace

void TroopOrders::HeroIndexing() { TankHeroes4 = UnitsWithTag(Names::TAG_TANKER_HERO); }

void TroopOrders::UnitIndexConquer() {
  TankHeroes1 = UnitsWithTag(Names::TAG_SPEARMAN);
  TankHeroes2 = UnitsWithTag(Names::TAG_SHIELDMAN);
  TankHeroes3 = UnitsWithTag(Names::TAG_CAVALRY);
  HeroIndexing();
}

void TroopOrders::UnitIndexing() {
  lastOrder = TroopOrder::Stop;
  UnitIndexConquer();
  ArcherTroop = UnitsWithTag(Names::TAG_ARCHER);
  MageTroop = UnitsWithTag(Names::TAG_MAGE);
  CastleHeroes = UnitsWithTag(Names::TAG_CASTLE_HERO);
}

bool TroopOrders::HasTroops() const {
  const FieldUnits& units = FieldUnits::Instance();
  const auto hasUnit = [](const Object* container, bool (*isWanted)(const Object&)) {
    return container &&
           std::ranges::any_of(container->Children(), [&](const Object* unit) { return isWanted(*unit); });
  };
  return hasUnit(units.TroopContainer, IsActive) || hasUnit(units.HeroContainer, IsActiveHero) ||
         hasUnit(Battles::Instance().SummonedContainer, IsActive);
}

void TroopOrders::CommandTanker(TroopOrder value) {
  lastOrder = value;
  Trace("클릭: {}", static_cast<int>(value));  // "Click"
  if (value == TroopOrder::Go) SoundManager::Instance()->SPlayGo();
  if (value == TroopOrder::Back) SoundManager::Instance()->SPlayBack();
  const bool endsHold = value != TroopOrder::Stop && isHold;
  ForTroops(IsAny, [&](TankerMoveController& mover) {
    if (endsHold) mover.CommandHold(false);
    mover.UserCommand(value);
  });
  if (!endsHold) return;
  isHold = false;
  ShowHold();
}

void TroopOrders::CommandHold() {
  isHold = !isHold;
  ShowHold();
  ForTroops(IsActive, [this](TankerMoveController& mover) {
    mover.CommandHold(isHold);
    RepeatLastOrder(mover);
  });
}

void TroopOrders::RepeatLastOrder(TankerMoveController& mover) const {
  const Battlefield& field = Battles::Instance().field();
  if (field.isAwayFromCastleAndTown && !field.hasJoystick && !isHold) mover.UserCommand(lastOrder);
}

void TroopOrders::ShowHold() const {
  Hud& hud = Hud::Instance();
  if (!hud.CommandHold) return;
  Object& button = *hud.CommandHold->object;
  ShowText(button.GetInChildren<Label>(), Lang::Get().hold());
  if (Object* icon = button.FindChild("Icon")) icon->Get<Image>()->SetSprite(hud.HoldSprite[isHold ? 0 : 1]);
}

void TroopOrders::CallResetPositionTroop() {
  for (const UnitArray* group : {&ArcherTroop, &MageTroop, &CastleHeroes})
    for (const Ref<Object>& unit : *group)
      if (const auto* defender = unit ? unit->Get<HeroBase>() : nullptr) StandUp(*unit, defender->OriginPos);

  const Object* heroes = FieldUnits::Instance().HeroContainer;
  if (!heroes) return;
  for (Object* hero : std::vector<Object*>(heroes->Children())) {
    if (hero->tag != Names::TAG_TANKER_HERO) continue;
    hero->SetActive(true);
    if (auto* mover = hero->Get<TankerMoveController>()) {
      mover->UserCommand(TroopOrder::Stop);
      mover->ResetHero();
    }
    if (auto* health = hero->GetInChildren<HPController>()) health->HPreset();
  }
}

}  // namespace drask
