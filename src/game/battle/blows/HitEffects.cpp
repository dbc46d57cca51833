#include "game/battle/blows/HitEffects.h"

#include "engine/look/Figure.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kNormalHeight = 2.5f;  // at this height of a unit, the effects have their original size
constexpr float kQuakeRange = 7;       // at this range, `quake` has its original size
constexpr float kFallDistance = 0.7f;  // from the unit to its fallen body, as a fraction of its height
constexpr float kReach = 0.9f;         // from the attacker's position to where its weapon hits

float HeightOf(const Object& unit) {
  const auto* stats = unit.Get<StatController>();
  return stats ? stats->height : kNormalHeight;
}

float SizeFor(float height) { return std::clamp(height / kNormalHeight, 0.7f, 2.5f); }

}  // namespace

void HitEffects::ShowHit(const Object& attacker, const Object& target, float delay) {
  if (!bodyHit) return;
  const float height = HeightOf(target);
  const glm::vec3 position = target.Position(), toAttacker = attacker.Position() - position;
  const float distance = glm::length(toAttacker);
  const glm::vec3 toSurface =
      distance > 0.1f ? toAttacker / distance * std::min(0.25f * height, distance / 2) : glm::vec3(0);
  Show(*bodyHit, position + toSurface + glm::vec3(0, height * 0.55f, 0), SizeFor(height), delay);
}

void HitEffects::ShowWallHit(const Object& attacker, float delay) {
  if (!wallHit) return;
  const float height = HeightOf(attacker);
  Show(*wallHit, attacker.Position() + attacker.Forward() * kReach + glm::vec3(0, height * 0.6f, 0),
       SizeFor(height), delay);
}

void HitEffects::ShowFall(const Object& unit) {
  if (!fall) return;
  const float height = HeightOf(unit);
  const auto* figure = unit.Get<Figure>();
  const bool fallsBackwards =
      figure && figure->animationSet != AnimationSet::Beast && figure->animationSet != AnimationSet::Rider;
  const glm::vec3 fallOffset = fallsBackwards ? -unit.Forward() * kFallDistance * height : glm::vec3(0);
  Show(*fall, unit.Position() + fallOffset, SizeFor(height));
}

void HitEffects::ShowQuake(const glm::vec3& position, float range) {
  if (quake) Show(*quake, position, range / kQuakeRange);
}

}  // namespace drask
