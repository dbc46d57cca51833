#include "SideModes.h"

#include "Frame.h"
#include "ModeTrial.h"
#include "content/waves/StageGroups.h"
#include "engine/ui/Button.h"
#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/boxes/BoxKinds.h"
#include "game/boxes/HeroCards.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Unlocks.h"
#include "game/core/Wallet.h"
#include "game/items/GuardianStones.h"
#include "game/items/Wearing.h"
#include "game/market/TimedRewards.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/Expedition.h"
#include "game/modes/TownDefense.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/roster/Parties.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/town/AdEnergyHandler.h"
#include "game/ui/Hud.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kCastleDaysPerCalendarDay = 40;  // after this many, energy and tickets are refilled
constexpr int kDaysPerTable = 100;             // days between two printed tables
constexpr float kBetweenBattles = 15;          // seconds for panels and camera movements
constexpr StageKind kFloorKinds[] = {StageKind::Crypt, StageKind::Desert, StageKind::Trial,
                                     StageKind::Fortress};

bool IsJoystickMode(StageKind kind) { return kind == StageKind::Town || IsDungeon(kind); }

std::string ModeOf(StageKind kind) {
  constexpr const char* kNames[] = {"conquest", "raid",  "event",    "siege", "crypt",
                                    "desert",   "trial", "fortress", "bonus", "town"};
  return kNames[static_cast<size_t>(kind)];
}

std::vector<HeroData*> DeckHeroes() {
  std::vector<HeroData*> team;
  for (HeroData& hero : Roster::Instance().heroDatas.Items())
    if (hero.isHave && hero.placedIdx[Decks::Instance().currentDeck] >= 0) team.push_back(&hero);
  return team;
}

void BuyAndOpenBoxes() {
  constexpr int kGemsForStars = 60;  // kept for the next stars
  BoxManager& boxes = *BoxManager::Instance();
  while (boxes.HasPossibleContents(kNormalBox) &&
         Wallet::Instance().gem >= kGemsForStars + kBoxes[kNormalBox].gems &&
         Pay({Currency::Gem, kBoxes[kNormalBox].gems}, ShortageNotice::Silent))
    boxes.GetBox(kNormalBox, 1);
  for (int kind = 0; kind < kBoxKinds; ++kind)
    while (boxes.NumOf(kind) > 0 && !boxes.OpenBoxes(kind, 1).empty()) {
    }
}

// Begins with the heroes that have the fewest stars. Joker cards replace missing cards.
void RaiseStars() {
  std::vector<HeroData*> team = DeckHeroes();
  std::ranges::stable_sort(team, {}, &HeroData::star);
  bool hasGrown = false;
  for (HeroData* hero : team) {
    Wallet& wallet = Wallet::Instance();
    const int missing = CardsNeeded(*hero) - hero->amountCard;
    if (HasAllStars(*hero) || !CanPay(PriceOfNextStep(*hero)) || missing > wallet.heroJokerCard) continue;
    if (missing > 0 && wallet.UseJc(missing)) hero->amountCard += missing;
    UpgradeHeroStar(hero->heroIdx);
    hasGrown = true;
  }
  if (hasGrown) CastleDeck::Instance().ResetHeroes();
}

// Every hero gets the rarest item that fits him (type 999 fits all) and that no hero wears.
void EquipBestItems() {
  constexpr int kSlots = 3;
  for (const HeroData* hero : DeckHeroes())
    for (int slot = 0; slot < kSlots; ++slot) {
      const ItemData* wornItem = WornBy(hero->heroIdx, slot);
      const ItemData* bestItem = wornItem;
      for (const ItemData& item : Inventory::Instance()->ListOf(slot))
        if (item.itemType == slot && item.heroIdx == -1 &&
            (item.heroType == 999 || item.heroType == hero->heroType) &&
            (!bestItem || item.rareness > bestItem->rareness))
          bestItem = &item;
      if (bestItem != wornItem) EquipItem(slot, bestItem->itemIdx, hero->heroIdx);
    }
}

