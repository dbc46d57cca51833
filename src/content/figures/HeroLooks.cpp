// The looks of the player's heroes, of animals and of the town's people. The heroes have clear colours; the
// player tells them apart by silhouette first and colour second.
#include "content/figures/Looks.h"
#include "game/core/HeroKinds.h"

namespace content {
namespace {

constexpr Colour kSteel{0xb4bcc6}, kGold{0xf0bd48}, kBronze{0xc08448}, kDark{0x3a3640}, kRed{0xc2412f},
    kOrange{0xdd7a2b}, kYellow{0xe6b93a}, kGreen{0x5a9442}, kTeal{0x2f968c}, kBlue{0x3a72b8}, kSky{0x6fb7e0},
    kPurple{0x8050a8}, kPink{0xd56a96}, kWhite{0xf2ecdd}, kBrown{0x8a5c38}, kCream{0xe9d3a4}, kSnow{0xdfe8ee},
    kFlame{0xff9a3a}, kFrost{0x9ae4ff}, kSpark{0xffe45c}, kVoid{0xb46cff}, kLeaf{0xa6e05a};
constexpr Colour kFair{0xf0c29c}, kTan{0xd49a6c}, kBrownSkin{0x96643f}, kGrey{0xb8b2ac};
constexpr Colour kBlack{0x2c2426}, kAuburn{0x96442a}, kBlond{0xe2b654}, kSilver{0xd6d6dc};

// One look per line.
// clang-format off
constexpr FigureLook kHeroes[] = {
    // Normal fighters.
    {.name = "Mangchi", .body = Body::Brute, .hat = Hat::Bald, .face = Face::Beard, .weapon = Weapon::Hammer, .cloth = kBrown, .armor = kBronze, .trim = kGold, .skin = kTan, .hair = kAuburn, .bulk = 1.1f},
    {.name = "Axeye", .body = Body::Human, .hat = Hat::HornedHelm, .face = Face::OneEye, .weapon = Weapon::Axe, .offhand = Offhand::RoundShield, .cloth = kRed, .armor = kSteel, .trim = kGold, .skin = kFair},
    {.name = "Dokki", .body = Body::Brute, .hat = Hat::Mohawk, .face = Face::Moustache, .weapon = Weapon::Axe, .offhand = Offhand::Axe, .cloth = kGreen, .armor = kBrown, .trim = kOrange, .skin = kTan, .hair = kOrange},
    {.name = "Shurac", .body = Body::Reptile, .hat = Hat::None, .face = Face::Snout, .weapon = Weapon::Spear, .offhand = Offhand::RoundShield, .cloth = kOrange, .armor = kBronze, .trim = kGold, .skin = Colour(0x6fa04c)},
    {.name = "Uradin", .body = Body::Armored, .hat = Hat::Hair, .weapon = Weapon::Hammer, .offhand = Offhand::KiteShield, .cloth = kBlue, .armor = kSnow, .trim = kGold, .skin = kFair, .hair = kBlond},
    {.name = "Slark", .body = Body::Reptile, .hat = Hat::Crest, .face = Face::Snout, .weapon = Weapon::Dagger, .offhand = Offhand::Dagger, .cloth = kTeal, .armor = kBronze, .trim = kYellow, .skin = Colour(0x4f94a0)},
    {.name = "Deep Knight", .body = Body::Armored, .hat = Hat::GreatHelm, .weapon = Weapon::Trident, .offhand = Offhand::RoundShield, .cloth = kTeal, .armor = Colour(0x5f93a8), .trim = kGold},
    {.name = "Zere", .body = Body::Human, .hat = Hat::LongHair, .weapon = Weapon::Sword, .offhand = Offhand::KiteShield, .back = Back::Cape, .cloth = kRed, .armor = kSteel, .trim = kGold, .skin = kFair, .hair = kAuburn},
    {.name = "Kai", .body = Body::Human, .hat = Hat::Bandana, .weapon = Weapon::Katana, .cloth = kOrange, .armor = kBrown, .trim = kRed, .skin = kFair, .hair = kBlack},
    {.name = "Ballak", .body = Body::Brute, .hat = Hat::Helm, .face = Face::Beard, .weapon = Weapon::Mace, .offhand = Offhand::TowerShield, .cloth = kPurple, .armor = kBronze, .trim = kGold, .skin = kBrownSkin, .hair = kBlack, .bulk = 1.15f},
    {.name = "Bench", .body = Body::Human, .hat = Hat::Hair, .face = Face::LongBeard, .weapon = Weapon::Hammer, .cloth = kBrown, .armor = kCream, .trim = kOrange, .skin = kFair, .hair = kAuburn, .size = 0.85f, .bulk = 1.25f},
    {.name = "Stone", .body = Body::Stone, .hat = Hat::None, .face = Face::GlowingEyes, .weapon = Weapon::Mace, .cloth = kBrown, .armor = Colour(0xb5a68a), .trim = kFlame, .skin = Colour(0xc4b698), .size = 1.1f},
    {.name = "Gedric", .body = Body::Armored, .hat = Hat::Helm, .face = Face::Moustache, .weapon = Weapon::Mace, .offhand = Offhand::RoundShield, .cloth = kYellow, .armor = kSteel, .trim = kBrown, .skin = kFair, .hair = kBrown},
    {.name = "Clark", .body = Body::Human, .hat = Hat::Broad, .weapon = Weapon::Crossbow, .back = Back::Quiver, .cloth = kBlue, .armor = kBrown, .trim = kYellow, .skin = kFair, .hair = kBlond},
    {.name = "Spears", .body = Body::Human, .hat = Hat::Crest, .weapon = Weapon::Sword, .offhand = Offhand::RoundShield, .cloth = kRed, .armor = kBronze, .trim = kGold, .skin = kTan, .hair = kBlack},
    {.name = "Cruise", .body = Body::Armored, .hat = Hat::WingedHelm, .weapon = Weapon::Sword, .offhand = Offhand::Sword, .cloth = kSky, .armor = kSnow, .trim = kGold, .skin = kFair},
    {.name = "Kenshin", .body = Body::Human, .hat = Hat::LongHair, .weapon = Weapon::Katana, .offhand = Offhand::Sword, .cloth = kWhite, .armor = kRed, .trim = kDark, .skin = kFair, .hair = kRed},
    {.name = "Tarion", .body = Body::Armored, .hat = Hat::Crown, .face = Face::Beard, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kOrange, .armor = kBronze, .trim = kGold, .skin = kTan, .hair = kBrown},
    // Unique and legendary.
    {.name = "Steam", .body = Body::Human, .hat = Hat::Goggles, .face = Face::Moustache, .weapon = Weapon::Crossbow, .back = Back::Boiler, .cloth = kBrown, .armor = kBronze, .trim = kGold, .skin = kFair, .hair = kAuburn},
    {.name = "Leonardo", .body = Body::Robed, .hat = Hat::Bandana, .face = Face::LongBeard, .weapon = Weapon::Wand, .offhand = Offhand::Book, .cloth = kBrown, .armor = kCream, .trim = kRed, .skin = kFair, .hair = kSilver},
    {.name = "Magnus", .body = Body::Robed, .hat = Hat::WizardHat, .face = Face::LongBeard, .weapon = Weapon::Staff, .cloth = kRed, .armor = kGold, .trim = kFlame, .skin = kFair, .hair = kSilver},
    {.name = "Ivor", .body = Body::Robed, .hat = Hat::Hood, .face = Face::Beard, .weapon = Weapon::RingStaff, .cloth = kSky, .armor = kSnow, .trim = kFrost, .skin = kFair, .hair = kWhite},
    {.name = "Zeus", .body = Body::Robed, .hat = Hat::Hair, .face = Face::LongBeard, .weapon = Weapon::Spear, .cloth = kWhite, .armor = kGold, .trim = kSpark, .skin = kTan, .hair = kSilver, .bulk = 1.15f},
    {.name = "Kaiser", .body = Body::Armored, .hat = Hat::WingedHelm, .face = Face::Moustache, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kRed, .armor = kGold, .trim = kWhite, .skin = kFair, .hair = kBlond, .size = 1.08f},
    {.name = "Warlock", .body = Body::Robed, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .offhand = Offhand::Book, .cloth = kPurple, .armor = kDark, .trim = kVoid, .skin = kGrey, .hair = kCream},
    {.name = "Bulk", .body = Body::Brute, .hat = Hat::Hair, .weapon = Weapon::Fists, .cloth = kPurple, .armor = Colour(0x4f8a3c), .trim = kYellow, .skin = Colour(0x74b054), .hair = kBlack, .size = 1.2f, .bulk = 1.35f},
    {.name = "Skull King", .body = Body::Bones, .hat = Hat::Crown, .face = Face::Skull, .weapon = Weapon::GreatSword, .back = Back::Cape, .cloth = kRed, .armor = kBronze, .trim = kGold, .skin = kCream, .hair = kCream},
    {.name = "Saurus", .body = Body::Reptile, .hat = Hat::Mohawk, .face = Face::Snout, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kTeal, .armor = kBrown, .trim = kYellow, .skin = Colour(0xd08a3c), .hair = kRed},
    {.name = "Slayer", .body = Body::Human, .hat = Hat::Hood, .face = Face::Mask, .weapon = Weapon::Crossbow, .back = Back::Blades, .cloth = kRed, .armor = kDark, .trim = kGold, .skin = kFair},
    {.name = "Emperor", .body = Body::Armored, .hat = Hat::Crown, .face = Face::LongBeard, .weapon = Weapon::Bow, .back = Back::Banner, .cloth = kYellow, .armor = kRed, .trim = kGold, .skin = kFair, .hair = kBlack},
    {.name = "Robin", .body = Body::Human, .hat = Hat::Feather, .face = Face::Moustache, .weapon = Weapon::Bow, .back = Back::Cape, .cloth = kGreen, .armor = kBrown, .trim = kRed, .skin = kFair, .hair = kAuburn},
    {.name = "Chaos", .body = Body::Spirit, .hat = Hat::Flame, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .cloth = kPurple, .armor = kRed, .trim = kFlame, .skin = kDark},
    {.name = "Snow Dragon", .body = Body::Reptile, .hat = Hat::Ice, .face = Face::Snout, .weapon = Weapon::OrbStaff, .back = Back::DragonWings, .cloth = kSky, .armor = kSnow, .trim = kFrost, .skin = Colour(0xc8e6f0)},
    {.name = "Thunder", .body = Body::Robed, .hat = Hat::Mohawk, .face = Face::GlowingEyes, .weapon = Weapon::Trident, .cloth = kBlue, .armor = kGold, .trim = kSpark, .skin = kTan, .hair = kSpark},
    {.name = "Hector", .body = Body::Armored, .hat = Hat::Crest, .weapon = Weapon::Sword, .back = Back::Cape, .cloth = kBlue, .armor = kBronze, .trim = kGold, .skin = kTan, .hair = kBlack, .size = 1.05f},
    {.name = "Saints", .body = Body::Robed, .hat = Hat::Mitre, .weapon = Weapon::RingStaff, .cloth = kWhite, .armor = kRed, .trim = kGold, .skin = kFair, .hair = kSilver},
    {.name = "Maul", .body = Body::Brute, .hat = Hat::Horns, .face = Face::Tusks, .weapon = Weapon::Hammer, .back = Back::Spikes, .cloth = kOrange, .armor = kBrown, .trim = kCream, .skin = Colour(0xa85a40), .hair = kCream, .size = 1.15f, .bulk = 1.2f},
    {.name = "Guan Yu", .body = Body::Armored, .hat = Hat::Helm, .face = Face::LongBeard, .weapon = Weapon::Halberd, .back = Back::Banner, .cloth = kGreen, .armor = kGold, .trim = kRed, .skin = Colour(0xd07858), .hair = kBlack, .size = 1.12f},
    {.name = "Grotesque", .body = Body::Imp, .hat = Hat::TopHat, .face = Face::OneEye, .weapon = Weapon::OrbStaff, .back = Back::BatWings, .cloth = kPurple, .armor = kDark, .trim = kLeaf, .skin = Colour(0x8a9a78), .hair = kBlack, .size = 1.05f},
    {.name = "Ashes", .body = Body::Armored, .hat = Hat::Flame, .face = Face::Visor, .weapon = Weapon::Sword, .offhand = Offhand::KiteShield, .cloth = kRed, .armor = Colour(0x6a5a58), .trim = kFlame, .skin = kDark},
    {.name = "Nacho", .body = Body::Brute, .hat = Hat::Bald, .face = Face::Mask, .weapon = Weapon::Fists, .back = Back::Cape, .cloth = kRed, .armor = kYellow, .trim = kWhite, .skin = kTan, .bulk = 1.25f},
    {.name = "Maginot", .body = Body::Armored, .hat = Hat::GreatHelm, .weapon = Weapon::Mace, .offhand = Offhand::TowerShield, .back = Back::Banner, .cloth = kBlue, .armor = kSteel, .trim = kRed, .size = 1.1f, .bulk = 1.2f},
    {.name = "Saladin", .body = Body::Armored, .hat = Hat::Turban, .face = Face::Beard, .weapon = Weapon::Sword, .offhand = Offhand::RoundShield, .mount = Mount::Horse, .cloth = kGreen, .armor = kGold, .trim = kYellow, .skin = kBrownSkin, .hair = kBlack, .mountColour = Colour(0x4a3628)},
    // Normal archers and mages.
    {.name = "Eyes", .body = Body::Human, .hat = Hat::Hood, .face = Face::OneEye, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kTeal, .armor = kBrown, .trim = kSky, .skin = kFair},
    {.name = "Finger", .body = Body::Human, .hat = Hat::Broad, .face = Face::Moustache, .weapon = Weapon::Gun, .cloth = kYellow, .armor = kBrown, .trim = kRed, .skin = kTan, .hair = kBlack},
    {.name = "Karrow", .body = Body::Human, .hat = Hat::Turban, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kPurple, .armor = kBronze, .trim = kGold, .skin = kBrownSkin, .hair = kBlack},
    {.name = "Siz", .body = Body::Human, .hat = Hat::Mohawk, .weapon = Weapon::Crossbow, .back = Back::Quiver, .cloth = kPink, .armor = kBrown, .trim = kYellow, .skin = kFair, .hair = kPink},
    {.name = "Nature", .body = Body::Wood, .hat = Hat::Leaves, .face = Face::GlowingEyes, .weapon = Weapon::RingStaff, .cloth = kGreen, .armor = kBrown, .trim = kLeaf, .skin = Colour(0xa07a50)},
    {.name = "Flash", .body = Body::Robed, .hat = Hat::Goggles, .weapon = Weapon::Wand, .cloth = kYellow, .armor = kRed, .trim = kSpark, .skin = kFair, .hair = kBlond},
    {.name = "Gloom", .body = Body::Robed, .hat = Hat::Hood, .face = Face::GlowingEyes, .weapon = Weapon::Staff, .offhand = Offhand::Lantern, .cloth = Colour(0x5f5a7e), .armor = kCream, .trim = kVoid, .skin = kDark},
    {.name = "Sage", .body = Body::Robed, .hat = Hat::Bald, .face = Face::LongBeard, .weapon = Weapon::RingStaff, .cloth = kOrange, .armor = kCream, .trim = kGold, .skin = kTan, .hair = kSilver},
    {.name = "Glacier", .body = Body::Robed, .hat = Hat::Ice, .face = Face::Beard, .weapon = Weapon::Staff, .cloth = kBlue, .armor = kSnow, .trim = kFrost, .skin = Colour(0xbfdcea), .hair = kWhite},
    {.name = "Adrian", .body = Body::Robed, .hat = Hat::LongHair, .weapon = Weapon::Staff, .offhand = Offhand::Orb, .cloth = kPink, .armor = kWhite, .trim = kGold, .skin = kFair, .hair = kBlond},
    // Unique and legendary.
    {.name = "Zion", .body = Body::Armored, .hat = Hat::LongHair, .weapon = Weapon::Hammer, .back = Back::FeatherWings, .cloth = kWhite, .armor = kGold, .trim = kSky, .skin = kBrownSkin, .hair = kSilver},
    {.name = "Ragnarok", .body = Body::Brute, .hat = Hat::HornedHelm, .face = Face::LongBeard, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kBlue, .armor = kBronze, .trim = kGold, .skin = kFair, .hair = kOrange},
    {.name = "Cerberus", .body = Body::Brute, .hat = Hat::Horns, .face = Face::Snout, .weapon = Weapon::Claws, .back = Back::Spikes, .cloth = kRed, .armor = kDark, .trim = kFlame, .skin = Colour(0x7a5040), .hair = kDark, .size = 1.15f},
    {.name = "NoName", .body = Body::Human, .hat = Hat::Hood, .face = Face::Mask, .weapon = Weapon::Katana, .back = Back::Blades, .cloth = Colour(0x6a6a74), .armor = kDark, .trim = kRed, .skin = kFair},
    {.name = "Vendetta", .body = Body::Human, .hat = Hat::TopHat, .face = Face::Moustache, .weapon = Weapon::Crossbow, .back = Back::Cape, .cloth = kDark, .armor = kRed, .trim = kWhite, .skin = kWhite, .hair = kBlack},
    {.name = "Imagine", .body = Body::Human, .hat = Hat::Feather, .weapon = Weapon::Bow, .back = Back::FeatherWings, .cloth = kPink, .armor = kSky, .trim = kSpark, .skin = kFair, .hair = kPurple},
    {.name = "TheKing", .body = Body::Armored, .hat = Hat::Crown, .face = Face::Beard, .weapon = Weapon::Sword, .back = Back::Cape, .mount = Mount::ArmoredHorse, .cloth = kPurple, .armor = kGold, .trim = kWhite, .skin = kFair, .hair = kBrown, .mountColour = kWhite},
    {.name = "Loa", .body = Body::Robed, .hat = Hat::Leaves, .weapon = Weapon::RingStaff, .offhand = Offhand::Lantern, .cloth = Colour(0xc87a2c), .armor = kBrown, .trim = kLeaf, .skin = kFair, .hair = kSilver},
    {.name = "Karadin", .body = Body::Armored, .hat = Hat::WingedHelm, .weapon = Weapon::Lance, .offhand = Offhand::KiteShield, .mount = Mount::ArmoredHorse, .cloth = kRed, .armor = kSnow, .trim = kGold, .skin = kFair, .mountColour = Colour(0xcfc6b8)},
    {.name = "Poleon", .body = Body::Human, .hat = Hat::Bicorne, .weapon = Weapon::Cannon, .back = Back::Banner, .cloth = kBlue, .armor = kWhite, .trim = kGold, .skin = kFair, .hair = kBrown},
    {.name = "Darkest", .body = Body::Robed, .hat = Hat::Crown, .face = Face::GlowingEyes, .weapon = Weapon::Scythe, .back = Back::BatWings, .cloth = Colour(0x4a3560), .armor = kDark, .trim = kVoid, .skin = kGrey, .hair = kSilver, .size = 1.08f},
    {.name = "Breaker", .body = Body::Armored, .hat = Hat::Kabuto, .face = Face::Visor, .weapon = Weapon::GreatAxe, .back = Back::Spikes, .cloth = kOrange, .armor = Colour(0x7a5a50), .trim = kFlame, .skin = kDark, .size = 1.15f, .bulk = 1.15f},
    {.name = "Golath", .body = Body::Brute, .hat = Hat::Helm, .face = Face::Beard, .weapon = Weapon::Hammer, .offhand = Offhand::RoundShield, .cloth = kBrown, .armor = kBronze, .trim = kYellow, .skin = kTan, .hair = kBrown, .size = 1.35f, .bulk = 1.2f},
    // Mythic.
    {.name = "Inferno", .body = Body::Stone, .hat = Hat::Flame, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .cloth = kRed, .armor = Colour(0x8a3a28), .trim = kFlame, .skin = Colour(0xa04428), .size = 1.1f},
    {.name = "Blizzard", .body = Body::Spirit, .hat = Hat::Ice, .face = Face::GlowingEyes, .weapon = Weapon::OrbStaff, .back = Back::FeatherWings, .cloth = kSky, .armor = kSnow, .trim = kFrost, .skin = kSnow, .size = 1.1f},
    {.name = "Blast", .body = Body::Spirit, .hat = Hat::Kabuto, .face = Face::GlowingEyes, .weapon = Weapon::Trident, .cloth = kBlue, .armor = kGold, .trim = kSpark, .skin = kDark, .size = 1.1f},
    {.name = "Quantum", .body = Body::Robed, .hat = Hat::Goggles, .face = Face::Visor, .weapon = Weapon::OrbStaff, .offhand = Offhand::Orb, .back = Back::Blades, .cloth = kTeal, .armor = kWhite, .trim = kFrost, .skin = kFair, .hair = kSilver, .size = 1.08f},
    {.name = "Cliff", .body = Body::Stone, .hat = Hat::Leaves, .face = Face::GlowingEyes, .weapon = Weapon::None, .cloth = kGreen, .armor = Colour(0x9a8a70), .trim = kLeaf, .skin = Colour(0xa89878), .size = 1.4f, .bulk = 1.2f},
    {.name = "Gear", .body = Body::Armored, .hat = Hat::Goggles, .face = Face::Visor, .weapon = Weapon::GreatSword, .back = Back::Boiler, .cloth = kOrange, .armor = Colour(0x8d98a8), .trim = kFlame, .skin = kSteel, .hair = kBronze, .size = 1.25f, .bulk = 1.25f},
    {.name = "Astra", .body = Body::Human, .hat = Hat::Halo, .weapon = Weapon::Bow, .back = Back::FeatherWings, .cloth = kPurple, .armor = kGold, .trim = kSpark, .skin = kFair, .hair = kSky, .size = 1.08f},
    {.name = "Eternal", .body = Body::Robed, .hat = Hat::Halo, .face = Face::GlowingEyes, .weapon = Weapon::Staff, .offhand = Offhand::Book, .back = Back::FeatherWings, .cloth = kWhite, .armor = kGold, .trim = kSpark, .skin = kCream, .hair = kWhite, .size = 1.1f},
    {.name = "Stardust", .body = Body::Armored, .hat = Hat::WingedHelm, .face = Face::Visor, .weapon = Weapon::Halberd, .back = Back::Cape, .cloth = kBlue, .armor = Colour(0x6a6ab0), .trim = kSpark, .skin = kDark, .size = 1.12f},
    {.name = "Archmage", .body = Body::Robed, .hat = Hat::WizardHat, .face = Face::LongBeard, .weapon = Weapon::OrbStaff, .offhand = Offhand::Book, .back = Back::Cape, .cloth = kBlue, .armor = kGold, .trim = kFrost, .skin = kFair, .hair = kWhite, .size = 1.12f},
    {.name = "Nightmare", .body = Body::Bones, .hat = Hat::HornedHelm, .face = Face::Skull, .weapon = Weapon::Scythe, .mount = Mount::ArmoredHorse, .cloth = kPurple, .armor = kDark, .trim = kVoid, .skin = kCream, .mountColour = Colour(0x3d3148), .size = 1.1f},
    {.name = "Icarus", .body = Body::Human, .hat = Hat::Hair, .weapon = Weapon::Bow, .back = Back::FeatherWings, .cloth = kWhite, .armor = kOrange, .trim = kFlame, .skin = kTan, .hair = kBlond, .size = 1.08f},
    {.name = "GiantKing", .body = Body::Brute, .hat = Hat::Crown, .face = Face::LongBeard, .weapon = Weapon::GreatAxe, .back = Back::Cape, .cloth = kRed, .armor = kGold, .trim = kYellow, .skin = kTan, .hair = kAuburn, .size = 1.6f, .bulk = 1.25f},
    {.name = "Diriva", .body = Body::Human, .hat = Hat::LongHair, .weapon = Weapon::Railgun, .back = Back::Blades, .cloth = kRed, .armor = kWhite, .trim = kPink, .skin = kBrownSkin, .hair = kBlack, .size = 1.08f},
    {.name = "Lucifer", .body = Body::Robed, .hat = Hat::Horns, .face = Face::GlowingEyes, .weapon = Weapon::Trident, .back = Back::DragonWings, .cloth = kRed, .armor = kDark, .trim = kFlame, .skin = Colour(0xb84a3a), .hair = kDark, .size = 1.15f},
    // Legendary.
    {.name = "Fauss", .body = Body::Robed, .hat = Hat::Hood, .face = Face::Skull, .weapon = Weapon::Scythe, .offhand = Offhand::Book, .cloth = kGreen, .armor = kDark, .trim = kLeaf, .skin = kCream},
    {.name = "Nike", .body = Body::Armored, .hat = Hat::WingedHelm, .weapon = Weapon::Sword, .offhand = Offhand::RoundShield, .back = Back::FeatherWings, .cloth = kWhite, .armor = kGold, .trim = kRed, .skin = kFair, .hair = kBlond},
};
static_assert(std::ranges::equal(kHeroes, drask::hero_kinds::kRows, {}, &FigureLook::name, &drask::HeroKind::name),
              "The looks must be in the order of the hero kinds.");

// Here `armor` is the colour of the wool, fur or feathers.
constexpr FigureLook kAnimals[] = {
    {.name = "Sheep", .body = Body::Sheep, .cloth = Colour(0x4a4044), .armor = kWhite},
    {.name = "Deer", .body = Body::Deer, .cloth = Colour(0xb07c4c), .armor = Colour(0xc08a56)},
    {.name = "Hen", .body = Body::Hen, .armor = kWhite},
    {.name = "Hound", .body = Body::Hound, .cloth = Colour(0x7a5636), .armor = Colour(0x9a7048)},
};

constexpr FigureLook kTownPeople[] = {
    {.name = "Archer", .body = Body::Human, .hat = Hat::Hood, .weapon = Weapon::Bow, .back = Back::Quiver, .cloth = kRed, .armor = kBrown, .trim = kGold, .skin = kFair},
    {.name = "Mage", .body = Body::Robed, .hat = Hat::WizardHat, .weapon = Weapon::Staff, .cloth = kBlue, .armor = kCream, .trim = kSky, .skin = kFair, .hair = kBrown},
    {.name = "Miner", .body = Body::Human, .hat = Hat::Helm, .face = Face::Beard, .weapon = Weapon::Pick, .cloth = kBrown, .armor = kBronze, .trim = kYellow, .skin = kTan, .hair = kAuburn},
    {.name = "Villager", .body = Body::Human, .hat = Hat::Hair, .weapon = Weapon::None, .cloth = kOrange, .armor = kCream, .trim = kBrown, .skin = kFair, .hair = kBrown},
};
// clang-format on

}  // namespace

std::span<const FigureLook> HeroLooks() { return kHeroes; }
std::span<const FigureLook> AnimalLooks() { return kAnimals; }
std::span<const FigureLook> TownPeopleLooks() { return kTownPeople; }

}  // namespace content
