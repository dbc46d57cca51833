// The score boards of the games service, with the player's best result on each.
#pragma once

#include "engine/ui/Label.h"
#include "game/ui/Panel.h"

namespace drask {

class RankingPanel : public Panel {
 public:
  // Set by the builder.
  engine::Label *bestDay = nullptr, *bestInfinity = nullptr;
  engine::Label* signedOutLabel = nullptr;

  void Refresh() override;
  void OnCreate() override;
};

void ShowLeaderboardUI();

}  // namespace drask
