#include "content/scenes/Scenes.h"

#include "content/panels/Panels.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Kit.h"
#include "game/core/FPSDisplay.h"

namespace drask {

void ShowFrameRate(engine::World& world) {
  constexpr float height = engine::Interface::kMinCanvasSize.y;
  engine::Object& canvas = world.Root().AddChild("FrameRate");
  world.KeepAcrossScenes(canvas);
  canvas.Add<engine::Canvas>(99);  // drawn above all others
  engine::kit::Text(canvas, "Text", engine::place::Box(4, 4, 320, height * 0.04f), "", height * 0.04f,
                    engine::Align::Left, engine::Colour(0x000080))
      .object->Add<FPSDisplay>();
}

void OpenGame(engine::World& world, bool hasTutorial) {
  world.AddScene(kLoadingScene, BuildLoadingScene);
  world.AddScene(kStoryScene, BuildStoryScene);
  world.AddScene(kPlayScene, [hasTutorial](engine::Object& root) {
    BuildPlayScene(root);
    BuildTalks(root);
    if (hasTutorial) BuildLessons(root);
  });
  world.LoadScene(kLoadingScene);
}

}  // namespace drask
