// The battlefield's settings for each kind of battle except those at the castle. A stage adds its own
// walkable ground and, except in the town, its landscape.
#pragma once

#include "game/battle/Battlefield.h"

namespace drask::fields {

using enum Battlefield::AdvanceDistance;
using EnemyGoal = Battlefield::EnemyGoal;
using SummonPlace = Battlefield::SummonPlace;
using Party = Battlefield::Party;

// Cameras low beside the army. The lands are designed for these views.
inline constexpr Battlefield::CameraSettings kMarchCamera{
    .position = {35, 18, -16}, .target = {-4, 2, 4}, .neverShakes = true},
    kRaidCamera{.position = {45, 22, -12}, .target = {-4, 3, 15}},
    kManyBossesCamera{.position = {42, 21, -26}, .target = {-2, 3, 21}};  // several bosses stand far apart

// Soldiers and heroes take part, including the heroes of the wall.
inline Battlefield Conquest() {
  return {.goal = EnemyGoal::None,
          .summonPlace = SummonPlace::AheadOfHero,
          .advanceDistance = Far,
          .isAwayFromCastleAndTown = true,
          .camera = kMarchCamera};
}
inline Battlefield Seige() {
  Battlefield field = Conquest();
  field.hasEndlessSpawns = true;
  field.timeLimit = 180;
  return field;
}
inline Battlefield Raid(int seconds) {
  Battlefield field = Conquest();
  field.advanceDistance = Near;
  field.timeLimit = seconds;
  field.camera = kRaidCamera;
  return field;
}
// Heroes take part, but no soldiers.
inline Battlefield Event(int seconds) {
  Battlefield field = Raid(seconds);
  field.hasSoldiers = false;
  field.camera.followsOnlyHeroes = true;  // also lets the camera look far ahead of the heroes in the fight
  return field;
}

// A small party, steered with the joystick.
inline Battlefield Dungeon() {
  return {.party = Party::DungeonHeroes,
          .goal = EnemyGoal::None,
          .summonPlace = SummonPlace::BesideHero,
          .isAwayFromCastleAndTown = true,
          .hasJoystick = true,
          .hasSoldiers = false,
          .hasDungeonRules = true,
          .timeLimit = 240,
          .camera = {
              .position = {0, 31, -36}, .target = {0, 0, 7}, .fieldOfView = 45, .followsOnlyHeroes = true}};
}
// The camera looks at a point between the party and the enemies' centre, but not far from the party.
inline Battlefield Town() {
  return {.party = Party::TownDefenders,
          .goal = EnemyGoal::TownCentre,
          .summonPlace = SummonPlace::BesideHero,
          .hasJoystick = true,
          .hasSoldiers = false,
          .camera = {
              .position = {33, 20, 0}, .target = {0, 0, 0}, .fieldOfView = 40, .maxEnemyCentreDistance = 12}};
}

}  // namespace drask::fields
