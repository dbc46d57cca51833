// The bosses that belong to a certain stage: a raid, an event or a floor of the fortress. In other raids,
// bosses of past days return; see ReturningBossTemplates.
#pragma once

#include "content/units/EnemyRows.h"
#include "game/stages/StageId.h"

namespace content {

enum class StageBoss : uint8_t {
  ThunderDragon,
  MercenaryMage,
  MercenaryArcher,
  MercenaryShieldman,
  Immortal,
  SuperStoneGolem,
  SuperWaterGolem,
  SuperIceGolem,
  EliteImpling,
  // The Drask's commander: once in a raid, and in three forms in his fortress, each with more resistance.
  DraskCommander,
  FortressCommander1,
  FortressCommander2,
  FortressCommander3,
  GoldDigger,
  DiamondMetalon,
  Count
};

// These bosses have the same strength at every level.
struct StageBossKind {
  StageBoss boss;
  // The raid or event whose title is also the boss's name. The fortress's bosses have the name of the
  // commander's raid.
  drask::StageId stageWithSameName;
  FigureLook look;
  uint64_t hp;
  int damage;
  EnemyRow row;  // how the boss fights; the row's hit points and damage are ignored
  // Damage reduction in percent. A negative one raises damage, but not damage in percent of the hit points.
  float resistance = 0;
};

const StageBossKind& StageBossKindOf(StageBoss boss);

}  // namespace content
