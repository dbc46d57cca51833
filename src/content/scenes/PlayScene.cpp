// The play scene: castle, battlefield, town and panels.
#include "content/army/BuildArmy.h"
#include "content/castle/BuildCastle.h"
#include "content/land/Land.h"
#include "content/panels/Panels.h"
#include "content/scenes/Battlefield.h"
#include "content/scenes/Scenes.h"
#include "content/town/BuildTown.h"
#include "game/castle/CastleManager.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/services/SoundManager.h"

namespace drask {

void BuildPlayScene(engine::Object& root) {
  root.AddChild("DataController").Add<DataController>();
  GameManager& game = root.AddChild("GameManager").Add<GameManager>();
  root.AddChild("SoundManager").Add<SoundManager>();
  BuildBattlefield(root);
  content::BuildLand(root);
  game.Castle = content::BuildCastle(root).object;
  content::BuildArmy(root);
  UIManager& ui = BuildInterface(root);
  content::PlaceCastleCameras(root, ui);
  content::BuildTown(root, game, ui);

  for (const std::string& name : ui.EmptyFields()) fmt::print(stderr, "The play scene leaves {} empty.\n", name);
}

}  // namespace drask
