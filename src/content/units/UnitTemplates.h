// The templates of all units except the town's statues, built from the tables' rows.
#pragma once

#include "content/units/EnemyRows.h"
#include "content/units/StageBossRows.h"
#include "engine/look/Portrait.h"
#include "engine/object/Template.h"

namespace content {

const engine::Template& HeroTemplate(int heroIdx);
const engine::Template& EnemyTemplate(int kind, EnemyRole role = EnemyRole::Normal);
const engine::Template& BossTemplate(int boss);               // of the daily battles
const engine::Template& DungeonMonsterTemplate(int monster);  // see DungeonRows.h
const engine::Template& StageBossTemplate(StageBoss boss);
// Bosses of the daily battles that also appear in this raid.
std::vector<const engine::Template*> ReturningBossTemplates(int raid);
// The number of the first of these bosses, for BossTemplate; -1 if the raid has none of them.
int FirstReturningBossOf(int raid);
// In the Drask's own land: a tower that shoots, a nest that raises thorns, and a place where Drask hatch.
enum class EnemyBuilding : uint8_t { WarTower, ThornNest, Hatchery, Count };
const engine::Template& EnemyBuildingTemplate(EnemyBuilding kind);
const engine::Template& SiegeHatcheryTemplate(int siege);
// Three golems and the impling; as super souls, they are larger and stronger.
const engine::Template& SoulTemplate(int soul, bool isSuper);
// The soldiers in front of the gate, one kind in each row: 0 spear, 1 shield, 2 cavalry.
const engine::Template& SoldierTemplate(int soldierKind);
const engine::Template& WallSoldierTemplate(int slot);  // 0 to 33: main, north and south wall
const engine::Template& TownGuardTemplate(int guard);   // spear, shield, cavalry, archer, mage
const engine::Template& TowerTemplate(int towerIdx);    // 0 to 10

engine::MeshId TowerModel(int towerIdx);  // the mesh alone

engine::Picture SoulPortrait(int soul, bool isSuper);
engine::Picture TowerPortrait(int towerIdx);

// Units that skills summon.
enum class SummonedUnit : uint8_t {
  Skeleton,
  DeathKnight,
  Treant,
  AncientGolem,
  BoneWarrior,
  MirrorImage,  // a copy of the hero who has this skill
  DeathArcher,
  DeathMage,
  Count
};
const engine::Template& SummonedTemplate(SummonedUnit kind);
engine::Picture SummonedPortrait(SummonedUnit kind);

// The first slots in the battle's statistics for units that are no heroes. The super souls come after the
// normal ones.
constexpr int kFirstSoldierStatisticsSlot = 201, kFirstSummonedStatisticsSlot = 206,
              kFirstSoulStatisticsSlot = 215;

}  // namespace content
