#include "content/units/EnemyRows.h"

namespace content {
namespace {

using enum EnemyWay;
using S = ShotKind;

// clang-format off
// Hit points, damage, armor, speed, range, attacks a second, experience; then the way of fighting, the shot,
// splash, poison, broken armor, family.
constexpr EnemyRow kKinds[] = {
    {{   1,    1,   0, 4, 2.5f,  0.7f, 8}},                                  // Conster
    {{0.8f, 0.8f,   0, 4,   13,  0.7f, 5}, Ground, S::Acid},                 // Gant
    {{0.6f, 0.8f,   0, 7,    8,  0.8f, 3}, Ground, S::Knife},                // Crank
    {{   3, 1.5f,  40, 3,    3,  0.5f, 4}},                                  // Fat
    {{1.5f, 1.1f,  10, 4, 2.5f,  0.7f, 2}},                                  // Salum
    {{1.6f, 1.5f,  10, 5, 2.5f,  0.8f, 2}},                                  // Happo
    {{1.4f,    2,   0, 4,    3,  0.6f, 1}},                                  // Rassu
    {{2.1f, 1.5f,  40, 4, 2.5f,  0.7f, 1}},                                  // Red Metalon
    {{2.1f, 1.2f,  40, 4, 2.5f,  0.7f, 1}, Ground, S::None, 0, 1.5f},        // Green Metalon
    {{1.8f,    6,  60, 6, 2.5f,  0.7f, 1}, Bomber},                          // Purple Metalon
    {{1.8f, 1.6f,  20, 5, 3.4f,  0.7f, 1}},                                  // Bandit Spearman
    {{2.2f, 1.8f,  30, 8, 2.5f,  0.7f, 1}, Hunter},                          // Bandit Cavalry
    {{2.2f, 2.2f,  60, 4,   13,  0.6f, 1}, Flying, S::DarkBolt},             // Makinto
    {{   2,    2,  20, 4,   15,  0.6f, 1}, Flying, S::DragonFire},           // Red Dragon
    {{2.1f, 1.8f,  20, 4,   15,  0.6f, 1}, Flying, S::DragonAcid},           // Green Dragon
    {{2.2f,    2,  30, 4,   16,  0.6f, 1}, Flying, S::DragonIce},            // Blue Dragon
    {{2.6f, 2.3f,  40, 4,   16,  0.6f, 1}, Flying, S::DragonVoid},           // Purple Dragon
    {{3.6f, 2.8f,  60, 4,   17,  0.6f, 1}, Flying, S::DragonVoid},           // Black Dragon
    {{   3, 2.3f, 100, 4, 2.5f,  0.8f, 1}, Ground, S::None, 0, 0, 15},       // Zic
    {{1.9f, 3.2f,  30, 5, 3.5f,  0.7f, 1}, Flying},                          // Karaka
    {{   8, 3.4f,  60, 3,    4,  0.5f, 4}, Ground, S::None, 3.5f},           // Impling
    {{1.8f,    2,  20, 4,   18,  0.7f, 1}, Ground, S::DarkArrow},            // Fanatic Archer
    {{   4, 1.7f, 200, 4, 2.5f,  0.7f, 1}},                                  // Fanatic Shieldman
    {{1.7f, 2.8f,   0, 4,   13,  0.5f, 1}, Ground, S::DarkBolt},             // Fanatic Mage
    {{   3, 1.5f,  60, 3,   24, 0.35f, 1}, Ground, S::Boulder, 0, 0, 0, 1},  // D
    {{3.6f, 1.7f,  80, 3,   25, 0.35f, 1}, Ground, S::Boulder, 0, 0, 0, 1},  // Enhanced D
    {{4.2f, 1.9f, 100, 3,   26, 0.35f, 1}, Ground, S::Boulder, 0, 0, 0, 1},  // Superior D
    {{   9,    3, 400, 3, 3.5f,  0.5f, 4}, Ground, S::None, 3, 0, 0, 3},     // Stone Monster
    {{   4, 1.0f,  80, 3,   28,  0.3f, 1}, Siege, S::Harpoon, 0, 0, 0, 2},   // DX
    {{4.6f, 1.1f, 100, 3,   29,  0.3f, 1}, Siege, S::Harpoon, 0, 0, 0, 2},   // Enhanced DX
    {{5.2f, 1.2f, 120, 3,   30,  0.3f, 1}, Siege, S::Harpoon, 0, 0, 0, 2},   // Superior DX
};
// clang-format on
static_assert(std::size(kKinds) == 31);

// A king leads his kind; the others come alone and are harder.
struct BossRow {
  int kind;  // of whom he is the king, or like whom he fights
  float hp = 12;
  BossSkill skill = BossSkill::None;
};
using enum BossSkill;
constexpr BossRow kBosses[] = {
    {0},
    {1},
    {2},
    {3, 8, Slam},
    {4},
    {5},
    {7, 20, Slam},  // Ferocious Destroyer
    {6},
    {7},
    {8},
    {11, 18},  // Cruel Hunter
    {7},
    {10, 14},
    {11, 12},
    {27, 8, Slam},  // Stone Golem
    {12},
    {13},
    {27, 8, Slam},  // Water Golem
    {14},
    {15},
    {27, 9, Slam},  // Ice Golem
    {16},
    {17},
    {17, 20},  // Fire Dragon
    {18, 12, Slam},
    {19},
    {20, 6, Slam},
    {6, 24},           // Kaal
    {18, 20, Slam},    // Das
    {23, 24, Volley},  // Mott
    {24, 7},
    {25, 7},
    {26, 7},
    {27, 5, Slam},
    {28, 6},
    {29, 6},
    {30, 6},
};
static_assert(std::size(kBosses) == 37);

}  // namespace

const EnemyRow& EnemyRowOf(int kind) { return kKinds[kind]; }

EnemyRow BossRowOf(int boss) {
  const BossRow& king = kBosses[boss];
  EnemyRow row = kKinds[king.kind];
  row.share.hp *= king.hp;
  row.share.damage *= 2.2f;
  row.share.armor += 60;
  row.share.moveSpeed = std::min(row.share.moveSpeed, 4);
  row.share.exp *= 6;
  if (row.shot == ShotKind::None) {
    row.share.range += 1.5f;
    row.splash = std::max(row.splash, 3.0f);
  }
  row.skill = king.skill;
  return row;
}

}  // namespace content
