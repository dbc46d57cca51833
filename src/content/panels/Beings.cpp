#include "content/panels/Beings.h"

#include "content/units/DungeonRows.h"
#include "content/units/GiantRows.h"
#include "content/units/UnitTemplates.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using enum Being::Calling;
using Calling = Being::Calling;

struct Rank {
  int grade;
  Calling calling;
  bool isBoss = false;
};

constexpr Rank kDrask[] = {
    {0, Melee}, {0, Ranged},  {0, Ranged}, {0, Melee}, {1, Melee},       {1, Melee},  {1, Melee},  {1, Melee},
    {2, Melee}, {2, Suicide}, {2, Melee},  {2, Melee}, {1, Air},         {2, Air},    {2, Air},    {2, Air},
    {2, Air},   {3, Air},     {3, Melee},  {3, Air},   {3, Melee, true}, {3, Archer}, {3, Tanker}, {3, Mage},
    {3, Siege}, {3, Siege},   {3, Siege},  {3, Melee}, {3, Siege},       {3, Siege},  {3, Siege}};
static_assert(std::size(kDrask) == content::kEnemyKinds);

std::vector<Being> Drask() {
  std::vector<Being> beings;
  for (int kind = 0; kind < content::kEnemyKinds; ++kind) {
    const Rank& rank = kDrask[kind];
    beings.push_back({.folk = Folk::Drask,
                      .number = kind,
                      .grade = rank.grade,
                      .calling = rank.calling,
                      .isBoss = rank.isBoss,
                      .about = [kind](const Lang& lang) { return lang.DraskCharacteristics(kind); }});
  }
  return beings;
}

// The desert's people stand among the crypt's: first the plain ones of both, then the enraged.
bool LivesInDesert(int monster) { return (monster >= 17 && monster <= 27) || monster >= 44; }

std::vector<Being> Monsters() {
  std::vector<Being> beings;
  for (int number = 0; number < content::kDungeonMonsters; ++number) {
    const content::DungeonMonster& monster = content::DungeonMonsters()[number];
    const int home = LivesInDesert(number);
    beings.push_back({.folk = Folk::Monster,
                      .number = number,
                      .grade = monster.grade,
                      .calling = static_cast<Calling>(monster.calling),
                      .isBoss = monster.isBoss,
                      .about = [home](const Lang& lang) {
                        return fmt::format("{}: {}", lang.Habitats(), lang.DungeonName(home));
                      }});
  }
  return beings;
}

// Those who are hunted in raids, in the order of the raids, and the commander as he stands in his fortress.
struct Hunted {
  Folk folk;
  int number;
  int raid;  // tells his name and his story
  int grade;
  Calling calling;
  int64_t knownHp = 0;
};

constexpr Hunted Great(content::Giant giant, int raid, int grade, Calling calling, int64_t knownHp = 0) {
  return {Folk::Giant, static_cast<int>(giant), raid, grade, calling, knownHp};
}

std::vector<Being> Bosses() {
  using enum content::Giant;
  constexpr Hunted kHunted[] = {
      {Folk::Boss, 6, 0, 1, Ranged},
      {Folk::Boss, 10, 1, 1, Melee},
      {Folk::Boss, 14, 2, 2, Melee},
      {Folk::Boss, 17, 3, 2, Melee},
      {Folk::Boss, 20, 4, 2, Melee},
      {Folk::Boss, 23, 5, 3, Ranged},
      Great(ThunderDragon, 6, 3, Ranged),
      {Folk::Boss, 22, 7, 3, Ranged},
      {Folk::Boss, 26, 8, 3, Melee},
      {Folk::Boss, 27, 9, 3, Melee},
      Great(MercenaryMage, 10, 3, Mage),
      Great(MercenaryArcher, 10, 3, Archer),
      Great(MercenaryShieldman, 10, 3, Tanker),
      Great(Immortal, 11, 4, Melee),
      Great(SuperStoneGolem, 12, 4, Melee),
      Great(SuperWaterGolem, 13, 4, Melee),
      Great(SuperIceGolem, 14, 4, Melee),
      Great(EliteImpling, 15, 4, Melee),
      Great(DraskCommander, 16, 4, Melee),
      Great(DraskCommanderArmed, 16, 4, Melee, 1'800'000'000),
      Great(DraskCommanderUnbound, 16, 4, Melee, 2'300'000'000),
  };
  std::vector<Being> beings;
  for (const Hunted& row : kHunted)
    beings.push_back(
        {.folk = row.folk,
         .number = row.number,
         .grade = row.grade,
         .calling = row.calling,
         .isBoss = true,
         .about = [raid = row.raid](const Lang& lang) { return lang.RaidDescription(raid); },
         .name = [raid = row.raid](const Lang& lang) { return lang.RaidTitle(raid); },
         .knownHp = row.knownHp,
         // The kings of the days have more, or less, where they wait for hunters.
         .fights = row.folk == Folk::Boss ? content::HuntedTemplates(row.raid + 1).front() : nullptr});
  return beings;
}

std::vector<Being> Summoned() {
  using enum content::Summoned;
  struct Row {
    content::Summoned kind;
    int hero;  // who calls him
    int grade;
    Calling calling = Tanker;
  };
  constexpr Row kRows[] = {{BoneWarrior, 49, 1},     {Skeleton, 24, 2},    {Treant, 60, 3},
                           {DeathKnight, 76, 4},     {DeathKnight, 76, 4}, {DeathArcher, 76, 4, Archer},
                           {DeathMage, 76, 4, Mage}, {DeathKnight, 76, 4}, {AncientGolem, 69, 4}};
  std::vector<Being> beings;
  for (const Row& row : kRows)
    beings.push_back({.folk = Folk::Summoned,
                      .number = static_cast<int>(row.kind),
                      .grade = row.grade,
                      .calling = row.calling,
                      .about = [hero = row.hero](const Lang& lang) {
                        return fmt::format("{}: {}", lang.Summoner(), lang.HeroName(hero));
                      }});
  return beings;
}

}  // namespace

std::array<std::vector<Being>, Encyclopedia::Chapters> AllBeings() {
  return {Drask(), Monsters(), Bosses(), Summoned()};
}

}  // namespace drask