// Fills the party of a side mode with the heroes of the highest levels.
void LineUpStrongest(const Party& party) {
  std::vector<const HeroData*> heroes;
  for (const HeroData& hero : Roster::Instance().heroDatas.Items())
    if (party.isInSelectionList(hero) && !party.isLocked(hero)) heroes.push_back(&hero);
  std::ranges::stable_sort(heroes, std::greater(), &HeroData::level);
  for (int slot = 0; slot < std::min<int>(party.slotCount, static_cast<int>(heroes.size())); ++slot) {
    party.chooseSlot(slot);
    party.placeHero(heroes[slot]->heroIdx);
  }
}

// Raises the town's guards and statues to this level, as far as the player can pay.
void RaiseGuards(int level) {
  TdManager& town = *TdManager::Instance();
  for (int kind = 0; kind < kGuardKinds; ++kind)
    while (town.GuardLevel(kind) < level && CanPay(town.GuardPrice(kind)) && town.TdGuardUp(kind)) {
    }
  for (int statue = 0; statue < kStatues; ++statue)
    while (town.guardianStatueLv[statue] < level && CanPay(town.StatuePrice(statue)) &&
           town.UpgradeStatueLevel(statue)) {
    }
}

double WorthOfStage(StageId id) {
  const Stage stage = StageOf(id);
  double worth = WorthOf(stage.FixedRewards());
  for (size_t box = 0; box < stage.boxProbability.size(); ++box)
    worth += WorthOf(std::array{Reward{kBoxes[box].rewardKind}}) * stage.boxProbability[box] / 100;
  return worth;
}

// What a sweep ticket brings on average, when the stones are sold.
double WorthOfSweep() {
  constexpr double kStones = 1.5;  // one or two
  const Stage stage = StageOf(HighestOpenTownStage());
  double worth = WorthOf(stage.FixedRewards());
  for (const RandomReward& stone : stage.randomRewards)
    worth += WorthOf({&stone.reward, 1}) * kStones * stone.percent / 100;
  return worth;
}

// What the best dungeon floor pays, of those already won.
double WorthOfBestFloor() {
  double maxWorth = 0;
  for (const StageKind kind : kFloorKinds)
    for (int number = 1; number <= StageCount(kind); ++number)
      if (const StageId floor{kind, number}; StageProgress::Instance()->IsWon(floor))
        maxWorth = std::max(maxWorth, WorthOfStage(floor));
  return maxWorth;
}

}  // namespace

StageId HighestOpenTownStage() {
  return {StageKind::Town, std::min(StageProgress::Instance()->lastTnum + 1, StageCount(StageKind::Town))};
}

// A box counts as its price in gems, and a stone as its selling price.
double WorthOf(std::span<const Reward> rewards) {
  constexpr double kMithrilPerGem = 2000;
  double worth = 0;
  for (const Reward& reward : rewards) {
    const auto amount = static_cast<double>(reward.amount);
    const auto box = std::ranges::find(kBoxes, reward.kind, &BoxKindRow::rewardKind);
    if (reward.kind == RewardKind::Mithril) worth += amount;
    else if (reward.kind == RewardKind::Gem) worth += kMithrilPerGem * amount;
    else if (reward.kind == RewardKind::GuardianStone) worth += SellStonePrice(reward.rareness) * amount;
    else if (reward.kind == RewardKind::SweepTicket) worth += WorthOfSweep() * amount;
    else if (reward.kind == RewardKind::DungeonTicket) worth += WorthOfBestFloor() * amount;
    else if (box != kBoxes.end()) worth += kMithrilPerGem * box->gems * amount;
  }
  return worth;
}

