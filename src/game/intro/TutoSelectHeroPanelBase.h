// The panel on which the player chooses his first hero: four stand on pedestals, three of them can be chosen.
// Escape doesn't close it.
#pragma once

#include "engine/look/Camera.h"
#include "engine/look/Figure.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/intro/DialogManager.h"

namespace drask {

class TutoSelectHeroPanelBase : public PanelWithBackAction {
 public:
  struct Slot {
    engine::Button* button = nullptr;
    engine::Image* selectImage = nullptr;
    engine::Label *name = nullptr, *rareness = nullptr, *heroClass = nullptr;
    engine::Object* glowingRings = nullptr;
    engine::Figure* figure = nullptr;  // plays the hero's skill animation while selected
  };
  static constexpr int kSlots = 4;

  // Set by the builder.
  std::array<Slot, kSlots> slots;
  engine::Ref<engine::Object> heroHall;  // the 3D scene with the pedestals
  engine::Ref<engine::Camera> HeroCardCamera;
  // Names the box that contains the hero who can't be chosen; shown instead of the confirm button.
  engine::Label* whereToFindHero = nullptr;
  // The details of the selected hero; the advice that is shown while none is selected.
  engine::Object *details = nullptr, *advice = nullptr;
  engine::Label *HeroStory = nullptr, *SkillName = nullptr, *SkillDescription = nullptr;
  engine::Image* SkillIcon = nullptr;
  engine::Button* SelectComplete = nullptr;

  static int HeroOf(int slot);
  static bool IsOffered(int slot);  // whether the hero can be chosen

  void UpdateDetailPanel(int idx);
  void Confirm();  // gives the player the hero, a weapon and an accessory

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  void Refresh() override;

 private:
  void ShowPedestals(bool isShown);
  void FitCamera();

  int selectedSlot_ = -1;
};

}  // namespace drask
