// Skills that heroes cast: which units they hit, when, and that nothing is left over afterwards.
#include "game/skills/SkillsTest.h"

#include <set>

#include "content/units/EnemyRows.h"
#include "game/battle/defenders/ItemHandler.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/Buffs.h"

namespace drask {
namespace {

TEST_F(SkillsTest, FireStormHitsGroundEnemiesOnceASecondUntilItsHeroLeaves) {
  Object& enemy = Target(UnitNames::TAG_ENEMY, {0, 0, 20});
  Object& flyer = Target(UnitNames::TAG_FLY_ENEMY, {2, 0, 20});
  Object& far = Target(UnitNames::TAG_ENEMY, {0, 0, 35});
  Run(0.1f);
  const uint64_t whole = HpOf(flyer);
  ASSERT_TRUE(Skill("FireStorm").CastAt({0, 0, 20}));
  EXPECT_LT(HpOf(enemy), whole) << "the fire burns at once";
  EXPECT_THAT(HitsOn(enemy, 5), ::testing::ElementsAre(1, 2, 3));
  EXPECT_EQ(HpOf(flyer), whole);
  EXPECT_EQ(HpOf(far), whole);

  Skill("FireStorm").ResetSkill();
  ASSERT_TRUE(Skill("FireStorm").CastAt({0, 0, 20}));
  Run(0.5f);
  hero_->SetActive(false);
  EXPECT_THAT(HitsOn(enemy, 3), ::testing::IsEmpty());
  EXPECT_EQ(battles->SkillEffectContainer->ChildCount(), 0u);
}

// A tap on an enemy aims at it only if the skill can hit it: each skill's row says which kinds of enemies it
// hits.
TEST_F(SkillsTest, AimedSkillsHitExactlyTheirTargetKinds) {
  constexpr glm::vec3 kPosition{0, 0, 20};
  int flyingBoss = 0;
  while (!content::Flies(content::BossRowOf(flyingBoss).behaviour)) ++flyingBoss;
  const auto stand = [&](const engine::Template& made) {
    Object& enemy = Drask(made, kPosition, 1000);
    WalkerOf(enemy).SetEnabled(false);
    return &enemy;
  };
  std::set<std::string> stoppingSkills;
  for (const SkillFamily& family : SkillFamilies())
    for (const ActiveSkill& row : family) {
      if (row.aim == Aim::None || row.targetKinds == targetKinds::None || row.noHeroHasIt) continue;
      const std::pair<uint8_t, Object*> enemies[] = {
          {targetKinds::Ground, stand(content::EnemyTemplate(enemy::Conster))},
          {targetKinds::Boss, stand(content::BossTemplate(boss::ConsterKing))},
          {targetKinds::Boss, stand(content::BossTemplate(flyingBoss))},
          {targetKinds::Fly, stand(content::EnemyTemplate(enemy::Conster, content::EnemyRole::Flyer))}};
      Run(0.1f);
      ASSERT_TRUE(Skill(row.name).CastAt(kPosition)) << row.name;
      std::array<bool, std::size(enemies)> isStruck{};
      for (int i = 0; i < 70; ++i) {
        Run(0.1f);
        for (size_t e = 0; e < isStruck.size(); ++e) {
          const Object& enemy = *enemies[e].second;
          isStruck[e] |=
              HpOf(enemy) < enemy.Get<HitPoints>()->totalHp || WalkerOf(*enemies[e].second).IsFrozen();
          if (!MayAct(enemy, TimedEffects::MoveAction)) stoppingSkills.insert(row.name);
        }
      }
      for (size_t e = 0; e < isStruck.size(); ++e)
        EXPECT_EQ(isStruck[e], (row.targetKinds & enemies[e].first) != 0)
            << row.name << " " << enemies[e].second->name;
      for (const auto& [kind, enemy] : enemies) world->pool.Despawn(*enemy);
      Run(10);
    }
  EXPECT_THAT(stoppingSkills, ::testing::ElementsAre("HellFire", "IceAge"));
}

TEST_F(SkillsTest, EachSkillDamagesAndStopsTheRightKindsOfEnemies) {
  struct Example {
    const char* skill;
    bool ground, boss, fly;  // which enemies lose hit points
    bool isGroundHeld, isBossHeld, isFlyerHeld;
  };
  const Example examples[] = {
      {"HellFire", true, true, false, true, false, false},
      {"BirdExplosion", false, true, true, false, false, false},
      {"IceAge", false, false, false, true, false, false},
      {"IceAll", true, true, true, true, false, true},
      {"ArrowRain", true, true, true, false, false, false},
      {"CallMeteor", true, true, false, false, false, false},
      {"ThunderShot", true, true, true, false, false, false},
  };
  for (const Example& example : examples) {
    Object& ground = Target(UnitNames::TAG_ENEMY, {0, 0, 20});
    Object& boss = Target(UnitNames::TAG_BOSS_ENEMY, {2, 0, 20});
    Object& flyer = Target(UnitNames::TAG_FLY_ENEMY, {-2, 0, 20});
    WalkerOf(boss).isBoss = true;
    targets->MobListClear();
    for (Object* enemy : {&ground, &boss, &flyer}) targets->AddEnemy(*enemy);
    Run(0.1f);
    ASSERT_TRUE(Skill(example.skill).CastAt({0, 0, 20})) << example.skill;
    Run(1.8f);
    const auto isHurt = [&](const Object& enemy) { return HpOf(const_cast<Object&>(enemy)) < 1'000'000; };
    const auto isHeld = [](const Object& enemy) { return !MayAct(enemy, TimedEffects::MoveAction); };
    EXPECT_EQ(isHurt(ground), example.ground) << example.skill;
    EXPECT_EQ(isHurt(boss), example.boss) << example.skill;
    EXPECT_EQ(isHurt(flyer), example.fly) << example.skill;
    EXPECT_EQ(isHeld(ground), example.isGroundHeld) << example.skill;
    EXPECT_EQ(isHeld(boss), example.isBossHeld) << example.skill;
    EXPECT_EQ(isHeld(flyer), example.isFlyerHeld) << example.skill;
    for (Object* enemy : {&ground, &boss, &flyer}) enemy->Get<EnemyHpController>()->Suicide();
  }
}

TEST_F(SkillsTest, ItemsReduceManaCostAndCoolDownOnlyToALimit) {
  auto& items = *hero_->Get<ItemHandler>();
  struct Example {
    float quicker, cheaper;
    float coolTime;
    int cost;
  };
  for (const Example& example :
       {Example{0, 0, 15, 35}, {20, 15, 12, 30}, {70, 0, 7.5f, 35}, {0, 80, 15, 7}, {0, 95, 15, 7}}) {
    items.coolDownPercent = example.quicker;
    items.costDownPercent = example.cheaper;
    SkillBase& skill = Skill("FireStorm");
    skill.UpdateSkillValue();
    skill.UpdateSkillValue();  // a second call changes nothing
    EXPECT_FLOAT_EQ(skill.coolTime, example.coolTime);
    EXPECT_EQ(skill.manaCost, example.cost);
  }
}

TEST_F(SkillsTest, ABoostIsTakenBackExactlyHoweverItEnds) {
  Object& friendly = FrontSoldier(0, {3, 0, 6});
  Run(0.1f);
  auto& stats = *friendly.Get<StatController>();
  const UnitStats before = stats;
  Cast cast;
  cast.skill = FindActiveSkill("FireStorm");
  cast.hero = hero_;
  cast.duration = 2;
  const auto give = [&] { GiveBuff(cast, friendly, {{&UnitStats::bonusArmorPercent, 33.3f}}); };
  give();
  Run(1);
  give();  // the boost's two seconds begin again
  EXPECT_FLOAT_EQ(stats.bonusArmorPercent, 33.3f);
  Run(1.5f);
  EXPECT_FLOAT_EQ(stats.bonusArmorPercent, 33.3f);
  Run(1);
  EXPECT_EQ(static_cast<UnitStats&>(stats), before);
  give();
  hero_->SetActive(false);
  Run(0.1f);
  EXPECT_EQ(static_cast<UnitStats&>(stats), before) << "the boost ends when its hero leaves";
}

TEST_F(SkillsTest, AutomaticCastsWaitForASuitableEnemy) {
  struct Example {
    const char* skill;
    engine::Tag enemy;
    float away;
    bool isCast;
  };
  const Example examples[] = {
      {"Clap", UnitNames::TAG_ENEMY, 5, true},
      {"Clap", UnitNames::TAG_ENEMY, 20, false},
      {"Clap", UnitNames::TAG_FLY_ENEMY, 5, false},
      {"BirdExplosion", UnitNames::TAG_ENEMY, 20, false},
      {"BirdExplosion", UnitNames::TAG_FLY_ENEMY, 20, true},
      {"FireStorm", UnitNames::TAG_BUILDING_ENEMY, 20, false},
      {"PoisonFog", UnitNames::TAG_BUILDING_ENEMY, 20, true},
      {"SandWave", UnitNames::TAG_ENEMY, 25, true},
      {"SandWave", UnitNames::TAG_BUILDING_ENEMY, 5, false},
      {"RemoveEnemy", UnitNames::TAG_BOSS_ENEMY, 5, false},
      {"RemoveEnemy", UnitNames::TAG_FLY_ENEMY, 80, true},
      {"AllHeal", UnitNames::TAG_BUILDING_ENEMY, 20, true},
      {"MirrorImage", UnitNames::TAG_FLY_ENEMY, 20, true},
  };
  for (const Example& example : examples) {
    Object& enemy = Target(example.enemy, hero_->Position() + glm::vec3(0, 0, example.away));
    targets->MobListClear();
    targets->AddEnemy(enemy);
    Run(0.1f);
    MoverOf(*hero_).target = &enemy;
    SkillBase& skill = Skill(example.skill);
    skill.ResetSkill();
    EXPECT_EQ(skill.AutoCast(), example.isCast) << example.skill << ", " << example.enemy.Name();
    world->pool.Despawn(enemy);
    Run(3);
  }
}

TEST_F(SkillsTest, AutomaticCastsComeOneByOneAndNeedATargetAndMana) {
  Object& enemy = Target(UnitNames::TAG_ENEMY, {0, 0, 20});
  Run(3);  // until the heroes are placed
  units->heroTroop[0] = hero_;
  SkillBase &first = Skill("FireStorm"), &second = Skill("IceAll");
  AutoSkillHelper& helper = *AutoSkillHelper::Instance();
  helper.AutoSkillOn();
  Run(1);
  EXPECT_TRUE(first.isReady && second.isReady) << "no skill is cast without a target";
  MoverOf(*hero_).target = &enemy;
  EXPECT_TRUE(RunUntil([&] { return first.isCool; }, 1));
  EXPECT_FALSE(second.isCool);
  EXPECT_TRUE(RunUntil([&] { return second.isCool; }, 0.7f));
  EXPECT_LT(HpOf(enemy), 1'000'000u);
  castle->hmController->currentMp = 10;
  EXPECT_FALSE(RunUntil([&] { return castle->hmController->currentMp != 10; }, 20));
}

}  // namespace
}  // namespace drask
