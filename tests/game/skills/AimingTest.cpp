// A finger taps a skill, presses on the field, moves, and lets go.
#include "content/units/EnemyRows.h"
#include "content/units/StageBossRows.h"
#include "content/units/UnitTemplates.h"
#include "engine/ui/Selectable.h"
#include "game/WholeGame.h"
#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillAiming.h"
#include "game/skills/SkillButtonBase.h"
#include "game/troops/FrontTroop.h"

namespace drask {
namespace {

class AimingTest : public WholeGame {
 protected:
  // Starts a day with a mage on the wall who has the skill FireStorm.
  void Begin() {
    GameData record = Day(60);
    record.castleLevel = record.frontTroopLevel = 60;
    HeroData& mage = record.heroDataList[kMage];
    mage.isHave = true;
    mage.placedIdx[0] = 0;
    Open(record);
    Press(hud->WaveStartBtn);
    ASSERT_TRUE(PassUntil(
        [&] { return battles->state() == Battle::State::SpawnEnd || !targets->spawnedMobList.empty(); }, 60));
    auto& skills = *FieldUnits::Instance().heroTroop[0]->Get<HeroSkills>();
    const ActiveSkill& fire = *FindActiveSkill("FireStorm");
    if (!skills.Find(fire)) skills.Learn(fire);
    skill = skills.Find(fire);
    mana().currentMp = 200;
  }
  CastleHpMpController& mana() { return *CastleManager::Instance()->hmController; }
  void StartAiming() {
    skill->CastSkill();
    ASSERT_TRUE(skillPanels->SkillMask->IsActive());
    ASSERT_EQ(mana().currentMp, 200) << "aiming costs no mana yet";
  }
  glm::vec2 ScreenPoint(float x, float y) { return glm::vec2(x, y) * interface().Screen(); }
  engine::Interface& interface() { return *engine::Interface::Instance(); }

