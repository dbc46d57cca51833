#include "game/modes/BattlePanels.h"

#include "game/modes/SetGameOverUI.h"
#include "game/modes/SetInfinityRewardUI.h"
#include "game/modes/SetRewardPanel.h"

namespace drask {

using namespace engine;

void BattlePanels::OpenVictory(std::string_view title, std::span<const Reward> rewards,
                               std::function<void()> onClaim, std::function<void()> onWatchAd) {
  if (!ConquerRewardPanel) return;
  ConquerRewardPanel->InitRewardPanel(rewards);
  if (ConquerRewardTitle) ConquerRewardTitle->SetText(title);
  const Ref<SetRewardPanel> panel = ConquerRewardPanel;
  ConquerRewardPanel->CloseBtn->Bind([panel, onClaim = std::move(onClaim)] {
    Hide(panel);
    onClaim();
  });
  Show(ConquerRewardPanel->AdsBtn, onWatchAd != nullptr);
  if (onWatchAd) ConquerRewardPanel->AdsBtn->Bind(std::move(onWatchAd));
  Show(ConquerRewardPanel);
}

void BattlePanels::OpenDefeat() {
  if (!GameOverUI) return;
  Show(GameOverUI);
  GameOverUI->Refresh();
}

void BattlePanels::CloseResults() { Hide(GameOverUI, ConquerRewardPanel); }

}  // namespace drask
