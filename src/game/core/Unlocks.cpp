#include "game/core/Unlocks.h"

#include <array>

#include "game/core/GameConstants.h"
#include "game/core/OwnedBuildings.h"
#include "game/core/PlayerProgress.h"
#include "game/text/Lang.h"

namespace drask {

namespace {

struct Row {
  Feature feature;
  int PlayerProgress::*progress = nullptr;  // null: unlocked from the start
  int minValue = 0;                         // unlocked from this value on
};

constexpr int PlayerProgress::*kDay = &PlayerProgress::day2,
              PlayerProgress::*kFrontTroopLevel = &PlayerProgress::frontTroopLevel,
              PlayerProgress::*kPlayerLevel = &PlayerProgress::userLevel;

constexpr Row kRows[] = {
    {Feature::Always},
    {Feature::Heroes},
    {Feature::Boxes, kDay, 2},
    {Feature::Repeat, kDay, 2},
    {Feature::DailyPrize, kDay, 2},
    {Feature::Quests, kDay, 3},
    {Feature::Bag, kDay, 3},
    {Feature::Market, kDay, 3},
    {Feature::Encyclopedia, kDay, 4},
    {Feature::StatPoints, kPlayerLevel, 5},
    {Feature::AutoSkill, kDay, 10},
    {Feature::DaySkip},
    {Feature::DaySelector, kDay, 26},
    {Feature::CloudBackup, kDay, 30},
    {Feature::Fusion, kDay, 51},
    {Feature::Potions, kDay, 51},
    {Feature::InfinityMode, kDay, 51},
    {Feature::Conquest, kFrontTroopLevel, GameConstants::ConquerEntranceLevel},
    {Feature::TownDefense, kDay, 75},
    {Feature::Siege, kFrontTroopLevel, GameConstants::SeigeEntranceLevel},
    {Feature::Raid, kDay, 100},
    {Feature::Energy, kFrontTroopLevel, GameConstants::ConquerEntranceLevel},
    {Feature::Dungeon, kDay, 150},
    {Feature::LineUp, kFrontTroopLevel, 181},
};

constexpr bool AreRowsInFeatureOrder() {
  for (size_t i = 0; i < std::size(kRows); ++i)
    if (static_cast<size_t>(kRows[i].feature) != i) return false;
  return std::size(kRows) == static_cast<size_t>(Feature::Count);
}
static_assert(AreRowsInFeatureOrder());

}  // namespace

bool IsFeatureOpen(Feature feature) {
  const Row& row = kRows[static_cast<size_t>(feature)];
  return !row.progress || PlayerProgress::Instance().*row.progress >= row.minValue;
}

bool IsLessonDay(int day) {
  using namespace lesson_day;  // Quests, GrowHero, Mine, Infinity and Raid are numbers of days
  const auto opens = [day](Feature feature) { return kRows[static_cast<size_t>(feature)].minValue == day; };
  if (day == Mine) return !OwnedBuildings::Instance().Owns(building::Mine);
  return day == Quests || day == GrowHero || day == Infinity || day == Raid || opens(Feature::DaySelector) ||
         opens(Feature::TownDefense);
}

// Defined here because the text names the level that unlocks conquests.
std::string Lang::ConquerOpenDescription() const {
  return Fill(TextId::ConquerOpenDescription,
              {{"level", std::to_string(GameConstants::ConquerEntranceLevel)}});
}

}  // namespace drask
