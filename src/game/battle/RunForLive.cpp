#include "game/battle/RunForLive.h"

#include "engine/object/Show.h"
#include "game/core/GameFlow.h"
#include "game/core/GameSignals.h"

namespace drask {

using namespace engine;

void RunForLive::OnCreate() {
  InitPos = object->Position();
  GameSignals& signals = GameSignals::Instance();
  signals.dayBegins.Add(object, [this](int) {
    hasWon_ = false;
    Hide(object);
  });
  signals.dayWon.Add(object, [this](int) { hasWon_ = true; });
  signals.playerLeftBattle.Add(object, [this] { Show(object, std::exchange(hasWon_, false)); });
}

void RunForLive::OnEnable() { object->SetPosition(InitPos); }

void RunForLive::OnStep() {
  constexpr glm::vec3 kDestination{0, 0, 50};
  constexpr float kSpeed = 3;  // distance per second
  if (GameFlow::Instance().isTownMode()) return;
  object->Get<Animator>()->SetBool("Move", true);
  const glm::vec3 toDestination = kDestination - object->Position();
  const float distance = glm::length(toDestination), step = kSpeed * Clock::kStepSeconds;
  if (distance <= step) return Hide(object);
  object->LookAt(kDestination);
  object->SetPosition(object->Position() + toDestination * (step / distance));
}

}  // namespace drask
