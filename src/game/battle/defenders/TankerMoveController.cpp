#include "game/battle/defenders/TankerMoveController.h"

#include "engine/ui/Joystick.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/TroopOrders.h"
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

constexpr float kStickReach = 30;  // the whole party heads for one point this far from its centre
constexpr float kStickSpeed = 10;
constexpr float kPlacementSpeed = 13;
constexpr float kCalledSpeed = 6;
constexpr float kPlacementTimeout = 5;
constexpr float kPlacementRadius = 0.2f;
constexpr float kFightingRadius = 0.4f;
constexpr float kSeigeSearchPause = 4;  // seconds between searches while it attacks a building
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

// The nearest building to attack now, or none: buildings come last, unless they spawn enemies without end.
Object* NextBuilding(const glm::vec3& from) {
  const TargetLists& lists = TargetLists::Instance();
  const Battle* battle = Battles::Instance().Running();
  if (!battle || !battle->areAllSpawned) return nullptr;
  if (!battle->field.hasEndlessSpawns &&
      !TargetPicker::AreEmpty({&lists.spawnedMobList, &lists.spawnedFlyMobList, &lists.spawnedBossMobList}))
    return nullptr;
  return TargetPicker::Nearest({&lists.spawnedBuildingList}, from);
}

// The target of a unit that has reached the end of its march.
Object* NearestRemaining(const glm::vec3& from) {
  const TargetLists& lists = TargetLists::Instance();
  Object* building = NextBuilding(from);
  return building ? building
                  : TargetPicker::Nearest({&lists.spawnedMobList, &lists.spawnedBossMobList}, from);
}

// Away from home: whether all enemies that are left are behind a unit that marches from `here` to `there`.
bool HasPassedAll(const glm::vec3& here, const glm::vec3& there) {
  const TargetLists& lists = TargetLists::Instance();
  const Battle* battle = Battles::Instance().Running();
  if (!battle || !battle->areAllSpawned || !battle->field.isAway || battle->field.hasEndlessSpawns)
    return false;
  const auto isAhead = [&](const Object* enemy) {
    return enemy && glm::dot(enemy->Position() - here, there - here) > 0;
  };
  return std::ranges::none_of(lists.spawnedMobList, isAhead) &&
         std::ranges::none_of(lists.spawnedBossMobList, isAhead);
}

// Soldiers and summoned units may act only after they were placed.
bool WaitsForPlacement(const Tag& tag) {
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
  isSetComplete = startsComplete_;
  ForgetOrders();
}

void TankerMoveController::OnEnable() {
  isWhirl = false;
  isReadyAttack = true;
  heroState = HeroState::Idle;
  idleRange = object->tag == UnitNames::TAG_SUMMONED ? kSummonedReach : kIdleReach;
  if (!WaitsForPlacement(object->tag)) isSetComplete = true;
}

void TankerMoveController::OnDisable() { StopAll(); }

void TankerMoveController::OnStep() {
  if (!isSetComplete || !effects->MayStrike()) return;
  if (hpController->currentHp == 0) {
    if (agent) agent->isStopped = true;
    heroState = HeroState::Dead;
    return;
  }
  if (heroState == HeroState::Dead) heroState = HeroState::Idle;  // revived where it fell
  if (!FollowsStick()) return StepByOrders();
  battles->field().party == Battlefield::Party::Dungeon ? StepByStick(false) : StepTown();
}

bool TankerMoveController::FollowsStick() const {
  const Battlefield& field = battles->field();
  return field.isSteered && (field.party == Battlefield::Party::Dungeon || GetTraits().isSteeredInTown);
}

void TankerMoveController::StepByOrders() {
  switch (heroState) {
    case HeroState::Idle:
      SetMoving(false);
      FindTarget();
      // Between battles it leaves the navigation mesh, so that units that are placed later don't push it.
      return battles->Running() ? StandStill() : LeaveMesh();
    case HeroState::Attacking:
      return TraceTarget(false);
    case HeroState::Back:
      return CommandBack();
    case HeroState::Go:
      FindTarget();
      if (SquaredDistanceTo(attackPos) <= GetTraits().goArrival ||
          HasPassedAll(object->Position(), attackPos))
        heroState = HeroState::Idle;
      return;
    case HeroState::Revival:
      return FindCloseEnemy();
    default:
      return;
  }
}

