#include "game/battle/blows/HitEffects.h"

#include "engine/look/Figure.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kPlainHeight = 2.5f;  // the effects are made for a unit of this height
constexpr float kQuakeRange = 7;      // … and the ground effect for this range
constexpr float kThrown = 0.7f;       // a dead unit lies this far behind its place, as a share of its height
constexpr float kReach = 0.9f;        // how far ahead of the body an arm hits

float HeightOf(const Object& unit) {
  const auto* body = unit.Get<StatController>();
  return body ? body->height : kPlainHeight;
}

float SizeFor(float height) { return std::clamp(height / kPlainHeight, 0.7f, 2.5f); }

}  // namespace

void HitEffects::Strike(const Object& attacker, const Object& struck, float delay) {
  if (!blow) return;
  const float height = HeightOf(struck);
  const glm::vec3 there = struck.Position(), way = attacker.Position() - there;
  const float away = glm::length(way);
  const glm::vec3 surface = away > 0.1f ? way / away * std::min(0.25f * height, away / 2) : glm::vec3(0);
  Show(*blow, there + surface + glm::vec3(0, height * 0.55f, 0), SizeFor(height), delay);
}

void HitEffects::StrikeWall(const Object& attacker, float delay) {
  if (!chips) return;
  const float height = HeightOf(attacker);
  Show(*chips, attacker.Position() + attacker.Forward() * kReach + glm::vec3(0, height * 0.6f, 0),
       SizeFor(height), delay);
}

void HitEffects::Fall(const Object& unit) {
  if (!fall) return;
  const float height = HeightOf(unit);
  const auto* figure = unit.Get<Figure>();
  const bool fallsBack = figure && figure->stance != Stance::Beast && figure->stance != Stance::Rider;
  const glm::vec3 back = fallsBack ? -unit.Forward() * kThrown * height : glm::vec3(0);
  Show(*fall, unit.Position() + back, SizeFor(height));
}

void HitEffects::Quake(const glm::vec3& place, float range) {
  if (quake) Show(*quake, place, range / kQuakeRange);
}

}  // namespace drask
