// The orchestra: plays a score into samples, a stretch at a time, so that music can be heard while its end is
// still being played.
#pragma once

#include <list>
#include <optional>
#include <span>

#include "engine/audio/Hall.h"
#include "engine/sound/Score.h"

namespace engine {

constexpr int kSampleRate = 44100;

class PlayingNote;

class Synth {
 public:
  // The score must outlive its player.
  explicit Synth(const Score& score);
  ~Synth();

  // The next stretch; silence after the end.
  void Render(std::span<Frame> out);

 private:
  void RenderBlock(std::span<Frame> out);

  const Score& score_;
  std::optional<Hall> hall_;
  std::list<PlayingNote> playing_;
  size_t next_ = 0;
  int64_t frame_ = 0;
};

}  // namespace engine