void TankerMoveController::StepTown() {
  const Joystick* stick = fieldUnits->floatingJoystick;
  if (stick && stick->Direction() != glm::vec2(0)) {
    Routines::Kill(goCen_);
    isCallCenter = false;
  }
  if (!isCallCenter) return StepByStick(true);
  if (!goCen_.IsRunning()) goCen_ = Start(commandPos(GameConstants::townCenterPos));
  StepByOrders();
}

// The party walks while the stick leans and fights while it rests.
void TankerMoveController::StepByStick(bool inTown) {
  const Joystick* stick = fieldUnits->floatingJoystick;
  const glm::vec2 lean = stick ? stick->Direction() * kStickReach : glm::vec2(0);
  if (lean != glm::vec2(0)) {
    const TroopOrders& orders = TroopOrders::Instance();
    // The town's camera looks from the side.
    const glm::vec2 offset = inTown ? glm::vec2(-lean.y, lean.x) : lean;
    const glm::vec3 destination(orders.c2 + offset.x, 0, orders.c + offset.y);
    if (!CatchesUp(destination)) SteerTowards(destination);
    return;
  }
  if (heroState == HeroState::Attacking) return TraceTarget(true);
  StandStill();
  if (agent) agent->ResetPath();
  SetMoving(false);
  FindTargetDG();
}

// The position of the steered unit that is nearest to the destination.
glm::vec3 TankerMoveController::PositionOfForemost(const glm::vec3& destination) const {
  glm::vec3 first = object->Position();
  for (const auto& hero : fieldUnits->Party()) {
    const auto* mover = hero && hero->IsActive() ? hero->Get<TankerMoveController>() : nullptr;
    if (mover && mover->FollowsStick() &&
        glm::distance(hero->Position(), destination) < glm::distance(first, destination))
      first = hero->Position();
  }
  return first;
}

// A unit that got stuck at a corner walks round it to the foremost one.
bool TankerMoveController::CatchesUp(const glm::vec3& destination) {
  constexpr float kTogether = 11;
  const glm::vec3 first = PositionOfForemost(destination);
  if (SquaredDistanceTo(first) <= kTogether * kTogether) return false;
  DropTarget();
  heroState = HeroState::Idle;
  WalkTo(first, kStickSpeed);
  return true;
}

void TankerMoveController::SteerTowards(const glm::vec3& destination) {
  DropTarget();
  heroState = HeroState::Idle;
  const glm::vec3 here = object->Position();
  const glm::vec3 offset = destination - here;
  if (glm::dot(offset, offset) < 0.01f) return;
  if (agent) agent->acceleration = 100;
  WalkTo(here + glm::normalize(offset), kStickSpeed);
}

// A unit with a target first drops it, and searches in the next step.
bool TankerMoveController::IsFreeToSearch() {
  if (battles->isWaiting()) return false;
  if (!target) return true;
  DropTarget();
  heroState = HeroState::Idle;
  return false;
}

void TankerMoveController::FindTarget() {
  if (!IsFreeToSearch()) return;
  const TargetLists& lists = TargetLists::Instance();
  const Traits traits = GetTraits();
  static const EnemyList kNone;
  const TargetPicker::Lists walkers{traits.aimsAtFlyers ? &lists.spawnedFlyMobList : &kNone,
                                    &lists.spawnedMobList, &lists.spawnedBossMobList};
  // Buildings only when no other enemy is left.
  const Enemy drawn =
      Enemy::Of(TargetPicker::AreEmpty(walkers) ? TargetPicker::PickRandom({&lists.spawnedBuildingList})
                                                : TargetPicker::PickRandom(walkers));
  const float reach = traits.reachesToRange ? statController->powFinalAttackRange
                      : isGo                ? statController->powDetectionRange
                                            : idleRange;
  if (drawn.IsAlive() && SquaredDistanceTo(drawn.object->Position()) <= reach) return SetTarget(drawn);
  // Away from home enemies wait where they are: the unit may have marched past the last one.
  if (isGo && heroState == HeroState::Idle && battles->field().isAway)
    SetTarget(Enemy::Of(NearestRemaining(object->Position())));
}

