// The settings of a battle's field: which units fight and whether the player steers them, where enemies go,
// the landscape and the camera. Units, skills and panels read these settings and never ask which kind of
// battle runs.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/object/Template.h"

namespace drask {

struct Battlefield {
  // Which units fight for the player. The struct drask::Party is another type.
  enum class Party : uint8_t {
    CastleArmy,     // the castle's heroes, souls (golems and the impling) and soldiers
    DungeonHeroes,  // a few heroes alone
    TownDefenders,  // a few heroes with the town's guards
  };
  // Where an enemy walks while it has no target.
  enum class EnemyGoal : uint8_t {
    Wall,
    TownCentre,
    None,  // the enemy stays where it appeared until a defender comes near
  };
  // Where summoned units appear, and where skills without aiming take effect.
  enum class SummonPlace : uint8_t { BeforeGate, AheadOfHero, BesideHero };
  // How far the player's order to advance sends the units.
  enum class AdvanceDistance : uint8_t { ToFieldsEnd, Far, Near };

  Party party = Party::CastleArmy;
  EnemyGoal goal = EnemyGoal::Wall;
  SummonPlace summonPlace = SummonPlace::BeforeGate;
  AdvanceDistance advanceDistance = AdvanceDistance::ToFieldsEnd;
  bool isAwayFromCastleAndTown = false;
  bool hasJoystick = false;  // the party follows the joystick
  bool hasSoldiers = true;   // soldiers take part: they can be ordered, healed and revived
  // A dungeon: skills reach nearby enemies only, and waiting enemies come when hit.
  bool hasDungeonRules = false;
  // Enemy buildings spawn enemies without end, so units attack them even if other enemies are alive.
  bool hasEndlessSpawns = false;
  int timeLimit = 0;  // seconds until the battle is over; 0: none

  bool IsAtCastle() const { return !isAwayFromCastleAndTown && party == Party::CastleArmy; }

  // The battle's own ground and landscape, built on arrival and removed with the battle. Battles at the
  // castle have neither; the town's defense has only a ground.
  std::vector<engine::NavBox> ground{};
  const engine::Template* land = nullptr;
  glm::vec3 landOrigin{0};

  // The camera in battles away from the castle: its position and the point it looks at, relative to the
  // middle of the party, which it follows.
  struct CameraSettings {
    glm::vec3 position{35, 42, -16}, target{0, 0, 8};
    float fieldOfView = 0;  // degrees; 0: grows with the party's spread
    // The camera also keeps the enemies' weighted centre in view, up to this distance from the party.
    float maxEnemyCentreDistance = 0;
    bool followsOnlyHeroes = false;  // keeps only the heroes in view, not the soldiers
    bool neverShakes = false;
  };
  CameraSettings camera{};
};

// The party that a deck is for: each party has three decks.
constexpr Battlefield::Party PartyOf(int deck) { return static_cast<Battlefield::Party>(deck / 3); }

}  // namespace drask
