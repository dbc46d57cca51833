// An active skill is a record of type ActiveSkill and a short routine. SkillBase, HeroSkills and SkillAiming
// handle its price, cool-down, button, aiming and automatic casts, and the time for which the hero stands
// still; the routine only has the skill's effects.
//
// To add a skill, write its record and its routine into the file of its family in catalogue/:
//
//   Routine CallMeteor(Cast cast) {                                  // `cast` by value, as in every routine
//     co_await Fall(MeteorTemplates::Meteor, cast.point, /*speed=*/60, /*scale=*/2);
//     StrikeAround(cast, cast.point, cast.range, cast.BlowWithDamagePercent(cast.value).WithoutFlyers());
//   }
//   … {.id = 65, .name = "CallMeteor", .icon = "burning-meteor", .aim = Aim::Ground,
//      .targetKinds = targetKinds::WithoutFlyers, .cast = CallMeteor}
//
// Tools for routines:
//   Strike.h         hits with damage, stun, freeze or a percentage of hit points, for each kind of enemy
//   SkillEffects.h   visual effects that return to the pool, routines that end with the battle at the latest
//   Buffs.h          timed bonuses: their end takes back exactly what each unit got
//
// A new family is a file with its skills, a line in catalogue/Catalogue.cpp, and, for what it shows, a file
// in content/skills/. `./playtest skills` casts every skill and says what it did and what it left behind.
#pragma once

#include "engine/object/World.h"

namespace drask {

class StatController;
struct ActiveSkill;

// The strength, duration, range, cool-down and cost of one hero's skill.
struct SkillNumbers {
  float value = 0, value2 = 0, value3 = 0;  // what they mean is up to the skill
  float duration = 0, range = 0, coolTime = 0;
  int cost = 0;  // castle mana; for a skill with `costsMithril`, mithril
};

// The caster's stats, copied when the hero is placed in a slot and when SkillController updates his stats. A
// skill with `powerIncludesBuffs` copies them again at each cast, so that the hero's buffs count.
struct CasterPower {
  // `ground`, `boss` and `fly` are the damage to these kinds of enemies, with the bonuses against them.
  // `normal` equals `damage`.
  float damage = 0, normal = 0, ground = 0, boss = 0, fly = 0;
  float spellBonus = 0, healBonus = 0;  // percent, from the items that the hero wears
  float rdOffset = 0;                   // subtracted from the enemies' resistance

  static CasterPower Of(const StatController& stat);
};

// What a skill's hit does to an enemy. All 0: this kind of enemy is not hit.
struct SkillHit {
  float damage = 0;
  float hpPercent = 0;         // percent of the enemy's maximum
  float stun = 0, freeze = 0;  // seconds
  explicit operator bool() const { return damage != 0 || hpPercent != 0 || stun != 0 || freeze != 0; }
};
// What a skill's hit does to each kind of enemy.
struct Blow {
  SkillHit ground, boss, fly;
  Blow WithoutFlyers() const { return {ground, boss, {}}; }
};

// One cast, as the skill's routine sees it.
struct Cast : SkillNumbers {
  engine::Ref<engine::Object> hero;
  const ActiveSkill* skill = nullptr;
  glm::vec3 point{0};  // the aimed position; without aiming, that of the hero
  int heroIdx = 0;     // credited in the statistics
  int level = 1, star = 1;
  CasterPower power;

  // A hit with this percentage of the hero's damage, raised by his items, in whole numbers.
  Blow BlowWithDamagePercent(float percent) const;
  // This percentage of `base`, one of the damages in `power`, raised by the spell bonus of the hero's items.
  float SpellDamage(float base, float percent) const;
};

enum class Aim : uint8_t { None, Ground };

// The kinds of enemies that a skill affects. Aiming at the body of such an enemy, unless it is a building,
// selects the ground below it, and automatic casts wait until there is one (see SearchArea). None: no such
// wait, since the skill helps allies or lasts until enemies come. `AllEnemyUnits` doesn't include buildings.
namespace targetKinds {
constexpr uint8_t None = 0, Ground = 1, Boss = 2, Fly = 4, Building = 8, WithoutFlyers = Ground | Boss,
                  BossAndFly = Boss | Fly, AllEnemyUnits = Ground | Boss | Fly;
}
// Where an automatic cast looks for enemies: in range of the cast, around the hero's target, or everywhere
// (in dungeons, only near the hero).
enum class SearchArea : uint8_t { InRange, AroundTarget, Everywhere };

// The id of skills without a row in SkillTable(): `numbersByCasterLevel` returns their numbers.
constexpr int kNoTableRow = -1;

struct ActiveSkill {
  int id = 0;             // the row in SkillTable(), and the number in a hero's list
  const char* name = "";  // internal; the player sees Lang::SkillName
  const char* icon = "";
  Aim aim = Aim::None;
  uint8_t targetKinds = targetKinds::None;
  SearchArea autoCastSearchArea = SearchArea::InRange;
  engine::Routine (*cast)(Cast) = nullptr;

  float defaultRange = 0;           // if the table has no range
  float heroStandTime = 0;          // seconds for which a hero on the field stands still
  bool heroCantBePushed = false;    // other units can't push the hero aside while he stands still
  bool outlivesHero = false;        // continues after the dead hero has left the field
  bool replacesPrevious = false;    // a new cast ends the previous one
  bool powerIncludesBuffs = false;  // `Cast::power` includes the buffs that the hero has at the cast
  bool playsAnimation = true;       // the hero plays his cast animation
  bool hasButton = true;            // false: neither the player nor AutoSkillHelper casts it
  float minCoolTime = 0;            // seconds; the reduced cool-down always stays above it
  bool hasFixedCoolTime = false;    // never reduced
  bool costsMithril = false;        // not mana; cost and cool-down are never reduced
  // No hero has it as an active skill: only a passive skill or a test casts it. FindActiveSkill(id) never
  // returns it: another skill, which heroes have, may use the same id.
  bool noHeroHasIt = false;
  // Set only for skills without a row in SkillTable(): their numbers depend on the caster's level, not on his
  // stars.
  SkillNumbers (*numbersByCasterLevel)(int level) = nullptr;
};

using SkillFamily = std::span<const ActiveSkill>;

// Every active skill of the game, family by family.
std::span<const SkillFamily> SkillFamilies();
const ActiveSkill* FindActiveSkill(int id);  // null if no hero has an active skill with this id
const ActiveSkill* FindActiveSkill(std::string_view name);  // also finds skills that no hero has

}  // namespace drask
