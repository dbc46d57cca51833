#include "game/roster/Arrangement.h"

#include "engine/look/Drawable.h"
#include "engine/object/Show.h"
#include "engine/physics/Physics.h"
#include "game/battle/defenders/BonusTowers.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameSignals.h"
#include "game/core/Inventory.h"
#include "game/core/Roster.h"
#include "game/core/UnitNames.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/roster/Despawn.h"
#include "game/services/OnlineServices.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

// During a preview, the unit in the slot stays there, but is hidden.
void SetFigureVisible(const Ref<Object>& unit, bool isVisible) {
  if (!unit) return;
  std::vector<Drawable*> drawables;
  unit->CollectInChildren(drawables);
  for (Drawable* drawable : drawables) drawable->SetEnabled(isVisible);
}

}  // namespace

void Arrangement::RemovePreviewHero() {
  SetFigureVisible(FieldUnits::Instance().heroTroop[HeroPositionNum], true);
  Despawn(TempHeroTroop);
}

void Arrangement::RemovePreviewUnits() {
  RemovePreviewHero();
  RemovePreviewTower();
}

void Arrangement::SetHeroInPlace(int heroIdx) {
  FieldUnits& units = FieldUnits::Instance();
  RemovePreviewHero();
  SetFigureVisible(units.heroTroop[HeroPositionNum], false);
  // The preview is in none of the army's containers: its strength is not counted, and no order reaches it.
  TempHeroTroop =
      units.SpawnHero(HeroRecord(heroIdx), {}, Formations::Instance().Positions().heroes[HeroPositionNum]);
  if (!TempHeroTroop) return;
  if (auto* collider = TempHeroTroop->Get<Collider>()) collider->SetEnabled(false);
  if (auto* heroBase = TempHeroTroop->Get<HeroBase>()) heroBase->SetEnabled(false);
  if (auto* mover = TempHeroTroop->Get<TankerMoveController>()) mover->SetEnabled(false);
}

void Arrangement::UpdateHeroPlacement(int heroIdx) {
  FieldUnits& units = FieldUnits::Instance();
  const HeroData& hero = HeroRecord(heroIdx);
  // Changing `slot` changes the hero's record: a SharedList can be changed through a const reference, too.
  int& slot = hero.placedIdx[Decks::Instance().currentDeck];
  if (slot == HeroPositionNum) return;

  CombatPower::Instance().ExCalCombatPowFTroop();
  RemovePreviewHero();
  if (slot != -1) Despawn(units.heroTroop[slot]);  // the hero moves here from another slot
  if (units.heroTroop[HeroPositionNum]) ClearHeroSlot();
  slot = HeroPositionNum;
  CastleDeck::Instance().SetHero(hero);
  if (Object* unit = units.heroTroop[slot])
    if (auto* animator = unit->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  GameSignals::Instance().deployedHeroesChanged.Call();
  CombatPower::Instance().PostCalCombatPowFTroop();
  Roster::Instance().onHeroChanged.Call(heroIdx);
  OnlineServices::Instance().AnalyticsUseHero(Lang::Get().HeroName(heroIdx));
}

void Arrangement::UnarrangeHero() {
  CombatPower& power = CombatPower::Instance();
  power.ExCalCombatPowFTroop();
  ClearHeroSlot();
  GameSignals::Instance().deployedHeroesChanged.Call();
  power.PostCalCombatPowFTroop();
}

void Arrangement::ClearHeroSlot() {
  onUnarranged.Call();
  RemovePreviewHero();
  for (const HeroData& hero : Roster::Instance().heroDatas) {
    int& slot = hero.placedIdx[Decks::Instance().currentDeck];
    if (slot != HeroPositionNum) continue;
    slot = -1;
    Roster::Instance().onHeroChanged.Call(hero.heroIdx);
  }
  Despawn(FieldUnits::Instance().heroTroop[HeroPositionNum]);
}

void Arrangement::RemovePreviewTower() {
  Despawn(TempTowerTroop);
  Show(FieldUnits::Instance().towerTroop[selectedTowerPositionIdx]);
}

void Arrangement::SetTowerInPlace(int towerIdx) {
  FieldUnits& units = FieldUnits::Instance();
  RemovePreviewTower();
  Hide(units.towerTroop[selectedTowerPositionIdx]);
  const Template* towerTemplate = units.AllTowerList[towerIdx];
  if (!towerTemplate) return;
  Object& tower = World::Current().pool.Spawn(*towerTemplate, nullptr, [&](Object& spawned) {
    spawned.SetPosition(Formations::Instance().towerPositions[selectedTowerPositionIdx]);
    if (auto* info = spawned.Get<TowerInfo>()) info->m_towerIdx = towerIdx;
    if (auto* stat = spawned.Get<StatController>()) stat->level = TowerRecord(towerIdx).level;
    // The preview of a bonus tower gives no bonus, and removes none when it is despawned.
    if (auto* bonus = spawned.Get<BonusTower>()) bonus->SetEnabled(false);
  });
  TempTowerTroop = tower;
  if (auto* stat = tower.Get<StatController>()) stat->statControllerUpdate();
}

void Arrangement::UpdateTowerPlacement(int towerIdx) {
  FieldUnits& units = FieldUnits::Instance();
  const TowerData& tower = TowerRecord(towerIdx);
  int& slot = tower.placedIdx[Decks::Instance().currentDeck];
  if (slot == selectedTowerPositionIdx) return;

  CombatPower::Instance().ExCalCombatPowFTroop();
  RemovePreviewTower();
  if (slot != -1) Despawn(units.towerTroop[slot]);
  if (units.towerTroop[selectedTowerPositionIdx]) ClearTowerSlot();
  slot = selectedTowerPositionIdx;
  CastleDeck::Instance().SetTower(tower);
  CombatPower::Instance().PostCalCombatPowFTroop();
  Roster::Instance().onTowerChanged.Call(towerIdx);
}

void Arrangement::UnarrangeTower() {
  CombatPower& power = CombatPower::Instance();
  power.ExCalCombatPowFTroop();
  ClearTowerSlot();
  power.PostCalCombatPowFTroop();
}

void Arrangement::ClearTowerSlot() {
  onUnarranged.Call();
  RemovePreviewTower();
  for (const TowerData& tower : Roster::Instance().towerDatas) {
    int& slot = tower.placedIdx[Decks::Instance().currentDeck];
    if (slot != selectedTowerPositionIdx) continue;
    slot = -1;
    Roster::Instance().onTowerChanged.Call(tower.towerIdx);
  }
  Despawn(FieldUnits::Instance().towerTroop[selectedTowerPositionIdx]);
}

void Arrangement::ResetDecksAndItems() {
  RemovePreviewUnits();
  for (HeroData& hero : Roster::Instance().heroDatas) {
    hero.items = HeroData().items;
    hero.placedIdx = HeroData().placedIdx;
  }
  for (TowerData& tower : Roster::Instance().towerDatas) tower.placedIdx = TowerData().placedIdx;

  // Items get new numbers, and no hero wears them.
  const Inventory& inventory = *Inventory::Instance();
  for (const SharedList<ItemData>& list : {inventory.itemDatas, inventory.stoneDatas})
    for (size_t i = 0; i < list.size(); i++) {
      list.Items()[i].heroIdx = -1;
      list.Items()[i].itemIdx = static_cast<int>(i);
    }
  GameSignals::Instance().decksEmptied.Call();
}

}  // namespace drask
