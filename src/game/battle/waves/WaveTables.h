// Which enemies come on which day. The content fills these tables; the battle only reads them.
#pragma once

#include "engine/object/World.h"

namespace drask {

// Enemies that are spawned together around one point.
struct EnemyGroup {
  struct Member {
    const engine::Template* unit = nullptr;
    glm::vec3 offset{0};
  };
  std::vector<Member> members;
};

struct WaveRow {
  std::vector<EnemyGroup> phases;  // the enemy groups, in the order in which they come
};

// Row d is day d. After the last row, the groups of each day are chosen at random.
class WaveData {
 public:
  static WaveData& Instance() { return engine::World::Value<WaveData>(); }

  std::vector<WaveRow> waves;
  std::vector<bool> intro;      // a panel presents a new kind of enemy in the day's first group
  std::vector<bool> KingIntro;  // the same for a boss in the first group, or in the second if `intro` is true
  bool ShowsNewEnemy(int day) const { return IsSet(intro, day) && !waves[day].phases.empty(); }
  bool ShowsBoss(int day) const { return IsSet(KingIntro, day) && !waves[day].phases.empty(); }

 private:
  static bool IsSet(const std::vector<bool>& flags, int day) {
    return day >= 0 && day < static_cast<int>(flags.size()) && flags[day];
  }
};

// Row 0 holds the groups from which the days after the last row of WaveData are made.
class WaveDataLoop {
 public:
  static WaveDataLoop& Instance() { return engine::World::Value<WaveDataLoop>(); }

  std::vector<WaveRow> waves;
};

// The same for the infinity mode: a row for each stage, and the groups from which the stages after the last
// row are made (row 0 of InfinityWaveDataLoop).
class InfinityWaveData {
 public:
  static InfinityWaveData& Instance() { return engine::World::Value<InfinityWaveData>(); }

  std::vector<WaveRow> waves;
};
class InfinityWaveDataLoop {
 public:
  static InfinityWaveDataLoop& Instance() { return engine::World::Value<InfinityWaveDataLoop>(); }

  std::vector<WaveRow> waves;
};

}  // namespace drask
