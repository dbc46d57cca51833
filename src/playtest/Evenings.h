// Ten battles make an evening. Then the player sleeps, and the next day finds what the mine, the calendar and
// the store have for him. He plays other modes on one evening of four.
#pragma once

#include <map>
#include <string>

namespace drask {

class Evenings {
 public:
  void Begin(bool watches);               // the running game goes by his clock from now on
  void SetSource(const char* source);     // of the income from now on; null while he spends
  void EndBattle(int day, float castle);  // `castle`: the share left, 0 after a defeat
  void PrintAll() const { Print("All days", all_); }

 private:
  struct Income {
    double mithril = 0;
    int64_t gems = 0;  // boxes count as the gems that they cost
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

  bool watches_ = false;  // every ad that he is offered
  const char* source_ = nullptr;
  Income known_;       // what he had at the last news
  int64_t slept_ = 0;  // seconds
  Span recent_, all_;
};

}  // namespace drask
