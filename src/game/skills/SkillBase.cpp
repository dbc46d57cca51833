#include "game/skills/SkillBase.h"

#include "engine/animation/Animator.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/castle/CastleManager.h"
#include "game/core/NumberFormats.h"
#include "game/core/UnitNames.h"
#include "game/core/Wallet.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillAiming.h"
#include "game/skills/SkillButtonBase.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/SkillPanels.h"
#include "game/skills/Strike.h"
#include "game/stats/SkillTable.h"
#include "game/stats/StatLevels.h"
#include "game/stats/TeamValues.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMaxCoolTimeCut = 50, kMaxCostCut = 80;  // percent
constexpr size_t kButtonsInPanel = 4;
constexpr glm::vec3 kAboveGround{0, 0.15f, 0};

SkillNumbers FromTable(int id, int star) {
  const SkillData& row = SkillTable()[id];
  const int starIndex = std::clamp(star, 1, kMaxStar) - 1;
  return {.value = row.values[starIndex],
          .value2 = row.values2[starIndex],
          .value3 = row.values3[starIndex],
          .duration = row.durations[starIndex],
          .range = row.ranges[starIndex],
          .coolTime = row.coolTimes[starIndex],
          .cost = row.costs[starIndex]};
}

// The skills of tankers (type 0) are in SkillPanelRight, those of archers and mages in the other two panels.
// With a joystick, all skills are in these two.
Object* PanelFor(int heroType) {
  const SkillPanels& panels = SkillPanels::Instance();
  if (heroType == 0 && !Battles::Instance().field().hasJoystick) return panels.SkillPanelRight;
  Object* first = panels.SkillPanelLeft;
  return first && first->ChildCount() < kButtonsInPanel ? first : panels.SkillPanelLeft2.Get();
}

}  // namespace

void SkillBase::UpdateSkillValue() {
  const HeroInfo& hero = *owner_->heroInfo;
  if (hero.m_star == 0) return;
  numbers_ = skill_->numbersByCasterLevel ? skill_->numbersByCasterLevel(hero.m_level)
                                          : FromTable(skill_->id, hero.m_star);
  if (numbers_.range == 0) numbers_.range = skill_->defaultRange;
  // In dungeons, enemies come when they are hit: a skill with a long range would attract all of them.
  if (Battles::Instance().field().hasDungeonRules) numbers_.range = std::min(numbers_.range, kDungeonReach);
  power_ = CasterPower::Of(*owner_->stat);
  coolTime = numbers_.coolTime;
  manaCost = numbers_.cost;
  if (!skill_->costsMithril) CalculateCooltime();
  if (skill_->minCoolTime > 0 && coolTime <= skill_->minCoolTime) coolTime = skill_->minCoolTime + 0.5f;
  isInit_ = true;
  if (button_) button_->cost->SetText(NumberFormats::DisplayNumberShort(manaCost));
}

void SkillBase::CalculateCooltime() {
  const ItemHandler* items = owner_->itemHandler;
  const float coolTimeCut = (items ? items->coolDownPercent : 0) +
                            static_cast<float>(StatLevels::Instance().SkillCoolDownLv) +
                            TeamValues::Instance().AllCoolDownValue;
  if (!skill_->hasFixedCoolTime) coolTime = coolTime * (100 - std::min(coolTimeCut, kMaxCoolTimeCut)) * 0.01f;
  const float costCut = items ? items->costDownPercent : 0;
  const auto fullCost = static_cast<float>(manaCost);
  manaCost = static_cast<int>(
      std::ceil(costCut >= kMaxCostCut ? fullCost * 0.2f : fullCost * (100 - costCut) * 0.01f));
}

bool SkillBase::CheckMpEnough() {
  isMpEnough_ = skill_->costsMithril ? Wallet::Instance().GetMithril() >= static_cast<float>(manaCost)
                                     : CastleManager::Instance()->hmController->currentMp >= manaCost;
  if (button_ && !isCool) button_->ShowManaLack(!isMpEnough_);
  return isMpEnough_;
}

bool SkillBase::CanCast() {
  if (!isInit_) UpdateSkillValue();
  const bool isAlive = !owner_->hpController || owner_->hpController->currentHp > 0;
  if (!isInit_ || !isAlive || !MayAct(*owner_->object, TimedEffects::CastAction)) return false;
  if (CheckMpEnough()) return isReady;
  if (Animator* bar = CastleManager::Instance()->MpAnim; bar && !skill_->costsMithril)
    bar->SetTrigger("isLack");
  return false;
}

void SkillBase::CastSkill() {
  SkillAiming* aiming = skill_->aim == Aim::Ground ? SkillAiming::Instance() : nullptr;
  const bool isCancelling = aiming && aiming->IsAiming(*this);
  if (!isCancelling && !CanCast()) return;
  if (aiming) aiming->ToggleAiming(*this);
  else Launch(owner_->object->Position());
}

