// What happened before the game: told on three pages at the first start, while the play scene is loaded. It
// speaks the system's language, since the player has chosen none yet.
#pragma once

#include "engine/object/World.h"
#include "engine/sound/AudioChannel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

namespace drask {

class StoryHandler : public engine::Component {
 public:
  static constexpr int kPages = 3;

  // Set by the scene.
  engine::Ref<engine::Button> ContinueBtn, StartGameBtn, SkipStoryBtn, STOkBtn, STCancenBtn;
  engine::Ref<engine::Button> page;  // a tap on it completes the text
  engine::Ref<engine::Label> StoryText;
  std::array<engine::Ref<engine::Object>, kPages> StoryScenes;
  engine::Ref<engine::Object> ProgressCircle, SkipTutorialPopup;

  std::string nextScene = "PlayGameScene";
  int StepStory = 0;  // pages begun

  void ShowStoryContents();  // the next page
  void EndStory();           // the play scene follows as soon as it is loaded

  void OnStart() override;

 private:
  engine::Routine LoadScene();
  void FitSheet(const char* text);
  engine::Routine ShowStoryLine(std::string text);
  void PlayBGM(const char* clip);
  void SPlayUI() { efxSource_.PlayOneShot("UI1", 0.5f); }

  engine::AudioChannel BGMSource_, efxSource_;
  std::shared_ptr<engine::SceneLoad> op_;
  engine::RoutineHandle storyCor_;
  bool isHurried_ = false, hasEnded_ = false;
};

}  // namespace drask
