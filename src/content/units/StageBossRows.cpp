#include "content/units/StageBossRows.h"

#include <ranges>

#include "content/figures/Looks.h"

namespace content {
namespace {

using enum BossSkill;
using drask::StageKind;
using S = EnemyShot;

constexpr Colour kMidnight{0x2a2438}, kBrightGold{0xf0c04a}, kPurple{0x6a3fa0};

// The values are in the order of EnemyRow's members. Hit points and damage are 1: StageBossKind has them.
constexpr EnemyRow MeleeBossRow(float range, BossSkill skill = Slam, int speed = 4) {
  return {{1, 1, 150, speed, range, 0.5f, 1}, EnemyBehaviour::Ground, S::None, 4, 0, 0, 0, skill};
}
constexpr EnemyRow ShooterBossRow(EnemyShot shot, float range, BossSkill skill = None) {
  return {{1, 1, 120, 4, range, 0.6f, 1}, EnemyBehaviour::Ground, shot, 0, 0, 0, 0, skill};
}
constexpr EnemyRow kWeakRow{{1, 1, 0, 3, 3, 0.4f, 1}};  // hardly fights

// In the order of StageBossKind: boss, stageWithSameName (its title is the boss's name in the game), look,
// hp, damage, row, resistance.
// clang-format off
constexpr StageBossKind kStageBosses[] = {
    {StageBoss::ThunderDragon, {StageKind::Raid, drask::raid::ThunderDragon}, {.name = "Thunder Dragon", .body = Body::Dragon, .cloth = Colour(0x2c3f9a), .armor = Colour(0x3f58c8), .trim = Colour(0xffe14a), .skin = Colour(0xe8d88a), .size = 2.5f},
     2'100'000, 1'500, ShooterBossRow(S::Spark, 18, Volley)},
    {StageBoss::MercenaryMage, {StageKind::Raid, drask::raid::FanaticMercenaries}, {.name = "Mercenary Mage", .body = Body::Robed, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .offhand = Offhand::Book, .back = Back::Cape, .cloth = Colour(0xa02c40), .armor = kMidnight, .trim = kBrightGold, .skin = kMidnight, .size = 1.7f},
     430'000, 1'700, ShooterBossRow(S::DarkBolt, 16, Volley)},
    {StageBoss::MercenaryArcher, {StageKind::Raid, drask::raid::FanaticMercenaries}, {.name = "Mercenary Archer", .body = Body::Human, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = Colour(0xa02c40), .armor = kBrightGold, .trim = kBrightGold, .skin = kMidnight, .size = 1.6f},
     380'000, 1'300, ShooterBossRow(S::DarkArrow, 20)},
    {StageBoss::MercenaryShieldman, {StageKind::Raid, drask::raid::FanaticMercenaries}, {.name = "Mercenary Shieldman", .body = Body::Armored, .hat = Hat::GreatHelm, .weapon = Weapon::Mace, .offhand = Offhand::TowerShield, .back = Back::Cape, .cloth = Colour(0xa02c40), .armor = Colour(0x6c6a7c), .trim = kBrightGold, .skin = kMidnight, .size = 1.8f, .bulk = 1.15f},
     750'000, 1'200, MeleeBossRow(4, None)},
    {StageBoss::Immortal, {StageKind::Raid, drask::raid::ImmortalExistence}, {.name = "Immortal", .body = Body::Bones, .hat = Hat::Halo, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .back = Back::FeatherWings, .cloth = Colour(0x241c34), .armor = Colour(0x4a3f66), .trim = Colour(0xff4ab0), .skin = Colour(0xb8a8d8), .hair = Colour(0x1c1628), .blade = Colour(0xff8ad0), .size = 2.7f, .bulk = 1.25f},
     5'300'000, 3'800, MeleeBossRow(5.5f, Volley)},
    {StageBoss::SuperStoneGolem, {StageKind::Raid, drask::raid::SuperStoneGolem}, {.name = "Super Stone Golem", .body = Body::Stone, .hat = Hat::HornedHelm, .face = Face::GlowingEyes, .weapon = Weapon::Hammer, .back = Back::Crystals, .armor = Colour(0x8c7c5c), .trim = Colour(0xffb02a), .skin = Colour(0x9a8a68), .size = 2.8f, .bulk = 1.35f},
     6'000'000, 4'200, MeleeBossRow(6)},
    {StageBoss::SuperWaterGolem, {StageKind::Raid, drask::raid::SuperWaterGolem}, {.name = "Super Water Golem", .body = Body::Stone, .hat = Hat::Crown, .face = Face::GlowingEyes, .weapon = Weapon::Trident, .back = Back::Crystals, .armor = Colour(0x1f70b8), .trim = Colour(0x7af4ff), .skin = Colour(0x3a98d0), .hair = Colour(0x1f70b8), .size = 2.8f, .bulk = 1.3f},
     6'700'000, 4'500, MeleeBossRow(6)},
    {StageBoss::SuperIceGolem, {StageKind::Raid, drask::raid::SuperIceGolem}, {.name = "Super Ice Golem", .body = Body::Stone, .hat = Hat::Ice, .face = Face::GlowingEyes, .weapon = Weapon::GreatAxe, .back = Back::Crystals, .armor = Colour(0xa8d4f0), .trim = Colour(0xd8f8ff), .skin = Colour(0xc4e6f6), .blade = Colour(0x9ae4ff), .size = 2.8f, .bulk = 1.3f},
     7'400'000, 4'800, MeleeBossRow(6)},
    {StageBoss::EliteImpling, {StageKind::Raid, drask::raid::EliteImpling}, {.name = "Elite Impling", .body = Body::Imp, .hat = Hat::Horns, .face = Face::Tusks, .weapon = Weapon::GreatAxe, .back = Back::DragonWings, .cloth = Colour(0x2c1f3a), .armor = Colour(0x4a4458), .trim = Colour(0xff6a2a), .skin = Colour(0xb02c3c), .hair = kBone, .size = 2.7f, .bulk = 1.35f},
     8'400'000, 5'400, MeleeBossRow(6)},
    {StageBoss::DraskCommander, {StageKind::Raid, drask::raid::DraskCommander}, {.name = "Drask Commander", .body = Body::Armored, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kPurple, .armor = Colour(0x3c3850), .trim = Colour(0xc07aff), .skin = Colour(0x5a4a80), .hair = kBone, .blade = Colour(0xb890ff), .size = 2.5f, .bulk = 1.25f},
     10'500'000, 6'200, MeleeBossRow(5), 10},
    {StageBoss::FortressCommander1, {StageKind::Raid, drask::raid::DraskCommander}, {.name = "Drask Commander at Home", .body = Body::Armored, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .cloth = kPurple, .armor = Colour(0x3c3850), .trim = Colour(0xc07aff), .skin = Colour(0x5a4a80), .hair = kBone, .blade = Colour(0xb890ff), .size = 2.5f, .bulk = 1.25f},
     800'000, 600, MeleeBossRow(5), 10},
    {StageBoss::FortressCommander2, {StageKind::Raid, drask::raid::DraskCommander}, {.name = "Drask Commander Armed", .body = Body::Armored, .hat = Hat::HornedHelm, .face = Face::Visor, .weapon = Weapon::Halberd, .offhand = Offhand::TowerShield, .back = Back::Cape, .cloth = Colour(0x9a2440), .armor = Colour(0x40303c), .trim = Colour(0xff5a4a), .skin = Colour(0x5a4a80), .blade = Colour(0xff9a80), .size = 2.7f, .bulk = 1.35f},
     650'000, 650, MeleeBossRow(5.5f), 50},
    {StageBoss::FortressCommander3, {StageKind::Raid, drask::raid::DraskCommander}, {.name = "Drask Commander Unbound", .body = Body::Armored, .hat = Hat::Flame, .face = Face::GlowingEyes, .weapon = Weapon::GreatAxe, .back = Back::DragonWings, .cloth = Colour(0x241a20), .armor = Colour(0x2a2430), .trim = kBrightGold, .skin = Colour(0x3a2838), .blade = Colour(0xffd870), .size = 3.0f, .bulk = 1.35f, .hasCrown = true},
     200'000, 1'000, MeleeBossRow(6), 90},
    {StageBoss::GoldDigger, {StageKind::Event, 1}, {.name = "Gold Digger", .body = Body::Brute, .hat = Hat::Goggles, .face = Face::Beard, .weapon = Weapon::Pick, .offhand = Offhand::Lantern, .back = Back::Crystals, .cloth = Colour(0x7a5230), .armor = Colour(0xd89a30), .trim = Colour(0xffd23a), .skin = Colour(0xb88a6a), .hair = Colour(0x6a3a20), .size = 2.4f, .bulk = 1.45f},
     40'000'000, 40, kWeakRow, -200},
    {StageBoss::DiamondMetalon, {StageKind::Event, 2}, {.name = "Diamond Metalon", .body = Body::Beetle, .back = Back::Crystals, .cloth = Colour(0x3a4468), .armor = Colour(0x5a74b0), .trim = Colour(0x9af0ff), .size = 2.4f},
     100'000'000, 50, kWeakRow, -400},
};
// clang-format on
static_assert(std::ranges::equal(kStageBosses, std::views::iota(0, static_cast<int>(StageBoss::Count)), {},
                                 [](const StageBossKind& row) { return static_cast<int>(row.boss); }),
              "The rows must be in the order of the enumerators.");

}  // namespace

const StageBossKind& StageBossKindOf(StageBoss boss) { return kStageBosses[static_cast<size_t>(boss)]; }

std::span<const FigureLook> StageBossLooks() {
  static const auto looks = [] {
    std::vector<FigureLook> list;
    for (const StageBossKind& boss : kStageBosses) list.push_back(boss.look);
    return list;
  }();
  return looks;
}

}  // namespace content
