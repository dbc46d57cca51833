#include "engine/clock/Random.h"

namespace engine {

int Random::Int(int from, int until) {
  if (until <= from) return from;
  if (!nextInts_.empty()) {
    const int draw = nextInts_.front();
    nextInts_.pop_front();
    return std::clamp(draw, from, until - 1);
  }
  // With another standard library, std::uniform_int_distribution would give other numbers and other battles.
  const uint64_t range = static_cast<uint64_t>(static_cast<int64_t>(until) - from);
  return static_cast<int>(from +
                          static_cast<int64_t>((static_cast<unsigned __int128>(engine_()) * range) >> 64));
}

float Random::Float(float from, float to) {
  return from + (to - from) * (static_cast<float>(engine_() >> 40) * 0x1p-24f);
}

}  // namespace engine
