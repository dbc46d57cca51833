#include "game/intro/LoadingSceneManager.h"

#include "engine/services/Services.h"
#include "game/core/ShowText.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"

namespace drask {

using namespace engine;

namespace {

const std::string kHasStartedKey = "IsFirstOpen";
constexpr float kStepsPerSecond = 3;
constexpr float kLoaded = 0.9f;  // the scene's progress when only its activation is left

constexpr TextRef kGameTitle{"GameTitle"}, kLoadingTip{"LoadingTip"};

}  // namespace

void LoadingSceneManager::OnStart() {
  Services& services = *World::Current().services;
  const Lang& lang = Lang::OfSystem();
  ShowText(title, kGameTitle(lang));
  ShowText(tipMessage, kLoadingTip(lang));

  // The story is shown only at the first start.
  const bool isFirstStart = services.preferences.GetInt(kHasStartedKey) != 1;
  if (isFirstStart) services.preferences.SetInt(kHasStartedKey, 1);
  nextScene = isFirstStart ? "StoryScene" : "PlayGameScene";
  StartLoading();
}

Routine LoadingSceneManager::LoadScene() {
  co_await NextFrame();
  World& world = World::Current();
  const std::shared_ptr<SceneLoad> sceneLoad = world.LoadSceneAsync(nextScene);
  sceneLoad->allowActivation = false;

  const auto showProgress = [this](float progress) {
    if (progressBar) progressBar->SetValue(progress);
  };
  for (int loadingStep = 1; loadingStep <= 9; ++loadingStep) {
    const float stepStart = 0.1f * static_cast<float>(loadingStep - 1), stepEnd = stepStart + 0.1f;
    for (float timer = 0; timer < 1; co_await NextFrame()) {
      timer += world.clock.delta * kStepsPerSecond;
      const bool isBehind = loadingStep < 9 && sceneLoad->progress < stepEnd;
      showProgress(isBehind ? sceneLoad->progress : std::lerp(stepStart, stepEnd, std::min(timer, 1.0f)));
    }
  }
  co_await Seconds(0.5f);

  // The tenth step, from 0.9 to 1, begins when the scene is loaded.
  while (sceneLoad->progress < kLoaded) co_await NextFrame();
  for (float timer = 0; timer < 1; co_await NextFrame()) {
    timer += world.clock.delta * kStepsPerSecond;
    showProgress(std::lerp(kLoaded, 1.0f, std::min(timer, 1.0f)));
  }
  sceneLoad->allowActivation = true;
}

}  // namespace drask
