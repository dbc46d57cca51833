#include "game/roster/TroopLayout.h"

#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"
#include "game/ui/UIManager.h"

namespace drask {

using namespace engine;

namespace {

UnitArray Tagged(const Tag& tag) {
  const std::vector<Object*> units = World::Current().FindByTag(tag);
  return {units.begin(), units.end()};
}

}  // namespace

void TroopLayout::InitFrontTroop() {
  GameManager* game = GameManager::Instance();
  TroopManager::Instance()->SetSavedFrontTroop2(game->frontTroopLevel);
  game->TankHeroes1 = Tagged(GameManager::TAG_SPEARMAN);
  game->TankHeroes2 = Tagged(GameManager::TAG_SHIELDMAN);
  game->TankHeroes3 = Tagged(GameManager::TAG_CAVALRY);
  if (Animator* power = UIManager::Instance()->Pow) power->SetBool("isDisappear", false);
}

void TroopLayout::convertingFrontTroops() {
  TroopManager* troops = TroopManager::Instance();
  WaveManager* wave = WaveManager::Instance();
  if (!wave->isTD()) troops->SetSavedFrontTroop2(GameManager::Instance()->frontTroopLevel);
  convertingFrontTroopsHeroOnly();
  if (troops->frontTroopCase == 1) Hide(troops->TowerContainer);
  if (troops->frontTroopCase != 0) return;
  Show(troops->TowerContainer);
  troops->ResetTowers();
}

void TroopLayout::convertingFrontTroopsHeroOnly() {
  TroopManager::Instance()->ResetSoulTroop();
  TroopManager::Instance()->ResetHeroes();
}

}  // namespace drask
