// How the player's units choose among the living enemies: one random draw a step, a random one in reach, or
// the first few in order. Nobody looks for the nearest.
#pragma once

#include "game/battle/waves/TargetLists.h"

namespace drask {

class EnemyHpController;
class StatController;

// An enemy with what its hunters read from it. Reads as none once it is gone.
struct Enemy {
  engine::Ref<engine::Object> object;
  EnemyHpController* hp = nullptr;
  StatController* stat = nullptr;

  static Enemy Of(engine::Object* object);
  bool IsAlive() const;
  explicit operator bool() const { return object; }
};

class TargetPicker {
 public:
  using Lists = std::initializer_list<const EnemyList*>;

  // One entry, each with the same chance; it may be dead, gone or far away, then the next step draws again.
  static engine::Object* DrawOne(Lists lists);
  // The entries within a squared distance, in the lists' order.
  static void CollectInReach(Lists lists, const glm::vec3& from, float squaredReach,
                             std::vector<engine::Object*>& found);
};

}  // namespace drask
