// The panel in which the player spends stat points: 48 stats on six pages, and the effect of the selected one
// now and with the next point.
#pragma once

#include "engine/ui/Slider.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class StatPanel : public Panel {
 public:
  // Set by the builder. The list's tabs are the pages.
  CardList* stats = nullptr;
  engine::Label *StatPoints = nullptr, *MaxStatPoints = nullptr;  // unspent, and all earned
  // The selected stat's icons: a large one for its subject, such as archers, and a small one for what changes
  // about it, such as their damage.
  engine::Image *picture = nullptr, *badge = nullptr;
  engine::Label *StatDescription = nullptr, *level = nullptr;
  engine::Slider* progress = nullptr;
  engine::Button *StatUpgradeBtn = nullptr, *MaxStatUpgradeBtn = nullptr;

  int ChosenStat() const { return chosenStat_; }
  void SelectStat(int idx);
  void statPageSet(int i);

  void Refresh() override;
  void OnCreate() override;

 private:
  void UpdateStatDescription(int idx);
  void Buy(bool buysAll);

  int chosenStat_ = 4;  // the first stat on the first page
};

}  // namespace drask
