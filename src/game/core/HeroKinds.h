// The fixed data of every hero, one row for each. Saves store the index of the row, so new heroes are added
// at the end. Skills are numbered in the order of the rows: a second skill for an earlier hero would renumber
// the skills of all later ones.
#pragma once

#include <string_view>

namespace drask {

struct HeroKind {
  enum Class { Tanker, Archer, Mage };
  enum Rareness { Normal, Unique, Legendary, Mythic };

  std::string_view name;  // other tables of heroes are checked against it
  Class heroType;
  Rareness rareness;
  int skills = 1;  // how many skills the hero has
  int cards = 0;   // how many of the hero's cards the player owns when a new game starts
};

namespace hero_kinds {  // a scope for the short names below

using enum HeroKind::Class;
using enum HeroKind::Rareness;

inline constexpr HeroKind kRows[] = {
    {.name = "Mangchi", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Axeye", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Dokki", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Shurac", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Uradin", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Slark", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Deep Knight", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Zere", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Kai", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Ballak", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Bench", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Stone", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Gedric", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Clark", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Spears", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Cruise", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Kenshin", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Tarion", .heroType = Tanker, .rareness = Normal, .cards = 2},
    {.name = "Steam", .heroType = Archer, .rareness = Unique},
    {.name = "Leonardo", .heroType = Mage, .rareness = Unique, .skills = 2},
    {.name = "Magnus", .heroType = Mage, .rareness = Unique},
    {.name = "Ivor", .heroType = Mage, .rareness = Unique},
    {.name = "Zeus", .heroType = Mage, .rareness = Unique},
    {.name = "Kaiser", .heroType = Tanker, .rareness = Unique},
    {.name = "Warlock", .heroType = Mage, .rareness = Unique},
    {.name = "Bulk", .heroType = Tanker, .rareness = Unique},
    {.name = "Skull King", .heroType = Tanker, .rareness = Unique},
    {.name = "Saurus", .heroType = Archer, .rareness = Legendary, .skills = 2},
    {.name = "Slayer", .heroType = Archer, .rareness = Legendary, .skills = 2},
    {.name = "Emperor", .heroType = Archer, .rareness = Legendary, .skills = 2},
    {.name = "Robin", .heroType = Archer, .rareness = Legendary, .skills = 2},
    {.name = "Chaos", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Snow Dragon", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Thunder", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Hector", .heroType = Tanker, .rareness = Unique},
    {.name = "Saints", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Maul", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Guan Yu", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Grotesque", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Ashes", .heroType = Tanker, .rareness = Unique},
    {.name = "Nacho", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Maginot", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Saladin", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Eyes", .heroType = Archer, .rareness = Normal},
    {.name = "Finger", .heroType = Archer, .rareness = Normal, .cards = 2},
    {.name = "Karrow", .heroType = Archer, .rareness = Normal, .cards = 2},
    {.name = "Siz", .heroType = Archer, .rareness = Normal, .cards = 2},
    {.name = "Nature", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Flash", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Gloom", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Sage", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Glacier", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Adrian", .heroType = Mage, .rareness = Normal, .cards = 2},
    {.name = "Zion", .heroType = Tanker, .rareness = Unique},
    {.name = "Ragnarok", .heroType = Archer, .rareness = Unique},
    {.name = "Cerberus", .heroType = Tanker, .rareness = Unique},
    {.name = "NoName", .heroType = Tanker, .rareness = Unique},
    {.name = "Vendetta", .heroType = Archer, .rareness = Unique},
    {.name = "Imagine", .heroType = Archer, .rareness = Unique},
    {.name = "TheKing", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Loa", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Karadin", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Poleon", .heroType = Archer, .rareness = Unique, .skills = 2},
    {.name = "Darkest", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Breaker", .heroType = Tanker, .rareness = Legendary, .skills = 2},
    {.name = "Golath", .heroType = Tanker, .rareness = Unique},
    {.name = "Inferno", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Blizzard", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Blast", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Quantum", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Cliff", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Gear", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Astra", .heroType = Archer, .rareness = Mythic, .skills = 2},
    {.name = "Eternal", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Stardust", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Archmage", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Nightmare", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Icarus", .heroType = Archer, .rareness = Mythic, .skills = 2},
    {.name = "GiantKing", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Diriva", .heroType = Tanker, .rareness = Mythic, .skills = 2},
    {.name = "Lucifer", .heroType = Mage, .rareness = Mythic, .skills = 2},
    {.name = "Fauss", .heroType = Mage, .rareness = Legendary, .skills = 2},
    {.name = "Nike", .heroType = Tanker, .rareness = Legendary, .skills = 2},
};

}  // namespace hero_kinds

constexpr int kHeroKinds = std::size(hero_kinds::kRows);

constexpr const HeroKind& HeroKindOf(int hero) { return hero_kinds::kRows[hero]; }

// The index of the hero's first skill in the skill table. FirstSkillOf(kHeroKinds) is the size of the table.
constexpr int FirstSkillOf(int hero) {
  int skill = 0;
  for (int previous = 0; previous < hero; ++previous) skill += HeroKindOf(previous).skills;
  return skill;
}

// The hero who has this skill; -1 if there is none.
constexpr int HeroWithSkill(int skill) {
  for (int hero = 0; hero < kHeroKinds; ++hero)
    if (skill >= FirstSkillOf(hero) && skill < FirstSkillOf(hero + 1)) return hero;
  return -1;
}

}  // namespace drask
