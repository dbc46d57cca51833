// The passive skills of heroes: for themselves, for the whole army, and at the moment of their death.
#include "../WholeGame.h"
#include "content/units/UnitTemplates.h"
#include "engine/object/Show.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/modes/Expedition.h"
#include "game/roster/Arrangement.h"
#include "game/skills/AdBonuses.h"
#include "game/skills/SkillController.h"
#include "game/stats/SkillTable.h"

namespace drask {
namespace {

using engine::Object;
using engine::Ref;

struct Placed {
  int hero, star = 1;
};

class PassivesTest : public WholeGame {
 protected:
  // Starts a game with these heroes: up to four on the castle's wall, and up to four on the field.
  void Field(std::initializer_list<Placed> wall, std::initializer_list<Placed> field, int day = 60) {
    GameData record = Day(day);
    record.castleLevel = 200;
    record.frontTroopLevel = 60;
    record.castleTroopLevel = 60;
    record.isGetSoul1 = true;
    record.userLevel = 500;
    int slot = 0;
    const auto add = [&](const Placed& placed) {
      HeroData& hero = record.heroDataList.Items()[placed.hero];
      hero.isHave = true;
      hero.star = placed.star;
      hero.placedIdx[0] = slot++;
    };
    for (const Placed& placed : wall) add(placed);
    slot = 4;
    for (const Placed& placed : field) add(placed);
    Open(record);
    units = &FieldUnits::Instance();
  }
  void StartBattle() {
    Press(hud->WaveStartBtn);
    Pass(1);
  }
  template <class T>
  T& Part(int slot) {
    return *units->heroTroop[slot]->Get<T>();
  }
  StatController& Stat(int slot) { return Part<StatController>(slot); }
  static StatController& First(const Ref<Object>& container) {
    return *container->Child(0)->Get<StatController>();
  }
  EnemyHpController& Enemy(const Object& near, const char* tag) {
    Object& enemy =
        world->pool.Spawn(content::EnemyTemplate(enemy::Conster), spawner->EnemyContainer, [&](Object& o) {
          o.tag = tag;
          o.SetPosition(near.Position() + glm::vec3(1, 0, 1));
          o.Get<StatController>()->level = 2000;
        });
    enemy.Get<StatController>()->statControllerUpdate();
    return *enemy.Get<EnemyHpController>();
  }

