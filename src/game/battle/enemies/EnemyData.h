// What the game tells of each of the invaders' kinds: how dangerous, how it fights, and when it comes first.
#pragma once

#include <optional>
#include <span>
#include <string_view>

namespace drask {

struct EnemyData {
  enum Type : uint8_t { Melee, Ranged, Suicide };
  struct DraskData {
    std::string_view name;
    std::string_view Class;  // from G, the weakest, to S; bosses have none
    Type AttackType = Melee;
    int day = 0;     // brings the first of them
    int camera = 0;  // from where it looks at him: 0 ground, 1 air, 2 large
  };
  using List = std::span<const DraskData>;

  // The kind that a day brings; none on an ordinary day.
  static std::optional<int> NewOn(int day, List kinds) {
    const auto found = std::ranges::find(kinds, day, &DraskData::day);
    return found == kinds.end() ? std::nullopt : std::optional(static_cast<int>(found - kinds.begin()));
  }
};

}  // namespace drask
