// What every hero is from the start, a row each. Saves know him by its place, and skills are dealt out in
// this order: a hero, or his second skill, can only be added at the end.
#pragma once

namespace drask {

struct HeroKind {
  enum Class { Tanker, Archer, Mage };
  enum Rareness { Normal, Unique, Legendary, Mythic };

  Class heroType;
  Rareness rareness;
  int skills = 1;
  int cards = 0;  // that a new game begins with
};

namespace hero_kinds {  // whose short names other files have too

using enum HeroKind::Class;
using enum HeroKind::Rareness;

inline constexpr HeroKind kRows[] = {
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Mangchi
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Axeye
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Dokki
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Shurac
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Uradin
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Slark
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Deep Knight
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Zere
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Kai
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Ballak
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Bench
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Stone
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Gedric
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Clark
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Spears
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Cruise
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Kenshin
    {.heroType = Tanker, .rareness = Normal, .cards = 2},      // Tarion
    {.heroType = Archer, .rareness = Unique},                  // Steam
    {.heroType = Mage, .rareness = Unique, .skills = 2},       // Leonardo
    {.heroType = Mage, .rareness = Unique},                    // Magnus
    {.heroType = Mage, .rareness = Unique},                    // Ivor
    {.heroType = Mage, .rareness = Unique},                    // Zeus
    {.heroType = Tanker, .rareness = Unique},                  // Kaiser
    {.heroType = Mage, .rareness = Unique},                    // Warlock
    {.heroType = Tanker, .rareness = Unique},                  // Bulk
    {.heroType = Tanker, .rareness = Unique},                  // Skull King
    {.heroType = Archer, .rareness = Legendary, .skills = 2},  // Saurus
    {.heroType = Archer, .rareness = Legendary, .skills = 2},  // Slayer
    {.heroType = Archer, .rareness = Legendary, .skills = 2},  // Emperor
    {.heroType = Archer, .rareness = Legendary, .skills = 2},  // Robin
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Chaos
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Snow Dragon
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Thunder
    {.heroType = Tanker, .rareness = Unique},                  // Hector
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Saints
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Maul
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Guan Yu
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Grotesque
    {.heroType = Tanker, .rareness = Unique},                  // Ashes
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Nacho
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Maginot
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Saladin
    {.heroType = Archer, .rareness = Normal},                  // Eyes
    {.heroType = Archer, .rareness = Normal, .cards = 2},      // Finger
    {.heroType = Archer, .rareness = Normal, .cards = 2},      // Karrow
    {.heroType = Archer, .rareness = Normal, .cards = 2},      // Siz
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Nature
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Flash
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Gloom
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Sage
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Glacier
    {.heroType = Mage, .rareness = Normal, .cards = 2},        // Adrian
    {.heroType = Tanker, .rareness = Unique},                  // Zion
    {.heroType = Archer, .rareness = Unique},                  // Ragnarok
    {.heroType = Tanker, .rareness = Unique},                  // Cerberus
    {.heroType = Tanker, .rareness = Unique},                  // NoName
    {.heroType = Archer, .rareness = Unique},                  // Vendetta
    {.heroType = Archer, .rareness = Unique},                  // Imagine
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // TheKing
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Loa
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Karadin
    {.heroType = Archer, .rareness = Unique, .skills = 2},     // Poleon
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Darkest
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Breaker
    {.heroType = Tanker, .rareness = Unique},                  // Golath
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Inferno
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Blizzard
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Blast
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Quantum
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // Cliff
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // Gear
    {.heroType = Archer, .rareness = Mythic, .skills = 2},     // Astra
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Eternal
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // Stardust
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Archmage
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // Nightmare
    {.heroType = Archer, .rareness = Mythic, .skills = 2},     // Icarus
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // GiantKing
    {.heroType = Tanker, .rareness = Mythic, .skills = 2},     // Diriva
    {.heroType = Mage, .rareness = Mythic, .skills = 2},       // Lucifer
    {.heroType = Mage, .rareness = Legendary, .skills = 2},    // Fauss
    {.heroType = Tanker, .rareness = Legendary, .skills = 2},  // Nike
};

}  // namespace hero_kinds

constexpr int kHeroKinds = std::size(hero_kinds::kRows);

constexpr const HeroKind& HeroKindOf(int hero) { return hero_kinds::kRows[hero]; }

// His skills lie side by side in the skill table. The hero after the last would begin where the table ends.
constexpr int FirstSkillOf(int hero) {
  int skill = 0;
  for (int before = 0; before < hero; ++before) skill += HeroKindOf(before).skills;
  return skill;
}

// -1 for a skill that no hero has.
constexpr int HeroWithSkill(int skill) {
  for (int hero = 0; hero < kHeroKinds; ++hero)
    if (skill >= FirstSkillOf(hero) && skill < FirstSkillOf(hero + 1)) return hero;
  return -1;
}

}  // namespace drask
