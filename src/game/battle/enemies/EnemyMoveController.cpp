#include "game/battle/enemies/EnemyMoveController.h"

#include "game/battle/Battles.h"
#include "game/battle/TdManager.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/enemies/EnemiesAtWall.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/enemies/SuicideBomb.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/castle/CastleManager.h"
#include "game/core/EffectTemplates.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

const Tag kFireTag{"EnemyFire1"};
const Tag kCooldownTag{"EnemyAtkCd"};
const Tag kFreeze{"Freeze"};
const Tag kSlow{"Slow"};
const Tag kBlock{"Block"};

// The first two are distances from the wall, which are added to an enemy's range.
constexpr float kCastleMargin = 5;        // where the enemy leaves the navigation mesh
constexpr float kWallPlaceMargin = 8;     // where the enemy chooses its place at the wall
constexpr float kSquaredTownArrival = 5;  // squared distance to the town's centre
constexpr float kBlockedRadius = 0.01f;   // of the navigation agent, while a summoned wall stops the enemy
constexpr glm::vec2 kIceSizeRange{2, 5};  // smallest and largest size of the ice

size_t ChildCountOf(const Object* container) { return container ? container->ChildCount() : 0; }

// A random child. Null if that child is inactive: the enemy picks again at its next step.
Object* PickRandomChild(const Object* container) {
  if (!ChildCountOf(container)) return nullptr;
  Object* picked = container->Child(container->world.random.Int(static_cast<int>(container->ChildCount())));
  return picked->IsActiveSelf() ? picked : nullptr;
}

// The index of the first container that isn't empty, starting from a random one.
int PickContainer(const std::array<const Object*, 3>& containers, Random& random) {
  const int start = random.Int(3);
  for (int i = 0; i < 3; ++i)
    if (const int index = (start + i) % 3; ChildCountOf(containers[index])) return index;
  return -1;
}

Object* Nearest(const Object* container, const glm::vec3& from, float maxDistance) {
  Object* nearest = nullptr;
  if (!container) return nullptr;
  for (Object* child : container->Children()) {
    if (!child->IsActiveSelf() || child->tag == UnitNames::TAG_CASTLE_HERO) continue;  // on the castle
    const float distance = glm::distance(child->Position(), from);
    if (distance >= maxDistance) continue;
    nearest = child;
    maxDistance = distance;
  }
  return nearest;
}

bool IsAlive(const Object& defender) {
  const auto* hp = defender.Get<HPController>();
  return hp && hp->currentHp > 0;
}

}  // namespace

void EnemyMoveController::OnCreate() {
  MoveBase::OnCreate();
  enemyHpController = object->Get<EnemyHpController>();
  enemyStateController = object->Get<EnemyStateController>();
  fieldUnits_ = &FieldUnits::Instance();
  if (agent) originRadius = agent->radius;
}

void EnemyMoveController::OnEnable() {
  heroState = HeroState::Idle;
  isReadyAttack = true;
  isBoss = object->tag == UnitNames::TAG_BOSS_ENEMY;
  randomRange = object->world.random.Float(-1, 1);
  goal = battles->field().goal;
  playerParty = battles->field().party;
  DropTarget();
}

void EnemyMoveController::OnStep() {
  if (enemyHpController->currentHp == 0) return;
  if (!effects->MayStrike()) return StandHelpless();
  if (flow->isGameOver) return WalkOnAfterGameOver();

  switch (heroState) {
    case HeroState::Idle:
      return StepIdle();
    case HeroState::Moving:
      return StepMoving();
    case HeroState::Attacking:
      return TraceTarget();
    case HeroState::AttackCastle:
      return AttackCastle();
    default:
      return;
  }
}

// Called while an effect keeps the enemy from striking, such as a stun or its own cast. Other units can walk
// through a frozen enemy.
void EnemyMoveController::StandHelpless() {
  if (IsFrozen()) return SwitchOffAgent();
  if (agent) agent->isStopped = true;
  SetWalkAnimation(false);
}

