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

  // One point buys one level. `buysAll` is 0 for one level, or 1 for all levels up to the cap, which buys
  // none if there are too few points.
  void ExpUp(int buysAll) { Upgrade(0, buysAll); }
  void ManaRegenUp(int buysAll) { Upgrade(1, buysAll); }
  void HpRegenUp(int buysAll) { Upgrade(2, buysAll); }
  void GoldEarnUp(int buysAll) { Upgrade(3, buysAll); }
  void ArcherAtkSpeedUp(int buysAll) { Upgrade(4, buysAll); }
  void SkillCoolDown(int buysAll) { Upgrade(5, buysAll); }
  void FrontTroopDefenseUp(int buysAll) { Upgrade(6, buysAll); }
  void BossDamageUp(int buysAll) { Upgrade(7, buysAll); }
  void EnergyVolumeUp(int buysAll) { Upgrade(8, buysAll); }
  void CastleHpRegenUp(int buysAll) { Upgrade(9, buysAll); }
  void MageAtkSpeedUp(int buysAll) { Upgrade(10, buysAll); }
  void CastleDefenseUp(int buysAll) { Upgrade(11, buysAll); }
  void MaxManaUp(int buysAll) { Upgrade(12, buysAll); }
  void MaxCastleHpUp(int buysAll) { Upgrade(13, buysAll); }
  void ArcherAtkDmgUp(int buysAll) { Upgrade(14, buysAll); }
  void MageAtkDmgUp(int buysAll) { Upgrade(15, buysAll); }
  void FrontTroopAttackUp(int buysAll) { Upgrade(16, buysAll); }
  void TowerAttackUp(int buysAll) { Upgrade(17, buysAll); }
  void FlyEnemyAttackUp(int buysAll) { Upgrade(18, buysAll); }
  void GolemSoulUp(int buysAll) { Upgrade(19, buysAll); }
  void SlowEnemyUp(int buysAll) { Upgrade(20, buysAll); }
  void TowerAttackSpeedUp(int buysAll) { Upgrade(21, buysAll); }
  void TankerHeroCriticalUp(int buysAll) { Upgrade(22, buysAll); }
  void CastleHeroCriticalUp(int buysAll) { Upgrade(23, buysAll); }
  void HeroHpUp(int buysAll) { Upgrade(24, buysAll); }
  void HeroSpeedUp(int buysAll) { Upgrade(25, buysAll); }
  void TankerHpUp(int buysAll) { Upgrade(26, buysAll); }
  void ImplingSoulUp(int buysAll) { Upgrade(27, buysAll); }
  void SpearAtkSpeedUp(int buysAll) { Upgrade(28, buysAll); }
  void ShieldAtkSpeedUp(int buysAll) { Upgrade(29, buysAll); }
  void CavalryAtkSpeedUp(int buysAll) { Upgrade(30, buysAll); }
  void ItemCostSaveUp(int buysAll) { Upgrade(31, buysAll); }
  void FrontUpSaveUp(int buysAll) { Upgrade(32, buysAll); }
  void CastleTroopUpSaveUp(int buysAll) { Upgrade(33, buysAll); }
  void HeroUpSaveUp(int buysAll) { Upgrade(34, buysAll); }
  void AntiToxicUp(int buysAll) { Upgrade(35, buysAll); }
  void CastleUpSaveUp(int buysAll) { Upgrade(36, buysAll); }
  void SummonSkeletonUp(int buysAll) { Upgrade(37, buysAll); }
  void DeArmorUp(int buysAll) { Upgrade(38, buysAll); }
  void SuperGolemSoulUp(int buysAll) { Upgrade(39, buysAll); }
  void WeakenDUp(int buysAll) { Upgrade(40, buysAll); }
  void WeakenDxUp(int buysAll) { Upgrade(41, buysAll); }
  void WeakenSmUp(int buysAll) { Upgrade(42, buysAll); }
  void SuperImplingSoulUp(int buysAll) { Upgrade(43, buysAll); }
  void RangeAtkPercentUp(int buysAll) { Upgrade(44, buysAll); }
  void TankerAtkPercentUp(int buysAll) { Upgrade(45, buysAll); }
  void TankerHpPercentUp(int buysAll) { Upgrade(46, buysAll); }
  void TankerArmorPercentUp(int buysAll) { Upgrade(47, buysAll); }
  void Upgrade(int stat, int buysAll);  // `stat`: the index in PlayerStats()
  bool CanUpgrade(int stat, int buysAll) const;

 private:
  int LevelsToBuy(int stat, int buysAll) const;  // also the price in points; 0 at the cap
};

}  // namespace drask
