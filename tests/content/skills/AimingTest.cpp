// A finger taps a skill, presses on the field, moves, and lets go.
#include "game/WholeGame.h"
#include "game/castle/CastleManager.h"
#include "game/roster/TroopManager.h"
#include "game/skills/HeroSkills.h"
#include "game/skills/SkillAiming.h"
#include "game/skills/SkillButtonBase.h"

namespace drask {
namespace {

class AimingTest : public WholeGame {
 protected:
  // A mage on the wall, who knows a fire.
  void Begin() {
    GameData record = Day(60);
    record.castleLevel = 60;
    HeroData& mage = record.heroDataList[kMage];
    mage.isHave = true;
    mage.placedIdx[0] = 0;
    Open(record);
    Press(ui->WaveStartBtn);
    ASSERT_TRUE(PassUntil(
        [&] { return wave->state() == Battle::State::SpawnEnd || !wave->spawnedMobList.empty(); }, 60));
    auto& skills = *TroopManager::Instance()->heroTroop[0]->Get<HeroSkills>();
    const ActiveSkill& fire = *FindActiveSkill("FireStorm");
    if (!skills.Find(fire)) skills.Learn(fire);
    skill = skills.Find(fire);
    mana().currentMp = 200;
  }
  CastleHpMpController& mana() { return *CastleManager::Instance()->hmController; }
  void Arm() {
    skill->CastSkill();
    ASSERT_TRUE(ui->SkillMask->IsActive());
    ASSERT_EQ(mana().currentMp, 200) << "nothing is paid yet";
  }
  glm::vec2 At(float x, float y) { return glm::vec2(x, y) * fingers().Screen(); }
  engine::Interface& fingers() { return *engine::Interface::Instance(); }

  static constexpr int kMage = 45;
  SkillBase* skill = nullptr;
};

TEST_F(AimingTest, TheSkillFallsWhereTheFingerIsLifted) {
  Begin();
  Arm();
  fingers().FingerDown(0, At(0.5f, 0.5f));
  Pass(1);
  ASSERT_TRUE(ui->SkillIndicator->IsActive());
  EXPECT_FALSE(ui->SkillPanelLeft->IsActive());
  const glm::vec3 first = ui->SkillIndicator->Position();
  fingers().FingerMove(0, At(0.6f, 0.55f));
  Pass(1);
  EXPECT_NE(ui->SkillIndicator->Position(), first);
  fingers().FingerUp(0, At(0.6f, 0.55f));
  EXPECT_EQ(mana().currentMp, 200 - skill->manaCost);
  EXPECT_TRUE(skill->isCool);
  EXPECT_FALSE(ui->SkillMask->IsActive() || ui->SkillIndicator->IsActive());
  EXPECT_TRUE(ui->SkillPanelLeft->IsActive());
}

TEST_F(AimingTest, NothingIsPaidForAnAimThatEndsOtherwise) {
  Begin();
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"over the interface",
       [&] {
         const glm::vec2 button = fingers().ToScreen(ui->CommandHold->Place().Bounds().Middle());
         fingers().FingerMove(0, button);
         fingers().FingerUp(0, button);
       }},
      {"without mana",
       [&] { mana().currentMp = 1, fingers().FingerUp(0, At(0.5f, 0.5f)), mana().currentMp = 200; }},
      {"with the hero",
       [&] {
         TroopManager::Instance()->heroTroop[0]->SetActive(false);
         fingers().FingerUp(0, At(0.5f, 0.5f));
         TroopManager::Instance()->heroTroop[0]->SetActive(true);
       }},
      {"with the battle",
       [&] { WaveManager::Instance()->GameOver(), Pass(2), fingers().FingerUp(0, At(0.5f, 0.5f)); }},
  };
  for (const auto& [name, end] : ends) {
    Arm();
    fingers().FingerDown(0, At(0.5f, 0.5f));
    Pass(1);
    end();
    EXPECT_EQ(mana().currentMp, 200) << name;
    EXPECT_FALSE(skill->isCool) << name;
    EXPECT_FALSE(ui->SkillMask->IsActive() || ui->SkillIndicator->IsActive()) << name;
  }
}

// The interface stays usable while a skill is armed, and the button takes the aim back.
TEST_F(AimingTest, ASecondTapOnTheButtonCastsNothing) {
  Begin();
  engine::Button* button = nullptr;
  for (const engine::Object* child : ui->SkillPanelLeft->Children()) {
    button = child->Get<SkillButtonBase>()->button;
    if (button->object->FindChild("Icon")->Get<engine::Image>()->Sprite() ==
        engine::Picture(skill->Row().icon))
      break;
  }
  ASSERT_TRUE(button);
  Pass(0.5f);  // the panel slides in
  Press(button);
  ASSERT_TRUE(ui->SkillMask->IsActive());
  const glm::vec2 place = fingers().ToScreen(button->Place().Bounds().Middle());
  fingers().FingerDown(0, place);
  Pass(1);
  EXPECT_FALSE(ui->SkillIndicator->IsActive());
  fingers().FingerUp(0, place);
  EXPECT_FALSE(ui->SkillMask->IsActive());
  EXPECT_EQ(mana().currentMp, 200);
}

}  // namespace
}  // namespace drask