  FieldUnits* units = nullptr;
};

TEST_F(PassivesTest, EachHeroGetsTheValuesOfItsPassiveSkills) {
  constexpr int kTarion = 17, kStone = 11, kThunder = 33, kSnowDragon = 32, kPoleon = 62, kSlark = 5,
                kHector = 34;
  Field({{kThunder, 4}, {kSnowDragon, 7}, {kPoleon, 3}},
        {{kTarion, 7}, {kStone, 1}, {kSlark, 7}, {kHector, 2}});
  for (int i = 0; i < 3; ++i)
    SkillController::Instance()->CheckPassiveSkill();  // repeated calls change nothing

  const auto table = [](int skill) { return SkillTable()[skill]; };
  EXPECT_EQ(Stat(4).AsUpPercent, table(17).values[6]);
  EXPECT_EQ(Part<Attack>(5).deArmorPercent, table(11).values[0]);
  EXPECT_EQ(Stat(6).bonusAttackDamagePercent, table(5).values[6] - 100);
  EXPECT_EQ(Part<Attack>(6).splashRange, table(5).ranges[6]);
  EXPECT_TRUE(Part<Attack>(7).isWhirlWind2);
  EXPECT_EQ(Part<Attack>(0).hitMpCastle41, std::lrint(table(41).values[3]));
  EXPECT_EQ(Part<Attack>(1).shotTraits.slowPercent, table(39).values[6]);
  EXPECT_EQ(Stat(2).birdBonusDamagePercent, table(81).values[2] - 100);
}

TEST_F(PassivesTest, MeleePassivesReachFieldHeroesAndSoldiersButNoSouls) {
  constexpr int kGuanYu = 37;  // raises the damage of all melee units
  Field({{43}}, {{kGuanYu, 2}});
  StartBattle();
  const float bonus = SkillTable()[48].values[1];
  EXPECT_EQ(Stat(4).TankerBonusDamageValue, bonus);
  EXPECT_EQ(First(units->TroopContainer).TankerBonusDamageValue, bonus);
  EXPECT_EQ(Stat(0).TankerBonusDamageValue, 0);
  EXPECT_EQ(First(units->CastleTroopContainer).TankerBonusDamageValue, 0);
  EXPECT_EQ(units->soulTroop[0]->Get<StatController>()->TankerBonusDamageValue, 0);
}

TEST_F(PassivesTest, AWallHeroInAConquestHasMeleePassivesFromTheStart) {
  constexpr int kGuanYu = 37;
  Field({{43}}, {{kGuanYu, 2}});
  PrepareStage({StageKind::Conquest, 1});
  const float damage = Stat(0).finalDamage;
  EXPECT_EQ(Stat(0).TankerBonusDamageValue, SkillTable()[48].values[1]);
  SkillController::Instance()->CheckPassiveSkill();
  EXPECT_EQ(Stat(0).finalDamage, damage) << "a repeated call changes nothing";
}

TEST_F(PassivesTest, AFallenSoulIsBackInTheCastleView) {
  Field({}, {});
  StartBattle();
  ASSERT_TRUE(units->soulTroop[0]);
  units->soulTroop[0]->Get<HPController>()->ForceDeath();
  Pass(2);
  ASSERT_FALSE(units->soulTroop[0]);
  battles->QuitWave();
  Pass(1);
  ASSERT_TRUE(units->soulTroop[0]);
  EXPECT_TRUE(units->soulTroop[0]->IsActive());
}

TEST_F(PassivesTest, TheAncientGolemExistsOnlyWhileItsHeroIsPlaced) {
  constexpr int kQuantum = 69;
  Field({{kQuantum, 3}}, {});
  SkillController& team = *SkillController::Instance();
  ASSERT_TRUE(team.ancientGolem);
  EXPECT_EQ(team.ancientGolem->Get<StatController>()->star, 3);
  const size_t crowd = units->HeroContainer->ChildCount();
  team.CheckPassiveSkill();
  EXPECT_EQ(units->HeroContainer->ChildCount(), crowd) << "a repeated call adds no second golem";

  Arrangement::Instance().HeroPositionNum = 0;
  Arrangement::Instance().UnarrangeHero();
  EXPECT_FALSE(team.ancientGolem);
}

// A summoned golem stays on the field and isn't healed.
TEST_F(PassivesTest, AnAdBonusDuringABattleChangesOnlyTheDamage) {
  constexpr int kQuantum = 69;
  Field({{kQuantum, 3}}, {{0}});
  StartBattle();
  const Ref<Object> golem = SkillController::Instance()->ancientGolem;
  ASSERT_TRUE(golem);
  auto& health = *golem->Get<HPController>();
  health.GetTrueDamage(static_cast<float>(health.totalHp / 2));
  const uint64_t hpLeft = health.currentHp;
  const float damage = Stat(4).finalDamage;
  const size_t icons = skillPanels->SkillIconContainer->ChildCount();

  AdBonuses& bonuses = AdBonuses::Instance();
  bonuses.StartBonusAdDamage();
  EXPECT_GT(Stat(4).finalDamage, damage);
  EXPECT_EQ(skillPanels->SkillIconContainer->ChildCount(), icons + 1);
  bonuses.adDamageTimer = 1;
  Pass(1.2f);
  EXPECT_EQ(Stat(4).finalDamage, damage);
  EXPECT_EQ(skillPanels->SkillIconContainer->ChildCount(), icons);
  ASSERT_TRUE(golem) << "the golem stays on the field";
  EXPECT_LE(health.currentHp, hpLeft);
}

TEST_F(PassivesTest, LastPowerLetsAKilledHeroFightOnForSomeSeconds) {
  constexpr int kShurac = 3;
  Field({}, {{kShurac, 1}});
  StartBattle();
  auto& hp = Part<HPController>(4);
  const float speed = Stat(4).finalMoveSpeed, damage = Stat(4).finalDamage;
  hp.GetTrueDamage(1e12f);
  EXPECT_EQ(hp.currentHp, 0u);
  Pass(2.5f);  // a dead unit would have disappeared by now
  ASSERT_TRUE(units->heroTroop[4]->IsActive());
  EXPECT_FALSE(hp.isDead);
  EXPECT_GT(Stat(4).finalDamage, damage);
  const uint64_t hpLeft = hp.currentHp;
  hp.GetTrueDamage(1e12f);
  EXPECT_EQ(hp.currentHp, hpLeft);

  Pass(SkillTable()[3].durations[0] - 2.4f);
  EXPECT_TRUE(hp.isDead);
  EXPECT_EQ(Stat(4).finalMoveSpeed, speed);
  EXPECT_EQ(Stat(4).finalDamage, damage);
  Pass(2);
  EXPECT_FALSE(units->heroTroop[4]->IsActive()) << "the skill works only once in a life";
}

TEST_F(PassivesTest, BombDeathDamagesOnlyGroundEnemies) {
  constexpr int kDokki = 2;
  Field({}, {{kDokki, 1}});
  StartBattle();
  const Object& hero = *units->heroTroop[4];
  for (const auto* others : {&units->TroopContainer, &units->CastleTroopContainer, &units->TowerContainer})
    engine::Hide(*others);
  EnemyHpController &ground = Enemy(hero, "Enemy"), &flyer = Enemy(hero, "FlyEnemy");
  Pass(0.1f);
  Part<HPController>(4).ForceDeath();
  const auto blast = static_cast<uint64_t>(Stat(4).groundDamage * SkillTable()[2].values[0] * 0.01f);
  const uint64_t whole = ground.currentHp, high = flyer.currentHp;
  Pass(1.2f);
  EXPECT_GE(whole - ground.currentHp, blast);
  EXPECT_LT(high - flyer.currentHp, blast);
}

TEST_F(PassivesTest, SelfInvincibilityLastsForAPartOfEveryTenSeconds) {
  constexpr int kKai = 8;
  Field({}, {{kKai, 7}}, 1);
  const auto& hp = Part<HPController>(4);
  for (int i = 0; i < 3; ++i) SkillController::Instance()->CheckPassiveSkill();
  int safe = 0;
  for (int i = 0; i < 400; ++i) {
    Pass(0.05f);
    safe += hp.isInvincibility;
  }
  EXPECT_NEAR(static_cast<float>(safe) * 0.05f, 2 * SkillTable()[8].durations[6], 0.3f);
}

}  // namespace
}  // namespace drask
