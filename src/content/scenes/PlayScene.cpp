// The play scene: castle, battlefield, town and panels.
#include "content/army/BuildArmy.h"
#include "content/boxes/BuildBoxHall.h"
#include "content/castle/BuildCastle.h"
#include "content/panels/Panels.h"
#include "content/scenes/Battlefield.h"
#include "content/scenes/Scenes.h"
#include "content/skills/SkillTemplates.h"
#include "content/town/BuildTown.h"
#include "content/valley/DailyWeather.h"
#include "content/valley/Land.h"
#include "content/waves/FieldCheck.h"
#include "engine/look/Camera.h"
#include "engine/storage/Log.h"
#include "game/castle/CastleManager.h"
#include "game/offers/AdMediationHelper.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/SocialHelper.h"
#include "game/session/DataController.h"
#include "game/session/GameManager.h"
#include "game/session/OptionPanel.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/ui/BlurRenderer.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

// Where the camera stands to present a new enemy. NewEnemyPanels changes the position to suit the enemy, but
// keeps the direction.
struct ZoomView {
  SceneRef<Object>* refToSet;
  glm::vec3 position;
};

void AddMainCameraAndZoomViews(Object& root) {
  CameraViews& views = CameraViews::Instance();
  Object& camera = root.AddChild("MainCamera");
  views.MainCamera = camera.Add<Camera>();
  GameManager::Instance()->MainCamera = camera;
  const ZoomView zoomViews[] = {
      {&views.EnemyZoomPos0, {9.5f, 3.1f, -7.5f}},   {&views.EnemyZoomPosAir, {11, 2.5f, -11}},
      {&views.BigEnemyZoomPos, {16, 6.5f, -15}},     {&views.KingEnemyZoomPos, {13, 4.3f, -14}},
      {&views.KingEnemyZoomPosAir, {12, 4.5f, -13}}, {&views.RaidEnemyZoomPos, {18, 8, -19}}};
  for (const ZoomView& view : zoomViews) {
    Object& anchor = root.AddChild("NewcomerView");
    anchor.SetPosition(view.position);
    anchor.LookAt({0, 0, 0});
    *view.refToSet = &anchor;
  }
}

}  // namespace

void BuildPlayScene(Object& root) {
  root.AddChild("DataController").Add<DataController>();
  root.AddChild("GameManager").Add<GameManager>();
  root.AddChild("SoundManager").Add<SoundManager>();
  root.AddChild("GamesServiceManager").Add<GamesServiceManager>();
  root.AddChild("SocialHelper").Add<SocialHelper>();
  root.AddChild("AdMediationHelper").Add<AdMediationHelper>();
  BuildBattlefield(root);
  content::BuildCastleValley(root);
  root.GetInChildren<Sunlight>()->object->Add<content::DailyWeather>();
  CastleManager& castle = content::BuildCastle(root);
  content::BuildArmy(root);
  BuildInterface(root);
  SkillPanels::Instance().SkillIndicator = content::BuildAimingMark(root);
  content::AddCastleCameraAnchors(root);
  AddMainCameraAndZoomViews(root);
  CameraViews& views = CameraViews::Instance();
  OptionControls::Instance().OptionPanel->Get<BlurRenderer>()->blurCamera = views.MainCamera;
  views.ground_town = root.FindChild("Land");
  views.gCastleContainer = castle.CastleContainer.Get();
  views.CastleTotal = castle.CastleContainer->Parent();
  content::BuildTown(root);
  content::BuildBoxHall(root);
  BuildStoryReplay(root, *OptionControls::Instance().WatchIntroBtn);

  for (const std::string& name : SceneRefList::EmptyRefs()) Log("The play scene leaves {} empty.", name);
  for (const std::string& problem : content::FindEnemiesUnfitForTheirStage()) Log("{}", problem);
}

}  // namespace drask
