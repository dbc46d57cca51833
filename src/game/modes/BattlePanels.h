// The panels that end a battle: the reward of a won one, the way on after a lost one.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

class SetGameOverUI;
class SetRewardPanel;
struct Reward;

class BattlePanels : public SceneFields<BattlePanels> {
 public:
  static BattlePanels& Instance() { return engine::World::Value<BattlePanels>(); }

  Field<SetRewardPanel> ConquerRewardPanel{this, "ConquerRewardPanel"};
  Field<engine::Label> ConquerRewardTitle{this, "ConquerRewardTitle"};
  Field<SetGameOverUI> GameOverUI{this, "GameOverUI"};

  // The panel closes by its button, which then runs the call. The other button, which doubles the reward for
  // an advertisement, shows only with a call of its own.
  void OpenClearPanel(std::string_view title, std::span<const Reward> rewards, std::function<void()> onClose,
                      std::function<void()> onDouble);
  void OpenDefeat();
  void CloseResults();  // whichever is open
};

}  // namespace drask
