#include "content/units/EnemyRows.h"

#include <ranges>

#include "content/figures/Looks.h"

namespace content {
namespace {

using enum EnemyBehaviour;
using enum BossSkill;
using namespace drask::enemy;
using namespace drask::boss;
using S = EnemyShot;

// Cold, dark colours, and a few bright ones.
constexpr Colour kViolet{0x6d4fa8}, kNight{0x453f68}, kTeal{0x2a8090}, kMoss{0x5f8f3a}, kBlood{0xb03448},
    kAsh{0x807f92}, kIron{0x6c748c}, kPale{0xc2bcd4}, kAcid{0xa8e04a}, kFire{0xff8a3c}, kFrost{0x8fd8ff},
    kSoul{0xc07aff};

// The kind, the day and the camera of its introduction (camera 0 for ground enemies, 1 for flyers, 2 for
// large ones), class, group size. Then the EnemyRow: factors on hit points and damage, armor, speed, range,
// attacks per second, experience; behaviour, shot, splash, poison, percent of armor that a hit removes,
// the player's stat that weakens the enemy (see EnemyRow::weakeningStatNumber). Then the look. The kinds
// after the first three come in smaller groups of stronger units.
// clang-format off
constexpr EnemyKind kKinds[] = {
    {Conster, 1, 0, "G", 11, {{0.65f, 0.5f, 0, 4, 2.5f, 0.7f, 3}},
     {.name = "Conster", .body = Body::Imp, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::Sword, .cloth = Colour(0x3a2f58), .armor = kIron, .trim = Colour(0xff8a4a), .skin = Colour(0x8f5fd0), .hair = kBone, .size = 1.0f}},
    {Gant, 11, 0, "F", 10, {{0.5f, 0.45f, 0, 4, 13, 0.7f, 3}, Ground, S::Acid},
     {.name = "Gant", .body = Body::Ant, .cloth = kNight, .armor = kMoss, .trim = kAcid, .size = 1.1f}},
    {Crank, 21, 0, "F", 9, {{0.45f, 0.5f, 0, 7, 8, 0.8f, 3}, Ground, S::Knife},
     {.name = "Crank", .body = Body::Imp, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::Dagger, .back = Back::BatWings, .cloth = kNight, .armor = kIron, .trim = Colour(0xffd34a), .skin = Colour(0x2fb0a0), .hair = kNight, .size = 0.74f}},
    {Fat, 41, 0, "D", 3, {{2.7f, 1.5f, 40, 4, 3, 0.5f, 4}},
     {.name = "Fat", .body = Body::Brute, .hat = Hat::GreatHelm, .weapon = Weapon::GreatAxe, .cloth = kBlood, .armor = kIron, .trim = Colour(0x9c5a4a), .skin = Colour(0x7b8a72), .size = 1.25f, .bulk = 1.45f}},
    {Salum, 61, 0, "D", 4, {{1.5f, 1.1f, 10, 4, 2.5f, 0.7f, 5}},
     {.name = "Salum", .body = Body::Spider, .cloth = kNight, .armor = kViolet, .trim = Colour(0xff5a7a), .size = 1.0f}},
    {Happo, 81, 0, "D", 5, {{1.6f, 1.5f, 10, 5, 2.5f, 0.8f, 5}},
     {.name = "Happo", .body = Body::Brute, .hat = Hat::Mohawk, .face = Face::Tusks, .weapon = Weapon::Axe, .offhand = Offhand::Axe, .back = Back::Spikes, .cloth = kNight, .armor = kBlood, .trim = kBone, .skin = kTeal, .hair = Colour(0xc04a3a), .size = 1.1f, .bulk = 1.15f}},
    {Rassu, 101, 0, "C", 5, {{1.4f, 2, 0, 4, 3, 0.6f, 5}},
     {.name = "Rassu", .body = Body::Bones, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Scythe, .cloth = kNight, .armor = kIron, .trim = kSoul, .skin = kBone}},
    {RedMetalon, 121, 0, "B", 4, {{2.1f, 1.5f, 40, 4, 2.5f, 0.7f, 5}},
     {.name = "Red Metalon", .body = Body::Beetle, .cloth = kNight, .armor = Colour(0x9a2f35), .trim = kFire, .size = 1.0f}},
    {GreenMetalon, 141, 0, "B", 4, {{2.1f, 1.2f, 40, 4, 2.5f, 0.7f, 5}, Ground, S::None, 0, 1.5f},
     {.name = "Green Metalon", .body = Body::Beetle, .cloth = kNight, .armor = Colour(0x3f7a45), .trim = kAcid, .size = 1.05f}},
    {PurpleMetalon, 161, 0, "A", 4, {{1.8f, 6, 60, 6, 2.5f, 0.7f, 5}, Bomber},
     {.name = "Purple Metalon", .body = Body::Beetle, .back = Back::Boiler, .cloth = kNight, .armor = Colour(0x6b3f96), .trim = kSoul, .size = 1.15f}},
    {BanditSpearman, 181, 0, "A", 6, {{1.8f, 1.6f, 20, 5, 3.4f, 0.7f, 5}},
     {.name = "Bandit Spearman", .body = Body::Human, .hat = Hat::Bandana, .face = Face::Mask, .weapon = Weapon::Spear, .cloth = kTeal, .armor = Colour(0x4a3b36), .trim = Colour(0x8a3030), .skin = Colour(0xc39a7c), .hair = kNight}},
    {BanditCavalry, 201, 0, "S", 5, {{2.2f, 1.8f, 30, 8, 2.5f, 0.7f, 5}, HeroHunter},
     {.name = "Bandit Cavalry", .body = Body::Human, .hat = Hat::Hood, .face = Face::Mask, .weapon = Weapon::Sword, .mount = Mount::Wolf, .cloth = Colour(0x39404e), .armor = Colour(0x4a3b36), .trim = Colour(0x8a3030), .skin = Colour(0xc39a7c)}},
    {Makinto, 221, 1, "A", 4, {{2.2f, 2.2f, 60, 4, 13, 0.6f, 5}, Flying, S::DarkBolt},
     {.name = "Makinto", .body = Body::Armored, .hat = Hat::HornedHelm, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .back = Back::BatWings, .cloth = kBlood, .armor = Colour(0x33323f), .trim = Colour(0xd0503c), .skin = kNight, .size = 1.3f, .bulk = 1.2f}},
    {RedDragon, 241, 1, "A", 3, {{2, 2, 20, 4, 15, 0.6f, 5}, Flying, S::DragonFire},
     {.name = "Red Dragon", .body = Body::Dragon, .cloth = Colour(0x6b2028), .armor = Colour(0xa83236), .trim = Colour(0xffb04a), .skin = Colour(0xd88a5a)}},
    {GreenDragon, 261, 1, "A", 3, {{2.1f, 1.8f, 20, 4, 15, 0.6f, 5}, Flying, S::DragonAcid},
     {.name = "Green Dragon", .body = Body::Dragon, .cloth = Colour(0x2c5236), .armor = Colour(0x3f8048), .trim = kAcid, .skin = Colour(0xb8c27a)}},
    {BlueDragon, 281, 1, "A", 3, {{2.2f, 2, 30, 4, 16, 0.6f, 5}, Flying, S::DragonIce},
     {.name = "Blue Dragon", .body = Body::Dragon, .cloth = Colour(0x243f6e), .armor = Colour(0x3b68a8), .trim = kFrost, .skin = Colour(0xb4cbe0)}},
    {PurpleDragon, 320, 1, "A", 3, {{2.6f, 2.3f, 40, 4, 16, 0.6f, 5}, Flying, S::DragonVoid},
     {.name = "Purple Dragon", .body = Body::Dragon, .cloth = Colour(0x40245e), .armor = Colour(0x6d3d9a), .trim = kSoul, .skin = Colour(0xc0a0cf), .size = 1.1f}},
    {BlackDragon, 341, 1, "B", 4, {{3.6f, 2.8f, 60, 4, 17, 0.6f, 5}, Flying, S::DragonVoid},
     {.name = "Black Dragon", .body = Body::Dragon, .cloth = Colour(0x1d1a28), .armor = Colour(0x34303f), .trim = Colour(0xff4a5a), .skin = Colour(0x6a6272), .size = 1.25f}},
    {Zic, 361, 0, "S", 5, {{3, 2.3f, 100, 4, 2.5f, 0.8f, 5}, Ground, S::None, 0, 0, 15},
     {.name = "Zic", .body = Body::Brute, .hat = Hat::Bald, .face = Face::GlowingEyes, .weapon = Weapon::Fists, .back = Back::Spikes, .cloth = kNight, .armor = Colour(0x59627a), .trim = kFrost, .skin = Colour(0x53708a), .size = 1.15f, .bulk = 1.3f}},
    {Karaka, 381, 1, "S", 4, {{1.9f, 3.2f, 30, 5, 3.5f, 0.7f, 5}, Flying},
     {.name = "Karaka", .body = Body::Imp, .hat = Hat::Goggles, .face = Face::Tusks, .weapon = Weapon::Torch, .back = Back::Boiler, .cloth = kNight, .armor = kBlood, .trim = kFire, .skin = kMoss, .hair = kNight, .size = 0.95f}},
    {Impling, 401, 2, "S", 2, {{8, 3.4f, 60, 3, 4, 0.5f, 12}, Ground, S::None, 3.5f},
     {.name = "Impling", .body = Body::Imp, .hat = Hat::Horns, .face = Face::Tusks, .weapon = Weapon::Mace, .cloth = kBlood, .armor = kIron, .trim = kBone, .skin = Colour(0x8a4058), .hair = kBone, .size = 1.7f, .bulk = 1.25f}},
    {FanaticArcher, 421, 0, "A", 6, {{1.8f, 2, 20, 4, 18, 0.7f, 5}, Ground, S::DarkArrow},
     {.name = "Fanatic Archer", .body = Body::Human, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kViolet, .armor = kIron, .trim = kSoul, .skin = kNight}},
    {FanaticShieldman, 441, 0, "S", 5, {{4, 1.7f, 200, 4, 2.5f, 0.7f, 5}},
     {.name = "Fanatic Shieldman", .body = Body::Armored, .hat = Hat::GreatHelm, .weapon = Weapon::Mace, .offhand = Offhand::TowerShield, .cloth = kViolet, .armor = kIron, .trim = kSoul, .skin = kNight, .bulk = 1.1f}},
    {FanaticMage, 461, 0, "S", 5, {{1.7f, 2.8f, 0, 4, 13, 0.5f, 5}, Ground, S::DarkBolt},
     {.name = "Fanatic Mage", .body = Body::Robed, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .cloth = kViolet, .armor = kNight, .trim = kSoul, .skin = kNight}},
    {D, 471, 2, "S", 2, {{3, 1.5f, 60, 3, 24, 0.35f, 5}, Ground, S::Boulder, 0, 0, 0, 1},
     {.name = "D", .body = Body::Catapult, .cloth = Colour(0x4a3a3c), .armor = kIron, .trim = kAcid, .size = 1.3f}},
    {EnhancedD, 481, 2, "S", 2, {{3.6f, 1.7f, 80, 3, 25, 0.35f, 5}, Ground, S::Boulder, 0, 0, 0, 1},
     {.name = "Enhanced D", .body = Body::Catapult, .back = Back::Spikes, .cloth = Colour(0x3a3448), .armor = kViolet, .trim = kFrost, .size = 1.4f}},
    {SuperiorD, 496, 2, "S", 2, {{4.2f, 1.9f, 100, 3, 26, 0.35f, 5}, Ground, S::Boulder, 0, 0, 0, 1},
     {.name = "Superior D", .body = Body::Catapult, .back = Back::Blades, .cloth = Colour(0x2c2430), .armor = kBlood, .trim = kFire, .size = 1.5f}},
    {StoneMonster, 501, 2, "S", 1, {{9, 3, 400, 3, 3.5f, 0.5f, 20}, Ground, S::None, 3, 0, 0, 3},
     {.name = "Stone Monster", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .cloth = kAsh, .armor = Colour(0x6d7078), .trim = kFrost, .skin = Colour(0x7b7e86), .size = 1.45f, .bulk = 1.2f}},
    {DX, 511, 2, "S", 2, {{4, 1.0f, 80, 3, 28, 0.3f, 5}, StraightToCastle, S::Harpoon, 0, 0, 0, 2},
     {.name = "DX", .body = Body::Ballista, .cloth = Colour(0x4a3a3c), .armor = kIron, .trim = kAcid, .size = 1.4f}},
    {EnhancedDX, 516, 2, "S", 2, {{4.6f, 1.1f, 100, 3, 29, 0.3f, 5}, StraightToCastle, S::Harpoon, 0, 0, 0, 2},
     {.name = "Enhanced DX", .body = Body::Ballista, .back = Back::Spikes, .cloth = Colour(0x3a3448), .armor = kViolet, .trim = kFrost, .size = 1.5f}},
    {SuperiorDX, 521, 2, "S", 2, {{5.2f, 1.2f, 120, 3, 30, 0.3f, 5}, StraightToCastle, S::Harpoon, 0, 0, 0, 2},
     {.name = "Superior DX", .body = Body::Ballista, .back = Back::Blades, .cloth = Colour(0x2c2430), .armor = kBlood, .trim = kFire, .size = 1.6f}},
};
// clang-format on
static_assert(std::ranges::equal(kKinds, std::views::iota(0, kEnemyKinds), {}, &EnemyKind::kind),
              "The rows must be in the order of the enumerators.");
static_assert(std::ranges::is_sorted(kKinds, {}, &EnemyKind::day),
              "The rows must be in the order of the first days.");

constexpr Colour kKingsGold{0xe9b645};

// A king looks like its kind, but is larger, with a crown and, if its back is free, a cape.
constexpr FigureLook King(int kind, std::string_view name) {
  FigureLook king = kKinds[kind].look;
  king.name = name;
  king.size *= 1.9f;
  king.hasCrown = true;
  if (king.back == Back::None) king.back = Back::Cape;
  return king;
}

// The bosses: the kings of most kinds, and others that belong to no kind and are harder to beat.
struct BossKind {
  int boss;
  int day, introCamera;
  FigureLook look;
  int kind;             // the kind whose king the boss is, or the kind that it fights like
  float hpFactor = 12;  // on the hit points of `kind`
  BossSkill skill = None;
  float damageFactor = 2.2f;
};
// clang-format off
constexpr BossKind kBossKinds[] = {
    {ConsterKing, 10, 0, King(Conster, "Conster King"), Conster, 18, None, 4.4f},
    {GantKing, 20, 0, King(Gant, "Gant King"), Gant, 18, None, 4},
    {CrankKing, 30, 0, King(Crank, "Crank King"), Crank, 16, None, 3.5f},
    {FatKing, 50, 0, King(Fat, "Fat King"), Fat, 6, Slam, 1.8f},
    {SalumKing, 70, 0, King(Salum, "Salum King"), Salum, 11, None, 2},
    {HappoKing, 90, 0, King(Happo, "Happo King"), Happo, 11, None, 2},
    {FerociousDestroyer, 100, 2, {.name = "Ferocious Destroyer", .body = Body::Armored, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::GreatAxe, .back = Back::DragonWings, .cloth = kBlood, .armor = Colour(0x3b3030), .trim = kFire, .skin = Colour(0x7a3030), .hair = kBone, .size = 2.3f, .bulk = 1.3f}, RedMetalon, 12, Slam},
    {RassuKing, 110, 0, King(Rassu, "Rassu King"), Rassu, 8, None, 1.3f},
    {RedMetalonKing, 130, 0, King(RedMetalon, "Red Metalon King"), RedMetalon, 9, None, 1.8f},
    {GreenMetalonKing, 150, 0, King(GreenMetalon, "Green Metalon King"), GreenMetalon},
    {CruelHunter, 160, 2, {.name = "Cruel Hunter", .body = Body::Human, .hat = Hat::Feather, .face = Face::Mask, .weapon = Weapon::Crossbow, .back = Back::Quiver, .mount = Mount::Boar, .cloth = kMoss, .armor = Colour(0x4a3b36), .trim = Colour(0xd04a3a), .skin = Colour(0xb08a6c), .hair = kNight, .size = 1.9f}, BanditCavalry, 18},
    {PurpleMetalonKing, 170, 0, King(PurpleMetalon, "Purple Metalon King"), RedMetalon},
    {BanditKingCavin, 190, 0, {.name = "Bandit King Cavin", .body = Body::Brute, .hat = Hat::Bandana, .face = Face::Beard, .weapon = Weapon::GreatAxe, .back = Back::Cape, .cloth = kTeal, .armor = Colour(0x4a3b36), .trim = kKingsGold, .skin = Colour(0xc39a7c), .hair = Colour(0x5a2a20), .size = 1.9f, .bulk = 1.25f, .hasCrown = true}, BanditSpearman, 14},
    {BanditKingJavel, 210, 0, {.name = "Bandit King Javel", .body = Body::Human, .hat = Hat::Bald, .face = Face::Mask, .weapon = Weapon::Sword, .offhand = Offhand::Sword, .back = Back::Cape, .mount = Mount::Wolf, .cloth = Colour(0x39404e), .armor = Colour(0x4a3b36), .trim = kKingsGold, .skin = Colour(0x9a7458), .size = 1.8f, .hasCrown = true}, BanditCavalry, 12},
    {StoneGolem, 215, 2, {.name = "Stone Golem", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x7d7668), .trim = Colour(0xffc04a), .skin = Colour(0x8a8272), .size = 2.5f, .bulk = 1.25f}, StoneMonster, 7, Slam, 1.6f},
    {MakintoKing, 230, 1, King(Makinto, "Makinto King"), Makinto},
    {RedDragonKing, 250, 1, King(RedDragon, "Red Dragon King"), RedDragon},
    {WaterGolem, 255, 2, {.name = "Water Golem", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x2f7aa8), .trim = Colour(0x9ff0ff), .skin = Colour(0x3f90ba), .size = 2.5f, .bulk = 1.2f}, StoneMonster, 8, Slam, 1.6f},
    {GreenDragonKing, 270, 1, King(GreenDragon, "Green Dragon King"), GreenDragon},
    {BlueDragonKing, 290, 1, King(BlueDragon, "Blue Dragon King"), BlueDragon},
    {IceGolem, 295, 2, {.name = "Ice Golem", .body = Body::Stone, .hat = Hat::Ice, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x8cc4de), .trim = Colour(0xe0fbff), .skin = Colour(0xa8d8ea), .size = 2.5f, .bulk = 1.2f}, StoneMonster, 9, Slam, 1.6f},
    {PurpleDragonKing, 330, 1, King(PurpleDragon, "Purple Dragon King"), PurpleDragon},
    {BlackDragonKing, 350, 1, King(BlackDragon, "Black Dragon King"), BlackDragon},
    {FireDragon, 360, 2, {.name = "Fire Dragon", .body = Body::Dragon, .cloth = Colour(0xd04a1e), .armor = Colour(0x5a2320), .trim = Colour(0xffc23c), .skin = Colour(0xff8a30), .size = 2.5f}, BlackDragon, 20},
    {ZicKing, 370, 0, King(Zic, "Zic King"), Zic, 12, Slam},
    {KarakaKing, 390, 1, King(Karaka, "Karaka King"), Karaka},
    {ImplingKing, 410, 0, King(Impling, "Impling King"), Impling, 6, Slam},
    {Kaal, 430, 0, {.name = "Kaal", .body = Body::Spirit, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Scythe, .back = Back::BatWings, .cloth = Colour(0x2b3550), .armor = kNight, .trim = kFrost, .skin = kBone, .size = 2.3f}, Rassu, 24},
    {Das, 450, 0, {.name = "Das", .body = Body::Armored, .hat = Hat::Flame, .face = Face::Skull, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kNight, .armor = Colour(0x40303a), .trim = kFire, .skin = kBone, .size = 2.3f, .bulk = 1.15f}, Zic, 20, Slam},
    {Mott, 470, 0, {.name = "Mott", .body = Body::Robed, .hat = Hat::Crown, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .offhand = Offhand::Book, .back = Back::DragonWings, .cloth = Colour(0x3c1f52), .armor = kNight, .trim = kSoul, .skin = kPale, .hair = kNight, .size = 2.3f}, FanaticMage, 24, Volley},
    {DKing, 480, 2, King(D, "D King"), D, 7},
    {EnhancedDKing, 490, 2, King(EnhancedD, "Enhanced D King"), EnhancedD, 7},
    {SuperiorDKing, 500, 2, King(SuperiorD, "Superior D King"), SuperiorD, 7},
    {StoneMonsterKing, 510, 2, King(StoneMonster, "Stone Monster King"), StoneMonster, 5, Slam},
    {DXKing, 515, 2, King(DX, "DX King"), DX, 6},
    {EnhancedDXKing, 520, 2, King(EnhancedDX, "Enhanced DX King"), EnhancedDX, 6},
    {SuperiorDXKing, 525, 2, King(SuperiorDX, "Superior DX King"), SuperiorDX, 6},
};
// clang-format on
static_assert(std::ranges::equal(kBossKinds, std::views::iota(0, kBosses), {}, &BossKind::boss),
              "The rows must be in the order of the enumerators.");
