#include "game/session/OwedRewards.h"

#include "game/core/Numbers.h"
#include "game/items/RewardManager.h"
#include "game/session/GameData.h"
#include "game/session/StoredValue.h"

namespace drask {
namespace {

struct CountedReward {
  RewardKind kind;
  int GameData::*count;
};
constexpr CountedReward kCountedRewards[] = {
    {RewardKind::Gem, &GameData::gem},
    {RewardKind::MythicStone, &GameData::MythicStoneNum},
    {RewardKind::JokerCard, &GameData::heroJokerCard},
    {RewardKind::DungeonTicket, &GameData::dungeonTicketExtra},
    {RewardKind::BonusTicket, &GameData::bonusDungeonTicket},
    {RewardKind::SweepTicket, &GameData::sweepTicket},
    {RewardKind::NormalBox, &GameData::numOfNormalBox},
    {RewardKind::UniqueBox, &GameData::numOfUniqueBox},
    {RewardKind::LegendBox, &GameData::numOfLegendBox},
    {RewardKind::WeaponBox, &GameData::numOfWeaponBox},
    {RewardKind::LegendWeaponBox, &GameData::numOfLweaponBox},
};

void Add(int& count, int64_t amount) { count = SaturatingCast<int>(count + amount); }

// The record shares its lists with the running game, which adds the pending rewards itself later. A copy is
// changed, so that the player doesn't get the items twice.
void AddItems(GameData& record, const Reward& reward) {
  const bool isStone = reward.kind == RewardKind::GuardianStone;
  SharedList<ItemData>& items = isStone ? record.stoneDataList : record.itemDataList;
  int& nextNumber = isStone ? record.nextStoneIdx : record.nextItemIdx;
  items = items.Clone();
  for (int64_t i = 0; i < reward.amount; ++i) {
    ItemData item = RewardManager::Instance()->CreateItem(reward);
    item.itemIdx = nextNumber++;
    items.push_back(std::move(item));
  }
}

void AddSoul(GameData& record, int soul) {
  constexpr std::array kSouls{&GameData::isGetSoul1, &GameData::isGetSoul2, &GameData::isGetSoul3,
                              &GameData::isGetSoul4};
  record.*kSouls[static_cast<size_t>(soul)] = true;
}

void Add(GameData& record, const Reward& reward) {
  const auto which = static_cast<size_t>(reward.which);
  switch (reward.kind) {
    case RewardKind::Mithril:
      record.mithril += static_cast<float>(reward.amount);
      return;
    case RewardKind::Item:
    case RewardKind::GuardianStone:
      return AddItems(record, reward);
    case RewardKind::HeroCards:
      stored::ReplaceWithDeepCopy(record.heroDataList);
      return Add(record.heroDataList[which].amountCard, reward.amount);
    case RewardKind::SoulStone:
      return Add(which < record.NumSoulStone.size() ? record.NumSoulStone[which] : record.NumImplingStone,
                 reward.amount);
    case RewardKind::Soul:
      return AddSoul(record, reward.which);
    default:
      if (const auto* row = std::ranges::find(kCountedRewards, reward.kind, &CountedReward::kind);
          row != std::end(kCountedRewards))
        Add(record.*row->count, reward.amount);
  }
}

}  // namespace

void AddTo(GameData& record, std::span<const Reward> rewards) {
  for (const Reward& reward : rewards) Add(record, reward);
}

}  // namespace drask
