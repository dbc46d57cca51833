#include "game/modes/BattlePanels.h"

#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/SetRewardPanel.h"

namespace drask {

using namespace engine;

void BattlePanels::OpenClearPanel(std::string_view title, const ClearReward& reward,
                                  std::function<void()> onClose, std::function<void()> onDouble) {
  if (!ConquerRewardPanel) return;
  ConquerRewardPanel->InitRewardPanel(reward);
  OpenReward(title, std::move(onClose), std::move(onDouble));
}

void BattlePanels::OpenDungeonClearPanel(std::string_view title, int mithril, int gems,
                                         std::function<void()> onClose) {
  if (!ConquerRewardPanel) return;
  ConquerRewardPanel->InitRewardPanelDg(mithril, gems);
  OpenReward(title, std::move(onClose), {});
}

void BattlePanels::OpenDefeat() {
  if (!GameOverUI) return;
  Show(GameOverUI);
  GameOverUI->Refresh();
}

void BattlePanels::CloseResults() { Hide(GameOverUI, ConquerRewardPanel); }

void BattlePanels::OpenReward(std::string_view title, std::function<void()> onClose,
                              std::function<void()> onDouble) {
  if (ConquerRewardTitle) ConquerRewardTitle->SetText(title);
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
