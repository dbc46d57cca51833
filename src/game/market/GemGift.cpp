#include "game/market/GemGift.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Unlocks.h"
#include "game/items/Reward.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kCountdownSeconds = 600;
constexpr int kGems = 10;

}  // namespace

void GemGift::OnStart() {
  GameSignals::Instance().dayWon.Add(object, [this](int) { RandomRewardGem(); });
  if (RandomGemBtn) RandomGemBtn->Bind([] { GameSignals::Instance().adChosen.Call(Ad::RandomGem); });
  StartRandomRewardCounter();
}

void GemGift::StartRandomRewardCounter() {
  isOffered_ = false;
  Hide(RandomGemBtn);
  Routines::RunUnlessRunning(countdown_, RunCountdown(), {.owner = object});
}

Routine GemGift::RunCountdown() {
  co_await Seconds(kCountdownSeconds);
  isCountdownOver_ = true;
}

// On a day with a tutorial lesson, the gems wait for the next win.
void GemGift::RandomRewardGem() {
  if (!IsLessonDay(PlayerProgress::Instance().GetDay())) isOffered_ |= std::exchange(isCountdownOver_, false);
}

// Pays once, even if an advertisement reports its end twice.
void GemGift::Take() {
  if (!isOffered_) return;
  StartRandomRewardCounter();
  Grant({RewardKind::Gem, kGems});
}

}  // namespace drask
