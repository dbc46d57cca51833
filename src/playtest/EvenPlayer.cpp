#include "EvenPlayer.h"

#include "Evenings.h"
#include "Frame.h"
#include "QuestIncome.h"
#include "SideModes.h"
#include "content/scenes/Scenes.h"
#include "engine/ui/Button.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/waves/TargetLists.h"
#include "game/battle/waves/WaveTables.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/HeroKinds.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/InfinityScreen.h"
#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/SetRewardPanel.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Decks.h"
#include "game/roster/LevelUps.h"
#include "game/session/UIManager.h"
#include "game/stats/SkillTable.h"
#include "game/town/TownBuildings.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/views/StartPanel.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kLongestDay = 600;   // game seconds
constexpr float kOrderInterval = 1;  // game seconds
// A daily player fights ten battles an evening: the eleventh try comes after a night, with new income.
constexpr int kMaxTries = 4, kMaxTriesOfDailyPlayer = 11;
// On later days than kDayPlayedForReroll, the player fights that easier day after every kDefeatsBeforeReroll
// defeats. Winning it replaces the lost day's enemies, if these are random.
constexpr int kDefeatsBeforeReroll = 3, kDayPlayedForReroll = 500;

bool Owns(int building) { return TownBuildings::Instance().buildingData.Items()[building].isHave; }

// A kind of simulated player: what it spends mithril on, and what else it does.
struct PlayerKind {
  const char* name;
  bool castle = true, wall = true, field = true, heroes = true;  // wall: its archers; field: the soldiers
  bool followsLessons = true;  // on the first days, buys only what the lessons ask for
  int lastDay = INT_MAX;       // buys nothing after it
  bool buysAtRandom = false;   // buys random upgrades
  bool claimsQuests = false;
  bool opensBoxes = false;      // opens boxes, and raises the heroes' stars
  bool usesEquipment = false;   // relics and stones too
  bool playsSideModes = false;  // those that are open: see SideModes.h
  bool playsDaily = false;      // fights ten battles an evening, and collects what each night brings
  bool watchesAds = false;
};
constexpr PlayerKind kPlayerKinds[] = {
    {.name = "even"},
    {.name = "wall", .castle = false, .field = false, .heroes = false, .followsLessons = false},
    {.name = "soldiers", .castle = false, .wall = false, .heroes = false, .followsLessons = false},
    {.name = "castle", .wall = false, .field = false, .heroes = false, .followsLessons = false},
    {.name = "miser", .lastDay = 8},
    {.name = "wild", .buysAtRandom = true},
    {.name = "quests", .claimsQuests = true},
    {.name = "home", .opensBoxes = true, .usesEquipment = true},
    {.name = "all", .opensBoxes = true, .usesEquipment = true, .playsSideModes = true},
    {.name = "bare", .opensBoxes = true, .playsSideModes = true},
    {.name = "sleeper",
     .opensBoxes = true,
     .usesEquipment = true,
     .playsSideModes = true,
     .playsDaily = true},
    {.name = "viewer",
     .opensBoxes = true,
     .usesEquipment = true,
     .playsSideModes = true,
     .playsDaily = true,
     .watchesAds = true}};

// Each building with the condition for buying it: spear camp, archers, shield camp, mages, cavalry.
void BuyBuildings(const PlayerKind& kind) {
  const PlayerProgress& progress = PlayerProgress::Instance();
  const std::pair<int, bool> buildings[] = {{1, kind.field},
                                            {0, progress.castleTroopLevel >= 55},
                                            {2, progress.frontTroopLevel >= 61},
                                            {7, progress.castleTroopLevel >= 131},
                                            {3, progress.frontTroopLevel >= 175}};
  for (const auto& [building, isDue] : buildings)
    if (isDue && !Owns(building)) TownBuildings::Instance().PurchaseBuilding(building);
}

