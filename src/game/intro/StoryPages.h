// The story that leads to the game, on three pages. Each has a picture, and below it a text that appears
// letter by letter. The player turns the pages, and a tap completes the text.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class Lang;

class StoryPages : public engine::Component {
 public:
  static constexpr int kPages = 3;

  // Set by the builder.
  engine::Ref<engine::Button> ContinueBtn;
  engine::Ref<engine::Button> tapArea;  // a tap on it completes the text
  engine::Ref<engine::Label> StoryText;
  std::array<engine::Ref<engine::Object>, kPages> StoryScenes;

  // Set by StoryHandler and StoryReplay.
  std::function<std::string(int page)> pageText;
  std::function<void(int page)> onPageTurn;
  std::function<void()> onLastPageComplete;  // its whole text is shown

  static const std::string& TextOf(const Lang& lang, int page);

  int StepStory = 0;  // number of pages shown

  void ShowStory();          // from the first page
  void ShowStoryContents();  // the next page

  void OnCreate() override;

 private:
  engine::Routine ShowStoryLine(std::string text);

  engine::RoutineHandle storyCor_;  // types the page's text
  bool isHurried_ = false;          // the player has tapped, and the rest of the text appears at once
};

}  // namespace drask