static_assert(std::ranges::is_sorted(kBossKinds, {}, &BossKind::day),
              "The bosses must be in the order of their days.");
static_assert(std::ranges::none_of(
                  kBossKinds, [](int kind) { return kKinds[kind].row.behaviour == Bomber; }, &BossKind::kind),
              "A boss must not blow itself up.");
static_assert(std::ranges::none_of(
                  kBossKinds, [](int day) { return std::ranges::count(kKinds, day, &EnemyKind::day) > 0; },
                  &BossKind::day),
              "A new kind and a new boss must not come on the same day.");

// A rim light keeps dark figures apart from a dark background. Their sleeves are a little lighter than their
// clothes.
constexpr FigureLook WithRimLightAndSleeves(FigureLook look) {
  look.rimLight = Colour(0xcfc4ff, 0.16f);
  look.sleeves = look.cloth.Lighter(0.12f);
  return look;
}

template <class Kind, size_t N>
constexpr std::array<FigureLook, N> LooksOf(const Kind (&kinds)[N]) {
  std::array<FigureLook, N> looks;
  for (size_t i = 0; i < N; ++i) looks[i] = WithRimLightAndSleeves(kinds[i].look);
  return looks;
}
constexpr auto kLooks = LooksOf(kKinds);
constexpr auto kBossLooks = LooksOf(kBossKinds);

