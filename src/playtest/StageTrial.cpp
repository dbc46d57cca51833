#include "StageTrial.h"

#include "EvenPlayer.h"
#include "Frame.h"
#include "SeedTrial.h"
#include "content/scenes/Scenes.h"
#include "content/waves/StageGroups.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/GameFlow.h"
#include "game/core/Options.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Roster.h"
#include "game/core/Wallet.h"
#include "game/modes/Expedition.h"
#include "game/roster/CastleDeck.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/town/AdEnergyHandler.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMaxBattleSeconds = 400;

int CountActiveUnits() {
  const FieldUnits& units = FieldUnits::Instance();
  int count = 0;
  for (const Object* group : {units.TroopContainer.Get(), units.HeroContainer.Get()})
    for (const Object* unit : group->Children()) count += unit->IsActive();
  return count;
}

// A game on a certain day, with the army that the player has by then.
class StageTestGame {
 public:
  StageTestGame(int day, int seed) {
    world_.random.Seed(static_cast<uint64_t>(1000 * seed + day));
    OpenGame(world_);
    world_.LoadScene(kPlayScene);
    Wait(3);
    ArriveAtDay(day);
    // By then the player has found some heroes more than once, which gives them stars.
    constexpr int kDaysPerStar = 100, kMaxStars = 5;
    for (HeroData& hero : Roster::Instance().heroDatas.Items())
      if (hero.isHave) hero.star = std::min(1 + day / kDaysPerStar, kMaxStars);
    CastleDeck::Instance().ResetHeroes();
    Options::Instance().isAutoSkillOn = true;
    Wait(1);
  }

  Outcome Fight(StageId stage) {
    PrepareStage(stage);
    constexpr float kWalkSeconds = 7;  // until the soldiers have reached their posts
    Wait(kWalkSeconds);
    const int defendersAtStart = CountActiveUnits();
    const Ref<Battle> battle = Battles::Instance().Running();
    battle->Start();
    float seconds = 0;
    for (; seconds < kMaxBattleSeconds && !battle->IsOver(); seconds += 1) Wait(1);
    Outcome outcome{.isWon = battle->state == Battle::State::Clear,
                    .seconds = seconds,
                    .defendersLeft = CountActiveUnits(),
                    .defendersAtStart = defendersAtStart};
    outcome.AddRewards(battle->PendingRewards());
    return outcome;
  }

 private:
  void Wait(float seconds) {
    for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) world_.Advance(kFrame);
  }
  World world_;
};

bool TryStageOnDay(const std::string& kind, StageId stage, int day) {
  return TrySeeds(fmt::format("{} {}", kind, stage.number), day,
                  [=](int seed) { return StageTestGame(day, seed).Fight(stage); });
}

}  // namespace

std::optional<StageKind> StageKindNamed(const std::string& name) {
  constexpr std::array kNames = {"conquest", "raid", "event", "siege"};
  const auto found = std::ranges::find(kNames, name);
  if (found == kNames.end()) return {};
  return static_cast<StageKind>(found - kNames.begin());
}

bool MarchInto(const std::string& name, int number) {
  const auto kind = StageKindNamed(name);
  if (!kind) return false;
  const StageId stage{*kind, number};
  StageProgress& progress = *StageProgress::Instance();
  progress.conquerClearedAt = progress.seigeClearedAt = number - 1;
  PlayerProgress::Instance().day = std::max(PlayerProgress::Instance().day, StageOf(stage).fromDay);
  // Ends the waiting time of both events.
  AdEnergyHandler::Instance()->mithrilEventCountdown.SetSecondsLeft(0);
  AdEnergyHandler::Instance()->gemEventCountdown.SetSecondsLeft(0);
  Wallet::Instance().EarnEnergy(StageOf(stage).price.amount);
  BeginStage(stage);
  return PortalCameraFlight::Instance()->IsFlying();  // through the portal, if the stage was entered
}

int TryStages(const std::string& name, int firstNumber, int lastNumber) {
  const auto kind = StageKindNamed(name);
  if (!kind) return 2;
  if (firstNumber == 0) firstNumber = 1, lastNumber = StageCount(*kind);
  lastNumber = std::max(firstNumber, lastNumber);
  for (const int limit : {firstNumber, lastNumber})
    if (limit < 1 || limit > StageCount(*kind)) return fmt::print("{} {} does not exist\n", name, limit), 2;
  int lostStages = 0;
  for (int number = firstNumber; number <= lastNumber; ++number) {
    const StageId stage{*kind, number};
    const int day = RecommendedDay(stage);
    lostStages += !TryStageOnDay(name, stage, day);
    TryStageOnDay(name, stage, 2 * day / 3);  // only prints how a weaker army does
  }
  return lostStages > 0;
}

}  // namespace drask
