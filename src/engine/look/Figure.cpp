#include "engine/look/Figure.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kBlendSeconds = 0.12f;
constexpr float kFlinchSeconds = 0.26f, kFlinchPause = 0.45f;
constexpr float kFullFlinchSize = 1.5f;  // larger figures lean back less
constexpr float kDropSeconds = 0.5f;     // a flyer's fall to the ground
const Tag kDead{"Die"};

// The hit reaction: the body goes back and the head forward; a four-legged one rears a little.
void LeanBack(Pose& pose, float share) {
  const auto lean = [&](Joint joint, float degrees) {
    pose.turn[static_cast<size_t>(joint)].x += degrees * share;
  };
  lean(Joint::Chest, -20);
  lean(Joint::Head, 16);
  lean(Joint::Mount, -9);
  pose.shift[static_cast<size_t>(Joint::Hips)].z -= 0.1f * share;
}

// Spread legs reach less far down: the body sinks with every step, and the feet stay on the ground.
void Stride(Pose& pose, const Skeleton& bones, float stride) {
  using enum Joint;
  static constexpr Joint kLegs[] = {LegL, LegR, MountLegFL, MountLegFR, MountLegBL, MountLegBR};
  constexpr float kOnHeels = 0.6f;  // a turned foot still touches the ground with an edge
  const bool isMounted = bones[Mount].y > 0;
  const Joint body = isMounted ? Mount : Hips;
  float spread = 0;
  for (Joint leg : isMounted ? std::span(kLegs).subspan(2) : std::span(kLegs).first(2)) {
    float& swing = pose.turn[static_cast<size_t>(leg)].x;
    swing *= stride;
    spread = std::max(spread, std::abs(swing));
  }
  pose.shift[static_cast<size_t>(body)].y -= kOnHeels * bones[body].y * (1 - std::cos(glm::radians(spread)));
}

}  // namespace

void Figure::OnCreate() { animator_ = object->GetInParents<Animator>(); }

void Figure::OnEnable() {
  Visible::OnEnable();
  state_ = Tag();
  isPosed_ = false;
  hitAt_ = -1;
  grown_ = 1;
  isVanishing_ = false;
  offset_ = (object->LifeSlot() * 37 % 100) / 100.0f;
}

void Figure::Play(const Tag& state, float share) {
  if (state == state_) return;
  state_ = state;
  clip_ = &FindClip(stance, state.Name(), height > 0);
  stateStart_ = World::Current().clock.now - share * clip_->length;
  last_ = shown_;
  blend_ = isPosed_ ? 0.0f : 1.0f;
}

void Figure::Flinch(float delay) {
  const double now = World::Current().clock.now + delay;
  if (now - hitAt_ > kFlinchPause) hitAt_ = now;
}

float Figure::HitShare(double now) const {
  const float passed = static_cast<float>(now - hitAt_) / kFlinchSeconds;
  if (hitAt_ < 0 || passed < 0 || passed > 1) return 0;
  const float felt = std::min(1.0f, std::pow(kFullFlinchSize / size, 1.5f));
  return (1 - passed) * (1 - passed) * felt;
}

void Figure::Appear() {
  grown_ = 0;
  changedAt_ = object->world.clock.now;
}

void Figure::Vanish() { isVanishing_ = true; }

// A figure revived while it vanishes grows back at the same pace.
float Figure::GrownShare(double now) {
  const float passed = static_cast<float>(now - std::exchange(changedAt_, now)) / kVanishSeconds;
  const bool shallVanish = vanishesAfter > 0 && state_ == kDead && now - stateStart_ > vanishesAfter;
  grown_ = std::clamp(grown_ + (isVanishing_ || shallVanish ? -passed : passed), 0.0f, 1.0f);
  return grown_;
}

float Figure::HeightNow(double now) const {
  constexpr float kHeightVariation = 0.25f;  // flyers hover at different heights
  const float hovers = height * (1 + kHeightVariation * (offset_ - 0.5f));
  if (height == 0 || state_ != kDead) return hovers;
  const float fallen = std::min(static_cast<float>(now - stateStart_) / kDropSeconds, 1.0f);
  return hovers * (1 - fallen * fallen);
}

