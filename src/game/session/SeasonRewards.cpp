#include "game/session/SeasonRewards.h"

#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/items/RewardManager.h"
#include "game/session/DataController.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kLastDayWithoutGifts = 4;  // a player who got no farther in the season gets no gifts
constexpr int kMaxDayKept = 526;         // the highest day that players keep from the season
constexpr int kGiftRelicClass = 1016;    // a helmet
constexpr float kSecondsBeforeDialog = 0.5f;

// The number of stones or cards in a gift: one for each hundred days, rounded up.
int GiftCount(int reached) { return static_cast<int>(std::ceil(static_cast<float>(reached) * 0.01f)); }

// In the save record, `day` is the day reached in the first ranking season; the current day is `day2`.
const GameData& Record() { return DataController::Instance()->gameData; }

Routine OfferSurvivalGift() {
  co_await Seconds(kSecondsBeforeDialog);
  const int amount = GiftCount(Record().day);
  const auto claim = [amount] {
    Wallet::Instance().EarnMS(amount);
    SeasonRewards::Instance().GetInfi1Reward();
  };
  if (amount == 0) co_return SeasonRewards::Instance().GetInfi1Reward();
  Dialogs::Instance().PopOkPanelImg(Lang::Get().SurviveReward(), Lang::Get().NotiS2(4), amount,
                                    RewardManager::Instance()->MythicStoneImg, claim);
}

Routine OfferInfinityGift() {
  co_await Seconds(kSecondsBeforeDialog);
  const int amount = GiftCount(Record().MaxInfStage);
  const auto claim = [amount] {
    Wallet::Instance().EarnJc(amount);
    SeasonRewards::Instance().GetSeason1Reward();
  };
  if (amount < 1) co_return SeasonRewards::Instance().GetSeason1Reward();
  Dialogs::Instance().PopOkPanelImg(Lang::Get().InfiDefense(), Lang::Get().NotiS2(5), amount,
                                    RewardManager::Instance()->JokerCardImg, claim);
}

void ClaimSeasonGift() {
  PlayerProgress& progress = PlayerProgress::Instance();
  RewardManager::Instance()->GenerateRelic(/*type=*/1, kRelicRareness, kGiftRelicClass);
  SeasonRewards::Instance().isGetSeasonRankingReward = true;
  const int day = std::min(Record().day, kMaxDayKept);
  if (progress.GetDay() < day) progress.SetDayWithUIUpdate(day);  // never lowers the day
  DataController::Instance()->LocalAndCloudMainSave();
}

Routine OfferSeasonGift() {
  co_await Seconds(kSecondsBeforeDialog);
  if (Record().day <= kLastDayWithoutGifts) {
    SeasonRewards::Instance().isGetSeasonRankingReward = true;
    co_return;
  }
  Dialogs::Instance().PopOkPanelImg(Lang::Get().SeasonReward(), Lang::Get().ThanksToSeason(), 0,
                                    RewardManager::Instance()->NewItemImage(kGiftRelicClass),
                                    ClaimSeasonGift);
}

}  // namespace

void SeasonRewards::GetSv1Reward() {
  if (Record().day > kLastDayWithoutGifts) Routines::Run(OfferSurvivalGift());
}
void SeasonRewards::GetInfi1Reward() { Routines::Run(OfferInfinityGift()); }
void SeasonRewards::GetSeason1Reward() { Routines::Run(OfferSeasonGift()); }

}  // namespace drask
