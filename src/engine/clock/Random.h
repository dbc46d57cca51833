// The game's random numbers. A seed repeats a battle exactly; a test can also set the next draws.
#pragma once

#include <cstdint>
#include <deque>
#include <random>

namespace engine {

class Random {
 public:
  explicit Random(uint64_t seed = std::random_device{}()) : engine_(seed) {}
  void Seed(uint64_t seed) { engine_.seed(seed); }

  int Int(int from, int until);  // from … until - 1; `from` when the range is empty
  int Int(int until) { return Int(0, until); }
  float Float(float from, float to);  // uniform

  // The next integer draws, in order, in place of random ones; each is clamped to the requested range.
  void SetNextInts(std::initializer_list<int> draws) { nextInts_.insert(nextInts_.end(), draws); }

 private:
  std::mt19937_64 engine_;
  std::deque<int> nextInts_;
};

}  // namespace engine
