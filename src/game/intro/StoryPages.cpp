#include "game/intro/StoryPages.h"

#include "engine/object/Show.h"
#include "game/intro/Typing.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kLargest = 26, kSmallest = 15;

// Sets the largest letters with which the whole page fits, so that their size doesn't change during typing.
void FitLetters(Label& label, std::string_view text) {
  const glm::vec2 space = Widget::Of(*label.object).Bounds().Size();
  label.SetText(text);
  float size = kLargest;
  do label.SetSize(size);
  while (label.PreferredHeight(space.x) > space.y && --size > kSmallest);
}

}  // namespace

void StoryPages::OnCreate() {
  page->Bind([this] { isHurried_ = true; });
}

const std::string& StoryPages::TextOf(const Lang& lang, int page) {
  return page == 0 ? lang.IntroStory1() : page == 1 ? lang.IntroStory2() : lang.IntroStory3();
}

void StoryPages::ShowStory() {
  StepStory = 0;
  ShowStoryContents();
}

void StoryPages::ShowStoryContents() {
  const int next = StepStory++;
  if (next >= kPages) return;
  onTurn(next);
  Hide(ContinueBtn);
  for (int i = 0; i < kPages; ++i) Show(StoryScenes[i], i == next);
  isHurried_ = false;
  Routines::Kill(storyCor_);
  storyCor_ = Start(ShowStoryLine(textOf(next)));
}

Routine StoryPages::ShowStoryLine(std::string text) {
  constexpr float kLetterSeconds = 0.02f, kRestSeconds = 0.5f;
  FitLetters(*StoryText, text);
  co_await Type(StoryText, std::move(text), kLetterSeconds, [this] { return isHurried_; });
  if (!isHurried_) co_await Seconds(kRestSeconds);
  if (StepStory < kPages) Show(ContinueBtn);
  else onRead();
}

}  // namespace drask
