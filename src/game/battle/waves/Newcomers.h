// Which day brings a new kind of enemy or a boss, and from where the camera looks at it.
#pragma once

namespace drask {

struct Newcomer {
  int day;
  int index;   // the kind, or the boss
  int camera;  // 0 ground, 1 air, 2 large
};

constexpr int kEnemyKinds = 31;
constexpr int kBosses = 37;

extern const std::array<Newcomer, kEnemyKinds> kNewEnemies;  // by kind, in the order of their days
extern const std::array<Newcomer, kBosses> kNewBosses;

const Newcomer* NewEnemyOn(int day);  // none on an ordinary day
const Newcomer* NewBossOn(int day);

}  // namespace drask
