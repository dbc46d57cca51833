#include "game/skills/SkillEffects.h"

#include "engine/look/Particles.h"
#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"

namespace drask {

using namespace engine;

namespace {

const Tag kSpell{"SkillOnField"};
constexpr glm::vec3 kFallsFrom{0, 50, -30};
constexpr float kAcceleration = 50;  // units per second²

// The effect shrinks instead of disappearing at once; its particles live to their end.
Routine FadeOut(Ref<Object> look) {
  constexpr float kSeconds = 0.3f;
  auto* flames = look->Get<Particles>();
  if (flames) flames->Stop();
  const glm::vec3 full = look->LocalScale();
  for (float left = kSeconds; left > 0; left -= World::Current().clock.delta) {
    look->SetLocalScale(full * (left / kSeconds));
    co_await NextFrame();
  }
  look->SetLocalScale(0);
  while (flames && flames->IsAlive()) co_await NextFrame();
  World::Current().pool.Despawn(look);
}

}  // namespace

ShownEffect::ShownEffect(const Template* look, const glm::vec3& position, float scale) {
  if (!look) return;
  object_ = World::Current().pool.Spawn(*look, Battles::Instance().SkillEffectContainer, [&](Object& o) {
    o.SetPosition(position);
    if (scale > 0) o.SetLocalScale(scale);
  });
}

ShownEffect::~ShownEffect() {
  if (object_ && World::Exists()) Routines::Run(FadeOut(object_), {.owner = object_});
}

void ShowFor(const Template* look, const glm::vec3& position, float seconds, float scale) {
  if (!look) return;
  Pool& pool = World::Current().pool;
  pool.Despawn(pool.Spawn(*look, Battles::Instance().SkillEffectContainer,
                          [&](Object& o) {
                            o.SetPosition(position);
                            if (scale > 0) o.SetLocalScale(scale);
                          }),
               seconds);
}

glm::vec3 MiddleOfBattle(const glm::vec3& hero) {
  constexpr glm::vec3 kBeforeGate{0, 0, 40};
  return Battles::Instance().field().summonAt == Battlefield::SummonAt::BeforeGate ? kBeforeGate : hero;
}

Falling::Falling(const Template* look, const glm::vec3& target, float speed, float scale)
    : target_(target), speed_(speed), shown_(look, target + kFallsFrom, scale) {
  if (Object* object = shown_.Get()) object->LookAt(target);
}

glm::vec3 Falling::Position() const {
  return target_ + kFallsFrom * (1 - std::min(distance_ / glm::length(kFallsFrom), 1.0f));
}

bool Falling::Advance() {
  distance_ += speed_ * Clock::kStepSeconds;
  speed_ += kAcceleration * Clock::kStepSeconds;
  shown_.MoveTo(Position());
  return distance_ < glm::length(kFallsFrom);
}

Routine Fall(const Template* look, glm::vec3 target, float speed, float scale) {
  for (Falling thing(look, target, speed, scale); thing.Advance();) co_await NextStep();
}

RoutineHandle RunOnField(Routine routine, Ref<Object> hero) {
  Object* field = Battles::Instance().SkillEffectContainer;
  return Routines::Run(std::move(routine), {.tag = kSpell, .owner = hero ? hero : Ref<Object>(field)});
}

void EndSkillEffects() {
  Routines::Kill(kSpell);
  if (Object* field = Battles::Instance().SkillEffectContainer) World::Current().pool.DespawnChildren(*field);
}

}  // namespace drask
