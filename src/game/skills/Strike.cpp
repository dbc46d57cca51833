#include "game/skills/Strike.h"

#include "engine/physics/Physics.h"
#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/waves/TargetLists.h"
#include "game/core/UnitNames.h"

namespace drask {

using namespace engine;

namespace {

const SkillHit* HitOn(const Object& enemy, const Blow& blow) {
  const uint8_t kind = TargetKindOf(enemy);
  return kind == targetKinds::Ground ? &blow.ground
         : kind == targetKinds::Boss ? &blow.boss
         : kind == targetKinds::Fly  ? &blow.fly
                                     : nullptr;
}

const EnemyList& ListOf(EnemyListKind listKind) {
  TargetLists& targets = TargetLists::Instance();
  return listKind == EnemyListKind::Ground ? targets.spawnedMobList
         : listKind == EnemyListKind::Fly  ? targets.spawnedFlyMobList
                                           : targets.spawnedBossMobList;
}

}  // namespace

bool Strike(const Cast& cast, Object& enemy, const Blow& blow) {
  const SkillHit* hit = HitOn(enemy, blow);
  auto* hp = enemy.Get<EnemyHpController>();
  if (!hit || !*hit || !hp) return false;
  if (hit->damage > 0) hp->GetTrueDamage(hit->damage, cast.heroIdx, /*dmgDisplay=*/true, cast.power.rdOffset);
  if (hit->hpPercent > 0) hp->GetTruePercentDamage(hit->hpPercent, cast.heroIdx, cast.power.rdOffset);
  if (hit->stun > 0)
    if (auto* state = enemy.Get<EnemyStateController>()) state->Stun(hit->stun);
  if (hit->freeze > 0)
    if (auto* mover = enemy.Get<EnemyMoveController>()) mover->Freeze(hit->freeze);
  return true;
}

uint8_t TargetKindOf(const Object& enemy) {
  return enemy.tag == UnitNames::TAG_ENEMY            ? targetKinds::Ground
         : enemy.tag == UnitNames::TAG_BOSS_ENEMY     ? targetKinds::Boss
         : enemy.tag == UnitNames::TAG_FLY_ENEMY      ? targetKinds::Fly
         : enemy.tag == UnitNames::TAG_BUILDING_ENEMY ? targetKinds::Building
                                                      : targetKinds::None;
}

std::vector<Object*> EnemiesIn(const Zone& zone) {
  static thread_local std::vector<Collider*> bodies;
  PhysicsSpace& space = *World::Current().physics;
  if (zone.isBox) space.OverlapBox(zone.middle, zone.halfSize, zone.rotation, kEnemyMask, bodies);
  else space.OverlapCircle(zone.middle, zone.halfSize.x, kEnemyMask, bodies);
  std::vector<Object*> enemies;
  for (const Collider* body : bodies) enemies.push_back(body->object);
  return enemies;
}

int StrikeIn(const Cast& cast, const Zone& zone, const Blow& blow) {
  int hits = 0;
  for (Object* enemy : EnemiesIn(zone)) hits += Strike(cast, *enemy, blow);
  return hits;
}

Routine StrikeOnEntry(Cast cast, Zone zone, Blow blow, float seconds) {
  EntryTracker tracker;
  for (float secondsLeft = seconds; secondsLeft > 0; secondsLeft -= World::Current().clock.delta) {
    for (Object* enemy : tracker.NewEnemiesIn(zone)) Strike(cast, *enemy, blow);
    co_await NextStep();
  }
}

std::vector<Object*> EntryTracker::NewEnemiesIn(const Zone& zone) {
  std::vector<Object*> current = EnemiesIn(zone), entered;
  std::ranges::copy_if(current, std::back_inserter(entered), [&](const Object* enemy) {
    return std::ranges::find(enemiesInside_, enemy) == enemiesInside_.end();
  });
  enemiesInside_ = std::move(current);
  return entered;
}

std::vector<Ref<Object>> EnemiesInList(const Cast& cast, EnemyListKind listKind, float dungeonReach) {
  const bool isNearOnly = Battles::Instance().field().hasDungeonRules && cast.hero;
  std::vector<Ref<Object>> enemies;
  for (Object* enemy : ListOf(listKind)) {
    if (!enemy || enemy->tag == UnitNames::TAG_BUILDING_ENEMY) continue;
    if (isNearOnly && glm::distance(enemy->Position(), cast.hero->Position()) > dungeonReach) continue;
    enemies.emplace_back(enemy);
  }
  return enemies;
}

}  // namespace drask