  static constexpr int kMage = 45;
  SkillBase* skill = nullptr;
};

TEST_F(AimingTest, AnAimedSkillIsCastWhenTheFingerIsLifted) {
  Begin();
  StartAiming();
  interface().FingerDown(0, ScreenPoint(0.5f, 0.5f));
  Pass(1);
  ASSERT_TRUE(skillPanels->SkillIndicator->IsActive());
  EXPECT_FALSE(skillPanels->SkillPanelLeft->IsActive());
  const glm::vec3 first = skillPanels->SkillIndicator->Position();
  interface().FingerMove(0, ScreenPoint(0.6f, 0.55f));
  Pass(1);
  EXPECT_NE(skillPanels->SkillIndicator->Position(), first);
  interface().FingerUp(0, ScreenPoint(0.6f, 0.55f));
  EXPECT_EQ(mana().currentMp, 200 - skill->manaCost);
  EXPECT_TRUE(skill->isCool);
  EXPECT_FALSE(skillPanels->SkillMask->IsActive() || skillPanels->SkillIndicator->IsActive());
  EXPECT_TRUE(skillPanels->SkillPanelLeft->IsActive());
}

TEST_F(AimingTest, ASkillAimedAtASoldierDoesNotSelectHim) {
  Begin();
  int selected = 0;
  for (const auto& row : FrontTroop::Instance().frontTroop) {
    for (const engine::Object* soldier : row) {
      if (!soldier) continue;
      soldier->Get<engine::Selectable>()->onSelect.Add([&] { ++selected; });
      soldier->Get<engine::Selectable>()->onDeselect.Add([&] { --selected; });
    }
  }
  const auto tapSoldier = [&] {
    const glm::vec3 chest = FrontTroop::Instance().frontTroop[0][0]->Position() + glm::vec3(0, 1, 0);
    const glm::vec2 viewportPoint(views->MainCamera->ToViewport(chest, interface().Screen()));
    const glm::vec2 point = ScreenPoint(viewportPoint.x, 1 - viewportPoint.y);
    interface().FingerDown(0, point);
    interface().FingerUp(0, point);
  };
  tapSoldier();
  ASSERT_EQ(selected, 1) << "without a skill, a tap selects him, or a soldier in front of him";
  Pass(1);
  StartAiming();
  tapSoldier();
  EXPECT_TRUE(skill->isCool);
  EXPECT_EQ(selected, 0);
}

// The mark lies at the enemy's feet, after a click or a drag. The ground under the finger would be far behind
// a flyer.
TEST_F(AimingTest, TheMarkSnapsToAnEnemyThatTheSkillCanHit) {
  Begin();
  int flyingBoss = 0;
  while (!content::Flies(content::BossRowOf(flyingBoss).behaviour)) ++flyingBoss;
  const std::tuple<const engine::Template*, const char*, bool> cases[] = {
      {&content::EnemyTemplate(enemy::Conster, content::EnemyRole::Flyer), "BirdExplosion", true},
      {&content::EnemyTemplate(enemy::Conster, content::EnemyRole::Flyer), "FireStorm", false},
      {&content::BossTemplate(flyingBoss), "BirdExplosion", true},
      {&content::BossTemplate(flyingBoss), "FireStorm", true},
      {&content::BossTemplate(boss::ConsterKing), "ThunderShot", true},
      {&content::BossTemplate(boss::ConsterKing), "IceAge", false},
      {&content::StageBossTemplate(content::StageBoss::ThunderDragon), "CallMeteor", true},
  };
  auto& skills = *FieldUnits::Instance().heroTroop[0]->Get<HeroSkills>();
  for (const auto& [made, name, isAimedAt] : cases) {
    targets->MobListClear();
    engine::Object& enemy = world->pool.Spawn(*made, spawner->EnemyContainer, [&](engine::Object& unit) {
      const engine::Ray ray = *interface().ScreenRay(ScreenPoint(0.5f, 0.6f));
      unit.SetPosition(ray.origin - ray.direction * (ray.origin.y / ray.direction.y));
      unit.Get<StatController>()->level = 2000;  // survives the skill
      unit.Get<StatController>()->calculateStat();
    });
    enemy.Get<EnemyMoveController>()->SetEnabled(false);
    targets->AddEnemy(enemy);
    Pass(0.1f);
    if (!skills.Find(*FindActiveSkill(name))) skills.Learn(*FindActiveSkill(name));
    skill = skills.Find(*FindActiveSkill(name));
    const auto* body = enemy.Get<StatController>();
    const glm::vec2 viewportPoint(views->MainCamera->ToViewport(
        enemy.Position() + glm::vec3(0, body->flyHeight + body->height / 2, 0), interface().Screen()));
    const glm::vec2 chest = ScreenPoint(viewportPoint.x, 1 - viewportPoint.y);
    for (const bool isDragged : {false, true}) {
      mana().currentMp = 200;
      skill->ResetSkill();
      StartAiming();
      interface().FingerDown(0, isDragged ? ScreenPoint(0.3f, 0.6f) : chest);
      if (isDragged) interface().FingerMove(0, chest), Pass(0.05f);
      const glm::vec3 mark = skillPanels->SkillIndicator->Position(), feet = enemy.Position();
      const float off = glm::distance(glm::vec2(mark.x, mark.z), glm::vec2(feet.x, feet.z));
      interface().FingerUp(0, chest);
      EXPECT_EQ(off < 0.01f, isAimedAt) << name << " at " << enemy.name << ": " << off;
    }
    world->pool.Despawn(enemy);
  }
}

TEST_F(AimingTest, CancelledAimingCostsNoManaAndStartsNoCoolDown) {
  Begin();
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"over the interface",
       [&] {
         const glm::vec2 button = interface().ToScreen(hud->CommandHold->OwnWidget().Bounds().Middle());
         interface().FingerMove(0, button);
         interface().FingerUp(0, button);
       }},
      {"in the sky",
       [&] {
         const glm::vec2 sky = ScreenPoint(0.64f, 0.05f);  // between the plates at the top
         ASSERT_GT(interface().ScreenRay(sky)->direction.y, 0);
         interface().FingerMove(0, sky);
         interface().FingerUp(0, sky);
       }},
      {"without mana",
       [&] {
         mana().currentMp = 1, interface().FingerUp(0, ScreenPoint(0.5f, 0.5f)), mana().currentMp = 200;
       }},
      {"by Escape",
       [&] {
         interface().BackKey();
         interface().FingerUp(0, ScreenPoint(0.5f, 0.5f));
         EXPECT_FALSE(world->FindByName("Quit")) << "Escape only cancels the aiming";
       }},
      {"when the hero leaves",
       [&] {
         FieldUnits::Instance().heroTroop[0]->SetActive(false);
         interface().FingerUp(0, ScreenPoint(0.5f, 0.5f));
         FieldUnits::Instance().heroTroop[0]->SetActive(true);
       }},
      {"when the battle ends",
       [&] { Battles::Instance().GameOver(), interface().FingerUp(0, ScreenPoint(0.5f, 0.5f)), Pass(2); }},
  };
  for (const auto& [name, end] : ends) {
    StartAiming();
    interface().FingerDown(0, ScreenPoint(0.5f, 0.5f));
    Pass(1);
    end();
    EXPECT_EQ(mana().currentMp, 200) << name;
    EXPECT_FALSE(skill->isCool) << name;
    EXPECT_FALSE(skillPanels->SkillMask->IsActive() || skillPanels->SkillIndicator->IsActive()) << name;
  }
}

