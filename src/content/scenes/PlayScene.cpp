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
#include "game/services/SoundManager.h"
#include "game/ui/BlurRenderer.h"

namespace drask {

using namespace engine;

namespace {

// From where newcomers are looked at: a place before the point where they come in.
struct Look {
  Field<Object>* anchor;
  glm::vec3 eye, focus;
};

void PlaceEye(Object& root, UIManager& ui) {
  Object& eye = root.AddChild("MainCamera");
  ui.MainCamera = eye.Add<Camera>();
  GameManager::Instance()->MainCamera = eye;
  const Look looks[] = {
      {&ui.EnemyZoomPos0, {5, 4, 75}, {0, 1, 86}},       {&ui.EnemyZoomPosAir, {6, 6, 73}, {0, 5, 86}},
      {&ui.BigEnemyZoomPos, {10, 7, 68}, {0, 3, 86}},    {&ui.KingEnemyZoomPos, {7, 5, 73}, {0, 2, 86}},
      {&ui.KingEnemyZoomPosAir, {8, 7, 71}, {0, 5, 86}}, {&ui.RaidEnemyZoomPos, {13, 9, 64}, {0, 4, 86}}};
  for (const Look& look : looks) {
    Object& anchor = root.AddChild("NewcomerView");
    anchor.SetPosition(look.eye);
    anchor.LookAt(look.focus);
    *look.anchor = &anchor;
  }
}

}  // namespace

void BuildPlayScene(Object& root) {
  root.AddChild("DataController").Add<DataController>();
  GameManager& game = root.AddChild("GameManager").Add<GameManager>();
  root.AddChild("SoundManager").Add<SoundManager>();
  BuildBattlefield(root);
  content::BuildLand(root);
  CastleManager& castle = content::BuildCastle(root);
  game.Castle = castle.object;
  content::BuildArmy(root);
  UIManager& ui = BuildInterface(root);
  content::PlaceCastleCameras(root, ui);
  PlaceEye(root, ui);
  ui.OptionPanel->Get<BlurRenderer>()->blurCamera = ui.MainCamera;
  ui.ground_town = root.FindChild("Land");
  ui.CastleTotal = ui.gCastleContainer = castle.CastleContainer.Get();
  content::BuildTown(root, game, ui);

  for (const std::string& name : ui.EmptyFields()) fmt::print(stderr, "The play scene leaves {} empty.\n", name);
}

}  // namespace drask