Pose Figure::PoseNow(const Moment& moment) {
  if (animator_ && animator_->State()) Play(animator_->State());
  else if (!clip_ || !state_) Play("Idle");

  const float ownShare = static_cast<float>((moment.now - stateStart_) / clip_->length);
  const bool followsAnimator = animator_ && !clip_->loops;  // the animator's events time the hits
  Pose pose =
      clip_->At((followsAnimator ? animator_->StateShare() : ownShare) + (clip_->loops ? offset_ : 0));
  if (clip_->distanceInLegs > 0) Stride(pose, skeleton, stride_);
  blend_ = std::min(1.0f, blend_ + moment.delta / kBlendSeconds);
  if (blend_ < 1) {
    Pose from = last_;
    from.BlendTowards(pose, blend_);
    pose = from;
  }
  return pose;
}

// Fits the steps' length and pace to the ground covered. A blocked figure still steps.
void Figure::FitStepsToGround(const glm::mat4& transform, float delta) {
  constexpr float kChange = 8;  // a second: the steps' length changes gradually
  const glm::vec3 at(transform[3]);
  if (isPosed_ && delta > 0 && clip_->distanceInLegs > 0) {
    const float legs =
        std::max(skeleton[Joint::Mount].y, skeleton[Joint::Hips].y) * size * ScaleOf(transform);
    const float usual = clip_->distanceInLegs * legs / clip_->length;  // units a second
    const float pace = usual > 0 ? glm::distance(at, lastAt_) / delta / usual : 1;
    stride_ = glm::mix(stride_, std::clamp(std::sqrt(pace), 0.7f, 1.45f), std::min(kChange * delta, 1.0f));
    stateStart_ -= delta * (std::clamp(pace / stride_, 0.5f, 2.2f) - 1);
  }
  lastAt_ = at;
}

// Turns the figure over a few frames instead of at once.
glm::mat4 Figure::TurnSmoothly(const glm::mat4& transform, float delta) {
  constexpr float kQuickness = 16, kSmallestTurn = 0.01f;
  const float wanted = std::atan2(transform[2].x, transform[2].z);
  const float rest = std::remainder(facing_ - wanted, glm::two_pi<float>()) * std::exp(-kQuickness * delta);
  const bool hasTurned = !isPosed_ || std::abs(rest) < kSmallestTurn;
  facing_ = hasTurned ? wanted : wanted + rest;
  return hasTurned ? transform : glm::rotate(transform, rest, glm::vec3(0, 1, 0));
}

void Figure::Draw(DrawList& list, const glm::mat4& objectTransform, const Moment& moment) {
  const glm::mat4 transform = TurnSmoothly(objectTransform, moment.delta);
  FitStepsToGround(transform, moment.delta);
  const bool isFrozen = animator_ && animator_->speed == 0;
  if (!isFrozen || !isPosed_) shown_ = PoseNow(moment);
  isPosed_ = true;
  const float grown = moment.isPicking && state_ != kDead ? 1 : GrownShare(moment.now);
  if (grown <= 0) return;
  const float hitShare = HitShare(moment.now);
  Pose pose = shown_;
  if (hitShare > 0) LeanBack(pose, hitShare);
  SolvePose(skeleton, pose, joints_);
  Appearance now = look;
  now.flash = std::max(look.flash, hitShare * 0.35f);
  const glm::mat4 own =
      glm::scale(glm::translate(transform, glm::vec3(0, HeightNow(moment.now), 0)), glm::vec3(size * grown));
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) {
    joints_[i] = own * joints_[i];
    rows[i] = ToRows(joints_[i]);
  }
  const uint32_t first = list.AddJoints(rows);
  const bool isFar = list.IsFar(glm::vec3(own[3]), ScaleOf(own), list.figureDetailFrom);
  list.AddMesh(mesh, first, now, isFar);
}

glm::vec3 Figure::JointPosition(Joint joint) const {
  if (isPosed_) return glm::vec3(joints_[static_cast<size_t>(joint)][3]);
  glm::vec3 at = skeleton[joint];
  for (Joint up = joint; up != Joint::Root;) at += skeleton[up = ParentOf(up)];
  return glm::vec3(object->WorldMatrix() * glm::vec4(at * size + glm::vec3(0, height, 0), 1));
}

}  // namespace engine
