// The room in which a score is played: a small network of delays that turns a dry tone into a warm tail.
#pragma once

#include <array>
#include <vector>

namespace engine {

struct Frame {
  float left = 0;
  float right = 0;
};

class Hall {
 public:
  // `seconds` until the room is quiet.
  Hall(float seconds, int sampleRate);
  Frame Step(float input);

 private:
  static constexpr int kLines = 8;
  struct Line {
    std::vector<float> delay;
    size_t at = 0;
    float feedback = 0;
    float soft = 0;  // the walls swallow what is bright
  };
  std::array<Line, kLines> lines_;
};

}  // namespace engine
