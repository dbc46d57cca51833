// How figures move: animation clips with keys for each joint. The animator's state selects the clip, and the
// figure's AnimationSet selects the version of it.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/look/Skeleton.h"

namespace engine {

// The rotation and shift of every joint relative to the rest pose.
struct Pose {
  std::array<glm::vec3, kJoints> rotation{};  // degrees about x, y, z: a limb swings ahead with a negative x
  std::array<glm::vec3, kJoints> shift{};

  void BlendTowards(const Pose& other, float weight);
};

struct PoseKey {
  float time;  // as a fraction of the clip's length
  glm::vec3 rotation{0};
  glm::vec3 shift{0};
};

struct PoseTrack {
  Joint joint;
  std::vector<PoseKey> keys;
};

struct Clip {
  std::string_view name;
  // In seconds. If an animator plays it, a clip that doesn't loop takes as long as the animator's state.
  float length;
  bool loops;
  std::vector<PoseTrack> tracks;
  float loopDistanceInLegLengths = 0;  // how far the figure walks in one loop, in leg lengths

  // The pose at this progress through the clip, from 0 to 1. Beyond that, a loop starts again; other clips
  // stay at their end.
  Pose At(float progress) const;
};

// Which animations a figure plays, by its weapon or the kind of its body.
enum class AnimationSet : uint8_t { Sword, Spear, Bow, Gun, Staff, Heavy, Claws, Rider, Beast, Flyer, Count };

// The clip for an animator's state: "Idle", "Move", "Run", "AttackA" … "AttackC", "Skill", "Channeling",
// "Die" or "Death", "Revive", "Graze" (to eat grass), "Cheer", "Intro". Any other state gives "Idle". A
// flying figure beats its wings, also while it attacks.
const Clip& FindClip(AnimationSet animationSet, std::string_view state, bool isFlying = false);

// The joints' transforms in the figure's own space.
void SolvePose(const Skeleton& skeleton, const Pose& pose, std::span<glm::mat4, kJoints> transforms);

}  // namespace engine
