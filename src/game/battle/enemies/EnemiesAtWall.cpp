#include "game/battle/enemies/EnemiesAtWall.h"

#include "engine/physics/Physics.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/TargetLists.h"

namespace drask {
namespace {

// x of the castle's corners. Only an enemy whose own path ends beyond a corner may stand beyond it, and one
// that flies or has a long range: its x may be greater by this fraction of the range. With a shorter range,
// it would stand inside the lamps beside the parade ground.
constexpr float kWallEnd = 6.5f, kRangeFraction = 0.25f, kLongRange = 20;
constexpr float kGateFactor = 0.7f;  // for x: brings enemies nearer to the gate, where soldiers reach them
constexpr float kSearchStep = 0.4f;
constexpr float kWingFactor = 1.7f;          // wings need this much more space than the body
constexpr float kMinDistanceFactor = 0.05f;  // of the usual distance between enemies, if the wall is crowded

// For navigation, the radius of the largest enemies is smaller than their body, so that they fit through the
// gate.
float BodyRadius(const EnemyMoveController& enemy) {
  constexpr float kFractionOfWidth = 0.7f;  // leaves some space around the body
  const auto* body = enemy.object->Get<engine::Collider>();
  return std::max(enemy.Radius(), body ? body->size.x * kFractionOfWidth : 0);
}

struct TakenPlace {
  float x, minDistance;
};

bool IsFree(float x, float distanceFactor, const std::vector<TakenPlace>& takenPlaces) {
  return std::ranges::none_of(takenPlaces, [&](const TakenPlace& other) {
    return std::abs(other.x - x) < other.minDistance * distanceFactor;
  });
}

// The places of the other enemies at the same distance from the wall. Flyers don't block walkers, and
// enemies with a short range don't block those with a long one.
std::vector<TakenPlace> TakenPlaces(const EnemyMoveController& enemy) {
  std::vector<TakenPlace> takenPlaces;
  const StatController& ownStat = *enemy.statController;
  const bool flies = ownStat.flyHeight > 0;
  const TargetLists& lists = TargetLists::Instance();
  for (const EnemyList* list : {&lists.spawnedMobList, &lists.spawnedFlyMobList, &lists.spawnedBossMobList})
    for (const auto& object : *list) {
      const auto* other = object ? object->Get<EnemyMoveController>() : nullptr;
      if (!other || other == &enemy) continue;
      if (other->heroState != MoveBase::HeroState::AttackCastle && !other->IsFrozen()) continue;
      const StatController& stat = *other->statController;
      const glm::vec3 position = object->Position();
      const float minDistance = (BodyRadius(enemy) + BodyRadius(*other)) * (flies ? kWingFactor : 1);
      // An enemy that is or was frozen has no wallX: near the wall, it keeps the place where it stands.
      if (!other->wallX && position.z > stat.finalAttackRange + minDistance) continue;
      if (flies != (stat.flyHeight > 0) ||
          std::abs(stat.finalAttackRange - ownStat.finalAttackRange) >= minDistance)
        continue;
      takenPlaces.push_back({other->wallX.value_or(position.x), minDistance});
    }
  return takenPlaces;
}

}  // namespace

float FindWallPlace(const EnemyMoveController& enemy) {
  const float ownX = enemy.object->Position().x * kGateFactor;
  const std::vector<TakenPlace> takenPlaces = TakenPlaces(enemy);
  const StatController& stat = *enemy.statController;
  const bool mayStandBeside = stat.flyHeight > 0 || stat.finalAttackRange > kLongRange;
  const float end = kWallEnd + (mayStandBeside ? stat.finalAttackRange * kRangeFraction : 0);
  const float minX = std::min(ownX, -end), maxX = std::max(ownX, end);
  for (float distanceFactor = 1; distanceFactor > kMinDistanceFactor; distanceFactor *= 0.7f)
    for (float offset = 0; offset <= maxX - minX; offset += kSearchStep)
      for (const float x : {ownX - offset, ownX + offset})
        if (x >= minX && x <= maxX && IsFree(x, distanceFactor, takenPlaces)) return x;
  return ownX;
}

}  // namespace drask
