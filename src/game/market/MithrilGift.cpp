#include "game/market/MithrilGift.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/PlayerProgress.h"
#include "game/core/ShowText.h"
#include "game/core/Unlocks.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kFirstDay = 7;

}  // namespace

void MithrilGift::OnStart() {
  GameSignals::Instance().wonDayRewardTakenWithoutAd.Add(object, [this] { RandomRewardMithril(); });
  if (watchBtn)
    watchBtn->Bind([] {
      SoundManager::Instance()->SPlayUI();
      GameSignals::Instance().adChosen.Call(Ad::Victory);
    });
  if (closeBtn)
    closeBtn->Bind([this] {
      SoundManager::Instance()->SPlayUI();
      Hide(RewardPanel);
    });
}

void MithrilGift::RandomRewardMithril() {
  const int day = PlayerProgress::Instance().GetDay();
  // Nothing is offered on a day with a tutorial lesson.
  if (day < kFirstDay || IsLessonDay(day)) return;
  Random& random = World::Current().random;
  AmountMithril = 25 * random.Int(23, 31) * day;
  ShowText(AmountReward, "+" + NumberFormats::DisplayMithrilFormat(static_cast<float>(AmountMithril)));
  Show(RewardPanel, random.Int(1, 4) < 3);
}

void MithrilGift::GetRandomRewardMithril() {
  const int mithril = AmountMithril;
  EndOffer();
  Wallet::Instance().EarnMithril2(mithril);
}

void MithrilGift::EndOffer() {
  Hide(RewardPanel);
  AmountMithril = 0;
}

}  // namespace drask
