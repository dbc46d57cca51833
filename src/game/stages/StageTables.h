// Functions that fill a `Stage` with its price, time limit, rewards and other values. Also the number of
// stages of each kind.
#pragma once

#include "game/core/DraskNames.h"
#include "game/stages/Stage.h"

namespace drask {

// Each fills a stage in which only the id is set.
void FillConquest(Stage& stage);
void FillRaid(Stage& stage);
void FillEvent(Stage& stage);
void FillSiege(Stage& stage);
void FillDungeonFloor(Stage& stage);
void FillBonusFloor(Stage& stage);
void FillTownDay(Stage& stage);

inline constexpr int kConquests = 35, kRaids = raid::End - 1, kEvents = 2, kSieges = 100, kTownDays = 200;
// By dungeon; the last number is that of the crypt's bonus floors.
inline constexpr int kDungeonFloors[]{20, 20, 3, 3, 2};

}  // namespace drask
