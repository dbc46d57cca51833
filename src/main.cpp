// Invasion of Drask, in a window.
#include "content/scenes/Scenes.h"
#include "engine/app/App.h"
#include "engine/services/Services.h"
#include "game/Title.h"

int main() {
  engine::World world;
  world.services->UseDesktop(engine::UserDataFolder("invasion-of-drask"));
  engine::App app(world, {.title = drask::kGameTitle});
  drask::OpenGame(world);
  if (std::getenv("DRASK_FPS")) drask::ShowFrameRate(world);
  app.Run();
}
