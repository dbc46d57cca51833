// A jointed figure that plays its animator's state: it walks, strikes, casts and falls.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/look/Drawable.h"
#include "engine/look/Pose.h"

namespace engine {

class Figure : public Drawable {
 public:
  Figure(MeshId newMesh, const Skeleton& bones, AnimationSet newAnimationSet)
      : mesh(newMesh), skeleton(bones), animationSet(newAnimationSet) {}

  MeshId mesh;
  Skeleton skeleton;
  AnimationSet animationSet;
  float size = 1;       // factor on the modelled size; multiplied by the object's own scale
  float flyHeight = 0;  // above the ground; 0: the figure doesn't fly

  // For figures without an animator. Starts at this fraction of the state's clip.
  void Play(const Tag& state, float startFraction = 0);
  // The reaction to a hit: the figure leans back for a moment and flashes. Hits in quick succession cause
  // only one reaction.
  void Flinch(float delay = 0);
  // How long a figure grows when it appears, or shrinks when it vanishes.
  static constexpr float kVanishSeconds = 0.22f;
  void Appear();            // grows from nothing
  void Vanish();            // shrinks to nothing
  float vanishesAfter = 0;  // seconds after its death; 0: the body stays

  // A joint's position in the world in the last drawn frame; before the first frame, in the rest pose.
  glm::vec3 JointPosition(Joint joint) const;

  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override { return 3.5f * size + flyHeight; }
  void OnCreate() override;
  void OnEnable() override;

 private:
  Pose PoseNow(const DrawContext& context);
  glm::mat4 TurnSmoothly(const glm::mat4& transform, float delta);
  void FitStepsToSpeed(const glm::mat4& transform, float delta);
  float FlinchStrength(double now) const;  // strength of the hit reaction: 1 at the hit, 0 at the end
  float FlyHeightNow(double now) const;    // a dead flyer drops to the ground
  float UpdateSizeFraction(double now);    // 0 once the figure has vanished

  Animator* animator_ = nullptr;
  Tag state_;
  const Clip* clip_ = nullptr;
  double stateStart_ = 0;
  double sizeFractionTime_ = 0;  // when sizeFraction_ was last updated
  float sizeFraction_ = 1;
  bool isVanishing_ = false;
  glm::vec3 lastPosition_{0};
  float stride_ = 1;  // factor on the usual length of a step
  float facingAngle_ = 0;
  float variation_ = 0;  // 0 … 1, differs between figures, so that a crowd does not march in step
  Pose currentPose_, previousPose_;
  float blend_ = 1;  // from the last state's pose (0) to the new state's (1)
  std::array<glm::mat4, kJoints> joints_;
  bool isPosed_ = false;
  double hitTime_ = -1;
};

}  // namespace engine
