#include "game/battle/defenders/WallPlaces.h"

#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/StatController.h"

namespace drask {
namespace {

constexpr float kWallEnd = 6.5f;  // of the castle without its wings; who comes from beyond stays there
constexpr float kToGate = 0.7f;   // they still draw together before it, where the soldiers reach them
constexpr float kStep = 0.4f;
constexpr float kWings = 1.7f;     // wider than their bearers
constexpr float kTightest = 0.3f;  // of the room that they would like

struct Taken {
  float at, room;
};

bool IsFree(float at, float share, const std::vector<Taken>& taken) {
  return std::ranges::none_of(
      taken, [&](const Taken& other) { return std::abs(other.at - at) < other.room * share; });
}

// Who stands in the same row: those who fly, or shoot from farther off, are in nobody's way.
std::vector<Taken> TakenBeside(const EnemyMoveController& enemy) {
  std::vector<Taken> taken;
  const StatController& own = *enemy.statController;
  for (const engine::Object* child : enemy.object->Parent()->Children()) {
    const auto* other = child->Get<EnemyMoveController>();
    if (!other || other == &enemy || !other->wallPlace ||
        other->heroState != MoveBase::HeroState::AttackCastle)
      continue;
    const StatController& stat = *other->statController;
    const bool flies = own.flyHeight > 0;
    const float room = (enemy.Breadth() + other->Breadth()) * (flies ? kWings : 1);
    if (flies != (stat.flyHeight > 0) || std::abs(stat.finalAttackRange - own.finalAttackRange) >= room)
      continue;
    taken.push_back({*other->wallPlace, room});
  }
  return taken;
}

}  // namespace

float FindWallPlace(const EnemyMoveController& enemy) {
  const float here = enemy.object->Position().x * kToGate;
  if (!enemy.object->Parent()) return here;
  const std::vector<Taken> taken = TakenBeside(enemy);
  const float left = std::min(here, -kWallEnd), right = std::max(here, kWallEnd);
  for (float share = 1; share > kTightest; share *= 0.7f)
    for (float aside = 0; aside <= right - left; aside += kStep)
      for (const float at : {here - aside, here + aside})
        if (at >= left && at <= right && IsFree(at, share, taken)) return at;
  return here;
}

}  // namespace drask