// Gives the player the heroes that he would own on this day, and places them: the one chosen at the start,
// then common ones, in turn for the field and for the wall.
void GiveHeroes(int day) {
  constexpr int kStarter = 43;
  constexpr int kNewHeroDays[] = {2, 6, 11, 17, 24, 32, 42, 55};
  Roster& roster = Roster::Instance();
  const int deck = Decks::Instance().currentDeck;
  const auto dueHeroCount =
      std::ranges::count_if(kNewHeroDays, [day](int heroDay) { return day >= heroDay; });
  for (auto owned = std::ranges::count_if(roster.heroDatas.Items(), &HeroData::isHave); owned < dueHeroCount;
       ++owned) {
    const auto isNext = [&](const HeroData& hero) {
      return !hero.isHave && (owned == 0 ? hero.heroIdx == kStarter
                                         : hero.rareness == 0 && (hero.heroType == 0) == (owned % 2 == 1));
    };
    const auto hero = std::ranges::find_if(roster.heroDatas.Items(), isNext);
    if (hero == roster.heroDatas.Items().end()) break;
    hero->isHave = true;
  }
  for (HeroData& hero : roster.heroDatas.Items()) {
    if (!hero.isHave || hero.placedIdx[deck] >= 0) continue;
    for (int slot = 0; slot < kHeroSlots && hero.placedIdx[deck] < 0; ++slot) {
      const bool isFree = std::ranges::none_of(
          roster.heroDatas.Items(), [&](const HeroData& other) { return other.placedIdx[deck] == slot; });
      if (isFree && CastleDeck::Instance().IsSlotUnlocked(slot) && CastleDeck::FitsSlot(hero, slot))
        hero.placedIdx[deck] = slot;
    }
  }
  CastleDeck::Instance().ResetHeroes();
}

// On these first days, the tutorial's lessons ask for certain purchases.
constexpr int kLessonDays = 4;
void FollowLessons(int day) {
  const PlayerProgress& progress = PlayerProgress::Instance();
  TroopUpgrades& upgrades = TroopUpgrades::Instance();
  if (progress.castleTroopLevel == 1) upgrades.CastleTroopUpgrade();
  if (day >= 2 && !Owns(building::SpearCamp)) TownBuildings::Instance().PurchaseBuilding(building::SpearCamp);
  if (day >= 2 && progress.frontTroopLevel == 1) upgrades.FrontTroopUpgrade();
  if (day >= 3 && progress.castleLevel == 1) upgrades.CastleUpgrade();
  if (day >= 4) GiveHeroes(day);
}

// Raises the lowest level first, of all that this player buys. A hero's level counts twice, as it costs at
// least twice as much as a level of the soldiers.
void Spend(const PlayerKind& kind) {
  const PlayerProgress& progress = PlayerProgress::Instance();
  if (progress.GetDay() > kind.lastDay) return;
  if (kind.followsLessons && progress.GetDay() <= kLessonDays) return FollowLessons(progress.GetDay());
  if (kind.heroes) GiveHeroes(progress.GetDay());
  TroopUpgrades& upgrades = TroopUpgrades::Instance();
  while (true) {
    BuyBuildings(kind);
    struct Upgrade {
      int level;
      std::function<void()> raise;
    };
    std::vector<Upgrade> choices;
    if (kind.wall) choices.push_back({progress.castleTroopLevel, [&] { upgrades.CastleTroopUpgrade(); }});
    if (kind.field) choices.push_back({progress.frontTroopLevel, [&] { upgrades.FrontTroopUpgrade(); }});
    if (progress.castleTroopLevel == 1)
      choices.push_back({0, [&] { upgrades.CastleTroopUpgrade(); }});  // the first archer, before all else
    if (kind.castle) choices.push_back({progress.castleLevel, [&] { upgrades.CastleUpgrade(); }});
    else if (progress.castleLevel < CastleTroop::Instance().troopUpLimit && kind.wall)
      choices.push_back({0, [&] { upgrades.CastleUpgrade(); }});  // only because the archers need it
    for (const HeroData& hero : Roster::Instance().heroDatas)
      if (kind.heroes && hero.isHave && hero.placedIdx[Decks::Instance().currentDeck] >= 0)
        choices.push_back({2 * hero.level, [&] { LevelUps::Instance().UpgradeHeroLevel(hero.heroIdx); }});
    if (kind.buysAtRandom)
      for (Upgrade& choice : choices) choice.level = World::Current().random.Int(100);
    std::ranges::stable_sort(choices, {}, &Upgrade::level);
    const float mithrilBefore = Wallet::Instance().GetMithril();
    for (const Upgrade& choice : choices) {
      choice.raise();
      if (Wallet::Instance().GetMithril() < mithrilBefore) break;
    }
    if (Wallet::Instance().GetMithril() >= mithrilBefore) break;
  }
  // The dialog says that the last purchase is too expensive.
  engine::Hide(Dialogs::Instance().OkCancelDialog);
}

