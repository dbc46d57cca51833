#include "game/modes/ConquestBattle.h"

#include "game/battle/waves/Arrival.h"
#include "game/intro/DialogManager.h"
#include "game/modes/Fields.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Panel.h"

namespace drask {

using namespace engine;

ConquestBattle::ConquestBattle(StageId stage)
    : StageBattle(State::Conquer, fields::Conquest(), stage), left_(place.phases.size()) {}

void ConquestBattle::Reached() {
  StageBattle::Reached();
  Dialogs::Instance().InfoAlertConquerTextShow(StageOf(stage).Title(), 1.5f, 100);
  DialogManager::Instance()->DialogStarter(stage.number, DialogManager::kConquestStart);
}

// ---- Who waits

void ConquestBattle::Play() {
  for (const EnemyGroup& group : place.phases) EnemySpawner::Instance().AddToRemaining(group);
  RunSpawner(Invade());
}

Routine ConquestBattle::Invade() {
  constexpr float kFirstSeconds = 1.5f;
  co_await Seconds(kFirstSeconds);
  EnterState(State::Spawning);
  co_await SendGroups([this] { return NextGroup(); });
}

Arrival ConquestBattle::NextGroup() {
  constexpr float kBetween = 0.3f;
  Arrival arrival{
      .place = field.landPlace, .rule = {.detectionRange = Sight(), .worth = place.worth}, .pause = kBetween};
  if (left_ > 0) arrival.group = &place.phases[--left_];
  if (left_ == 0) arrival.then = Arrival::Then::Nobody;
  return arrival;
}

// The guards of the castle ruin look through the gap in its wall.
float ConquestBattle::Sight() const {
  constexpr int kCastleRuin = 10;
  return stage.number == kCastleRuin ? 100 : 50;
}

// ---- The win

void ConquestBattle::Celebrate() { Run(Thank(), "Thanks"); }

Routine ConquestBattle::Thank() {
  co_await PanelStack::QuitAnswered();
  DialogManager& talk = *DialogManager::Instance();
  talk.onConquerClear = [battle = Ref<ConquestBattle>(this)] {
    if (battle) battle->ShowRewardSoon();
  };
  talk.DialogStarter(stage.number, DialogManager::kConquestEnd);
}

std::string ConquestBattle::ResultTitle() const { return Lang::Get().ConquerReward(); }

}  // namespace drask
