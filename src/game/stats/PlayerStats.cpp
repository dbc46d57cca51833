#include "game/stats/PlayerStats.h"

#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

namespace {

// What is recalculated at once when a level is bought.
constexpr auto Army = PlayerStat::Army, Castle = PlayerStat::Castle, PowerRating = PlayerStat::PowerRating;

// Texts and panels identify a stat by its row's index. The first two numbers are `cap` and `effectPerLevel`.
constexpr PlayerStat kRows[kPlayerStats] = {
    {&StatLevels::ExpUpLv, 50, 1, StatPage::Utility, 0, "graduate-cap", "upgrade"},
    {&StatLevels::ManaRegenLv, 50, 1, StatPage::Castle, Castle, "water-drop", "upgrade"},
    {&StatLevels::HpRegenLv, 30, 3, StatPage::General, 0, "health-normal", "upgrade"},
    {&StatLevels::GoldEarnLv, 20, 1, StatPage::Utility, 0, "crystal-shine", "upgrade"},
    {&StatLevels::ArcherAtkSpeedLv, 20, 1, StatPage::Troop, 0, "bow-arrow", "wingfoot"},
    {&StatLevels::SkillCoolDownLv, 20, 1, StatPage::General, 0, "magic-swirl", "hourglass"},
    {&StatLevels::FrontTroopDefenseUpLv, 50, 1, StatPage::Troop, 0, "swordman", "checked-shield"},
    {&StatLevels::BossDamageUpLv, 30, 1, StatPage::Enemy, 0, "crowned-skull", "crossed-swords"},
    {&StatLevels::EnergyVolumeLv, 6, 1, StatPage::Utility, 0, "lightning-trio", "upgrade"},
    {&StatLevels::CastleHpRegenLv, 50, 3, StatPage::Castle, Castle, "castle", "health-normal"},
    {&StatLevels::MageAtkSpeedLv, 20, 1, StatPage::Troop, Army, "wizard-staff", "wingfoot"},
    {&StatLevels::CastleDefenseLv, 100, 2, StatPage::Castle, Castle, "castle", "checked-shield"},
    {&StatLevels::MaxManaLv, 50, 1, StatPage::Castle, Castle, "round-potion", "water-drop"},
    {&StatLevels::MaxCastleHpLv, 200, 3, StatPage::Castle, Castle, "castle", "hearts"},
    {&StatLevels::ArcherAtkDmgLv, 50, 1, StatPage::Troop, Army | PowerRating, "bow-arrow", "crossed-swords"},
    {&StatLevels::MageAtkDmgLv, 50, 1, StatPage::Troop, Army | PowerRating, "wizard-staff", "crossed-swords"},
    {&StatLevels::FrontTroopAttackUpLv, 50, 1, StatPage::Troop, Army | PowerRating, "swordman",
     "crossed-swords"},
    {&StatLevels::TowerAttackUpLv, 50, 1, StatPage::Castle, Army | PowerRating, "white-tower",
     "crossed-swords"},
    {&StatLevels::FlyEnemyAttackUpLv, 50, 1, StatPage::Enemy, Army, "bat-wing", "crossed-swords"},
    {&StatLevels::GolemSoulLv, 50, 3, StatPage::Soul, Army | PowerRating, "rock-golem", "upgrade"},
    {&StatLevels::SlowEnemyLv, 30, 1, StatPage::Enemy, 0, "snail", "orc-head"},
    {&StatLevels::TowerAttackSpeedLv, 20, 1, StatPage::Castle, Army | PowerRating, "white-tower", "wingfoot"},
    {&StatLevels::TankerHeroCriticalLv, 100, 0.1, StatPage::Soul, Army | PowerRating, "visored-helm",
     "bullseye"},
    {&StatLevels::CastleHeroCriticalLv, 100, 0.1, StatPage::Soul, Army | PowerRating, "robin-hood-hat",
     "bullseye"},
    {&StatLevels::HeroHpLv, 200, 30, StatPage::Soul, Army | PowerRating, "visored-helm", "hearts"},
    {&StatLevels::HeroSpeedLv, 30, 1, StatPage::Soul, Army, "visored-helm", "sprint"},
    {&StatLevels::TankerHpLv, 100, 1, StatPage::Troop, Army | PowerRating, "swordman", "hearts"},
    {&StatLevels::ImplingSoulLv, 50, 3, StatPage::Soul, Army | PowerRating, "imp-laugh", "upgrade"},
    {&StatLevels::SpearAtkSpeedLv, 30, 1, StatPage::Troop, Army, "spears", "wingfoot"},
    {&StatLevels::ShieldAtkSpeedLv, 30, 1, StatPage::Troop, Army, "checked-shield", "wingfoot"},
    {&StatLevels::CavalryAtkSpeedLv, 30, 1, StatPage::Troop, Army, "cavalry", "wingfoot"},
    {&StatLevels::ItemCostSaveLv, 20, 0.5, StatPage::Utility, 0, "anvil", "price-tag"},
    {&StatLevels::FrontUpSaveLv, 20, 0.5, StatPage::Utility, Army, "swordman", "price-tag"},
    {&StatLevels::CastleTroopUpSaveLv, 20, 0.5, StatPage::Utility, Army, "bowman", "price-tag"},
    {&StatLevels::HeroUpSaveLv, 20, 0.5, StatPage::Utility, 0, "visored-helm", "price-tag"},
    {&StatLevels::AntiToxicLv, 40, 0.5, StatPage::Enemy, 0, "poison-bottle", "checked-shield"},
    {&StatLevels::CastleUpSaveLv, 20, 0.5, StatPage::Utility, Castle, "castle", "price-tag"},
    {&StatLevels::SummonSkeletonLv, 50, 5, StatPage::Soul, 0, "skull-staff", "upgrade"},
    {&StatLevels::DeArmorLv, 50, 3, StatPage::Enemy, 0, "cracked-shield", "orc-head"},
    {&StatLevels::SuperGolemSoulLv, 50, 3, StatPage::Soul, Army | PowerRating, "ice-golem", "upgrade"},
    {&StatLevels::WeakenDLv, 50, 0.5, StatPage::Enemy, 0, "orc-head", "broken-axe"},
    {&StatLevels::WeakenDxLv, 50, 0.5, StatPage::Enemy, 0, "horned-skull", "broken-axe"},
    {&StatLevels::WeakenSmLv, 50, 0.5, StatPage::Enemy, 0, "stone-pile", "cracked-shield"},
    {&StatLevels::SuperImplingSoulLv, 100, 2, StatPage::Soul, Army | PowerRating, "imp", "upgrade"},
    {&StatLevels::RangeAtkPercentLv, 500, 0.1, StatPage::General, Army | PowerRating, "bowman",
     "crossed-swords"},
    {&StatLevels::TankerAtkPercentLv, 500, 0.2, StatPage::General, Army | PowerRating, "knight-banner",
     "crossed-swords"},
    {&StatLevels::TankerHpPercentLv, 200, 0.5, StatPage::General, Army | PowerRating, "knight-banner",
     "hearts"},
    {&StatLevels::TankerArmorPercentLv, 500, 0.2, StatPage::General, Army | PowerRating, "knight-banner",
     "checked-shield"},
};
constexpr int kFrontTroopAttack = 16;  // the only stat that shows no message at its cap

void Announce(int affectedParts) {
  GameSignals::Instance().statLevelsChanged.Call(affectedParts);
  GameSignals::Instance().upgradesChanged.Call();
}

}  // namespace

