#include "game/intro/LoadingSceneManager.h"

#include "engine/services/Services.h"
#include "game/core/ShowText.h"

namespace drask {

using namespace engine;

namespace {

const std::string kFirstOpen = "IsFirstOpen";
constexpr float kStepsASecond = 3;
constexpr float kLoaded = 0.9f;

struct Greeting {
  std::string_view language;
  const char *title, *tip;
};
constexpr Greeting kEnglish{"English", "Invasion of Drask",
                            "To avoid data loss, save your data to cloud storage."};
constexpr Greeting kGreetings[] = {
    {"Korean", "Drask의 침공", "데이터 손실을 방지하려면 데이터를 클라우드 스토리지에 저장하세요."},
    {"Spanish", "Invasión de Drask",
     "Guarde sus datos en el almacenamiento en la nube para evitar perder datos del juego."},
    {"Japanese", "Draskの侵略",
     "ゲームデータが失われないように、データをクラウドストレージに保存してください。"},
    {"Italian", "Invasione di Drask",
     "Salva i tuoi dati nel cloud storage per evitare di perdere i dati di gioco."},
    {"Chinese", "Drask的入侵", "请将您的数据保存到云存储中，以避免丢失游戏数据。"},
    {"German", "Invasion von Drasks",
     "Speicher deine Daten im Cloud-Speicher, um Datenverlust zu vermeiden!"},
    {"ChineseTraditional", "Drask的入侵", "請將您的數據保存到雲存儲中，以避免丟失遊戲數據。"},
};

const Greeting& GreetingIn(std::string_view language) {
  const auto found = std::ranges::find(kGreetings, language, &Greeting::language);
  return found == std::end(kGreetings) ? kEnglish : *found;
}

}  // namespace

void LoadingSceneManager::OnStart() {
  Services& services = *World::Current().services;
  const Greeting& greeting = GreetingIn(services.systemLanguage);
  ShowText(title, greeting.title);
  ShowText(tipMessage, greeting.tip);

  // The story is told once in an installation.
  const bool isFirstStart = services.preferences.GetInt(kFirstOpen) != 1;
  if (isFirstStart) services.preferences.SetInt(kFirstOpen, 1);
  nextScene = isFirstStart ? "StoryScene" : "PlayGameScene";
  StartLoading();
}

Routine LoadingSceneManager::LoadScene() {
  co_await NextFrame();
  World& world = World::Current();
  const std::shared_ptr<SceneLoad> op = world.LoadSceneAsync(nextScene);
  op->allowActivation = false;

  const auto show = [this](float share) {
    if (progressBar) progressBar->SetValue(share);
  };
  for (int loadingStep = 1; loadingStep <= 9; ++loadingStep) {
    const float from = 0.1f * static_cast<float>(loadingStep - 1), until = from + 0.1f;
    for (float timer = 0; timer < 1; co_await NextFrame()) {
      timer += world.clock.delta * kStepsASecond;
      const bool isBehind = loadingStep < 9 && op->progress < until;
      show(isBehind ? op->progress : std::lerp(from, until, std::min(timer, 1.0f)));
    }
  }
  co_await Seconds(0.5f);

  while (op->progress < kLoaded) co_await NextFrame();  // the last step waits for the scene
  for (float timer = 0; timer < 1; co_await NextFrame()) {
    timer += world.clock.delta * kStepsASecond;
    show(std::lerp(kLoaded, 1.0f, std::min(timer, 1.0f)));
  }
  op->allowActivation = true;
}

}  // namespace drask
