// The interface as everyone calls it: the sum of its rooms, one class a panel or topic.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"
#include "game/economy/GuildLevels.h"
#include "game/ui/StatLevels.h"

namespace drask {

class UIManager : public engine::Component, public StatLevels, public GuildLevels {
 public:
  static UIManager* Instance() { return engine::World::Single<UIManager>("UIManager"); }

  SharedList<ItemData> itemDatas, stoneDatas;  // owned equipment and relics; owned guardian stones
  bool isJsRight = false;                      // the stick lies on the right
  bool isAutoHarvestPurchased = false, isNewAccount = false;
  int conquerClearedAt = 0, seigeClearedAt = 0;  // the highest stages cleared
};

}  // namespace drask
