#include "game/battle/modes/BattlePanels.h"

#include "game/battle/modes/SetRewardPanel.h"

namespace drask {

using namespace engine;

void BattlePanels::OpenClearPanel(std::string_view title, const ClearReward& reward,
                                  std::function<void()> onClose, std::function<void()> onDouble) {
  if (!ConquerRewardPanel) return;
  if (ConquerRewardTitle) ConquerRewardTitle->SetText(title);
  ConquerRewardPanel->InitRewardPanel(reward);
  const Ref<SetRewardPanel> panel = ConquerRewardPanel;
  ConquerRewardPanel->CloseBtn->Bind([panel, onClose = std::move(onClose)] {
    Hide(panel);
    onClose();
  });
  Show(ConquerRewardPanel->AdsBtn, onDouble != nullptr);
  if (onDouble) ConquerRewardPanel->AdsBtn->Bind(std::move(onDouble));
  Show(ConquerRewardPanel);
}

}  // namespace drask
