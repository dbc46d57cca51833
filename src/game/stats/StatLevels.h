// The 48 levels that the player's stat points have bought.
#pragma once

namespace drask {

class StatLevels {
 public:
  static StatLevels& Instance();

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
};

}  // namespace drask
