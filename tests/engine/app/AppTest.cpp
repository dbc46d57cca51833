// The running game as its window changes.
#include <fcntl.h>

#include "engine/app/App.h"
#include "engine/app/Message.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

TEST(AppTest, TheInterfaceFitsTheFirstFrameAfterSwitchingToFullScreen) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  World world;
  App app(world, {.size = {960, 540}, .vsync = false});
  if (!app.HasWindow()) GTEST_SKIP() << "This computer has no OpenGL 3.3, not even in software.";
  app.Frame(0.02f);
  const glm::vec2 before = Interface::Instance()->Screen();
  SDL_Event key{.key = {.type = SDL_KEYDOWN, .keysym = {.sym = SDLK_F11}}};
  SDL_PushEvent(&key);
  app.Frame(0.02f);
  glm::ivec2 drawn;
  SDL_GL_GetDrawableSize(SDL_GL_GetCurrentWindow(), &drawn.x, &drawn.y);
  EXPECT_NE(glm::vec2(drawn), before);
  EXPECT_EQ(Interface::Instance()->Screen(), glm::vec2(drawn));
}

// Some desktops write the console's output into a file on the player's disk, which may be full. Or the
// program that read the output has ended.
TEST(AppTest, ShowMessageSurvivesAFailingConsole) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  int unread[2];
  ASSERT_EQ(pipe(unread), 0);
  close(unread[0]);
  const int console = dup(STDERR_FILENO);
  for (const int broken : {unread[1], open("/dev/full", O_WRONLY)}) {
    dup2(broken, STDERR_FILENO);
    EXPECT_NO_THROW(ShowMessage("Game", "The disk is full.", "Again"));
    dup2(console, STDERR_FILENO);
    close(broken);
  }
  close(console);
}

}  // namespace
}  // namespace engine
