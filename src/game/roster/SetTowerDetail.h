// One tower of the roster: what it does, the price of its next level, and whether it targets bosses first.
#pragma once

#include "game/roster/DetailPanel.h"

namespace drask {

class SetTowerDetail : public DetailPanel {
 public:
  // Set by the builder.
  engine::Image* TowerImage = nullptr;
  engine::Label* TowerDescription = nullptr;
  engine::Label* PriorityCaption = nullptr;
  engine::Button* PriorityBtn = nullptr;  // shown, with its caption, for towers that shoot

  int Tower() const { return tower_; }
  void UpdateDetailPanel(int towerIdx);

  void OnCreate() override;

 private:
  void ShowAttackStats();  // hides them for towers that don't shoot
  void LevelUp();
  void PlaceOrRemoveTower();

  int tower_ = -1;
};

}  // namespace drask
