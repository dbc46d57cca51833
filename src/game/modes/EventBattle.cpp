#include "game/modes/EventBattle.h"

#include "engine/navigation/Navigation.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/Fields.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

// An event's boss attacks, but never leaves its place.
void KeepInPlace(Object& boss) {
  if (auto* agent = boss.Get<NavAgent>()) agent->SetEnabled(false);
  TimedEffects::Of(boss).Give({.kind = "FixedInPlace",
                               .seconds = TimedEffects::kForEver,
                               .preventedActions = TimedEffects::MoveAction});
}

}  // namespace

EventBattle::EventBattle(StageId stage)
    : RaidBattle(State::Event, fields::Event(StageOf(stage).seconds), stage) {}

void EventBattle::SetUpField() {
  RaidBattle::SetUpField();
  if (bossContainer)
    for (Object* boss : bossContainer->Children()) KeepInPlace(*boss);
  EventEarnings::Instance().Begin();
  const AwayBattleScreen& screen = *AwayBattleScreen::Instance();
  ShowUntilEnd(screen.damage);
  ShowUntilEnd(stage.number == 1 ? screen.mithril : screen.gems);
}

BattleResults EventBattle::GetBattleResults() const {
  const EventEarnings& earnings = EventEarnings::Instance();
  return {.mithril = earnings.eventMithrilAmount, .gems = earnings.eventGemAmount};
}

std::string EventBattle::ResultTitle() const { return Lang::Get().EventReward(); }

}  // namespace drask
