#include "game/intro/StoryReplay.h"

#include "engine/look/Camera.h"
#include "engine/ui/Kit.h"
#include "game/core/GameFlow.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void StoryReplay::OnCreate() {
  Panel::OnCreate();
  const auto bindWithSound = [](Button& button, std::function<void()> action) {
    button.Bind([action = std::move(action)] {
      SoundManager::Instance()->SPlayUI();
      action();
    });
  };
  bindWithSound(*WatchIntroBtn, [this] { WatchIntro(); });
  bindWithSound(*pages->ContinueBtn, [this] { pages->ShowStoryContents(); });
  bindWithSound(*QuitBtn, [this] { Close(); });
  pages->pageText = [](int page) { return StoryPages::TextOf(Lang::Get(), page); };
  pages->onPageTurn = [](int page) {
    SoundManager& sound = *SoundManager::Instance();
    if (page == 0) sound.PlayTownBGM();
    if (page == 1) sound.PlayArrangeBGM();
  };
  pages->onLastPageComplete = [] {};  // the quit button shows from the start
}

void StoryReplay::WatchIntro() {
  World::Current().clock.SetScale(1);
  Open();
  HideGame();
  SoundManager::Instance()->SbirdsStop();
  pictures_ = buildPictures(*pages);
  kit::LabelOf(*pages->ContinueBtn)->SetText(Lang::Get().Continue());
  kit::LabelOf(*QuitBtn)->SetText(Lang::Get().IntroQuit());
  pages->ShowStory();
}

// Returns to the options, where the game is paused.
void StoryReplay::OnDisable() {
  Panel::OnDisable();
  if (!World::Exists() || World::Current().IsQuitting() || !pictures_) return;
  World::Current().Destroy(pictures_);
  pictures_ = {};
  ShowGame();
  SoundManager::Instance()->PlayMainBGM();
  if (GameFlow::Instance().isTownMode()) SoundManager::Instance()->Sbirds();
  World::Current().clock.SetScale(0);
}

void StoryReplay::HideGame() {
  const auto hide = [this](Component* component) {
    if (!component->enabled() || component->object == object) return;
    component->SetEnabled(false);
    hiddenComponents_.push_back(*component);
  };
  std::vector<Canvas*> canvases;
  World::Current().Root().CollectInChildren(canvases);
  std::ranges::for_each(canvases, hide);
  std::ranges::for_each(ActiveCameras(World::Current()), hide);
}

void StoryReplay::ShowGame() {
  for (const Ref<Component>& component : std::exchange(hiddenComponents_, {}))
    if (component) component->SetEnabled(true);
}

}  // namespace drask
