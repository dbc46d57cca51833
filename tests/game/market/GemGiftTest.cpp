#include "game/core/GameSignals.h"
#include "game/market/GemGift.h"
#include "game/session/SessionTest.h"

namespace drask {
namespace {

using GemGiftTest = SessionTest;

TEST_F(GemGiftTest, TheGemGiftIsOfferedAfterTenMinutesAndAWonDay) {
  Start();
  GemGift& gift = *GemGift::Instance();
  Pass(590);
  GameSignals::Instance().dayWon.Call(3);
  EXPECT_FALSE(gift.IsOffered());
  Pass(11);
  EXPECT_FALSE(gift.IsOffered()) << "no day was won since the ten minutes ended";
  levels->SetDay(9);
  GameSignals::Instance().dayWon.Call(8);
  EXPECT_FALSE(gift.IsOffered()) << "nothing is offered on a day with a tutorial lesson";
  levels->SetDay(10);
  GameSignals::Instance().dayWon.Call(9);
  ASSERT_TRUE(gift.IsOffered());
  gift.Take();
  gift.Take();  // a second call gives nothing
  EXPECT_EQ(wallet->gem, 10);
  EXPECT_FALSE(gift.IsOffered());
}

}  // namespace
}  // namespace drask