void UseRewards(bool mayEquip) {
  RaiseStars();
  BuyAndOpenBoxes();
  if (!mayEquip) return;
  for (int kind = 0; kind < kStoneKinds; ++kind)
    for (int grade = 0; grade < kStoneGrades - 1; ++grade)
      while (CountStones()[kind][grade].unworn >= kStonesPerFusion &&
             CanPay({Currency::Gem, UpgradeStonePrice(grade)}) && UpgradeStone(kind, grade)) {
      }
  EquipBestItems();
}

void SideModes::Gains::Count(const Reward& reward) {
  switch (reward.kind) {
    case RewardKind::Mithril:
      mithril += static_cast<double>(reward.amount);
      break;
    case RewardKind::Gem:
      gems += reward.amount;
      break;
    case RewardKind::NormalBox:
    case RewardKind::UniqueBox:
    case RewardKind::LegendBox:
      boxes += reward.amount;
      break;
    case RewardKind::Item:
      (reward.rareness == kRelicRareness ? relics : items) += reward.amount;
      break;
    case RewardKind::GuardianStone:
      stones += reward.amount;
      break;
    case RewardKind::Soul:
    case RewardKind::SoulStone:
      souls += reward.amount;
      break;
    default:
      break;
  }
}

void SideModes::PlayAfterDay(int day, float seconds, int64_t mithril, int gems) {
  Gains& castle = gains_["home"];
  castle.visits++;
  castle.seconds += seconds + kBetweenBattles;
  castle.mithril += static_cast<double>(mithril);
  castle.gems += gems;
  if (castleDays_++ % kCastleDaysPerCalendarDay == 0) BeginCalendarDay();
  energy_ += (seconds + kBetweenBattles) / TimedRewards::maxTime;  // one point every `maxTime` seconds
  if (IsFeatureOpen(Feature::Energy)) SpendEnergy(day);
  if (IsFeatureOpen(Feature::Dungeon)) SpendDungeonTickets(day);
  if (IsFeatureOpen(Feature::TownDefense)) PlayTownStage(day);
  if (day % kDaysPerTable == 0) Print(day);
}

void SideModes::BeginCalendarDay() {
  energy_ = static_cast<float>(TimedRewards::Instance()->GetMaxEnergy());
  dungeonTickets_ = 3;
  // Ends the waiting time of both events.
  AdEnergyHandler::Instance()->mithrilEventCountdown.SetSecondsLeft(0);
  AdEnergyHandler::Instance()->gemEventCountdown.SetSecondsLeft(0);
  for (const int event : {1, 2}) retryDelayStart_.erase({StageKind::Event, event});
}

// The stage that pays most per energy, of those that a player of this day can win.
std::optional<StageId> SideModes::BestEnergyStage(int day) const {
  constexpr int kRetryDays = 10;  // days after a defeat
  std::vector<StageId> openStages;
  const StageProgress& progress = *StageProgress::Instance();
  if (IsFeatureOpen(Feature::Conquest))
    for (const int number : {progress.conquerClearedAt, progress.conquerClearedAt + 1})
      if (number >= 1) openStages.push_back({StageKind::Conquest, number});
  if (IsFeatureOpen(Feature::Siege)) openStages.push_back({StageKind::Siege, progress.seigeClearedAt + 1});
  if (IsFeatureOpen(Feature::Raid))
    for (int number = 1; number <= StageCount(StageKind::Raid); ++number)
      openStages.push_back({StageKind::Raid, number});
  for (const int number : {1, 2}) openStages.push_back({StageKind::Event, number});
  std::optional<StageId> bestStage;
  double bestPay = 0;
  for (const StageId stage : openStages) {
    if (!drask::IsOpen(stage) || RecommendedDay(stage) > day) continue;
    const auto delayStart = retryDelayStart_.find(stage);
    if (delayStart != retryDelayStart_.end() && delayStart->second + kRetryDays > day) continue;
    const bool isEvent = stage.kind == StageKind::Event;  // once a calendar day, whatever it pays
    const double pay = isEvent ? 1e9 : WorthOfStage(stage) / StageOf(stage).price.amount;
    if (pay > bestPay) bestPay = pay, bestStage = stage;
  }
  return bestStage;
}

