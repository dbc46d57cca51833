#include "game/battle/defenders/TankerMoveController.h"

#include "engine/ui/Joystick.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/GameConstants.h"
#include "game/core/GameFlow.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

const Tag kCooldownTag{"AttackCoolDown"};

// Squared distances.
constexpr float kIdleReach = 100;
constexpr float kSummonedReach = 400;
constexpr float kPartyReach = 500;  // in dungeons and the town
constexpr float kRevivalReach = 900;
constexpr float kOriginArrival = 1;
constexpr float kPointArrival = 2;

constexpr float kStickWalkDistance = 30;  // from the party's centre to the point that it walks to
constexpr float kStickSpeed = 10;
constexpr float kPlacementSpeed = 13;
constexpr float kCommandPosSpeed = 6;
constexpr float kPlacementTimeout = 5;  // seconds
constexpr float kPlacementRadius = 0.2f;
constexpr float kFightingRadius = 0.4f;
constexpr float kSeigeSearchPause = 4;  // seconds between two searches while the unit attacks a building
constexpr glm::vec3 kFieldAhead{0, 0, 300};

// The x at which a unit marches, by kind of battle.
struct Lane {
  float defense, conquer, raid;
};
Lane LaneOf(float x) {
  if (x > 5) return {5, 3, 2};
  if (x < -5) return {-5, -3, -2};
  return {x, 0, 0};
}

// The nearest building to attack now. Null while other enemies are left or still to come, unless the
// buildings spawn enemies without end.
Object* NextBuilding(const glm::vec3& from) {
  const TargetLists& lists = TargetLists::Instance();
  const Battle* battle = Battles::Instance().Running();
  if (!battle || !battle->areAllSpawned) return nullptr;
  if (!battle->field.hasEndlessSpawns &&
      !TargetPicker::AreEmpty({&lists.spawnedMobList, &lists.spawnedFlyMobList, &lists.spawnedBossMobList}))
    return nullptr;
  return TargetPicker::Nearest({&lists.spawnedBuildingList}, from);
}

// The target of a unit that has reached the end of its advance.
Object* NearestRemaining(const glm::vec3& from) {
  const TargetLists& lists = TargetLists::Instance();
  Object* building = NextBuilding(from);
  return building ? building
                  : TargetPicker::Nearest({&lists.spawnedMobList, &lists.spawnedBossMobList}, from);
}

// In battles away from castle and town: whether a unit that marches from `position` to `destination` has
// passed all remaining enemies; buildings and flyers don't count.
bool HasPassedAll(const glm::vec3& position, const glm::vec3& destination) {
  const TargetLists& lists = TargetLists::Instance();
  const Battle* battle = Battles::Instance().Running();
  if (!battle || !battle->areAllSpawned || !battle->field.isAwayFromCastleAndTown ||
      battle->field.hasEndlessSpawns)
    return false;
  const auto isAhead = [&](const Object* enemy) {
    return enemy && glm::dot(enemy->Position() - position, destination - position) > 0;
  };
  return std::ranges::none_of(lists.spawnedMobList, isAhead) &&
         std::ranges::none_of(lists.spawnedBossMobList, isAhead);
}

// Soldiers may act only after they were placed, and summoned units, except souls, only after a short delay.
bool WaitsBeforeActing(const Tag& tag) {
  return tag == UnitNames::TAG_SPEARMAN || tag == UnitNames::TAG_CAVALRY || tag == UnitNames::TAG_SHIELDMAN ||
         tag == UnitNames::TAG_SUMMONED;
}

}  // namespace

void TankerMoveController::OnCreate() {
  MoveBase::OnCreate();
  fieldUnits = &FieldUnits::Instance();
}

void TankerMoveController::OnStart() { AttackPosCal(); }

void TankerMoveController::OnReuse() {
  isSetComplete = mayActAtOnce_;
  ForgetOrders();
}

void TankerMoveController::OnEnable() {
  isWhirl = false;
  isReadyAttack = true;
  heroState = HeroState::Idle;
  idleRange = object->tag == UnitNames::TAG_SUMMONED ? kSummonedReach : kIdleReach;
  if (!WaitsBeforeActing(object->tag)) isSetComplete = true;
}

void TankerMoveController::OnDisable() { StopAll(); }

