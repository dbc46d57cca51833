#include "game/modes/SetInfinityRewardUI.h"

#include "game/battle/Battles.h"
#include "game/core/GameSignals.h"
#include "game/core/Numbers.h"
#include "game/core/ShowText.h"
#include "game/items/Reward.h"
#include "game/modes/InfinityDefense.h"
#include "game/services/GamesServiceManager.h"
#include "game/sound/SoundManager.h"
#include "game/stages/StageProgress.h"
#include "game/stats/MithrilBonus.h"
#include "game/text/TextPattern.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kMithrilPerKillAndStage = 6, kBaseReward = 12'000;

// From the value `from` on, the reward is `base` plus `factor` times the value's excess over `from`.
struct Tier {
  int64_t from;
  float base, factor;
};
constexpr Tier kTiers[] = {{20'000'000, 8'280'000, 0.2f},
                           {1'050'000, 700'000, 0.4f},
                           {550'000, 400'000, 0.6f},
                           {300'000, 200'000, 0.8f}};

}  // namespace

float SetInfinityRewardUI::TierReward(int64_t value) {
  for (const Tier& tier : kTiers)
    if (value >= tier.from) return tier.base + static_cast<float>(value - tier.from) * tier.factor;
  return static_cast<float>(value);
}

void SetInfinityRewardUI::OnCreate() {
  Panel::OnCreate();
  GameSignals::Instance().playerLeftBattle.Add(object, [this] { Close(); });
}

void SetInfinityRewardUI::UpdateHighScore(int stageNumber) {
  StageProgress& stages = *StageProgress::Instance();
  stages.infinityCriteria2 = std::max(stages.infinityCriteria2, stageNumber / kStagesPerCheckpoint);
  if (stageNumber <= stages.MaxInfStage2) return;
  GamesServiceManager::Instance()->ReportLbInfinity(stageNumber);
  stages.MaxInfStage2 = stageNumber;
  GameSignals::Instance().questActionDone.Call(QuestAction::ReachedCheckpointOrHighScore, 1);
}

void SetInfinityRewardUI::ShowRun(int enemys, int stageNumber) {
  UpdateHighScore(stageNumber);
  ShowText(MaxInfinityDays, std::to_string(StageProgress::Instance()->MaxInfStage2));
  ShowText(InfinityDays, std::to_string(stageNumber));
  ShowText(KilledMonsters, std::to_string(enemys));

  const int64_t value = int64_t{enemys} * stageNumber * kMithrilPerKillAndStage + kBaseReward;
  myth = SaturatingCast<uint64_t>(TierReward(value) * MithrilPercent() * 0.01f);
  ShowText(Mythril, GroupedNumber(SaturatingCast<int64_t>(myth)));

  if (RewardBtn) RewardBtn->Bind([this] { Take(); });
  if (!Reward2Btn) return;
  Reward2Btn->Bind([] {
    SoundManager::Instance()->SPlayUI();
    GameSignals::Instance().adChosen.Call(Ad::Infinity);
  });
}

void SetInfinityRewardUI::Take() {
  if (Battle* battle = Battles::Instance().Running()) Give(battle->TakePendingRewards());
  Battles::Instance().Restart();
  SoundManager::Instance()->SPlayUI();
}

}  // namespace drask
