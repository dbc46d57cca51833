// Finds the game's files relative to the program, so that the game's folder can be moved.
#pragma once

#include <filesystem>

namespace engine {

std::filesystem::path AssetPath(std::string_view name);  // of a file in `assets`, such as "text/en.json"
std::filesystem::path ProgramFolder();                   // has the built program and its icons

}  // namespace engine