void TankerMoveController::FindTargetDG() {
  if (!IsFreeToSearch()) return;
  const TargetLists& lists = TargetLists::Instance();
  SetTarget(TargetPicker::PickRandomInReach(
      {&lists.spawnedMobList, &lists.spawnedBossMobList, &lists.spawnedBuildingList}, object->Position(),
      kPartyReach, inRanges));
}

void TankerMoveController::FindCloseEnemy() {
  DropTarget();
  const TargetLists& lists = TargetLists::Instance();
  static const EnemyList kNone;
  SetTarget(TargetPicker::PickRandomInReach(
      {&lists.spawnedMobList, GetTraits().aimsAtFlyers ? &lists.spawnedFlyMobList : &kNone,
       &lists.spawnedBossMobList},
      object->Position(), kRevivalReach, inRanges));
  if (target) return;
  SetMoving(false);
  StandStill();
  heroState = HeroState::Idle;
}

void TankerMoveController::SetTarget(const Enemy& found) {
  if (!found) return;
  enemy = found;
  target = found.object;
  heroState = HeroState::Attacking;
  if (battles->field().hasEndlessSpawns && target->tag == UnitNames::TAG_BUILDING_ENEMY)
    Routines::Keep(seigeAttackHandle_, _checkEnemyAlive(), {.owner = object});
}

void TankerMoveController::DropTarget() {
  target = interruptedBuilding_ = nullptr;
  enemy = {};
}

void TankerMoveController::TraceTarget(bool byStick) {
  if (target && !isReadyAttack && !byStick) return;
  if (target != enemy.object) enemy = Enemy::Of(target);  // a skill has set another target
  if (!target || !enemy.IsAlive()) {
    const Enemy building = Enemy::Of(interruptedBuilding_);
    DropTarget();
    return building.IsAlive() ? SetTarget(building) : EndChase();
  }
  const glm::vec3 there = target->Position();
  const bool isInRange = Reaches(*target, statController->finalAttackRange + enemy.stat->buildingThickness);
  if (isWhirl) {
    if (!isInRange) return ChaseTo(there);
    if (agent) agent->isStopped = true;
    return;
  }
  const bool isHeld = !byStick && TroopOrders::Instance().isHold != 0;
  if (!isInRange && !isHeld) return ChaseTo(there);
  if (!isInRange && !GetTraits().shootsWhileHeld) {
    // Another enemy may be in range.
    DropTarget();
    heroState = HeroState::Idle;
    return;
  }

  StopToStrike(there);
  if (!isReadyAttack) return;
  Routines::Run(attack->_Fire(enemy.object, enemy.hp), {.tag = Attack::kFieldAttack, .owner = object});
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
  SetMoving(false);
}

