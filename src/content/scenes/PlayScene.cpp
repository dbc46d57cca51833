// The play scene: castle, battlefield, town and panels.
#include "content/army/BuildArmy.h"
#include "content/castle/BuildCastle.h"
#include "content/land/Land.h"
#include "content/panels/Panels.h"
#include "content/scenes/Battlefield.h"
#include "content/scenes/Scenes.h"
#include "content/town/BuildTown.h"
#include "engine/look/Camera.h"
#include "game/castle/CastleManager.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/services/AdMediationHelper.h"
#include "game/services/GamesServiceManager.h"
#include "game/services/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

// From where newcomers are looked at, seen from the point where they come in. They strike a pose there and then
// walk towards the camera.
struct Look {
  Field<Object>* anchor;
  glm::vec3 eye, focus;
};

void PlaceEye(Object& root, UIManager& ui) {
  Object& eye = root.AddChild("MainCamera");
  ui.MainCamera = eye.Add<Camera>();
  GameManager::Instance()->MainCamera = eye;
  const Look looks[] = {
      {&ui.EnemyZoomPos0, {6, 3.4f, -17}, {0.6f, 0.6f, -3}}, {&ui.EnemyZoomPosAir, {7, 5, -20}, {1, 4.6f, -3}},
      {&ui.BigEnemyZoomPos, {9, 5, -24}, {1, 2.2f, -3}},     {&ui.KingEnemyZoomPos, {7, 4, -20}, {0.8f, 1.4f, -3}},
      {&ui.KingEnemyZoomPosAir, {8, 6, -22}, {1, 4.6f, -3}}, {&ui.RaidEnemyZoomPos, {11, 6, -27}, {1, 3, -3}}};
  const glm::vec3 entry = WaveManager::Instance()->SpawnGroundPosition[0];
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
  root.AddChild("AdMediationHelper").Add<AdMediationHelper>();
  BuildBattlefield(root);
  content::BuildLand(root);
  CastleManager& castle = content::BuildCastle(root);
  game.Castle = castle.object;
  content::BuildArmy(root);
  UIManager& ui = BuildInterface(root);
  content::PlaceCastleCameras(root, ui);
  PlaceEye(root, ui);
  ui.ground_town = root.FindChild("Land");
  ui.CastleTotal = ui.gCastleContainer = castle.CastleContainer.Get();
  content::BuildTown(root, game, ui);

  for (const std::string& name : ui.EmptyFields()) fmt::print(stderr, "The play scene leaves {} empty.\n", name);
}

}  // namespace drask
