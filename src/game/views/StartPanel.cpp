#include "game/views/StartPanel.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

const Tag kTitleFlash{"DTC"};

}  // namespace

void StartPanel::OnCreate() {
  // While the buttons slide away, a second tap must not start another battle, and no title may stay.
  Battles::Instance().onBegin.Add(object, [this] {
    for (const DefenseMode& mode : modes_) mode.startButton->object->Get<Image>()->isTouchable = false;
    HideTitles();
  });
}

int StartPanel::Add(const DefenseMode& mode) {
  modes_.push_back(mode);
  return static_cast<int>(modes_.size()) - 1;
}

void StartPanel::ResetModeSelection() {
  selectedIndex_ = 0;
  HideTitles();
}

void StartPanel::DefenseModeSwitch() {
  selectedIndex_ = (selectedIndex_ + 1) % static_cast<int>(modes_.size());
  ShowView(View::Castle);
  EnableStartButtons();
  HideTitles();
  Routines::Run(DefenseTitleChange(modes_[selectedIndex_].title), {.tag = kTitleFlash});
}

void StartPanel::EnableStartButtons(bool isOn) {
  for (size_t i = 0; i < modes_.size(); ++i) {
    const bool isSelected = isOn && IsModeSelected(static_cast<int>(i));
    modes_[i].startButton->SetInteractable(isSelected);
    modes_[i].startButton->object->Get<Image>()->isTouchable = isSelected;
  }
  if (DefenseModeBtn)  // shows the picture of the next mode
    DefenseModeBtn->object->FindChild("Icon")->Get<Image>()->SetSprite(
        modes_[(selectedIndex_ + 1) % modes_.size()].picture);
}

void StartPanel::HideTitles() {
  Routines::Kill(kTitleFlash);
  for (const DefenseMode& mode : modes_) Hide(mode.title);
}

Routine StartPanel::DefenseTitleChange(Ref<Object> title) {
  Show(title);
  co_await Seconds(1.5f);
  Hide(title);
}

}  // namespace drask
