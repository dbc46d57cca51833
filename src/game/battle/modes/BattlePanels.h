// The panels that end a battle: the reward of a won one, the way on after a lost one.
#pragma once

#include "game/battle/modes/SetGameOverUI.h"
#include "game/battle/modes/SetRewardPanel.h"
#include "game/ui/FieldList.h"

namespace drask {

class BattlePanels : public virtual FieldList {
 public:
  static BattlePanels& Instance();

  Field<SetRewardPanel> ConquerRewardPanel{this, "ConquerRewardPanel"};
  Field<engine::Label> ConquerRewardTitle{this, "ConquerRewardTitle"};
  Field<SetGameOverUI> GameOverUI{this, "GameOverUI"};

  // The panel closes by its button, which then runs the call. `offersDouble` shows the advertisement's
  // button, as soon as there is one to watch.
  void OpenClearPanel(std::string_view title, const ClearReward& reward, bool offersDouble,
                      std::function<void()> onClose);
};

}  // namespace drask
