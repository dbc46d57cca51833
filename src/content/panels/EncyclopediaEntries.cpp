#include "content/panels/EncyclopediaEntries.h"

#include "content/units/DungeonRows.h"
#include "content/units/StageBossRows.h"
#include "content/units/UnitTemplates.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using enum EncyclopediaEntry::CombatRole;
using CombatRole = EncyclopediaEntry::CombatRole;

struct DraskRow {
  int kind;
  int grade;
  CombatRole combatRole;
  bool isBoss = false;
};

constexpr DraskRow kDrask[] = {{enemy::Conster, 0, Melee},
                               {enemy::Gant, 0, Ranged},
                               {enemy::Crank, 0, Ranged},
                               {enemy::Fat, 0, Melee},
                               {enemy::Salum, 1, Melee},
                               {enemy::Happo, 1, Melee},
                               {enemy::Rassu, 1, Melee},
                               {enemy::RedMetalon, 1, Melee},
                               {enemy::GreenMetalon, 2, Melee},
                               {enemy::PurpleMetalon, 2, Suicide},
                               {enemy::BanditSpearman, 2, Melee},
                               {enemy::BanditCavalry, 2, Melee},
                               {enemy::Makinto, 1, Air},
                               {enemy::RedDragon, 2, Air},
                               {enemy::GreenDragon, 2, Air},
                               {enemy::BlueDragon, 2, Air},
                               {enemy::PurpleDragon, 2, Air},
                               {enemy::BlackDragon, 3, Air},
                               {enemy::Zic, 3, Melee},
                               {enemy::Karaka, 3, Air},
                               {enemy::Impling, 3, Melee, true},
                               {enemy::FanaticArcher, 3, Archer},
                               {enemy::FanaticShieldman, 3, Tanker},
                               {enemy::FanaticMage, 3, Mage},
                               {enemy::D, 3, Siege},
                               {enemy::EnhancedD, 3, Siege},
                               {enemy::SuperiorD, 3, Siege},
                               {enemy::StoneMonster, 3, Melee},
                               {enemy::DX, 3, Siege},
                               {enemy::EnhancedDX, 3, Siege},
                               {enemy::SuperiorDX, 3, Siege}};
static_assert(std::size(kDrask) == content::kEnemyKinds);

std::vector<EncyclopediaEntry> DraskEntries() {
  std::vector<EncyclopediaEntry> entries;
  for (const DraskRow& row : kDrask)
    entries.push_back(
        {.category = UnitCategory::Drask,
         .number = row.kind,
         .grade = row.grade,
         .combatRole = row.combatRole,
         .isBoss = row.isBoss,
         .description = [kind = row.kind](const Lang& lang) { return lang.DraskCharacteristics(kind); }});
  return entries;
}

// The monsters are numbered in this order: those of the crypt, those of the desert, the enraged ones of the
// crypt, the enraged ones of the desert.
bool LivesInDesert(int number) {
  using namespace content::monster;
  return (number >= Sleeper && number <= LordOfDesert) || number >= EnragedSleeper;
}

std::vector<EncyclopediaEntry> MonsterEntries() {
  std::vector<EncyclopediaEntry> entries;
  for (int number = 0; number < content::kEncyclopediaMonsters; ++number) {
    const content::DungeonMonster& monster = content::DungeonMonsters()[number];
    const int dungeon = LivesInDesert(number);  // 0 crypt, 1 desert
    entries.push_back({.category = UnitCategory::Monster,
                       .number = number,
                       .grade = monster.grade,
                       .combatRole = static_cast<CombatRole>(monster.combatRole),
                       .isBoss = monster.isBoss,
                       .description = [dungeon](const Lang& lang) {
                         return fmt::format("{}: {}", lang.Habitats(), lang.DungeonName(dungeon));
                       }});
  }
  return entries;
}

struct RaidBoss {
  UnitCategory category;
  int number;
  int raid;  // whose name and description the boss has
  int grade;
  CombatRole combatRole;
  int64_t shownHp = 0;  // 0: the real hit points
};

RaidBoss RaidBossOf(content::StageBoss boss, int grade, CombatRole combatRole, int64_t shownHp = 0) {
  return {UnitCategory::StageBoss,
          static_cast<int>(boss),
          content::StageBossKindOf(boss).stageWithSameName.number,
          grade,
          combatRole,
          shownHp};
}

