// Stands in the town and bears being poked. Who never tires of it finds a hero whom nobody else knows.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"

namespace drask {

class Scarecrow : public engine::Component {
 public:
  const engine::Template* Golath = nullptr;  // the hidden hero as he shows himself; set by the scene
  int countH = 0;                            // touches since the game was started

  void TouchScareCrow();

  void OnCreate() override;

 private:
  void GetHiddenHero();
};

}  // namespace drask
