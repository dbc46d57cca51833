// Hits of skills. A `Blow` has one SkillHit for ground enemies, one for bosses and one for flyers. Enemies
// whose SkillHit is empty are not hit; neither are buildings.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// A circle on the field, which includes flyers above it, or a box.
struct Zone {
  glm::vec3 middle{0};
  glm::vec3 halfSize{0};  // of a box; x is the radius of a circle
  bool isBox = false;
  glm::quat rotation{1, 0, 0, 0};  // of a box

  static Zone Circle(const glm::vec3& middle, float radius) { return {middle, glm::vec3(radius)}; }
  static Zone Box(const glm::vec3& middle, const glm::vec3& halfSize) { return {middle, halfSize, true}; }
  // A box along a line.
  static Zone Beam(const glm::vec3& from, const glm::quat& rotation, float length, float halfWidth) {
    const glm::vec3 halfSize(halfWidth, halfWidth, length * 0.5f);
    return {from + rotation * glm::vec3(0, 0, halfSize.z), halfSize, true, rotation};
  }
};

// True if this enemy was hit. Damage ignores armor, and comes before stun and freeze.
bool Strike(const Cast& cast, engine::Object& enemy, const Blow& blow);
// Returns the number of enemies that were hit.
int StrikeIn(const Cast& cast, const Zone& zone, const Blow& blow);
inline int StrikeAround(const Cast& cast, const glm::vec3& position, float range, const Blow& blow) {
  return StrikeIn(cast, Zone::Circle(position, range), blow);
}
// Hits all enemies in the zone, and those that enter it within `seconds`, once per entry.
engine::Routine StrikeOnEntry(Cast cast, Zone zone, Blow blow, float seconds);

std::vector<engine::Object*> EnemiesIn(const Zone& zone);
uint8_t TargetKindOf(const engine::Object& enemy);  // a flag of the namespace targetKinds (ActiveSkill.h)
// Returns the enemies that have entered a zone since the last call.
class EntryTracker {
 public:
  std::vector<engine::Object*> NewEnemiesIn(const Zone& zone);

 private:
  std::vector<engine::Object*> enemiesInside_;
};
// Selects one of the enemy lists in TargetLists.
enum class EnemyListKind : uint8_t { Ground, Fly, Boss };
constexpr float kDungeonReach = 54.8f;
// All enemies in the selected list; in a dungeon, only those within `dungeonReach` of the hero. A copy, since
// hits change the lists.
std::vector<engine::Ref<engine::Object>> EnemiesInList(const Cast& cast, EnemyListKind listKind,
                                                       float dungeonReach = kDungeonReach);

}  // namespace drask
