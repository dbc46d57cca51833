#include "game/troops/CastleTroop.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/text/Lang.h"
#include "game/troops/FrontTroop.h"
#include "game/troops/ShapeData.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kLastVisibleLevel = 2500;  // higher levels look the same; their upgrades only play effects

// When the troop has reached `troopLevel`, its upgrades need `castleLevel`, but not the very next one, unless
// the game was loaded meanwhile.
struct CastleNeed {
  int troopLevel;
  int castleLevel;
};
constexpr CastleNeed kCastleNeeds[] = {{1, 0}, {36, 22}, {90, 52}, {130, 97}};

int CastleLevelFor(int troopLevel) {
  int castleLevel = 0;
  for (const CastleNeed& need : kCastleNeeds)
    if (troopLevel >= need.troopLevel) castleLevel = need.castleLevel;
  return castleLevel;
}

}  // namespace

void CastleTroop::NewCastleTroopUpgrade(int castleTroopLevel) {
  if (castleTroopLevel >= kLastVisibleLevel &&
      castleTroopLevel - 1 >= TroopUpgrades::Instance().CastleTroopLvLimit)
    return Dialogs::Instance().AlertTextShow(Lang::Get().MaxLevel2());

  troopUpLimit = CastleLevelFor(castleTroopLevel);
  for (const LevelUpAction& action : CastleTroopGrowth().ActionsOfNextLevelUp(castleTroopLevel)) {
    if (action.kind == LevelUpAction::Kind::WholeTroopEffects) {
      // At one unit of the main, the north and the south group.
      FieldUnits::PlayAt(TotalTroopUpEffect, castleTroop[9]);
      FieldUnits::PlayAt(TotalTroopUpEffectNorth, castleTroop[19]);
      FieldUnits::PlayAt(TotalTroopUpEffectSouth, castleTroop[29]);
      continue;
    }
    if (action.kind == LevelUpAction::Kind::Add) PlaceOnWall(action.slot);
    UpgradeGear(castleTroop[action.slot], action);
    FieldUnits::PlayAt(FrontTroop::Instance().TroopUpEffect, castleTroop[action.slot]);
  }
}

void CastleTroop::New2SetSavedCastleTroop(int castleTroopLevel) {
  troopUpLimit = CastleLevelFor(castleTroopLevel);
  const auto troop = CastleTroopGrowth().TroopAt(castleTroopLevel);
  for (int slot = 0; slot < kWallSlots; slot++) {
    if (!troop[slot].exists) continue;
    PlaceOnWall(slot);
    const FieldUnits::ObjectRef& unit = castleTroop[slot];
    if (!unit) continue;
    if (auto* shape = unit->Get<ShapeData>()) shape->Wear(troop[slot].gear);
  }
  ToggleHeroBaseScript(false);
}

void CastleTroop::PlaceOnWall(int slot) {
  const WallSlot& wallSlot = castleTroops[slot];
  if (!wallSlot.unitTemplate) return;
  castleTroop[slot] =
      World::Current().pool.Spawn(*wallSlot.unitTemplate, FieldUnits::Instance().CastleTroopContainer,
                                  [&](Object& unit) { unit.SetPosition(wallSlot.position); });
  if (auto* attack = castleTroop[slot] ? castleTroop[slot]->Get<Attack>() : nullptr)
    attack->ChangeArcherBullet();
}

void CastleTroop::UpdateCastleTroopStat() {
  FieldUnits::UpdateStats(FieldUnits::Instance().CastleTroopContainer);
}

void CastleTroop::ToggleHeroBaseScript(bool isEnable) {
  const Object* container = FieldUnits::Instance().CastleTroopContainer;
  if (!container) return;
  for (Object* unit : container->Children())
    if (auto* heroBase = unit->Get<HeroBase>()) heroBase->SetEnabled(isEnable);
}

}  // namespace drask
