#include "game/roster/SetTowerDetail.h"

#include "engine/object/Show.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/Roster.h"
#include "game/roster/Arrangement.h"
#include "game/roster/Decks.h"
#include "game/roster/LevelUps.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"

namespace drask {

using namespace engine;

namespace {

struct TowerGrowth {
  int pricePerLevel;  // the next level costs this, times the current level
  int maxLevel;
};
constexpr TowerGrowth kGrowth[kTowerKinds] = {{3500, 999},  {4000, 999}, {4000, 999},  {50'000, 20},
                                              {50'000, 20}, {4500, 999}, {60'000, 20}, {60'000, 20},
                                              {60'000, 20}, {5000, 999}, {600'000, 5}};

const TowerData& RecordOf(int tower) { return Roster::Instance().towerDatas[tower]; }
int PriceOf(const TowerData& tower) { return tower.level * kGrowth[tower.towerIdx].pricePerLevel; }
bool IsAtMaxLevel(const TowerData& tower) { return tower.level >= kGrowth[tower.towerIdx].maxLevel; }

bool IsInChosenSlot(const TowerData& tower) {
  return tower.placedIdx[Decks::Instance().currentDeck] == Arrangement::Instance().selectedTowerPositionIdx;
}

}  // namespace

void SetTowerDetail::OnCreate() {
  UpgradeBtn->Bind([this] { LevelUp(); });
  ArrangeBtn->Bind([this] { PlaceOrRemoveTower(); });
  PriorityBtn->Bind([this] { LevelUps::Instance().ToggleTowerMode(tower_); });
}

void SetTowerDetail::UpdateDetailPanel(int towerIdx) {
  tower_ = towerIdx;
  const Lang& lang = Lang::Get();
  const TowerData& tower = RecordOf(towerIdx);
  Name->SetText(lang.TowerName(towerIdx));
  TowerImage->SetSprite(UnitRegistry::Instance()->PortraitOf(UnitCategory::Tower, towerIdx));
  TowerDescription->SetText(lang.TowerDescription(towerIdx, tower.level));
  Level->SetText(IsAtMaxLevel(tower) ? lang.Max() : std::to_string(tower.level));
  ShowPrice(PriceOf(tower), IsAtMaxLevel(tower));
  ShowPlaced(IsInChosenSlot(tower));
  ShowAttackStats();
}

// Towers that shoot have damage and attack speed; the others only give bonuses.
void SetTowerDetail::ShowAttackStats() {
  const Lang& lang = Lang::Get();
  const std::vector<std::string> captions = lang.TowerStatName(tower_);
  const bool shoots = captions.size() == 2;
  Show(PriorityBtn, shoots);
  Show(PriorityCaption, shoots);
  for (const NumberLabels& number : numbers) Show(number.value->object->Parent(), shoots);
  if (!shoots) return;
  PriorityBtn->object->GetInChildren<Label>()->SetText(RecordOf(tower_).mode == 1 ? lang.Boss()
                                                                                  : lang.Default());
  const Arrangement& arrangement = Arrangement::Instance();
  const int slot = arrangement.selectedTowerPositionIdx;
  // The tower in the chosen slot, or its preview there.
  const auto& unit =
      IsInChosenSlot(RecordOf(tower_)) ? FieldUnits::Instance().towerTroop[slot] : arrangement.TempTowerTroop;
  const auto* stat = unit ? unit->Get<StatController>() : nullptr;
  if (!stat) return;
  // Without a colour: only heroes and souls show which values are raised.
  ShowNumber(0, captions[0], PlainNumber(stat->finalDamage), false, "");
  ShowNumber(1, captions[1], fmt::format("{:.3f}", stat->finalAttackSpeed), false, "");
}

void SetTowerDetail::LevelUp() {
  const TowerData& tower = RecordOf(tower_);
  if (!IsAtMaxLevel(tower)) LevelUps::Instance().UpgradeTowerLevel(tower_, PriceOf(tower));
}

void SetTowerDetail::PlaceOrRemoveTower() {
  if (!arrangeDoubleClickBlocker_.AcceptsClick(tower_)) return;
  if (IsInChosenSlot(RecordOf(tower_))) return Arrangement::Instance().UnarrangeTower();
  Arrangement::Instance().UpdateTowerPlacement(tower_);
  SoundManager::Instance()->SetTowerSound();
}

}  // namespace drask
