// Buys ten levels at once. Shown after quick single purchases, it hides itself when it is left alone and
// where fewer than ten are left.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"

namespace drask {

constexpr int kLevelsAtOnce = 10;

class DespawnUpgradeBtn : public engine::Component {
 public:
  engine::Label* price = nullptr;

  bool IsOffered() const { return object->IsActiveSelf(); }
  // Shows the price as it is now: a fusion or a bought discount changes it while the button stands. There is
  // none for levels that don't exist.
  using Cost = std::function<std::optional<Price>()>;
  void Offer(Cost cost, std::function<void()> buy);
  Price Asked() const { return (cost_ ? cost_() : std::nullopt).value_or(Price()); }
  void ResetCounter() { counter = 0; }

  void OnFrame() override;
  void OnDisable() override { counter = 0; }

 private:
  void ShowCost();

  Cost cost_;
  int shown_ = -1;
  float counter = 0;  // seconds of game time since the last use
};

// Lets a button that bears its price sell ten levels. It hides until they are offered.
DespawnUpgradeBtn& SellsTenLevels(engine::Button& button);

}  // namespace drask
