/*
 * Moves the town's animals with one routine at a time: whenever none is running, OnStep starts a
 * walk or, with switchAction, a change of pose. The Kind tables supply the distances, pauses and
 * poses that differ between animals.
 */
#include "game/battle/units/Animals.h"

#include "engine/object/World.h"
#include "game/core/GameFlow.h"

namespace drask {

using namespace engine;

namespace animals {

// In the order of Animal::Kind: onlyInTown, stopDistance, startPause, restPause, idlePause, canGraze.
const Animal::Kind Horse{false, 0.2f, {0.3f, 1}, {3, 5}, {1, 2}, true};
// A start pause of zero makes RandomMove skip that wait entirely.
const Animal::Kind Chicken{true, 0.1f, {0, 0}, {2, 4}, {2, 4}, false};
const Animal::Kind Chicken2{true, 0.1f, {0.3f, 1}, {3, 5}, {1, 2}, true};

}  // namespace animals

// The town is checked only between routines, so a walk is never frozen halfway.
void Animal::OnStep() {
  if (routine_.IsRunning()) return;
  const bool isAnimated = !kind_.onlyInTown || GameFlow::Instance().isTownMode();
  if (anim_) anim_->speed = isAnimated ? 1 : 0;
  if (isAnimated) routine_ = Start(switchAction ? RandomAction() : RandomMove());
}

float Animal::RandomIn(const glm::vec2& range) const { return object->world.random.Float(range.x, range.y); }

// At most one of the three flags is set; with none, the animal just stands.
void Animal::SetPose(bool runs, bool takesIdlePose) {
  if (!anim_) return;
  const bool grazes = takesIdlePose && kind_.canGraze && object->world.random.Int(2) == 1;
  anim_->SetBool("Run", runs);
  anim_->SetBool("Idle1", takesIdlePose && !grazes);
  anim_->SetBool("Idle2", grazes);
}

Routine Animal::RandomMove() {
  if (kind_.startPause.y > 0) co_await Seconds(RandomIn(kind_.startPause));
  // Keeps the animal's own height, so it walks level.
  const glm::vec3 dest(center.x + RandomIn({randomMinX, randomMaxX}), object->Position().y,
                       center.z + RandomIn({randomMinZ, randomMaxZ}));
  object->LookAt(dest);
  SetPose(/*runs=*/true, /*takesIdlePose=*/false);
  // Needs a speed above 0, or the walk never ends.
  for (glm::vec3 position = object->Position(); glm::distance(position, dest) >= kind_.stopDistance;
       position = object->Position()) {
    const float step = speed * object->world.clock.delta;
    // A step longer than the remaining way lands on the destination instead of overshooting: with
    // 0.3 left and a step of 0.5, it moves 0.3.
    object->SetPosition(
        glm::distance(position, dest) > step ? position + glm::normalize(dest - position) * step : dest);
    co_await NextFrame();
  }
  SetPose(/*runs=*/false, /*takesIdlePose=*/true);
  co_await Seconds(RandomIn(kind_.restPause));
  SetPose(/*runs=*/false, /*takesIdlePose=*/false);
}

Routine Animal::RandomAction() {
  // Only animals that can graze change their pose; the others just stand.
  SetPose(/*runs=*/false, /*takesIdlePose=*/kind_.canGraze);
  co_await Seconds(RandomIn(kind_.idlePause));
  SetPose(/*runs=*/false, /*takesIdlePose=*/false);
}

}  // namespace drask
