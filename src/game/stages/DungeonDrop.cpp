#include "game/stages/DungeonDrop.h"

#include "game/core/ValueRecords.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/stages/StageTables.h"

namespace drask {
namespace {

using Drop = std::optional<Reward>;

constexpr float kChanceOutsideTable = 5;  // percent; the game never asks for a floor outside the tables

// In the first two dungeons, five floors in a row drop the same relics. In the last dungeon, each
// floor has its own relics.
constexpr int kFloorsPerZone = 5;
constexpr int kCryptRelics[][2] = {{1000, 1009}, {1006, 1010}, {1004, 1008}, {1007, 1013}};
constexpr int kDesertRelics[][2] = {{1002, 1005}, {1012, 1014}, {1001, 1003}, {1011, 1015}};
constexpr int kFortressRelics[][2] = {{1019, 1020}, {1021, 1022}, {1023, 1024}};
constexpr float RewardManager::*kRelicChanceBonuses[] = {
    &RewardManager::bonusDropChance1, &RewardManager::bonusDropChance2, &RewardManager::bonusDropChance3};
constexpr float kRiseAfterMiss = 0.1f;  // percent
constexpr int kMythicStonePercent[] = {5, 10, 15};
static_assert(std::size(kCryptRelics) * kFloorsPerZone >= kDungeonFloors[0]);
static_assert(std::size(kDesertRelics) * kFloorsPerZone >= kDungeonFloors[1]);
static_assert(std::size(kMythicStonePercent) == kDungeonFloors[2]);
static_assert(std::size(kFortressRelics) == kDungeonFloors[3] &&
              std::size(kRelicChanceBonuses) == kDungeonFloors[3]);

int RandomBelow(int limit) { return engine::World::Current().random.Int(limit); }

template <size_t count>
float ChanceAt(const float (&chances)[count], int index) {
  return index < 0 || index >= static_cast<int>(count) ? kChanceOutsideTable : chances[index];
}

Reward RandomRelic(int dungeon, int floor) {
  return {.kind = RewardKind::Item,
          .which = DungeonRelics(dungeon, floor)[RandomBelow(2)],
          .rareness = kRelicRareness};
}

// `type`: 0 for a weapon, 1 for an accessory.
Reward RandomItem(int type, int rareness) {
  return {.kind = RewardKind::Item, .which = GetRandomItemClass(type), .rareness = rareness};
}

// Chooses one of ten results: `bestCount` of them are a bonus ticket or a mythic item, `legendaryCount` a
// legendary item, the others a unique one.
Reward RandomItemOrTicket(int bestCount, int legendaryCount) {
  const int roll = RandomBelow(10), type = RandomBelow(2);
  const bool isTicket = RandomBelow(2) == 1;
  if (roll >= bestCount + legendaryCount) return RandomItem(type, 1);
  if (roll >= bestCount) return RandomItem(type, 2);
  return isTicket ? Reward{RewardKind::BonusTicket} : RandomItem(type, kMythicRareness);
}
Reward RandomItemOrTicket() { return RandomItemOrTicket(1, 3); }

Drop DropOfFirstTwoDungeons(int dungeon, int floor, int roll) {
  constexpr int kLegendary = 2;
  // The bonus floors of dungeon 0 have numbers from 100 on.
  if (floor >= kDungeonFloors[dungeon])
    return dungeon == 0 ? Drop(RandomItem(RandomBelow(2), kLegendary)) : Drop();
  return RelicDropChance(floor) > static_cast<float>(roll) ? RandomRelic(dungeon, floor)
                                                           : RandomItemOrTicket();
}

Drop DropOfThirdDungeon(int floor, int roll) {
  if (floor >= kDungeonFloors[2]) return {};
  if (roll < kMythicStonePercent[floor]) return Reward{RewardKind::MythicStone, 2 + RandomBelow(4)};
  return RandomItemOrTicket();
}

// Each drop without a relic raises the chance of a relic in the next drop of the same floor.
Drop DropOfLastDungeon(int floor) {
  constexpr int kLegendary = 2, kLastDungeon = 3;
  const int roll = RandomBelow(1000);
  if (floor >= kDungeonFloors[kLastDungeon]) return RandomItem(RandomBelow(2), kLegendary);
  float& chanceBonus = RewardManager::Instance()->*kRelicChanceBonuses[floor];
  if ((RelicDropChanceDg4(floor) + chanceBonus) * 10 > static_cast<float>(roll)) {
    chanceBonus = 0;
    return RandomRelic(kLastDungeon, floor);
  }
  chanceBonus += kRiseAfterMiss;
  return RandomItemOrTicket(2, 3);
}

}  // namespace

float RelicDropChance(int floor) {
  constexpr float kChances[] = {1, 2, 3, 4, 6, 1, 2, 3, 4, 6, 1, 2, 3, 4, 5, 2, 3, 4, 5, 6};
  static_assert(std::ssize(kChances) == std::max(kDungeonFloors[0], kDungeonFloors[1]));
  return ChanceAt(kChances, floor);
}
float RelicDropChanceDg4(int floor) {
  constexpr float kChances[] = {0.1f, 0.1f, 0.1f};
  static_assert(std::size(kChances) == kDungeonFloors[3]);
  return ChanceAt(kChances, floor);
}
float RelicChanceBonus(int floor) { return RewardManager::Instance()->*kRelicChanceBonuses[floor]; }
int MythicStoneChance(int floor) { return kMythicStonePercent[floor]; }

std::span<const int> DungeonRelics(int dungeon, int floor) {
  if (floor < 0 || floor >= kDungeonFloors[dungeon]) return {};
  switch (dungeon) {
    case 0:
      return kCryptRelics[floor / kFloorsPerZone];
    case 1:
      return kDesertRelics[floor / kFloorsPerZone];
    case 3:
      return kFortressRelics[floor];
    default:
      return {};
  }
}

std::optional<Reward> RandomDungeonDrop(int dungeon, int floor) {
  const int roll = RandomBelow(100);
  if (floor < 0) return {};
  switch (dungeon) {
    case 0:
    case 1:
      return DropOfFirstTwoDungeons(dungeon, floor, roll);
    case 2:
      return DropOfThirdDungeon(floor, roll);
    case 3:
      return DropOfLastDungeon(floor);
    default:
      return {};
  }
}

}  // namespace drask
