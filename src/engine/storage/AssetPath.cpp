#include "engine/storage/AssetPath.h"

namespace engine {

std::filesystem::path AssetPath(std::string_view name) {
  const std::filesystem::path beside = ProgramFolder().parent_path() / "assets";
  // Who builds outside the game's folder has none there.
  return (std::filesystem::exists(beside) ? beside : std::filesystem::path(ASSETS_DIR)) / name;
}

std::filesystem::path ProgramFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}

}  // namespace engine
