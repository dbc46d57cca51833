// The upgrades bought with gems in the town's guilds and camps: levels for the troops, mana for the castle.
#pragma once

#include "engine/object/World.h"

namespace drask {

class GemUpgradeLevels {
 public:
  static GemUpgradeLevels& Instance() { return engine::World::Value<GemUpgradeLevels>(); }

  // The `AtkSpeedUp` levels of cavalry, shield bearers and spearmen raise these units' health, in spite of
  // the name.
  int TcavalryAtkDmgUpLv = 0, TcavalryAtkSpeedUpLv = 0, TcavalryDefenseUpLv = 0;
  int TshieldDefenseUpLv = 0, TshieldAtkSpeedUpLv = 0, TshieldAtkDmgUpLv = 0;
  int TspearDefenseUpLv = 0, TspearAtkDmgUpLv = 0, TspearAtkSpeedUpLv = 0;
  int TmageAtkRangeUpLv = 0, TmageAtkSpeedUpLv = 0, TmageAtkDmgUpLv = 0;
  int TarcherAtkRangeUpLv = 0, TarcherAtkSpeedUpLv = 0, TarcherAtkDmgUpLv = 0;
  // `Lv` marks the levels that the player buys; the others are the bonuses, in points. No upgrade raises
  // purchaseHp and purchaseRegenHp.
  int purchaseMpLv = 0, purchaseRegenMpLv = 0, purchaseMp = 0;
  int purchaseRegenMp = 0, purchaseHp = 0, purchaseRegenHp = 0;
};

}  // namespace drask
