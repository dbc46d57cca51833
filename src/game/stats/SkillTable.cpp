#include "game/stats/SkillTable.h"

namespace drask {
namespace {

// The same number at every star.
struct All {
  double value;
  template <class T>
  constexpr operator PerStar<T>() const {
    PerStar<T> stars{};
    stars.fill(static_cast<T>(value));
    return stars;
  }
};

// Even steps from the first star to the last.
struct Step {
  double first, last;
  template <class T>
  constexpr operator PerStar<T>() const {
    PerStar<T> stars{};
    for (int i = 0; i < kMaxStar; i++) stars[i] = static_cast<T>(first + (last - first) * i / (kMaxStar - 1));
    return stars;
  }
};

// The comment above each row names the skills that use it.
constexpr std::array<SkillData, kSkillCount> kSkills{{
    // BonusArmor
    {.skillIdx = 0, .isPassive = true, .values = {50, 70, 90, 110, 150, 200, 250}},
    // TankerDamageUp
    {.skillIdx = 1,
     .values = {10, 11.5f, 13, 15.5f, 18, 25, 35},
     .durations = Step(10, 16),
     .coolTimes = All(15),
     .costs = Step(30, 60)},
    // BombDeath
    {.skillIdx = 2,
     .isPassive = true,
     .values = {600, 700, 800, 900, 1000, 1500, 2000},
     .ranges = {8, 8.5f, 9, 9.5f, 10, 11, 12}},
    // LastPower
    {.skillIdx = 3,
     .isPassive = true,
     .values = All(100),
     .values2 = All(100),
     .values3 = {50, 60, 70, 80, 100, 110, 120},
     .durations = Step(8, 14)},
    // Clap
    {.skillIdx = 4,
     .values = {100, 120, 140, 160, 180, 240, 300},
     .coolTimes = All(15),
     .costs = Step(30, 60),
     .ranges = All(8)},
    // SplashMeleeAttack
    {.skillIdx = 5, .isPassive = true, .values = Step(100, 220), .ranges = All(3.5)},
    // TankerMoveSpeedUp
    {.skillIdx = 6,
     .values = {50, 60, 70, 80, 100, 150, 200},
     .durations = {10, 11, 12, 13, 14, 16, 18},
     .coolTimes = All(20),
     .costs = Step(30, 60)},
    // StunClap
    {.skillIdx = 7,
     .values = {100, 100, 100, 100, 100, 100, 120},
     .durations = {2, 2.2f, 2.4f, 2.6f, 2.8f, 3.5f, 4.2f},
     .coolTimes = All(15),
     .costs = Step(30, 60),
     .ranges = All(7)},
    // SelfInvincibilityTerm
    {.skillIdx = 8, .isPassive = true, .durations = Step(2, 8)},
    // SelfHeal
    {.skillIdx = 9, .values = Step(40, 70), .coolTimes = All(15), .costs = Step(30, 60)},
    // BuildingDamage
    {.skillIdx = 10, .isPassive = true, .values = Step(80, 140)},
    // DeArmorAttack
    {.skillIdx = 11, .isPassive = true, .values = Step(10, 40)},
    // BonusExp
    {.skillIdx = 12, .values = Step(1.5, 10.5)},
    // BoxProbabilityUp
    {.skillIdx = 13, .isPassive = true, .values = Step(2, 8)},
    // SwordWind
    {.skillIdx = 14,
     .values = {150, 170, 190, 210, 250, 300, 350},
     .coolTimes = All(10),
     .costs = Step(30, 60)},
    // PoisonAttack
    {.skillIdx = 15, .isPassive = true, .values = Step(3, 9)},
    // DeArmor
    {.skillIdx = 16,
     .values = Step(10, 16),
     .durations = Step(7, 13),
     .coolTimes = All(20),
     .costs = Step(40, 70)},
    // AsUp
    {.skillIdx = 17, .isPassive = true, .values = Step(20, 50)},
    // SplashArrow
    {.skillIdx = 18,
     .values = Step(15, 45),
     .durations = Step(10, 16),
     .coolTimes = All(20),
     .costs = Step(40, 70),
     .ranges = All(6)},
    // InvAndHeal
    {.skillIdx = 19,
     .values = Step(240, 420),
     .durations = Step(2, 3.8),
     .coolTimes = All(22),
     .costs = Step(45, 75)},
    // AllCoolDown
    {.skillIdx = 20, .isPassive = true, .values = Step(3, 9)},
    // FireStorm
    {.skillIdx = 21,
     .values = Step(80, 140),
     .durations = All(3),
     .coolTimes = All(15),
     .costs = Step(35, 65),
     .ranges = All(10)},
    // Blizzard
    {.skillIdx = 22,
     .values = Step(40, 70),
     .values2 = All(50),
     .durations = Step(6, 9),
     .coolTimes = All(20),
     .costs = Step(40, 70),
     .ranges = All(12)},
    // SummonWall
    {.skillIdx = 23,
     .durations = {4, 4.4f, 4.8f, 5.2f, 5.8f, 6.5f, 7.2f},
     .coolTimes = All(20),
     .costs = All(50)},
    // Whirlwind
    {.skillIdx = 24,
     .values = {100, 110, 120, 130, 150, 200, 250},
     .values2 = All(0.5),
     .durations = Step(6, 9),
     .coolTimes = All(20),
     .costs = All(40),
     .ranges = All(6)},
    // SummonSkeleton
    {.skillIdx = 25,
     .values = {2, 2, 2, 3, 3, 3, 4},
     .durations = Step(20, 23),
     .coolTimes = All(23),
     .costs = All(40)},
    // TankerArmorUp
    {.skillIdx = 26,
     .values = Step(50, 110),
     .durations = Step(10, 16),
     .coolTimes = All(15),
     .costs = Step(30, 90)},
    // BonusGold
    {.skillIdx = 27, .isPassive = true, .values = Step(7, 19)},
    // SplashArrow2
    {.skillIdx = 28,
     .values = Step(50, 170),
     .durations = All(10),
     .coolTimes = All(15),
     .costs = Step(50, 110)},
    // BonusDamage2
    {.skillIdx = 29, .isPassive = true, .values = Step(100, 280)},
    // AttackSpeedUp
    {.skillIdx = 30,
     .values = All(200),
     .durations = Step(5, 11),
     .coolTimes = All(12),
     .costs = Step(50, 110)},
    // BonusAp
    {.skillIdx = 31, .isPassive = true, .values = Step(50, 350)},
    // AllDamageUp
    {.skillIdx = 32, .isPassive = true, .values = Step(30, 90)},
    // BonusExp1
    {.skillIdx = 33, .isPassive = true, .values = Step(10, 40)},
    // ArrowRain
    {.skillIdx = 34,
     .values = {360, 390, 420, 450, 480, 520, 560},
     .coolTimes = All(13),
     .costs = {50, 65, 80, 95, 105, 130, 145},
     .ranges = All(14)},
    // ArcherSpeedUp
    {.skillIdx = 35, .isPassive = true, .values = {38, 43, 48, 53, 58, 63, 70}},
    // MeteorRain
    {.skillIdx = 36,
     .values = Step(300, 720),
     .values2 = All(50),
     .values3 = All(0.25),
     .durations = Step(7, 10),
     .coolTimes = All(25),
     .costs = Step(60, 150),
     .ranges = All(4)},
    // ArcherDamageUp
    {.skillIdx = 37, .isPassive = true, .values = Step(70, 160)},
    // IceAll
    {.skillIdx = 38,
     .values = Step(40, 70),
     .durations = Step(5, 8),
     .coolTimes = All(25),
     .costs = Step(80, 140)},
    // IceShot
    {.skillIdx = 39,
     .isPassive = true,
     .values = Step(50, 80),
     .durations = All(2),
     .ranges = Step(4.5, 5.7)},
    // ThunderStorm
    {.skillIdx = 40,
     .values = Step(210, 390),
     .values2 = All(0.2),
     .values3 = Step(4, 10),
     .coolTimes = All(7),
     .costs = Step(50, 140),
     .ranges = All(6)},
    // ManaLeech
    {.skillIdx = 41, .isPassive = true, .values = Step(16, 28)},
    // WhirlWind2
    {.skillIdx = 42, .isPassive = true, .values = Step(200, 320)},
    // ReviveAllTankers
    {.skillIdx = 43, .values = Step(45, 75), .coolTimes = All(68), .costs = All(120)},
    // No skill uses this row.
    {.skillIdx = 44},
    // AllHeal
    {.skillIdx = 45, .values = Step(200, 800), .coolTimes = All(15), .costs = Step(40, 100)},
    // HpLeech
    {.skillIdx = 46, .isPassive = true, .values = Step(10, 28)},
    // StunClap2
    {.skillIdx = 47,
     .values = Step(150, 330),
     .durations = Step(3, 4.2),
     .coolTimes = All(12),
     .costs = Step(40, 100),
     .ranges = All(9)},
    // TankerBonusDamage
    {.skillIdx = 48, .isPassive = true, .values = Step(50, 110)},
    // RemoveEnemy
    {.skillIdx = 49,
     .values = Step(1, 7),
     .values2 = Step(4, 10),
     .values3 = Step(600, 3600),
     .coolTimes = Step(27, 24),
     .costs = Step(80, 110)},
    // RemoveEnemyAttack
    {.skillIdx = 50, .isPassive = true, .values = Step(3, 9)},
    // SuperPower
    {.skillIdx = 51,
     .values = Step(50, 80),
     .values2 = Step(100, 280),
     .values3 = Step(100, 250),
     .durations = Step(10, 16),
     .coolTimes = All(25),
     .costs = Step(30, 60)},
    // WhirlWind3
    {.skillIdx = 52,
     .values = Step(150, 300),
     .values2 = All(0.5),
     .durations = Step(10, 16),
     .coolTimes = All(15),
     .costs = Step(50, 140),
     .ranges = All(6)},
    // BonusAp2
    {.skillIdx = 53, .isPassive = true, .values = Step(200, 500)},
    // Taunt
    {.skillIdx = 54,
     .isPassive = true,
     .values = Step(300, 600),
     .durations = Step(8, 11),
     .coolTimes = All(16),
     .costs = Step(45, 75),
     .ranges = All(40)},
    // BossArmor
    {.skillIdx = 55, .values = Step(50, 65)},
    // SandWave
    {.skillIdx = 56, .values = Step(350, 650), .coolTimes = All(14), .costs = Step(50, 140)},
    // BonusMithril
    {.skillIdx = 57, .isPassive = true, .values = Step(4, 16)},
    // SplashArrow3
    {.skillIdx = 58,
     .durations = Step(10, 13),
     .coolTimes = All(21),
     .costs = Step(30, 60),
     .ranges = All(6)},
    // BonusAp3
    {.skillIdx = 59, .isPassive = true, .values = Step(40, 100)},
    // AsUp2
    {.skillIdx = 60,
     .values = Step(50, 110),
     .durations = Step(10, 16),
     .coolTimes = All(25),
     .costs = Step(35, 65)},
    // DamageUpSelf
    {.skillIdx = 61,
     .values = Step(50, 110),
     .durations = Step(10, 16),
     .coolTimes = All(25),
     .costs = Step(35, 65)},
    // AreaHeal
    {.skillIdx = 62, .values = Step(100, 220), .coolTimes = All(25), .costs = Step(35, 65), .ranges = All(6)},
    // ThunderShot
    {.skillIdx = 63, .values = Step(150, 210), .coolTimes = All(6), .costs = Step(35, 65)},
    // SummonSkeleton2
    {.skillIdx = 64,
     .values = All(2),
     .durations = Step(20, 23),
     .coolTimes = All(24),
     .costs = Step(30, 90)},
    // CallMeteor
    {.skillIdx = 65, .values = Step(200, 380), .coolTimes = All(17), .costs = Step(30, 90), .ranges = All(8)},
    // IceAge
    {.skillIdx = 66, .durations = Step(4, 7), .coolTimes = All(15), .costs = Step(40, 70), .ranges = All(10)},
    // TankerBonusHp
    {.skillIdx = 67, .isPassive = true, .values = Step(15, 27)},
    // JumpClap
    {.skillIdx = 68,
     .isPassive = true,
     .values = All(100),
     .coolTimes = All(15),
     .costs = All(30),
     .ranges = All(10)},
    // ArcherAsUp
    {.skillIdx = 69, .isPassive = true, .values = Step(30, 60)},
    // TankerAsMsUp
    {.skillIdx = 70,
     .values = Step(50, 80),
     .values2 = Step(20, 38),
     .durations = Step(6, 9),
     .coolTimes = All(24),
     .costs = Step(40, 70)},
    // ShadowGuard
    {.skillIdx = 71, .isPassive = true},
    // DeArmorAttack2
    {.skillIdx = 72, .isPassive = true, .values = Step(15, 33)},
    // MysticShot
    {.skillIdx = 73},
    // MithrilClap
    {.skillIdx = 74,
     .values = {100, 140, 190, 250, 320, 400, 480},
     .coolTimes = All(2),
     .costs = Step(2000, 5000),
     .ranges = All(11)},
    // BonusMithrilDamage
    {.skillIdx = 75, .isPassive = true, .values = Step(5, 11)},
    // ForceOfNature
    {.skillIdx = 76,
     .values = {2, 2, 2, 3, 3, 3, 3},
     .durations = All(20),
     .coolTimes = Step(27, 21),
     .costs = Step(45, 105)},
    // ShieldOfNature
    {.skillIdx = 77, .isPassive = true, .values = Step(10, 22), .values2 = Step(50, 110)},
    // DevineExplosion
    {.skillIdx = 78,
     .isPassive = true,
     .values = Step(200, 440),
     .coolTimes = All(15),
     .costs = Step(50, 80),
     .ranges = All(12)},
    // DevineAttack
    {.skillIdx = 79, .isPassive = true, .ranges = All(4)},
    // BirdExplosion
    {.skillIdx = 80, .values = Step(250, 370), .coolTimes = All(8), .costs = Step(35, 65)},
    // BirdSlaughterer
    {.skillIdx = 81, .isPassive = true, .values = Step(200, 380)},
    // DarkFlame, DarknessFlame
    {.skillIdx = 82,
     .values = Step(150, 330),
     .durations = All(4),
     .coolTimes = All(10),
     .costs = Step(70, 130),
     .ranges = All(10)},
    // LordOfDarkness
    {.skillIdx = 83, .isPassive = true, .values = {60, 75, 90, 115, 130, 145, 160}, .values2 = Step(15, 45)},
    // MirrorImage
    {.skillIdx = 84,
     .isPassive = true,
     .values = Step(150, 330),
     .durations = All(16),
     .coolTimes = Step(28, 22),
     .costs = Step(60, 90),
     .ranges = All(12)},
    // LastBreath
    {.skillIdx = 85, .isPassive = true, .values = Step(1000, 1600), .ranges = All(10)},
    // RoarOfGiant
    {.skillIdx = 86,
     .values = Step(100, 160),
     .durations = Step(5, 8),
     .coolTimes = Step(26, 23),
     .costs = Step(45, 75),
     .ranges = All(72)},
    // HellFire
    {.skillIdx = 87,
     .values = Step(500, 800),
     .values2 = Step(20, 38),
     .durations = Step(6, 9),
     .coolTimes = All(26),
     .costs = Step(150, 210),
     .ranges = All(16)},
    // ArcherDamageUp2
    {.skillIdx = 88, .isPassive = true, .values = Step(120, 180)},
    // IceStorm
    {.skillIdx = 89,
     .values = Step(250, 430),
     .values2 = All(80),
     .durations = Step(12, 15),
     .coolTimes = All(28),
     .costs = Step(140, 170),
     .ranges = All(14)},
    // BlessOfChill
    {.skillIdx = 90, .isPassive = true, .values = Step(200, 320)},
    // ThunderShot2
    {.skillIdx = 91, .values = Step(1500, 2400), .coolTimes = Step(10, 8.8), .costs = Step(120, 150)},
    // SplashThunderAttack
    {.skillIdx = 92, .isPassive = true, .values = Step(35, 65), .ranges = Step(6, 12)},
    // Abysm
    {.skillIdx = 93,
     .values = Step(40, 55),
     .values2 = Step(1400, 2000),
     .coolTimes = All(20),
     .costs = Step(120, 150)},
    // AncientGolem, SummonOldGod
    {.skillIdx = 94, .isPassive = true, .values = All(1)},
    // ThornArmor
    {.skillIdx = 95,
     .values = Step(60, 90),
     .values2 = Step(80, 110),
     .durations = All(10),
     .coolTimes = All(24),
     .costs = All(140)},
    // ManaShield
    {.skillIdx = 96, .isPassive = true, .values = Step(50, 86), .values2 = Step(15, 21)},
    // DevilSword
    {.skillIdx = 97,
     .values = Step(500, 800),
     .durations = All(12),
     .coolTimes = All(26),
     .costs = {140, 150, 160, 170, 180, 190, 100},
     .ranges = All(5)},
    // Vessel
    {.skillIdx = 98, .isPassive = true, .values = Step(150, 210)},
    // SplashArrow4
    {.skillIdx = 99,
     .values = Step(60, 180),
     .durations = All(16),
     .coolTimes = All(24),
     .costs = Step(140, 170),
     .ranges = All(6)},
    // No skill uses this row.
    {.skillIdx = 100, .isPassive = true, .values = All(6)},
    // Resurrection
    {.skillIdx = 101, .values = All(100), .durations = Step(5, 8), .coolTimes = All(68), .costs = All(240)},
    // No skill uses this row.
    {.skillIdx = 102, .isPassive = true},
    // Startail
    {.skillIdx = 103,
     .values = Step(200, 350),
     .values2 = All(0.5),
     .durations = Step(7, 10),
     .coolTimes = All(20),
     .costs = Step(100, 160),
     .ranges = All(8)},
    // Recitation
    {.skillIdx = 104, .isPassive = true, .values = Step(100, 160)},
    // Armageddon
    {.skillIdx = 105,
     .values = Step(2000, 2600),
     .values2 = All(8),
     .values3 = Step(250, 310),
     .coolTimes = {28, 27.5f, 26, 26.5f, 26, 25.5f, 25},
     .costs = Step(150, 210),
     .ranges = Step(18, 21)},
    // FlameCloud, MageMaster
    {.skillIdx = 106, .isPassive = true, .values = Step(140, 260)},
    // DeathlyLook, NewDeathlyLook
    {.skillIdx = 107,
     .isPassive = true,
     .values = Step(3, 4.2),
     .values2 = All(0.5),
     .values3 = Step(100, 160),
     .ranges = All(10)},
    // KnightsOfDeath
    {.skillIdx = 108, .durations = All(20), .coolTimes = All(30), .costs = All(140)},
    // PheonixShot
    {.skillIdx = 109,
     .values = Step(1800, 2400),
     .values2 = Step(48, 57),
     .durations = Step(8, 11),
     .coolTimes = All(14),
     .costs = Step(120, 150)},
    // Discernment
    {.skillIdx = 110, .isPassive = true, .values = Step(100, 160)},
    // BattleCry
    {.skillIdx = 111,
     .values = Step(500, 800),
     .durations = Step(6, 9),
     .coolTimes = All(25),
     .costs = Step(100, 130)},
    // Inspiration
    {.skillIdx = 112, .isPassive = true, .values = Step(25, 37)},
    // NewRailgun, Railgun
    {.skillIdx = 113, .isPassive = true, .values = Step(300, 420), .values2 = {14, 14, 13, 13, 12, 12, 11}},
    // SupportingFire
    {.skillIdx = 114, .values = Step(3000, 4200), .coolTimes = All(14), .costs = Step(130, 190)},
    // DemonicEmpowerment
    {.skillIdx = 115,
     .values = {800, 860, 920, 980, 1060, 1100, 1200},
     .durations = Step(11, 14),
     .coolTimes = All(18),
     .costs = Step(130, 190)},
    // BodyBomb
    {.skillIdx = 116, .isPassive = true, .values = Step(1000, 1600), .ranges = All(8)},
    // PoisonFog
    {.skillIdx = 117,
     .values = Step(4, 6.4),
     .durations = All(6),
     .coolTimes = Step(18, 15.6),
     .costs = Step(70, 130),
     .ranges = All(10)},
    // PoisonMastery
    {.skillIdx = 118, .isPassive = true, .values = Step(50, 80)},
    // BladeStorm
    {.skillIdx = 119,
     .values = Step(350, 650),
     .durations = Step(3, 4.2),
     .coolTimes = All(16),
     .costs = Step(55, 145)},
    // PhysicalTraining
    {.skillIdx = 120, .isPassive = true, .values = Step(10, 16)},
}};
static_assert(
    [] {
      for (int index = 0; index < kSkillCount; ++index)
        if (kSkills[index].skillIdx != index) return false;
      return true;
    }(),
    "A new hero's skills are the next rows.");

}  // namespace

std::span<const SkillData, kSkillCount> SkillTable() { return kSkills; }

}  // namespace drask