void SideModes::SpendEnergy(int day) {
  while (const auto stage = BestEnergyStage(day)) {
    const auto price = static_cast<float>(StageOf(*stage).price.amount);
    if (energy_ < price) return;
    energy_ -= price;
    // Blocks the event until BeginCalendarDay erases this entry. If the battle is lost, PlayStage stores the
    // current day instead, so that the event may be tried again sooner.
    if (stage->kind == StageKind::Event) retryDelayStart_[*stage] = day + kCastleDaysPerCalendarDay;
    PlayStage(*stage, day);
  }
}

// Plays a dungeon floor not won yet, if it is meant for this day; else the floor that pays most.
void SideModes::SpendDungeonTickets(int day) {
  constexpr int kRetryDays = 40;
  const StageProgress& progress = *StageProgress::Instance();
  dungeonTickets_ += std::exchange(Wallet::Instance().dungeonTicketExtra, 0);  // from the store
  for (; dungeonTickets_ > 0; --dungeonTickets_) {
    std::optional<StageId> bestFloor;
    const auto rank = [&](StageId floor) { return std::pair(!progress.IsWon(floor), WorthOfStage(floor)); };
    for (const StageKind kind : kFloorKinds)
      for (int number = 1; number <= std::min(progress.HighestOpenFloor(kind), StageCount(kind)); ++number) {
        const StageId floor{kind, number};
        const auto delayStart = retryDelayStart_.find(floor);
        if (delayStart != retryDelayStart_.end() && delayStart->second + kRetryDays > day) continue;
        if (!progress.IsWon(floor) && RecommendedDayForDungeonOrTown(ModeOf(kind), number) > day) continue;
        if (!bestFloor || rank(floor) > rank(*bestFloor)) bestFloor = floor;
      }
    if (!bestFloor) return;
    PlayStage(*bestFloor, day);
  }
}

// Plays the next stage of the town's defense, unless it is meant for a stronger player or was lost less than
// ten days ago.
void SideModes::PlayTownStage(int castleDay) {
  const StageProgress& progress = *StageProgress::Instance();
  const StageId nextStage{StageKind::Town, progress.lastTnum + 1};
  const auto delayStart = retryDelayStart_.find(nextStage);
  if (nextStage.number > StageCount(StageKind::Town) || nextStage.number > TownDayOf(castleDay)) return;
  if (delayStart != retryDelayStart_.end() && delayStart->second + 10 > castleDay) return;
  RaiseGuards(nextStage.number);
  PlayStage(nextStage, castleDay);
}

// Plays a stage, or only takes its reward if a victory is certain: the stage was won before, or, in a mode
// with many stages, one of nearly the same number was.
bool SideModes::PlayStage(StageId stage, int day) {
  constexpr int kSimilarStages = 5;
  StageProgress& progress = *StageProgress::Instance();
  const bool hasManyStages = StageCount(stage.kind) >= 100;
  const auto lastWon = lastWon_.find(stage.kind);
  const bool isCertain =
      stage.kind != StageKind::Event &&
      (progress.IsWon(stage) || (hasManyStages && lastWon != lastWon_.end() &&
                                 lastWon->second / kSimilarStages == stage.number / kSimilarStages));
  Gains& gains = gains_[ModeOf(stage.kind)];
  gains.visits++;
  bool isWon = true;
  if (!isCertain) {
    isWon = Fight(stage);
    fmt::print("     {} {}: {} in {:.0f} s\n", ModeOf(stage.kind), stage.number, isWon ? "won" : "lost",
               battleSeconds_[stage.kind]);
    if (isWon) lastWon_[stage.kind] = stage.number;
    else gains.lost++, retryDelayStart_[stage] = day;
  } else {
    if (stage.kind == StageKind::Town) progress.currentTnum = stage.number - 1;
    const std::vector<Reward> rewards = StageReward(stage);
    progress.CountWin(stage);
    for (const Reward& reward : rewards) gains.Count(reward);
    Give(rewards);
  }
  gains.seconds += battleSeconds_[stage.kind] + kBetweenBattles;
  return isWon;
}

