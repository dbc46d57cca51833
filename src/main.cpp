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
#include "game/text/TextRef.h"

namespace {

constexpr drask::TextRef kAlreadyRunning{"AlreadyRunning"}, kNeedsDisplay{"NeedsDisplay"},
    kSavesOutOfReach{"SavesOutOfReach"}, kBeginAnew{"BeginAnew"}, kSavingFailed{"DiskRefusesAtTheEnd"},
    kTryAgain{"TrySavingAgain"}, kLeaveUnsaved{"LeaveUnsaved"};

// While the save folder can't be opened, asks whether to try again or to start a new game. False if the
// player closes the question.
bool AwaitSaveFolder(const std::filesystem::path& saveFolder) {
  if (engine::PrepareFolder(saveFolder)) return true;
  engine::World world;
  world.services->systemLanguage = engine::SystemLanguage();
  const drask::Lang& lang = drask::Lang::OfSystem();  // the chosen language can't be read yet
  const std::string question = drask::FillPattern(kSavesOutOfReach(lang), {{"folder", saveFolder.string()}});
  auto answer = engine::Answer::Ok;
  while (answer == engine::Answer::Ok && !engine::PrepareFolder(saveFolder))
    answer = engine::ShowMessage(drask::kGameTitle, question, kTryAgain(lang), kBeginAnew(lang));
  return answer != engine::Answer::None;
}

// If saving fails when the game closes, the player can make room on the disk and try again, or leave without
// saving.
void RetryFailedSaves(engine::Services& services, const std::filesystem::path& dataFolder) {
  const auto trySaving = [&services] {
    const bool isProgressSaved = services.slots.RetryWriting();
    return services.preferences.RetryWriting() && isProgressSaved;
  };
  const std::string question = drask::FillPattern(kSavingFailed(), {{"folder", dataFolder.string()}});
  while (!trySaving() &&
         engine::ShowMessage(drask::kGameTitle, question, kTryAgain(), kLeaveUnsaved()) == engine::Answer::Ok)
    if (drask::DataController* controller = drask::DataController::Instance())  // null before the play scene
      controller->LocalMainSave();  // saves again, unless the save file was replaced by one with a higher day
}

// Tells why the game can't start. Reads the language from the folder, but writes nothing there: another
// running game may use it.
int ReportRefusal(engine::Services& services, const std::filesystem::path& dataFolder,
                  const drask::TextRef& reason) {
  services.preferences = engine::Preferences(engine::FileStorage(dataFolder));
  engine::ShowMessage(drask::kGameTitle, reason(), drask::Lang::Get().OK());
  return 1;
}

// In English: SDL's message box can't show the letters of all languages.
int ReportMissingOpenGl() {
  SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, drask::kGameTitle,
                           "The game needs OpenGL 3.3, which your graphics driver does not offer.\n"
                           "A newer driver may help.",
                           nullptr);
  return 1;
}

}  // namespace

int main() {
  const std::filesystem::path dataFolder = engine::UserDataFolder("invasion-of-drask");
  if (!AwaitSaveFolder(engine::Services::SavesFolder(dataFolder))) return 1;
  const engine::FolderLock lock(dataFolder);
  engine::World world;
  world.services->systemLanguage = engine::SystemLanguage();
  const engine::Display display;
  if (!display.HasScreen()) return ReportRefusal(*world.services, dataFolder, kNeedsDisplay);
  if (lock.IsLockedByOther()) return ReportRefusal(*world.services, dataFolder, kAlreadyRunning);
  {
    engine::App app(world, {.title = drask::kGameTitle, .fitsDesktop = true});
    if (!app.HasWindow()) return ReportMissingOpenGl();
    world.services->ConnectToFilesAndWeb(dataFolder);
    drask::OpenGame(world, /*hasTutorial=*/true);
    if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
    app.Run();
  }
  RetryFailedSaves(*world.services, dataFolder);
}
