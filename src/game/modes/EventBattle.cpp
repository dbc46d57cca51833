#include "game/modes/EventBattle.h"

#include "game/battle/waves/EventEarnings.h"
#include "game/modes/Fields.h"
#include "game/modes/MarchScreen.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"

namespace drask {

EventBattle::EventBattle(StageId stage)
    : RaidBattle(State::Event, fields::Event(StageOf(stage).seconds), stage) {}

void EventBattle::Arrive() {
  RaidBattle::Arrive();
  EventEarnings::Instance().Begin();
  const MarchScreen& screen = *MarchScreen::Instance();
  Bring(screen.damage);
  Bring(stage.number == 1 ? screen.mithril : screen.gems);
}

Tally EventBattle::Earned() const {
  const EventEarnings& earnings = EventEarnings::Instance();
  return {.mithril = earnings.eventMithrilAmount, .gems = earnings.eventGemAmount};
}

std::string EventBattle::ResultTitle() const { return Lang::Get().EventReward(); }

}  // namespace drask
