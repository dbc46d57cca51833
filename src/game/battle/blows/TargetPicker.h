// How the player's units choose a target: a random enemy at any distance, a random one in reach, or, for
// volleys, the first ones in reach. At the end of its advance, a unit takes the nearest enemy.
#pragma once

#include "game/battle/waves/TargetLists.h"

namespace drask {

class EnemyHpController;
class StatController;

// A reference to an enemy and its components. Converts to false once the enemy is gone.
struct EnemyRef {
  engine::Ref<engine::Object> object;
  EnemyHpController* hpController = nullptr;
  StatController* stat = nullptr;

  static EnemyRef Of(engine::Object* object);
  bool IsAlive() const;
  explicit operator bool() const { return object; }
};

class TargetPicker {
 public:
  using Lists = std::initializer_list<const EnemyList*>;

  static bool AreEmpty(const Lists& lists);

  // Any object of the lists, each with the same chance. If it is dead, gone or far away, the caller picks
  // again in the next step.
  static engine::Object* PickRandom(const Lists& lists);
  // A random living enemy within the squared reach that also passes the test, or none. `scratch` is a buffer
  // that the caller keeps, so that nothing is allocated in a step.
  static EnemyRef PickRandomInReach(const Lists& lists, const glm::vec3& from, float squaredReach,
                                    std::vector<EnemyRef>& scratch,
                                    bool (*passes)(const EnemyRef&) = nullptr);

  static engine::Object* Nearest(const Lists& lists, const glm::vec3& from);  // null if there is none

  // For volleys: removes the dead, then fills the targets up with the first in reach, in the lists' order.
  static void RemoveDead(std::vector<EnemyRef>& targets);
  static void FillUp(std::vector<EnemyRef>& targets, size_t maxTargets, const Lists& lists,
                     const glm::vec3& from, float squaredReach, bool (*passes)(const EnemyRef&) = nullptr);
};

}  // namespace drask
