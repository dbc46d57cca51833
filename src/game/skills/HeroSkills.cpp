#include "game/skills/HeroSkills.h"

#include "engine/navigation/Navigation.h"
#include "game/battle/defenders/HeroBase.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/skills/SkillAiming.h"

namespace drask {

using namespace engine;

namespace {

const Tag kStandStill{"SkillPause"};

// Called when the time of StandStillFor is over. A unit that was ordered to advance (`isGo`) attacks again.
// Any other unit keeps its state or, with `cantBePushed`, looks for an enemy nearby (state Revival).
void Resume(TankerMoveController& mover, bool cantBePushed) {
  if (!mover.object->IsActive() || mover.hpController->currentHp == 0) return;
  if (mover.heroState == MoveBase::HeroState::Back) return;  // ordered back meanwhile
  mover.agent->SetEnabled(true);
  mover.agent->isStopped = false;
  if (mover.isGo) {
    mover.heroState = MoveBase::HeroState::Attacking;
  } else if (cantBePushed) {
    mover.DropTarget();
    mover.heroState = MoveBase::HeroState::Revival;
  }
}

}  // namespace

void StandStillFor(TankerMoveController& mover, float duration, bool cantBePushed) {
  if (!mover.agent || !mover.agent->enabled()) return;
  mover.agent->isStopped = true;
  if (cantBePushed) mover.agent->SetEnabled(false);
  mover.effects->Give({.kind = kStandStill,
                       .seconds = duration,
                       .stacking = TimedEffects::Stacking::KeepsLaterEnd,
                       .preventedActions = TimedEffects::MoveAction | TimedEffects::StrikeAction,
                       .onEnd = [&mover, cantBePushed] { Resume(mover, cantBePushed); }});
}

void HeroSkills::OnCreate() {
  heroInfo = object->Get<HeroInfo>();
  hpController = object->Get<HPController>();
  stat = object->Get<StatController>();
  itemHandler = object->Get<ItemHandler>();
  if (!hpController) return;
  hpController->onDying.Add([this] {
    for (const auto& skill : skills_) skill->DisableSkillButton();
  });
}

void HeroSkills::LoadSkills() {
  UnloadSkills();
  for (const int id : heroInfo->m_skills)
    if (const ActiveSkill* skill = FindActiveSkill(id)) Learn(*skill);
}

void HeroSkills::UnloadSkills() {
  SkillAiming* aiming = SkillAiming::Instance();
  for (const auto& skill : skills_) {
    if (aiming) aiming->CancelIfAiming(*skill);
    skill->OffSkillButton();
  }
  skills_.clear();
}

void HeroSkills::Learn(const ActiveSkill& skill) {
  skills_.push_back(std::make_unique<SkillBase>(*this, skill));
  skills_.back()->UpdateSkillValue();
  skills_.back()->InitSkillButton();
}

void HeroSkills::UpdateSkillValues() {
  for (const auto& skill : skills_) skill->UpdateSkillValue();
}

SkillBase* HeroSkills::Find(const ActiveSkill& skill) const {
  for (const auto& ownSkill : skills_)
    if (&ownSkill->Definition() == &skill) return ownSkill.get();
  return nullptr;
}

Object* HeroSkills::Target() const {
  if (HasFallen()) return nullptr;
  if (object->tag == UnitNames::TAG_CASTLE_HERO) {
    const auto* wallController = object->Get<HeroBase>();
    return wallController ? wallController->target.Get() : nullptr;
  }
  const auto* mover = object->Get<TankerMoveController>();
  return mover ? mover->target.Get() : nullptr;
}

bool HeroSkills::HasFallen() const { return hpController && hpController->isDead; }

void HeroSkills::StopInSkillMotion(float duration, bool cantBePushed) {
  if (auto* mover = object->Get<TankerMoveController>()) StandStillFor(*mover, duration, cantBePushed);
}

// All skills are ready, also after a revival.
void HeroSkills::OnEnable() {
  for (const auto& skill : skills_) skill->ResetSkill();
}

void HeroSkills::OnDisable() {
  SkillAiming* aiming = SkillAiming::Instance();
  for (const auto& skill : skills_) {
    if (aiming) aiming->CancelIfAiming(*skill);
    skill->DisableSkillButton();
  }
}

void HeroSkills::OnStep() {
  if (HasFallen()) return;
  const float elapsed = object->world.clock.delta;
  for (const auto& skill : skills_) skill->CoolDown(elapsed);
}

void HeroSkills::OnFrame() {
  if (HasFallen()) return;  // the buttons already show that the hero is dead
  for (const auto& skill : skills_) skill->ShowState();
}

void HeroSkills::OnReuse() { UnloadSkills(); }

}  // namespace drask
