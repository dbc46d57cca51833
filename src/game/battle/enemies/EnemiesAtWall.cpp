#include "game/battle/enemies/EnemiesAtWall.h"

#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/EnemySpawner.h"

namespace drask {
namespace {

// x of the castle's corners. Only an enemy whose own path ends beyond a corner may stand beyond it, and one
// with a long range: its x may be greater by this fraction of the range.
constexpr float kWallEnd = 6.5f, kRangeFraction = 0.25f;
constexpr float kGateFactor = 0.7f;  // for x: brings enemies nearer to the gate, where soldiers reach them
constexpr float kSearchStep = 0.4f;
constexpr float kWingFactor = 1.7f;         // wings need this much more space than the body
constexpr float kMinDistanceFactor = 0.3f;  // of the usual distance between enemies, if the wall is crowded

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
  std::vector<EnemyMoveController*> enemies;
  EnemySpawner::Instance().EnemyContainer->CollectInChildren(enemies);
  for (const EnemyMoveController* other : enemies) {
    if (other == &enemy || !other->wallX || other->heroState != MoveBase::HeroState::AttackCastle) continue;
    const StatController& stat = *other->statController;
    const bool flies = ownStat.flyHeight > 0;
    const float minDistance = (enemy.Radius() + other->Radius()) * (flies ? kWingFactor : 1);
    if (flies != (stat.flyHeight > 0) ||
        std::abs(stat.finalAttackRange - ownStat.finalAttackRange) >= minDistance)
      continue;
    takenPlaces.push_back({*other->wallX, minDistance});
  }
  return takenPlaces;
}

}  // namespace

float FindWallPlace(const EnemyMoveController& enemy) {
  const float ownX = enemy.object->Position().x * kGateFactor;
  const std::vector<TakenPlace> takenPlaces = TakenPlaces(enemy);
  const float end = kWallEnd + enemy.statController->finalAttackRange * kRangeFraction;
  const float minX = std::min(ownX, -end), maxX = std::max(ownX, end);
  for (float distanceFactor = 1; distanceFactor > kMinDistanceFactor; distanceFactor *= 0.7f)
    for (float offset = 0; offset <= maxX - minX; offset += kSearchStep)
      for (const float x : {ownX - offset, ownX + offset})
        if (x >= minX && x <= maxX && IsFree(x, distanceFactor, takenPlaces)) return x;
  return ownX;
}

}  // namespace drask
