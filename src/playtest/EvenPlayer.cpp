#include "EvenPlayer.h"

#include "content/scenes/Scenes.h"
#include "engine/ui/Button.h"
#include "game/battle/modes/SetGameOverUI.h"
#include "game/battle/modes/SetInfinityRewardUI.h"
#include "game/battle/modes/SetRewardPanel.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/Levels.h"
#include "game/core/Wallet.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/Roster.h"
#include "game/roster/TroopManager.h"
#include "game/skills/SkillTable.h"
#include "game/town/TownBuildings.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kFrame = 1 / 30.0f;
constexpr float kLongestDay = 600;  // game seconds
constexpr float kOrderSeconds = 1;
constexpr int kMostTries = 4;

UIManager& ui() { return *UIManager::Instance(); }
WaveManager& wave() { return *WaveManager::Instance(); }

bool Owns(int building) { return TownBuildings::Instance().buildingData.Items()[building].isHave; }

// The lowest of castle, wall and field grows next; a troop that waits for a building gets it first.
void SpendEvenly() {
  struct Need {
    int building;
    bool isDue;
  };
  while (true) {
    const Need needs[] = {{1, Levels::Instance().castleTroopLevel >= 3},
                          {0, Levels::Instance().castleTroopLevel >= 55},
                          {2, Levels::Instance().frontTroopLevel >= 61},
                          {7, Levels::Instance().castleTroopLevel >= 131},
                          {3, Levels::Instance().frontTroopLevel >= 175}};
    for (const Need& need : needs)
      if (need.isDue && !Owns(need.building)) TownBuildings::Instance().PurchaseBuilding(need.building);
    const float before = Wallet::Instance().GetMithril();
    const int front = Owns(1) ? Levels::Instance().frontTroopLevel : INT_MAX;
    const std::pair<int, std::function<void()>> tracks[] = {
        {Levels::Instance().castleTroopLevel, [] { TroopUpgrades::Instance().CastleTroopUpgrade(); }},
        {front, [] { TroopUpgrades::Instance().FrontTroopUpgrade(); }},
        {Levels::Instance().castleLevel, [] { TroopUpgrades::Instance().CastleUpgrade(); }}};
    std::vector<const std::pair<int, std::function<void()>>*> order;
    for (const auto& track : tracks)
      if (track.first != INT_MAX) order.push_back(&track);
    std::stable_sort(order.begin(), order.end(),
                     [](const auto* a, const auto* b) { return a->first < b->first; });
    for (const auto* track : order) {
      track->second();
      if (Wallet::Instance().GetMithril() < before) break;
    }
    if (Wallet::Instance().GetMithril() >= before) return;
  }
}

class EvenPlayer {
 public:
  explicit EvenPlayer(int day) {
    world_.random.Seed(static_cast<uint64_t>(day));
    OpenGame(world_);
    world_.LoadScene(kPlayScene);
    for (int i = 0; i < 100; ++i) world_.Advance(kFrame);
    if (day > 1) ArriveAtDay(day);
  }

  void PlayInfinity(int day) {
    ui().DefenseModeBtn->Click();
    ui().InfinityStartBtn->Click();
    constexpr float kLongestRun = 3600;
    float seconds = 0;
    for (; seconds < kLongestRun && !GameFlow::Instance().isGameOver; seconds += kOrderSeconds)
      Wait(kOrderSeconds);
    Wait(3);
    const SetInfinityRewardUI& result = *ui().InfinityRewardPanel;
    fmt::print("day {:4}  {:4.0f} s  stage {}  {} kills  {} mithril (a won day: {})\n", day, seconds,
               result.InfinityDays->Text(), result.KilledMonsters->Text(), result.Mythril->Text(), 250 * day);
  }

  void Play(int day) {
    for (int attempt = 1; attempt <= kMostTries; ++attempt) {
      SpendEvenly();
      const auto start = std::chrono::steady_clock::now();
      const float seconds = Battle();
      const std::chrono::duration<double> real = std::chrono::steady_clock::now() - start;
      const bool isWon = wave().state() == WaveManager::State::Clear;
      fmt::print("{:4} try {}  {:5}  {:4.0f} s  castle {:3.0f}%  levels {}/{}/{}  {:5.2f} s real ({:.0f}x)\n",
                 day, attempt, isWon ? "won" : "lost", seconds, isWon ? 100 * left_ : 0.0f,
                 Levels::Instance().castleLevel, Levels::Instance().castleTroopLevel,
                 Levels::Instance().frontTroopLevel, real.count(), seconds / real.count());
      GoHome(isWon);
      ReportMissing();
      if (isWon) return;
      // He plays the day before once more and comes back richer.
      Wallet::Instance().EarnMithril(static_cast<float>(250 * std::max(day - 1, 1)));
    }
  }

 private:
  float Battle() {
    ui().WaveStartBtn->Click();
    float seconds = 0;
    left_ = 1;
    while (seconds < kLongestDay && wave().state() != WaveManager::State::Clear &&
           !GameFlow::Instance().isGameOver) {
      const auto& castle = *CastleManager::Instance()->hmController;
      left_ = static_cast<float>(castle.currentHp) / static_cast<float>(std::max<uint64_t>(castle.maxHp, 1));
      Wait(kOrderSeconds);
      seconds += kOrderSeconds;
      if (wave().state() == WaveManager::State::SpawnEnd) Order();
    }
    return seconds;
  }

  // Whoever stood on the wall before the battle stands there after it.
  static void ReportMissing() {
    const auto& wall = CastleTroop::Instance().CastleTroopContainer->Children();
    const auto missing = std::ranges::count_if(wall, [](const Object* unit) { return !unit->IsActive(); });
    if (missing > 0) fmt::print("     {} of {} are missing from the wall\n", missing, wall.size());
  }

  // Once everyone is out, the soldiers go for the last ones; flyers are lured before the archers.
  static void Order() {
    const bool walks = !wave().spawnedMobList.empty() || !wave().spawnedBossMobList.empty();
    (walks ? ui().CommandGo : ui().CommandBack)->Click();
  }

  void GoHome(bool isWon) {
    Wait(3);
    if (isWon) ui().ConquerRewardPanel->CloseBtn->Click();
    else ui().GameOverUI->RestartBtn->Click();
    Wait(3);
  }
  void Wait(float seconds) {
    for (float at = 0; at < seconds; at += kFrame) world_.Advance(kFrame);
  }

  World world_;
  float left_ = 1;
};

}  // namespace

void ArriveAtDay(int day) {
  Levels::Instance().SetDayWithUIUpdate(day);
  Wallet::Instance().SetMithril(1000 + 125.0f * static_cast<float>(day) * static_cast<float>(day - 1));
  ui().UpdateDifficultySlider();
  ui().ShowWhatIsOpen();
  SpendEvenly();
  engine::Hide(ui().OkCancelDialog);  // the last try was too dear
}

int PlayInfinity(int day) {
  EvenPlayer(day).PlayInfinity(day);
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
  Levels::Instance().userLevel = 41;
  Levels::Instance().userStatPoints = 40;
  Wallet::Instance().SetMithrilWithUIUpdate(5e6f);
  Wallet::Instance().EarnGem(1000);
  Levels::Instance().InitUserLevel();
}

int PlayDays(int from, int to) {
  EvenPlayer player(from);
  for (int day = from; day <= to; ++day) player.Play(day);
  return 0;
}

}  // namespace drask
