// The panels that end a battle: the reward of a won one, the way on after a lost one.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

class SetGameOverUI;
class SetRewardPanel;
struct ClearReward;

class BattlePanels : public virtual FieldList {
 public:
  static BattlePanels& Instance();

  Field<SetRewardPanel> ConquerRewardPanel{this, "ConquerRewardPanel"};
  Field<engine::Label> ConquerRewardTitle{this, "ConquerRewardTitle"};
  Field<SetGameOverUI> GameOverUI{this, "GameOverUI"};

  // The panel closes by its button, which then runs the call. The other button, which doubles the reward for
  // an advertisement, shows only with a call of its own.
  void OpenClearPanel(std::string_view title, const ClearReward& reward, std::function<void()> onClose,
                      std::function<void()> onDouble);
  void OpenDefeat();
  void CloseResults();  // whichever is open
  // Of a dungeon's floor, whose drop is drawn and paid here.
  void OpenDungeonClearPanel(std::string_view title, int mithril, int gems, std::function<void()> onClose);

 private:
  void OpenReward(std::string_view title, std::function<void()> onClose, std::function<void()> onDouble);
};

}  // namespace drask
