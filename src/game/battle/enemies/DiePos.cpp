#include "game/battle/enemies/DiePos.h"

#include "game/battle/Battles.h"

namespace drask {

void DiePos::OnFrame() {
  if (isTriggered_) return;
  if (!isDirectAction && !Battles::Instance().field().isAwayFromCastleAndTown) return;
  isTriggered_ = true;
  if (isDirectAction) DieAction();
  else After(dieDelay, [this] { DieAction(); });
}

void DiePos::DieAction() {
  if (auto* animator = object->Get<engine::Animator>()) animator->SetBool("Die", true);
}

}  // namespace drask
