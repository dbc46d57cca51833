#include "game/economy/RewardManager.h"

#include "game/ui/UIManager.h"

namespace drask {

ItemData RewardManager::GenerateRelic(int type, int rare, int iClass) {
  ItemData relic;
  if (rare != kRelicGrade) {
    fmt::print(stderr, "There are no relics of grade {}.\n", rare);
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
