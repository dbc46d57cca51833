// A skill's button with its icon, the hero's portrait, the cost and the time until the skill is ready again.
#pragma once

#include "engine/object/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class SkillButtonBase : public engine::Component {
 public:
  // Set by the template.
  engine::Button* button = nullptr;
  engine::Image *icon = nullptr, *portrait = nullptr;
  engine::Image* SkillCoolImage = nullptr;  // a dark overlay that shrinks
  engine::Image* DeathImage = nullptr;
  engine::Image* ManaLackImg = nullptr;
  engine::Label *RemainTime = nullptr, *cost = nullptr;
  engine::Object* EnabledParticles = nullptr;  // the glow of a ready skill

  void ShowReady();
  void ShowCooldown(float fractionLeft, int secondsLeft);  // fractionLeft: of the cool-down
  void ShowHeroDead();
  void ShowManaLack(bool lacksMana);
  void OnEnable() override { shownSeconds_ = -1; }

 private:
  int shownSeconds_ = -1;
};

}  // namespace drask
