// The Drask and whoever marches with them: cold, dark colours, and one that shines.
#include "content/figures/Looks.h"

namespace content {
namespace {

constexpr Colour kViolet{0x4b3a66}, kNight{0x2e2a40}, kTeal{0x2f5560}, kMoss{0x43582f}, kBlood{0x7a2a38},
    kAsh{0x5b5a66}, kIron{0x4a4f5c}, kPale{0xa9a3b8}, kAcid{0xa8e04a}, kFire{0xff8a3c}, kFrost{0x8fd8ff},
    kSoul{0xc07aff}, kBone{0xd6ceb6};

// A look a line.
// clang-format off
constexpr FigureLook kEnemies[] = {
    {.name = "Conster", .body = Body::Imp, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::Sword, .cloth = kNight, .armor = kIron, .trim = Colour(0xff6a5a), .skin = Colour(0x6a5590), .hair = kPale, .size = 0.92f},
    {.name = "Gant", .body = Body::Ant, .cloth = kNight, .armor = kMoss, .trim = kAcid, .size = 0.95f},
    {.name = "Crank", .body = Body::Imp, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::Dagger, .back = Back::BatWings, .cloth = kNight, .armor = kIron, .trim = Colour(0xffd34a), .skin = kBlood, .hair = kNight, .size = 0.74f},
    {.name = "Fat", .body = Body::Brute, .hat = Hat::GreatHelm, .weapon = Weapon::GreatAxe, .cloth = kBlood, .armor = kIron, .trim = Colour(0x9c5a4a), .skin = Colour(0x7b8a72), .size = 1.25f, .bulk = 1.45f},
    {.name = "Salum", .body = Body::Spider, .cloth = kNight, .armor = kViolet, .trim = Colour(0xff5a7a), .size = 1.0f},
    {.name = "Happo", .body = Body::Brute, .hat = Hat::Mohawk, .face = Face::Tusks, .weapon = Weapon::Axe, .offhand = Offhand::Axe, .back = Back::Spikes, .cloth = kNight, .armor = kBlood, .trim = kBone, .skin = kTeal, .hair = Colour(0xc04a3a), .size = 1.1f, .bulk = 1.15f},
    {.name = "Rassu", .body = Body::Bones, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Scythe, .cloth = kNight, .armor = kIron, .trim = kSoul, .skin = kBone},
    {.name = "Red Metalon", .body = Body::Beetle, .cloth = kNight, .armor = Colour(0x9a2f35), .trim = kFire, .size = 1.0f},
    {.name = "Green Metalon", .body = Body::Beetle, .cloth = kNight, .armor = Colour(0x3f7a45), .trim = kAcid, .size = 1.05f},
    {.name = "Purple Metalon", .body = Body::Beetle, .back = Back::Boiler, .cloth = kNight, .armor = Colour(0x6b3f96), .trim = kSoul, .size = 1.15f},
    {.name = "Bandit Spearman", .body = Body::Human, .hat = Hat::Bandana, .face = Face::Mask, .weapon = Weapon::Spear, .cloth = kTeal, .armor = Colour(0x4a3b36), .trim = Colour(0x8a3030), .skin = Colour(0xc39a7c), .hair = kNight},
    {.name = "Bandit Cavalry", .body = Body::Human, .hat = Hat::Hood, .face = Face::Mask, .weapon = Weapon::Sword, .mount = Mount::Wolf, .cloth = Colour(0x39404e), .armor = Colour(0x4a3b36), .trim = Colour(0x8a3030), .skin = Colour(0xc39a7c)},
    {.name = "Makinto", .body = Body::Armored, .hat = Hat::HornedHelm, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .back = Back::BatWings, .cloth = kBlood, .armor = Colour(0x33323f), .trim = Colour(0xd0503c), .skin = kNight, .size = 1.3f, .bulk = 1.2f},
    {.name = "Red Dragon", .body = Body::Dragon, .cloth = Colour(0x6b2028), .armor = Colour(0xa83236), .trim = Colour(0xffb04a), .skin = Colour(0xd88a5a)},
    {.name = "Green Dragon", .body = Body::Dragon, .cloth = Colour(0x2c5236), .armor = Colour(0x3f8048), .trim = kAcid, .skin = Colour(0xb8c27a)},
    {.name = "Blue Dragon", .body = Body::Dragon, .cloth = Colour(0x243f6e), .armor = Colour(0x3b68a8), .trim = kFrost, .skin = Colour(0xb4cbe0)},
    {.name = "Purple Dragon", .body = Body::Dragon, .cloth = Colour(0x40245e), .armor = Colour(0x6d3d9a), .trim = kSoul, .skin = Colour(0xc0a0cf), .size = 1.1f},
    {.name = "Black Dragon", .body = Body::Dragon, .cloth = Colour(0x1d1a28), .armor = Colour(0x34303f), .trim = Colour(0xff4a5a), .skin = Colour(0x6a6272), .size = 1.25f},
    {.name = "Zic", .body = Body::Brute, .hat = Hat::Bald, .face = Face::GlowingEyes, .weapon = Weapon::Fists, .back = Back::Spikes, .cloth = kNight, .armor = Colour(0x59627a), .trim = kFrost, .skin = Colour(0x53708a), .size = 1.15f, .bulk = 1.3f},
    {.name = "Karaka", .body = Body::Imp, .hat = Hat::Goggles, .face = Face::Tusks, .weapon = Weapon::Torch, .back = Back::Boiler, .cloth = kNight, .armor = kBlood, .trim = kFire, .skin = kMoss, .hair = kNight, .size = 0.95f},
    {.name = "Impling", .body = Body::Imp, .hat = Hat::Horns, .face = Face::Tusks, .weapon = Weapon::Mace, .cloth = kBlood, .armor = kIron, .trim = kBone, .skin = Colour(0x8a4058), .hair = kBone, .size = 1.7f, .bulk = 1.25f},
    {.name = "Fanatic Archer", .body = Body::Human, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kViolet, .armor = kIron, .trim = kSoul, .skin = kNight},
    {.name = "Fanatic Shieldman", .body = Body::Armored, .hat = Hat::GreatHelm, .weapon = Weapon::Mace, .offhand = Offhand::TowerShield, .cloth = kViolet, .armor = kIron, .trim = kSoul, .skin = kNight, .bulk = 1.1f},
    {.name = "Fanatic Mage", .body = Body::Robed, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .cloth = kViolet, .armor = kNight, .trim = kSoul, .skin = kNight},
    {.name = "D", .body = Body::Catapult, .cloth = Colour(0x4a3a3c), .armor = kIron, .trim = kAcid, .size = 1.3f},
    {.name = "Enhanced D", .body = Body::Catapult, .back = Back::Spikes, .cloth = Colour(0x3a3448), .armor = kViolet, .trim = kFrost, .size = 1.4f},
    {.name = "Superior D", .body = Body::Catapult, .back = Back::Blades, .cloth = Colour(0x2c2430), .armor = kBlood, .trim = kFire, .size = 1.5f},
    {.name = "Stone Monster", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .cloth = kAsh, .armor = Colour(0x6d7078), .trim = kFrost, .skin = Colour(0x7b7e86), .size = 1.45f, .bulk = 1.2f},
    {.name = "DX", .body = Body::Ballista, .cloth = Colour(0x4a3a3c), .armor = kIron, .trim = kAcid, .size = 1.4f},
    {.name = "Enhanced DX", .body = Body::Ballista, .back = Back::Spikes, .cloth = Colour(0x3a3448), .armor = kViolet, .trim = kFrost, .size = 1.5f},
    {.name = "Superior DX", .body = Body::Ballista, .back = Back::Blades, .cloth = Colour(0x2c2430), .armor = kBlood, .trim = kFire, .size = 1.6f},
};

constexpr Colour kGold{0xe9b645};

// A king is one of his kind, larger, robed and crowned.
constexpr FigureLook King(int kind, std::string_view name) {
  FigureLook king = kEnemies[kind];
  king.name = name;
  king.size *= 1.9f;
  king.isKing = true;
  if (king.back == Back::None) king.back = Back::Cape;
  return king;
}

constexpr FigureLook kBosses[] = {
    King(0, "Conster King"), King(1, "Gant King"), King(2, "Crank King"), King(3, "Fat King"), King(4, "Salum King"), King(5, "Happo King"),
    {.name = "Ferocious Destroyer", .body = Body::Armored, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::GreatAxe, .back = Back::DragonWings, .cloth = kBlood, .armor = Colour(0x3b3030), .trim = kFire, .skin = Colour(0x7a3030), .hair = kBone, .size = 2.3f, .bulk = 1.3f},
    King(6, "Rassu King"), King(7, "Red Metalon King"), King(8, "Green Metalon King"),
    {.name = "Cruel Hunter", .body = Body::Human, .hat = Hat::Feather, .face = Face::Mask, .weapon = Weapon::Crossbow, .back = Back::Quiver, .mount = Mount::Boar, .cloth = kMoss, .armor = Colour(0x4a3b36), .trim = Colour(0xd04a3a), .skin = Colour(0xb08a6c), .hair = kNight, .size = 1.9f},
    King(9, "Purple Metalon King"),
    {.name = "Bandit King Cavin", .body = Body::Brute, .hat = Hat::Bandana, .face = Face::Beard, .weapon = Weapon::GreatAxe, .back = Back::Cape, .cloth = kTeal, .armor = Colour(0x4a3b36), .trim = kGold, .skin = Colour(0xc39a7c), .hair = Colour(0x5a2a20), .size = 1.9f, .bulk = 1.25f, .isKing = true},
    {.name = "Bandit King Javel", .body = Body::Human, .hat = Hat::Bald, .face = Face::Mask, .weapon = Weapon::Sword, .offhand = Offhand::Sword, .back = Back::Cape, .mount = Mount::Wolf, .cloth = Colour(0x39404e), .armor = Colour(0x4a3b36), .trim = kGold, .skin = Colour(0x9a7458), .size = 1.8f, .isKing = true},
    {.name = "Stone Golem", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x7d7668), .trim = Colour(0xffc04a), .skin = Colour(0x8a8272), .size = 2.5f, .bulk = 1.25f},
    King(12, "Makinto King"), King(13, "Red Dragon King"),
    {.name = "Water Golem", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x2f7aa8), .trim = Colour(0x9ff0ff), .skin = Colour(0x3f90ba), .size = 2.5f, .bulk = 1.2f},
    King(14, "Green Dragon King"), King(15, "Blue Dragon King"),
    {.name = "Ice Golem", .body = Body::Stone, .hat = Hat::Ice, .face = Face::GlowingEyes, .weapon = Weapon::None, .armor = Colour(0x8cc4de), .trim = Colour(0xe0fbff), .skin = Colour(0xa8d8ea), .size = 2.5f, .bulk = 1.2f},
    King(16, "Purple Dragon King"), King(17, "Black Dragon King"),
    {.name = "Fire Dragon", .body = Body::Dragon, .cloth = Colour(0xd04a1e), .armor = Colour(0x5a2320), .trim = Colour(0xffc23c), .skin = Colour(0xff8a30), .size = 2.5f},
    King(18, "Zic King"), King(19, "Karaka King"), King(20, "Impling King"),
    {.name = "Kaal", .body = Body::Spirit, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Scythe, .back = Back::BatWings, .cloth = Colour(0x2b3550), .armor = kNight, .trim = kFrost, .skin = kBone, .size = 2.3f},
    {.name = "Das", .body = Body::Armored, .hat = Hat::Flame, .face = Face::Skull, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kNight, .armor = Colour(0x40303a), .trim = kFire, .skin = kBone, .size = 2.3f, .bulk = 1.15f},
    {.name = "Mott", .body = Body::Robed, .hat = Hat::Crown, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .offhand = Offhand::Book, .back = Back::DragonWings, .cloth = Colour(0x3c1f52), .armor = kNight, .trim = kSoul, .skin = kPale, .hair = kNight, .size = 2.3f},
    King(24, "D King"), King(25, "Enhanced D King"), King(26, "Superior D King"), King(27, "Stone Monster King"),
    King(28, "DX King"), King(29, "Enhanced DX King"), King(30, "Superior DX King"),
};
// clang-format on

static_assert(std::size(kEnemies) == 31 && std::size(kBosses) == 37);

}  // namespace

std::span<const FigureLook> EnemyLooks() { return kEnemies; }
std::span<const FigureLook> BossLooks() { return kBosses; }

}  // namespace content
