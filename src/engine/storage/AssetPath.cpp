#include "engine/storage/AssetPath.h"

namespace engine {

std::filesystem::path AssetPath(std::string_view name) {
  const std::filesystem::path assets = ProgramFolder().parent_path() / "assets";
  // A build outside the game's folder has no assets beside it.
  std::error_code error;
  const bool mayExist = std::filesystem::exists(assets, error) || error;
  return (mayExist ? assets : std::filesystem::path(ASSETS_DIR)) / name;
}

std::filesystem::path ProgramFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

}  // namespace engine
