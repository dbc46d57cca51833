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

bool IsUnworn(const ItemData& stone, int stoneClass, int grade) {
  return stone.heroIdx == -1 && stone.itemClass == stoneClass && stone.rareness == grade;
}

// The oldest unworn stones of a kind and grade.
std::vector<int> UnwornStones(int stoneClass, int grade, int maxCount) {
  std::vector<int> unwornStones;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas) {
    if (static_cast<int>(unwornStones.size()) == maxCount) break;
    if (IsUnworn(stone, stoneClass, grade)) unwornStones.push_back(stone.itemIdx);
  }
  return unwornStones;
}

}  // namespace

StoneCounts CountStones() {
  StoneCounts counts;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas) {
    StoneCount& count = counts[stone.itemClass][stone.rareness];
    count.total++;
    if (stone.heroIdx == -1) count.unworn++;
    else count.heroes += Lang::Get().HeroName(stone.heroIdx) + " ";
  }
  return counts;
}

std::vector<ItemData> DisplayedStoneList() {
  std::vector<ItemData> displayedStones;
  std::set<std::pair<int, int>> kindsWithUnworn;
  for (const ItemData& stone : Inventory::Instance()->stoneDatas)
    if (stone.heroIdx != -1 || kindsWithUnworn.insert({stone.itemClass, stone.rareness}).second)
      displayedStones.push_back(stone);
  std::ranges::stable_sort(displayedStones, {}, [](const ItemData& stone) {
    return std::tuple(stone.itemClass, -stone.rareness, stone.heroIdx == -1);
  });
  return displayedStones;
}

bool CanFuseStones(int stoneClass, int grade) {
  return std::ranges::count_if(Inventory::Instance()->stoneDatas, [=](const ItemData& stone) {
           return IsUnworn(stone, stoneClass, grade);
         }) >= kStonesPerFusion;
}

bool UpgradeStone(int stoneClass, int grade) {
  if (grade >= kStoneGrades - 1) return false;
  if (!CanFuseStones(stoneClass, grade)) {
    Dialogs::Instance().AlertTextShow(Lang::Get().NotEnoughGS());
    return false;
  }
  if (!Pay({Currency::Gem, UpgradeStonePrice(grade)})) return false;
  for (int stone : UnwornStones(stoneClass, grade, kStonesPerFusion))
    Inventory::Instance()->RemoveStone(stone);
  RewardManager::Instance()->GenerateStone(stoneClass, grade + 1);
  SoundManager::Instance()->SbasicUI(SoundManager::Instance()->Fusion, 1);
  return true;
}

bool SellStone(int stoneClass, int grade) {
  const std::vector<int> stones = UnwornStones(stoneClass, grade, 1);
  if (stones.empty() || !Inventory::Instance()->RemoveStone(stones.front())) return false;
  Wallet::Instance().EarnMithril(static_cast<float>(SellStonePrice(grade)));
  return true;
}

}  // namespace drask
