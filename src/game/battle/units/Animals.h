// The animals of the town: they wander about, stop to graze or peck, and wander on.
#pragma once

#include "engine/animation/Animator.h"

namespace drask {

class Animal : public engine::Component {
 public:
  struct Kind {
    // While the town isn't shown, the animal ends its walk or pose, then neither moves nor is animated.
    bool onlyInTown;
    float stopDistance;  // distance from its destination at which it stops
    // Each pause takes a random time between two numbers of seconds.
    glm::vec2 startPause;  // before a walk
    glm::vec2 restPause;   // after a walk
    glm::vec2 idlePause;   // between changes of the pose, if the animal never walks
    bool canGraze;         // or peck; other animals only run and stand
  };
  explicit Animal(const Kind& kind) : kind_(kind) {}

  // Set by the scene.
  glm::vec3 center{0};  // of the area in which it walks
  float randomMinX = -5, randomMaxX = 5, randomMinZ = -5, randomMaxZ = 5;
  float speed = 1.5f;
  bool switchAction = false;  // true: never walks

  void OnCreate() override { anim_ = object->Get<engine::Animator>(); }
  void OnStep() override;

 private:
  engine::Routine RandomMove();
  engine::Routine RandomAction();
  float RandomIn(const glm::vec2& range) const;
  void SetPose(bool runs, bool takesIdlePose);  // in an idle pose, it stands or grazes

  const Kind& kind_;
  engine::Animator* anim_ = nullptr;
  engine::RoutineHandle routine_;
};

namespace animals {
extern const Animal::Kind Horse, Chicken, Chicken2;
}

template <const Animal::Kind& kind>
class AnimalOf : public Animal {
 public:
  AnimalOf() : Animal(kind) {}
};

using Horse = AnimalOf<animals::Horse>;
using ChickenRun = AnimalOf<animals::Chicken>;
using ChickenRun2 = AnimalOf<animals::Chicken2>;

}  // namespace drask
