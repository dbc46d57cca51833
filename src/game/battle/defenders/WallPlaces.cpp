#include "game/battle/defenders/WallPlaces.h"

#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"

namespace drask {
namespace {

constexpr float kWallEnd = 6.5f;  // x of the castle's corners; enemies from farther out stay out there
constexpr float kToGate = 0.7f;   // factor on x: brings enemies nearer to the gate, where soldiers reach them
constexpr float kStep = 0.4f;
constexpr float kWingFactor = 1.7f;  // wings need this much more space than the body
constexpr float kTightest = 0.3f;    // smallest share of the wanted distance

struct TakenPlace {
  float x, minDistance;
};

bool IsFree(float x, float share, const std::vector<TakenPlace>& taken) {
  return std::ranges::none_of(
      taken, [&](const TakenPlace& other) { return std::abs(other.x - x) < other.minDistance * share; });
}

// The places of enemies in the same row. Flyers and walkers, or short and long ranges, don't block each
// other.
std::vector<TakenPlace> TakenPlaces(const EnemyMoveController& enemy) {
  std::vector<TakenPlace> taken;
  const StatController& own = *enemy.statController;
  for (const engine::Object* child : enemy.object->Parent()->Children()) {
    const auto* other = child->Get<EnemyMoveController>();
    if (!other || other == &enemy || !other->wallX || other->heroState != MoveBase::HeroState::AttackCastle)
      continue;
    const StatController& stat = *other->statController;
    const bool flies = own.flyHeight > 0;
    const float minDistance = (enemy.Radius() + other->Radius()) * (flies ? kWingFactor : 1);
    if (flies != (stat.flyHeight > 0) ||
        std::abs(stat.finalAttackRange - own.finalAttackRange) >= minDistance)
      continue;
    taken.push_back({*other->wallX, minDistance});
  }
  return taken;
}

}  // namespace

float FindWallPlace(const EnemyMoveController& enemy) {
  const float here = enemy.object->Position().x * kToGate;
  if (!enemy.object->Parent()) return here;
  const std::vector<TakenPlace> taken = TakenPlaces(enemy);
  const float left = std::min(here, -kWallEnd), right = std::max(here, kWallEnd);
  for (float share = 1; share > kTightest; share *= 0.7f)
    for (float offset = 0; offset <= right - left; offset += kStep)
      for (const float x : {here - offset, here + offset})
        if (x >= left && x <= right && IsFree(x, share, taken)) return x;
  return here;
}

}  // namespace drask
