// The levels of the 48 stats that the player raises with stat points.
#pragma once

#include "engine/object/World.h"
#include "game/core/Price.h"

namespace drask {

class StatLevels {
 public:
  static StatLevels& Instance() { return engine::World::Value<StatLevels>(); }

  // GoldEarnLv raises the mithril that is earned. WeakenDLv, WeakenDxLv and WeakenSmLv weaken catapults,
  // ballistas and stone monsters. "Save" in a name means a lower price.
  int ExpUpLv = 0, ManaRegenLv = 0, HpRegenLv = 0;
  int GoldEarnLv = 0, ArcherAtkSpeedLv = 0, SkillCoolDownLv = 0;
  int FrontTroopDefenseUpLv = 0, CastleHpRegenLv = 0, BossDamageUpLv = 0;
  int EnergyVolumeLv = 0, MageAtkSpeedLv = 0, CastleDefenseLv = 0;
  int MaxManaLv = 0, MaxCastleHpLv = 0, ArcherAtkDmgLv = 0;
  int MageAtkDmgLv = 0, FrontTroopAttackUpLv = 0, TowerAttackUpLv = 0;
  int FlyEnemyAttackUpLv = 0, GolemSoulLv = 0, SlowEnemyLv = 0;
  int SuperGolemSoulLv = 0, WeakenDLv = 0, WeakenDxLv = 0;
  int WeakenSmLv = 0, SuperImplingSoulLv = 0, TowerAttackSpeedLv = 0;
  int TankerHeroCriticalLv = 0, CastleHeroCriticalLv = 0, HeroHpLv = 0;
  int HeroSpeedLv = 0, TankerHpLv = 0, ImplingSoulLv = 0;
  int SpearAtkSpeedLv = 0, ShieldAtkSpeedLv = 0, CavalryAtkSpeedLv = 0;
  int ItemCostSaveLv = 0, FrontUpSaveLv = 0, CastleTroopUpSaveLv = 0;
  int CastleUpSaveLv = 0, HeroUpSaveLv = 0, AntiToxicLv = 0;
  int SummonSkeletonLv = 0, DeArmorLv = 0, RangeAtkPercentLv = 0;
  int TankerAtkPercentLv = 0, TankerHpPercentLv = 0, TankerArmorPercentLv = 0;

  // Corrects a save record: limits each level to its cap, and makes levels and free points add up to the
  // points earned.
  void InitStatPoint();
  static constexpr Price kResetPrice{Currency::Gem, 50};
  bool HasSpentPoints() const;
  void ResetUserStat();    // gives all spent points back, which costs gems
  void ResetUserStatUI();  // every stat back to level 0

  // One point buys one level. With `buysAll`: all levels up to the cap, or none if there are too few points.
  void ExpUp(bool buysAll) { Upgrade(0, buysAll); }
  void ManaRegenUp(bool buysAll) { Upgrade(1, buysAll); }
  void HpRegenUp(bool buysAll) { Upgrade(2, buysAll); }
  void GoldEarnUp(bool buysAll) { Upgrade(3, buysAll); }
  void ArcherAtkSpeedUp(bool buysAll) { Upgrade(4, buysAll); }
  void SkillCoolDown(bool buysAll) { Upgrade(5, buysAll); }
  void FrontTroopDefenseUp(bool buysAll) { Upgrade(6, buysAll); }
  void BossDamageUp(bool buysAll) { Upgrade(7, buysAll); }
  void EnergyVolumeUp(bool buysAll) { Upgrade(8, buysAll); }
  void CastleHpRegenUp(bool buysAll) { Upgrade(9, buysAll); }
  void MageAtkSpeedUp(bool buysAll) { Upgrade(10, buysAll); }
  void CastleDefenseUp(bool buysAll) { Upgrade(11, buysAll); }
  void MaxManaUp(bool buysAll) { Upgrade(12, buysAll); }
  void MaxCastleHpUp(bool buysAll) { Upgrade(13, buysAll); }
  void ArcherAtkDmgUp(bool buysAll) { Upgrade(14, buysAll); }
  void MageAtkDmgUp(bool buysAll) { Upgrade(15, buysAll); }
  void FrontTroopAttackUp(bool buysAll) { Upgrade(16, buysAll); }
  void TowerAttackUp(bool buysAll) { Upgrade(17, buysAll); }
  void FlyEnemyAttackUp(bool buysAll) { Upgrade(18, buysAll); }
  void GolemSoulUp(bool buysAll) { Upgrade(19, buysAll); }
  void SlowEnemyUp(bool buysAll) { Upgrade(20, buysAll); }
  void TowerAttackSpeedUp(bool buysAll) { Upgrade(21, buysAll); }
  void TankerHeroCriticalUp(bool buysAll) { Upgrade(22, buysAll); }
  void CastleHeroCriticalUp(bool buysAll) { Upgrade(23, buysAll); }
  void HeroHpUp(bool buysAll) { Upgrade(24, buysAll); }
  void HeroSpeedUp(bool buysAll) { Upgrade(25, buysAll); }
  void TankerHpUp(bool buysAll) { Upgrade(26, buysAll); }
  void ImplingSoulUp(bool buysAll) { Upgrade(27, buysAll); }
  void SpearAtkSpeedUp(bool buysAll) { Upgrade(28, buysAll); }
  void ShieldAtkSpeedUp(bool buysAll) { Upgrade(29, buysAll); }
  void CavalryAtkSpeedUp(bool buysAll) { Upgrade(30, buysAll); }
  void ItemCostSaveUp(bool buysAll) { Upgrade(31, buysAll); }
  void FrontUpSaveUp(bool buysAll) { Upgrade(32, buysAll); }
  void CastleTroopUpSaveUp(bool buysAll) { Upgrade(33, buysAll); }
  void HeroUpSaveUp(bool buysAll) { Upgrade(34, buysAll); }
  void AntiToxicUp(bool buysAll) { Upgrade(35, buysAll); }
  void CastleUpSaveUp(bool buysAll) { Upgrade(36, buysAll); }
  void SummonSkeletonUp(bool buysAll) { Upgrade(37, buysAll); }
  void DeArmorUp(bool buysAll) { Upgrade(38, buysAll); }
  void SuperGolemSoulUp(bool buysAll) { Upgrade(39, buysAll); }
  void WeakenDUp(bool buysAll) { Upgrade(40, buysAll); }
  void WeakenDxUp(bool buysAll) { Upgrade(41, buysAll); }
  void WeakenSmUp(bool buysAll) { Upgrade(42, buysAll); }
  void SuperImplingSoulUp(bool buysAll) { Upgrade(43, buysAll); }
  void RangeAtkPercentUp(bool buysAll) { Upgrade(44, buysAll); }
  void TankerAtkPercentUp(bool buysAll) { Upgrade(45, buysAll); }
  void TankerHpPercentUp(bool buysAll) { Upgrade(46, buysAll); }
  void TankerArmorPercentUp(bool buysAll) { Upgrade(47, buysAll); }
  void Upgrade(int stat, bool buysAll);  // `stat`: the index in PlayerStats()
  bool CanUpgrade(int stat, bool buysAll) const;

 private:
  int LevelsToBuy(int stat, bool buysAll) const;  // also the price in points; 0 at the cap
};

}  // namespace drask
