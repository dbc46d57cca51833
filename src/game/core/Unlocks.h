// What is open from when. Everything that a young player doesn't see yet asks here.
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

// What the guide explains on its day, beside what opens then.
namespace lesson_day {
inline constexpr int Quests = 6, GrowHero = 9, Mine = 30, Infinity = 51, Raid = 101;
}

// Something new is explained, and that is enough for a day: no advertisement asks to be watched.
bool IsLessonDay(int day);

}  // namespace drask
