// The display over a raid or an event: the boss's hit points and the time that is left.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace drask {

class EnemyHpController;

class BossHud : public engine::Component {
 public:
  static BossHud* Instance() { return engine::World::Single<BossHud>("BossHud"); }

  // Set by the builder.
  engine::Object* root = nullptr;  // the whole display; null if no panels are built
  engine::Slider* RaidBossHealth = nullptr;
  engine::Label *RaidBossHealthText = nullptr, *RaidTime = nullptr;

  // `bossContainer` is the parent object of the bosses. If there are several, the bar is hidden.
  void ShowFullHealth(const engine::Object* bossContainer);
  void ShowHealth(const EnemyHpController& boss);
};

}  // namespace drask
