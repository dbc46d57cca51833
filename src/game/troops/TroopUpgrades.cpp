#include "game/troops/TroopUpgrades.h"

#include "engine/animation/Animator.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameConstants.h"
#include "game/core/Levels.h"
#include "game/core/News.h"
#include "game/core/Numbers.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"
#include "game/stats/StatLevels.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/FrontTroop.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hints.h"
#include "game/ui/QuickPresses.h"

namespace drask {

using namespace engine;

namespace {

// What the player lacks for the next level.
struct Need {
  int building = -1;  // -1: a higher castle level
  Words alert{};
};

// One of the three levels that are for sale. In a batch, some buildings are needed a little later than for
// single levels.
struct UpgradeRules {
  int Levels::*level;
  int TroopUpgrades::*limit;
  int TroopUpgrades::*presses;
  int StatLevels::*saving;
  int base;
  const Tag& windowTag;
  std::optional<Need> (*need)(int level, bool isBatch);  // what is missing
  void (*step)(int level);                               // from this level to the next
  void (*finish)();                                      // once after all steps
  bool changesCombatPower;                               // the combat power is shown before and after
  int batchReserve;  // levels below the limit that are not sold in batches
};

// Whether a hint's pointing hand is on screen. It is not moved while it shows.
bool IsPointing() {
  return Hints::Instance().ButtonIndicator && Hints::Instance().ButtonIndicator->IsActiveSelf();
}

// Says what is missing, and points to where it can be bought.
void Announce(const Need& need) {
  const int castle = CastleTroop::Instance().troopUpLimit;
  if (!need.alert) {
    Dialogs::Instance().AlertTextShow(Lang::Get().CastleLevelLimit(castle));
    if (!IsPointing()) Hints::Instance().TroopUpAlertFunc(castle);
    return;
  }
  Dialogs::Instance().AlertTextShow(need.alert());
  News::Instance().buildingNeeded.Call(need.building);
  if (!IsPointing()) Hints::Instance().PointToTown();
}

std::optional<Need> NeedOfCastle(int, bool) { return {}; }

std::optional<Need> NeedOfArchers(int level, bool isBatch) {
  const OwnedBuildings& town = OwnedBuildings::Instance();
  if (level == 55 && !town.Owns(building::Archery))
    return Need{building::Archery, &Lang::TownAlertAdvancedArcherGuild};
  if (Levels::Instance().castleLevel < CastleTroop::Instance().troopUpLimit) return Need{};
  if (level == (isBatch ? 132 : 131) && !town.Owns(building::Mage))
    return Need{building::Mage, &Lang::TownAlertMageTower};
  return {};
}

std::optional<Need> NeedOfSoldiers(int level, bool isBatch) {
  const OwnedBuildings& town = OwnedBuildings::Instance();
  if (!town.Owns(building::SpearCamp)) return Need{building::SpearCamp, &Lang::TownAlertSpearmenCamp};
  if (level >= (isBatch ? 85 : 61) && !town.Owns(building::ShieldCamp))
    return Need{building::ShieldCamp, &Lang::AlertShieldmenCamp};
  if (level >= 175 && !town.Owns(building::CavalryCamp))
    return Need{building::CavalryCamp, &Lang::TownAlertCavalryCamp};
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
    .level = &Levels::castleLevel,
    .limit = &TroopUpgrades::CastleLvLimit,
    .presses = &TroopUpgrades::CastleUpgradeCount,
    .saving = &StatLevels::CastleUpSaveLv,
    .base = 100,
    .windowTag = GameConstants::CastleUpChkStr,
    .need = NeedOfCastle,
    .step = [](int level) { CastleManager::Instance()->CastleLevelDesigner3(level + 1); },
    .finish = FinishCastle,
    .changesCombatPower = false,
    .batchReserve = 0};
const UpgradeRules kCastleTroop{
    .level = &Levels::castleTroopLevel,
    .limit = &TroopUpgrades::CastleTroopLvLimit,
    .presses = &TroopUpgrades::CastleTroopUpgradeCount,
    .saving = &StatLevels::CastleTroopUpSaveLv,
    .base = 50,
    .windowTag = GameConstants::CastleTrUpChkStr,
    .need = NeedOfArchers,
    .step = [](int level) { CastleTroop::Instance().NewCastleTroopUpgrade(level); },
    .finish = FinishCastleTroop,
    .changesCombatPower = true,
    .batchReserve = 1};
const UpgradeRules kFrontTroop{.level = &Levels::frontTroopLevel,
                               .limit = &TroopUpgrades::FrontTroopLvLimit,
                               .presses = &TroopUpgrades::FrontTroopUpgradeCount,
                               .saving = &StatLevels::FrontUpSaveLv,
                               .base = 50,
                               .windowTag = GameConstants::FrontTrUpChk,
                               .need = NeedOfSoldiers,
                               .step = [](int level) { FrontTroop::Instance().UpgradeFrontTroop2(level); },
                               .finish = FinishFrontTroop,
                               .changesCombatPower = true,
                               .batchReserve = 1};

const UpgradeRules& RulesOf(UpgradeTarget target) {
  return target == UpgradeTarget::Castle ? kCastle
         : target == UpgradeTarget::Wall ? kCastleTroop
                                         : kFrontTroop;
}

int SumOfPrices(const UpgradeRules& rules, int level, int levels = 1) {
  int64_t sum = 0;
  for (int i = 0; i < levels; ++i)
    sum += UpgradePrice(level + i, rules.base, StatLevels::Instance().*rules.saving);
  return Truncated<int>(sum);
}

}  // namespace

int UpgradePrice(int level, int base, int savingLevel) {
  const float share = 100 + static_cast<float>(savingLevel) * -0.5f;
  return Rounded<int>(share * static_cast<float>(base * (level + 1)) * 0.01f);
}

int TroopUpgrades::LevelOf(UpgradeTarget target) { return Levels::Instance().*RulesOf(target).level; }

Price TroopUpgrades::NextPrice(UpgradeTarget target, int levels) const {
  return {Currency::Mithril, SumOfPrices(RulesOf(target), LevelOf(target), levels)};
}

bool TroopUpgrades::IsForSale(UpgradeTarget target, int levels) const {
  const int level = LevelOf(target);
  return level + levels <= LimitOf(target, levels) && !RulesOf(target).need(level, levels > 1);
}

int TroopUpgrades::LimitOf(UpgradeTarget target, int levels) const {
  const UpgradeRules& rules = RulesOf(target);
  return this->*rules.limit - (levels > 1 ? rules.batchReserve : 0);
}

void TroopUpgrades::UpgradeCostInit() { News::Instance().upgrades.Call(); }

void TroopUpgrades::Raise(UpgradeTarget target, int levels) {
  const UpgradeRules& rules = RulesOf(target);
  int& level = Levels::Instance().*rules.level;
  const bool isBatch = levels > 1;
  if (level + levels > LimitOf(target, levels))
    return Dialogs::Instance().AlertTextShow(
        target == UpgradeTarget::Castle ? Lang::Get().CastleLevelMaximum() : Lang::Get().MaxLevel2());
  if (!CanPay(NextPrice(target, levels), ShortageNotice::Market)) return;

  if (rules.changesCombatPower) CombatPower::Instance().ExCalCombatPowFTroop();
  const int before = level;
  while (level < before + levels) {
    if (const std::optional<Need> need = rules.need(level, isBatch)) {
      Announce(*need);
      break;
    }
    if (!Wallet::Instance().UseMithril(SumOfPrices(rules, level))) break;
    rules.step(level);
    ++level;
  }
  if (level == before) return;
  rules.finish();
  if (rules.changesCombatPower) CombatPower::Instance().PostCalCombatPowFTroop();
  if (!isBatch && CountPress(rules.presses, rules.windowTag) >= 2) onQuickPress.Call(target);
  News::Instance().upgrades.Call();
}

}  // namespace drask
