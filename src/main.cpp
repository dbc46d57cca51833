// Invasion of Drask, in a window.
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/services/Services.h"
#include "engine/storage/FolderLock.h"
#include "game/Title.h"

int main() {
  const std::filesystem::path home = engine::UserDataFolder("invasion-of-drask");
  const engine::FolderLock lock(home);
  if (lock.IsTaken()) {
    engine::ShowMessage(drask::kGameTitle, "The game is already running.");
    return 1;
  }
  engine::World world;
  world.services->UseDesktop(home);
  engine::App app(world, {.title = drask::kGameTitle});
  drask::OpenGame(world, true);
  if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
  app.Run();
  engine::SaveSlots& slots = world.services->slots;
  if (!slots.Flush()) {
    engine::ShowMessage(drask::kGameTitle,
                        "Your progress can't be written to the disk. Make room on it, then go on.");
    slots.TryAgain();
  }
}
