/*
 * Holds the numbers of the hero skills in one table that the compiler builds and that is handed
 * out read-only. Each row names just the fields it sets, and the others stay zero at all seven
 * stars. A field gets either a written-out list of seven numbers or one of two small helpers,
 * which convert themselves into a per-star array of the field's own number type. A skill's id
 * doubles as the index of its row, which a compile-time check enforces, so a lookup is a plain
 * index without a search. Nothing here changes at run time, and no set-up call is needed first.
 */
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

// The same number at every star.
struct Constant {
  // Kept as a double whatever the field holds, so that one helper serves both the float fields, as
  // in Constant(3.5) for a range, and the int costs, as in Constant(50). The struct has no
  // constructor: Constant(15) fills this member through C++20's parenthesized aggregate
  // initialization, so a member added before it would take the number instead.
  double value;
  // The field being filled picks T: durations ask for PerStar<float> and costs for PerStar<int>,
  // and the compiler deduces T from that array type. The conversion has to stay implicit, because
  // a row writes .coolTimes = Constant(15), and that form of initialization ignores explicit
  // operators. It has to stay constexpr, because kSkills is constexpr and its whole initializer
  // must be computed by the compiler.
  template <class T>
  constexpr operator PerStar<T>() const {
    // The braces give the array a defined value before it is filled. Without them its numbers
    // would start out indeterminate, which C++ before C++20 rejects in a constexpr function, and
    // which later versions accept only if nothing reads a number before it is written.
    PerStar<T> numbers{};
    // Writes all kMaxStar entries, so no star keeps the zero it started with; std::array's fill
    // works in constant expressions from C++20 on. The cast makes the narrowing from double
    // deliberate. For costs it drops the fraction: Constant(40) gives 40 seven times, and 40.9
    // would give 40 as well.
    numbers.fill(static_cast<T>(value));
    // The returned array becomes the field itself, so nothing of the helper remains in the table.
    // Constant(0.5) ends up as seven floats of 0.5, and code that reads the row can't tell them
    // from a written-out list.
    return numbers;
  }
};

// Rises or falls evenly from the first star to the last.
struct Linear {
  // The numbers at star 1 and at the last star, both of which are reached. Either may be the
  // larger: Linear(20, 50) rises by 5 a star, while Linear(27, 24) falls by 0.5 a star, which
  // suits a cool-down that gets shorter. Rows pass the two by position, so swapping these members
  // would turn every curve around without a compile error.
  double first, last;
  // Implicit, constexpr and typed by the field, like the conversion of Constant. Linear(30, 60) as
  // a cost gives the ints 30, 35, 40, 45, 50, 55 and 60. A curve with uneven steps, such as 10,
  // 11.5, 13, 15.5, 18, 25, 35, can't be expressed this way and is written out in its row. Such a
  // list needs all seven numbers: a shorter one still compiles and leaves zeros at the highest
  // stars, while a longer one is an error.
  template <class T>
  constexpr operator PerStar<T>() const {
    // Needs its braces for the same reason as the array in Constant. The zeros don't survive,
    // since the loop visits every index from 0 to kMaxStar - 1.
    PerStar<T> numbers{};
    // Index i is star i + 1, and seven stars have six steps between them, hence the division by
    // kMaxStar - 1. Linear(1.5, 10.5) gives 1.5 + 9 * 1 / 6 = 3 at star 2 and 1.5 + 9 * 6 / 6 =
    // 10.5 at star 7. Multiplying by i first keeps the division in doubles: grouped as i /
    // (kMaxStar - 1), it would divide ints and give 0 at every star but the last. The formula
    // needs at least two stars, or the divisor is zero.
    for (int i = 0; i < kMaxStar; i++)
      numbers[i] = static_cast<T>(first + (last - first) * i / (kMaxStar - 1));
    // For costs, the cast in the loop cuts fractions off instead of rounding. The Linear costs in
    // this table lose nothing by it, because their two ends differ by a multiple of 6: Linear(50,
    // 140) steps by 15 and Linear(45, 105) by 10. Ends of 30 and 40 would give 30, 31, 33, 35, 36,
    // 38, 40, with uneven steps and no message from the compiler.
    return numbers;
  }
};