constexpr drask::EnemyData::Type TypeOf(const EnemyRow& row) {
  return row.behaviour == Bomber       ? drask::EnemyData::Suicide
         : row.shot == EnemyShot::None ? drask::EnemyData::Melee
                                       : drask::EnemyData::Ranged;
}

constexpr auto kEnemyData = [] {
  std::array<drask::EnemyData::DraskData, kEnemyKinds> data;
  for (size_t i = 0; i < data.size(); ++i) {
    const EnemyKind& kind = kKinds[i];
    data[i] = {kind.look.name, kind.Class, TypeOf(kind.row), kind.day, kind.introCamera};
  }
  return data;
}();
constexpr auto kBossData = [] {
  std::array<drask::EnemyData::DraskData, kBosses> data;
  for (size_t i = 0; i < data.size(); ++i) {
    const BossKind& boss = kBossKinds[i];
    data[i] = {boss.look.name, "", TypeOf(kKinds[boss.kind].row), boss.day, boss.introCamera};
  }
  return data;
}();

}  // namespace

std::span<const EnemyKind> EnemyKinds() { return kKinds; }
std::span<const FigureLook> EnemyLooks() { return kLooks; }
std::span<const FigureLook> BossLooks() { return kBossLooks; }
drask::EnemyData::List EnemyDataList() { return kEnemyData; }
drask::EnemyData::List BossDataList() { return kBossData; }

