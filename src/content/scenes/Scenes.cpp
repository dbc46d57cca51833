#include "content/scenes/Scenes.h"


namespace drask {
namespace {

// Nothing is told yet: the game begins.
class StoryOpening : public engine::Component {
  void OnStart() override { engine::World::Current().LoadScene(kPlayScene); }
};

}  // namespace

void BuildStoryScene(engine::Object& root) { root.AddChild("Story").Add<StoryOpening>(); }

void OpenGame(engine::World& world) {
  world.AddScene(kLoadingScene, BuildLoadingScene);
  world.AddScene(kStoryScene, BuildStoryScene);
  world.AddScene(kPlayScene, BuildPlayScene);
  world.LoadScene(kLoadingScene);
}

}  // namespace drask
