// Invasion of Drask, in a window.
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/app/Message.h"
#include "engine/services/Services.h"
#include "engine/storage/FolderLock.h"
#include "game/Title.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/Words.h"

namespace {

constexpr drask::Words kAlreadyRunning{"AlreadyRunning"}, kDiskRefuses{"DiskRefusesAtTheEnd"},
    kTryAgain{"TrySavingAgain"}, kLeaveUnsaved{"LeaveUnsaved"};

// What the disk still refuses is written as soon as the player has mended that, or lost if he wants to leave.
void SeeItSaved(engine::Services& services, const std::filesystem::path& home) {
  const auto isSaved = [&services] {
    const bool isProgressSaved = services.slots.TryAgain();
    return services.preferences.TryAgain() && isProgressSaved;
  };
  const std::string refusal = drask::FillPattern(kDiskRefuses(), {{"folder", home.string()}});
  while (!isSaved() && engine::ShowMessage(drask::kGameTitle, refusal, kTryAgain(), kLeaveUnsaved())) {
  }
}

}  // namespace

int main() {
  const std::filesystem::path home = engine::UserDataFolder("invasion-of-drask");
  const engine::FolderLock lock(home);
  engine::World world;
  if (lock.IsTaken()) {
    // The folder is the other game's: only the language is read from it.
    world.services->preferences = engine::Preferences(engine::TextFolder(home));
    world.services->systemLanguage = engine::SystemLanguage();
    engine::ShowMessage(drask::kGameTitle, kAlreadyRunning(), drask::Lang::Get().OK());
    return 1;
  }
  world.services->UseDesktop(home);
  {
    engine::App app(world, {.title = drask::kGameTitle});
    drask::OpenGame(world, true);
    if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
    app.Run();
  }
  SeeItSaved(*world.services, home);
}