namespace {

constexpr float kRunnerShotFactor = 0.4f;  // on the damage of runners, whose shots all hit the wall

// Factors on the kind's stats; two are added instead.
struct RoleFactors {
  float hp, damage;
  int moveSpeed = 0;  // added
  float armor = 0;    // added
  float exp = 1;
};
constexpr RoleFactors kRoleFactors[] = {
    {1, 1},                     // Normal
    {0.45f, 0.6f, +3},          // Runner
    {6, 2.5f, -1, 20, 4},       // Brute
    {0.55f, 0.7f},              // Archer
    {0.5f, 0.6f, +1},           // Flyer
    {1.8f, 0.6f, 0, 50, 1},     // Shield
    {0.6f, 4, +2},              // Bomber
    {1.3f, 1.2f, +4},           // Rider
    {0.2f, 0.3f, +1, 0, 0.7f},  // Weakling: dies from one hit
    {1, 1, +1},                 // Minion: weak, but survives some hits; see MakeMinion
};
static_assert(std::size(kRoleFactors) == kEnemyRoles);
constexpr int kMinMoveSpeed = 3;

void AdaptToRole(EnemyRow& row, EnemyRole role) {
  constexpr float kBowRange = 14, kLongRangeLimit = 18, kClubRange = 3.5f;
  constexpr float kMaxBlastDamage = 6;
  const bool isGroundOrHeroHunter = row.behaviour == Ground || row.behaviour == HeroHunter;
  switch (role) {
    case EnemyRole::Runner:
      if (row.behaviour == Ground) row.behaviour = StraightToCastle;
      if (row.shot != S::None) row.stats.damageFactor *= kRunnerShotFactor;
      return;
    case EnemyRole::Brute:
      // Brutes on the ground fight in melee, except those of kinds that shoot farther than kLongRangeLimit.
      if (!isGroundOrHeroHunter || row.stats.range > kLongRangeLimit) return;
      row.shot = S::None;
      row.stats.range = std::min(row.stats.range, kClubRange);
      return;
    case EnemyRole::Archer:
      if (row.shot == S::None) row.shot = S::DarkArrow;
      row.stats.range = std::max(row.stats.range, kBowRange);
      if (row.behaviour == Bomber) row.behaviour = Ground;
      return;
    case EnemyRole::Flyer:
      row.behaviour = FlyingStraightToCastle;
      return;
    case EnemyRole::Bomber:
      if (!isGroundOrHeroHunter) return;
      row.behaviour = Bomber;
      row.shot = S::None;
      row.stats.damageFactor = std::min(row.stats.damageFactor, kMaxBlastDamage);
      row.stats.range = 2.5f;
      return;
    case EnemyRole::Rider:
      if (isGroundOrHeroHunter) row.behaviour = HeroHunter;
      return;
    default:
      return;
  }
}

// Minions of all kinds do the same damage, but later kinds have more hit points, because the castle's defense
// grows faster than the enemies' level.
void MakeMinion(EnemyRow& row, int kind) {
  row.behaviour = StraightToCastle;  // if they fought soldiers, they would block each other for minutes
  row.shot = S::None;
  row.splash = row.poison = row.deArmor = 0;
  row.stats.hpFactor = 0.3f + 0.03f * static_cast<float>(kind);
  row.stats.damageFactor = 0.2f;
  row.stats.armor = 0;
  row.stats.range = 2.5f;
  row.stats.attackSpeed = 0.18f;
  // Each minion gives little experience, as there are many of them.
  row.stats.exp = kind < Zic ? 1 : 2;
}

}  // namespace

