#include "game/roster/Arrangement.h"

#include "engine/look/Visible.h"
#include "engine/object/Show.h"
#include "engine/physics/Physics.h"
#include "game/battle/defenders/BonusTowers.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/defenders/TowerInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/Inventory.h"
#include "game/core/News.h"
#include "game/core/UnitNames.h"
#include "game/roster/Decks.h"
#include "game/services/OutsideHooks.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

// Whoever stands on the slot stays there, unseen, while another is tried.
void ShowFigure(const Ref<Object>& unit, bool on) {
  if (!unit) return;
  std::vector<Visible*> bodies;
  unit->CollectInChildren(bodies);
  for (Visible* body : bodies) body->SetEnabled(on);
}

}  // namespace

void Arrangement::EndHeroPreview() {
  ShowFigure(heroTroop[HeroPositionNum], true);
  Despawn(TempHeroTroop);
}

void Arrangement::EndPreviews() {
  EndHeroPreview();
  EndTowerPreview();
}

void Arrangement::SetHeroInPlace(int heroIdx) {
  EndHeroPreview();
  ShowFigure(heroTroop[HeroPositionNum], false);
  // Outside the army's groups: its strength is not counted, and no order reaches it.
  TempHeroTroop = SpawnHero(heroDatas[heroIdx], {}, Places().heroes[HeroPositionNum]);
  if (!TempHeroTroop) return;
  if (auto* body = TempHeroTroop->Get<Collider>()) body->SetEnabled(false);
  if (auto* wits = TempHeroTroop->Get<HeroBase>()) wits->SetEnabled(false);
  if (auto* mover = TempHeroTroop->Get<TankerMoveController>()) mover->SetEnabled(false);
}

void Arrangement::UpdateHeroPlacement(int heroIdx) {
  const HeroData& hero = heroDatas[heroIdx];
  int& slot = hero.placedIdx[Decks::Instance().currentDeck];
  if (slot == HeroPositionNum) return;

  CombatPower::Instance().ExCalCombatPowFTroop();
  EndHeroPreview();
  if (slot != -1) Despawn(heroTroop[slot]);  // it moves here from another slot
  if (heroTroop[HeroPositionNum]) ClearHeroSlot();
  slot = HeroPositionNum;
  SetHero(hero);
  if (Object* unit = heroTroop[slot])
    if (auto* animator = unit->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  News::Instance().team.Call();
  CombatPower::Instance().PostCalCombatPowFTroop();
  onHeroChanged.Call(heroIdx);
  OutsideHooks::Instance().AnalyticsUseHero(Lang::Get().HeroName(heroIdx));
}

void Arrangement::UnarrangeHero() {
  CombatPower& power = CombatPower::Instance();
  power.ExCalCombatPowFTroop();
  ClearHeroSlot();
  News::Instance().team.Call();
  power.PostCalCombatPowFTroop();
}

void Arrangement::ClearHeroSlot() {
  onUnarranged.Call();
  EndHeroPreview();
  for (const HeroData& hero : heroDatas) {
    int& slot = hero.placedIdx[Decks::Instance().currentDeck];
    if (slot != HeroPositionNum) continue;
    slot = -1;
    onHeroChanged.Call(hero.heroIdx);
  }
  Despawn(heroTroop[HeroPositionNum]);
}

void Arrangement::EndTowerPreview() {
  Despawn(TempTowerTroop);
  Show(towerTroop[selectedTowerPositionIdx]);
}

void Arrangement::SetTowerInPlace(int towerIdx) {
  EndTowerPreview();
  Hide(towerTroop[selectedTowerPositionIdx]);
  const Made made = AllTowerList[towerIdx];
  if (!made) return;
  Object& tower = World::Current().pool.Spawn(*made, nullptr, [&](Object& spawned) {
    spawned.SetPosition(towerPlaces[selectedTowerPositionIdx]);
    if (auto* info = spawned.Get<TowerInfo>()) info->m_towerIdx = towerIdx;
    if (auto* stat = spawned.Get<StatController>()) stat->level = towerDatas[towerIdx].level;
    // A tower that is only tried shares no bonus, and takes none away when it goes.
    if (auto* bonus = spawned.Get<BonusTower>()) bonus->SetEnabled(false);
  });
  TempTowerTroop = tower;
  if (auto* stat = tower.Get<StatController>()) stat->statControllerUpdate();
}

void Arrangement::UpdateTowerPlacement(int towerIdx) {
  const TowerData& tower = towerDatas[towerIdx];
  int& slot = tower.placedIdx[Decks::Instance().currentDeck];
  if (slot == selectedTowerPositionIdx) return;

  CombatPower::Instance().ExCalCombatPowFTroop();
  EndTowerPreview();
  if (slot != -1) Despawn(towerTroop[slot]);
  if (towerTroop[selectedTowerPositionIdx]) ClearTowerSlot();
  slot = selectedTowerPositionIdx;
  SetTower(tower);
  CombatPower::Instance().PostCalCombatPowFTroop();
  onTowerChanged.Call(towerIdx);
}

void Arrangement::UnarrangeTower() {
  CombatPower& power = CombatPower::Instance();
  power.ExCalCombatPowFTroop();
  ClearTowerSlot();
  power.PostCalCombatPowFTroop();
}

void Arrangement::ClearTowerSlot() {
  onUnarranged.Call();
  EndTowerPreview();
  for (const TowerData& tower : towerDatas) {
    int& slot = tower.placedIdx[Decks::Instance().currentDeck];
    if (slot != selectedTowerPositionIdx) continue;
    slot = -1;
    onTowerChanged.Call(tower.towerIdx);
  }
  Despawn(towerTroop[selectedTowerPositionIdx]);
}

void Arrangement::ResetPlacements() {
  EndPreviews();
  for (HeroData& hero : heroDatas) {
    hero.items = HeroData().items;
    hero.placedIdx = HeroData().placedIdx;
  }
  for (TowerData& tower : towerDatas) tower.placedIdx = TowerData().placedIdx;

  // Numbered anew, worn by nobody.
  const Inventory& owned = *Inventory::Instance();
  for (const SharedList<ItemData>& list : {owned.itemDatas, owned.stoneDatas})
    for (size_t i = 0; i < list.size(); i++) {
      list.Items()[i].heroIdx = -1;
      list.Items()[i].itemIdx = static_cast<int>(i);
    }
  News::Instance().placementsReset.Call();
}

}  // namespace drask