bool EnemyMoveController::IsFrozen() const { return effects->Has(kFreeze); }

// After a defeat, the enemies walk into the fallen castle, or to the town's centre.
void EnemyMoveController::WalkOnAfterGameOver() {
  if (goal == Battlefield::EnemyGoal::None || heroState == HeroState::Moving) return;
  Unblock();
  MoveToCastle();
}

void EnemyMoveController::StepIdle() {
  if (goal == Battlefield::EnemyGoal::None) {
    if (agent && !agent->enabled()) SetWalkAnimation(false);
    return FindTarget();
  }
  if (IsWallTheGoal() && IsOutOfBounds()) return enemyHpController->ForceDeath();
  effects->MayMove() ? MoveToCastle()
                     : FindTarget();  // a wall summoned by a skill stops the enemy's walk, not its strikes
}

bool EnemyMoveController::IsOutOfBounds() const {
  const glm::vec3 position = object->Position();
  return position.x < -38 || position.x > 39 || position.y < -1 || position.z > 100;
}

void EnemyMoveController::StepMoving() {
  // An enemy that got stuck gets its destination again.
  if (effects->MayMove() && agent && glm::dot(agent->Velocity(), agent->Velocity()) <= 1) MoveToCastle();
  FindTarget();
}

// Picks a defender. If it is too far away, the next step drops it.
void EnemyMoveController::FindTarget() {
  if (target) {
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }
  const float castleDistance = statController->finalAttackRange + randomRange + castleRange + kCastleMargin;
  if (IsWallTheGoal() && object->Position().z < castleDistance) return BeginStraightWalkToWall();
  Object* picked = playerParty == Battlefield::Party::TownDefenders   ? PickTownDefender()
                   : playerParty == Battlefield::Party::DungeonHeroes ? PickDungeonDefender()
                   : AroundFirst                                      ? PickNearestDefender()
                                                                      : PickRandomDefender();
  if (!picked) return;
  SetTarget(*picked);
  if (!targetHp_ || targetHp_->currentHp == 0) return;
  if (SquaredDistanceTo(picked->Position()) <= statController->powDetectionRange)
    heroState = HeroState::Attacking;
}

Object* EnemyMoveController::PickTownDefender() {
  const Object* buildings = TdManager::Instance()->TdBuildingContainer;
  const std::array<const Object*, 3> containers{fieldUnits_->TownGuardContainer, buildings,
                                                battles->SummonedContainer};
  const int index = PickContainer(containers, object->world.random);
  if (index < 0) return nullptr;
  Object* picked = PickRandomChild(containers[index]);
  return index == 0 ? AttackableHero(picked) : picked;
}

Object* EnemyMoveController::PickDungeonDefender() {
  const Object* summons = battles->SummonedContainer;
  if (ChildCountOf(summons) && object->world.random.Int(2) == 1) return PickRandomChild(summons);
  return AttackableHero(PickRandomChild(fieldUnits_->HeroContainer));
}

Object* EnemyMoveController::PickNearestDefender() {
  const glm::vec3 position = object->Position();
  const Object* summons = battles->SummonedContainer;
  if (ChildCountOf(summons) && object->world.random.Int(2) == 1)
    return Nearest(summons, position, statController->finalAttackRange);
  return Nearest(fieldUnits_->HeroContainer, position, statController->detectionRange);
}

Object* EnemyMoveController::PickRandomDefender() {
  const std::array<const Object*, 3> containers{fieldUnits_->HeroContainer, fieldUnits_->TroopContainer,
                                                battles->SummonedContainer};
  const int index = PickContainer(containers, object->world.random);
  if (index < 0) return nullptr;
  Object* picked = PickRandomChild(containers[index]);
  return index == 0 ? AttackableHero(picked) : picked;
}

// Returns null for heroes on the castle, and for those with the Shadow Guard skill unless this is a boss.
Object* EnemyMoveController::AttackableHero(Object* hero) const {
  if (!hero || hero->tag == UnitNames::TAG_CASTLE_HERO) return nullptr;
  if (isBoss) return hero;
  const auto* info = hero->Get<HeroInfo>();
  return info && info->HasShadowGuard() ? nullptr : hero;
}

