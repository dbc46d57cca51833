// Names one stage of one kind of battle: `{StageKind::Raid, 3}`. Numbers count from 1, as the player does.
#pragma once

#include <compare>
#include <cstdint>

namespace drask {

enum class StageKind : uint8_t {
  Conquest,
  Raid,
  Event,
  Siege,
  Crypt,  // the four dungeons in their order; a stage is a floor
  Desert,
  Trial,
  Fortress,
  Bonus,  // floors of the crypt that take a ticket of their own
  Town,   // a stage is a day
  Count
};
constexpr int kStageKinds = static_cast<int>(StageKind::Count);

constexpr bool IsDungeon(StageKind kind) { return kind >= StageKind::Crypt && kind <= StageKind::Bonus; }

struct StageId {
  StageKind kind = StageKind::Conquest;
  int number = 1;
  auto operator<=>(const StageId&) const = default;
};

}  // namespace drask
