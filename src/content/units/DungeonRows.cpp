#include "content/units/DungeonRows.h"

#include <ranges>

#include "content/figures/Looks.h"
#include "game/text/Lang.h"

namespace content {
namespace {

using enum CombatRole;
using enum BossSkill;
using namespace monster;
using L = drask::Lang;
using S = EnemyShot;

// Bone, leather and linen. What glows is green in the crypt, and light blue in the desert.
constexpr Colour kShroud{0x6a5a4a}, kRust{0x8a5a3c}, kCryptGlow{0x8affb0}, kTombNight{0x2c2836},
    kGoblin{0x7fa848}, kLinen{0xd8c89c}, kTombGold{0xe0a83c}, kDesertGlow{0x6fe0ff};

// The numbers are explained at EnemyRow and EnemyKindStats. A monster is about as strong as a Conster, the
// first kind of Drask, and a little stronger with each grade.
constexpr float GradeFactor(int grade) { return 1 + 0.15f * static_cast<float>(grade); }
constexpr EnemyRow MeleeRow(int grade) {
  return {{0.56f * GradeFactor(grade), 0.45f * GradeFactor(grade), 0, 4, 2.5f, 0.7f, 1}};
}
constexpr EnemyRow RiderRow(int grade) {
  return {{0.5f * GradeFactor(grade), 0.42f * GradeFactor(grade), 0, 7, 3, 0.7f, 1},
          EnemyBehaviour::HeroHunter};
}
constexpr EnemyRow ArcherRow(int grade, EnemyShot shot = S::DarkArrow) {
  return {{0.42f * GradeFactor(grade), 0.42f * GradeFactor(grade), 0, 4, 13, 0.6f, 1},
          EnemyBehaviour::Ground,
          shot};
}
constexpr EnemyRow MageRow(EnemyShot shot) {
  return {{0.6f, 0.75f, 0, 4, 12, 0.45f, 1}, EnemyBehaviour::Ground, shot};
}
// A floor's boss. It replaces a part of the floor's last squad, and is about as strong as that part.
constexpr EnemyRow BossRow(BossSkill skill) {
  return {{3.6f, 1.3f, 20, 4, 4, 0.5f, 4},
          EnemyBehaviour::Ground,
          S::None,
          /*splash=*/3,
          /*poison=*/0,
          /*deArmor=*/0,
          /*weakeningStatNumber=*/0,
          skill};
}

// The monster, name, grade, combat role, isBoss; then the look and the EnemyRow.
// clang-format off
constexpr DungeonMonster kPlainMonsters[] = {
    {Drudge, &L::Skeleton, 0, Tanker, false,
     {.name = "Skeleton Drudge", .body = Body::Bones, .hat = Hat::None, .face = Face::Skull, .weapon = Weapon::Pick, .cloth = kShroud, .armor = kRust, .trim = kRust, .skin = kBone, .size = 0.95f},
     MeleeRow(0)},
    {Footman, &L::Skeleton, 1, Tanker, false,
     {.name = "Skeleton Footman", .body = Body::Bones, .hat = Hat::Helm, .face = Face::Skull, .offhand = Offhand::RoundShield, .cloth = Colour(0x8a4a34), .armor = kRust, .trim = Colour(0xb08a50), .skin = kBone},
     MeleeRow(1)},
    {Axeman, &L::Skeleton, 2, Tanker, false,
     {.name = "Skeleton Axeman", .body = Body::Bones, .hat = Hat::HornedHelm, .face = Face::Skull, .weapon = Weapon::Axe, .offhand = Offhand::TowerShield, .cloth = Colour(0x3f5a80), .armor = Colour(0x6c7484), .trim = Colour(0xa8b4c4), .skin = kBone, .size = 1.05f},
     MeleeRow(2)},
    {Knight, &L::Skeleton, 3, Tanker, false,
     {.name = "Skeleton Knight", .body = Body::Armored, .hat = Hat::Crest, .face = Face::Skull, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = Colour(0x5c3a7a), .armor = Colour(0x747888), .trim = Colour(0xc8a860), .skin = kBone, .size = 1.1f},
     MeleeRow(3)},
    {SkeletonArcher, &L::Skeleton, 1, Archer, false,
     {.name = "Skeleton Archer", .body = Body::Bones, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = Colour(0x4f6a48), .armor = kRust, .trim = Colour(0xb08a50), .skin = kBone, .size = 0.95f},
     ArcherRow(1)},
    {Crossbowman, &L::Skeleton, 2, Archer, false,
     {.name = "Skeleton Crossbowman", .body = Body::Bones, .hat = Hat::Kabuto, .face = Face::Skull, .weapon = Weapon::Crossbow, .back = Back::Quiver, .cloth = Colour(0x39566a), .armor = Colour(0x6c7484), .trim = Colour(0xa8b4c4), .skin = kBone},
     ArcherRow(2)},
    {Warlock, &L::Skeleton, 3, Mage, false,
     {.name = "Skeleton Warlock", .body = Body::Robed, .hat = Hat::WizardHat, .face = Face::Skull, .weapon = Weapon::OrbStaff, .cloth = Colour(0x3d3a5c), .armor = Colour(0x8a7a58), .trim = kCryptGlow, .skin = kBone},
     MageRow(S::DarkBolt)},
    {SkeletonKing, &L::SkeletonKing, 3, Tanker, true,
     {.name = "Skeleton King of the Crypt", .body = Body::Bones, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = Colour(0x7a2438), .armor = Colour(0xb08a40), .trim = kCryptGlow, .skin = kBone, .size = 2.1f, .bulk = 1.25f, .hasCrown = true},
     BossRow(Slam)},
    {Thief, &L::Gobline, 0, Tanker, false,
     {.name = "Goblin Thief", .body = Body::Imp, .hat = Hat::Bandana, .face = Face::Plain, .weapon = Weapon::Dagger, .cloth = Colour(0x7a5a38), .armor = Colour(0x5a4630), .trim = Colour(0xc04a34), .skin = kGoblin, .hair = kTombNight, .size = 0.72f},
     MeleeRow(0)},
    {Brawler, &L::Gobline, 1, Tanker, false,
     {.name = "Goblin Brawler", .body = Body::Imp, .hat = Hat::Mohawk, .face = Face::Tusks, .weapon = Weapon::Mace, .offhand = Offhand::RoundShield, .cloth = Colour(0x8a4a30), .armor = Colour(0x6a5236), .trim = Colour(0xd09a40), .skin = kGoblin, .hair = Colour(0xd05a2a), .size = 0.82f},
     MeleeRow(1)},
    {Butcher, &L::Gobline, 2, Tanker, false,
     {.name = "Goblin Butcher", .body = Body::Imp, .hat = Hat::HornedHelm, .face = Face::Tusks, .weapon = Weapon::GreatAxe, .cloth = Colour(0x6a3434), .armor = Colour(0x7c7468), .trim = Colour(0xd0b060), .skin = Colour(0x5f8a3c), .size = 0.95f, .bulk = 1.2f},
     MeleeRow(2)},
    {Wolfrider, &L::Gobline, 3, Tanker, false,
     {.name = "Goblin Wolfrider", .body = Body::Imp, .hat = Hat::Goggles, .face = Face::Tusks, .weapon = Weapon::Spear, .mount = Mount::Wolf, .cloth = Colour(0x8a5a2c), .armor = Colour(0x6a5236), .trim = Colour(0xe0a040), .skin = kGoblin, .hair = kTombNight, .size = 0.85f},
     RiderRow(3)},
    {GoblinArcher, &L::Gobline, 1, Archer, false,
     {.name = "Goblin Archer", .body = Body::Imp, .hat = Hat::Feather, .face = Face::Plain, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = Colour(0x4a6a34), .armor = Colour(0x5a4630), .trim = Colour(0xd8503a), .skin = kGoblin, .hair = kTombNight, .size = 0.76f},
     ArcherRow(1)},
    {Gunner, &L::Gobline, 2, Archer, false,
     {.name = "Goblin Gunner", .body = Body::Imp, .hat = Hat::TopHat, .face = Face::Tusks, .weapon = Weapon::Gun, .cloth = Colour(0x7a3a5a), .armor = Colour(0x5a4630), .trim = Colour(0xe0b050), .skin = kGoblin, .hair = kTombNight, .size = 0.8f},
     ArcherRow(2, S::Bullet)},
    {Shaman, &L::Gobline, 3, Mage, false,
     {.name = "Goblin Shaman", .body = Body::Imp, .hat = Hat::Leaves, .face = Face::Mask, .weapon = Weapon::RingStaff, .back = Back::Banner, .cloth = Colour(0xa84a30), .armor = Colour(0x5a4630), .trim = Colour(0x8af07a), .skin = kGoblin, .size = 0.86f},
     MageRow(S::Acid)},
    {GoblinKing, &L::GolbinKing, 3, Tanker, true,
     {.name = "Goblin King of the Crypt", .body = Body::Imp, .hat = Hat::None, .face = Face::Tusks, .weapon = Weapon::Mace, .back = Back::Cape, .cloth = Colour(0x9a2f3a), .armor = Colour(0xc09040), .trim = Colour(0xf0c050), .skin = Colour(0x6f9a3e), .size = 1.9f, .bulk = 1.4f, .hasCrown = true},
     BossRow(Slam)},
    {Minotaur, &L::Minotaur, 3, Tanker, true,
     {.name = "Minotaur", .body = Body::Brute, .hat = Hat::Bull, .face = Face::Snout, .weapon = Weapon::GreatAxe, .cloth = Colour(0x7a2c2c), .armor = Colour(0x5e6068), .trim = Colour(0xd0a050), .skin = Colour(0x8a5a3c), .hair = Colour(0x3a241a), .size = 2.1f, .bulk = 1.35f},
     BossRow(Slam)},
    {Sleeper, &L::Mummy, 0, Tanker, false,
     {.name = "Mummy Sleeper", .body = Body::Mummy, .hat = Hat::Bandages, .face = Face::GlowingEyes, .weapon = Weapon::None, .cloth = Colour(0x9a8a68), .armor = Colour(0x9a8a68), .trim = kDesertGlow, .skin = kLinen, .size = 0.95f},
     MeleeRow(0)},
    {Guard, &L::Mummy, 1, Tanker, false,
     {.name = "Mummy Guard", .body = Body::Mummy, .hat = Hat::Bandages, .face = Face::GlowingEyes, .weapon = Weapon::Spear, .offhand = Offhand::TowerShield, .cloth = Colour(0xb0583a), .armor = kTombGold, .trim = kDesertGlow, .skin = kLinen, .shieldColour = Colour(0xb0583a)},
     MeleeRow(1)},
    {Reaper, &L::Mummy, 2, Tanker, false,
     {.name = "Mummy Reaper", .body = Body::Mummy, .hat = Hat::Headcloth, .face = Face::GlowingEyes, .weapon = Weapon::Katana, .offhand = Offhand::Sword, .cloth = Colour(0x2c6a8c), .armor = kTombGold, .trim = kTombGold, .skin = kLinen, .size = 1.05f},
     MeleeRow(2)},
    {Executioner, &L::Mummy, 3, Tanker, false,
     {.name = "Mummy Executioner", .body = Body::Mummy, .hat = Hat::Jackal, .face = Face::GlowingEyes, .weapon = Weapon::GreatAxe, .cloth = Colour(0x7a2f50), .armor = kTombGold, .trim = kTombGold, .skin = Colour(0xb8a078), .size = 1.15f, .bulk = 1.15f},
     MeleeRow(3)},
    {MummyArcher, &L::Mummy, 1, Archer, false,
     {.name = "Mummy Archer", .body = Body::Mummy, .hat = Hat::Bandages, .face = Face::GlowingEyes, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = Colour(0x5a7a40), .armor = Colour(0x9a8a68), .trim = kDesertGlow, .skin = kLinen, .size = 0.95f},
     ArcherRow(1)},
    {Sunshot, &L::Mummy, 2, Archer, false,
     {.name = "Mummy Sunshot", .body = Body::Mummy, .hat = Hat::Headcloth, .face = Face::GlowingEyes, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = Colour(0xc07a2c), .armor = kTombGold, .trim = kTombGold, .skin = kLinen},
     ArcherRow(2)},
    {ChampionMummy, &L::ChampionMummy, 3, Tanker, false,
     {.name = "Champion Mummy", .body = Body::Mummy, .hat = Hat::Headcloth, .face = Face::GlowingEyes, .weapon = Weapon::Halberd, .back = Back::Cape, .cloth = Colour(0x23589a), .armor = kTombGold, .trim = kTombGold, .skin = kLinen, .size = 1.45f, .bulk = 1.2f},
     MeleeRow(3)},
    {Gaiga, &L::Gaiga, 3, Tanker, false,
     {.name = "Gaiga", .body = Body::Reptile, .hat = Hat::None, .face = Face::Snout, .weapon = Weapon::Axe, .offhand = Offhand::RoundShield, .back = Back::Spikes, .cloth = Colour(0x8a5a30), .armor = kTombGold, .trim = Colour(0xe8dcb0), .skin = Colour(0x5f8a52), .size = 1.45f, .bulk = 1.3f},
     MeleeRow(3)},
    {Troca, &L::Troca, 3, Mage, false,
     {.name = "Troca", .body = Body::Scorpion, .cloth = Colour(0x6a4630), .armor = Colour(0xb0702c), .trim = kDesertGlow, .size = 1.35f},
     MageRow(S::Spark)},
    {Bakira, &L::Bakira, 3, Tanker, false,
     {.name = "Bakira", .body = Body::Brute, .hat = Hat::Jackal, .face = Face::Snout, .weapon = Weapon::Claws, .cloth = Colour(0xa83a34), .armor = kTombGold, .trim = kTombGold, .skin = Colour(0x3c3a48), .size = 1.35f},
     MeleeRow(3)},
    {LordOfDesert, &L::LordDesert, 0, Tanker, true,
     {.name = "Lord of Desert", .body = Body::Spirit, .hat = Hat::Headcloth, .face = Face::GlowingEyes, .weapon = Weapon::Trident, .back = Back::FeatherWings, .cloth = Colour(0x2a6a9a), .armor = kTombGold, .trim = Colour(0xffcf4a), .skin = Colour(0x5ab0d8), .size = 2.2f, .bulk = 1.2f},
     BossRow(Volley)},
};

// The colours of enraged monsters: charred bones, red goblins, the desert's dead in violet.
struct RageColours {
  int firstMonster;  // in kPlainMonsters; the colours also hold for the following monsters
  Colour skin, light;
};
constexpr RageColours kRageColours[] = {{Sleeper, Colour(0x5c3a86), Colour(0xff6ad8)},
                           {Thief, Colour(0xc8382c), Colour(0xffc83a)},
                           {Drudge, Colour(0x2c262e), Colour(0xff7a2a)}};

constexpr FigureLook EnragedLook(int monster, std::string_view name, std::optional<Weapon> weapon = {}) {
  const RageColours& colours = *std::ranges::find_if(kRageColours, [=](const RageColours& candidate) { return monster >= candidate.firstMonster; });
  FigureLook look = kPlainMonsters[monster].look;
  look.name = name;
  look.size *= 1.15f;
  look.skin = look.skin.Mix(colours.skin, 0.75f);
  look.cloth = look.cloth.Mix(kTombNight, 0.55f);
  look.armor = look.armor.Mix(kTombNight, 0.5f);
  look.hair = look.trim = look.blade = colours.light;
  look.rimLight = colours.light.WithAlpha(0.25f);
  look.face = Face::GlowingEyes;
  if (look.back == Back::None) look.back = Back::Spikes;
  if (weapon) look.weapon = *weapon;
  return look;
}

constexpr DungeonMonster kEnragedMonsters[] = {
    {EnragedBoneThrower, &L::EnragedSkeleton, 1, Archer, false, EnragedLook(Drudge, "Enraged Bone Thrower", Weapon::None), ArcherRow(1, S::Knife)},
    {EnragedAxeman, &L::EnragedSkeleton, 2, Tanker, false, EnragedLook(Axeman, "Enraged Skeleton Axeman"), MeleeRow(2)},
    {EnragedKnight, &L::EnragedSkeleton, 3, Tanker, false, EnragedLook(Knight, "Enraged Skeleton Knight"), MeleeRow(3)},
    {EnragedSkeletonArcher, &L::EnragedSkeleton, 1, Archer, false, EnragedLook(SkeletonArcher, "Enraged Skeleton Archer"), ArcherRow(1)},
    {EnragedCrossbowman, &L::EnragedSkeleton, 2, Archer, false, EnragedLook(Crossbowman, "Enraged Skeleton Crossbowman"), ArcherRow(2)},
    {EnragedWarlock, &L::EnragedSkeleton, 3, Mage, false, EnragedLook(Warlock, "Enraged Skeleton Warlock"), MageRow(S::DarkBolt)},
    {EnragedSkeletonKing, &L::EnragedSkeletonKing, 3, Tanker, true, EnragedLook(SkeletonKing, "Enraged Skeleton King"), BossRow(Slam)},
    {EnragedThief, &L::EnragedGoblin, 0, Tanker, false, EnragedLook(Thief, "Enraged Goblin Thief"), MeleeRow(0)},
    {EnragedBrawler, &L::EnragedGoblin, 1, Tanker, false, EnragedLook(Brawler, "Enraged Goblin Brawler"), MeleeRow(1)},
    {EnragedButcher, &L::EnragedGoblin, 2, Tanker, false, EnragedLook(Butcher, "Enraged Goblin Butcher"), MeleeRow(2)},
    {EnragedWolfrider, &L::EnragedGoblin, 3, Tanker, false, EnragedLook(Wolfrider, "Enraged Goblin Wolfrider"), RiderRow(3)},
    {EnragedGoblinArcher, &L::EnragedGoblin, 1, Archer, false, EnragedLook(GoblinArcher, "Enraged Goblin Archer"), ArcherRow(1)},
    {EnragedGunner, &L::EnragedGoblin, 2, Archer, false, EnragedLook(Gunner, "Enraged Goblin Gunner"), ArcherRow(2, S::Bullet)},
    {EnragedShaman, &L::EnragedGoblin, 3, Mage, false, EnragedLook(Shaman, "Enraged Goblin Shaman"), MageRow(S::Acid)},
    {EnragedGoblinKing, &L::EnragedGoblinKing, 3, Tanker, true, EnragedLook(GoblinKing, "Enraged Goblin King"), BossRow(Slam)},
    {Cyclops, &L::Cyclops, 3, Tanker, true,
     {.name = "Cyclops", .body = Body::Brute, .hat = Hat::Bald, .face = Face::OneEye, .weapon = Weapon::Hammer, .back = Back::Spikes, .cloth = Colour(0x5a3a2c), .armor = Colour(0x5e6068), .trim = Colour(0xff7a2a), .skin = Colour(0xa8685a), .hair = Colour(0x3a241a), .size = 2.3f, .bulk = 1.4f},
     BossRow(Slam)},
    {EnragedSleeper, &L::EnragedMummy, 0, Tanker, false, EnragedLook(Sleeper, "Enraged Mummy Sleeper"), MeleeRow(0)},
    {EnragedGuard, &L::EnragedMummy, 1, Tanker, false, EnragedLook(Guard, "Enraged Mummy Guard"), MeleeRow(1)},
    {EnragedReaper, &L::EnragedMummy, 2, Tanker, false, EnragedLook(Reaper, "Enraged Mummy Reaper"), MeleeRow(2)},
    {EnragedExecutioner, &L::EnragedMummy, 3, Tanker, false, EnragedLook(Executioner, "Enraged Mummy Executioner"), MeleeRow(3)},
    {EnragedMummyArcher, &L::EnragedMummy, 1, Archer, false, EnragedLook(MummyArcher, "Enraged Mummy Archer"), ArcherRow(1)},
    {EnragedSunshot, &L::EnragedMummy, 2, Archer, false, EnragedLook(Sunshot, "Enraged Mummy Sunshot"), ArcherRow(2)},
    {EnragedChampionMummy, &L::EnragedChampionMummy, 3, Tanker, false, EnragedLook(ChampionMummy, "Enraged Champion Mummy"), MeleeRow(3)},
    {EnragedGaiga, &L::EnragedGaiga, 3, Tanker, false, EnragedLook(Gaiga, "Enraged Gaiga"), MeleeRow(3)},
    {EnragedTroca, &L::EnragedTroca, 3, Mage, false, EnragedLook(Troca, "Enraged Troca"), MageRow(S::Spark)},
    {EnragedBakira, &L::EnragedBakira, 3, Tanker, false, EnragedLook(Bakira, "Enraged Bakira"), MeleeRow(3)},
    {EnragedLordOfDesert, &L::EnragedLordDesert, 3, Tanker, true, EnragedLook(LordOfDesert, "Enraged Lord of Desert"), BossRow(Volley)},
};
constexpr EnemyRow kSmallTreasureGoblinRow{{0.2f, 0.025f, 0, 5, 2.5f, 0.7f, 1}},
    kFatTreasureGoblinRow{{1.2f, 0.05f, 0, 3, 3, 0.5f, 1}};
constexpr DungeonMonster kTreasureGoblins[] = {
    {GoldenGoblin, &L::Gobline, 0, Tanker, false,
     {.name = "Golden Goblin", .body = Body::Imp, .hat = Hat::Bandana, .face = Face::Plain, .weapon = Weapon::Dagger, .back = Back::Crystals, .cloth = Colour(0xb07a20), .armor = Colour(0xd8a030), .trim = Colour(0xffe06a), .skin = Colour(0xf0c040), .size = 0.8f},
     kSmallTreasureGoblinRow},
    {FatGoldenGoblin, &L::Gobline, 0, Tanker, true,
     {.name = "Fat Golden Goblin", .body = Body::Imp, .hat = Hat::TopHat, .face = Face::Tusks, .weapon = Weapon::Mace, .back = Back::Crystals, .cloth = Colour(0x8a3a30), .armor = Colour(0xd8a030), .trim = Colour(0xffe06a), .skin = Colour(0xf0c040), .size = 1.4f, .bulk = 1.6f},
     kFatTreasureGoblinRow},
    {JewelledGoblin, &L::Gobline, 0, Tanker, false,
     {.name = "Jewelled Goblin", .body = Body::Imp, .hat = Hat::Turban, .face = Face::Plain, .weapon = Weapon::Dagger, .back = Back::Crystals, .cloth = Colour(0x8a3aa0), .armor = Colour(0x6ad8ff), .trim = Colour(0xff7ac8), .skin = Colour(0x7ac0d8), .size = 0.8f},
     kSmallTreasureGoblinRow},
    {FatJewelledGoblin, &L::Gobline, 0, Tanker, true,
     {.name = "Fat Jewelled Goblin", .body = Body::Imp, .hat = Hat::Turban, .face = Face::Tusks, .weapon = Weapon::Mace, .back = Back::Crystals, .cloth = Colour(0xb03a80), .armor = Colour(0x6ad8ff), .trim = Colour(0xff7ac8), .skin = Colour(0x7ac0d8), .size = 1.4f, .bulk = 1.6f},
     kFatTreasureGoblinRow},
};
// clang-format on

// A rim light makes the monsters stand out from the dark background. Their sleeves are a little lighter than
// their clothes.
constexpr auto kMonsters = [] {
  std::array<DungeonMonster, kAllDungeonMonsters> monsters{};
  auto end = std::ranges::copy(kPlainMonsters, monsters.begin()).out;
  end = std::ranges::copy(kEnragedMonsters, end).out;
  std::ranges::copy(kTreasureGoblins, end);
  for (DungeonMonster& monster : monsters) {
    if (!monster.look.rimLight.a) monster.look.rimLight = Colour(0xffe0b0, 0.14f);
    monster.look.sleeves = monster.look.cloth.Lighter(0.12f);
  }
  return monsters;
}();
static_assert(std::ranges::equal(kMonsters, std::views::iota(0, kAllDungeonMonsters), {},
                                 &DungeonMonster::monster),
              "The rows must be in the order of the enumerators.");

}  // namespace

std::span<const DungeonMonster> DungeonMonsters() { return kMonsters; }

std::span<const FigureLook> DungeonMonsterLooks() {
  static const auto looks = [] {
    std::vector<FigureLook> monsterLooks;
    for (const DungeonMonster& monster : kMonsters) monsterLooks.push_back(monster.look);
    return monsterLooks;
  }();
  return looks;
}

}  // namespace content
