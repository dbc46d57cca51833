// Shows the story again, from the options. The rest of the game is hidden meanwhile.
#pragma once

#include "engine/ui/Button.h"
#include "game/intro/StoryPages.h"
#include "game/ui/Panel.h"

namespace drask {

class StoryReplay : public Panel {
 public:
  // Set by the builder.
  engine::Ref<StoryPages> pages;
  engine::Ref<engine::Button> WatchIntroBtn, QuitBtn;
  std::function<engine::Object&(StoryPages&)> buildPictures;  // creates the pictures; closing destroys them

  void WatchIntro();

  void OnCreate() override;
  void OnDisable() override;

 private:
  void HideGame();
  void ShowGame();

  engine::Ref<engine::Object> pictures_;
  std::vector<engine::Ref<engine::Component>> hiddenComponents_;  // the game's canvases and cameras
};

}  // namespace drask
