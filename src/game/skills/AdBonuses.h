// Two bonuses: more damage, and more mithril. An advertisement that the player watches gives one of them, for
// fifteen real minutes.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Button;
class Image;
}  // namespace engine

namespace drask {

class AdBonuses {
 public:
  static AdBonuses& Instance() { return engine::World::Value<AdBonuses>(); }

  bool isAdDamage = false, isAdMithril = false;
  float adDamageTimer = 0, adMithrilTimer = 0;  // seconds left
  engine::Ref<engine::Button> AdDamageButton, AdMithrilButton;
  engine::Ref<engine::Image> AdDamageImage, AdMithrilImage;
  engine::RoutineHandle bonusDamageCor, bonusMithrilCor;

  void StartBonusAdDamage();
  void StartBonusMithril();
  void UpdateAdDamageUI();
  void UpdateAdMithrilUI();
};

}  // namespace drask
