#include "game/skills/AdBonuses.h"

#include "engine/routine/Routine.h"
#include "engine/ui/Button.h"
#include "game/core/GameConstants.h"
#include "game/skills/SkillController.h"

namespace drask {

using namespace engine;

namespace {

// The members of AdBonuses that belong to one of the two bonuses.
struct AdBonus {
  bool AdBonuses::*isOn;
  float AdBonuses::*timer;
  Ref<Button> AdBonuses::*button;
  void (AdBonuses::*show)();
};
constexpr AdBonus kDamage{&AdBonuses::isAdDamage, &AdBonuses::adDamageTimer, &AdBonuses::AdDamageButton,
                          &AdBonuses::UpdateAdDamageUI};
constexpr AdBonus kMithril{&AdBonuses::isAdMithril, &AdBonuses::adMithrilTimer, &AdBonuses::AdMithrilButton,
                           &AdBonuses::UpdateAdMithrilUI};

void SetButton(Button* button, bool isEnabled) {
  if (button) button->SetInteractable(isEnabled);
}

// Counts in real time: neither a pause nor the play speed changes it.
Routine RunBonus(AdBonus bonus) {
  AdBonuses& bonuses = AdBonuses::Instance();
  bonuses.*bonus.isOn = true;
  bonuses.*bonus.timer = GameConstants::BuffDuration;
  SetButton(bonuses.*bonus.button, false);
  SkillController::Instance()->ApplyAdBonuses();  // at once for all units
  while (true) {
    bonuses.*bonus.timer -= 1;
    (bonuses.*bonus.show)();
    if (bonuses.*bonus.timer <= 0) break;
    co_await RealSeconds(1);
  }
  bonuses.*bonus.timer = 0;
  SetButton(bonuses.*bonus.button, true);
  bonuses.*bonus.isOn = false;
  SkillController::Instance()->ApplyAdBonuses();
}

void ShowTimeLeft(Image* image, float seconds) {
  if (image) image->SetFill(seconds * GameConstants::BuffDurationInv);
}

}  // namespace

void AdBonuses::StartBonusAdDamage() { Routines::Replace(bonusDamageCor, RunBonus(kDamage)); }
void AdBonuses::StartBonusMithril() { Routines::Replace(bonusMithrilCor, RunBonus(kMithril)); }
void AdBonuses::UpdateAdDamageUI() { ShowTimeLeft(AdDamageImage, adDamageTimer); }
void AdBonuses::UpdateAdMithrilUI() { ShowTimeLeft(AdMithrilImage, adMithrilTimer); }

}  // namespace drask