bool HasRole(int kind, EnemyRole role) {
  // Minions are ordinary ground units, but no large ones; `introCamera` tells which kinds are large.
  if (role == EnemyRole::Minion) return kKinds[kind].introCamera == 0 && kKinds[kind].row.behaviour == Ground;
  const bool needsGround = role == EnemyRole::Bomber || role == EnemyRole::Rider || role == EnemyRole::Shield;
  return SuitsRole(kKinds[kind].look, role) && !(needsGround && Flies(kKinds[kind].row.behaviour));
}

EnemyRow EnemyRowOf(int kind, EnemyRole role) {
  EnemyRow row = kKinds[kind].row;
  if (role == EnemyRole::Normal) return row;
  const RoleFactors& factors = kRoleFactors[static_cast<size_t>(role)];
  row.stats.hpFactor *= factors.hp;
  row.stats.damageFactor *= factors.damage;
  row.stats.moveSpeed = std::max(row.stats.moveSpeed + factors.moveSpeed, kMinMoveSpeed);
  row.stats.armor += factors.armor;
  row.stats.exp = std::max(1, static_cast<int>(static_cast<float>(row.stats.exp) * factors.exp));
  AdaptToRole(row, role);
  if (role == EnemyRole::Minion) MakeMinion(row, kind);
  return row;
}

FigureLook EnemyLookOf(int kind, EnemyRole role) {
  FigureLook look = LookInRole(kLooks[kind], role);
  // Flying kinds keep their wings in the other roles, too.
  if (role != EnemyRole::Flyer && Flies(kKinds[kind].row.behaviour)) look.back = kLooks[kind].back;
  return look;
}

EnemyRow BossRowOf(int boss) {
  const BossKind& bossKind = kBossKinds[boss];
  EnemyRow row = kKinds[bossKind.kind].row;
  row.stats.hpFactor *= bossKind.hpFactor;
  row.stats.damageFactor *= bossKind.damageFactor;
  row.stats.armor += 60;
  row.stats.moveSpeed = std::min(row.stats.moveSpeed, 4);
  row.stats.exp *= 6;
  if (row.shot == EnemyShot::None) {
    row.stats.range += 1.5f;
    row.splash = std::max(row.splash, 3.0f);
  }
  row.skill = bossKind.skill;
  return row;
}

}  // namespace content
