// The army before the castle gate: six spearmen, six shieldmen and six riders at most. Its level adds
// soldiers and gear. They walk out through the gate, and start each battle in their places with full health.
#pragma once

#include "game/battle/units/FieldUnits.h"
#include "game/troops/GrowthSchedule.h"

namespace drask {

class FrontTroop {
 public:
  static FrontTroop& Instance() { return engine::World::Value<FrontTroop>(); }

  // Set by the scene.
  std::array<std::array<FieldUnits::TemplatePtr, kSoldierColumns>, kSoldierRows> troops{};
  FieldUnits::TemplatePtr TroopUpEffect = nullptr;

  std::array<std::array<FieldUnits::ObjectRef, kSoldierColumns>, kSoldierRows> frontTroop;

  // The visible step from one level to the next; the caller raises the level afterwards.
  void UpgradeFrontTroop2(int frontTroopLevel);
  // Spawns the whole troop of a level. All soldiers walk out of the gate.
  void SetSavedFrontTroop2(int frontTroopLevel);

  void FrontTroopArrange(int row, int column);    // walks to its place
  void FrontTroopRearrange(int row, int column);  // stands there at once
  void SetTroop();                                // all in place, with full health
  void UpdateFrontTroopStat();
  void ControlDoor();  // opens the gate until all soldiers are out
  void ToggleTankerMoveScript(bool isEnable);

 private:
  engine::Routine TroopGenerator();
  engine::Routine controlDoor();
  bool IsAnySoldierInside() const;  // a soldier still has to come out
  void PlaceBehindGate(engine::Object& soldier);
  static bool IsComing(const engine::Object& soldier);  // still on the way to its place

  engine::RoutineHandle doorCor;
};

}  // namespace drask
