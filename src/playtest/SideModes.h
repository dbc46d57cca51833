// Plays the other modes between two days at home, as far as energy and tickets allow, and uses what they pay.
#pragma once

#include <map>
#include <span>

#include "engine/object/World.h"
#include "game/stages/StageId.h"

namespace drask {

struct Reward;

// Opens boxes, raises stars, fuses stones, and dresses the heroes of the castle's deck in the best that he
// has.
void UseWhatWasFound(bool wears);

double WorthOf(std::span<const Reward> rewards);  // in mithril, to compare them
StageId LastTownDay();                            // that a ticket sweeps

class SideModes {
 public:
  explicit SideModes(engine::World& world) : world_(world) {}

  // After a day at home that took so long and paid so much.
  void GoOut(int day, float seconds, int64_t mithril, int gems);

 private:
  struct Gains {
    int visits = 0, lost = 0;
    double seconds = 0, mithril = 0;
    int64_t gems = 0, boxes = 0, relics = 0, items = 0, stones = 0, souls = 0;
    void Count(const Reward& reward);
  };

  void BeginCalendarDay();
  void SpendEnergy(int day);
  void SpendTickets(int day);
  void GuardTown(int day);
  std::optional<StageId> BestMarch(int day) const;

  bool Visit(StageId stage, int day);
  bool Fight(StageId stage);
  void Wait(float seconds);
  void Print(int day);

  engine::World& world_;
  float energy_ = 0;
  int tickets_ = 0, daysAtHome_ = 0;
  std::map<StageId, int> beatenOn_;     // and not tried again for a while
  std::map<StageKind, int> fought_;     // the last stage that was won by a battle
  std::map<StageKind, float> seconds_;  // that one took
  std::map<std::string, Gains> gains_;
};

}  // namespace drask
