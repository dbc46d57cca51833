// Reverb: a small network of delay lines that adds the echo of a hall to a sound.
#pragma once

#include <array>
#include <vector>

namespace engine {

// One sample for each speaker.
struct AudioFrame {
  float left = 0;
  float right = 0;
};

class Reverb {
 public:
  // `seconds` until the echo has faded.
  Reverb(float seconds, int sampleRate);
  AudioFrame Step(float input);  // returns the echo alone

 private:
  static constexpr int kLines = 8;
  struct Line {
    std::vector<float> delay;
    size_t index = 0;
    float feedback = 0;
    float lowPass = 0;  // state of a low-pass filter: walls absorb high tones
  };
  std::array<Line, kLines> lines_;
};

}  // namespace engine
