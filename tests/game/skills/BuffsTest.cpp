// Temporary boosts: a unit loses exactly what it got, however the boost ends.
#include "../WholeGame.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/units/TimedEffects.h"
#include "game/castle/CastleManager.h"
#include "game/skills/HeroSkills.h"

namespace drask {
namespace {

using engine::Object;

class BuffsTest : public WholeGame {
 protected:
  static constexpr int kField = 4;  // the first slot in front of the gate

  // Starts a battle with this hero and the soldiers, and returns the hero.
  Object& Caster(int heroIdx, int slot = kField) {
    GameData record = Day(60);
    record.castleLevel = 200;
    record.frontTroopLevel = record.castleTroopLevel = 60;
    HeroData& hero = record.heroDataList.Items()[heroIdx];
    hero.isHave = true;
    hero.star = 7;
    hero.level = 500;  // too strong to be killed
    hero.placedIdx[0] = slot;
    Open(record);
    Press(hud->WaveStartBtn);
    Pass(1);
    units = &FieldUnits::Instance();
    return *units->heroTroop[slot];
  }
  // Casts the hero's skill, without waiting for mana or the cool-down.
  void Cast(Object& hero, int times = 1) {
    SkillBase& skill = *hero.Get<HeroSkills>()->Skills().front();
    for (int i = 0; i < times; ++i) {
      CastleManager::Instance()->hmController->currentMp = 100'000;
      skill.ResetSkill();
      skill.CastSkill();
      Pass(0.5f);
    }
  }
  UnitStats Soldier(size_t index = 0) const {
    return *units->TroopContainer->Child(index)->Get<StatController>();
  }

  FieldUnits* units = nullptr;
};

TEST_F(BuffsTest, ASecondCastOnlyRestartsTheBuffsDuration) {
  constexpr int kDeepKnight = 6;
  Object& hero = Caster(kDeepKnight);
  const UnitStats before = Soldier();
  Cast(hero);
  const UnitStats once = Soldier();
  EXPECT_GT(once.finalMoveSpeed, before.finalMoveSpeed);
  Pass(10);
  Cast(hero, 3);
  EXPECT_TRUE(Soldier() == once);
  EXPECT_EQ(skillPanels->SkillIconContainer->ChildCount(), 1u);
  Pass(10);  // the first cast would have ended by now
  EXPECT_TRUE(Soldier() == once);
  Pass(8);
  EXPECT_TRUE(Soldier() == before);
  EXPECT_EQ(skillPanels->SkillIconContainer->ChildCount(), 0u);
}

TEST_F(BuffsTest, ADeadHerosBuffEndsOnlyOnUnitsThatHadIt) {
  constexpr int kBulk = 25;
  Object& hero = Caster(kBulk);
  Object& late = *units->TroopContainer->Child(1);
  late.SetActive(false);
  const UnitStats before = Soldier();
  Cast(hero);
  EXPECT_GT(Soldier().finalArmor, before.finalArmor);
  late.SetActive(true);
  late.Get<StatController>()->bonusArmorPercent = 20;  // from another source
  hero.Get<HPController>()->ForceDeath();
  Pass(2);
  EXPECT_TRUE(Soldier() == before);
  EXPECT_EQ(Soldier(1).bonusArmorPercent, 20);
}

TEST_F(BuffsTest, AHeroShootsItsOwnArrowsAgainAfterABuff) {
  constexpr int kSaurus = 27;
  Object& hero = Caster(kSaurus, 0);
  const auto& attack = *hero.Get<Attack>();
  const engine::Template* ownArrow = attack.Bullet;
  Cast(hero, 2);
  EXPECT_NE(attack.Bullet, ownArrow);
  Pass(9);
  EXPECT_NE(attack.Bullet, ownArrow) << "the second cast restarted the duration";
  Pass(2);
  EXPECT_EQ(attack.Bullet, ownArrow);
}

TEST_F(BuffsTest, AGrowthBuffEnlargesTheHeroOnceAndIsUndone) {
  constexpr int kAshes = 39;
  Object& hero = Caster(kAshes);
  const float ownSize = hero.LocalScale().x;
  Cast(hero, 4);
  EXPECT_FLOAT_EQ(hero.LocalScale().x, ownSize * 1.5f);
  Pass(18);
  EXPECT_FLOAT_EQ(hero.LocalScale().x, ownSize);
  Cast(hero, 2);
  hero.SetActive(false);
  EXPECT_FLOAT_EQ(hero.LocalScale().x, ownSize);
}

}  // namespace
}  // namespace drask
