// A sound, identified by its name. It is computed from its SoundDefinition: the notes and instruments that a
// file in assets/sounds lists under this name. A clip without a name or a definition is silent.
#pragma once

#include <string>
#include <string_view>

#include "engine/sound/SoundDefinition.h"

namespace engine {

class AudioClip {
 public:
  AudioClip() = default;
  AudioClip(std::string_view name) : name_(name) {}
  AudioClip(const char* name) : name_(name) {}

  explicit operator bool() const { return !name_.empty(); }
  bool operator==(const AudioClip&) const = default;
  const std::string& Name() const { return name_; }

  // Null if the clip is silent. The first call for any clip loads all definitions.
  const SoundDefinition* FindDefinition() const;
  double Seconds() const;

 private:
  std::string name_;
  mutable const SoundDefinition* definition_ = nullptr;
};

}  // namespace engine
