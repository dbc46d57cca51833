#include "game/skills/SkillAiming.h"

#include "engine/object/Show.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointer.h"
#include "game/battle/Battles.h"
#include "game/skills/SkillBase.h"
#include "game/skills/SkillPanels.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMarkHeight = 0.5f;
constexpr float kSmallestMark = 3;  // for skills without a range of their own

// Where the ray meets the ground; a ray into the sky meets it nowhere.
std::optional<glm::vec3> GroundPoint(glm::vec2 screen) {
  const std::optional<Ray> ray = Interface::Instance()->ScreenRay(screen);
  if (!ray || ray->direction.y >= 0) return {};
  return ray->origin - ray->direction * (ray->origin.y / ray->direction.y);
}

}  // namespace

void SkillAiming::OnCreate() {
  Interface& fingers = *Interface::Instance();
  fingers.onFingerDown.Add(object, [this](const Finger& finger) { HandleFingerDown(finger); });
  fingers.onFingerUp.Add(object, [this](const Finger& finger) { HandleFingerUp(finger); });
  Battles::Instance().onEnd.Add(object, [this] { Cancel(); });
}

void SkillAiming::Arm(SkillBase& skill) {
  const bool isAgain = skill_ == &skill;
  Cancel();
  if (isAgain) return;
  skill_ = &skill;
  SkillPanels& panels = SkillPanels::Instance();
  panels.AimedIcon->SetSprite(skill.Row().icon);
  panels.AimedName->SetText(SkillPanels::GetSkillname(skill.Row().id));
  panels.SkillMaskOn();
}

void SkillAiming::Cancel() {
  if (!skill_) return;
  skill_ = nullptr;
  SkillPanels& panels = SkillPanels::Instance();
  Hide(panels.SkillIndicator);
  if (std::exchange(finger_, -1) >= 0) panels.SkillPanelSet(1);
  panels.SkillMaskOff();
}

void SkillAiming::CancelOf(const SkillBase& skill) {
  if (skill_ == &skill) Cancel();
}

void SkillAiming::HandleFingerDown(const Finger& finger) {
  if (!IsActivated() || finger.isOverInterface) return;
  finger_ = finger.index;
  SkillPanels::Instance().SkillPanelSet(0);
  ShowMark(finger.position);
}

void SkillAiming::HandleFingerUp(const Finger& finger) {
  if (finger.index != finger_) return;
  SkillBase& skill = *skill_;
  const glm::vec3 point = point_;
  Cancel();
  if (!finger.isOverInterface) skill.CastAt(point);
}

void SkillAiming::ShowMark(glm::vec2 screen) {
  if (const std::optional<glm::vec3> ground = GroundPoint(screen))
    point_ = {ground->x, kMarkHeight, ground->z};
  Object* mark = SkillPanels::Instance().SkillIndicator;
  if (!mark) return;
  const float range = std::max(skill_->Range(), kSmallestMark);
  mark->SetLocalScale({range, 1, range});
  mark->SetPosition(point_);
  mark->SetActive(true);
}

void SkillAiming::OnFrame() {
  if (!skill_) return;
  Interface& interface = *Interface::Instance();
  if (IsLocked()) {
    if (const Finger* finger = interface.FindFinger(finger_)) ShowMark(finger->position);
  } else if (const std::optional<glm::vec2> mouse = Pointer::Instance()->place) {
    if (interface.IsOverInterface(*mouse)) Hide(SkillPanels::Instance().SkillIndicator);
    else ShowMark(*mouse);
  }
}

}  // namespace drask