int EnemyCount(int day) {
  int enemyCount = 0;
  const auto& days = WaveData::Instance().waves;
  if (day >= std::ssize(days)) return enemyCount;
  for (const EnemyGroup& group : days[day].phases) enemyCount += static_cast<int>(group.members.size());
  return enemyCount;
}

class SimulatedPlayer {
 public:
  explicit SimulatedPlayer(int day, const PlayerKind& kind = kPlayerKinds[0], int seed = 0) : kind_(kind) {
    world_.random.Seed(static_cast<uint64_t>(day + 1000 * seed));
    OpenGame(world_);
    world_.LoadScene(kPlayScene);
    for (int i = 0; i < 100; ++i) world_.Advance(kFrame);
    if (day > 1) ArriveAtDay(day);
    if (kind_.playsDaily) evenings_.Begin(kind_.watchesAds);
    printedLevel_ = PlayerProgress::Instance().userLevel;
    printedDay_ = day;
  }

  void PlayInfinity(int day) {
    StartPanel::Instance()->DefenseModeBtn->Click();
    InfinityScreen::Instance()->InfinityStartBtn->Click();
    constexpr float kLongestRun = 3600;
    float seconds = 0;
    for (; seconds < kLongestRun && !GameFlow::Instance().isGameOver; seconds += kOrderInterval)
      Wait(kOrderInterval);
    Wait(3);
    const SetInfinityRewardUI& result = *PanelOf<SetInfinityRewardUI>();
    fmt::print("day {:4}  {:4.0f} s  stage {}  {} kills  {} mithril (a won day: {}), {:.0f} exp\n", day,
               seconds, result.InfinityDays->Text(), result.KilledMonsters->Text(), result.Mythril->Text(),
               PlayerProgress::kMithrilForDayOne * day, Experience());
  }

  ~SimulatedPlayer() {
    if (kind_.playsDaily) evenings_.PrintAll();
  }

  // Returns false if the player loses every try.
  bool PlayDay(int day) {
    const int enemyCount = EnemyCount(day);
    const int maxTries = kind_.playsDaily ? kMaxTriesOfDailyPlayer : kMaxTries;
    for (int attempt = 1; attempt <= maxTries; ++attempt) {
      if (kind_.opensBoxes && day > kLessonDays) UseRewards(kind_.usesEquipment);
      Spend(kind_);
      evenings_.SetIncomeSource("battles");
      const Wallet walletBefore = Wallet::Instance();
      const auto start = std::chrono::steady_clock::now();
      const double experienceBefore = Experience();
      const float seconds = PlayBattle();
      const std::chrono::duration<double> realTime = std::chrono::steady_clock::now() - start;
      const bool isWon = Battles::Instance().state() == Battle::State::Clear;
      // "met": when the first unit was wounded. "in sight": the median and the greatest number of visible
      // enemies. "empty": the longest time without any.
      fmt::print(
          "{:4} try {}  {:5}  {:4.0f} s  met {:4.1f} s  castle {:3.0f}%  levels {}/{}/{}, player {}  {} "
          "foes, "
          "{:.0f} exp, in sight {} / {}, empty for {} s  {:5.2f} s real ({:.0f}x)\n",
          day, attempt, isWon ? "won" : "lost", seconds, firstWoundTime_,
          isWon ? 100 * castleHpFraction_ : 0.0f, PlayerProgress::Instance().castleLevel,
          PlayerProgress::Instance().castleTroopLevel, PlayerProgress::Instance().frontTroopLevel,
          PlayerProgress::Instance().userLevel, enemyCount, Experience() - experienceBefore,
          visibleEnemies_.Median(), std::ranges::max(visibleEnemies_.counts),
          visibleEnemies_.longestEmptySeconds, realTime.count(), seconds / realTime.count());
      GoHome(isWon);
      ReportMissing();
      if (kind_.playsSideModes && isWon) {
        evenings_.SetIncomeSource("modes");
        const Wallet& walletNow = Wallet::Instance();
        modes_.PlayAfterDay(day, seconds, static_cast<int64_t>(walletNow.mithril - walletBefore.mithril),
                            walletNow.gem - walletBefore.gem);
      }
      if (isWon && kind_.claimsQuests) {
        const Wallet& walletNow = Wallet::Instance();
        questIncome_.ClaimQuests(day, static_cast<int64_t>(walletNow.mithril - walletBefore.mithril),
                                 walletNow.gem - walletBefore.gem);
      }
      if (kind_.playsDaily) evenings_.OnBattleEnded(day, isWon ? castleHpFraction_ : 0);
      if (isWon) return PrintProgress(day), true;
      if (attempt % kDefeatsBeforeReroll == 0 && day > kDayPlayedForReroll) RerollEnemies();
      // Instead of playing the day before again, the player gets its mithril at once.
      Wallet::Instance().EarnMithril(
          static_cast<float>(PlayerProgress::kMithrilForDayOne * std::max(day - 1, 1)));
    }
    return false;
  }

