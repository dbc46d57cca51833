// An active skill is a row and a short routine. The frame (SkillBase, HeroSkills, SkillAiming) owns its
// price, cool-down, button, aiming, the hero's pause and the automatic casts; the routine only says what
// happens.
//
// To add a skill, write both into its family's file in catalogue/:
//
//   Routine CallMeteor(Cast cast) {                                  // `cast` by value, as in every routine
//     co_await Fall(MeteorLooks::Meteor, cast.point, 60, 2);
//     StrikeAround(cast, cast.point, cast.range, cast.Share(cast.value).Low());
//   }
//   … {.id = 65, .name = "CallMeteor", .icon = "burning-meteor", .aim = Aim::Ground, .prey = prey::Low,
//      .cast = CallMeteor}
//
// Tools for routines:
//   Strike.h         hits: who is struck with what, by the enemy's kind; stuns, freezes, shares of hit points
//   SkillEffects.h   looks that go back to the pool by themselves, shots that outlive their hero
//   Buffs.h          boosts for a while: who got how much is remembered, its end takes back exactly that
//
// A new family is a file with its rows, a line in catalogue/Catalogue.cpp, and, for what it shows, a file in
// content/skills/. `./playtest skills` casts every row once and says what it did and what it left behind.
#pragma once

#include "engine/object/World.h"

namespace drask {

class StatController;
struct ActiveSkill;

// What a skill is worth at the hero's star.
struct SkillNumbers {
  float value = 0, value2 = 0, value3 = 0;  // what they mean is up to the skill
  float duration = 0, range = 0, coolTime = 0;
  int cost = 0;  // castle mana
};

// The caster's strength when the skill was loaded: when the hero took his place, or when the team's passives
// changed.
struct CasterPower {
  float damage = 0, normal = 0, ground = 0, boss = 0, fly = 0;
  float spellBonus = 0, healBonus = 0;  // percent, from worn items
  float rdOffset = 0;                   // what the enemies' resistance loses

  static CasterPower Of(const StatController& stat);
};

// What an enemy suffers from a hit. All zero: this kind of enemy is left alone.
struct Hurt {
  float damage = 0;
  float hpShare = 0;           // percent of its maximum
  float stun = 0, freeze = 0;  // seconds
  explicit operator bool() const { return damage != 0 || hpShare != 0 || stun != 0 || freeze != 0; }
};
struct Blow {
  Hurt ground, boss, fly;
  Blow Low() const { return {ground, boss, {}}; }  // passes below the flyers
};

// One cast, as the skill's routine sees it.
struct Cast : SkillNumbers {
  engine::Ref<engine::Object> hero;
  const ActiveSkill* skill = nullptr;
  glm::vec3 point{0};  // where it was aimed; for a skill that is not, where the hero stood
  int heroIdx = 0;     // whose hits these are in the statistics
  int level = 1, star = 1;
  CasterPower power;

  // Damage of so many percent of the hero's own, raised by his items. Whole numbers.
  Blow Share(float percent) const;
  float ShareOf(float base, float percent) const;
};

enum class Aim : uint8_t { None, Ground };

// Whom a skill strikes, holds or weakens. A finger on his body means the ground at his feet, and automatic
// casts wait until such a one is there. None: it helps the hero's own side too, or whoever comes meets it.
namespace prey {
constexpr uint8_t None = 0, Ground = 1, Boss = 2, Fly = 4, Building = 8, Low = Ground | Boss,
                  High = Boss | Fly, All = Ground | Boss | Fly;
}
// Where its prey has to be: within range of the cast, in the hero's way to his target, or anywhere.
enum class Hunt : uint8_t { Near, Ahead, Everywhere };

constexpr int kOlderSkill = -1;  // the id of those from before the table

struct ActiveSkill {
  int id = 0;             // the row in the skill table, and the number in a hero's list
  const char* name = "";  // for the picture's sake there is an icon too; the player reads Lang's name
  const char* icon = "";
  Aim aim = Aim::None;
  uint8_t prey = prey::None;
  Hunt hunt = Hunt::Near;
  engine::Routine (*cast)(Cast) = nullptr;

  float reach = 0;            // what it covers when the table names no range
  float holds = 0;            // seconds for which a hero on foot stands still
  bool isPinned = false;      // … and nobody pushes him aside
  bool outlivesHero = false;  // goes on when he falls; else it ends with him
  bool isAlone = false;       // a second cast ends the first
  bool isFresh = false;       // reads the hero's strength at the cast, with his boosts of the moment
  bool swings = true;         // the hero shows that he casts
  bool hasButton = true;      // false: goes off by itself
  float leastCoolTime = 0;    // seconds; nothing shortens the cool-down below that
  bool isSteady = false;      // nothing shortens its cool-down
  bool paysMithril = false;   // in place of mana, at a price that nothing lowers
  bool isRetired = false;     // no hero has it any more: a passive bears its number
  // For skills older than the table: their numbers by the hero's level.
  SkillNumbers (*byLevel)(int level) = nullptr;
};

using SkillRows = std::span<const ActiveSkill>;

// Every active skill of the game, family by family.
std::span<const SkillRows> SkillFamilies();
const ActiveSkill* FindActiveSkill(int id);  // as a hero has it; none for a passive
const ActiveSkill* FindActiveSkill(std::string_view name);

}  // namespace drask
