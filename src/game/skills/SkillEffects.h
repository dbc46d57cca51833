// What a skill shows on the field. Every look goes back to the pool: with the routine that holds it, after
// its time, or with the battle.
#pragma once

#include "engine/object/World.h"

namespace drask {

// A look that stands as long as the routine that holds it:
//   const ShownEffect flames(FireLooks::FireStorm, cast.point);
class ShownEffect {
 public:
  // Without a template nothing is shown. `scale` 0 keeps the template's own size.
  ShownEffect(const engine::Template* look, const glm::vec3& place, float scale = 0);
  ~ShownEffect();
  ShownEffect(const ShownEffect&) = delete;
  ShownEffect& operator=(const ShownEffect&) = delete;

  engine::Object* Get() const { return object_; }
  void MoveTo(const glm::vec3& place) const {
    if (object_) object_->SetPosition(place);
  }

 private:
  engine::Ref<engine::Object> object_;
};

// A look that is forgotten: it goes after so many seconds.
void ShowFor(const engine::Template* look, const glm::vec3& place, float seconds, float scale = 0);

// Where a spell on everybody is seen: before the gate at home, elsewhere around its hero.
glm::vec3 MiddleOfBattle(const glm::vec3& hero);

// Something that comes down from the sky, faster and faster:
//   for (Falling meteor(look, cast.point, 60, 2); meteor.Advance();) co_await NextStep();
class Falling {
 public:
  Falling(const engine::Template* look, const glm::vec3& place, float speed, float scale);
  bool Advance();  // false once it has arrived
  glm::vec3 Place() const;

 private:
  glm::vec3 place_;
  float speed_, gone_ = 0;
  ShownEffect shown_;
};
// The same for those who only want to know when it has arrived.
engine::Routine Fall(const engine::Template* look, glm::vec3 place, float speed, float scale);

// Runs until the battle ends, or the given hero falls.
engine::RoutineHandle RunOnField(engine::Routine routine, engine::Ref<engine::Object> hero = {});
// With the battle end all its spells.
void EndSkillEffects();

}  // namespace drask
