// How far the player has come: the day, the castle's and the troops' levels, experience and stat points.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/routine/Routine.h"

namespace drask {

std::string DayName(int day);  // "Day 5", on one line

class Levels {
 public:
  static Levels& Instance();

  int day2 = 0;         // the next day to defend
  int day = 0;          // not used by the game; day2 counts
  int currentTnum = 0;  // the chosen day of town defense
  int lastTnum = 0;     // the highest one won
  int updateNum = 0;
  int castleLevel = 0, castleTroopLevel = 0, frontTroopLevel = 0;
  int userLevel = 0, userStatPoints = 0;
  float userExp = 0;
  int soulTroopLevel1 = 0, soulTroopLevel2 = 0, soulTroopLevel3 = 0, soulTroopLevel4 = 0;
  std::array<int, 3> sSoulTroopLevel{};  // super golems
  int sSoulTroopLevel4 = 0;              // the super impling
  std::array<int, 3> NumSoulStone{};
  int NumImplingStone = 0;
  engine::Ref<engine::Animator> UserLevelAnim, UserLevelAnim2;

  static constexpr int kLevelUpGems = 3;
  static float LevelUpMithril(int level);  // for reaching it

  int GetDay() const { return day2; }
  void SetDay(int value) { day2 = value; }
  void SetDayWithUIUpdate(int value);
  int GetOldDay() const;  // the day reached in the first season
  void SetTday(int value);
  void SetInfinityDay(int value);  // only shows it

  void SetCastleLv(int value) { castleLevel = value; }
  void SetCastleTroopLv(int value) { castleTroopLevel = value; }
  void SetFrontTroopLv(int value) { frontTroopLevel = value; }
  int GetCastleLv() const { return castleLevel; }
  int GetCastleTroopLv() const { return std::max(castleTroopLevel, 1); }
  int GetFrontTroopLv() const { return std::max(frontTroopLevel, 1); }

  // Experience needed to leave a level.
  static int64_t ExpToLeave(int level);
  bool EarnExp(float value);  // false for what is not a number
  void UserLevelCal();        // at most one level at a time; the surplus is dropped
  void InitUserLevel();       // shows level and experience as they stand
  void ResetUserStat();       // gives all spent stat points back, for gems

  static engine::Routine ShowIndicator(engine::Ref<engine::Object> G, float t);

 private:
  void LevelUp();
};

}  // namespace drask
