// The card of the castle or of a troop in the castle view: its level, what the next level brings (hit points,
// a soldier, better gear, or only more strength) and what it costs. After two quick purchases, a button for
// ten levels appears.
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/troops/TroopUpgrades.h"

namespace drask {

class DespawnUpgradeBtn;

class UpgradeCard : public engine::Component {
 public:
  explicit UpgradeCard(UpgradeTarget target) : target_(target) {}

  // Set by the builder.
  engine::Label *level = nullptr, *gain = nullptr, *price = nullptr;
  engine::Image* gainPicture = nullptr;
  DespawnUpgradeBtn* tenLevelsButton = nullptr;

  void OnCreate() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();
  void OfferTenLevels();

  UpgradeTarget target_;
};

}  // namespace drask
