// Creates equipment, relics and guardian stones, and remembers which one-time packs of the market were
// granted. What is created is the player's at once; saving is up to the caller.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/World.h"
#include "game/core/Goods.h"
#include "game/core/ValueRecords.h"

namespace drask {

class RewardManager : public engine::Component {
 public:
  static RewardManager* Instance() { return engine::World::Single<RewardManager>("RewardManager"); }

  static constexpr int kRelicGrade = kRelicRareness;

  int nextItemIdx = 0, nextStoneIdx = 0;  // the numbers that the next new ones get
  bool purchasedStarter = false, purchasedBeginner = false, purchasedUnique = false;
  bool purchasedLegend = false, purchasedMythic = false, purchasedDungeon = false;
  int randomGsIdx = 0;  // the guardian stone of today's offer
  bool isStartRandomGsPurchase = false, purchasedRandomGs = false;
  // What missed relics of the last dungeon's floors have added to their chance, in percent.
  float bonusDropChance1 = 0, bonusDropChance2 = 0, bonusDropChance3 = 0;

  engine::Picture MythicStoneImg, JokerCardImg;
  engine::Picture NewItemImage(int itemClass) const;

  // A weapon (type 0) or an accessory (1) of rareness 0 to 3, with random options.
  ItemData GenerateItemNew(int type, int rare, int iClass);
  // One of the first days' items: class 0 to 2, rareness 0 to 2.
  ItemData GenerateItem(int type, int rare, int iClass);
  // There is no other grade of relics than `kRelicGrade`; the type is the slot it is worn in.
  ItemData GenerateRelic(int type, int rare, int iClass);
  ItemData GenerateStone(int stoneClass, int rare);

  // One of a reward's items or stones, with lists of its own, not yet the player's. `Add` makes it his and
  // gives it its number.
  ItemData Make(const Reward& reward) const;
  ItemData Add(ItemData item);

  float GetThirdOptionValue(int rareness, int optionType) const;

  void OnStart() override;

 private:
  void ModifiyHeartBreaker();
};

}  // namespace drask
