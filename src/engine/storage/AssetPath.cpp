#include "engine/storage/AssetPath.h"

namespace engine {

std::filesystem::path AssetPath(std::string_view name) {
  const std::filesystem::path beside = ProgramFolder().parent_path() / "assets";
  // A build outside the game's folder has no assets beside it.
  std::error_code problem;
  const bool mayExist = std::filesystem::exists(beside, problem) || problem;
  return (mayExist ? beside : std::filesystem::path(ASSETS_DIR)) / name;
}

std::filesystem::path ProgramFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

}  // namespace engine
