// Ids of the passive skills: their rows in the skill table. In the names, Ap is armor penetration and As is
// attack speed. The names that the player reads are in assets/text.
#pragma once

namespace drask::passive {

constexpr int BonusArmor = 0, BombDeath = 2, LastPower = 3, SplashMeleeAttack = 5, SelfInvincibilityTerm = 8,
              BuildingDamage = 10, DeArmorAttack = 11, BonusExp = 12, BoxProbabilityUp = 13,
              PoisonAttack = 15, AsUp = 17, AllCoolDown = 20, BonusGold = 27, BonusDamage2 = 29, BonusAp = 31,
              AllDamageUp = 32, BonusExp1 = 33, ArcherSpeedUp = 35, ArcherDamageUp = 37, IceShot = 39,
              ManaLeech = 41, WhirlWind2 = 42, Heal = 44, HpLeech = 46, TankerBonusDamage = 48,
              RemoveEnemyAttack = 50, BonusAp2 = 53, BossArmor = 55, BonusMithril = 57, BonusAp3 = 59,
              TankerBonusHp = 67, ArcherAsUp = 69, ShadowGuard = 71, DeArmorAttack2 = 72, MysticShot = 73,
              BonusMithrilDamage = 75, ShieldOfNature = 77, DevineAttack = 79, BirdSlaughterer = 81,
              LordOfDarkness = 83, LastBreath = 85, ArcherDamageUp2 = 88, BlessOfChill = 90,
              SplashThunderAttack = 92, AncientGolem = 94, ManaShield = 96, Vessel = 98, Multishot = 100,
              PrimordialForce = 102, Recitation = 104, MageMaster = 106, DeathlyLook = 107, Discernment = 110,
              Inspiration = 112, Railgun = 113, BodyBomb = 116, PoisonMastery = 118, PhysicalTraining = 120;

}  // namespace drask::passive
