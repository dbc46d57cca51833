#include "game/skills/SkillEffects.h"

#include "game/battle/modes/Battles.h"

namespace drask {

using namespace engine;

namespace {

const Tag kSpell{"SkillOnField"};
constexpr glm::vec3 kFallsFrom{0, 50, -30};
constexpr float kGain = 50;  // speed won in a second

}  // namespace

ShownEffect::ShownEffect(const Template* look, const glm::vec3& place, float scale) {
  if (!look) return;
  object_ = World::Current().pool.Spawn(*look, Battles::Instance().SkillEffectContainer, [&](Object& o) {
    o.SetPosition(place);
    if (scale > 0) o.SetLocalScale(scale);
  });
}

ShownEffect::~ShownEffect() {
  if (object_ && World::Exists()) World::Current().pool.Despawn(object_);
}

void ShowFor(const Template* look, const glm::vec3& place, float seconds, float scale) {
  if (!look) return;
  Pool& pool = World::Current().pool;
  pool.Despawn(pool.Spawn(*look, Battles::Instance().SkillEffectContainer,
                          [&](Object& o) {
                            o.SetPosition(place);
                            if (scale > 0) o.SetLocalScale(scale);
                          }),
               seconds);
}

Routine Fall(const Template* look, glm::vec3 place, float speed) {
  const glm::vec3 from = place + kFallsFrom;
  const ShownEffect falling(look, from);
  if (Object* object = falling.Get()) object->LookAt(place);
  const float way = glm::length(kFallsFrom);
  for (float gone = 0; gone < way;) {
    co_await NextFrame();
    const float passed = World::Current().clock.delta;
    gone += speed * passed;
    speed += kGain * passed;
    falling.MoveTo(glm::mix(from, place, std::min(gone / way, 1.0f)));
  }
}

void RunOnField(Routine routine, Ref<Object> hero) {
  Object* field = Battles::Instance().SkillEffectContainer;
  Routines::Run(std::move(routine), {.tag = kSpell, .owner = hero ? hero : Ref<Object>(field)});
}

void EndSkillEffects() {
  Routines::Kill(kSpell);
  if (Object* field = Battles::Instance().SkillEffectContainer) World::Current().pool.DespawnChildren(*field);
}

}  // namespace drask
