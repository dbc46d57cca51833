// Where the player spends the points that his levels bring: 48 stats on six pages, and beside them what the
// chosen one does and what the next point would change.
#pragma once

#include "engine/ui/Slider.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class StatPanel : public Panel {
 public:
  // Set by the builder. The list's tabs are the pages.
  CardList* stats = nullptr;
  engine::Label *StatPoints = nullptr, *MaxStatPoints = nullptr;  // unspent, and all that were earned
  engine::Image *picture = nullptr, *badge = nullptr;
  engine::Label *StatDescription = nullptr, *level = nullptr;
  engine::Slider* progress = nullptr;
  engine::Button *StatUpgradeBtn = nullptr, *MaxStatUpgradeBtn = nullptr;

  int Chosen() const { return chosen_; }
  void SelectStat(int idx);
  void statPageSet(int i);

  void Refresh() override;
  void OnCreate() override;

 private:
  void UpdateStatDescription(int idx);
  void Buy(int c);

  int chosen_ = 4;  // the first of the first page
};

}  // namespace drask
