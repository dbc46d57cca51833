// Creates equipment, relics and guardian stones, and remembers which one-time packs of the market were
// granted. The Generate functions also add what they create to the inventory; the caller saves.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/World.h"
#include "game/core/RewardKinds.h"
#include "game/core/ValueRecords.h"

namespace drask {

class RewardManager : public engine::Component {
 public:
  static RewardManager* Instance() { return engine::World::Single<RewardManager>("RewardManager"); }

  int nextItemIdx = 0, nextStoneIdx = 0;  // numbers of the next new item and stone
  bool purchasedStarter = false, purchasedBeginner = false, purchasedUnique = false;
  bool purchasedLegend = false, purchasedMythic = false, purchasedDungeon = false;
  int randomGsIdx = 0;  // the kind of guardian stone in the market's special offer
  // Whether the game has chosen that stone at random yet, and whether the player has bought it.
  bool isStartRandomGsPurchase = false, purchasedRandomGs = false;
  // For floors 1 to 3 of the fortress, the fourth dungeon: percent added to the chance of a relic, after runs
  // that brought none.
  float bonusDropChance1 = 0, bonusDropChance2 = 0, bonusDropChance3 = 0;

  engine::Picture MythicStoneImg, JokerCardImg;
  engine::Picture NewItemImage(int itemClass) const;

  // A weapon (type 0) or an accessory (1) of rareness 0 to 3; the values of its options are random.
  ItemData GenerateItemNew(int type, int rare, int iClass);
  // Only for tests: a legacy item, as older save records contain them. Class 0 to 2, rareness 0 to 2.
  ItemData GenerateItem(int type, int rare, int iClass);
  // `rare` must be `kRelicRareness`; `type` is the relic's slot.
  ItemData GenerateRelic(int type, int rare, int iClass);
  ItemData GenerateStone(int stoneClass, int rare);

  // Creates one of a reward's items or stones. `Add` then gives it a number and puts it into the inventory.
  ItemData CreateItem(const Reward& reward) const;
  ItemData Add(ItemData item);

  float GetThirdOptionValue(int rareness, int optionType) const;

  void OnStart() override;

 private:
  void ModifiyHeartBreaker();
};

}  // namespace drask
