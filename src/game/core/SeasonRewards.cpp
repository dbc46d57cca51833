#include "game/core/SeasonRewards.h"

#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/items/RewardManager.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kShortSeason = 4;  // days that earn nothing
constexpr int kSeasonDays = 526;
constexpr int kSeasonRelic = 1016;
constexpr float kPanelPause = 0.5f;

// A gift for every hundred days or stages begun.
int Gifts(int reached) { return static_cast<int>(std::ceil(static_cast<float>(reached) * 0.01f)); }

const GameData& Record() { return DataController::Instance()->gameData; }

Routine SurvivalGift() {
  co_await Seconds(kPanelPause);
  const int amount = Gifts(Record().day);
  const auto take = [amount] {
    GameManager::Instance()->EarnMS(amount);
    GameManager::Instance()->GetInfi1Reward();
  };
  if (amount == 0) co_return GameManager::Instance()->GetInfi1Reward();
  UIManager::Instance()->PopOkPanelImg(Lang::Get().SurviveReward(), Lang::Get().NotiS2(4), amount,
                                       RewardManager::Instance()->MythicStoneImg, take);
}

Routine InfinityGift() {
  co_await Seconds(kPanelPause);
  const int amount = Gifts(Record().MaxInfStage);
  const auto take = [amount] {
    GameManager::Instance()->EarnJc(amount);
    GameManager::Instance()->GetSeason1Reward();
  };
  if (amount < 1) co_return GameManager::Instance()->GetSeason1Reward();
  UIManager::Instance()->PopOkPanelImg(Lang::Get().InfiDefense(), Lang::Get().NotiS2(5), amount,
                                       RewardManager::Instance()->JokerCardImg, take);
}

void TakeSeasonGift() {
  GameManager* game = GameManager::Instance();
  RewardManager::Instance()->GenerateRelic(1, RewardManager::kRelicGrade, kSeasonRelic);
  game->isGetSeasonRankingReward = true;
  const int reached = std::min(Record().day, kSeasonDays);
  if (game->GetDay() < reached) {  // a day already won is never taken back
    game->SetDayWithUIUpdate(reached);
    UIManager::Instance()->UpdateDifficultySlider();
  }
  DataController::Instance()->LocalAndCloudMainSave();
}

Routine SeasonGift() {
  co_await Seconds(kPanelPause);
  if (Record().day <= kShortSeason) {
    GameManager::Instance()->isGetSeasonRankingReward = true;
    co_return;
  }
  UIManager::Instance()->PopOkPanelImg(Lang::Get().SeasonReward(), Lang::Get().ThanksToSeason(), 0,
                                       RewardManager::Instance()->NewItemImage(kSeasonRelic), TakeSeasonGift);
}

}  // namespace

void SeasonRewards::GetSv1Reward() {
  if (Record().day > kShortSeason) Routines::Run(SurvivalGift());
}
void SeasonRewards::GetInfi1Reward() { Routines::Run(InfinityGift()); }
void SeasonRewards::GetSeason1Reward() { Routines::Run(SeasonGift()); }

}  // namespace drask
