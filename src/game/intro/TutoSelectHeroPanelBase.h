// The player's first hero: four stand on their pedestals, three of them would come along at once.
#pragma once

#include "engine/look/Camera.h"
#include "engine/look/Figure.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/intro/DialogManager.h"

namespace drask {

class TutoSelectHeroPanelBase : public StandingPanel {
 public:
  struct Slot {
    engine::Button* button = nullptr;
    engine::Image* selectImage = nullptr;
    engine::Label *name = nullptr, *rare = nullptr, *kind = nullptr;
    engine::Object* light = nullptr;
    engine::Figure* figure = nullptr;  // moves while he is looked at
  };
  static constexpr int kSlots = 4;

  // Set by the builder.
  std::array<Slot, kSlots> slots;
  engine::Ref<engine::Object> stage;  // the pedestals
  engine::Ref<engine::Camera> HeroCardCamera;
  engine::Label* notOffered = nullptr;  // in the place of the confirmation: where he is found
  engine::Object *details = nullptr, *advice = nullptr;  // of the chosen one; before anybody is chosen
  engine::Label *HeroStory = nullptr, *SkillName = nullptr, *SkillDescription = nullptr;
  engine::Image* SkillIcon = nullptr;
  engine::Button* SelectComplete = nullptr;

  static int HeroOf(int slot);
  static bool IsOffered(int slot);  // the others can only be looked at

  void UpdateDetailPanel(int idx);
  void Confirm();  // he joins, with a weapon and a charm of his own

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;
  void Refresh() override;

 private:
  void ShowHall(bool on);
  void FitHall();

  int chosen_ = -1;  // the slot
};

}  // namespace drask
