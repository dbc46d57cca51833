#include "game/intro/StoryPages.h"

#include "engine/object/Show.h"
#include "game/intro/Typing.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kMaxLetterSize = 26, kMinLetterSize = 15;

// Sets the largest letters with which the whole page fits, so that their size doesn't change during typing.
void FitLetters(Label& label, std::string_view text) {
  const glm::vec2 space = Widget::Of(*label.object).Bounds().Size();
  label.SetText(text);
  float size = kMaxLetterSize;
  do label.SetSize(size);
  while (label.PreferredHeight(space.x) > space.y && --size > kMinLetterSize);
}

}  // namespace

void StoryPages::OnCreate() {
  tapArea->Bind([this] { isHurried_ = true; });
}

const std::string& StoryPages::TextOf(const Lang& lang, int page) {
  return page == 0 ? lang.IntroStory1() : page == 1 ? lang.IntroStory2() : lang.IntroStory3();
}

void StoryPages::ShowStory() {
  StepStory = 0;
  ShowStoryContents();
}

void StoryPages::ShowStoryContents() {
  const int nextPage = StepStory++;
  if (nextPage >= kPages) return;
  onPageTurn(nextPage);
  Hide(ContinueBtn);
  for (int i = 0; i < kPages; ++i) Show(StoryScenes[i], i == nextPage);
  isHurried_ = false;
  Routines::Kill(storyCor_);
  storyCor_ = Start(ShowStoryLine(pageText(nextPage)));
}

Routine StoryPages::ShowStoryLine(std::string text) {
  constexpr float kLetterSeconds = 0.02f, kPauseSeconds = 0.5f;
  FitLetters(*StoryText, text);
  co_await Type(StoryText, std::move(text), kLetterSeconds, [this] { return isHurried_; });
  if (!isHurried_) co_await Seconds(kPauseSeconds);
  if (StepStory < kPages) Show(ContinueBtn);
  else onLastPageComplete();
}

}  // namespace drask
