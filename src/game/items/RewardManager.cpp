#include "game/items/RewardManager.h"

#include "engine/storage/Log.h"
#include "game/ui/UIManager.h"

namespace drask {

ItemData RewardManager::GenerateRelic(int type, int rare, int iClass) {
  ItemData relic;
  if (rare != kRelicGrade) {
    engine::Log("There are no relics of grade {}.", rare);
    return relic;
  }
  relic.itemType = type;
  relic.itemClass = iClass;
  relic.itemIdx = nextItemIdx++;
  relic.isHave = true;
  relic.rareness = rare;
  UIManager::Instance()->itemDatas.push_back(relic);
  return relic;
}

}  // namespace drask
