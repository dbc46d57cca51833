// Plays the side modes (raids, dungeons, town defense …) between two days of castle defense, as far as energy
// and tickets allow, and uses their rewards. "Home" in the printed tables is the castle's defense.
#pragma once

#include <map>
#include <span>

#include "engine/object/World.h"
#include "game/stages/StageId.h"

namespace drask {

struct Reward;

// Buys and opens boxes, and raises the stars of the heroes in the castle's deck. With `mayEquip`, also fuses
// stones and gives these heroes the best items.
void UseRewards(bool mayEquip);

double WorthOf(std::span<const Reward> rewards);  // in mithril, to compare rewards
StageId HighestOpenTownStage();                   // where the simulated player uses sweep tickets

class SideModes {
 public:
  explicit SideModes(engine::World& world) : world_(world) {}

  // Called after a castle day, with its length and what it paid.
  void PlayAfterDay(int day, float seconds, int64_t mithril, int gems);

 private:
  struct Gains {
    int visits = 0,  // battles, and rewards taken without a battle (see PlayStage)
        lost = 0;    // lost battles
    double seconds = 0, mithril = 0;
    int64_t gems = 0, boxes = 0, relics = 0, items = 0, stones = 0, souls = 0;
    void Count(const Reward& reward);
  };

  void BeginCalendarDay();
  void SpendEnergy(int day);
  void SpendDungeonTickets(int day);
  void PlayTownStage(int castleDay);
  std::optional<StageId> BestEnergyStage(int day) const;

  bool PlayStage(StageId stage, int day);
  bool Fight(StageId stage);
  void Wait(float seconds);
  void Print(int day);

  engine::World& world_;
  float energy_ = 0;
  int dungeonTickets_ = 0, castleDays_ = 0;
  // The day of the stage's last defeat: the stage is tried again only some days after it. A won event has a
  // day in the future here, and isn't played again until BeginCalendarDay erases that entry.
  std::map<StageId, int> retryDelayStart_;
  std::map<StageKind, int> lastWon_;          // the number of the last stage that Fight has won
  std::map<StageKind, float> battleSeconds_;  // the length of Fight's last battle
  std::map<std::string, Gains> gains_;
};

}  // namespace drask
