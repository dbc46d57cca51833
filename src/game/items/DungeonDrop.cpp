#include "game/items/DungeonDrop.h"

#include "game/core/ValueRecords.h"
#include "game/items/ItemTables.h"
#include "game/items/RewardManager.h"

namespace drask {
namespace {

using Drop = std::optional<Reward>;

constexpr int kFloors = 20, kZone = 5;  // a zone's floors leave the same relics
constexpr float kElsewhere = 5;

// By zone, for the first two dungeons; by floor, for the last.
constexpr int kRelicsOfZone[2][kFloors / kZone][2] = {
    {{1000, 1009}, {1006, 1010}, {1004, 1008}, {1007, 1013}},
    {{1002, 1005}, {1012, 1014}, {1001, 1003}, {1011, 1015}},
};
constexpr int kLastRelics[3][2] = {{1019, 1020}, {1021, 1022}, {1023, 1024}};
constexpr float RewardManager::*kMisses[] = {
    &RewardManager::bonusDropChance1, &RewardManager::bonusDropChance2, &RewardManager::bonusDropChance3};
constexpr float kMissAdds = 0.1f;
constexpr int kMythicStonePercent[] = {5, 10, 15};

int Draw(int from, int to) { return engine::World::Current().random.Int(from, to + 1); }  // both included

template <size_t count>
float ChanceAt(const float (&chances)[count], int index) {
  return index < 0 || index >= static_cast<int>(count) ? kElsewhere : chances[index];
}

Reward RelicOf(const int (&pair)[2]) {
  return {.good = Good::Item, .which = pair[Draw(0, 1)], .rareness = kRelicRareness};
}

Reward ItemOf(int type, int rareness) {
  return {.good = Good::Item, .which = GetRandomItemClass(type), .rareness = rareness};
}

// Ten equal chances: the lowest are for the best, half of them tickets; the next for legendary items.
Reward DrawItem(int best, int legendary) {
  const int roll = Draw(0, 9), type = Draw(0, 1);
  const bool isTicket = Draw(0, 1) == 1;
  if (roll >= best + legendary) return ItemOf(type, 1);
  if (roll >= best) return ItemOf(type, 2);
  return isTicket ? Reward{Good::BonusTicket} : ItemOf(type, kMythic);
}
Reward DrawItem() { return DrawItem(1, 3); }

Drop FromZone(int dungeon, int floor, int roll) {
  constexpr int kLegendary = 2;
  if (floor >= kFloors) return dungeon == 0 ? Drop(ItemOf(Draw(0, 1), kLegendary)) : Drop();
  if (RelicDropChance(floor) > static_cast<float>(roll))
    return RelicOf(kRelicsOfZone[dungeon][floor / kZone]);
  return DrawItem();
}

Drop FromMythicStones(int floor, int roll) {
  if (floor >= static_cast<int>(std::size(kMythicStonePercent))) return {};
  if (roll < kMythicStonePercent[floor]) return Reward{Good::MythicStone, Draw(2, 5)};
  return DrawItem();
}

// Every miss brings the next relic closer.
Drop FromLast(int floor) {
  constexpr int kLegendary = 2;
  const int roll = Draw(0, 999);
  if (floor >= static_cast<int>(std::size(kMisses))) return ItemOf(Draw(0, 1), kLegendary);
  float& misses = RewardManager::Instance()->*kMisses[floor];
  if ((RelicDropChanceDg4(floor) + misses) * 10 > static_cast<float>(roll)) {
    misses = 0;
    return RelicOf(kLastRelics[floor]);
  }
  misses += kMissAdds;
  return DrawItem(2, 3);
}

}  // namespace

float RelicDropChance(int floor) {
  constexpr float kChances[kFloors] = {1, 2, 3, 4, 6, 1, 2, 3, 4, 6, 1, 2, 3, 4, 5, 2, 3, 4, 5, 6};
  return ChanceAt(kChances, floor);
}
float RelicDropChanceDg4(int floor) {
  constexpr float kChances[] = {0.1f, 0.1f, 0.1f};
  return ChanceAt(kChances, floor);
}
float MissedDropChance(int floor) { return RewardManager::Instance()->*kMisses[floor]; }
int MythicStoneChance(int floor) { return kMythicStonePercent[floor]; }

std::span<const int> DungeonRelics(int dungeon, int floor) {
  if (dungeon < 2 && floor >= 0 && floor < kFloors) return kRelicsOfZone[dungeon][floor / kZone];
  if (dungeon == 3 && floor >= 0 && floor < static_cast<int>(std::size(kLastRelics)))
    return kLastRelics[floor];
  return {};
}

std::optional<Reward> DrawDungeonDrop(int dungeon, int floor) {
  const int roll = Draw(0, 99);
  if (floor < 0) return {};
  switch (dungeon) {
    case 0:
    case 1:
      return FromZone(dungeon, floor, roll);
    case 2:
      return FromMythicStones(floor, roll);
    case 3:
      return FromLast(floor);
    default:
      return {};
  }
}

}  // namespace drask
