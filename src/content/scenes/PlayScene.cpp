// The play scene: castle, battlefield, town and panels.
#include "content/army/BuildArmy.h"
#include "content/boxes/BuildBoxHall.h"
#include "content/castle/BuildCastle.h"
#include "content/land/DayLight.h"
#include "content/land/Land.h"
#include "content/panels/Panels.h"
#include "content/scenes/Battlefield.h"
#include "content/scenes/Scenes.h"
#include "content/skills/SkillLooks.h"
#include "content/town/BuildTown.h"
#include "content/waves/FieldCheck.h"
#include "engine/look/Camera.h"
#include "game/castle/CastleManager.h"
#include "game/offers/AdMediationHelper.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/SocialHelper.h"
#include "game/session/DataController.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/sound/SoundManager.h"
#include "game/ui/BlurRenderer.h"

namespace drask {

using namespace engine;

namespace {

// From where newcomers are looked at, seen from the point where they come in. They stand there for a moment,
// then walk on, and a panel below tells of them.
struct Look {
  Field<Object>* anchor;
  glm::vec3 eye, focus;
};

void PlaceEye(Object& root, UIManager& ui) {
  Object& eye = root.AddChild("MainCamera");
  ui.MainCamera = eye.Add<Camera>();
  GameManager::Instance()->MainCamera = eye;
  const Look looks[] = {{&ui.EnemyZoomPos0, {8.5f, 4, -10.5f}, {-1, 0.9f, -3}},
                        {&ui.EnemyZoomPosAir, {10, 7, -14}, {-1, 4.5f, -3}},
                        {&ui.BigEnemyZoomPos, {14, 8, -18}, {-2, 1.5f, -3}},
                        {&ui.KingEnemyZoomPos, {13, 6, -16}, {0, 1.7f, -2}},
                        {&ui.KingEnemyZoomPosAir, {12, 8, -15}, {0, 3.5f, -2}},
                        {&ui.RaidEnemyZoomPos, {18, 10, -21}, {0, 2, -2}}};
  const glm::vec3 entry = WaveManager::Instance()->SpawnGroundPosition.front();
  for (const Look& look : looks) {
    Object& anchor = root.AddChild("NewcomerView");
    anchor.SetPosition(entry + look.eye);
    anchor.LookAt(entry + look.focus);
    *look.anchor = &anchor;
  }
}

}  // namespace

void BuildPlayScene(Object& root) {
  root.AddChild("DataController").Add<DataController>();
  GameManager& game = root.AddChild("GameManager").Add<GameManager>();
  root.AddChild("SoundManager").Add<SoundManager>();
  root.AddChild("GamesServiceManager").Add<GamesServiceManager>();
  root.AddChild("SocialHelper").Add<SocialHelper>();
  root.AddChild("AdMediationHelper").Add<AdMediationHelper>();
  BuildBattlefield(root);
  content::BuildLand(root);
  root.GetInChildren<Sunlight>()->object->Add<content::DayLight>();
  CastleManager& castle = content::BuildCastle(root);
  content::BuildArmy(root);
  UIManager& ui = BuildInterface(root);
  ui.SkillIndicator = content::BuildAimingMark(root);
  content::PlaceCastleCameras(root, ui);
  PlaceEye(root, ui);
  ui.OptionPanel->Get<BlurRenderer>()->blurCamera = ui.MainCamera;
  ui.ground_town = root.FindChild("Land");
  ui.CastleTotal = ui.gCastleContainer = castle.CastleContainer.Get();
  content::BuildTown(root, game, ui);
  content::BuildBoxHall(root);
  BuildStoryReplay(root, *ui.WatchIntroBtn);

  for (const std::string& name : ui.EmptyFields())
    fmt::print(stderr, "The play scene leaves {} empty.\n", name);
  for (const std::string& misfit : content::WhoCannotFight()) fmt::print(stderr, "{}\n", misfit);
}

}  // namespace drask
