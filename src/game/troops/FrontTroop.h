// The soldiers in front of the castle gate: at most six spearmen, six shieldmen and six riders. New soldiers
// walk out through the gate. At the start of a battle, all get full health and stand at their
// positions, unless they are still walking there.
#pragma once

#include "game/battle/units/FieldUnits.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

class FrontTroop {
 public:
  static FrontTroop& Instance() { return engine::World::Value<FrontTroop>(); }

  // The soldiers' templates. Set by the scene, like the effect.
  std::array<std::array<FieldUnits::TemplatePtr, kSoldierColumns>, kSoldierRows> troops{};
  FieldUnits::TemplatePtr TroopUpEffect = nullptr;

  // The spawned soldiers.
  std::array<std::array<FieldUnits::ObjectRef, kSoldierColumns>, kSoldierRows> frontTroop;

  // Applies the next level's change to the soldiers on the field: a new soldier, better gear, or only an
  // effect. Called with the current level, which the caller raises afterwards.
  void UpgradeFrontTroop2(int frontTroopLevel);
  // Calls FrontTroopArrange for all soldiers of a level, and gives them their gear.
  void SetSavedFrontTroop2(int frontTroopLevel);

  // The soldier walks from its spawn point to its position. While the army is at the castle, a missing
  // soldier is spawned first, and a dead one revived.
  void FrontTroopArrange(int row, int column);
  void FrontTroopRearrange(int row, int column);  // puts it there at once, unless it is still walking
  void SetTroop();                                // full health for all soldiers, then FrontTroopRearrange
  void UpdateFrontTroopStat();
  void ControlDoor();                          // opens the gate until all soldiers are out
  void ToggleTankerMoveScript(bool isEnable);  // whether the soldiers move and fight

 private:
  engine::Routine TroopGenerator();  // calls FrontTroopRearrange for all soldiers, also the dead
  engine::Routine controlDoor();
  bool IsAnySoldierInside() const;  // whether a soldier still has to come out of the gate
  void PlaceAtSpawnPoint(engine::Object& soldier);
  static bool IsTakingPosition(const engine::Object& soldier);  // still walking to its position

  engine::RoutineHandle doorCor;
};

}  // namespace drask