void TankerMoveController::OnStep() {
  if (!isSetComplete || !effects->MayStrike()) return;
  if (hpController->currentHp == 0) {
    if (agent) agent->isStopped = true;
    heroState = HeroState::Dead;
    return;
  }
  if (heroState == HeroState::Dead) heroState = HeroState::Idle;  // the unit was revived where it died
  if (!FollowsStick()) return StepByOrders();
  battles->field().party == Battlefield::Party::DungeonHeroes ? StepByStick(/*inTown=*/false)
                                                              : StepToCentreOrByStick();
}

bool TankerMoveController::FollowsStick() const {
  const Battlefield& field = battles->field();
  return field.hasJoystick &&
         (field.party == Battlefield::Party::DungeonHeroes || GetTraits().isJoystickControlledInTown);
}

void TankerMoveController::StepByOrders() {
  switch (heroState) {
    case HeroState::Idle:
      SetWalkAnimation(false);
      FindTarget();
      // Between battles the unit leaves the navigation mesh, so that units placed later don't push it.
      return battles->Running() ? StandStill() : SwitchOffAgent();
    case HeroState::Attacking:
      return TraceTarget(/*ignoresOrders=*/false);
    case HeroState::Back:
      return CommandBack();
    case HeroState::Go:
      FindTarget();
      if (SquaredDistanceTo(attackPos) <= GetTraits().squaredArrivalDistance ||
          HasPassedAll(object->Position(), attackPos))
        heroState = HeroState::Idle;
      return;
    case HeroState::Revival:
      return FindCloseEnemy();
    default:
      return;
  }
}

void TankerMoveController::StepToCentreOrByStick() {
  const Joystick* stick = fieldUnits->floatingJoystick;
  if (stick && stick->Direction() != glm::vec2(0)) {
    Routines::Kill(walkToCentreRoutine_);
    isCallCenter = false;
  }
  if (!isCallCenter) return StepByStick(/*inTown=*/true);
  if (!walkToCentreRoutine_.IsRunning())
    walkToCentreRoutine_ = Start(commandPos(GameConstants::townCenterPos));
  StepByOrders();
}

// The party walks while the player moves the stick, and fights while he doesn't.
void TankerMoveController::StepByStick(bool inTown) {
  const Joystick* stick = fieldUnits->floatingJoystick;
  const glm::vec2 stickOffset = stick ? stick->Direction() * kStickWalkDistance : glm::vec2(0);
  if (stickOffset != glm::vec2(0)) {
    const TroopOrders& orders = TroopOrders::Instance();
    // The town's camera looks from the side.
    const glm::vec2 offset = inTown ? glm::vec2(-stickOffset.y, stickOffset.x) : stickOffset;
    // c2 and c are the x and z of the party's middle.
    const glm::vec3 destination(orders.c2 + offset.x, 0, orders.c + offset.y);
    if (!CatchUp(destination)) SteerTowards(destination);
    return;
  }
  if (heroState == HeroState::Attacking) return TraceTarget(/*ignoresOrders=*/true);
  StandStill();
  if (agent) agent->ResetPath();
  SetWalkAnimation(false);
  FindTargetDG();
}

// The position of the joystick-controlled unit that is nearest to the destination.
glm::vec3 TankerMoveController::PositionOfForemost(const glm::vec3& destination) const {
  glm::vec3 foremost = object->Position();
  for (const auto& hero : fieldUnits->Party()) {
    const auto* mover = hero && hero->IsActive() ? hero->Get<TankerMoveController>() : nullptr;
    if (mover && mover->FollowsStick() &&
        glm::distance(hero->Position(), destination) < glm::distance(foremost, destination))
      foremost = hero->Position();
  }
  return foremost;
}

// If the unit is far behind, it got stuck at a corner: it walks around the corner to the foremost unit.
bool TankerMoveController::CatchUp(const glm::vec3& destination) {
  constexpr float kMaxGap = 11;
  const glm::vec3 foremost = PositionOfForemost(destination);
  if (SquaredDistanceTo(foremost) <= kMaxGap * kMaxGap) return false;
  DropTarget();
  heroState = HeroState::Idle;
  WalkTo(foremost, kStickSpeed);
  return true;
}

