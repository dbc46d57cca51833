// The icon set, read from its one file: white silhouettes that the game tints.
#pragma once

#include <future>
#include <optional>

namespace engine {

class Icons {
 public:
  // The file is read while the window opens. Without it, every icon is missing and a plate with initials
  // stands in.
  explicit Icons(const std::string& file);

  bool HasIcons() const { return !loadedBodies_.get().empty(); }
  // The icon's coverage of each pixel, 0 to 255; none for a name that the set does not have.
  std::optional<std::vector<uint8_t>> Draw(const std::string& name, int pixels) const;

 private:
  using SvgBodies = std::unordered_map<std::string, std::string>;
  std::shared_future<SvgBodies> loadedBodies_;
};

}  // namespace engine
