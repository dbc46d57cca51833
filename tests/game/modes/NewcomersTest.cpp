// Who comes for the first time is shown whole, beside the panel that tells of him.
#include "content/units/UnitTemplates.h"
#include "engine/look/Camera.h"
#include "game/WholeGame.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/modes/NewcomerPanels.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using namespace engine;

class NewcomersTest : public WholeGame {
 protected:
  void ExpectSeen(const Template& unit, Object* eye, float lowest, const std::string& name) {
    constexpr float kHighest = 0.88f;  // the day and the hit points stand above
    const glm::vec3 place = spawner->SpawnGroundPosition.front();
    ui->FitNewcomers({{{&unit}}}, place);
    Camera& camera = *ui->MainCamera;
    camera.object->SetPosition(eye->Position());
    camera.object->SetRotation(eye->Rotation());
    const auto& body = *world->pool.Prototype(unit).Get<StatController>();
    const glm::vec3 feet = place + glm::vec3(0, body.flyHeight, 0),
                    head = feet + glm::vec3(0, body.height, 0);
    EXPECT_LT(camera.ToViewport(head, {1280, 720}).y, kHighest) << name;
    EXPECT_GT(camera.ToViewport(feet, {1280, 720}).y, lowest) << name;
  }
};

TEST_F(NewcomersTest, EverybodyIsShownFromHeadToFoot) {
  Open();
  Object* enemyEyes[] = {ui->EnemyZoomPos0, ui->EnemyZoomPosAir, ui->BigEnemyZoomPos};
  Object* kingEyes[] = {ui->KingEnemyZoomPos, ui->KingEnemyZoomPosAir, ui->RaidEnemyZoomPos};
  constexpr float kButtons = 0.15f, kNameOfAKing = 0.3f;
  for (size_t i = 0; i < ui->enemyDatas.size(); ++i)
    ExpectSeen(content::EnemyTemplate(static_cast<int>(i)), enemyEyes[ui->enemyDatas[i].camera], kButtons,
               std::string(ui->enemyDatas[i].name));
  for (size_t i = 0; i < ui->bossDatas.size(); ++i)
    ExpectSeen(content::BossTemplate(static_cast<int>(i)), kingEyes[ui->bossDatas[i].camera], kNameOfAKing,
               std::string(ui->bossDatas[i].name));
}

// Day 10 begins with a king on show.
TEST_F(NewcomersTest, TheChosenViewComesBackAfterAKing) {
  for (const float when : {0.1f, 1.1f, 2.5f, 3.1f, 4.5f}) {
    Open(10);
    Press(ui->WaveStartBtn);
    Pass(when);
    ui->ViewBtn1->Click();
    Pass(8 - when);
    const glm::vec3 wide = ui->FightZoomPos_3[CastleManager::Instance()->castleCameraLevel]->Position();
    EXPECT_LT(glm::distance(ui->MainCamera->object->Position(), wide), 0.01f) << when;
    EXPECT_NEAR(ui->MainCamera->fieldOfView, 48, 0.01f) << when;
    EXPECT_EQ(ui->ViewBtn1->object->GetInChildren<Label>()->Text(), Lang::Get().view2()) << when;
  }
}

}  // namespace
}  // namespace drask