void TankerMoveController::SteerTowards(const glm::vec3& destination) {
  DropTarget();
  heroState = HeroState::Idle;
  const glm::vec3 position = object->Position();
  const glm::vec3 offset = destination - position;
  if (glm::dot(offset, offset) < 0.01f) return;
  if (agent) agent->acceleration = 100;
  WalkTo(position + glm::normalize(offset), kStickSpeed);
}

bool TankerMoveController::PrepareSearch() {
  if (battles->isWaiting()) return false;
  if (!target) return true;
  DropTarget();  // the unit searches in the next step
  heroState = HeroState::Idle;
  return false;
}

void TankerMoveController::FindTarget() {
  if (!PrepareSearch()) return;
  const TargetLists& lists = TargetLists::Instance();
  const Traits traits = GetTraits();
  static const EnemyList kEmptyList;
  const TargetPicker::Lists mobileEnemies{traits.aimsAtFlyers ? &lists.spawnedFlyMobList : &kEmptyList,
                                          &lists.spawnedMobList, &lists.spawnedBossMobList};
  // Buildings only if there is no other enemy that the unit can aim at.
  const EnemyRef picked = EnemyRef::Of(TargetPicker::AreEmpty(mobileEnemies)
                                           ? TargetPicker::PickRandom({&lists.spawnedBuildingList})
                                           : TargetPicker::PickRandom(mobileEnemies));
  const float squaredRange = traits.searchesInRangeOnly ? statController->powFinalAttackRange
                             : isGo                     ? statController->powDetectionRange
                                                        : idleRange;
  if (picked.IsAlive() && SquaredDistanceTo(picked.object->Position()) <= squaredRange)
    return SetTarget(picked);
  // Away from castle and town, enemies stay where they are: the unit may have marched past the last one.
  if (isGo && heroState == HeroState::Idle && battles->field().isAwayFromCastleAndTown)
    SetTarget(EnemyRef::Of(NearestRemaining(object->Position())));
}

void TankerMoveController::FindTargetDG() {
  if (!PrepareSearch()) return;
  const TargetLists& lists = TargetLists::Instance();
  SetTarget(TargetPicker::PickRandomInReach(
      {&lists.spawnedMobList, &lists.spawnedBossMobList, &lists.spawnedBuildingList}, object->Position(),
      kPartyReach, inRanges));
}

void TankerMoveController::FindCloseEnemy() {
  DropTarget();
  const TargetLists& lists = TargetLists::Instance();
  static const EnemyList kEmptyList;
  SetTarget(TargetPicker::PickRandomInReach(
      {&lists.spawnedMobList, GetTraits().aimsAtFlyers ? &lists.spawnedFlyMobList : &kEmptyList,
       &lists.spawnedBossMobList},
      object->Position(), kRevivalReach, inRanges));
  if (target) return;
  SetWalkAnimation(false);
  StandStill();
  heroState = HeroState::Idle;
}

void TankerMoveController::SetTarget(const EnemyRef& newTarget) {
  if (!newTarget) return;
  targetWithComponents = newTarget;
  target = newTarget.object;
  heroState = HeroState::Attacking;
  if (battles->field().hasEndlessSpawns && target->tag == UnitNames::TAG_BUILDING_ENEMY)
    Routines::RunUnlessRunning(enemyCheckRoutine_, _checkEnemyAlive(), {.owner = object});
}

void TankerMoveController::DropTarget() {
  target = buildingToReturnTo_ = nullptr;
  targetWithComponents = {};
}

void TankerMoveController::TraceTarget(bool ignoresOrders) {
  if (target && !isReadyAttack && !ignoresOrders) return;
  if (target != targetWithComponents.object)
    targetWithComponents = EnemyRef::Of(target);  // a skill has set another target
  if (!target || !targetWithComponents.IsAlive()) {
    const EnemyRef building = EnemyRef::Of(buildingToReturnTo_);
    DropTarget();
    return building.IsAlive() ? SetTarget(building) : EndChase();
  }
  const glm::vec3 targetPosition = target->Position();
  const bool isInRange =
      Reaches(*target, statController->finalAttackRange + targetWithComponents.stat->buildingThickness);
  if (isWhirl) {
    if (!isInRange) return ChaseTo(targetPosition);
    if (agent) agent->isStopped = true;
    return;
  }
  const bool hasHoldOrder = !ignoresOrders && TroopOrders::Instance().isHold;
  if (!isInRange && !hasHoldOrder) return ChaseTo(targetPosition);
  if (!isInRange && !GetTraits().shootsBeyondRangeUnderHoldOrder) {
    // Another enemy may be in range.
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }

  StopToStrike(targetPosition);
  if (!isReadyAttack) return;
  Routines::Run(attack->_Fire(targetWithComponents.object, targetWithComponents.hpController),
                {.tag = Attack::kFieldUnitAttackTag, .owner = object});
  StartCooldown(kCooldownTag);
}