bool SkillBase::CastAt(const glm::vec3& point) {
  if (!CanCast()) return false;
  Launch(point);
  return true;
}

bool SkillBase::HasTarget(const glm::vec3& point) const {
  const auto isTarget = [kinds = skill_->targetKinds](const Object* enemy) {
    return enemy && (TargetKindOf(*enemy) & kinds) != 0;
  };
  if (skill_->autoCastSearchArea != SearchArea::Everywhere)
    return std::ranges::any_of(EnemiesIn(Zone::Circle(point, numbers_.range)), isTarget);
  Cast cast;
  cast.hero = owner_->object;
  return std::ranges::any_of(
      std::array{EnemyListKind::Ground, EnemyListKind::Fly, EnemyListKind::Boss},
      [&](EnemyListKind listKind) { return std::ranges::any_of(EnemiesInList(cast, listKind), isTarget); });
}

bool SkillBase::AutoCast() {
  const Object* target = owner_->Target();
  const bool isAimed = skill_->aim == Aim::Ground;
  if ((isAimed && !target) || !CanCast()) return false;
  const glm::vec3 heroPosition = owner_->object->Position(),
                  targetPosition = target ? target->Position() : heroPosition;
  const bool isAtTarget = isAimed || skill_->autoCastSearchArea == SearchArea::AroundTarget;
  if (skill_->targetKinds != targetKinds::None && !HasTarget(isAtTarget ? targetPosition : heroPosition))
    return false;
  if (SkillAiming* aiming = SkillAiming::Instance()) aiming->CancelIfAiming(*this);
  Launch(isAimed ? targetPosition + kAboveGround : heroPosition);
  return true;
}

void SkillBase::Launch(const glm::vec3& point) {
  if (skill_->costsMithril) Wallet::Instance().UseMithril(manaCost);
  else CastleManager::Instance()->hmController->UseMp(manaCost);
  StartCooldown();

  Object& hero = *owner_->object;
  if (skill_->playsAnimation)
    if (auto* animator = hero.Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  if (skill_->heroStandTime > 0) owner_->StopInSkillMotion(skill_->heroStandTime, skill_->heroCantBePushed);
  if (!skill_->cast) return;

  Cast cast;
  static_cast<SkillNumbers&>(cast) = numbers_;
  cast.hero = hero;
  cast.skill = skill_;
  cast.point = point;
  cast.heroIdx = owner_->heroInfo->m_heroIdx;
  cast.level = owner_->heroInfo->m_level;
  cast.star = owner_->heroInfo->m_star;
  cast.power = skill_->powerIncludesBuffs ? CasterPower::Of(*owner_->stat) : power_;
  if (skill_->replacesPrevious) Routines::Kill(lastCast_);
  lastCast_ = RunOnField(skill_->cast(cast), skill_->outlivesHero ? Ref<Object>() : Ref<Object>(hero));
}

void SkillBase::StartCooldown() {
  cooldownLeft_ = coolTime;
  isReady = false;
  isCool = true;
  ShowState();
}

void SkillBase::CoolDown(float elapsed) {
  if (!isCool) return;
  cooldownLeft_ -= elapsed;
  if (cooldownLeft_ <= 0) ResetSkill();
}

void SkillBase::ShowState() {
  if (!button_) return;
  if (isCool) button_->ShowCooldown(cooldownLeft_ / coolTime, static_cast<int>(cooldownLeft_));
  else CheckMpEnough();
}

void SkillBase::ResetSkill() {
  isCool = false;
  isReady = true;
  if (!button_) return;
  button_->ShowReady();
  CheckMpEnough();
}

void SkillBase::InitSkillButton() {
  const SkillPanels& panels = SkillPanels::Instance();
  Object* panel = PanelFor(owner_->heroInfo->m_heroType);
  if (!skill_->hasButton || !panels.SkillButton || !panel) return;
  if (!isInit_) UpdateSkillValue();
  Object& buttonObject = World::Current().pool.Spawn(*panels.SkillButton, panel);
  button_ = buttonObject.Get<SkillButtonBase>();
  button_->icon->SetSprite(skill_->icon);
  button_->portrait->SetSprite(
      UnitRegistry::Instance()->PortraitOf(UnitCategory::Hero, owner_->heroInfo->m_heroIdx));
  button_->cost->SetText(NumberFormats::DisplayNumberShort(manaCost));
  button_->button->RemoveAllListeners();
  button_->button->AddListener([this] { CastSkill(); });
  ResetSkill();
}

void SkillBase::OffSkillButton() {
  if (button_) World::Current().pool.Despawn(button_->object);
  button_ = {};
}

void SkillBase::DisableSkillButton() {
  if (button_) button_->ShowHeroDead();
}

}  // namespace drask
