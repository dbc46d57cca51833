#include "game/intro/StoryHandler.h"

#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "engine/sound/AudioOutput.h"
#include "engine/ui/Kit.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {
constexpr TextRef kContinue{"StoryContinue"}, kBattleStart{"StoryBattleStart"}, kAskSkip{"AskSkipStory"};
}

void StoryHandler::OnStart() {
  const auto bindWithSound = [this](Button& button, std::function<void()> action) {
    button.Bind([this, action = std::move(action)] {
      SPlayUI();
      action();
    });
  };
  bindWithSound(*pages->ContinueBtn, [this] { pages->ShowStoryContents(); });
  bindWithSound(*StartGameBtn, [this] { EndStory(); });
  bindWithSound(*SkipStoryBtn, [this] { Show(SkipTutorialPopup); });
  bindWithSound(*STOkBtn, [this] { EndStory(); });
  bindWithSound(*STCancenBtn, [this] { Hide(SkipTutorialPopup); });
  OnPause(object->world.IsWindowMinimized());
  WriteTexts();
  pages->onPageTurn = [this](int page) {
    if (page < 2) PlayBGM(page == 0 ? "MainBGM" : "ArrangeBGM");
  };
  pages->onLastPageComplete = [this] { Show(StartGameBtn); };
  pages->ShowStory();
  Start(LoadScene());
}

// Pauses the sound while the window is minimized.
void StoryHandler::OnPause(bool isMinimized) {
  if (AudioOutput* device = AudioOutput::Device()) device->Pause(isMinimized);
}

void StoryHandler::WriteTexts() {
  const Lang& lang = Lang::OfSystem();
  pages->pageText = [&lang](int page) { return StoryPages::TextOf(lang, page); };
  const std::pair<Button*, std::string> buttons[] = {{pages->ContinueBtn, kContinue(lang)},
                                                     {StartGameBtn, kBattleStart(lang)},
                                                     {SkipStoryBtn, lang.Skip()},
                                                     {STOkBtn, lang.OK()},
                                                     {STCancenBtn, lang.Cancel()}};
  for (const auto& [button, text] : buttons) kit::LabelOf(*button)->SetText(text);
  ShowText(skipTitle, lang.Skip());
  ShowText(skipQuestion, kAskSkip(lang));
}

Routine StoryHandler::LoadScene() {
  co_await NextFrame();
  sceneLoad_ = World::Current().LoadSceneAsync(nextScene);
  sceneLoad_->allowActivation = hasEnded_;  // true if the player has ended the story already
}

void StoryHandler::EndStory() {
  hasEnded_ = true;
  Show(ProgressCircle);
  if (sceneLoad_) sceneLoad_->allowActivation = true;
}

void StoryHandler::PlayBGM(const char* clip) {
  BGMSource_.clip = clip;
  BGMSource_.loop = true;
  BGMSource_.volume = 0.5f;
  BGMSource_.Play();
}

}  // namespace drask