void TankerMoveController::ForgetOrders() {
  DropTarget();
  isGo = false;
  heroState = HeroState::Idle;
}

void TankerMoveController::EndChase() {
  heroState = isGo ? HeroState::Go : HeroState::Idle;
  if (isGo) CommandGo();
}

void TankerMoveController::ChaseTo(const glm::vec3& point) {
  if (agent && agent->PathPending()) return;
  WalkTo(point, statController->finalMoveSpeed);
}

void TankerMoveController::StopToStrike(const glm::vec3& victim) {
  Face(victim);
  StandStill();
  SetWalkAnimation(false);
}

void TankerMoveController::UserCommand(TroopOrder order) {
  if (heroState == HeroState::Dead) return;
  if (IsTakingPosition()) {
    if (order == TroopOrder::Back) return;  // the unit is on its way there already
    Routines::Kill(placementRoutine_);
    EndPlacement();
  }
  if (order == TroopOrder::Go) {
    if (target && !battles->field().isAwayFromCastleAndTown)
      return;  // at the castle, a fighting unit ignores the order
    SetAtkPos();
    isGo = true;
    if (target) return;  // the unit marches after the fight
    heroState = HeroState::Go;
    if (effects->MayMove()) CommandGo();  // otherwise the unit marches after its skill
  } else if (order == TroopOrder::Back) {
    if (!isGo && SquaredDistanceTo(originPos) <= kOriginArrival) return;
    DropTarget();
    heroState = HeroState::Back;
    if (animator && animator->GetBool(UnitNames::ANIM_CHANNELING)) return;
    Face(originPos);
    SwitchOffAgent();
    SetWalkAnimation(true);
  } else {
    heroState = HeroState::Idle;
    SetWalkAnimation(false);
    if (!agent) return;
    agent->isStopped = true;
    agent->ResetPath();
  }
}

void TankerMoveController::CommandGo() {
  isGo = true;
  if (SquaredDistanceTo(attackPos) > kPointArrival) WalkTo(attackPos, statController->finalMoveSpeed);
}

bool TankerMoveController::StepStraight(const glm::vec3& point, float speed) {
  SwitchOffAgent();
  const glm::vec3 position = object->Position(), offset = point - position;
  const float distance = glm::length(offset), step = speed * object->world.clock.delta;
  object->SetPosition(distance > step ? position + offset * (step / distance) : point);
  return distance <= step;
}

void TankerMoveController::CommandBack() {
  isGo = false;
  DropTarget();
  if (animator && animator->GetBool(UnitNames::ANIM_CHANNELING)) {
    if (!agent) return;
    agent->SetEnabled(true);
    agent->isStopped = false;
    agent->speed = statController->finalMoveSpeed;
    return agent->SetDestination(originPos);
  }
  if (!StepStraight(originPos, statController->finalMoveSpeed)) return;

  PutAt(originPos);
  SetWalkAnimation(false);
  heroState = HeroState::Idle;
  Face(battles->field().isAwayFromCastleAndTown ? attackPosConquer : attackPosDefense);
  StandStill();
}

void TankerMoveController::CommandHold(bool type) {
  if (IsTakingPosition()) return;  // the unit is still on the way to its position
  SetAtkPos();
  if (type) {
    isGo = false;
    DropTarget();
    heroState = HeroState::Idle;
    Face(attackPos);
    StandStill();
    SetWalkAnimation(false);
    statController->powDetectionRange = statController->powFinalAttackRange;
    return;
  }
  isGo = true;
  if (agent) agent->isStopped = false;
  SetWalkAnimation(true);
  statController->calculateStat();  // restores the detection range
}

