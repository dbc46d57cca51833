// A scarecrow in the town. Tapping it often enough reveals a hidden hero.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"

namespace drask {

class Scarecrow : public engine::Component {
 public:
  const engine::Template* Golath = nullptr;  // the hidden hero's model; set by the scene
  int countH = 0;                            // taps since the game was started

  void TouchScareCrow();

  void OnCreate() override;

 private:
  void GetHiddenHero();
};

}  // namespace drask
