// Casts every active skill, with one star and with all seven, at the same crowd of enemies.
#pragma once

#include <string>

namespace drask {

// Prints one row per cast; returns 1 if a skill has no effect on any unit or the castle, or leaves anything
// behind, such as visual effects. Tries only skills whose name contains `namePart`.
int TrySkills(const std::string& namePart);
// Saves six pictures of each skill, with seven stars, as the battle's camera shows it.
int TakeSkillPictures(const std::string& folder, const std::string& namePart);

}  // namespace drask