void EnemyMoveController::SetTarget(Object& victim) {
  target = victim;
  targetHp_ = victim.Get<HPController>();
}

void EnemyMoveController::Provoke(Object& hero) {
  if (heroState == HeroState::Dead) return;
  SetTarget(hero);
  heroState = HeroState::Attacking;
}

void EnemyMoveController::DropTarget() {
  target = nullptr;
  targetHp_ = nullptr;
}

void EnemyMoveController::TraceTarget() {
  if (!target || !targetHp_ || targetHp_->currentHp == 0) {
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }
  if (!target->IsActive()) {
    heroState = HeroState::Idle;
    return;
  }
  if (!isReadyAttack) return;
  const glm::vec3 targetPosition = target->Position();
  if (!Reaches(*target, statController->finalAttackRange)) {
    if (effects->MayMove()) WalkTo(targetPosition, statController->finalMoveSpeed);
    else heroState = HeroState::Idle;  // blocked by a summoned wall: looks for a nearer target
    return;
  }
  Face(targetPosition);
  if (agent && agent->enabled()) agent->isStopped = true;
  SetWalkAnimation(false);
  Strike(*target);
}

void EnemyMoveController::Strike(Object& victim) {
  StartCooldown(kCooldownTag);
  if (attack) Routines::Run(attack->_Fire2(victim), {.tag = kFireTag, .owner = object});
  else if (suicideBomb) suicideBomb->Fire(victim);
}

// Almost the same point for all enemies: only 1 % of an enemy's x is kept.
glm::vec3 EnemyMoveController::CastleDestination() const {
  glm::vec3 castle = GameConstants::castleFakePosition;
  castle.x = object->Position().x * 0.01f;
  return castle;
}

void EnemyMoveController::MoveToCastle() {
  glm::vec3 destination = GameConstants::townCenterPos;
  if (goal != Battlefield::EnemyGoal::TownCentre) {
    destination = CastleDestination();
  } else if (SquaredDistanceTo(destination) <= kSquaredTownArrival) {
    SetWalkAnimation(false);
    StandStill();
    heroState = HeroState::Moving;  // StepMoving looks for a target
    return;
  }
  if (statController->finalMoveSpeed < 1) statController->calculateStat();
  heroState = HeroState::Moving;
  Face(destination);
  WalkTo(destination, statController->finalMoveSpeed);
}

void EnemyMoveController::AttackCastle() {
  if (!AttackDefenderAtWall()) ApproachOrStrikeWall();
}

// From here on the enemy walks without navigation.
void EnemyMoveController::BeginStraightWalkToWall() {
  SwitchOffAgent();
  wallX.reset();
  Face(object->Position() - glm::vec3(0, 0, 1));  // other units may have pushed and turned it
  heroState = HeroState::AttackCastle;
}

// Walks straight to its place at the wall until the wall is in range.
void EnemyMoveController::StepTowardsWall() {
  if (!effects->MayMove()) return;
  const float range = statController->finalAttackRange;
  if (!wallX && object->Position().z < range + kWallPlaceMargin) {
    wallX = FindWallPlace(*this);
    Face({*wallX, 0, range});
  }
  const float distance = statController->finalMoveSpeed * object->world.clock.delta;
  object->SetPosition(object->Position() + object->Forward() * distance);
}

void EnemyMoveController::ApproachOrStrikeWall() {
  if (object->Position().z > statController->finalAttackRange) return StepTowardsWall();
  if (!isReadyAttack) return;
  Face(object->Position() - glm::vec3(0, 0, 1));
  SetWalkAnimation(false);
  target = CastleManager::Instance()->object;
  Strike(*target);
}

