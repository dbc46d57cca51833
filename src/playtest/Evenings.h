// What the simulated player earns between battles. After every ten battles (an evening), the clock moves on
// by a day, and the player collects what the mine, the calendar and the store offer. Income is counted by
// source.
#pragma once

#include <map>
#include <string>

namespace drask {

class Evenings {
 public:
  void Begin(bool watchesAds);  // from now on, the game's clock and calendar include the simulated nights
  // All income from now on is counted under this name. Null: it isn't counted.
  void SetIncomeSource(const char* source);
  // castleDay: the day of the castle's defense that was fought. castleHpFraction: 0 after a defeat.
  void OnBattleEnded(int castleDay, float castleHpFraction);
  void PrintAll() const { Print("All days", allCastleDays_); }

 private:
  struct Amounts {
    double mithril = 0;
    int64_t gems = 0;  // boxes count as the gems that they cost
  };
  struct Period {
    int battles = 0;
    float castleHpFractionSum = 0;  // over the battles
    std::map<std::string, Amounts> incomes;
  };

  static Amounts CountOwned();
  void CountIncome();
  void SpendNight();
  static void Print(const std::string& title, Period period);

  bool watchesAds_ = false;
  const char* source_ = nullptr;
  Amounts lastOwned_;                        // what the player had at the last count
  int64_t sleptSeconds_ = 0;                 // the length of all nights, by which the game's clock is ahead
  Period recentCastleDays_, allCastleDays_;  // recent: since the last printed table
};

}  // namespace drask
