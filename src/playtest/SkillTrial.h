// Every active skill cast once, at the first and the last star, against the same crowd.
#pragma once

#include <string>

namespace drask {

// Prints one row per cast; fails if a skill leaves anything behind. `only`: a part of the skills' names.
int TrySkills(const std::string& only);
// Six pictures of each, at the last star, as the battle's camera would take them.
int FilmSkills(const std::string& folder, const std::string& only);

}  // namespace drask
