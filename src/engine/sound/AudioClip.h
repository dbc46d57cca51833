// A sound by its name in assets/sounds. An empty clip, and one that nobody has written a score for, is
// silence.
#pragma once

#include <string>
#include <string_view>

#include "engine/sound/Score.h"

namespace engine {

class AudioClip {
 public:
  AudioClip() = default;
  AudioClip(std::string_view name) : name_(name) {}
  AudioClip(const char* name) : name_(name) {}

  explicit operator bool() const { return !name_.empty(); }
  bool operator==(const AudioClip&) const = default;
  const std::string& Name() const { return name_; }

  // None where the clip is silence. Scores are read when the first one is asked for.
  const Score* FindScore() const;
  double Seconds() const;

 private:
  std::string name_;
  mutable const Score* score_ = nullptr;
};

}  // namespace engine
