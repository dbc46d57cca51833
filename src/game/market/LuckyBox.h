// A free prize a day, for who watches an advertisement.
#pragma once

#include "engine/clock/Random.h"
#include "game/items/Reward.h"

namespace drask {

// Of a roll of ten.
Reward LuckyPrize(int roll, engine::Random& chance);

void OpenLuckyBox();  // nothing happens before the next daily reward was claimed
void EnableLuckyBox();
void RenewDailyOffers();  // the daily reward was claimed: a new lucky box, a new card offer

}  // namespace drask
