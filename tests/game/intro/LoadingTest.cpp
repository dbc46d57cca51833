// From the program's start to the play scene.
#include "TemporaryFolder.h"
#include "content/scenes/Scenes.h"
#include "engine/look/Camera.h"
#include "engine/services/Services.h"
#include "engine/ui/Slider.h"
#include "game/intro/LoadingSceneManager.h"
#include "game/intro/StoryHandler.h"

namespace drask {
namespace {

// Runs the game until this scene. Returns the scenes that were shown, and the seconds that it took.
std::pair<std::vector<std::string>, float> WalkThrough(engine::World& world, const std::string& until) {
  std::vector<std::string> sceneNames;
  float seconds = 0;
  for (; seconds < 20 && (sceneNames.empty() || sceneNames.back() != until); seconds += 0.02f) {
    world.Advance(0.02f);
    if (!world.SceneName().empty() && (sceneNames.empty() || sceneNames.back() != world.SceneName()))
      sceneNames.push_back(world.SceneName());
  }
  return {sceneNames, seconds};
}

TEST(LoadingTest, TheStoryIsToldOnceAndThenTheGameOpensAtOnce) {
  using ::testing::ElementsAre;
  TemporaryFolder home;
  for (const bool isFirst : {true, false}) {
    engine::World world;
    world.services->ConnectToFilesAndWeb(home.path);
    world.AddScene(kLoadingScene, BuildLoadingScene);
    world.AddScene(kStoryScene, BuildStoryScene);
    world.AddScene(kPlayScene, [](engine::Object&) {});
    world.LoadScene(kLoadingScene);
    auto [sceneNames, seconds] = WalkThrough(world, isFirst ? kStoryScene : kPlayScene);
    if (isFirst) {  // the player skips the story before the game is loaded
      world.Find<StoryHandler>()->EndStory();
      sceneNames.push_back(WalkThrough(world, kPlayScene).first.back());
    }
    if (isFirst) EXPECT_THAT(sceneNames, ElementsAre(kLoadingScene, kStoryScene, kPlayScene));
    else EXPECT_THAT(sceneNames, ElementsAre(kLoadingScene, kPlayScene));
    EXPECT_GT(seconds, 3.7f);
    EXPECT_LT(seconds, 5) << "loading must take ten steps of a third of a second and a short pause";
  }
}

TEST(LoadingTest, TheCameraIsInPlaceInEachScenesFirstFrame) {
  TemporaryFolder home;
  engine::World world;
  world.services->ConnectToFilesAndWeb(home.path);
  OpenGame(world, false);
  for (const char* scene : {kLoadingScene, kStoryScene, kPlayScene}) {
    SCOPED_TRACE(scene);
    if (scene == kPlayScene) world.Find<StoryHandler>()->EndStory();
    WalkThrough(world, scene);
    ASSERT_EQ(world.SceneName(), scene);
    const std::vector<engine::Camera*> cameras = engine::ActiveCameras(world);
    ASSERT_EQ(cameras.size(), 1u) << "the picture is black";
    const glm::vec3 position = cameras.front()->object->Position();
    for (int i = 0; i < 15; ++i) world.Advance(0.02f);
    EXPECT_LT(glm::distance(position, cameras.front()->object->Position()), 0.2f);
  }
}

TEST(LoadingTest, TheTitleIsInTheSystemsLanguage) {
  const std::pair<const char*, const char*> cases[] = {{"German", "Invasion der Drask"},
                                                       {"Chinese", "德拉斯克的入侵"},
                                                       {"ChineseSimplified", "Invasion of Drask"},
                                                       {"French", "Invasion of Drask"}};
  for (const auto& [language, title] : cases) {
    engine::World world;
    world.services->systemLanguage = language;
    world.Build(BuildLoadingScene);
    world.Advance(0.02f);
    EXPECT_EQ(world.Find<LoadingSceneManager>()->title->Text(), title) << language;
  }
}

}  // namespace
}  // namespace drask
