// Shows the player's mithril or gems on a label, and follows each change. A component of the label's object.
#pragma once

#include "engine/object/World.h"
#include "game/core/Price.h"

namespace drask {

class BalanceText : public engine::Component {
 public:
  explicit BalanceText(Currency currency) : currency_(currency) {}

  void OnCreate() override;
  void OnEnable() override { ShowBalance(); }

 private:
  void ShowBalance();

  Currency currency_;
};

}  // namespace drask
