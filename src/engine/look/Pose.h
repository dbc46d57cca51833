// How figures move: clips of keyed joints. An animator's state names the clip and says how far it is; what
// the figure holds in its hands decides how it fights.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/look/Skeleton.h"

namespace engine {

// The turn and shift of every joint against the figure at rest.
struct Pose {
  std::array<glm::vec3, kJoints> turn{};  // degrees about x, y, z: a limb swings ahead with a negative x
  std::array<glm::vec3, kJoints> shift{};

  void BlendTowards(const Pose& other, float share);
};

struct PoseKey {
  float at;  // share of the clip
  glm::vec3 turn{0};
  glm::vec3 shift{0};
};

struct PoseTrack {
  Joint joint;
  std::vector<PoseKey> keys;
};

struct Clip {
  std::string_view name;
  float length;  // seconds, when nobody else keeps the time
  bool loops;
  std::vector<PoseTrack> tracks;
  float covers = 0;  // lengths of the figure's legs, where its steps carry it over the ground

  // `share` of the clip, from 0 to 1; a looping clip wraps, another stays at its end.
  Pose At(float share) const;
};

// How a figure stands, walks and fights.
enum class Stance : uint8_t { Sword, Spear, Bow, Gun, Staff, Heavy, Claws, Rider, Beast, Flyer, Count };

// The clip for an animator's state: "Idle", "Move", "Run", "AttackA" … "AttackC", "Skill", "Channeling",
// "Die", "Revive", "Graze", "Cheer", "Intro". Any other state stands idle. Who is aloft beats his wings.
const Clip& FindClip(Stance stance, std::string_view state, bool isAloft = false);

// The joints' transforms in the figure's own space.
void SolvePose(const Skeleton& skeleton, const Pose& pose, std::span<glm::mat4, kJoints> out);

}  // namespace engine
