#include "game/battle/DungeonMaps.h"

namespace drask {

const engine::Template* DungeonMaps::MapOf(int dungeon, int floor, int level) const {
  const bool isBonus = floor >= kBonusFloor;
  const auto& floors = isBonus ? bonusDgMap : DgMap[dungeon];
  const size_t row = isBonus ? floor - kBonusFloor : floor;
  const size_t map = isBonus || dungeon < 2 ? level - 1 : 0;  // the last two dungeons have one battle a floor
  return row < floors.size() && map < floors[row].phases.size() ? floors[row].phases[map] : nullptr;
}

}  // namespace drask
