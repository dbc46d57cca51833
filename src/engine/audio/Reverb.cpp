#include "engine/audio/Reverb.h"

namespace engine {
namespace {

// No length is a multiple of another: otherwise the echo would ring at one pitch.
constexpr float kLineSeconds[] = {0.0297f, 0.0353f, 0.0411f, 0.0437f, 0.0509f, 0.0571f, 0.0633f, 0.0719f};
constexpr float kBrightness = 0.7f;  // below 1, the echo loses its high tones first
constexpr float kSilence = 0.001f;   // relative volume at which the echo counts as faded

}  // namespace

Reverb::Reverb(float seconds, int sampleRate) {
  for (int i = 0; i < kLines; ++i) {
    lines_[i].delay.resize(static_cast<size_t>(kLineSeconds[i] * sampleRate));
    lines_[i].feedback = std::pow(kSilence, kLineSeconds[i] / seconds);
  }
}

AudioFrame Reverb::Step(float input) {
  std::array<float, kLines> outputs;
  float sum = 0;
  for (int i = 0; i < kLines; ++i) {
    Line& line = lines_[i];
    line.lowPass += kBrightness * (line.delay[line.index] - line.lowPass);
    outputs[i] = line.lowPass * line.feedback;
    sum += outputs[i];
  }
  // Feeds the output of each line back into all lines, so that the echoes become denser.
  const float sharedOutput = sum * (2.0f / kLines);
  AudioFrame frame;
  for (int i = 0; i < kLines; ++i) {
    Line& line = lines_[i];
    line.delay[line.index] = outputs[i] - sharedOutput + input;
    if (++line.index == line.delay.size()) line.index = 0;
    // The signs alternate, so that what the lines have in common cancels out.
    (i % 2 ? frame.left : frame.right) += outputs[i] * (i % 4 < 2 ? 1.0f : -1.0f);
  }
  return {frame.left * 0.5f, frame.right * 0.5f};
}

}  // namespace engine
