#include "Dice.h"

#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include "game/items/Reward.h"
#include "game/modes/DayDefense.h"

namespace drask {
namespace {

constexpr int kDice = 10, kEnough = 8;

struct Throw {
  Outcome outcome;
  bool hasEnded = false;
};

// A process runs one world at a time, so each battle has a process of its own.
std::vector<Throw> ThrowAll(const std::function<Outcome(int seed)>& fight) {
  constexpr size_t kSize = kDice * sizeof(Throw);
  auto* shared =
      static_cast<Throw*>(mmap(nullptr, kSize, PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
  for (int i = 0; i < kDice; ++i)
    if (fork() == 0) {
      shared[i] = {fight(i + 1), true};
      std::fflush(stdout);
      _exit(0);
    }
  while (wait(nullptr) > 0) {
  }
  std::vector<Throw> thrown(shared, shared + kDice);
  munmap(shared, kSize);
  return thrown;
}

}  // namespace

void Outcome::CountPay(const std::vector<Reward>& owed) {
  for (const Reward& reward : owed)
    if (reward.good == Good::Mithril) mithril += reward.amount;
    else if (reward.good == Good::Gem) gems += reward.amount;
}

bool TryDice(const std::string& what, int day, const std::function<Outcome(int seed)>& fight) {
  const std::vector<Throw> thrown = ThrowAll(fight);
  const auto mean = [&thrown](auto member) {
    float sum = 0;
    for (const Throw& one : thrown) sum += static_cast<float>(one.outcome.*member);
    return sum / kDice;
  };
  const auto isWon = [](const Throw& one) { return one.outcome.isWon; };
  const auto won = std::ranges::count_if(thrown, isWon);
  fmt::print("{:12}  day {:4}  won {:2} of {}  {:3.0f} s  {:4.1f} of {:4.1f} left", what, day, won, kDice,
             mean(&Outcome::seconds), mean(&Outcome::left), mean(&Outcome::atStart));
  if (const auto one = std::ranges::find_if(thrown, isWon); one != thrown.end())
    fmt::print("  pays {} mithril, {} gems (a won day: {})", one->outcome.mithril, one->outcome.gems,
               ClearMithril(day, 100));
  const auto broken = std::ranges::count(thrown, false, &Throw::hasEnded);
  if (broken > 0) fmt::print("  {} CRASHED", broken);
  fmt::print("\n");
  std::fflush(stdout);
  return won >= kEnough;
}

}  // namespace drask
