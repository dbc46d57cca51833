// Steps for pictures of heroes and their skills.
#pragma once

#include <string>

namespace drask {

// Puts heroes, named by number as "0,5,43", into the castle's deck, at the castle's level and with 7 stars.
void PlaceHeroes(const std::string& list);

// A crowd of tough Drask stands before the gate, as a target.
void SendCrowd();
// Poisonous ones, flyers, a king and a tower, as strong as on a day of this level.
void SendOneOfEach(int level);
// Two of each role of this kind, in a row.
void SendWarband(int kind);

// The hero whose skill it is, or some other, casts it into the middle of the enemies. False if there is no such
// skill.
bool CastNow(const std::string& name);

}  // namespace drask
