#include "game/roster/SetTowerDetail.h"

#include "engine/object/Show.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/UnitBook.h"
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

// A tower's next level costs its level times this much.
struct TowerGrowth {
  int perLevel;
  int lastLevel;
};
constexpr TowerGrowth kGrowth[kTowerKinds] = {{3500, 999},  {4000, 999}, {4000, 999},  {50'000, 20},
                                              {50'000, 20}, {4500, 999}, {60'000, 20}, {60'000, 20},
                                              {60'000, 20}, {5000, 999}, {600'000, 5}};

const TowerData& Record(int tower) { return Roster::Instance().towerDatas[tower]; }
int PriceOf(const TowerData& tower) { return tower.level * kGrowth[tower.towerIdx].perLevel; }
bool IsAtMaxLevel(const TowerData& tower) { return tower.level >= kGrowth[tower.towerIdx].lastLevel; }

bool IsInChosenSlot(const TowerData& tower) {
  return tower.placedIdx[Decks::Instance().currentDeck] == Arrangement::Instance().selectedTowerPositionIdx;
}

}  // namespace

void SetTowerDetail::OnCreate() {
  UpgradeBtn->Bind([this] { LevelUp(); });
  ArrangeBtn->Bind([this] { Arrange(); });
  PriorityBtn->Bind([this] { LevelUps::Instance().ToggleTowerMode(tower_); });
}

void SetTowerDetail::UpdateDetailPanel(int i) {
  tower_ = i;
  const Lang& lang = Lang::Get();
  const TowerData& tower = Record(i);
  Name->SetText(lang.TowerName(i));
  TowerImage->SetSprite(UnitBook::Instance()->PortraitOf(UnitCategory::Tower, i));
  TowerDescription->SetText(lang.TowerDescription(i, tower.level));
  Level->SetText(IsAtMaxLevel(tower) ? lang.Max() : std::to_string(tower.level));
  ShowPrice(PriceOf(tower), IsAtMaxLevel(tower));
  ShowPlaced(IsInChosenSlot(tower));
  ShowAttack();
}

// Towers that shoot have damage and attack speed; the others only give bonuses.
void SetTowerDetail::ShowAttack() {
  const Lang& lang = Lang::Get();
  const std::vector<std::string> captions = lang.TowerStatName(tower_);
  const bool shoots = captions.size() == 2;
  Show(PriorityBtn, shoots);
  Show(PriorityCaption, shoots);
  for (const Number& number : numbers) Show(number.value->object->Parent(), shoots);
  if (!shoots) return;
  PriorityBtn->object->GetInChildren<Label>()->SetText(Record(tower_).mode == 1 ? lang.Boss()
                                                                                : lang.Default());
  const Arrangement& field = Arrangement::Instance();
  const int slot = field.selectedTowerPositionIdx;
  const auto& unit =
      IsInChosenSlot(Record(tower_)) ? FieldUnits::Instance().towerTroop[slot] : field.TempTowerTroop;
  const auto* stat = unit ? unit->Get<StatController>() : nullptr;
  if (!stat) return;
  ShowNumber(0, captions[0], PlainNumber(stat->finalDamage), false, "");
  ShowNumber(1, captions[1], fmt::format("{:.3f}", stat->finalAttackSpeed), false, "");
}

void SetTowerDetail::LevelUp() {
  const TowerData& tower = Record(tower_);
  if (!IsAtMaxLevel(tower)) LevelUps::Instance().UpgradeTowerLevel(tower_, PriceOf(tower));
}

void SetTowerDetail::Arrange() {
  if (!clicks_.Accept(tower_)) return;
  if (IsInChosenSlot(Record(tower_))) return Arrangement::Instance().UnarrangeTower();
  Arrangement::Instance().UpdateTowerPlacement(tower_);
  SoundManager::Instance()->SetTowerSound();
}

}  // namespace drask
