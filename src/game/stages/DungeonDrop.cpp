#include "game/stages/DungeonDrop.h"

#include "game/core/ValueRecords.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"
#include "game/stages/StageTables.h"

namespace drask {
namespace {

using Drop = std::optional<Reward>;

constexpr float kChanceOnOtherFloors = 5;

// The relics of each zone in the first two dungeons, and of each floor in the last one.
constexpr int kZone = 5;  // floors with the same relics
constexpr int kCryptRelics[][2] = {{1000, 1009}, {1006, 1010}, {1004, 1008}, {1007, 1013}};
constexpr int kDesertRelics[][2] = {{1002, 1005}, {1012, 1014}, {1001, 1003}, {1011, 1015}};
constexpr int kLastRelics[][2] = {{1019, 1020}, {1021, 1022}, {1023, 1024}};
constexpr float RewardManager::*kBonusChances[] = {
    &RewardManager::bonusDropChance1, &RewardManager::bonusDropChance2, &RewardManager::bonusDropChance3};
constexpr float kChancePerMiss = 0.1f;
constexpr int kMythicStonePercent[] = {5, 10, 15};
static_assert(std::size(kCryptRelics) * kZone >= kDungeonFloors[0]);
static_assert(std::size(kDesertRelics) * kZone >= kDungeonFloors[1]);
static_assert(std::size(kMythicStonePercent) == kDungeonFloors[2]);
static_assert(std::size(kLastRelics) == kDungeonFloors[3] && std::size(kBonusChances) == kDungeonFloors[3]);

int Dice(int sides) { return engine::World::Current().random.Int(sides); }  // from 0

template <size_t count>
float ChanceAt(const float (&chances)[count], int index) {
  return index < 0 || index >= static_cast<int>(count) ? kChanceOnOtherFloors : chances[index];
}

Reward DrawRelic(int dungeon, int floor) {
  return {.good = Good::Item, .which = DungeonRelics(dungeon, floor)[Dice(2)], .rareness = kRelicRareness};
}

Reward RandomItem(int type, int rareness) {
  return {.good = Good::Item, .which = GetRandomItemClass(type), .rareness = rareness};
}

// Draws one of ten results: `best` of them bring a ticket or a mythic item, `legendary` a legendary item, the
// others a unique one.
Reward DrawItem(int best, int legendary) {
  const int roll = Dice(10), type = Dice(2);
  const bool isTicket = Dice(2) == 1;
  if (roll >= best + legendary) return RandomItem(type, 1);
  if (roll >= best) return RandomItem(type, 2);
  return isTicket ? Reward{Good::BonusTicket} : RandomItem(type, kMythic);
}
Reward DrawItem() { return DrawItem(1, 3); }

Drop FromFirstDungeons(int dungeon, int floor, int roll) {
  constexpr int kLegendary = 2;
  if (floor >= kDungeonFloors[dungeon]) return dungeon == 0 ? Drop(RandomItem(Dice(2), kLegendary)) : Drop();
  return RelicDropChance(floor) > static_cast<float>(roll) ? DrawRelic(dungeon, floor) : DrawItem();
}

Drop FromThirdDungeon(int floor, int roll) {
  if (floor >= kDungeonFloors[2]) return {};
  if (roll < kMythicStonePercent[floor]) return Reward{Good::MythicStone, 2 + Dice(4)};
  return DrawItem();
}

// Each floor without a relic raises the chance of the next one.
Drop FromLastDungeon(int floor) {
  constexpr int kLegendary = 2, kLast = 3;
  const int roll = Dice(1000);
  if (floor >= kDungeonFloors[kLast]) return RandomItem(Dice(2), kLegendary);
  float& bonusChance = RewardManager::Instance()->*kBonusChances[floor];
  if ((RelicDropChanceDg4(floor) + bonusChance) * 10 > static_cast<float>(roll)) {
    bonusChance = 0;
    return DrawRelic(kLast, floor);
  }
  bonusChance += kChancePerMiss;
  return DrawItem(2, 3);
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
float MissedDropChance(int floor) { return RewardManager::Instance()->*kBonusChances[floor]; }
int MythicStoneChance(int floor) { return kMythicStonePercent[floor]; }

std::span<const int> DungeonRelics(int dungeon, int floor) {
  if (floor < 0 || floor >= kDungeonFloors[dungeon]) return {};
  switch (dungeon) {
    case 0:
      return kCryptRelics[floor / kZone];
    case 1:
      return kDesertRelics[floor / kZone];
    case 3:
      return kLastRelics[floor];
    default:
      return {};
  }
}

std::optional<Reward> DrawDungeonDrop(int dungeon, int floor) {
  const int roll = Dice(100);
  if (floor < 0) return {};
  switch (dungeon) {
    case 0:
    case 1:
      return FromFirstDungeons(dungeon, floor, roll);
    case 2:
      return FromThirdDungeon(floor, roll);
    case 3:
      return FromLastDungeon(floor);
    default:
      return {};
  }
}

}  // namespace drask