// The comment above each row names the skills with this id. A hero's skill may share its id with one that no
// hero has.
constexpr std::array<SkillData, kSkillCount> kSkills{{
    // BonusArmor
    {.skillIdx = 0, .isPassive = true, .values = {50, 70, 90, 110, 150, 200, 250}},
    // TankerDamageUp
    {.skillIdx = 1,
     .values = {10, 11.5f, 13, 15.5f, 18, 25, 35},
     .durations = Linear(10, 16),
     .coolTimes = Constant(15),
     .costs = Linear(30, 60)},
    // BombDeath
    {.skillIdx = 2,
     .isPassive = true,
     .values = {600, 700, 800, 900, 1000, 1500, 2000},
     .ranges = {8, 8.5f, 9, 9.5f, 10, 11, 12}},
    // LastPower
    {.skillIdx = 3,
     .isPassive = true,
     .values = Constant(100),
     .values2 = Constant(100),
     .values3 = {50, 60, 70, 80, 100, 110, 120},
     .durations = Linear(8, 14)},
    // Clap
    {.skillIdx = 4,
     .values = {100, 120, 140, 160, 180, 240, 300},
     .coolTimes = Constant(15),
     .costs = Linear(30, 60),
     .ranges = Constant(8)},
    // SplashMeleeAttack
    {.skillIdx = 5, .isPassive = true, .values = Linear(100, 220), .ranges = Constant(3.5)},
    // TankerMoveSpeedUp
    {.skillIdx = 6,
     .values = {50, 60, 70, 80, 100, 150, 200},
     .durations = {10, 11, 12, 13, 14, 16, 18},
     .coolTimes = Constant(20),
     .costs = Linear(30, 60)},
    // StunClap
    {.skillIdx = 7,
     .values = {100, 100, 100, 100, 100, 100, 120},
     .durations = {2, 2.2f, 2.4f, 2.6f, 2.8f, 3.5f, 4.2f},
     .coolTimes = Constant(15),
     .costs = Linear(30, 60),
     .ranges = Constant(7)},
    // SelfInvincibilityTerm
    {.skillIdx = 8, .isPassive = true, .durations = Linear(2, 8)},
    // SelfHeal
    {.skillIdx = 9, .values = Linear(40, 70), .coolTimes = Constant(15), .costs = Linear(30, 60)},
    // BuildingDamage
    {.skillIdx = 10, .isPassive = true, .values = Linear(80, 140)},
    // DeArmorAttack
    {.skillIdx = 11, .isPassive = true, .values = Linear(10, 40)},
    // BonusExp
    {.skillIdx = 12, .values = Linear(1.5, 10.5)},
    // BoxProbabilityUp
    {.skillIdx = 13, .isPassive = true, .values = Linear(2, 8)},
    // SwordWind
    {.skillIdx = 14,
     .values = {150, 170, 190, 210, 250, 300, 350},
     .coolTimes = Constant(10),
     .costs = Linear(30, 60)},
    // PoisonAttack
    {.skillIdx = 15, .isPassive = true, .values = Linear(3, 9)},
    // DeArmor
    {.skillIdx = 16,
     .values = Linear(10, 16),
     .durations = Linear(7, 13),
     .coolTimes = Constant(20),
     .costs = Linear(40, 70)},
    // AsUp
    {.skillIdx = 17, .isPassive = true, .values = Linear(20, 50)},
    // SplashArrow
    {.skillIdx = 18,
     .values = Linear(15, 45),
     .durations = Linear(10, 16),
     .coolTimes = Constant(20),
     .costs = Linear(40, 70),
     .ranges = Constant(6)},
    // InvAndHeal
    {.skillIdx = 19,
     .values = Linear(240, 420),
     .durations = Linear(2, 3.8),
     .coolTimes = Constant(22),
     .costs = Linear(45, 75)},
    // AllCoolDown
    {.skillIdx = 20, .isPassive = true, .values = Linear(3, 9)},
    // FireStorm
    {.skillIdx = 21,
     .values = Linear(80, 140),
     .durations = Constant(3),
     .coolTimes = Constant(15),
     .costs = Linear(35, 65),
     .ranges = Constant(10)},
    // Blizzard
    {.skillIdx = 22,
     .values = Linear(40, 70),
     .values2 = Constant(50),
     .durations = Linear(6, 9),
     .coolTimes = Constant(20),
     .costs = Linear(40, 70),
     .ranges = Constant(12)},
    // SummonWall
    {.skillIdx = 23,
     .durations = {4, 4.4f, 4.8f, 5.2f, 5.8f, 6.5f, 7.2f},
     .coolTimes = Constant(20),
     .costs = Constant(50)},
    // Whirlwind
    {.skillIdx = 24,
     .values = {100, 110, 120, 130, 150, 200, 250},
     .values2 = Constant(0.5),
     .durations = Linear(6, 9),
     .coolTimes = Constant(20),
     .costs = Constant(40),
     .ranges = Constant(6)},
    // SummonSkeleton
    {.skillIdx = 25,
     .values = {2, 2, 2, 3, 3, 3, 4},
     .durations = Linear(20, 23),
     .coolTimes = Constant(23),
     .costs = Constant(40)},
    // TankerArmorUp
    {.skillIdx = 26,
     .values = Linear(50, 110),
     .durations = Linear(10, 16),
     .coolTimes = Constant(15),
     .costs = Linear(30, 90)},
    // BonusGold
    {.skillIdx = 27, .isPassive = true, .values = Linear(7, 19)},
    // SplashArrow2
    {.skillIdx = 28,
     .values = Linear(50, 170),
     .durations = Constant(10),
     .coolTimes = Constant(15),
     .costs = Linear(50, 110)},
    // BonusDamage2
    {.skillIdx = 29, .isPassive = true, .values = Linear(100, 280)},
    // AttackSpeedUp
    {.skillIdx = 30,
     .values = Constant(200),
     .durations = Linear(5, 11),
     .coolTimes = Constant(12),
     .costs = Linear(50, 110)},
    // BonusAp
    {.skillIdx = 31, .isPassive = true, .values = Linear(50, 350)},
    // AllDamageUp
    {.skillIdx = 32, .isPassive = true, .values = Linear(30, 90)},
    // BonusExp1
    {.skillIdx = 33, .isPassive = true, .values = Linear(10, 40)},
    // ArrowRain
    {.skillIdx = 34,
     .values = {360, 390, 420, 450, 480, 520, 560},
     .coolTimes = Constant(13),
     .costs = {50, 65, 80, 95, 105, 130, 145},
     .ranges = Constant(14)},
    // ArcherSpeedUp
    {.skillIdx = 35, .isPassive = true, .values = {38, 43, 48, 53, 58, 63, 70}},
    // MeteorRain
    {.skillIdx = 36,
     .values = Linear(300, 720),
     .values2 = Constant(50),
     .values3 = Constant(0.25),
     .durations = Linear(7, 10),
     .coolTimes = Constant(25),
     .costs = Linear(60, 150),
     .ranges = Constant(4)},
    // ArcherDamageUp
    {.skillIdx = 37, .isPassive = true, .values = Linear(70, 160)},
    // IceAll
    {.skillIdx = 38,
     .values = Linear(40, 70),
     .durations = Linear(5, 8),
     .coolTimes = Constant(25),
     .costs = Linear(80, 140)},
    // IceShot
    {.skillIdx = 39,
     .isPassive = true,
     .values = Linear(50, 80),
     .durations = Constant(2),
     .ranges = Linear(4.5, 5.7)},
    // ThunderStorm
    {.skillIdx = 40,
     .values = Linear(210, 390),
     .values2 = Constant(0.2),
     .values3 = Linear(4, 10),
     .coolTimes = Constant(7),
     .costs = Linear(50, 140),
     .ranges = Constant(6)},
    // ManaLeech
    {.skillIdx = 41, .isPassive = true, .values = Linear(16, 28)},
    // WhirlWind2
    {.skillIdx = 42, .isPassive = true, .values = Linear(200, 320)},
    // ReviveAllTankers
    {.skillIdx = 43, .values = Linear(45, 75), .coolTimes = Constant(68), .costs = Constant(120)},
    // Heal, which reads no values
    {.skillIdx = 44},
    // AllHeal
    {.skillIdx = 45, .values = Linear(200, 800), .coolTimes = Constant(15), .costs = Linear(40, 100)},
    // HpLeech
    {.skillIdx = 46, .isPassive = true, .values = Linear(10, 28)},
    // StunClap2
    {.skillIdx = 47,
     .values = Linear(150, 330),
     .durations = Linear(3, 4.2),
     .coolTimes = Constant(12),
     .costs = Linear(40, 100),
     .ranges = Constant(9)},
    // TankerBonusDamage
    {.skillIdx = 48, .isPassive = true, .values = Linear(50, 110)},
    // RemoveEnemy
    {.skillIdx = 49,
     .values = Linear(1, 7),
     .values2 = Linear(4, 10),
     .values3 = Linear(600, 3600),
     .coolTimes = Linear(27, 24),
     .costs = Linear(80, 110)},
    // RemoveEnemyAttack
    {.skillIdx = 50, .isPassive = true, .values = Linear(3, 9)},
    // SuperPower
    {.skillIdx = 51,
     .values = Linear(50, 80),
     .values2 = Linear(100, 280),
     .values3 = Linear(100, 250),
     .durations = Linear(10, 16),
     .coolTimes = Constant(25),
     .costs = Linear(30, 60)},
    // WhirlWind3
    {.skillIdx = 52,
     .values = Linear(150, 300),
     .values2 = Constant(0.5),
     .durations = Linear(10, 16),
     .coolTimes = Constant(15),
     .costs = Linear(50, 140),
     .ranges = Constant(6)},
    // BonusAp2
    {.skillIdx = 53, .isPassive = true, .values = Linear(200, 500)},
    // Taunt
    {.skillIdx = 54,
     .isPassive = true,
     .values = Linear(300, 600),
     .durations = Linear(8, 11),
     .coolTimes = Constant(16),
     .costs = Linear(45, 75),
     .ranges = Constant(40)},
    // BossArmor
    {.skillIdx = 55, .values = Linear(50, 65)},
    // SandWave
    {.skillIdx = 56, .values = Linear(350, 650), .coolTimes = Constant(14), .costs = Linear(50, 140)},
    // BonusMithril
    {.skillIdx = 57, .isPassive = true, .values = Linear(4, 16)},
    // SplashArrow3
    {.skillIdx = 58,
     .durations = Linear(10, 13),
     .coolTimes = Constant(21),
     .costs = Linear(30, 60),
     .ranges = Constant(6)},
    // BonusAp3
    {.skillIdx = 59, .isPassive = true, .values = Linear(40, 100)},
    // AsUp2
    {.skillIdx = 60,
     .values = Linear(50, 110),
     .durations = Linear(10, 16),
     .coolTimes = Constant(25),
     .costs = Linear(35, 65)},
    // DamageUpSelf
    {.skillIdx = 61,
     .values = Linear(50, 110),
     .durations = Linear(10, 16),
     .coolTimes = Constant(25),
     .costs = Linear(35, 65)},
    // AreaHeal
    {.skillIdx = 62,
     .values = Linear(100, 220),
     .coolTimes = Constant(25),
     .costs = Linear(35, 65),
     .ranges = Constant(6)},
    // ThunderShot
    {.skillIdx = 63, .values = Linear(150, 210), .coolTimes = Constant(6), .costs = Linear(35, 65)},
    // SummonSkeleton2
    {.skillIdx = 64,
     .values = Constant(2),
     .durations = Linear(20, 23),
     .coolTimes = Constant(24),
     .costs = Linear(30, 90)},
    // CallMeteor
    {.skillIdx = 65,
     .values = Linear(200, 380),
     .coolTimes = Constant(17),
     .costs = Linear(30, 90),
     .ranges = Constant(8)},
    // IceAge
    {.skillIdx = 66,
     .durations = Linear(4, 7),
     .coolTimes = Constant(15),
     .costs = Linear(40, 70),
     .ranges = Constant(10)},
    // TankerBonusHp
    {.skillIdx = 67, .isPassive = true, .values = Linear(15, 27)},
    // JumpClap
    {.skillIdx = 68,
     .isPassive = true,
     .values = Constant(100),
     .coolTimes = Constant(15),
     .costs = Constant(30),
     .ranges = Constant(10)},
    // ArcherAsUp
    {.skillIdx = 69, .isPassive = true, .values = Linear(30, 60)},
    // TankerAsMsUp
    {.skillIdx = 70,
     .values = Linear(50, 80),
     .values2 = Linear(20, 38),
     .durations = Linear(6, 9),
     .coolTimes = Constant(24),
     .costs = Linear(40, 70)},
    // ShadowGuard
    {.skillIdx = 71, .isPassive = true},
    // DeArmorAttack2
    {.skillIdx = 72, .isPassive = true, .values = Linear(15, 33)},
    // MysticShot
    {.skillIdx = 73},
    // MithrilClap
    {.skillIdx = 74,
     .values = {100, 140, 190, 250, 320, 400, 480},
     .coolTimes = Constant(2),
     .costs = Linear(2000, 5000),
     .ranges = Constant(11)},
    // BonusMithrilDamage
    {.skillIdx = 75, .isPassive = true, .values = Linear(5, 11)},
    // ForceOfNature
    {.skillIdx = 76,
     .values = {2, 2, 2, 3, 3, 3, 3},
     .durations = Constant(20),
     .coolTimes = Linear(27, 21),
     .costs = Linear(45, 105)},
    // ShieldOfNature
    {.skillIdx = 77, .isPassive = true, .values = Linear(10, 22), .values2 = Linear(50, 110)},
    // DevineExplosion
    {.skillIdx = 78,
     .isPassive = true,
     .values = Linear(200, 440),
     .coolTimes = Constant(15),
     .costs = Linear(50, 80),
     .ranges = Constant(12)},
    // DevineAttack
    {.skillIdx = 79, .isPassive = true, .ranges = Constant(4)},
    // BirdExplosion
    {.skillIdx = 80, .values = Linear(250, 370), .coolTimes = Constant(8), .costs = Linear(35, 65)},
    // BirdSlaughterer
    {.skillIdx = 81, .isPassive = true, .values = Linear(200, 380)},
    // DarkFlame, and DarknessFlame, which no hero has
    {.skillIdx = 82,
     .values = Linear(150, 330),
     .durations = Constant(4),
     .coolTimes = Constant(10),
     .costs = Linear(70, 130),
     .ranges = Constant(10)},
    // LordOfDarkness
    {.skillIdx = 83,
     .isPassive = true,
     .values = {60, 75, 90, 115, 130, 145, 160},
     .values2 = Linear(15, 45)},
    // MirrorImage
    {.skillIdx = 84,
     .isPassive = true,
     .values = Linear(150, 330),
     .durations = Constant(16),
     .coolTimes = Linear(28, 22),
     .costs = Linear(60, 90),
     .ranges = Constant(12)},
    // LastBreath
    {.skillIdx = 85, .isPassive = true, .values = Linear(1000, 1600), .ranges = Constant(10)},
    // RoarOfGiant
    {.skillIdx = 86,
     .values = Linear(100, 160),
     .durations = Linear(5, 8),
     .coolTimes = Linear(26, 23),
     .costs = Linear(45, 75),
     .ranges = Constant(72)},
    // HellFire
    {.skillIdx = 87,
     .values = Linear(500, 800),
     .values2 = Linear(20, 38),
     .durations = Linear(6, 9),
     .coolTimes = Constant(26),
     .costs = Linear(150, 210),
     .ranges = Constant(16)},
    // ArcherDamageUp2
    {.skillIdx = 88, .isPassive = true, .values = Linear(120, 180)},
    // IceStorm
    {.skillIdx = 89,
     .values = Linear(250, 430),
     .values2 = Constant(80),
     .durations = Linear(12, 15),
     .coolTimes = Constant(28),
     .costs = Linear(140, 170),
     .ranges = Constant(14)},
    // BlessOfChill
    {.skillIdx = 90, .isPassive = true, .values = Linear(200, 320)},
    // ThunderShot2
    {.skillIdx = 91, .values = Linear(1500, 2400), .coolTimes = Linear(10, 8.8), .costs = Linear(120, 150)},
    // SplashThunderAttack
    {.skillIdx = 92, .isPassive = true, .values = Linear(35, 65), .ranges = Linear(6, 12)},
    // Abysm
    {.skillIdx = 93,
     .values = Linear(40, 55),
     .values2 = Linear(1400, 2000),
     .coolTimes = Constant(20),
     .costs = Linear(120, 150)},
    // AncientGolem, and SummonOldGod, which no hero has
    {.skillIdx = 94, .isPassive = true, .values = Constant(1)},
    // ThornArmor
    {.skillIdx = 95,
     .values = Linear(60, 90),
     .values2 = Linear(80, 110),
     .durations = Constant(10),
     .coolTimes = Constant(24),
     .costs = Constant(140)},
    // ManaShield
    {.skillIdx = 96, .isPassive = true, .values = Linear(50, 86), .values2 = Linear(15, 21)},
    // DevilSword
    {.skillIdx = 97,
     .values = Linear(500, 800),
     .durations = Constant(12),
     .coolTimes = Constant(26),
     .costs = {140, 150, 160, 170, 180, 190, 100},
     .ranges = Constant(5)},
    // Vessel
    {.skillIdx = 98, .isPassive = true, .values = Linear(150, 210)},
    // SplashArrow4
    {.skillIdx = 99,
     .values = Linear(60, 180),
     .durations = Constant(16),
     .coolTimes = Constant(24),
     .costs = Linear(140, 170),
     .ranges = Constant(6)},
    // Multishot, which doesn't read this value: see MultiShotHeroBase
    {.skillIdx = 100, .isPassive = true, .values = Constant(6)},
    // Resurrection
    {.skillIdx = 101,
     .values = Constant(100),
     .durations = Linear(5, 8),
     .coolTimes = Constant(68),
     .costs = Constant(240)},
    // PrimordialForce, which reads no values
    {.skillIdx = 102, .isPassive = true},
    // Startail
    {.skillIdx = 103,
     .values = Linear(200, 350),
     .values2 = Constant(0.5),
     .durations = Linear(7, 10),
     .coolTimes = Constant(20),
     .costs = Linear(100, 160),
     .ranges = Constant(8)},
    // Recitation
    {.skillIdx = 104, .isPassive = true, .values = Linear(100, 160)},
    // Armageddon
    {.skillIdx = 105,
     .values = Linear(2000, 2600),
     .values2 = Constant(8),
     .values3 = Linear(250, 310),
     .coolTimes = {28, 27.5f, 26, 26.5f, 26, 25.5f, 25},
     .costs = Linear(150, 210),
     .ranges = Linear(18, 21)},
    // MageMaster, and FlameCloud, which no hero has
    {.skillIdx = 106, .isPassive = true, .values = Linear(140, 260)},
    // NewDeathlyLook, and DeathlyLook, which no hero has
    {.skillIdx = 107,
     .isPassive = true,
     .values = Linear(3, 4.2),
     .values2 = Constant(0.5),
     .values3 = Linear(100, 160),
     .ranges = Constant(10)},
    // KnightsOfDeath
    {.skillIdx = 108, .durations = Constant(20), .coolTimes = Constant(30), .costs = Constant(140)},
    // PheonixShot
    {.skillIdx = 109,
     .values = Linear(1800, 2400),
     .values2 = Linear(48, 57),
     .durations = Linear(8, 11),
     .coolTimes = Constant(14),
     .costs = Linear(120, 150)},
    // Discernment
    {.skillIdx = 110, .isPassive = true, .values = Linear(100, 160)},
    // BattleCry
    {.skillIdx = 111,
     .values = Linear(500, 800),
     .durations = Linear(6, 9),
     .coolTimes = Constant(25),
     .costs = Linear(100, 130)},
    // Inspiration
    {.skillIdx = 112, .isPassive = true, .values = Linear(25, 37)},
    // NewRailgun, and Railgun, which it casts
    {.skillIdx = 113, .isPassive = true, .values = Linear(300, 420), .values2 = {14, 14, 13, 13, 12, 12, 11}},
    // SupportingFire
    {.skillIdx = 114, .values = Linear(3000, 4200), .coolTimes = Constant(14), .costs = Linear(130, 190)},
    // DemonicEmpowerment
    {.skillIdx = 115,
     .values = {800, 860, 920, 980, 1060, 1100, 1200},
     .durations = Linear(11, 14),
     .coolTimes = Constant(18),
     .costs = Linear(130, 190)},
    // BodyBomb
    {.skillIdx = 116, .isPassive = true, .values = Linear(1000, 1600), .ranges = Constant(8)},
    // PoisonFog
    {.skillIdx = 117,
     .values = Linear(4, 6.4),
     .durations = Constant(6),
     .coolTimes = Linear(18, 15.6),
     .costs = Linear(70, 130),
     .ranges = Constant(10)},
    // PoisonMastery
    {.skillIdx = 118, .isPassive = true, .values = Linear(50, 80)},
    // BladeStorm
    {.skillIdx = 119,
     .values = Linear(350, 650),
     .durations = Linear(3, 4.2),
     .coolTimes = Constant(16),
     .costs = Linear(55, 145)},
    // PhysicalTraining
    {.skillIdx = 120, .isPassive = true, .values = Linear(10, 16)},
}};
// A skill's id is the index of its row, so new rows are added at the end.
static_assert(
    [] {
      // Runs in the compiler over the whole array, not just over the rows written above, and so
      // catches missing rows too. kSkillCount follows from the hero kinds: if it grows, the slots
      // without a row hold a default SkillData, whose skillIdx is 0. With one slot too many, index
      // 121 would find 0 and stop the build. A duplicate, a gap or a swap fails in the same way:
      // with rows 5 and 6 exchanged, index 5 finds 6. Surplus rows fail even earlier, as too many
      // initializers for the array.
      for (int index = 0; index < kSkillCount; ++index)
        if (kSkills[index].skillIdx != index) return false;
      // Reached only if each index matched, so the ids are unique and run from 0 to kSkillCount -
      // 1 without gaps. That also rules out deleting a row from the middle, since the later rows
      // would move down by one. The check covers the ids alone: a wrong number in a row, or a list
      // that is too short, still compiles.
      return true;
    }(),
    "Each row's skillIdx must be its index.");

}  // namespace

std::span<const SkillData, kSkillCount> SkillTable() { return kSkills; }

}  // namespace drask
