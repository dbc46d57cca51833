#include "engine/storage/AssetPath.h"

namespace engine {

std::filesystem::path AssetPath(std::string_view name) { return std::filesystem::path(ASSETS_DIR) / name; }

}  // namespace engine
