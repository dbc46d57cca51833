// The game's scenes. The loading scene comes first, then the story if it hasn't been shown yet, then the play
// scene.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

inline constexpr const char *kLoadingScene = "LoadingScene", *kStoryScene = "StoryScene",
                            *kPlayScene = "PlayGameScene";

void BuildLoadingScene(engine::Object& root);
void BuildStoryScene(engine::Object& root);
void BuildPlayScene(engine::Object& root);
// The story can be watched again from the play scene: `watchButton` starts it.
void BuildStoryReplay(engine::Object& root, engine::Button& watchButton);

// Shows the frame time and rate in a corner of the window, for developers.
void ShowFrameRate(engine::World& world);

// Registers the scenes and opens the first. `hasTutorial` adds the tutorial, which most tools and tests
// don't need.
void OpenGame(engine::World& world, bool hasTutorial = false);

}  // namespace drask
