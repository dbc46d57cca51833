// The icon set, read from its one file: white silhouettes that the game tints.
#pragma once

#include <future>
#include <optional>

namespace engine {

class Icons {
 public:
  // Reads the file on another thread. If it is missing, a box with the initials of the icon's name is drawn
  // instead of each icon.
  explicit Icons(const std::string& file);

  bool HasIcons() const { return !loadedSvgTexts_.get().empty(); }
  // The icon's coverage of each pixel, 0 to 255; none for a name that the set does not have.
  std::optional<std::vector<uint8_t>> Draw(const std::string& name, int pixels) const;

 private:
  using SvgTexts = std::unordered_map<std::string, std::string>;  // by the icon's name
  std::shared_future<SvgTexts> loadedSvgTexts_;
};

}  // namespace engine
