// Ten battles make an evening. Then the player sleeps, and the next day finds what the mine, the calendar and
// the store have for him. To go out he has time on one evening of four.
#pragma once

#include <map>
#include <string>

namespace drask {

class Evenings {
 public:
  void Begin(bool watches);               // the running game goes by his clock from now on
  void From(const char* source);          // pays what comes in now; none while he spends it
  void EndBattle(int day, float castle);  // with that share of it left, none after a defeat
  void PrintAll() const { Print("All days", all_); }

 private:
  struct Income {
    double mithril = 0;
    int64_t gems = 0;  // boxes count as theirs
  };
  struct Span {
    int battles = 0;
    float castle = 0;  // the sum of what was left
    std::map<std::string, Income> sources;
  };

  static Income Owned();
  void Count();
  void Sleep();
  static void Print(const std::string& title, Span span);

  bool watches_ = false;  // every film that he is offered
  const char* source_ = nullptr;
  Income known_;       // what he had at the last news
  int64_t slept_ = 0;  // seconds
  Span recent_, all_;
};

}  // namespace drask
