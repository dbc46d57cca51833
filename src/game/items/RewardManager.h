// Creates items and stones, and remembers which one-time packs of the market were granted.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/World.h"
#include "game/core/ValueRecords.h"

namespace drask {

class RewardManager : public engine::Component {
 public:
  static RewardManager* Instance() { return engine::World::Single<RewardManager>("RewardManager"); }

  static constexpr int kRelicGrade = 4;

  int nextItemIdx = 0, nextStoneIdx = 0;  // the numbers that the next new ones get
  bool purchasedStarter = false, purchasedBeginner = false, purchasedUnique = false;
  bool purchasedLegend = false, purchasedMythic = false, purchasedDungeon = false;
  int randomGsIdx = 0;  // the guardian stone of today's offer
  bool isStartRandomGsPurchase = false, purchasedRandomGs = false;
  float bonusDropChance1 = 0, bonusDropChance2 = 0, bonusDropChance3 = 0;

  engine::Picture MythicStoneImg, JokerCardImg, RelicImg;
  engine::Picture NewItemImage(int /*itemClass*/) const {
    return RelicImg;
  }  // one for all until items can be seen

  // Adds a relic to the inventory. There is no other grade of relics.
  ItemData GenerateRelic(int type, int rare, int iClass);
};

}  // namespace drask
