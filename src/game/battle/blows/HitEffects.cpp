#include "game/battle/blows/HitEffects.h"

#include "engine/look/Figure.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kPlainHeight = 2.5f;   // the effects are made for a unit of this height
constexpr float kQuakeRange = 7;       // … and the ground effect for this range
constexpr float kFallDistance = 0.7f;  // from the unit's position to its dead body, as a share of its height
constexpr float kReach = 0.9f;         // how far ahead of the body an arm hits

float HeightOf(const Object& unit) {
  const auto* body = unit.Get<StatController>();
  return body ? body->height : kPlainHeight;
}

float SizeFor(float height) { return std::clamp(height / kPlainHeight, 0.7f, 2.5f); }

}  // namespace

void HitEffects::ShowHit(const Object& attacker, const Object& struck, float delay) {
  if (!blow) return;
  const float height = HeightOf(struck);
  const glm::vec3 position = struck.Position(), toAttacker = attacker.Position() - position;
  const float distance = glm::length(toAttacker);
  const glm::vec3 surface =
      distance > 0.1f ? toAttacker / distance * std::min(0.25f * height, distance / 2) : glm::vec3(0);
  Show(*blow, position + surface + glm::vec3(0, height * 0.55f, 0), SizeFor(height), delay);
}

void HitEffects::ShowWallHit(const Object& attacker, float delay) {
  if (!chips) return;
  const float height = HeightOf(attacker);
  Show(*chips, attacker.Position() + attacker.Forward() * kReach + glm::vec3(0, height * 0.6f, 0),
       SizeFor(height), delay);
}

void HitEffects::ShowFall(const Object& unit) {
  if (!fall) return;
  const float height = HeightOf(unit);
  const auto* figure = unit.Get<Figure>();
  const bool fallsBack = figure && figure->stance != Stance::Beast && figure->stance != Stance::Rider;
  const glm::vec3 back = fallsBack ? -unit.Forward() * kFallDistance * height : glm::vec3(0);
  Show(*fall, unit.Position() + back, SizeFor(height));
}

void HitEffects::ShowQuake(const glm::vec3& position, float range) {
  if (quake) Show(*quake, position, range / kQuakeRange);
}

}  // namespace drask
