/*
 * Turns the player's upgrades into the level of a soul and recalculates its stats: each soul class
 * supplies Level() through the shared SoulLevel, and UpdateStat hands the result to the object's
 * StatController.
 */
#include "game/stats/SoulLevels.h"

#include "game/core/GameManager.h"
#include "game/stats/StatController.h"
#include "game/ui/UIManager.h"

namespace drask {

void SoulLevelKeeper::UpdateStat() {
  stat = object->Get<StatController>();
  if (!stat) return;
  stat->level = Level();
  stat->calculateStat();
}

// The first enable comes before the start, which sets the level.
void SoulLevelKeeper::OnEnable() {
  if (stat) UpdateStat();
}

int SoulLevel(int soul, bool isSuper) {
  const GameManager& game = *GameManager::Instance();
  const UIManager& ui = *UIManager::Instance();
  constexpr int kImpling = 3;
  if (soul == kImpling)
    return isSuper ? game.sSoulTroopLevel4 + 2 * ui.SuperImplingSoulLv + 1
                   : game.soulTroopLevel4 + 3 * ui.ImplingSoulLv + 1;
  if (isSuper) return game.sSoulTroopLevel[soul] + 3 * ui.SuperGolemSoulLv + 1;
  // Any soul other than 1, 2 or kImpling falls through to soulTroopLevel1. With a troop level of 4
  // and a GolemSoulLv of 2, the result is 4 + 3 * 2 + 1 = 11.
  const int level = soul == 1   ? game.soulTroopLevel2
                    : soul == 2 ? game.soulTroopLevel3
                                : game.soulTroopLevel1;
  return level + 3 * ui.GolemSoulLv + 1;
}

int GolemBase::Level() const { return SoulLevel(golemType, false); }
int SsoulBase::Level() const { return SoulLevel(golemType, true); }
int ImplingSoulBase::Level() const { return SoulLevel(3, false); }
int sImplingSoulBase::Level() const { return SoulLevel(3, true); }

}  // namespace drask
