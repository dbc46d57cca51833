#include "game/troops/TroopUpgrades.h"

#include "engine/animation/Animator.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameConstants.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hints.h"
#include "game/ui/QuickPresses.h"

namespace drask {

using namespace engine;

namespace {

// What the player lacks for the next level.
struct UnmetRequirement {
  int building = -1;  // -1: a higher castle level
  TextRef alert{};
};

// How the level of the castle or of a troop is raised for mithril. When ten levels are bought at once, some
// buildings are needed only from a higher level on.
struct UpgradeRules {
  int PlayerProgress::*level;
  int TroopUpgrades::*limit;
  int TroopUpgrades::*quickPresses;
  int StatLevels::*discountStat;
  int basePrice;
  const Tag& pressTimerTag;
  std::optional<UnmetRequirement> (*unmet)(int level, bool isBatch);  // what is missing
  void (*step)(int level);                                            // from this level to the next
  void (*finish)();                                                   // once after all steps
  bool changesCombatPower;  // if true, the change is shown after the upgrade
  int batchReserve;         // how many of the last levels are not sold in batches
};

// Whether the hints' pointing hand is on screen. As long as it is shown, it stays at its button.
bool IsPointing() {
  return Hints::Instance().ButtonIndicator && Hints::Instance().ButtonIndicator->IsActiveSelf();
}

// Says what is missing, and points to where it can be bought.
void Announce(const UnmetRequirement& unmet) {
  const int neededCastleLevel = CastleTroop::Instance().troopUpLimit;
  if (!unmet.alert) {
    Dialogs::Instance().AlertTextShow(Lang::Get().CastleLevelLimit(neededCastleLevel));
    if (!IsPointing()) Hints::Instance().TroopUpAlertFunc(neededCastleLevel);
    return;
  }
  Dialogs::Instance().AlertTextShow(unmet.alert());
  GameSignals::Instance().upgradeNeedsBuilding.Call(unmet.building);
  if (!IsPointing()) Hints::Instance().PointToTown();
}

std::optional<UnmetRequirement> UnmetForCastle(int, bool) { return {}; }

std::optional<UnmetRequirement> UnmetForCastleTroop(int level, bool isBatch) {
  const OwnedBuildings& buildings = OwnedBuildings::Instance();
  if (level == 55 && !buildings.Owns(building::Archery))
    return UnmetRequirement{building::Archery, &Lang::TownAlertAdvancedArcherGuild};
  if (PlayerProgress::Instance().castleLevel < CastleTroop::Instance().troopUpLimit)
    return UnmetRequirement{};  // a higher castle level
  if (level == (isBatch ? 132 : 131) && !buildings.Owns(building::Mage))
    return UnmetRequirement{building::Mage, &Lang::TownAlertMageTower};
  return {};
}

std::optional<UnmetRequirement> UnmetForFrontTroop(int level, bool isBatch) {
  const OwnedBuildings& buildings = OwnedBuildings::Instance();
  if (!buildings.Owns(building::SpearCamp))
    return UnmetRequirement{building::SpearCamp, &Lang::TownAlertSpearmenCamp};
  if (level >= (isBatch ? 85 : 61) && !buildings.Owns(building::ShieldCamp))
    return UnmetRequirement{building::ShieldCamp, &Lang::AlertShieldmenCamp};
  if (level >= 175 && !buildings.Owns(building::CavalryCamp))
    return UnmetRequirement{building::CavalryCamp, &Lang::TownAlertCavalryCamp};
  return {};
}

void FinishCastle() {
  for (const Ref<Animator>& bar : {CastleManager::Instance()->HpAnim, CastleManager::Instance()->MpAnim})
    if (bar) bar->SetTrigger("Upgrade");
  CastleManager::Instance()->UpdateCastleStat();
  SoundManager::Instance()->SPlayCastleUp();
}

void FinishCastleTroop() {
  CastleTroop::Instance().UpdateCastleTroopStat();
  SoundManager::Instance()->SPlayArhcerUp();
}

void FinishFrontTroop() {
  FrontTroop::Instance().UpdateFrontTroopStat();
  SoundManager::Instance()->SPlayFrontTroopUp();
}

const UpgradeRules kCastle{
    .level = &PlayerProgress::castleLevel,
    .limit = &TroopUpgrades::CastleLvLimit,
    .quickPresses = &TroopUpgrades::CastleUpgradeCount,
    .discountStat = &StatLevels::CastleUpSaveLv,
    .basePrice = 100,
    .pressTimerTag = GameConstants::CastleUpChkStr,
    .unmet = UnmetForCastle,
    .step = [](int level) { CastleManager::Instance()->CastleLevelDesigner3(level + 1); },
    .finish = FinishCastle,
    .changesCombatPower = false,
    .batchReserve = 0};
const UpgradeRules kCastleTroop{
    .level = &PlayerProgress::castleTroopLevel,
    .limit = &TroopUpgrades::CastleTroopLvLimit,
    .quickPresses = &TroopUpgrades::CastleTroopUpgradeCount,
    .discountStat = &StatLevels::CastleTroopUpSaveLv,
    .basePrice = 50,
    .pressTimerTag = GameConstants::CastleTrUpChkStr,
    .unmet = UnmetForCastleTroop,
    .step = [](int level) { CastleTroop::Instance().NewCastleTroopUpgrade(level); },
    .finish = FinishCastleTroop,
    .changesCombatPower = true,
    .batchReserve = 1};
const UpgradeRules kFrontTroop{.level = &PlayerProgress::frontTroopLevel,
                               .limit = &TroopUpgrades::FrontTroopLvLimit,
                               .quickPresses = &TroopUpgrades::FrontTroopUpgradeCount,
                               .discountStat = &StatLevels::FrontUpSaveLv,
                               .basePrice = 50,
                               .pressTimerTag = GameConstants::FrontTrUpChk,
                               .unmet = UnmetForFrontTroop,
                               .step = [](int level) { FrontTroop::Instance().UpgradeFrontTroop2(level); },
                               .finish = FinishFrontTroop,
                               .changesCombatPower = true,
                               .batchReserve = 1};

const UpgradeRules& RulesOf(UpgradeTarget target) {
  return target == UpgradeTarget::Castle        ? kCastle
         : target == UpgradeTarget::CastleTroop ? kCastleTroop
                                                : kFrontTroop;
}

int SumOfPrices(const UpgradeRules& rules, int level, int levels = 1) {
  int64_t sum = 0;
  for (int i = 0; i < levels; ++i)
    sum += UpgradePrice(level + i, rules.basePrice, StatLevels::Instance().*rules.discountStat);
  return SaturatingCast<int>(sum);
}

}  // namespace

int UpgradePrice(int level, int basePrice, int discountLevel) {
  const float percent = 100 + static_cast<float>(discountLevel) * -0.5f;
  return Rounded<int>(percent * static_cast<float>(basePrice * (level + 1)) * 0.01f);
}

int TroopUpgrades::LevelOf(UpgradeTarget target) { return PlayerProgress::Instance().*RulesOf(target).level; }

Price TroopUpgrades::NextPrice(UpgradeTarget target, int levels) const {
  return {Currency::Mithril, SumOfPrices(RulesOf(target), LevelOf(target), levels)};
}

bool TroopUpgrades::IsWithinLimit(UpgradeTarget target, int levels) const {
  const UpgradeRules& rules = RulesOf(target);
  return LevelOf(target) + levels <= this->*rules.limit - (levels > 1 ? rules.batchReserve : 0);
}

bool TroopUpgrades::IsForSale(UpgradeTarget target, int levels) const {
  return IsWithinLimit(target, levels) && !RulesOf(target).unmet(LevelOf(target), levels > 1);
}

void TroopUpgrades::UpgradeCostInit() { GameSignals::Instance().upgradesChanged.Call(); }

void TroopUpgrades::Upgrade(UpgradeTarget target, int levels) {
  const UpgradeRules& rules = RulesOf(target);
  int& level = PlayerProgress::Instance().*rules.level;
  const bool isBatch = levels > 1;
  if (!IsWithinLimit(target, levels))
    return Dialogs::Instance().AlertTextShow(
        target == UpgradeTarget::Castle ? Lang::Get().CastleLevelMaximum() : Lang::Get().MaxLevel2());
  if (!CanPay(NextPrice(target, levels), ShortageNotice::MarketSuggestion)) return;

  if (rules.changesCombatPower) CombatPower::Instance().ExCalCombatPowFTroop();
  const int levelBefore = level;
  while (level < levelBefore + levels) {
    if (const std::optional<UnmetRequirement> unmet = rules.unmet(level, isBatch)) {
      Announce(*unmet);
      break;
    }
    if (!Wallet::Instance().UseMithril(SumOfPrices(rules, level))) break;
    rules.step(level);
    ++level;
  }
  if (level == levelBefore) return;
  rules.finish();
  if (rules.changesCombatPower) CombatPower::Instance().PostCalCombatPowFTroop();
  if (!isBatch && CountPress(rules.quickPresses, rules.pressTimerTag) >= 2) onRepeatedPurchase.Call(target);
  GameSignals::Instance().upgradesChanged.Call();
}

}  // namespace drask
