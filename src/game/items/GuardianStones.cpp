#include "game/items/GuardianStones.h"

#include <set>

#include "game/core/Inventory.h"
#include "game/core/Price.h"
#include "game/core/Wallet.h"
#include "game/items/RewardManager.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

bool IsFree(const ItemData& stone, int stoneClass, int rare) {
  return stone.heroIdx == -1 && stone.itemClass == stoneClass && stone.rareness == rare;
}

// The oldest free stones of a kind and grade.
std::vector<int> FreeStones(int stoneClass, int rare, int maxCount) {
  std::vector<int> free;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas) {
    if (static_cast<int>(free.size()) == maxCount) break;
    if (IsFree(stone, stoneClass, rare)) free.push_back(stone.itemIdx);
  }
  return free;
}

}  // namespace

StoneCounts CountStones() {
  StoneCounts counts;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas) {
    StoneCount& count = counts[stone.itemClass][stone.rareness];
    count.total++;
    if (stone.heroIdx == -1) count.free++;
    else count.heroes += Lang::Get().HeroName(stone.heroIdx) + " ";
  }
  return counts;
}

std::vector<ItemData> DisplayedStoneList() {
  std::vector<ItemData> shown;
  std::set<std::pair<int, int>> free;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas)
    if (stone.heroIdx != -1 || free.insert({stone.itemClass, stone.rareness}).second) shown.push_back(stone);
  std::ranges::stable_sort(shown, {}, [](const ItemData& stone) {
    return std::tuple(stone.itemClass, -stone.rareness, stone.heroIdx == -1);
  });
  return shown;
}

bool CanFuseStones(int stoneClass, int rare) {
  return std::ranges::count_if(Inventory::Instance()->stoneDatas, [=](const ItemData& stone) {
           return IsFree(stone, stoneClass, rare);
         }) >= kFusedStones;
}

bool UpgradeStone(int stoneClass, int rare) {
  if (rare >= kStoneGrades - 1) return false;
  if (!CanFuseStones(stoneClass, rare)) {
    Dialogs::Instance().AlertTextShow(Lang::Get().NotEnoughGS());
    return false;
  }
  if (!Pay({Currency::Gem, UpgradeStonePrice(rare)})) return false;
  for (int stone : FreeStones(stoneClass, rare, kFusedStones)) Inventory::Instance()->RemoveStone(stone);
  RewardManager::Instance()->GenerateStone(stoneClass, rare + 1);
  SoundManager::Instance()->SbasicUI(SoundManager::Instance()->Fusion, 1);
  return true;
}

bool SellStone(int stoneClass, int rare) {
  const std::vector<int> stones = FreeStones(stoneClass, rare, 1);
  if (stones.empty() || !Inventory::Instance()->RemoveStone(stones.front())) return false;
  Wallet::Instance().EarnMithril(static_cast<float>(SellStonePrice(rare)));
  return true;
}

}  // namespace drask
