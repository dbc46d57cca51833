// Visual effects of skills. They return to the pool when the skill's routine ends, after a given time, or
// when the battle ends.
#pragma once

#include "engine/object/World.h"

namespace drask {

// An effect that is shown as long as this C++ object lives, usually a local variable of the skill's routine:
//   const ScopedEffect flames(FireTemplates::FireStorm, cast.point);
class ScopedEffect {
 public:
  // Nothing is shown if `effectTemplate` is null. `scale` 0 keeps the template's own size.
  ScopedEffect(const engine::Template* effectTemplate, const glm::vec3& position, float scale = 0);
  ~ScopedEffect();
  ScopedEffect(const ScopedEffect&) = delete;
  ScopedEffect& operator=(const ScopedEffect&) = delete;

  engine::Object* Get() const { return object_; }
  void MoveTo(const glm::vec3& position) const {
    if (object_) object_->SetPosition(position);
  }

 private:
  engine::Ref<engine::Object> object_;
};

// An effect that disappears after some seconds.
void ShowFor(const engine::Template* effectTemplate, const glm::vec3& position, float seconds,
             float scale = 0);

// Where a skill for the whole field shows its effect: in front of the gate in battles at the castle,
// otherwise around the hero.
glm::vec3 WholeFieldEffectPosition(const glm::vec3& heroPosition);

// An object that falls from the sky with growing speed:
//   for (FallingObject meteor(effectTemplate, cast.point, 60, 2); meteor.Advance();) co_await NextStep();
class FallingObject {
 public:
  FallingObject(const engine::Template* effectTemplate, const glm::vec3& target, float speed, float scale);
  bool Advance();  // false once it has arrived
  glm::vec3 Position() const;

 private:
  glm::vec3 target_;
  float speed_, distance_ = 0;
  ScopedEffect effect_;
};
// Lets a FallingObject fall. The routine ends when the object has arrived.
engine::Routine Fall(const engine::Template* effectTemplate, glm::vec3 target, float speed, float scale);

// Runs a skill's routine to its end, or until the battle ends or the given hero leaves the field.
engine::RoutineHandle RunOnField(engine::Routine routine, engine::Ref<engine::Object> hero = {});
// Ends the routines of all skills and removes their effects. Called when the battle ends.
void EndSkillEffects();

}  // namespace drask
