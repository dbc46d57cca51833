// Data about each kind of enemy: how dangerous it is, how it fights, and on which day it first comes.
#pragma once

#include <optional>
#include <span>
#include <string_view>

namespace drask {

struct EnemyData {
  enum Type : uint8_t { Melee, Ranged, Suicide };
  // One kind of enemy.
  struct DraskData {
    std::string_view name;
    std::string_view Class;  // from G, the weakest, to S; bosses have none
    Type AttackType = Melee;
    int day = 0;          // the day on which this kind first comes
    int introCamera = 0;  // in the kind's introduction: 0 for ground enemies, 1 for flyers, 2 for large ones
  };
  using List = std::span<const DraskData>;

  // The index of the kind that comes for the first time on this day; on most days there is none.
  static std::optional<int> FindNewKindOn(int day, List kinds) {
    const auto kind = std::ranges::find(kinds, day, &DraskData::day);
    return kind == kinds.end() ? std::nullopt : std::optional(static_cast<int>(kind - kinds.begin()));
  }
};

}  // namespace drask
