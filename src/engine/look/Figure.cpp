#include "engine/look/Figure.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/object/World.h"

namespace engine {
namespace {

constexpr float kBlendSeconds = 0.12f;

}  // namespace

void Figure::OnCreate() { animator_ = object->GetInParents<Animator>(); }

void Figure::OnEnable() {
  Visible::OnEnable();
  state_ = Tag();
  isPosed_ = false;
  offset_ = (object->LifeSlot() * 37 % 100) / 100.0f;
}

void Figure::Play(const Tag& state) {
  if (state == state_) return;
  state_ = state;
  clip_ = &FindClip(stance, state.Name());
  stateStart_ = World::Current().clock.now;
  last_ = shown_;
  blend_ = isPosed_ ? 0.0f : 1.0f;
}

Pose Figure::PoseNow(const Moment& moment) {
  if (animator_ && animator_->State()) Play(animator_->State());
  else if (!clip_ || !state_) Play("Idle");

  const float ownShare = static_cast<float>((moment.now - stateStart_) / clip_->length);
  const bool keepsTime = animator_ && !clip_->loops;  // a blow falls when the rules say so
  Pose pose = clip_->At((keepsTime ? animator_->StateShare() : ownShare) + (clip_->loops ? offset_ : 0));
  blend_ = std::min(1.0f, blend_ + moment.delta / kBlendSeconds);
  if (blend_ < 1) {
    Pose from = last_;
    from.BlendTowards(pose, blend_);
    pose = from;
  }
  return pose;
}

void Figure::Draw(DrawList& list, const glm::mat4& place, const Moment& moment) {
  const bool isFrozen = animator_ && animator_->speed == 0;
  if (!isFrozen || !isPosed_) shown_ = PoseNow(moment);
  isPosed_ = true;
  SolvePose(skeleton, shown_, joints_);
  const glm::mat4 own = glm::scale(glm::translate(place, glm::vec3(0, height, 0)), glm::vec3(size));
  std::array<JointRows, kJoints> rows;
  for (int i = 0; i < kJoints; ++i) {
    joints_[i] = own * joints_[i];
    rows[i] = ToRows(joints_[i]);
  }
  const uint32_t first = list.AddJoints(rows);
  const bool isFar = list.IsFar(glm::vec3(own[3]), size);
  list.AddMesh(mesh, first, look, isFar);
  for (FigurePart* part : parts_) {
    // The whole figure fades and is outlined together; each part bears its own state colours.
    Appearance worn = part->look;
    worn.tint.a = static_cast<uint8_t>(worn.tint.a * look.tint.a / 255);
    worn.outline = look.outline;
    worn.outlineColour = look.outlineColour;
    if (worn.glow.a == 0) worn.glow = look.glow;
    list.AddMesh(part->mesh, first, worn, isFar);
  }
}

glm::vec3 Figure::JointPosition(Joint joint) const {
  if (isPosed_) return glm::vec3(joints_[static_cast<size_t>(joint)][3]);
  glm::vec3 at = skeleton[joint];
  for (Joint up = joint; up != Joint::Root;) at += skeleton[up = ParentOf(up)];
  return glm::vec3(object->WorldMatrix() * glm::vec4(at * size + glm::vec3(0, height, 0), 1));
}

void FigurePart::OnEnable() {
  Visible::OnEnable();
  figure_ = object->GetInParents<Figure>();
  if (figure_) figure_->parts_.push_back(this);
}

void FigurePart::OnDisable() {
  Visible::OnDisable();
  if (figure_) std::erase(figure_->parts_, this);
  figure_ = nullptr;
}

}  // namespace engine
