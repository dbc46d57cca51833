// The panel from which a stage is entered: its story, requirements, rewards and price. It serves conquests,
// raids, events and sieges.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "game/stages/StageId.h"
#include "game/ui/Panel.h"

namespace drask {

class Card;

// Called by the world map.
void OpenStagePanel(StageId stage);

class StagePanel : public Panel {
 public:
  static constexpr size_t kMaxRewardCards = 6;

  // Set by the builder.
  engine::Label *title = nullptr, *story = nullptr;
  struct Requirement {
    engine::Object* row = nullptr;
    engine::Label* text = nullptr;
  };
  // What unlocks the stage, and how to win it; shown for raids and events only.
  Requirement unlockRequirement, winRequirement;
  engine::Label *rewardTitle = nullptr, *rewardNote = nullptr;
  std::array<Card*, kMaxRewardCards> rewardCards{};
  engine::Layout* rewardCardLayout = nullptr;
  engine::Button* enterButton = nullptr;
  engine::Label* price = nullptr;
  std::function<void(StageId stage)> showOnMap;  // moves the panel's map view to the stage
  std::function<void()> fitToTexts;              // resizes the panel

  StageId stage;

  void OnCreate() override;
  void Refresh() override;

 private:
  void EnterStage();
};

}  // namespace drask
