// The panels after a battle: the rewards of a win, or what to do after a defeat.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class SetGameOverUI;
class SetRewardPanel;
struct Reward;

class BattlePanels : public SceneRefs<BattlePanels> {
 public:
  static BattlePanels& Instance() { return engine::World::Value<BattlePanels>(); }

  // ConquerRewardPanel shows the rewards of every won battle, not only of a conquest.
  SceneRef<SetRewardPanel> ConquerRewardPanel{this, "ConquerRewardPanel"};
  SceneRef<engine::Label> ConquerRewardTitle{this, "ConquerRewardTitle"};
  SceneRef<SetGameOverUI> GameOverUI{this, "GameOverUI"};

  // `onClaim` runs when the player claims the reward, `onWatchAd` when he chooses to watch an advertisement
  // that doubles the reward. Without `onWatchAd`, the button for it is hidden.
  void OpenVictory(std::string_view title, std::span<const Reward> rewards, std::function<void()> onClaim,
                   std::function<void()> onWatchAd);
  void OpenDefeat();
  void CloseResults();  // whichever is open
};

}  // namespace drask
