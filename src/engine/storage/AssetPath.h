// Where the files lie that translators and artists edit.
#pragma once

#include <filesystem>

namespace engine {

std::filesystem::path AssetPath(std::string_view name);  // "text/en.json"

}  // namespace engine