void TankerMoveController::ResetHero() {
  ForgetOrders();
  if (animator) {
    SetWalkAnimation(false);
    animator->ResetTrigger(UnitNames::ANIM_ATTACK_A);
    animator->ResetTrigger(UnitNames::ANIM_ATTACK_B);
  }
  PutAt(originPos);
  object->SetRotation(originRotation);
  if (battles->state() == Battle::State::Wait) SetEnabled(false);
}

void TankerMoveController::AttackPosCal() {
  const Lane lane = LaneOf(originPos.x);
  attackPosDefense = {lane.defense, 0, 65};
  attackPosConquer = {lane.conquer, 0, originPos.z + 100};
  attackPosRaid = {lane.raid, 0, originPos.z + 30};
}

void TankerMoveController::SetAtkPos() {
  using enum Battlefield::AdvanceDistance;
  if (const Object* building = NextBuilding(object->Position())) {
    const glm::vec3 position = object->Position(), buildingPosition = building->Position();
    const float width = building->Get<StatController>()->buildingThickness;
    // In front of the building.
    attackPos = glm::mix(buildingPosition, position,
                         std::min(width / glm::distance(buildingPosition, position), 1.0f));
    return;
  }
  const Battlefield::AdvanceDistance advanceDistance = battles->field().advanceDistance;
  attackPos = advanceDistance == Far    ? attackPosConquer
              : advanceDistance == Near ? attackPosRaid
                                        : attackPosDefense;
}

void TankerMoveController::CommandSet(int time) {
  ForgetOrders();
  if (agent) agent->radius = kPlacementRadius;  // so small that units can pass each other
  WalkTo(originPos, kPlacementSpeed);
  Routines::Replace(placementRoutine_, _SetComplete(time), {.owner = object});
}

Routine TankerMoveController::_SetComplete(int time) {
  const float timeout = static_cast<float>(time) + kPlacementTimeout;
  float waitTime = 0;
  // A unit that is blocked for too long walks through the others.
  while ((SquaredDistanceTo(originPos) >= kOriginArrival && waitTime < timeout) ||
         !StepStraight(originPos, kPlacementSpeed)) {
    co_await NextFrame();
    waitTime += object->world.clock.delta;
    // A unit that has died on the way may be revived, and must then be able to act.
    if (hpController->currentHp == 0) co_return EndPlacement();
  }

  PutAt(originPos);
  Face(kFieldAhead);
  SetWalkAnimation(false);
  SwitchOffAgent();  // so that other units don't push it away
  heroState = HeroState::Idle;
  EndPlacement();
  if (!GameFlow::Instance().isGaming) SetEnabled(false);  // until a battle begins
}

void TankerMoveController::EndPlacement() {
  if (agent) agent->radius = kFightingRadius;
  isSetComplete = true;
}

// While the unit attacks a building, it searches for an enemy in range every few seconds, and fights that
// enemy first. It searches a little beyond its attack range, because some enemies attack from farther away.
Routine TankerMoveController::_checkEnemyAlive() {
  constexpr float kExtraRange = 1;
  const TargetLists& lists = TargetLists::Instance();
  while (true) {
    co_await Seconds(kSeigeSearchPause);
    if (heroState != HeroState::Attacking || !target || target->tag != UnitNames::TAG_BUILDING_ENEMY)
      co_return;
    const float range = statController->finalAttackRange + kExtraRange;
    const Ref<Object> building = target;
    SetTarget(TargetPicker::PickRandomInReach({&lists.spawnedMobList, &lists.spawnedBossMobList},
                                              object->Position(), range * range, inRanges));
    if (target != building) buildingToReturnTo_ = building;
  }
}

Routine TankerMoveController::commandPos(glm::vec3 destination) {
  heroState = HeroState::Moving;
  WalkTo(destination, kCommandPosSpeed);
  while (SquaredDistanceTo(destination) > kPointArrival || !StepStraight(destination, kCommandPosSpeed))
    co_await NextFrame();

  SetEnabled(true);
  PutAt(destination);
  SetWalkAnimation(false);
  StandStill();
  heroState = HeroState::Idle;
  isSetComplete = true;
}

}  // namespace drask
