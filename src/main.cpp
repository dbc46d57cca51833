// Invasion of Drask, in a window.
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/app/Message.h"
#include "engine/services/Services.h"
#include "engine/storage/FolderLock.h"
#include "game/Title.h"
#include "game/text/Lang.h"
#include "game/text/Words.h"

namespace {

constexpr drask::Words kAlreadyRunning{"AlreadyRunning"}, kDiskRefuses{"DiskRefusesAtTheEnd"};

void Tell(const drask::Words& message) {
  engine::ShowMessage(drask::kGameTitle, message(), drask::Lang::Get().OK());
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
    Tell(kAlreadyRunning);
    return 1;
  }
  world.services->UseDesktop(home);
  {
    engine::App app(world, {.title = drask::kGameTitle});
    drask::OpenGame(world, true);
    if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
    app.Run();
  }
  engine::SaveSlots& slots = world.services->slots;
  if (!slots.Flush()) {
    Tell(kDiskRefuses);
    slots.TryAgain();
  }
}
