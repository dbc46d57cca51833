#include "content/units/HeroRows.h"

#include "game/core/HeroKinds.h"

namespace content {
namespace hero_rows {  // a scope for the names below: a unity build compiles several .cpp files as one

using enum Role;
using Shot = PlayerShot;

// Name, role, shot, power (see HeroRow).
constexpr HeroRow kRows[] = {
    {"Mangchi", Bruiser},
    {"Axeye", Guard},
    {"Dokki", Duelist},
    {"Shurac", Fighter, Shot::None, 1.1f},
    {"Uradin", Guard},
    {"Slark", Duelist},
    {"Deep Knight", Fighter},
    {"Zere", Fighter},
    {"Kai", Duelist},
    {"Ballak", Guard, Shot::None, 1.1f},
    {"Bench", Bruiser},
    {"Stone", Guard},
    {"Gedric", Fighter},
    {"Clark", Shooter, Shot::CrossbowBolt},
    {"Spears", Fighter},
    {"Cruise", Duelist},
    {"Kenshin", Duelist},
    {"Tarion", Bruiser},
    {"Steam", Sniper, Shot::Blast, 0.85f},
    {"Leonardo", Mage, Shot::Light},
    {"Magnus", Mage, Shot::Flame},
    {"Ivor", Mage, Shot::Frost},
    {"Zeus", Mage, Shot::Spark},
    {"Kaiser", Bruiser},
    {"Warlock", Mage, Shot::Shadow},
    {"Bulk", Guard},
    {"Skull King", Bruiser},
    {"Saurus", Archer, Shot::Arrow},
    {"Slayer", Sniper, Shot::CrossbowBolt},
    {"Emperor", Archer, Shot::Arrow},
    {"Robin", Archer, Shot::Arrow, 1.1f},
    {"Chaos", Mage, Shot::Flame, 1.1f},
    {"Snow Dragon", Mage, Shot::Snow, 1.1f},
    {"Thunder", Mage, Shot::Spark, 1.1f},
    {"Hector", Fighter},
    {"Saints", Healer, Shot::Heal},
    {"Maul", Bruiser},
    {"Guan Yu", Bruiser, Shot::None, 1.1f},
    {"Grotesque", Mage, Shot::Banish},
    {"Ashes", Fighter},
    {"Nacho", Duelist, Shot::None, 1.1f},
    {"Maginot", Guard, Shot::None, 1.15f},
    {"Saladin", Rider},
    {"Eyes", Archer, Shot::Arrow},
    {"Finger", Sniper, Shot::Bullet},
    {"Karrow", Archer, Shot::Arrow},
    {"Siz", Sniper, Shot::CrossbowBolt},
    {"Nature", Healer, Shot::Heal},
    {"Flash", Mage, Shot::Spark},
    {"Gloom", Mage, Shot::Shadow},
    {"Sage", Mage, Shot::Flame},
    {"Glacier", Mage, Shot::Frost},
    {"Adrian", Mage, Shot::Light},
    {"Zion", Bruiser},
    {"Ragnarok", Archer, Shot::Arrow},
    {"Cerberus", Duelist},
    {"NoName", Duelist, Shot::None, 1.1f},
    {"Vendetta", Sniper, Shot::CrossbowBolt},
    {"Imagine", Archer, Shot::Mystic, 1.1f},
    {"TheKing", Rider},
    {"Loa", Mage, Shot::Leaf},
    {"Karadin", Rider},
    {"Poleon", Sniper, Shot::Shell, 0.85f},
    {"Darkest", Mage, Shot::Shadow},
    {"Breaker", Bruiser},
    {"Golath", Guard, Shot::None, 1.15f},
    {"Inferno", Mage, Shot::Flame},
    {"Blizzard", Mage, Shot::Frost},
    {"Blast", Mage, Shot::Thunder},
    {"Quantum", Mage, Shot::Shadow},
    {"Cliff", Guard},
    {"Gear", Bruiser},
    {"Astra", Volley, Shot::Arrow},
    {"Eternal", Mage, Shot::Holy},
    {"Stardust", Fighter},
    {"Archmage", Mage, Shot::Flame, 1.1f},
    {"Nightmare", Rider},
    {"Icarus", Archer, Shot::Phoenix},
    {"GiantKing", Guard, Shot::None, 1.1f},
    {"Diriva", Shooter, Shot::Railgun},
    {"Lucifer", Mage, Shot::Shadow, 1.1f},
    {"Fauss", Mage, Shot::Leaf},
    {"Nike", Duelist},
};
static_assert(std::ranges::equal(kRows, drask::hero_kinds::kRows, {}, &HeroRow::name, &drask::HeroKind::name),
              "The rows must be in the order of the hero kinds.");

}  // namespace hero_rows

std::span<const HeroRow> HeroRows() { return hero_rows::kRows; }

}  // namespace content
