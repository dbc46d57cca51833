#include "game/town/Townsfolk.h"

#include "engine/animation/Animator.h"
#include "engine/navigation/Navigation.h"
#include "engine/object/Show.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

void Townsfolk::Flee() {
  constexpr float kRunSpeed = 10;
  const Object* people = FieldUnits::Instance().EvacuationContainer;
  const Object* market = OwnedBuildings::Instance().Buildings[building::Market];
  if (!people || !market) return;
  for (Object* person : people->Children()) {
    auto* agent = person->Get<NavAgent>();
    if (!agent) continue;
    startPoses_.push_back({person, person->Position(), person->Rotation()});
    agent->SetEnabled(true);
    agent->speed = agent->acceleration = kRunSpeed;
    agent->SetDestination(market->Position());
    if (auto* animator = person->Get<Animator>()) animator->SetBool(UnitNames::ANIM_MOVE, true);
  }
}

void Townsfolk::Vanish() { Hide(FieldUnits::Instance().EvacuationContainer); }

void Townsfolk::ComeBack() {
  for (const StartPose& start : std::exchange(startPoses_, {})) {
    if (!start.person) continue;
    if (auto* agent = start.person->Get<NavAgent>()) agent->SetEnabled(false);
    if (auto* animator = start.person->Get<Animator>()) animator->SetBool(UnitNames::ANIM_MOVE, false);
    start.person->SetPosition(start.position);
    start.person->SetRotation(start.rotation);
  }
  Show(FieldUnits::Instance().EvacuationContainer);
}

}  // namespace drask
