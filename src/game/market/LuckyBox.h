// A free prize once a day, for watching an advertisement.
#pragma once

#include "engine/clock/Random.h"
#include "game/items/Reward.h"

namespace drask {

// The prize for a roll from 0 to 9.
Reward LuckyPrize(int roll, engine::Random& random);

void OpenLuckyBox();  // works once after each claim of the daily reward
void EnableLuckyBox();
void RenewDailyOffers();  // called when the daily reward was claimed: a new lucky box, a new card offer

}  // namespace drask
