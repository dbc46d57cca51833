// Lets the player buy towers, and levels for heroes, souls and towers. After two quick purchases for a hero
// or a soul, a button offers ten levels at once.
#pragma once

#include "game/core/Price.h"
#include "game/core/ValueRecords.h"
#include "game/ui/DespawnUpgradeBtn.h"

namespace drask {

constexpr int kMaxSoulLevel = 200;

class LevelUps {
 public:
  static LevelUps& Instance() { return engine::World::Value<LevelUps>(); }

  // The buttons that buy ten levels at once: on the hero's panel of the castle, the dungeon and the town,
  // and on the souls' panel.
  engine::Ref<DespawnUpgradeBtn> HeroLevelup10Btn, HeroLevelup10BtnDg, HeroLevelup10BtnTd, SoulLevelup10Btn;

  int HeroUpgradeCost(int heroIdx, int amount) const;
  void UpgradeHeroLevel(int heroIdx);
  void UpgradeHeroLevel(int heroIdx, int amount, int cost);

  int SoulLevelOf(int soul) const { return StoredSoulLevel(soul); }  // without bonuses
  int SoulUpgradeCost(int soul) const { return SoulUpgradeCost(soul, 1); }
  int SoulUpgradeCost(int soul, int amount) const;
  void UpgradeSoulLevel(int soul);
  void UpgradeSoulLevel(int soul, int amount);

  void UpgradeTowerLevel(int towerIdx, int cost);
  static Price PurchasePriceOf(const TowerData& tower);
  void BuyTower(int towerIdx);
  void ToggleTowerMode(int towerIdx);  // switches between shooting at bosses first and at any enemy

 private:
  void RaiseHeroLevel(int heroIdx, int amount);
  void RaiseSoulLevel(int soul, int amount);
  void OfferTenLevels(engine::Ref<DespawnUpgradeBtn> button, int heroIdx);
  void OfferTenSoulLevels(int soul);
  void ShowLevelUp(const glm::vec3& position);
  int& StoredSoulLevel(int soul) const;

  int HeroLevelupCount = 0, SoulCount = 0;  // quick purchases
  engine::Ref<engine::Object> LevelUpEffectInstance;
};

}  // namespace drask
