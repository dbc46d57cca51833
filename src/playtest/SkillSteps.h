// Playtest steps that place heroes, spawn enemies and cast skills, for pictures.
#pragma once

#include <string>

namespace drask {

// Puts heroes, named by number as "0,5,43", into the castle's deck, at the castle's level and with 7 stars.
void PlaceHeroes(const std::string& list);

// Spawns a crowd of tough enemies in front of the gate, as targets.
void SendCrowd();
// Spawns poisonous enemies, flyers, a boss and an enemy tower, all of this level.
void SendMixedGroupOfLevel(int level);
// Spawns two enemies of this kind, such as enemy::Conster, for each EnemyRole, in rows of two.
void SendWarband(int kind);

// The hero who has this skill, else another one, casts it at the enemies. False if nobody could cast it.
bool CastNow(const std::string& name);

}  // namespace drask
