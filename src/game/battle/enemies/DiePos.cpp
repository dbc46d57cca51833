#include "game/battle/enemies/DiePos.h"

#include "game/battle/Battles.h"

namespace drask {

void DiePos::OnFrame() {
  if (isTriggered_) return;
  using State = Battle::State;
  const State state = Battles::Instance().state();
  const bool isAway =
      state == State::Conquer || state == State::Raid || state == State::Event || state == State::Seige;
  if (!isDirectAction && !isAway) return;
  isTriggered_ = true;
  if (isDirectAction) DieAction();
  else After(dieDelay, [this] { DieAction(); });
}

void DiePos::DieAction() {
  if (auto* animator = object->Get<engine::Animator>()) animator->SetBool("Die", true);
}

}  // namespace drask