// Defenders at the gate are attacked before the wall. The distance is checked first, because most of them are
// too far away.
bool EnemyMoveController::AttackDefenderAtWall() {
  const auto attackIfAlive = [this](Object& defender) {
    if (!IsAlive(defender)) return false;
    SetTarget(defender);
    heroState = HeroState::Attacking;
    StandStill();
    return true;
  };
  if (const Object* soldiers = fieldUnits_->TroopContainer)
    for (Object* soldier : soldiers->Children())
      if (soldier->IsActive() && Reaches(*soldier, statController->finalAttackRange) &&
          attackIfAlive(*soldier))
        return true;
  // The enemy walks to a hero nearby, unless a summoned wall blocks it.
  const auto isNear = [this, mayWalk = effects->MayMove()](const Object& hero) {
    return mayWalk ? SquaredDistanceTo(hero.Position()) <= statController->powDetectionRange
                   : Reaches(hero, statController->finalAttackRange);
  };
  if (const Object* heroes = fieldUnits_->HeroContainer)
    for (Object* hero : heroes->Children())
      if (hero->IsActive() && isNear(*hero) && AttackableHero(hero) && attackIfAlive(*hero)) return true;
  return false;
}

void EnemyMoveController::Freeze(float duration) {
  if (isBoss || object->tag == UnitNames::TAG_BUILDING_ENEMY || heroState == HeroState::Dead) return;
  if (!IsFrozen() && animator) {
    speedBeforeFreeze_ = animator->speed;
    animator->speed = 0;
  }
  DropTarget();
  heroState = HeroState::Idle;
  wallX.reset();  // may be far from where it stands now

  Object* ice = nullptr;
  if (EffectTemplates::FrozenEffect) {
    const float size = std::clamp(statController->height, kIceSizeRange.x, kIceSizeRange.y);
    const glm::vec3 position = object->Position() + glm::vec3(0, statController->flyHeight, 0);
    ice = &object->world.pool.Spawn(*EffectTemplates::FrozenEffect, battles->SkillEffectContainer,
                                    [&](Object& spawnedIce) {
                                      spawnedIce.SetPosition(position);
                                      spawnedIce.SetLocalScale(size);
                                    });
  }
  effects->Give({.kind = kFreeze,
                 .seconds = duration,
                 .stacking = TimedEffects::Stacking::KeepsLaterEnd,
                 .preventedActions = TimedEffects::Everything,
                 .visual = ice,
                 .onEnd = [this] { EndFreeze(); }});
  UpdateColdTint();
}

void EnemyMoveController::EndFreeze() {
  if (animator) animator->speed = speedBeforeFreeze_;
  UpdateColdTint();
}

void EnemyMoveController::Slow(float slowPercent, float duration, const Tag& source) {
  if (object->tag == UnitNames::TAG_DEAD) return;
  effects->Give(
      {.kind = source ? source : kSlow,
       .seconds = duration,
       .stacking = source ? TimedEffects::Stacking::StartsOver : TimedEffects::Stacking::RunsInParallel,
       .statChanges = {{&UnitStats::minusMoveSpeedPercent, slowPercent}},
       .onEnd = [this] { UpdateColdTint(); }});
  UpdateColdTint();
}

void EnemyMoveController::UpdateColdTint() {
  if (enemyStateController)
    enemyStateController->SetStateColor(EnemyStateController::Cold,
                                        IsFrozen() || statController->minusMoveSpeedPercent > 0);
}

void EnemyMoveController::Block(float duration, Object* wall) {
  if (agent) agent->radius = kBlockedRadius;
  TimedEffects::Effect block{.kind = kBlock,
                             .seconds = duration,
                             .stacking = TimedEffects::Stacking::KeepsLaterEnd,
                             .preventedActions = TimedEffects::MoveAction,
                             .onEnd = [this] {
                               if (agent) agent->radius = originRadius;
                             }};
  if (wall) block.dependsOn = wall;
  effects->Give(std::move(block));
}

void EnemyMoveController::Unblock() { effects->End(kBlock); }

void EnemyMoveController::SetDead() {
  effects->EndAll();  // a frozen enemy couldn't play its death animation
  SwitchOffAgent();
  heroState = HeroState::Dead;
  StopAll();
}

}  // namespace drask
