// The story scene of the first start: tells what happened before the game while the play scene is loaded. The
// story is in the system's language, since the player hasn't chosen a language yet.
#pragma once

#include "engine/sound/AudioChannel.h"
#include "game/intro/StoryPages.h"

namespace drask {

class StoryHandler : public engine::Component {
 public:
  // Set by the scene.
  engine::Ref<StoryPages> pages;
  // SkipTutorialPopup asks whether to skip the story; STOkBtn and STCancenBtn are its buttons.
  engine::Ref<engine::Button> StartGameBtn, SkipStoryBtn, STOkBtn, STCancenBtn;
  engine::Ref<engine::Label> skipTitle, skipQuestion;
  engine::Ref<engine::Object> ProgressCircle, SkipTutorialPopup;

  std::string nextScene = "PlayGameScene";

  void EndStory();  // opens the play scene as soon as it is loaded

  void OnStart() override;
  void OnPause(bool isMinimized) override;

 private:
  engine::Routine LoadScene();
  void WriteTexts();
  void PlayBGM(const char* clip);
  void SPlayUI() { efxSource_.PlayOneShot("UI1", 0.5f); }

  engine::AudioChannel BGMSource_, efxSource_;
  std::shared_ptr<engine::SceneLoad> sceneLoad_;
  bool hasEnded_ = false;
};

}  // namespace drask
