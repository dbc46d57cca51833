// The game's scenes. The loading scene comes first and goes on to the story, which is told once, or to the
// play scene.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"

namespace drask {

inline constexpr const char *kLoadingScene = "LoadingScene", *kStoryScene = "StoryScene",
                            *kPlayScene = "PlayGameScene";

void BuildLoadingScene(engine::Object& root);
void BuildStoryScene(engine::Object& root);
void BuildPlayScene(engine::Object& root);
// The story once more, behind the button that asks for it.
void BuildStoryReplay(engine::Object& root, engine::Button& watch);

// A developer's line in the corner: the time of a frame.
void ShowFrameRate(engine::World& world);

// Makes the scenes known and opens the first. Only a player's own game guides him: tools and tests know their
// way.
void OpenGame(engine::World& world, bool isGuided = false);

}  // namespace drask