 private:
  void PrintProgress(int day) {
    if (day % 10 != 0) return;
    const int level = PlayerProgress::Instance().userLevel;
    fmt::print("     the player has gained {} levels since day {}\n",
               level - std::exchange(printedLevel_, level), std::exchange(printedDay_, day));
  }

  // Counts the enemies that the camera sees.
  struct VisibleEnemies {
    std::vector<int> counts;  // one count a second
    int emptySeconds = 0, longestEmptySeconds = 0;

    void CountVisible() {
      constexpr float kFarthestVisibleZ = 40;
      const TargetLists& enemies = TargetLists::Instance();
      int count = 0;
      for (const EnemyList* list :
           {&enemies.spawnedMobList, &enemies.spawnedFlyMobList, &enemies.spawnedBossMobList})
        for (const auto& enemy : *list) count += enemy->Position().z < kFarthestVisibleZ;
      counts.push_back(count);
      emptySeconds = count > 0 ? 0 : emptySeconds + 1;
      longestEmptySeconds = std::max(longestEmptySeconds, emptySeconds);
    }
    int Median() {
      std::ranges::sort(counts);
      return counts[counts.size() / 2];
    }
  };

  // From day 526 on, the enemies are random. A lost day keeps its enemies until the player has won another
  // one: this plays kDayPlayedForReroll, an earlier day.
  void RerollEnemies() {
    Hud::Instance().DifficultySlider->SetValue(kDayPlayedForReroll);
    PlayBattle();
    GoHome(Battles::Instance().state() == Battle::State::Clear);
  }

  float PlayBattle() {
    Hud::Instance().WaveStartBtn->Click();
    float seconds = 0;
    castleHpFraction_ = 1;
    firstWoundTime_ = 0;
    visibleEnemies_ = {};
    while (seconds < kLongestDay && Battles::Instance().state() != Battle::State::Clear &&
           !GameFlow::Instance().isGameOver) {
      const auto& castle = *CastleManager::Instance()->hmController;
      castleHpFraction_ =
          static_cast<float>(castle.currentHp) / static_cast<float>(std::max<uint64_t>(castle.maxHp, 1));
      for (float elapsed = 0; elapsed < kOrderInterval; elapsed += kFrame) {
        world_.Advance(kFrame);
        if (firstWoundTime_ == 0 && !HpBars::Instance()->Bars().empty()) firstWoundTime_ = seconds + elapsed;
      }
      seconds += kOrderInterval;
      visibleEnemies_.CountVisible();
      if (Battles::Instance().state() == Battle::State::SpawnEnd) GiveOrder();
    }
    return seconds;
  }

  // Reports units that are missing from the wall after a battle.
  static void ReportMissing() {
    const auto& wallUnits = FieldUnits::Instance().CastleTroopContainer->Children();
    const auto missing =
        std::ranges::count_if(wallUnits, [](const Object* unit) { return !unit->IsActive(); });
    if (missing > 0) fmt::print("     {} of {} are missing from the wall\n", missing, wallUnits.size());
  }

  // Once all enemies have spawned, the soldiers attack the last ones. If only flyers are left, the soldiers
  // retreat, to lure them to the archers.
  static void GiveOrder() {
    const bool hasGroundEnemies = !TargetLists::Instance().spawnedMobList.empty() ||
                                  !TargetLists::Instance().spawnedBossMobList.empty();
    (hasGroundEnemies ? Hud::Instance().CommandGo : Hud::Instance().CommandBack)->Click();
  }

