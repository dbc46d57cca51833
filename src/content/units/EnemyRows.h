// The kinds of enemies (the Drask) and the bosses: when each first comes, how it fights (EnemyRow) and looks.
#pragma once

#include "content/units/EnemyRoles.h"
#include "content/units/Shots.h"
#include "content/units/Strength.h"
#include "game/battle/enemies/EnemyData.h"
#include "game/core/DraskNames.h"

namespace content {

// How an enemy moves, and what it attacks.
enum class EnemyBehaviour : uint8_t {
  Ground,
  HeroHunter,        // attacks the nearest hero or summoned unit
  Bomber,            // blows itself up
  StraightToCastle,  // ignores the defenders and attacks only the castle
  Flying,
  FlyingStraightToCastle,  // over all defenders
};
constexpr bool Flies(EnemyBehaviour behaviour) {
  return behaviour == EnemyBehaviour::Flying || behaviour == EnemyBehaviour::FlyingStraightToCastle;
}

// What a boss does every few seconds besides its normal attacks.
enum class BossSkill : uint8_t { None, Slam, Volley };

struct EnemyRow {
  EnemyKindStats stats;
  EnemyBehaviour behaviour = EnemyBehaviour::Ground;
  EnemyShot shot = EnemyShot::None;
  float splash = 0;   // radius in which a strike also hits other units
  float poison = 0;   // percent of the target's full hit points, taken five times
  float deArmor = 0;  // percent of the target's armor that a hit removes
  // Which of the player's stats weakens this enemy: 0 none, 1 the stat against catapults, 2 the one against
  // ballistas, 3 the one against stone monsters.
  int weakeningStatNumber = 0;
  BossSkill skill = BossSkill::None;
};

struct EnemyKind {
  int kind;  // from drask::enemy
  // The day on which the kind first comes, and the camera that then presents it to the player: 0 for ground
  // enemies, 1 for flyers, 2 for large ones.
  int day, introCamera;
  std::string_view Class;
  int groupSize;  // units in a group, before the day's factors (see DayTable.cpp)
  EnemyRow row;
  FigureLook look;
};

constexpr int kEnemyKinds = drask::enemy::Count, kBosses = drask::boss::Count;

std::span<const EnemyKind> EnemyKinds();
// Whether the kind has units of this role, such as runners or archers.
bool HasRole(int kind, EnemyRole role);
EnemyRow EnemyRowOf(int kind, EnemyRole role);
FigureLook EnemyLookOf(int kind, EnemyRole role);
EnemyRow BossRowOf(int boss);
// Data that the game logic and the panels read about each kind and boss.
drask::EnemyData::List EnemyDataList();
drask::EnemyData::List BossDataList();

}  // namespace content
