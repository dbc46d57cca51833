#include "content/units/EnemyRows.h"

namespace content {
namespace {

using enum EnemyWay;
using S = ShotKind;

constexpr EnemyRow kKinds[] = {
    {{.hp = 1, .damage = 1, .exp = 8}},                                                                 // Conster
    {{.hp = 0.8f, .damage = 0.8f, .range = 13, .exp = 5}, Ground, S::Acid},                             // Gant
    {{.hp = 0.6f, .damage = 0.8f, .moveSpeed = 7, .range = 8, .attackSpeed = 0.8f, .exp = 3}, Ground, S::DarkArrow},  // Crank
    {{.hp = 3, .damage = 1.5f, .armor = 40, .moveSpeed = 3, .range = 3, .attackSpeed = 0.5f, .exp = 4}},  // Fat
    {{.hp = 1.5f, .damage = 1.1f, .armor = 10, .exp = 2}},                                              // Salum
    {{.hp = 1.6f, .damage = 1.5f, .armor = 10, .moveSpeed = 5, .attackSpeed = 0.8f, .exp = 2}},         // Happo
    {{.hp = 1.4f, .damage = 2, .range = 3, .attackSpeed = 0.6f}},                             // Rassu
    {{.hp = 2.1f, .damage = 1.5f, .armor = 40}},                                              // Red Metalon
    {{.hp = 2.1f, .damage = 1.2f, .armor = 40}, Ground, S::None, 0, 1.5f},                    // Green Metalon
    {{.hp = 1.8f, .damage = 6, .armor = 60, .moveSpeed = 6}, Bomber},                         // Purple Metalon
    {{.hp = 1.8f, .damage = 1.6f, .armor = 20, .moveSpeed = 5, .range = 3.4f}},               // Bandit Spearman
    {{.hp = 2.2f, .damage = 1.8f, .armor = 30, .moveSpeed = 8}, Hunter},                      // Bandit Cavalry
    {{.hp = 2.2f, .damage = 2.2f, .armor = 60, .range = 13, .attackSpeed = 0.6f}, Flying, S::DarkBolt},     // Makinto
    {{.hp = 2, .damage = 2, .armor = 20, .range = 15, .attackSpeed = 0.6f}, Flying, S::DragonFire},         // Red Dragon
    {{.hp = 2.1f, .damage = 1.8f, .armor = 20, .range = 15, .attackSpeed = 0.6f}, Flying, S::DragonAcid},   // Green Dragon
    {{.hp = 2.2f, .damage = 2, .armor = 30, .range = 16, .attackSpeed = 0.6f}, Flying, S::DragonIce},       // Blue Dragon
    {{.hp = 2.6f, .damage = 2.3f, .armor = 40, .range = 16, .attackSpeed = 0.6f}, Flying, S::DragonVoid},   // Purple Dragon
    {{.hp = 3.6f, .damage = 2.8f, .armor = 60, .range = 17, .attackSpeed = 0.6f}, Flying, S::DragonVoid},   // Black Dragon
    {{.hp = 3, .damage = 2.3f, .armor = 100, .attackSpeed = 0.8f}, Ground, S::None, 0, 0, 15},              // Zic
    {{.hp = 1.9f, .damage = 3.2f, .armor = 30, .moveSpeed = 5, .range = 3.5f}, Flying},       // Karaka
    {{.hp = 8, .damage = 3.4f, .armor = 60, .moveSpeed = 3, .range = 4, .attackSpeed = 0.5f, .exp = 4}, Ground, S::None, 3.5f},  // Impling
    {{.hp = 1.8f, .damage = 2, .armor = 20, .range = 18}, Ground, S::DarkArrow},              // Fanatic Archer
    {{.hp = 4, .damage = 1.7f, .armor = 200, .moveSpeed = 4}},                                // Fanatic Shieldman
    {{.hp = 1.7f, .damage = 2.8f, .range = 13, .attackSpeed = 0.5f}, Ground, S::DarkBolt},    // Fanatic Mage
    {{.hp = 3, .damage = 1.5f, .armor = 60, .moveSpeed = 3, .range = 24, .attackSpeed = 0.35f}, Ground, S::Boulder, 0, 0, 0, 1},    // D
    {{.hp = 3.6f, .damage = 1.7f, .armor = 80, .moveSpeed = 3, .range = 25, .attackSpeed = 0.35f}, Ground, S::Boulder, 0, 0, 0, 1},
    {{.hp = 4.2f, .damage = 1.9f, .armor = 100, .moveSpeed = 3, .range = 26, .attackSpeed = 0.35f}, Ground, S::Boulder, 0, 0, 0, 1},
    {{.hp = 9, .damage = 3, .armor = 400, .moveSpeed = 3, .range = 3.5f, .attackSpeed = 0.5f, .exp = 4}, Ground, S::None, 3, 0, 0, 3},     // Stone Monster
    {{.hp = 4, .damage = 1.0f, .armor = 80, .moveSpeed = 3, .range = 28, .attackSpeed = 0.3f}, Siege, S::Harpoon, 0, 0, 0, 2},   // DX
    {{.hp = 4.6f, .damage = 1.1f, .armor = 100, .moveSpeed = 3, .range = 29, .attackSpeed = 0.3f}, Siege, S::Harpoon, 0, 0, 0, 2},
    {{.hp = 5.2f, .damage = 1.2f, .armor = 120, .moveSpeed = 3, .range = 30, .attackSpeed = 0.3f}, Siege, S::Harpoon, 0, 0, 0, 2},
};
static_assert(std::size(kKinds) == 31);

// A king leads his kind; the others come alone and are harder.
struct BossRow {
  int kind;  // of whom he is the king, or like whom he fights
  float hp = 12;
  BossSkill skill = BossSkill::None;
};
using enum BossSkill;
constexpr BossRow kBosses[] = {
    {0}, {1}, {2}, {3, 8, Slam}, {4}, {5},
    {7, 20, Slam},                         // Ferocious Destroyer
    {6}, {7}, {8},
    {11, 18},                              // Cruel Hunter
    {7}, {10, 14}, {11, 12},
    {27, 8, Slam},                         // Stone Golem
    {12}, {13},
    {27, 8, Slam},                         // Water Golem
    {14}, {15},
    {27, 9, Slam},                         // Ice Golem
    {16}, {17},
    {17, 20},                              // Fire Dragon
    {18, 12, Slam}, {19}, {20, 6, Slam},
    {6, 24},                               // Kaal
    {18, 20, Slam},                        // Das
    {23, 24, Volley},                      // Mott
    {24, 7}, {25, 7}, {26, 7}, {27, 5, Slam}, {28, 6}, {29, 6}, {30, 6},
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
