#include "content/units/HeroRows.h"

#include "game/core/HeroKinds.h"

namespace content {
namespace hero_rows {  // whose short names other files have too

using enum Role;
using S = ShotKind;

constexpr HeroRow kRows[] = {
    {Bruiser},                  // Mangchi
    {Guard},                    // Axeye
    {Duelist},                  // Dokki
    {Fighter, S::None, 1.1f},   // Shurac
    {Guard},                    // Uradin
    {Duelist},                  // Slark
    {Fighter},                  // Deep Knight
    {Fighter},                  // Zere
    {Duelist},                  // Kai
    {Guard, S::None, 1.1f},     // Ballak
    {Bruiser},                  // Bench
    {Guard},                    // Stone
    {Fighter},                  // Gedric
    {Shooter, S::Bolt},         // Clark
    {Fighter},                  // Spears
    {Duelist},                  // Cruise
    {Duelist},                  // Kenshin
    {Bruiser},                  // Tarion
    {Sniper, S::Blast, 0.85f},  // Steam
    {Mage, S::Light},           // Leonardo
    {Mage, S::Flame},           // Magnus
    {Mage, S::Frost},           // Ivor
    {Mage, S::Spark},           // Zeus
    {Bruiser},                  // Kaiser
    {Mage, S::Shadow},          // Warlock
    {Guard},                    // Bulk
    {Bruiser},                  // Skull King
    {Archer, S::Arrow},         // Saurus
    {Sniper, S::Bolt},          // Slayer
    {Archer, S::Arrow},         // Emperor
    {Archer, S::Arrow, 1.1f},   // Robin
    {Mage, S::Flame, 1.1f},     // Chaos
    {Mage, S::Snow, 1.1f},      // Snow Dragon
    {Mage, S::Spark, 1.1f},     // Thunder
    {Fighter},                  // Hector
    {Healer, S::Heal},          // Saints
    {Bruiser},                  // Maul
    {Bruiser, S::None, 1.1f},   // Guan Yu
    {Mage, S::Banish},          // Grotesque
    {Fighter},                  // Ashes
    {Duelist, S::None, 1.1f},   // Nacho
    {Guard, S::None, 1.15f},    // Maginot
    {Rider},                    // Saladin
    {Archer, S::Arrow},         // Eyes
    {Sniper, S::Bullet},        // Finger
    {Archer, S::Arrow},         // Karrow
    {Sniper, S::Bolt},          // Siz
    {Healer, S::Heal},          // Nature
    {Mage, S::Spark},           // Flash
    {Mage, S::Shadow},          // Gloom
    {Mage, S::Flame},           // Sage
    {Mage, S::Frost},           // Glacier
    {Mage, S::Light},           // Adrian
    {Bruiser},                  // Zion
    {Archer, S::Arrow},         // Ragnarok
    {Duelist},                  // Cerberus
    {Duelist, S::None, 1.1f},   // NoName
    {Sniper, S::Bolt},          // Vendetta
    {Archer, S::Mystic, 1.1f},  // Imagine
    {Rider},                    // TheKing
    {Mage, S::Leaf},            // Loa
    {Rider},                    // Karadin
    {Sniper, S::Shell, 0.85f},  // Poleon
    {Mage, S::Shadow},          // Darkest
    {Bruiser},                  // Breaker
    {Guard, S::None, 1.15f},    // Golath
    {Mage, S::Flame},           // Inferno
    {Mage, S::Frost},           // Blizzard
    {Mage, S::Thunder},         // Blast
    {Mage, S::Shadow},          // Quantum
    {Guard},                    // Cliff
    {Bruiser},                  // Gear
    {Volley, S::Arrow},         // Astra
    {Mage, S::Holy},            // Eternal
    {Fighter},                  // Stardust
    {Mage, S::Flame, 1.1f},     // Archmage
    {Rider},                    // Nightmare
    {Archer, S::Phoenix},       // Icarus
    {Guard, S::None, 1.1f},     // GiantKing
    {Shooter, S::Rail},         // Diriva
    {Mage, S::Shadow, 1.1f},    // Lucifer
    {Mage, S::Leaf},            // Fauss
    {Duelist},                  // Nike
};
static_assert(std::size(kRows) == drask::kHeroKinds);

}  // namespace hero_rows

std::span<const HeroRow> HeroRows() { return hero_rows::kRows; }

}  // namespace content
