// Where the game's files lie. A built game finds them beside itself, wherever its folder was moved to.
#pragma once

#include <filesystem>

namespace engine {

std::filesystem::path AssetPath(std::string_view name);  // "text/en.json": what translators and artists edit
std::filesystem::path ProgramFolder();                   // what was built, and the icons

}  // namespace engine
