// An enemy that appears for the first time is completely visible beside the panel that describes it.
#include "content/units/UnitTemplates.h"
#include "engine/look/Camera.h"
#include "game/WholeGame.h"
#include "game/battle/units/StatController.h"
#include "game/castle/CastleManager.h"
#include "game/modes/NewEnemyPanels.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

using namespace engine;

class NewcomersTest : public WholeGame {
 protected:
  void ExpectSeen(const Template& unit, Object* eye, float lowest, const std::string& name) {
    constexpr float kHighest = 0.88f;  // above it, the day and the hit-point bar are shown
    const glm::vec3 position = spawner->SpawnGroundPosition.front();
    NewEnemyPanels::Instance().MoveCameraAnchors({{{&unit}}}, position);
    Camera& camera = *views->MainCamera;
    camera.object->SetPosition(eye->Position());
    camera.object->SetRotation(eye->Rotation());
    const auto& body = *world->pool.Prototype(unit).Get<StatController>();
    const glm::vec3 feet = position + glm::vec3(0, body.flyHeight, 0),
                    head = feet + glm::vec3(0, body.height, 0);
    EXPECT_LT(camera.ToViewport(head, {1280, 720}).y, kHighest) << name;
    EXPECT_GT(camera.ToViewport(feet, {1280, 720}).y, lowest) << name;
  }
};

TEST_F(NewcomersTest, NewEnemiesAreShownFromHeadToFoot) {
  Open();
  Object* enemyEyes[] = {views->EnemyZoomPos0, views->EnemyZoomPosAir, views->BigEnemyZoomPos};
  Object* bossEyes[] = {views->KingEnemyZoomPos, views->KingEnemyZoomPosAir, views->RaidEnemyZoomPos};
  constexpr float kButtons = 0.15f, kNameOfABoss = 0.3f;
  for (size_t i = 0; i < NewEnemyPanels::Instance().enemyDatas.size(); ++i)
    ExpectSeen(content::EnemyTemplate(static_cast<int>(i)),
               enemyEyes[NewEnemyPanels::Instance().enemyDatas[i].introCamera], kButtons,
               std::string(NewEnemyPanels::Instance().enemyDatas[i].name));
  for (size_t i = 0; i < NewEnemyPanels::Instance().bossDatas.size(); ++i)
    ExpectSeen(content::BossTemplate(static_cast<int>(i)),
               bossEyes[NewEnemyPanels::Instance().bossDatas[i].introCamera], kNameOfABoss,
               std::string(NewEnemyPanels::Instance().bossDatas[i].name));
}

// Day 10 begins by presenting a boss. After 4.05 seconds, the camera sets off for the fight.
TEST_F(NewcomersTest, TheChosenCameraViewReturnsAfterABossIntroduction) {
  for (const float when : {0.1f, 1.1f, 2.5f, 3.1f, 4.05f, 4.5f}) {
    Open(10);
    Press(hud->WaveStartBtn);
    Pass(when);
    hud->ViewBtn1->Click();
    Pass(8 - when);
    const glm::vec3 wide = views->FightZoomPos_3[CastleManager::Instance()->castleCameraLevel]->Position();
    EXPECT_LT(glm::distance(views->MainCamera->object->Position(), wide), 0.01f) << when;
    EXPECT_NEAR(views->MainCamera->fieldOfView, 48, 0.01f) << when;
    EXPECT_EQ(hud->ViewBtn1->object->GetInChildren<Label>()->Text(), Lang::Get().view2()) << when;
  }
}

}  // namespace
}  // namespace drask