std::span<const PlayerStat, kPlayerStats> PlayerStats() { return kRows; }

int StatLevels::LevelsToBuy(int stat, bool buysAll) const {
  const int missingLevels = std::max(kRows[stat].cap - this->*kRows[stat].level, 0);
  return buysAll ? missingLevels : std::min(missingLevels, 1);
}

bool StatLevels::CanUpgrade(int stat, bool buysAll) const {
  const int levels = LevelsToBuy(stat, buysAll);
  return levels > 0 && PlayerProgress::Instance().userStatPoints >= levels;
}

void StatLevels::Upgrade(int stat, bool buysAll) {
  const int levels = LevelsToBuy(stat, buysAll);
  if (levels == 0) {
    if (stat != kFrontTroopAttack) Dialogs::Instance().AlertTextShow(Lang::Get().MaximumSkillLevel());
    return;
  }
  int& points = PlayerProgress::Instance().userStatPoints;
  if (points < levels) return Dialogs::Instance().AlertTextShow(Lang::Get().NoMoreStatPoint());
  points -= levels;
  this->*kRows[stat].level += levels;
  Announce(kRows[stat].affectedParts);
}

void StatLevels::InitStatPoint() {
  PlayerProgress& player = PlayerProgress::Instance();
  int spentPoints = 0;
  for (const PlayerStat& row : kRows) {
    this->*row.level = std::clamp(this->*row.level, 0, row.cap);
    spentPoints += this->*row.level;
  }
  const int earnedPoints = std::max(player.userLevel - 1, 0);
  if (spentPoints > earnedPoints)
    for (const PlayerStat& row : kRows) this->*row.level = 0;
  player.userStatPoints = spentPoints > earnedPoints ? earnedPoints : earnedPoints - spentPoints;
}

bool StatLevels::HasSpentPoints() const {
  const PlayerProgress& player = PlayerProgress::Instance();
  return player.userLevel != player.userStatPoints + 1;
}

void StatLevels::ResetUserStat() {
  PlayerProgress& player = PlayerProgress::Instance();
  Dialogs& dialogs = Dialogs::Instance();
  const Lang& lang = Lang::Get();
  if (!HasSpentPoints()) return dialogs.AlertTextShow(lang.NotEnoughStatToReset());
  if (!Pay(kResetPrice)) return;

  dialogs.AlertTextShow(lang.StatInitComplete());
  player.userStatPoints = std::max(player.userLevel - 1, 0);
  ResetUserStatUI();
}

void StatLevels::ResetUserStatUI() {
  for (const PlayerStat& row : kRows) this->*row.level = 0;
  Announce(Army | Castle | PowerRating);
}

// "[{now}% > {next}%]" becomes "[{now}%]": nothing follows the last level.
static std::string WithoutNext(std::string text) {
  constexpr std::string_view kBetween = " > ", kNext = "{next}";
  const size_t from = text.find(kBetween), to = text.find(kNext);
  if (from == std::string::npos || to == std::string::npos || to < from) return text;
  text.erase(from, to + kNext.size() - from);
  if (from > 0 && text.compare(from - 1, 2, "%%") == 0) text.erase(from, 1);
  return text;
}

std::optional<std::string> Lang::StatDescription(int statIdx) const {
  const TextFile::TextList* pattern = texts_.Find(TextId::StatDescription, statIdx);
  if (!pattern) return std::nullopt;
  const PlayerStat& stat = PlayerStats()[statIdx];
  const int level = StatLevels::Instance().*stat.level;
  return FillPattern(level < stat.cap ? pattern->front() : WithoutNext(pattern->front()),
                     {{"now", PlainNumber(stat.effectPerLevel * level)},
                      {"next", PlainNumber(stat.effectPerLevel * (level + 1))}});
}

}  // namespace drask
