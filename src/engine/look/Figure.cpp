#include "engine/look/Figure.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kBlendSeconds = 0.12f;
constexpr float kFlinchSeconds = 0.26f, kMinFlinchInterval = 0.45f;
constexpr float kFullFlinchSize = 1.5f;  // larger figures lean back less
constexpr float kDropSeconds = 0.5f;     // a flyer's fall to the ground
const Tag kDead{"Die"};

// The hit reaction: the body goes back and the head forward; a four-legged figure lifts its front legs a
// little.
void LeanBack(Pose& pose, float strength) {
  const auto lean = [&](Joint joint, float degrees) {
    pose.rotation[static_cast<size_t>(joint)].x += degrees * strength;
  };
  lean(Joint::Chest, -20);
  lean(Joint::Head, 16);
  lean(Joint::Beast, -9);
  pose.shift[static_cast<size_t>(Joint::Hips)].z -= 0.1f * strength;
}

// Makes the steps longer or shorter. Spread legs reach less far down, so the body sinks with every step, and
// the feet stay on the ground.
void ScaleStride(Pose& pose, const Skeleton& bones, float stride) {
  using enum Joint;
  static constexpr Joint kLegs[] = {LegL, LegR, BeastLegFL, BeastLegFR, BeastLegBL, BeastLegBR};
  constexpr float kSinkFactor = 0.6f;  // below 1: a turned foot still touches the ground with an edge
  const bool hasFourLegs = bones[Beast].y > 0;
  const Joint body = hasFourLegs ? Beast : Hips;
  float spread = 0;
  for (Joint leg : hasFourLegs ? std::span(kLegs).subspan(2) : std::span(kLegs).first(2)) {
    float& swing = pose.rotation[static_cast<size_t>(leg)].x;
    swing *= stride;
    spread = std::max(spread, std::abs(swing));
  }
  pose.shift[static_cast<size_t>(body)].y -=
      kSinkFactor * bones[body].y * (1 - std::cos(glm::radians(spread)));
}

}  // namespace

void Figure::OnCreate() { animator_ = object->GetInParents<Animator>(); }

void Figure::OnEnable() {
  Drawable::OnEnable();
  state_ = Tag();
  isPosed_ = false;
  hitTime_ = -1;
  sizeFraction_ = 1;
  isVanishing_ = false;
  variation_ = (object->LifeSlot() * 37 % 100) / 100.0f;
}

void Figure::Play(const Tag& state, float startFraction) {
  if (state == state_) return;
  state_ = state;
  clip_ = &FindClip(animationSet, state.Name(), flyHeight > 0);
  stateStart_ = World::Current().clock.now - startFraction * clip_->length;
  previousPose_ = currentPose_;
  blend_ = isPosed_ ? 0.0f : 1.0f;
}

void Figure::Flinch(float delay) {
  const double hitTime = World::Current().clock.now + delay;
  if (hitTime - hitTime_ > kMinFlinchInterval) hitTime_ = hitTime;
}

float Figure::FlinchStrength(double now) const {
  const float progress = static_cast<float>(now - hitTime_) / kFlinchSeconds;
  if (hitTime_ < 0 || progress < 0 || progress > 1) return 0;
  const float sizeFactor = std::min(1.0f, std::pow(kFullFlinchSize / size, 1.5f));
  return (1 - progress) * (1 - progress) * sizeFactor;
}

void Figure::Appear() {
  sizeFraction_ = 0;
  sizeFractionTime_ = object->world.clock.now;
}

void Figure::Vanish() { isVanishing_ = true; }

// The fraction of the full size that the figure has now. If it is revived while it vanishes, it grows again
// at the same speed.
float Figure::UpdateSizeFraction(double now) {
  const float change = static_cast<float>(now - std::exchange(sizeFractionTime_, now)) / kVanishSeconds;
  const bool shallVanish = vanishesAfter > 0 && state_ == kDead && now - stateStart_ > vanishesAfter;
  sizeFraction_ = std::clamp(sizeFraction_ + (isVanishing_ || shallVanish ? -change : change), 0.0f, 1.0f);
  return sizeFraction_;
}

float Figure::FlyHeightNow(double now) const {
  constexpr float kHeightVariation = 0.25f;  // flyers hover at different heights
  const float hoverHeight = flyHeight * (1 + kHeightVariation * (variation_ - 0.5f));
  if (flyHeight == 0 || state_ != kDead) return hoverHeight;
  const float fallProgress = std::min(static_cast<float>(now - stateStart_) / kDropSeconds, 1.0f);
  return hoverHeight * (1 - fallProgress * fallProgress);
}

