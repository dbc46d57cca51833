#include "game/skills/SkillButtonBase.h"

#include "engine/object/Show.h"

namespace drask {

using namespace engine;

void SkillButtonBase::ShowReady() {
  Hide(SkillCoolImage);
  Hide(DeathImage);
  Show(EnabledParticles);
  button->SetInteractable(true);
}

void SkillButtonBase::ShowCooldown(float fractionLeft, int secondsLeft) {
  Show(SkillCoolImage);
  Hide(ManaLackImg);
  Hide(EnabledParticles);
  button->SetInteractable(false);
  SkillCoolImage->SetFill(fractionLeft);
  if (std::exchange(shownSeconds_, secondsLeft) != secondsLeft)
    RemainTime->SetText(std::to_string(secondsLeft));
}

void SkillButtonBase::ShowHeroDead() {
  button->SetInteractable(false);
  Hide(SkillCoolImage);
  Hide(ManaLackImg);
  Hide(EnabledParticles);
  Show(DeathImage);
}

void SkillButtonBase::ShowManaLack(bool lacksMana) { Show(ManaLackImg, lacksMana); }

}  // namespace drask
