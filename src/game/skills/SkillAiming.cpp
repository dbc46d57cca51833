#include "game/skills/SkillAiming.h"

#include "engine/look/RayTest.h"
#include "engine/object/Show.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Pointer.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/UnitNames.h"
#include "game/skills/SkillBase.h"
#include "game/skills/SkillPanels.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMarkHeight = 0.5f;
constexpr float kSmallestMark = 3;  // radius

// Of the enemies that the skill can affect, the nearest one on the ray.
const Object* TargetOn(const Ray& ray, const ActiveSkill& skill) {
  const TargetLists& targets = TargetLists::Instance();
  RayTest rayTest(World::Current(), ray);
  const Object* nearestEnemy = nullptr;
  float nearest = std::numeric_limits<float>::max();
  const auto search = [&](uint8_t kind, const EnemyList& enemies) {
    if (!(skill.targetKinds & kind)) return;
    for (const Object* enemy : enemies) {
      auto* body = enemy && enemy->tag != UnitNames::TAG_BUILDING_ENEMY ? enemy->Get<Drawable>() : nullptr;
      const std::optional<float> distance = body ? rayTest.DistanceTo(*body) : std::nullopt;
      if (!distance || *distance >= nearest) continue;
      nearest = *distance;
      nearestEnemy = enemy;
    }
  };
  search(targetKinds::Ground, targets.spawnedMobList);
  search(targetKinds::Boss, targets.spawnedBossMobList);
  search(targetKinds::Fly, targets.spawnedFlyMobList);
  return nearestEnemy;
}

// The ground under the finger, or under the enemy that the finger touches. None in the sky.
std::optional<glm::vec3> AimedPoint(glm::vec2 screen, const ActiveSkill& skill) {
  const std::optional<Ray> ray = Interface::Instance()->ScreenRay(screen);
  if (!ray) return {};
  if (const Object* enemy = TargetOn(*ray, skill)) return enemy->Position();
  if (ray->direction.y >= 0) return {};
  return ray->origin - ray->direction * (ray->origin.y / ray->direction.y);
}

}  // namespace

void SkillAiming::OnCreate() {
  Interface& interface = *Interface::Instance();
  interface.onFingerDown.Add(object, [this](const Finger& finger) { HandleFingerDown(finger); });
  interface.onFingerUp.Add(object, [this](const Finger& finger) { HandleFingerUp(finger); });
  Battles::Instance().onEnd.Add(object, [this] { Cancel(); });
}

void SkillAiming::ToggleAiming(SkillBase& skill) {
  const bool isSameSkill = IsAiming(skill);
  // The second tap of a double click is ignored; a later one cancels the aiming.
  if (!doubleClickBlocker_.AcceptsClick(skill.Definition().id)) return;
  Cancel();
  if (isSameSkill) return;
  skill_ = &skill;
  SkillPanels& panels = SkillPanels::Instance();
  panels.AimedIcon->SetSprite(skill.Definition().icon);
  panels.AimedName->SetText(SkillPanels::GetSkillname(skill.Definition().id));
  panels.SkillMaskOn();
}

bool SkillAiming::Cancel() {
  if (!skill_) return false;
  skill_ = nullptr;
  SkillPanels& panels = SkillPanels::Instance();
  Hide(panels.SkillIndicator);
  if (std::exchange(finger_, -1) >= 0) panels.SkillPanelSet(1);  // shows the skill buttons
  panels.SkillMaskOff();
  return true;
}

void SkillAiming::CancelIfAiming(const SkillBase& skill) {
  if (IsAiming(skill)) Cancel();
}

void SkillAiming::HandleFingerDown(const Finger& finger) {
  if (!IsWaitingForFinger() || finger.isOverInterface) return;
  finger_ = finger.index;
  Interface::Instance()->PreventSelection(finger_);
  doubleClickBlocker_ = {};                  // the next tap on the button is a new one
  SkillPanels::Instance().SkillPanelSet(0);  // hides the skill buttons
  AimAt(finger.position);
}

void SkillAiming::HandleFingerUp(const Finger& finger) {
  if (finger.index != finger_) return;
  AimAt(finger.position);  // the finger may have moved since the last frame
  SkillBase& skill = *skill_;
  const std::optional<glm::vec3> point = point_;
  Cancel();
  if (point && !finger.isOverInterface) skill.CastAt(*point);
}

void SkillAiming::AimAt(glm::vec2 screen) {
  point_ = AimedPoint(screen, skill_->Definition());
  Object* mark = SkillPanels::Instance().SkillIndicator;
  if (!point_) return Hide(mark);
  point_->y = kMarkHeight;
  if (!mark) return;
  const float range = std::max(skill_->Range(), kSmallestMark);
  mark->SetLocalScale({range, 1, range});
  mark->SetPosition(*point_);
  mark->SetActive(true);
}

void SkillAiming::OnFrame() {
  if (!skill_) return;
  Interface& interface = *Interface::Instance();
  if (IsFingerAiming()) {
    if (const Finger* finger = interface.FindFinger(finger_)) AimAt(finger->position);
  } else if (const std::optional<glm::vec2> mouse = Pointer::Instance()->position) {
    if (interface.IsOverInterface(*mouse)) Hide(SkillPanels::Instance().SkillIndicator);
    else AimAt(*mouse);
  }
}

}  // namespace drask
