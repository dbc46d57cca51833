// Skills that hit the enemies around the hero, summon units, or revive dead ones.
#include "content/skills/SkillTemplates.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/units/TimedEffects.h"
#include "game/modes/Fields.h"
#include "game/skills/SkillsTest.h"
#include "game/skills/Summons.h"

namespace drask {
namespace {

class StrikesTest : public SkillsTest {
 protected:
  StrikesTest() { content::InstallSkillTemplates(); }
  static bool IsHurt(const Object& enemy) { return HpOf(enemy) < 1'000'000; }
  size_t SummonedCount() const { return battles->SummonedContainer->ChildCount(); }
};

TEST_F(StrikesTest, SkillsAroundTheHeroHitAndStunTheRightKindsOfEnemies) {
  struct Example {
    const char* skill;
    bool fly;
    bool isGroundHeld, isBossHeld;
  };
  const Example examples[] = {
      {"Clap", false, false, false},     {"StunClap", false, true, false},
      {"JumpClap", false, false, false}, {"RoarOfGiant", true, false, false},
      {"BattleCry", true, true, true},   {"SwordWind", true, false, false},
      {"BladeStorm", true, true, false}, {"MirrorImage", false, false, false},
  };
  for (const Example& example : examples) {
    Object& ground = Target(UnitNames::TAG_ENEMY, {0, 0, 10});
    Object& boss = Target(UnitNames::TAG_BOSS_ENEMY, {1, 0, 10});
    Object& flyer = Target(UnitNames::TAG_FLY_ENEMY, {-1, 0, 10});
    targets->MobListClear();
    for (Object* enemy : {&ground, &boss, &flyer}) targets->AddEnemy(*enemy);
    Run(0.1f);
    ASSERT_TRUE(Skill(example.skill).CastAt({})) << example.skill;
    Run(1.2f);
    EXPECT_TRUE(IsHurt(ground) && IsHurt(boss)) << example.skill;
    EXPECT_EQ(IsHurt(flyer), example.fly) << example.skill;
    EXPECT_EQ(!MayAct(ground, TimedEffects::MoveAction), example.isGroundHeld) << example.skill;
    EXPECT_EQ(!MayAct(boss, TimedEffects::MoveAction), example.isBossHeld) << example.skill;
    for (Object* enemy : {&ground, &boss, &flyer}) world->pool.Despawn(*enemy);
    Run(2);
  }
}

TEST_F(StrikesTest, RoarOfGiantHitsOnlyNearbyEnemiesInADungeon) {
  battles->Prepare<Battle>(Battle::State::Dungeon, fields::Dungeon());
  const glm::vec3 here = hero_->Position();
  const Object& near = Target(UnitNames::TAG_ENEMY, here + glm::vec3(0, 0, 50));
  const Object& far = Target(UnitNames::TAG_ENEMY, here + glm::vec3(0, 0, 65));
  ASSERT_TRUE(Skill("RoarOfGiant").CastAt({}));
  EXPECT_TRUE(IsHurt(near));
  EXPECT_FALSE(IsHurt(far));
}

TEST_F(StrikesTest, ASecondWhirlwindEndsTheFirst) {
  Object& enemy = Target(UnitNames::TAG_ENEMY, {0, 0, 9});
  const auto damageDuring = [&](float seconds) {
    const uint64_t before = HpOf(enemy);
    Run(seconds);
    return before - HpOf(enemy);
  };
  ASSERT_TRUE(Skill("WhirlWind3").CastAt({}));
  EXPECT_EQ(damageDuring(0.9f), 0u) << "the whirlwind starts after a delay";
  Run(0.2f);
  const uint64_t once = damageDuring(3);
  EXPECT_GT(once, 0u);
  Skill("WhirlWind3").ResetSkill();
  ASSERT_TRUE(Skill("WhirlWind3").CastAt({}));
  EXPECT_EQ(damageDuring(0.9f), 0u);
  Run(0.2f);
  EXPECT_EQ(damageDuring(3), once) << "the damage is that of one whirlwind";
  EXPECT_TRUE(MoverOf(*hero_).isWhirl);
  Run(9);
  EXPECT_FALSE(MoverOf(*hero_).isWhirl);
}

TEST_F(StrikesTest, TheSummonedLeaveAfterTheirTimeOrWithTheBattle) {
  ASSERT_TRUE(Skill("SummonSkeleton2").CastAt({}));
  Run(1);
  Skill("SummonSkeleton2").ResetSkill();
  ASSERT_TRUE(Skill("SummonSkeleton2").CastAt({}));
  EXPECT_EQ(SummonedCount(), 4u) << "the skeletons of two casts add up";
  ASSERT_TRUE(Skill("KnightsOfDeath").CastAt({}));
  EXPECT_EQ(SummonedCount(), 9u);
  Skill("KnightsOfDeath").ResetSkill();
  ASSERT_TRUE(Skill("KnightsOfDeath").CastAt({}));
  EXPECT_EQ(SummonedCount(), 9u) << "a second cast replaces the knights";
  Run(31);
  EXPECT_EQ(SummonedCount(), 0u);

  ASSERT_TRUE(Skill("MirrorImage").CastAt({}));
  EXPECT_EQ(SummonedCount(), 2u);
  battles->Prepare<Battle>().state = Battle::State::Clear;
  Run(0.1f);
  EXPECT_EQ(SummonedCount(), 0u);
}

// A summoned unit that has died stays dead, even when the soldiers are revived.
TEST_F(StrikesTest, ResurrectionRevivesSoldiersButNoSummonedUnits) {
  Object& falling = FrontSoldier(0, {3, 0, 6});
  Object& fallen = FrontSoldier(1, {5, 0, 6});
  ASSERT_TRUE(Skill("SummonSkeleton2").CastAt({}));
  Run(0.2f);
  fallen.Get<HPController>()->ForceDeath();
  Run(2);
  ASSERT_FALSE(fallen.IsActive());
  falling.Get<HPController>()->ForceDeath();
  battles->SummonedContainer->Child(0)->Get<HPController>()->ForceDeath();
  Run(0.2f);
  ASSERT_TRUE(Skill("Resurrection").CastAt({}));
  for (const Object* soldier : {&falling, &fallen}) {
    EXPECT_TRUE(soldier->IsActive());
    EXPECT_EQ(HpOf(*soldier), soldier->Get<HPController>()->totalHp);
    EXPECT_TRUE(soldier->Get<HPController>()->isInvincibility);
    EXPECT_TRUE(soldier->Get<engine::Animator>()->IsInState("Revive")) << "the soldier rises from the ground";
    EXPECT_FALSE(MayAct(*soldier, TimedEffects::MoveAction)) << "the soldier doesn't move while it rises";
  }
  Run(2);
  EXPECT_TRUE(MayAct(falling, TimedEffects::MoveAction) && MayAct(fallen, TimedEffects::MoveAction));
  EXPECT_TRUE(falling.IsActive() && !falling.Get<HPController>()->isDead);
  EXPECT_EQ(SummonedCount(), 1u) << "the skeleton that fell is gone, the other one fights on";
  Run(4);
  EXPECT_FALSE(falling.Get<HPController>()->isInvincibility);
  falling.Get<HPController>()->currentHp = 1;
  falling.SetActive(false);
  falling.SetActive(true);
  EXPECT_GT(HpOf(falling), 1u) << "the soldier has all its hit points in the next battle";
}

TEST_F(StrikesTest, DirivaFiresABeamWithEveryFourteenthShot) {
  constexpr int kDiriva = 79;
  Object& shooter = Hero(kDiriva, {0, 0, 6});
  MoverOf(shooter).SetEnabled(false);
  shooter.Get<HeroInfo>()->m_star = 1;
  Object& enemy = Target(UnitNames::TAG_ENEMY, {0, 0, 16});
  auto* attack = shooter.Get<DirivaAttack>();
  ASSERT_TRUE(attack && attack->onShot);
  for (int i = 0; i < 13; ++i) attack->onShot();
  Run(0.2f);
  EXPECT_FALSE(IsHurt(enemy));
  attack->onShot();
  Run(0.2f);
  EXPECT_TRUE(IsHurt(enemy));

  // With more stars, the beam needs fewer shots than were already counted.
  Run(3);
  for (int i = 0; i < 12; ++i) attack->onShot();
  shooter.Get<HeroInfo>()->m_star = 7;
  const uint64_t hpBefore = HpOf(enemy);
  attack->onShot();
  Run(0.2f);
  EXPECT_LT(HpOf(enemy), hpBefore);
}

}  // namespace
}  // namespace drask
