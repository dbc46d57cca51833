// Invasion of Drask, in a window.
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/app/Message.h"
#include "engine/services/Services.h"
#include "engine/storage/FolderLock.h"
#include "game/Title.h"
#include "game/session/DataController.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/Words.h"

namespace {

constexpr drask::Words kAlreadyRunning{"AlreadyRunning"}, kNeedsDisplay{"NeedsDisplay"},
    kOutOfReach{"SavesOutOfReach"}, kBeginAnew{"BeginAnew"}, kDiskRefuses{"DiskRefusesAtTheEnd"},
    kTryAgain{"TrySavingAgain"}, kLeaveUnsaved{"LeaveUnsaved"};

// While the folder of the saves can't be opened, asks whether to try again or begin anew. False: neither.
bool AwaitDisk(const std::filesystem::path& saves) {
  if (engine::CanOpen(saves)) return true;
  engine::World world;
  world.services->systemLanguage = engine::SystemLanguage();
  const drask::Lang& lang = drask::Lang::OfSystem();  // the player's choice is out of reach
  const std::string question = drask::FillPattern(kOutOfReach(lang), {{"folder", saves.string()}});
  auto answer = engine::Answer::Ok;
  while (answer == engine::Answer::Ok && !engine::CanOpen(saves))
    answer = engine::ShowMessage(drask::kGameTitle, question, kTryAgain(lang), kBeginAnew(lang));
  return answer != engine::Answer::None;
}

// Where the disk refuses to save, the player may mend that and try again, or leave without saving.
void RetryFailedSaves(engine::Services& services, const std::filesystem::path& home) {
  const auto isSaved = [&services] {
    const bool isProgressSaved = services.slots.TryAgain();
    return services.preferences.TryAgain() && isProgressSaved;
  };
  const std::string refusal = drask::FillPattern(kDiskRefuses(), {{"folder", home.string()}});
  while (!isSaved() &&
         engine::ShowMessage(drask::kGameTitle, refusal, kTryAgain(), kLeaveUnsaved()) == engine::Answer::Ok)
    if (drask::DataController* progress = drask::DataController::Instance())  // none: he has not played yet
      progress->LocalMainSave();  // never overwrites a later game that he has copied in
}

// Says why the game doesn't begin. The folder may be another game's: only the language is read from it.
int Refuse(engine::Services& services, const std::filesystem::path& home, const drask::Words& reason) {
  services.preferences = engine::Preferences(engine::TextFolder(home));
  engine::ShowMessage(drask::kGameTitle, reason(), drask::Lang::Get().OK());
  return 1;
}

// By the system's own box, which shows no other letters than the English ones.
int ReportMissingOpenGl() {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, drask::kGameTitle,
                           "The game needs OpenGL 3.3, which your graphics driver does not offer.\n"
                           "A newer driver may help.",
                           nullptr);
  return 1;
}

}  // namespace

int main() {
  const std::filesystem::path home = engine::UserDataFolder("invasion-of-drask");
  if (!AwaitDisk(engine::Services::Saves(home))) return 1;
  const engine::FolderLock lock(home);
  engine::World world;
  world.services->systemLanguage = engine::SystemLanguage();
  const engine::Display display;
  if (!display.IsSeen()) return Refuse(*world.services, home, kNeedsDisplay);
  if (lock.IsTaken()) return Refuse(*world.services, home, kAlreadyRunning);
  {
    engine::App app(world, {.title = drask::kGameTitle, .fitsDesktop = true});
    if (!app.HasWindow()) return ReportMissingOpenGl();
    world.services->UseDesktop(home);
    drask::OpenGame(world, true);
    if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
    app.Run();
  }
  RetryFailedSaves(*world.services, home);
}
