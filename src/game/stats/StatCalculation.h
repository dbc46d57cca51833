// Calculates a unit's final stats from its base stats, the player's upgrades and the team's passive skills.
#pragma once

#include "engine/object/Tag.h"
#include "game/stats/UnitStats.h"

namespace drask {

class GuardAndStatueLevels;
class GemUpgradeLevels;
class PlayerProgress;
class Roster;
class StatLevels;
class TeamBonuses;
class TeamValues;
class Wallet;

// Bit flags, so that a bonus can apply to several kinds.
namespace UnitKind {
enum : uint32_t {
  None = 0,
  GroundEnemy = 1 << 0,  // and enemy buildings
  BossOrFlyer = 1 << 1,
  Tower = 1 << 2,
  Spearman = 1 << 3,
  Shieldman = 1 << 4,
  Cavalry = 1 << 5,
  Archer = 1 << 6,  // on the castle wall, like the mages
  Mage = 1 << 7,
  Summon = 1 << 8,
  FieldHero = 1 << 9,
  CastleTanker = 1 << 10,  // no such hero exists: tankers fight on the field
  CastleArcher = 1 << 11,  // a hero, like CastleMage
  CastleMage = 1 << 12,

  FrontTroop = Spearman | Shieldman | Cavalry,
  WallTroop = Archer | Mage,
  CastleHero = CastleTanker | CastleArcher | CastleMage,
  Hero = FieldHero | CastleHero,
};
}  // namespace UnitKind

uint32_t KindOf(engine::Tag tag, int heroType);

// The fraction of a hit that armor lets through: half of it at 500 points of armor.
float ArmorFactor(float armor, float armorPenetration);

// What a calculation reads besides the unit's own stats.
struct StatSources {
  const PlayerProgress& levels;  // of the front troop and the castle troop
  const StatLevels& statLevels;  // bought with stat points
  const GemUpgradeLevels& gemUpgrades;
  const GuardAndStatueLevels& guardLevels;
  const Roster& roster;
  const Wallet& wallet;
  const TeamValues& team;      // from passive skills
  const TeamBonuses& bonuses;  // from towers and timed skills
  bool isTD = false;           // in the town's defense, where each kind of guard has its own level
  float castleAttackRange = 0;
  int heroIdx = -1;  // -1: not a hero
};

// At level 0, enemies, summons and field heroes are not calculated: the result is false, and their final
// stats stay as they are.
bool TryCalculateStats(UnitStats& stats, uint32_t kind, const StatSources& sources);

bool TryCalculateEnemy(UnitStats& stats, uint32_t kind, const StatSources& sources);
bool TryCalculateTower(UnitStats& stats, const StatSources& sources);
bool TryCalculateFrontTroop(UnitStats& stats, uint32_t kind, const StatSources& sources);
bool TryCalculateWallTroop(UnitStats& stats, uint32_t kind, const StatSources& sources);
bool TryCalculateSummon(UnitStats& stats, const StatSources& sources);
bool TryCalculateHero(UnitStats& stats, uint32_t kind, const StatSources& sources);

}  // namespace drask
