#include "game/battle/blows/TargetPicker.h"

#include "engine/object/World.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/StatController.h"

namespace drask {

using namespace engine;

namespace {

bool IsNear(const Object& enemy, const glm::vec3& from, float squaredReach) {
  const glm::vec3 toEnemy = enemy.Position() - from;
  return glm::dot(toEnemy, toEnemy) <= squaredReach;
}

}  // namespace

EnemyRef EnemyRef::Of(Object* object) {
  if (!object) return {};
  return {object, object->Get<EnemyHpController>(), object->Get<StatController>()};
}

bool EnemyRef::IsAlive() const {
  return object && hpController && hpController->currentHp > 0 && object->IsActive();
}

bool TargetPicker::AreEmpty(const Lists& lists) {
  return std::all_of(lists.begin(), lists.end(), [](const EnemyList* list) { return list->empty(); });
}

Object* TargetPicker::PickRandom(const Lists& lists) {
  size_t count = 0;
  for (const EnemyList* list : lists) count += list->size();
  if (count == 0) return nullptr;
  auto index = static_cast<size_t>(World::Current().random.Int(static_cast<int>(count)));
  for (const EnemyList* list : lists) {
    if (index < list->size()) return (*list)[index];
    index -= list->size();
  }
  return nullptr;
}

EnemyRef TargetPicker::PickRandomInReach(const Lists& lists, const glm::vec3& from, float squaredReach,
                                         std::vector<EnemyRef>& scratch, bool (*passes)(const EnemyRef&)) {
  scratch.clear();
  for (const EnemyList* list : lists)
    for (Object* object : *list)
      if (object && IsNear(*object, from, squaredReach))
        if (const EnemyRef enemy = EnemyRef::Of(object); enemy.IsAlive() && (!passes || passes(enemy)))
          scratch.push_back(enemy);
  if (scratch.empty()) return {};
  return scratch[static_cast<size_t>(World::Current().random.Int(static_cast<int>(scratch.size())))];
}

Object* TargetPicker::Nearest(const Lists& lists, const glm::vec3& from) {
  Object* nearest = nullptr;
  for (const EnemyList* list : lists)
    for (Object* enemy : *list)
      if (enemy &&
          (!nearest || glm::distance(enemy->Position(), from) < glm::distance(nearest->Position(), from)))
        nearest = enemy;
  return nearest;
}

void TargetPicker::RemoveDead(std::vector<EnemyRef>& targets) {
  std::erase_if(targets, [](const EnemyRef& enemy) { return !enemy.IsAlive(); });
}

void TargetPicker::FillUp(std::vector<EnemyRef>& targets, size_t maxTargets, const Lists& lists,
                          const glm::vec3& from, float squaredReach, bool (*passes)(const EnemyRef&)) {
  const auto isAimedAt = [&](const Object* object) {
    return std::any_of(targets.begin(), targets.end(),
                       [&](const EnemyRef& enemy) { return enemy.object == object; });
  };
  for (const EnemyList* list : lists)
    for (Object* object : *list) {
      if (targets.size() >= maxTargets) return;
      if (object && IsNear(*object, from, squaredReach) && !isAimedAt(object))
        if (const EnemyRef enemy = EnemyRef::Of(object); !passes || passes(enemy)) targets.push_back(enemy);
    }
}

}  // namespace drask
