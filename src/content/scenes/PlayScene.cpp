// The play scene: castle, battlefield, town and panels.
#include "content/scenes/Scenes.h"
#include "game/core/DataController.h"
#include "game/core/GameManager.h"
#include "game/ui/UIManager.h"

namespace drask {

void BuildPlayScene(engine::Object& root) {
  root.AddChild("DataController").Add<DataController>();
  root.AddChild("GameManager").Add<GameManager>();
  root.AddChild("UIManager").Add<UIManager>();
}

}  // namespace drask
