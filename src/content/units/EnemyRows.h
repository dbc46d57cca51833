// How each kind of Drask fights, and its kings.
#pragma once

#include "content/units/Shots.h"
#include "content/units/Strength.h"

namespace content {

enum class EnemyWay : uint8_t {
  Ground,
  Hunter,  // goes for the nearest hero
  Bomber,  // blows itself up
  Siege,   // shoots at the castle alone
  Flying,
};

// What a boss does every few seconds beside its blows.
enum class BossSkill : uint8_t { None, Slam, Volley };

struct EnemyRow {
  EnemyShare share;
  EnemyWay way = EnemyWay::Ground;
  ShotKind shot = ShotKind::None;
  float splash = 0;   // a strike also hits others this near
  float poison = 0;   // percent of the victim's hit points, five times
  float deArmor = 0;  // percent
  int family = 0;     // which stat points weaken it: 1 engines, 2 great engines, 3 stone
  BossSkill skill = BossSkill::None;
};

const EnemyRow& EnemyRowOf(int kind);  // 0 to 30
EnemyRow BossRowOf(int boss);          // 0 to 36

}  // namespace content
