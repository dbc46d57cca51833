#include "game/battle/TdManager.h"

#include "game/battle/units/HPController.h"
#include "game/battle/units/HpBars.h"
#include "game/battle/units/StatController.h"
#include "game/core/GameSignals.h"

namespace drask {

using namespace engine;

namespace {

// The sum of `levels` consecutive levels, beginning with `level`: the price of an upgrade is proportional to
// the level before it.
int SumOfLevels(int level, int levels) { return levels * level + levels * (levels - 1) / 2; }

constexpr int kStatueBasePrice = 500;  // mithril, added to the price of each level

}  // namespace

// ---- Guards

int& TdManager::GuardLevelRef(int kind) {
  static constexpr int GuardAndStatueLevels::*kLevels[kGuardKinds] = {
      &GuardAndStatueLevels::TdSpearLv, &GuardAndStatueLevels::TdShieldLv, &GuardAndStatueLevels::TdCavalryLv,
      &GuardAndStatueLevels::TdArcherLv, &GuardAndStatueLevels::TdMageLv};
  return this->*kLevels[kind];
}

Price TdManager::GuardPrice(int kind, int levels) const {
  return {Currency::Mithril, TdTroopCost * SumOfLevels(GuardLevel(kind), levels)};
}

bool TdManager::TdGuardUp(int kind, int levels) {
  if (GuardLevel(kind) + levels > kMaxGuardLevel || !Pay(GuardPrice(kind, levels))) return false;
  GuardLevelRef(kind) += levels;
  GameSignals::Instance().upgradesChanged.Call();
  return true;
}

// ---- Statues

Price TdManager::StatuePrice(int statue, int levels) const {
  return {Currency::Mithril,
          TdStatueCost * SumOfLevels(guardianStatueLv[statue], levels) + kStatueBasePrice * levels};
}

bool TdManager::UpgradeStatueLevel(int statue, int levels) {
  if (guardianStatueLv[statue] + levels > kMaxStatueLevel || !Pay(StatuePrice(statue, levels))) return false;
  guardianStatueLv[statue] += levels;
  GameSignals::Instance().upgradesChanged.Call();
  return true;
}

Object* TdManager::Spawn(int statue, const glm::vec3& position) const {
  if (!statues[statue]) return nullptr;
  Object& copy = World::Current().pool.Spawn(*statues[statue], TdBuildingContainer, [&](Object& unit) {
    unit.SetPosition(position);
    unit.Get<StatController>()->level = guardianStatueLv[statue];
  });
  copy.Get<StatController>()->statControllerUpdate();
  return &copy;
}

UnitStats TdManager::StatsOfStatue(int statue) const {
  Object* copy = Spawn(statue, {});
  const UnitStats stats = copy ? static_cast<const UnitStats&>(*copy->Get<StatController>()) : UnitStats();
  World::Current().pool.Despawn(copy);
  return stats;
}

void TdManager::ResetStatue() {
  for (int i = 0; i < kStatues; ++i) {
    World::Current().pool.Despawn(std::exchange(guardianStatueTroop[i], Spawn(i, statuePos[i])));
    if (!guardianStatueTroop[i]) continue;
    guardianStatueTroop[i]->Get<HPController>()->HPreset();
    HpBars::Instance()->ShowPermanently(*guardianStatueTroop[i]);
  }
}

void TdManager::OnTownStatue() {
  for (Ref<Object>& statue : guardianStatueTroop) World::Current().pool.Despawn(std::exchange(statue, {}));
}

}  // namespace drask
