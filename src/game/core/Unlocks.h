// The game's features, and whether the player has unlocked them.
#pragma once

#include <cstdint>

namespace drask {

// The buttons at the edges of the screen are shown in this order; see game/ui/EdgeButtons.h.
enum class Feature : uint8_t {
  Always,
  Heroes,
  Boxes,
  Repeat,  // plays the last won day again
  DailyPrize,
  Quests,
  Bag,
  Market,
  Encyclopedia,
  StatPoints,
  AutoSkill,
  DaySkip,  // skips days, which costs gems
  DaySelector,
  CloudBackup,
  Fusion,  // of three heroes into a mythic one
  Potions,
  InfinityMode,  // also the bonuses for advertisements
  Conquest,
  TownDefense,
  Siege,
  Raid,
  Energy,  // what conquests, raids, events and sieges cost
  Dungeon,
  LineUp,  // the troop's formations
  Count
};

bool IsFeatureOpen(Feature feature);

// The guide explains these topics from these days on. The player may have unlocked them earlier.
namespace lesson_day {
inline constexpr int Quests = 6, GrowHero = 9, Mine = 30, Infinity = 51, Raid = 101;
}

// Whether the guide may explain something new on this day. GemGift and MithrilGift make no new offers then.
bool IsLessonDay(int day);

}  // namespace drask