void TankerMoveController::UserCommand(int order) {
  if (heroState == HeroState::Dead) return;
  if (IsComing()) {  // it obeys before it has reached its position
    if (order == 2) return;
    Routines::Kill(placement_);
    SetReady();
  }
  if (order == 1) {
    if (target && !battles->field().isAway) return;  // at the castle it ignores the order while it fights
    SetAtkPos();
    isGo = true;
    if (target) return;  // it marches after the fight
    heroState = HeroState::Go;
    if (effects->MayMove()) CommandGo();  // else after its skill
  } else if (order == 2) {
    if (!isGo && SquaredDistanceTo(originPos) <= kOriginArrival) return;
    DropTarget();
    heroState = HeroState::Back;
    if (animator && animator->GetBool(UnitNames::ANIM_CHANNELING)) return;
    Face(originPos);
    LeaveMesh();
    SetMoving(true);
  } else {
    heroState = HeroState::Idle;
    SetMoving(false);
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
  LeaveMesh();
  const glm::vec3 here = object->Position(), offset = point - here;
  const float left = glm::length(offset), step = speed * object->world.clock.delta;
  object->SetPosition(left > step ? here + offset * (step / left) : point);
  return left <= step;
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
  SetMoving(false);
  heroState = HeroState::Idle;
  Face(battles->field().isAway ? attackPosConquer : attackPosDefense);
  StandStill();
}

void TankerMoveController::CommandHold(int type) {
  if (IsComing()) return;  // it is still on the way to its position
  SetAtkPos();
  if (type == 1) {
    isGo = false;
    DropTarget();
    heroState = HeroState::Idle;
    Face(attackPos);
    StandStill();
    SetMoving(false);
    statController->powDetectionRange = statController->powFinalAttackRange;
    return;
  }
  isGo = true;
  if (agent) agent->isStopped = false;
  SetMoving(true);
  statController->calculateStat();  // restores the detection range
}

void TankerMoveController::ResetHero() {
  ForgetOrders();
  if (animator) {
    SetMoving(false);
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
  using enum Battlefield::March;
  if (const Object* building = NextBuilding(object->Position())) {
    const glm::vec3 here = object->Position(), there = building->Position();
    const float width = building->Get<StatController>()->buildingThickness;
    attackPos = glm::mix(there, here, std::min(width / glm::distance(there, here), 1.0f));  // before its wall
    return;
  }
  const Battlefield::March march = battles->field().march;
  attackPos = march == Far ? attackPosConquer : march == Near ? attackPosRaid : attackPosDefense;
}

void TankerMoveController::CommandSet(int time) {
  ForgetOrders();
  if (agent) agent->radius = kPlacementRadius;  // small enough to pass each other
  WalkTo(originPos, kPlacementSpeed);
  Routines::Replace(placement_, _SetComplete(time), {.owner = object});
}

Routine TankerMoveController::_SetComplete(int time) {
  const float timeout = static_cast<float>(time) + kPlacementTimeout;
  float waited = 0;
  // A unit that is blocked for too long walks through the others.
  while ((SquaredDistanceTo(originPos) >= kOriginArrival && waited < timeout) ||
         !StepStraight(originPos, kPlacementSpeed)) {
    co_await NextFrame();
    waited += object->world.clock.delta;
    if (hpController->currentHp == 0) co_return SetReady();  // it has died on the way, and may be revived
  }

  PutAt(originPos);
  Face(kFieldAhead);
  SetMoving(false);
  LeaveMesh();  // so that other units don't push it away
  heroState = HeroState::Idle;
  SetReady();
  if (!GameFlow::Instance().isGaming) SetEnabled(false);  // until a battle begins
}

void TankerMoveController::SetReady() {
  if (agent) agent->radius = kFightingRadius;
  isSetComplete = true;
}

// While it attacks a building, the unit looks for an enemy in reach every few seconds, and fights it before
// it goes on. It looks a little farther than it strikes, as some enemies strike from farther off.
Routine TankerMoveController::_checkEnemyAlive() {
  constexpr float kStep = 1;
  const TargetLists& lists = TargetLists::Instance();
  while (true) {
    co_await Seconds(kSeigeSearchPause);
    if (heroState != HeroState::Attacking || !target || target->tag != UnitNames::TAG_BUILDING_ENEMY)
      co_return;
    const float reach = statController->finalAttackRange + kStep;
    const Ref<Object> building = target;
    SetTarget(TargetPicker::PickRandomInReach({&lists.spawnedMobList, &lists.spawnedBossMobList},
                                              object->Position(), reach * reach, inRanges));
    if (target != building) interruptedBuilding_ = building;
  }
}

Routine TankerMoveController::commandPos(glm::vec3 destination) {
  heroState = HeroState::Moving;
  WalkTo(destination, kCalledSpeed);
  while (SquaredDistanceTo(destination) > kPointArrival || !StepStraight(destination, kCalledSpeed))
    co_await NextFrame();

  SetEnabled(true);
  PutAt(destination);
  SetMoving(false);
  StandStill();
  heroState = HeroState::Idle;
  isSetComplete = true;
}

}  // namespace drask
