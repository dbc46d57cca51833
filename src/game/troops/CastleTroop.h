// The archers and mages on the castle's walls: at most 18 on the main wall, and 8 on each wing.
#pragma once

#include "game/battle/units/FieldUnits.h"

namespace drask {

constexpr int kWallSlots = 34;

class CastleTroop {
 public:
  static CastleTroop& Instance() { return engine::World::Value<CastleTroop>(); }

  // Set by the scene.
  struct WallSlot {
    FieldUnits::TemplatePtr unitTemplate = nullptr;
    glm::vec3 position{0};
  };
  std::array<WallSlot, kWallSlots> castleTroops;
  // Effects of an upgrade, played over the main, the north and the south group.
  FieldUnits::TemplatePtr TotalTroopUpEffect = nullptr, TotalTroopUpEffectNorth = nullptr,
                          TotalTroopUpEffectSouth = nullptr;

  std::array<FieldUnits::ObjectRef, kWallSlots> castleTroop;  // the spawned unit on each slot
  int troopUpLimit = 0;                                       // the castle level that the next upgrade needs

  // Applies the next level's change to the units on the walls. Called with the current level, which the
  // caller raises afterwards.
  void NewCastleTroopUpgrade(int castleTroopLevel);
  // Spawns the whole troop of a level. HeroBase is disabled, so the units don't shoot yet. Expects empty
  // walls.
  void New2SetSavedCastleTroop(int castleTroopLevel);

  void UpdateCastleTroopStat();
  void ToggleHeroBaseScript(bool isEnable);

 private:
  void PlaceOnWall(int slot);
};

}  // namespace drask
