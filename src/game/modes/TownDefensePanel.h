// The panel of town defense: chooses one of its 200 days, and shows that day's reward, the party, and the
// town's own guards.
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "game/battle/TdManager.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"
#include "game/ui/TenLevelsOffer.h"

namespace drask {

class PartyRow;

class TownDefensePanel : public Panel {
 public:
  struct Guard {
    engine::Label* level = nullptr;
    engine::Button* upgradeButton = nullptr;
    engine::Label* cost = nullptr;
    TenLevelsOffer tenLevelsOffer;
  };
  struct Stone {
    Card* card = nullptr;
    engine::Label *value = nullptr, *chance = nullptr;
  };

  // Set by the builder. A sweep wins the chosen day without a fight, and costs a ticket or an advertisement.
  engine::Button *TDstartBtn = nullptr, *TdSweepBtn = nullptr, *TdSweepAdBtn = nullptr, *LockBtn = nullptr,
                 *BuySweepTicketBtn = nullptr;
  struct DayButton {  // adds `days` to the chosen day
    engine::Button* button;
    int days;
  };
  std::array<DayButton, 4> dayButtons{};
  engine::Label *CurrentTdNumTxt = nullptr, *LastTdNumTxt = nullptr, *mithril = nullptr,
                *stoneStat = nullptr,  // the stat that the day's stones raise
                    *NumSweepTicket = nullptr;
  std::array<Stone, 3> stones;              // the best first
  engine::Toggle* OnIntroToggle = nullptr;  // whether battles begin with a scene of fleeing townspeople
  PartyRow* party = nullptr;
  std::array<Guard, kGuardKinds> guards;

  void ChangeDayBy(int days);  // adds this to the chosen day; if the result isn't open, shows a message
  void LockTdNum();            // locks or unlocks the chosen day: a locked one stays chosen after a win
  void Refresh() override;
  void OnCreate() override;

 private:
  void ShowReward(int day);
  void ShowGuard(int kind);
  void UpgradeGuard(int kind);
  void UpgradeGuardTenLevels(int kind);
};

}  // namespace drask
