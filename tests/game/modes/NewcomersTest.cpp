// Who comes for the first time is shown whole, beside the panel that tells of him.
#include "content/units/UnitTemplates.h"
#include "engine/look/Camera.h"
#include "game/WholeGame.h"
#include "game/battle/units/StatController.h"
#include "game/modes/NewcomerPanels.h"

namespace drask {
namespace {

using namespace engine;

class NewcomersTest : public WholeGame {
 protected:
  void ExpectSeen(const Template& unit, Object* eye, float lowest, const std::string& name) {
    constexpr float kHighest = 0.88f;  // the day and the hit points stand above
    const glm::vec3 place = wave->SpawnGroundPosition.front();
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

}  // namespace
}  // namespace drask
