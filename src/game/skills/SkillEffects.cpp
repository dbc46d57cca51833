#include "game/skills/SkillEffects.h"

#include "engine/look/Particles.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"

namespace drask {

using namespace engine;

namespace {

const Tag kSkillTag{"SkillOnField"};
constexpr glm::vec3 kFallOffset{0, 50, -30};  // from the target to where an object begins to fall
constexpr float kAcceleration = 50;           // units per second²

// The effect shrinks instead of disappearing at once. It makes no new particles, but the existing ones live
// to their end.
Routine FadeOut(Ref<Object> effect) {
  constexpr float kSeconds = 0.3f;
  auto* particles = effect->Get<Particles>();
  if (particles) particles->Stop();
  const glm::vec3 fullScale = effect->LocalScale();
  for (float timeLeft = kSeconds; timeLeft > 0; timeLeft -= World::Current().clock.delta) {
    effect->SetLocalScale(fullScale * (timeLeft / kSeconds));
    co_await NextFrame();
  }
  effect->SetLocalScale(0);
  while (particles && particles->IsAlive()) co_await NextFrame();
  World::Current().pool.Despawn(effect);
}

}  // namespace

ScopedEffect::ScopedEffect(const Template* effectTemplate, const glm::vec3& position, float scale) {
  if (!effectTemplate) return;
  object_ = World::Current().pool.Spawn(*effectTemplate, Battles::Instance().SkillEffectContainer,
                                        [&](Object& effect) {
                                          effect.SetPosition(position);
                                          if (scale > 0) effect.SetLocalScale(scale);
                                        });
}

ScopedEffect::~ScopedEffect() {
  if (object_ && World::Exists()) Routines::Run(FadeOut(object_), {.owner = object_});
}

void ShowFor(const Template* effectTemplate, const glm::vec3& position, float seconds, float scale) {
  if (!effectTemplate) return;
  Pool& pool = World::Current().pool;
  pool.Despawn(pool.Spawn(*effectTemplate, Battles::Instance().SkillEffectContainer,
                          [&](Object& effect) {
                            effect.SetPosition(position);
                            if (scale > 0) effect.SetLocalScale(scale);
                          }),
               seconds);
}

glm::vec3 WholeFieldEffectPosition(const glm::vec3& heroPosition) {
  constexpr glm::vec3 kBeforeGate{0, 0, 40};
  return Battles::Instance().field().summonPlace == Battlefield::SummonPlace::BeforeGate ? kBeforeGate
                                                                                         : heroPosition;
}

FallingObject::FallingObject(const Template* effectTemplate, const glm::vec3& target, float speed,
                             float scale)
    : target_(target), speed_(speed), effect_(effectTemplate, target + kFallOffset, scale) {
  if (Object* object = effect_.Get()) object->LookAt(target);
}

glm::vec3 FallingObject::Position() const {
  return target_ + kFallOffset * (1 - std::min(distance_ / glm::length(kFallOffset), 1.0f));
}

bool FallingObject::Advance() {
  distance_ += speed_ * Clock::kStepSeconds;
  speed_ += kAcceleration * Clock::kStepSeconds;
  effect_.MoveTo(Position());
  return distance_ < glm::length(kFallOffset);
}

Routine Fall(const Template* effectTemplate, glm::vec3 target, float speed, float scale) {
  for (FallingObject object(effectTemplate, target, speed, scale); object.Advance();) co_await NextStep();
}

RoutineHandle RunOnField(Routine routine, Ref<Object> hero) {
  Object* container = Battles::Instance().SkillEffectContainer;
  return Routines::Run(std::move(routine), {.tag = kSkillTag, .owner = hero ? hero : Ref<Object>(container)});
}

void EndSkillEffects() {
  Routines::Kill(kSkillTag);
  if (Object* container = Battles::Instance().SkillEffectContainer)
    World::Current().pool.DespawnChildren(*container);
}

}  // namespace drask
