// Who is struck with what. A blow names a hurt for ground enemies, bosses and flyers; whoever's hurt is empty
// is passed over, and so are buildings.
#pragma once

#include "game/skills/ActiveSkill.h"

namespace drask {

// A circle on the field, with all that flies above it, or a box.
struct Zone {
  glm::vec3 middle{0};
  glm::vec3 reach{0};  // a circle's radius in x, or half a box's edges
  bool isBox = false;
  glm::quat turn{1, 0, 0, 0};  // a box's

  static Zone Circle(const glm::vec3& middle, float radius) { return {middle, glm::vec3(radius)}; }
  static Zone Box(const glm::vec3& middle, const glm::vec3& half) { return {middle, half, true}; }
  // All along a way.
  static Zone Beam(const glm::vec3& from, const glm::quat& turn, float length, float halfWidth) {
    const glm::vec3 half(halfWidth, halfWidth, length * 0.5f);
    return {from + turn * glm::vec3(0, 0, half.z), half, true, turn};
  }
};

// True if the blow concerns this enemy. Damage passes armor; a stun or freeze follows it.
bool Strike(const Cast& cast, engine::Object& enemy, const Blow& blow);
int StrikeIn(const Cast& cast, const Zone& zone, const Blow& blow);
inline int StrikeAround(const Cast& cast, const glm::vec3& place, float range, const Blow& blow) {
  return StrikeIn(cast, Zone::Circle(place, range), blow);
}
// Everyone inside now and everyone who comes in meanwhile, once for each time he enters.
engine::Routine StrikeWhoEnters(Cast cast, Zone zone, Blow blow, float seconds);

std::vector<engine::Object*> EnemiesIn(const Zone& zone);
uint8_t PreyOf(const engine::Object& enemy);  // what he is to a skill's row
// Tells who has come into a zone since it was last asked.
class Visitors {
 public:
  std::vector<engine::Object*> New(const Zone& zone);

 private:
  std::vector<engine::Object*> inside_;
};
// All of a kind on the whole field, or, in a dungeon, near the hero only. A copy: blows may empty the lists.
enum class Kind : uint8_t { Ground, Fly, Boss };
constexpr float kDungeonReach = 54.8f;
std::vector<engine::Ref<engine::Object>> EnemiesOfKind(const Cast& cast, Kind kind,
                                                       float dungeonReach = kDungeonReach);

}  // namespace drask
