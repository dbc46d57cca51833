// Reads all texts of the interface in one language, and reports those that don't fit, are covered or are not
// translated.
#pragma once

#include <filesystem>
#include <string>

namespace drask {

// `language` is the name of a text file without its ending ("de"), or "made-up": English with accents, and a
// third longer. Prints a line for each fault; fails if there is one.
int TryTexts(const std::filesystem::path& saves, const std::string& language);

// Switches the running game to that language; false if it has no text file.
bool SpeakLanguage(const std::string& language);

}  // namespace drask
