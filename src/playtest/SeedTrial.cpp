#include "SeedTrial.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include "game/items/Reward.h"
#include "game/modes/DayDefense.h"

namespace drask {
namespace {

constexpr int kAttempts = 10, kWinsNeeded = 8;

struct Attempt {
  Outcome outcome;
  bool hasEnded = false;
};

// A process runs one world at a time, so each battle has a process of its own.
std::vector<Attempt> FightAll(const std::function<Outcome(int seed)>& fight) {
  constexpr size_t kSize = kAttempts * sizeof(Attempt);
  auto* sharedAttempts =
      static_cast<Attempt*>(mmap(nullptr, kSize, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (int i = 0; i < kAttempts; ++i)
    if (fork() == 0) {
      sharedAttempts[i] = {fight(i + 1), true};
      std::fflush(stdout);
      _exit(0);
    }
  while (wait(nullptr) > 0) {
  }
  std::vector<Attempt> attempts(sharedAttempts, sharedAttempts + kAttempts);
  munmap(sharedAttempts, kSize);
  return attempts;
}

}  // namespace

void Outcome::AddRewards(const std::vector<Reward>& rewards) {
  for (const Reward& reward : rewards)
    if (reward.kind == RewardKind::Mithril) mithril += reward.amount;
    else if (reward.kind == RewardKind::Gem) gems += reward.amount;
}

bool TrySeeds(const std::string& label, int day, const std::function<Outcome(int seed)>& fight) {
  const std::vector<Attempt> attempts = FightAll(fight);
  const auto mean = [&attempts](auto member) {
    float sum = 0;
    for (const Attempt& attempt : attempts) sum += static_cast<float>(attempt.outcome.*member);
    return sum / kAttempts;
  };
  const auto isWon = [](const Attempt& attempt) { return attempt.outcome.isWon; };
  const auto wins = std::ranges::count_if(attempts, isWon);
  fmt::print("{:12}  day {:4}  won {:2} of {}  {:3.0f} s  {:4.1f} of {:4.1f} left", label, day, wins,
             kAttempts, mean(&Outcome::seconds), mean(&Outcome::defendersLeft),
             mean(&Outcome::defendersAtStart));
  if (const auto attempt = std::ranges::find_if(attempts, isWon); attempt != attempts.end())
    fmt::print("  pays {} mithril, {} gems (a won day: {})", attempt->outcome.mithril, attempt->outcome.gems,
               MithrilForWin(day, /*percent=*/100));
  const auto crashed = std::ranges::count(attempts, false, &Attempt::hasEnded);
  if (crashed > 0) fmt::print("  {} CRASHED", crashed);
  fmt::print("\n");
  std::fflush(stdout);
  return wins >= kWinsNeeded;
}

}  // namespace drask
