// What the simulated player earns between battles. After every ten battles (an evening), the clock moves on
// by a day, and he collects what the mine, the calendar and the store offer. Income is counted by source.
#pragma once

#include <map>
#include <string>

namespace drask {

class Evenings {
 public:
  void Begin(bool watchesAds);            // from now on the game's clock follows his days
  void SetSource(const char* source);     // to which income is credited from now on; null while he spends
  void EndBattle(int day, float castle);  // `castle`: the share of its hit points left, 0 after a defeat
  void PrintAll() const { Print("All days", all_); }

 private:
  struct Income {
    double mithril = 0;
    int64_t gems = 0;  // boxes count as the gems that they cost
  };
  struct Span {
    int battles = 0;
    float castle = 0;  // the sum of these shares
    std::map<std::string, Income> sources;
  };

  static Income Owned();
  void Count();
  void Sleep();
  static void Print(const std::string& title, Span span);

  bool watchesAds_ = false;  // all that are offered
  const char* source_ = nullptr;
  Income lastOwned_;   // what he had at the last count
  int64_t slept_ = 0;  // seconds of all nights
  Span recent_, all_;
};

}  // namespace drask
