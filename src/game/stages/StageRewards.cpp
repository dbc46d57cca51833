#include "game/stages/StageRewards.h"

#include "game/core/Numbers.h"
#include "game/items/Reward.h"
#include "game/roster/CastleDeck.h"
#include "game/stages/DungeonDrop.h"
#include "game/stages/StageProgress.h"
#include "game/stats/TeamValues.h"

namespace drask {
namespace {

using Rewards = std::vector<Reward>;

// Both limits are included.
int RandomInt(int from, int to) { return engine::World::Current().random.Int(from, to + 1); }

void AddRandomRewards(const Stage& stage, Rewards& rewards) {
  for (const RandomReward& randomReward : stage.randomRewards) {
    if (randomReward.percent < 100 && static_cast<float>(RandomInt(0, 999)) >= randomReward.percent * 10)
      continue;
    if (IsOwned(randomReward.reward)) continue;
    Reward reward = randomReward.reward;
    if (randomReward.maxAmount > reward.amount)
      reward.amount = RandomInt(static_cast<int>(reward.amount), static_cast<int>(randomReward.maxAmount));
    rewards.push_back(reward);
  }
}

void AddRandomBox(const Stage& stage, Rewards& rewards) {
  constexpr std::array kBoxes{RewardKind::NormalBox, RewardKind::UniqueBox, RewardKind::LegendBox};
  rewards.push_back({kBoxes[KindOfRaidBox(stage.boxProbability, TeamValues::Instance().BoxProbabilityValue,
                                          RandomInt(0, 99))]});
}

Rewards DungeonFloorRewards(const Stage& stage) {
  const int dungeon = DungeonOf(stage.id.kind);
  // The stage's random reward is a range of gems, whose maximum is five times the minimum.
  const int64_t minGems = stage.randomRewards.front().reward.amount;
  Rewards rewards = stage.FixedRewards();
  rewards.push_back({RewardKind::Gem, minGems * RandomInt(1, 5)});
  if (const auto drop = RandomDungeonDrop(dungeon, stage.id.number - 1)) rewards.push_back(*drop);
  return rewards;
}

Rewards BonusFloorRewards(int floor, const BattleResults& results) {
  Rewards rewards;
  if (floor == 1) rewards = {{RewardKind::Mithril, 5000 * results.enemies + 15'000 * results.bosses}};
  else rewards = {{RewardKind::Gem, results.bosses + results.enemies / 2}};
  if (const auto drop = RandomDungeonDrop(/*dungeon=*/0, StageProgress::kFirstBonusFloor + floor - 1))
    rewards.push_back(*drop);
  return rewards;
}

Rewards TownDayRewards(const Stage& stage, const BattleResults& results) {
  const StageProgress& progress = *StageProgress::Instance();
  // A won battle usually pays the mithril of the next day (see TownMithril), a sweep that of its own day.
  Rewards rewards{{RewardKind::Mithril,
                   TownMithril(results.isSweep ? stage.id.number - 1 : progress.TownDayIndexAfterWin())}};
  for (const RandomReward& stone : stage.randomRewards) {
    if (stone.percent * 10 < static_cast<float>(RandomInt(0, 999))) continue;
    rewards.push_back(stone.reward);
    rewards.back().amount = RandomInt(1, 2);
  }
  return rewards;
}

Rewards CalculateRewards(const Stage& stage, const BattleResults& results) {
  switch (stage.id.kind) {
    case StageKind::Event:
      return {stage.id.number == 1 ? Reward{RewardKind::Mithril, SaturatingCast<int64_t>(results.mithril)}
                                   : Reward{RewardKind::Gem, SaturatingCast<int64_t>(results.gems)}};
    case StageKind::Bonus:
      return BonusFloorRewards(stage.id.number, results);
    case StageKind::Town:
      return TownDayRewards(stage, results);
    case StageKind::Raid: {
      Rewards rewards = stage.FixedRewards();
      AddRandomBox(stage, rewards);
      AddRandomRewards(stage, rewards);
      return rewards;
    }
    case StageKind::Conquest:
    case StageKind::Siege:
      return stage.FixedRewards();
    case StageKind::Crypt:
    case StageKind::Desert:
    case StageKind::Trial:
    case StageKind::Fortress:
      break;
  }
  return DungeonFloorRewards(stage);
}

}  // namespace

bool IsOwned(const Reward& reward) {
  return reward.kind == RewardKind::Soul && CastleDeck::Instance().HasSoul(reward.which);
}

// If nothing was earned, one reward with the amount 0 stays, to show what could be earned.
std::vector<Reward> StageReward(StageId id, const BattleResults& results) {
  Rewards rewards = CalculateRewards(StageOf(id), results);
  const auto isNothing = [](const Reward& reward) { return reward.amount < 1; };
  if (std::ranges::all_of(rewards, isNothing)) rewards.resize(std::min<size_t>(rewards.size(), 1));
  else std::erase_if(rewards, isNothing);
  return WithGeneratedItems(std::move(rewards));
}

int KindOfRaidBox(const std::array<int, 3>& boxProbability, float bonus, int roll) {
  const auto rollValue = static_cast<float>(roll);
  const auto normalLimit = static_cast<float>(boxProbability[0]);
  const auto uniqueLimit = static_cast<float>(boxProbability[0] + boxProbability[1]);
  return rollValue < normalLimit - bonus ? 0 : rollValue < uniqueLimit - bonus ? 1 : 2;
}

StoneChances StonesOfDay(int day) {
  constexpr int kKinds = 6, kCyclesPerGrade = 20;
  const int cycle = (day - 1) / kKinds;
  const int grade = cycle < kCyclesPerGrade ? 0 : 1;
  const auto cycleInGrade = static_cast<float>(cycle - kCyclesPerGrade * grade);
  return {.GemType = (day - 1) % kKinds,
          .Gterm = grade,
          .itemProb = {2 * cycleInGrade + 60, cycleInGrade + 15, 5 + 0.5f * cycleInGrade}};
}

}  // namespace drask