bool SideModes::Fight(StageId stage) {
  constexpr float kMaxSeconds = 700, kWalkSeconds = 7;
  Hud::Instance().GoTownBtn->Click();
  Wait(2);
  StageProgress& progress = *StageProgress::Instance();
  if (stage.kind == StageKind::Town) {
    LineUpStrongest(kTownParty);
    progress.currentTnum = stage.number - 1;
    TownDefense::TDefenseStart();
  } else {
    if (IsDungeon(stage.kind)) {
      LineUpStrongest(kDungeonParty);
      progress.dgStage = DungeonOf(stage.kind);
      progress.SetDgFloor(stage.number - 1);
    }
    PrepareStage(stage);
    if (!IsDungeon(stage.kind)) Wait(kWalkSeconds);
    Battles::Instance().Running()->Start();
  }
  Ref<Battle> battle = Battles::Instance().Running();
  if (!battle) return fmt::print("     {} {} does not begin\n", ModeOf(stage.kind), stage.number), false;
  // A dungeon's floor can take several successive battles; only the last one leaves pending rewards.
  const auto isOver = [&] {
    return battle->state == Battle::State::Die ||
           (battle->state == Battle::State::Clear &&
            (!IsDungeon(stage.kind) || !battle->PendingRewards().empty()));
  };
  float seconds = 0;
  for (; seconds < kMaxSeconds && !isOver(); seconds += kFrame) {
    if (IsJoystickMode(stage.kind)) Steer();
    world_.Advance(kFrame);
    battle = Battles::Instance().Running();
  }
  Interface::Instance()->directionKeys = {};
  battleSeconds_[stage.kind] = seconds;
  const bool isWon = battle->state == Battle::State::Clear;
  const std::vector<Reward> pendingRewards = battle->TakePendingRewards();
  for (const Reward& reward : pendingRewards) gains_[ModeOf(stage.kind)].Count(reward);
  Give(pendingRewards);
  BattlePanels::Instance().CloseResults();
  battle->GoHome();
  Wait(2);
  Hud::Instance().GoCastleBtn->Click();
  Wait(3);
  return isWon;
}

void SideModes::Wait(float seconds) {
  for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) world_.Advance(kFrame);
}

void SideModes::Print(int day) {
  const double castleMithril = gains_["home"].mithril, castleMinutes = gains_["home"].seconds / 60;
  double otherMithril = 0;
  fmt::print(
      "\nThe days until {}:\n{:9} {:>6} {:>5} {:>8} {:>11} {:>6} {:>6} {:>6} {:>6} {:>6} {:>6} {:>6} "
      "{:>10}\n",
      day, "", "visits", "lost", "minutes", "mithril", "share", "gems", "boxes", "items", "relics", "stones",
      "souls", "a minute");
  for (const auto& [mode, gains] : gains_) {
    const double minutes = gains.seconds / 60;
    fmt::print("{:9} {:6} {:5} {:8.0f} {:11.0f} {:5.0f}% {:6} {:6} {:6} {:6} {:6} {:6} {:10.0f}\n", mode,
               gains.visits, gains.lost, minutes, gains.mithril, 100 * gains.mithril / castleMithril,
               gains.gems, gains.boxes, gains.items, gains.relics, gains.stones, gains.souls,
               gains.mithril / minutes);
    if (mode != "home") otherMithril += gains.mithril;
  }
  fmt::print(
      "All other modes together bring {:.0f}% of what the days at home pay, {:.0f} mithril a minute "
      "there.\n\n",
      100 * otherMithril / castleMithril, castleMithril / castleMinutes);
  std::fflush(stdout);
  gains_.clear();
}

}  // namespace drask
