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

  // The close button runs `onClose`. The button that doubles the reward for an advertisement shows only if
  // `onDouble` is set.
  void OpenClearPanel(std::string_view title, std::span<const Reward> rewards, std::function<void()> onClose,
                      std::function<void()> onDouble);
  void OpenDefeat();
  void CloseResults();  // whichever is open
};

}  // namespace drask
