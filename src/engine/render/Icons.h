// The icon set, read from its one file: white silhouettes that the game tints.
#pragma once

#include "engine/render/Fonts.h"

namespace engine {

class Icons {
 public:
  // Without the file, every icon is missing and a plate with initials stands in.
  explicit Icons(const std::string& file);

  // None for a name that the set does not have.
  std::optional<std::vector<uint8_t>> Draw(const std::string& name, int pixels) const;

 private:
  std::unordered_map<std::string, std::string> bodies_;
};

}  // namespace engine
