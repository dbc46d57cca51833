// The town's defenders besides the party: four guardian statues and five kinds of guards, levelled up with
// mithril. Between battles the statues are decoration; in a battle a copy of each fights.
#pragma once

#include "engine/object/World.h"
#include "game/core/Formations.h"
#include "game/core/Price.h"
#include "game/stats/GuardAndStatueLevels.h"
#include "game/stats/UnitStats.h"

namespace drask {

constexpr int kStatues = 4, kGuardKinds = 5;

class TdManager : public engine::Component, public GuardAndStatueLevels {
 public:
  static TdManager* Instance() { return engine::World::Single<TdManager>("TdManager"); }

  static constexpr int kMaxGuardLevel = 1500, kMaxStatueLevel = 999;

  // ---- Set by the scene
  std::array<SlotPosition, kTownSlots> tdPositions{};       // where the town's party stands
  std::vector<glm::vec3> TGroundSpawnPosition;              // where enemies come into the town
  std::array<const engine::Template*, kStatues> statues{};  // templates of the fighting copies
  std::array<glm::vec3, kStatues> statuePos{};
  std::array<engine::Ref<engine::Object>, kStatues> guardianStatue;  // the decoration
  std::array<engine::Ref<engine::Object>, kStatues> statueCam;       // camera positions, one for each
  engine::Ref<engine::Object> TdBuildingContainer;  // the fighting statues, which enemies attack
  int TdTroopCost = 40, TdStatueCost = 40;          // mithril, multiplied by the level

  // ---- Levels; the values are members of GuardAndStatueLevels
  int GuardLevel(int kind) const { return const_cast<TdManager*>(this)->GuardLevelRef(kind); }
  Price GuardPrice(int kind, int levels = 1) const;
  bool TdGuardUp(int kind, int levels = 1);  // false above the last level, or if the player can't pay
  Price StatuePrice(int statue, int levels = 1) const;
  bool UpgradeStatueLevel(int statue, int levels = 1);
  UnitStats StatsOfStatue(int statue) const;  // at the statue's current level

  // ---- The battle's copies
  std::array<engine::Ref<engine::Object>, kStatues> guardianStatueTroop;
  void ResetStatue();   // spawns the copies
  void OnTownStatue();  // removes the copies

  int getHiddenHero1 = 0;  // 1 once the hidden hero is unlocked

 private:
  int& GuardLevelRef(int kind);
  engine::Object* Spawn(int statue, const glm::vec3& position) const;
};

// Don't call this while the game shuts down: the component may be destroyed already.
inline TdManager& TownGuardsAndStatues() { return *TdManager::Instance(); }

}  // namespace drask
