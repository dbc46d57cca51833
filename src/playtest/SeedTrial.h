// Plays the same battle with ten random seeds.
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace drask {

struct Reward;

struct Outcome {
  bool isWon = false;
  float seconds = 0;
  int defendersLeft = 0, defendersAtStart = 0;
  int64_t mithril = 0, gems = 0;

  void AddRewards(const std::vector<Reward>& rewards);
};

// Prints a row of results. True when at least eight of the ten battles are won. `day` is only for printing:
// `fight` sets the day of its battle itself.
bool TrySeeds(const std::string& label, int day, const std::function<Outcome(int seed)>& fight);

}  // namespace drask
