// One tower of the roster: what it does, the price of its next level, and whom it shoots at first.
#pragma once

#include "game/roster/DetailSheet.h"

namespace drask {

class SetTowerDetail : public DetailSheet {
 public:
  // Set by the builder.
  engine::Image* TowerImage = nullptr;
  engine::Label* TowerDescription = nullptr;
  engine::Label* PriorityCaption = nullptr;
  engine::Button* PriorityBtn = nullptr;  // with its caption only on towers that shoot

  int Tower() const { return tower_; }
  void UpdateDetailPanel(int i);

  void OnCreate() override;

 private:
  void ShowFire();
  void LevelUp();
  void Arrange();

  int tower_ = -1;
};

}  // namespace drask