std::vector<EncyclopediaEntry> BossEntries() {
  using enum content::StageBoss;
  // In the order of the raids; the last two are later forms of the commander, in his fortress. A Boss also
  // comes in the castle's daily battles, a StageBoss never does.
  const RaidBoss kRaidBosses[] = {
      {UnitCategory::Boss, boss::FerociousDestroyer, raid::FerociousDestroyer, 1, Ranged},
      {UnitCategory::Boss, boss::CruelHunter, raid::CruelHunter, 1, Melee},
      {UnitCategory::Boss, boss::StoneGolem, raid::StoneGolem, 2, Melee},
      {UnitCategory::Boss, boss::WaterGolem, raid::WaterGolem, 2, Melee},
      {UnitCategory::Boss, boss::IceGolem, raid::IceGolem, 2, Melee},
      {UnitCategory::Boss, boss::FireDragon, raid::FireDragon, 3, Ranged},
      RaidBossOf(ThunderDragon, 3, Ranged),
      {UnitCategory::Boss, boss::BlackDragonKing, raid::BlackDragon, 3, Ranged},
      {UnitCategory::Boss, boss::ImplingKing, raid::EmperorImpling, 3, Melee},
      {UnitCategory::Boss, boss::Kaal, raid::LegendaryTrio, 3, Melee},
      RaidBossOf(MercenaryMage, 3, Mage),
      RaidBossOf(MercenaryArcher, 3, Archer),
      RaidBossOf(MercenaryShieldman, 3, Tanker),
      RaidBossOf(Immortal, 4, Melee),
      RaidBossOf(SuperStoneGolem, 4, Melee),
      RaidBossOf(SuperWaterGolem, 4, Melee),
      RaidBossOf(SuperIceGolem, 4, Melee),
      RaidBossOf(EliteImpling, 4, Melee),
      RaidBossOf(DraskCommander, 4, Melee),
      RaidBossOf(FortressCommander2, 4, Melee, 1'800'000'000),
      RaidBossOf(FortressCommander3, 4, Melee, 2'300'000'000),
  };
  std::vector<EncyclopediaEntry> entries;
  for (const RaidBoss& row : kRaidBosses)
    entries.push_back(
        {.category = row.category,
         .number = row.number,
         .grade = row.grade,
         .combatRole = row.combatRole,
         .isBoss = true,
         .description = [raid = row.raid](const Lang& lang) { return lang.RaidDescription(raid - 1); },
         .name = [raid = row.raid](const Lang& lang) { return lang.RaidTitle(raid - 1); },
         .shownHp = row.shownHp,
         // Most bosses that return in a raid have other stats there.
         .statsTemplate = row.category == UnitCategory::Boss
                              ? content::ReturningBossTemplates(row.raid).front()
                              : nullptr});
  return entries;
}

std::vector<EncyclopediaEntry> SummonedEntries() {
  using enum content::SummonedUnit;
  struct Row {
    content::SummonedUnit kind;
    int hero;  // the hero who summons it
    int grade;
    CombatRole combatRole = Tanker;
  };
  // Hero 76 summons five units at once, three of them alike; each has its own entry.
  constexpr Row kRows[] = {{BoneWarrior, 49, 1},     {Skeleton, 24, 2},    {Treant, 60, 3},
                           {DeathKnight, 76, 4},     {DeathKnight, 76, 4}, {DeathArcher, 76, 4, Archer},
                           {DeathMage, 76, 4, Mage}, {DeathKnight, 76, 4}, {AncientGolem, 69, 4}};
  std::vector<EncyclopediaEntry> entries;
  for (const Row& row : kRows)
    entries.push_back({.category = UnitCategory::Summoned,
                       .number = static_cast<int>(row.kind),
                       .grade = row.grade,
                       .combatRole = row.combatRole,
                       .description = [hero = row.hero](const Lang& lang) {
                         return fmt::format("{}: {}", lang.Summoner(), lang.HeroName(hero));
                       }});
  return entries;
}

}  // namespace

std::array<std::vector<EncyclopediaEntry>, Encyclopedia::Chapters> AllEncyclopediaEntries() {
  return {DraskEntries(), MonsterEntries(), BossEntries(), SummonedEntries()};
}

}  // namespace drask
