// The player's progress: the day, the castle's and the troops' levels, experience and stat points.
#pragma once

#include "engine/object/World.h"

namespace drask {

class PlayerProgress {
 public:
  static PlayerProgress& Instance() { return engine::World::Value<PlayerProgress>(); }

  int day2 = 0;  // the next day to defend
  // The day reached in the first ranking season, which is over. Raids that were open then are still open.
  int day = 0;
  int updateNum = 0;     // a day of town defense; unused
  int LastClaimDay = 1;  // the castle's day (`day2`) when the player last completed a week of daily rewards
  // The castle troop: archers and mages on the wall. The front troop: the soldiers in front of the gate.
  int castleLevel = 0, castleTroopLevel = 0, frontTroopLevel = 0;
  int userLevel = 0, userStatPoints = 0;
  float userExp = 0;
  // The souls' levels: the stone, water and ice golem's, and the impling's.
  int soulTroopLevel1 = 0, soulTroopLevel2 = 0, soulTroopLevel3 = 0, soulTroopLevel4 = 0;
  std::array<int, 3> sSoulTroopLevel{};  // super golems
  int sSoulTroopLevel4 = 0;              // the super impling
  std::array<int, 3> NumSoulStone{};     // owned, for the three golems
  int NumImplingStone = 0;

  static constexpr int kMithrilForDayOne = 250;  // reward for winning day 1; day N pays N times as much

  static constexpr int kLevelUpGems = 3;
  static float LevelUpMithril(int level);  // reward for reaching the level

  int GetDay() const { return day2; }
  void SetDay(int value) { day2 = value; }
  void SetDayWithUIUpdate(int value);

  void SetCastleLv(int value) { castleLevel = value; }
  void SetCastleTroopLv(int value) { castleTroopLevel = value; }
  void SetFrontTroopLv(int value) { frontTroopLevel = value; }
  int GetCastleLv() const { return castleLevel; }
  int GetCastleTroopLv() const { return std::max(castleTroopLevel, 1); }
  int GetFrontTroopLv() const { return std::max(frontTroopLevel, 1); }

  // Experience needed to rise from `level` to the next one.
  static int64_t ExpForNextLevel(int level);
  bool EarnExp(float value);  // false for NaN
  // Raises the player's level by one if there is enough experience; the surplus is lost.
  void UserLevelCal();

 private:
  void LevelUp();
};

}  // namespace drask
