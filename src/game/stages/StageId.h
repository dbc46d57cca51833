// Identifies a stage: `{StageKind::Raid, 3}`. Numbers count from 1.
#pragma once

#include <compare>
#include <cstdint>

namespace drask {

enum class StageKind : uint8_t {
  Conquest,
  Raid,
  Event,
  Siege,
  // The four dungeons, from the crypt to the fortress. A stage is a floor.
  Crypt,
  Desert,
  Trial,
  Fortress,
  Bonus,  // special floors of the crypt, with their own tickets
  Town,   // a stage is a day
  Last = Town
};
constexpr int kStageKinds = static_cast<int>(StageKind::Last) + 1;

constexpr bool IsDungeon(StageKind kind) { return kind >= StageKind::Crypt && kind <= StageKind::Bonus; }

// The dungeons by number, from 0. Bonus floors belong to the crypt.
constexpr int kDungeons = 4;
constexpr int DungeonOf(StageKind kind) {
  return kind == StageKind::Bonus ? 0 : static_cast<int>(kind) - static_cast<int>(StageKind::Crypt);
}
constexpr StageKind KindOfDungeon(int dungeon) {
  return static_cast<StageKind>(static_cast<int>(StageKind::Crypt) + dungeon);
}

struct StageId {
  StageKind kind = StageKind::Conquest;
  int number = 1;
  auto operator<=>(const StageId&) const = default;
};

}  // namespace drask