TEST_F(AimingTest, AnAutomaticCastEndsTheAimOfItsSkill) {
  for (const bool isHeld : {false, true}) {
    Begin();
    StartAiming();
    if (isHeld) interface().FingerDown(0, ScreenPoint(0.5f, 0.5f));
    ASSERT_TRUE(PassUntil([&] { return skill->AutoCast(); }, 30));
    EXPECT_FALSE(skillPanels->SkillMask->IsActive() || skillPanels->SkillIndicator->IsActive());
    EXPECT_TRUE(skillPanels->SkillPanelLeft->IsActive());
  }
}

TEST_F(AimingTest, EscapeClosesTheOptionsBeforeItCancelsTheAiming) {
  Begin();
  StartAiming();
  options->OpenOptions();
  interface().BackKey();
  EXPECT_FALSE(options->OptionPanel->IsActive());
  EXPECT_TRUE(skillPanels->SkillMask->IsActive());
  interface().BackKey();
  EXPECT_FALSE(skillPanels->SkillMask->IsActive());
  EXPECT_FALSE(world->FindByName("Quit"));
}

// The interface stays usable while the player aims, and a second tap on the skill's button ends the aiming.
TEST_F(AimingTest, ASecondTapOnASkillButtonCancelsTheAiming) {
  Begin();
  engine::Button* button = nullptr;
  for (const engine::Object* child : skillPanels->SkillPanelLeft->Children()) {
    button = child->Get<SkillButtonBase>()->button;
    if (button->object->FindChild("Icon")->Get<engine::Image>()->Sprite() ==
        engine::Picture(skill->Definition().icon))
      break;
  }
  ASSERT_TRUE(button);
  Pass(0.5f);  // the panel slides in
  const glm::vec2 position = interface().ToScreen(button->OwnWidget().Bounds().Middle());
  for (const int manaLeft : {200, 1}) {
    Press(button);
    ASSERT_TRUE(skillPanels->SkillMask->IsActive());
    mana().currentMp = manaLeft;  // other skills may have used it meanwhile
    interface().FingerDown(0, position);
    Pass(1);
    EXPECT_FALSE(skillPanels->SkillIndicator->IsActive());
    interface().FingerUp(0, position);
    Press(button);  // a double click
    EXPECT_FALSE(skillPanels->SkillMask->IsActive());
    EXPECT_FALSE(skill->isCool);
    Pass(0.5f);
  }
}

// A dead hero stays on the field for a moment. One of its skills cools down, the other lacks mana.
TEST_F(AimingTest, ADeadHerosSkillButtonsShowOnlyTheDeathImage) {
  Begin();
  auto& skills = *FieldUnits::Instance().heroTroop[0]->Get<HeroSkills>();
  skills.Learn(*FindActiveSkill("IceAge"));
  ASSERT_TRUE(PassUntil([&] { return skills.Target(); }, 30));
  skill->CastAt({0, 0, 40});
  AutoSkillHelper::Instance()->AutoSkillOn();
  mana().currentMp = 0;
  Pass(0.1f);
  skills.hpController->ForceDeath();
  Pass(0.6f);
  EXPECT_GE(skillPanels->SkillPanelLeft->ChildCount(), 2u);
  for (const engine::Object* child : skillPanels->SkillPanelLeft->Children()) {
    const auto& button = *child->Get<SkillButtonBase>();
    EXPECT_TRUE(button.DeathImage->object->IsActive());
    EXPECT_FALSE(button.SkillCoolImage->object->IsActive() || button.ManaLackImg->object->IsActive());
  }
}

}  // namespace
}  // namespace drask