Pose Figure::PoseNow(const DrawContext& context) {
  if (animator_ && animator_->State()) Play(animator_->State());
  else if (!clip_ || !state_) Play("Idle");

  const float stateProgress = static_cast<float>((context.now - stateStart_) / clip_->length);
  const bool followsAnimator = animator_ && !clip_->loops;  // so that the pose fits the animator's events
  Pose pose = clip_->At((followsAnimator ? animator_->StateProgress() : stateProgress) +
                        (clip_->loops ? variation_ : 0));
  if (clip_->loopDistanceInLegLengths > 0) ScaleStride(pose, skeleton, stride_);
  blend_ = std::min(1.0f, blend_ + context.delta / kBlendSeconds);
  if (blend_ < 1) {
    Pose blended = previousPose_;
    blended.BlendTowards(pose, blend_);
    pose = blended;
  }
  return pose;
}

// Fits the length and speed of the steps to the figure's speed. A blocked figure keeps stepping.
void Figure::FitStepsToSpeed(const glm::mat4& transform, float delta) {
  constexpr float kAdjustmentRate = 8;  // per second: the length of the steps changes gradually
  const glm::vec3 position(transform[3]);
  if (isPosed_ && delta > 0 && clip_->loopDistanceInLegLengths > 0) {
    const float legLength =
        std::max(skeleton[Joint::Beast].y, skeleton[Joint::Hips].y) * size * ScaleOf(transform);
    const float usualSpeed =
        clip_->loopDistanceInLegLengths * legLength / clip_->length;  // world units per second
    const float speedRatio = usualSpeed > 0 ? glm::distance(position, lastPosition_) / delta / usualSpeed : 1;
    stride_ = glm::mix(stride_, std::clamp(std::sqrt(speedRatio), 0.7f, 1.45f),
                       std::min(kAdjustmentRate * delta, 1.0f));
    // An earlier start of the clip makes the legs move faster, a later one slower.
    stateStart_ -= delta * (std::clamp(speedRatio / stride_, 0.5f, 2.2f) - 1);
  }
  lastPosition_ = position;
}

// Spreads the figure's turn over a few frames.
glm::mat4 Figure::TurnSmoothly(const glm::mat4& transform, float delta) {
  constexpr float kTurnRate = 16, kAngleTolerance = 0.01f;
  const float targetAngle = std::atan2(transform[2].x, transform[2].z);
  const float remainingAngle =
      std::remainder(facingAngle_ - targetAngle, glm::two_pi<float>()) * std::exp(-kTurnRate * delta);
  const bool hasTurned = !isPosed_ || std::abs(remainingAngle) < kAngleTolerance;
  facingAngle_ = hasTurned ? targetAngle : targetAngle + remainingAngle;
  return hasTurned ? transform : glm::rotate(transform, remainingAngle, glm::vec3(0, 1, 0));
}

void Figure::Draw(DrawList& list, const glm::mat4& objectTransform, const DrawContext& context) {
  const glm::mat4 transform = TurnSmoothly(objectTransform, context.delta);
  FitStepsToSpeed(transform, context.delta);
  const bool isFrozen = animator_ && animator_->speed == 0;
  if (!isFrozen || !isPosed_) currentPose_ = PoseNow(context);
  isPosed_ = true;
  // A figure that is still growing can already be tapped at its full size.
  const float sizeFraction = context.isRayTest && state_ != kDead ? 1 : UpdateSizeFraction(context.now);
  if (sizeFraction <= 0) return;
  const float flinchStrength = FlinchStrength(context.now);
  Pose pose = currentPose_;
  if (flinchStrength > 0) LeanBack(pose, flinchStrength);
  SolvePose(skeleton, pose, joints_);
  Appearance shownAppearance = appearance;
  shownAppearance.flash = std::max(appearance.flash, flinchStrength * 0.35f);
  const glm::mat4 figureTransform = glm::scale(
      glm::translate(transform, glm::vec3(0, FlyHeightNow(context.now), 0)), glm::vec3(size * sizeFraction));
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) {
    joints_[i] = figureTransform * joints_[i];
    rows[i] = ToRows(joints_[i]);
  }
  const uint32_t firstJoint = list.AddJoints(rows);
  const bool isFar = list.IsFar(glm::vec3(figureTransform[3]), ScaleOf(figureTransform),
                                list.minScreenFractionForFigureDetail);
  list.AddMesh(mesh, firstJoint, shownAppearance, isFar);
}

glm::vec3 Figure::JointPosition(Joint joint) const {
  if (isPosed_) return glm::vec3(joints_[static_cast<size_t>(joint)][3]);
  glm::vec3 position = skeleton[joint];
  for (Joint ancestor = joint; ancestor != Joint::Root;) position += skeleton[ancestor = ParentOf(ancestor)];
  return glm::vec3(object->WorldMatrix() * glm::vec4(position * size + glm::vec3(0, flyHeight, 0), 1));
}

}  // namespace engine
