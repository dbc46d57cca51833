// The roles of the Drask, the game's enemies. Each kind of them has units in several roles, told apart by
// what they wear, by colour and by size.
#pragma once

#include "content/figures/FigureLook.h"

namespace content {

enum class EnemyRole : uint8_t {
  Normal,    // the kind as it is
  Runner,    // runs past the soldiers to the wall
  Brute,     // large and strong, but slow
  Archer,    // shoots from afar
  Flyer,     // flies to the castle, over the soldiers, who can't hit it
  Shield,    // well armored, walks ahead of the others
  Bomber,    // blows itself up
  Rider,     // attacks the nearest hero or summoned unit
  Weakling,  // dies from one hit, and comes in masses
  Minion,    // comes in crowds with stronger units: survives some hits, but does little damage
};
constexpr int kEnemyRoles = 10;

// Whether the kind's body suits the role: an insect, for example, can't ride.
bool SuitsRole(const FigureLook& kind, EnemyRole role);

FigureLook LookInRole(const FigureLook& kind, EnemyRole role);

}  // namespace content
