// Buys ten levels at once. Shown after quick single purchases, it hides itself when it is left alone.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class DespawnUpgradeBtn : public engine::Component {
 public:
  engine::Label* price = nullptr;

  bool IsOffered() const { return object->IsActiveSelf(); }
  void Offer(int cost, std::function<void()> buy);
  void ResetCounter() { counter = 0; }

  void OnFrame() override;
  void OnDisable() override { counter = 0; }

 private:
  float counter = 0;  // seconds of game time since the last use
};

}  // namespace drask