  void GoHome(bool isWon) {
    Wait(3);
    if (isWon) BattlePanels::Instance().ConquerRewardPanel->CloseBtn->Click();
    else BattlePanels::Instance().GameOverUI->RestartBtn->Click();
    Wait(3);
  }
  void Wait(float seconds) {
    for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) world_.Advance(kFrame);
  }

  Evenings evenings_;  // outlives the world, whose clock calls it
  World world_;
  PlayerKind kind_;
  int printedLevel_ = 1, printedDay_ = 1;  // of the last progress that was printed
  float castleHpFraction_ = 1;
  VisibleEnemies visibleEnemies_;
  QuestIncome questIncome_;
  SideModes modes_{world_};
  float firstWoundTime_ = 0;  // seconds until the first unit was wounded
};

}  // namespace

double Experience() {
  const PlayerProgress& player = PlayerProgress::Instance();
  double sum = player.userExp;
  for (int level = 1; level < player.userLevel; ++level)
    sum += static_cast<double>(PlayerProgress::ExpForNextLevel(level));
  return sum;
}

// Skips a few days at a time and spends the money in between, because the buildings owned so far determine
// what can be bought.
void ArriveAtDay(int day) {
  constexpr int kDaysAtOnce = 5;
  // The mithril at the start of the game, and kMithrilForDayOne times the day for each earlier day.
  const auto earnedUntil = [](int untilDay) {
    return 1000 + 125.0f * static_cast<float>(untilDay) * static_cast<float>(untilDay - 1);
  };
  float earnedMithril = 0;
  for (int reachedDay = 1 + (day - 1) % kDaysAtOnce; reachedDay < day; reachedDay += kDaysAtOnce) {
    PlayerProgress::Instance().SetDayWithUIUpdate(reachedDay);
    Wallet::Instance().EarnMithril(earnedUntil(reachedDay) -
                                   std::exchange(earnedMithril, earnedUntil(reachedDay)));
    Spend(kPlayerKinds[0]);
  }
  PlayerProgress::Instance().SetDayWithUIUpdate(day);
  Wallet::Instance().EarnMithril(earnedUntil(day) - earnedMithril);
  UIManager::Instance()->ShowUnlocked();
  TroopUpgrades::Instance().CastleUpgrade();  // opens the first hero slot
  Spend(kPlayerKinds[0]);
}

int PlayInfinity(int day) {
  SimulatedPlayer(day).PlayInfinity(day);
  return 0;
}

void OwnArmy(int heroes) {
  Roster& roster = Roster::Instance();
  CastleDeck& castleDeck = CastleDeck::Instance();
  for (int i = 0; i < heroes; ++i) {
    HeroData& hero = roster.heroDatas[i * kHeroKinds / heroes];
    hero.isHave = true;
    hero.level = 10 + 7 * (i % 9);
    hero.star = 1 + i % kMaxStar;
    hero.amountCard = 3 * i;
  }
  for (int tower = 0; tower < 2; ++tower) roster.towerDatas[tower].isHave = true;
  castleDeck.isGetSoul1 = castleDeck.isGetSoul4 = true;
  castleDeck.SetEarnedSoulTroop();
  PlayerProgress::Instance().userLevel = 41;
  PlayerProgress::Instance().userStatPoints = 40;
  Wallet::Instance().SetMithrilWithUIUpdate(5e6f);
  Wallet::Instance().EarnGem(1000);
  Hud::Instance().InitUserLevel();
}

int PlayDays(int from, int to, const std::string& name, int seed) {
  const auto kind = std::ranges::find(kPlayerKinds, name, &PlayerKind::name);
  if (kind == std::end(kPlayerKinds)) return 2;
  SimulatedPlayer player(from, *kind, seed);
  for (int day = from; day <= to; ++day) {
    if (player.PlayDay(day)) continue;
    fmt::print("beaten on day {}\n", day);
    if (from > 1) fmt::print("This player began on day {} with few heroes and no equipment.\n", from);
    return 1;
  }
  return 0;
}

}  // namespace drask
