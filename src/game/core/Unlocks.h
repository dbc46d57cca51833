// When each feature opens. What new players don't see yet asks here.
#pragma once

#include <cstdint>

namespace drask {

// In the order in which a player meets them; the entry buttons stand in this order too.
enum class Feature : uint8_t {
  Always,
  Heroes,
  Boxes,
  Repeat,  // of the day before
  DailyPrize,
  Quests,
  Bag,
  Market,
  Encyclopedia,
  StatPoints,
  AutoSkill,
  DaySkip,   // jumps ahead for gems
  TimeJump,  // the day selector
  CloudBackup,
  Fusion,  // of mythic heroes
  Potions,
  Modes,  // the infinity mode and the bonuses for advertisements
  Conquest,
  TownDefense,
  Siege,
  Raid,
  Energy,  // what conquests and raids cost
  Dungeon,
  LineUp,  // the troop's formations
  Count
};

bool IsOpen(Feature feature);

// Days on which the guide explains something besides newly opened features.
namespace lesson_day {
inline constexpr int Quests = 6, GrowHero = 9, Mine = 30, Infinity = 51, Raid = 101;
}

// Whether the guide explains something new on this day. No advertisement is offered then.
bool IsLessonDay(int day);

}  // namespace drask
