// The running game as its window changes.
#include "engine/app/App.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

TEST(AppTest, FromFullScreensFirstPictureOnTheInterfaceFitsTheWindow) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  World world;
  App app(world, {.size = {960, 540}, .vsync = false});
  if (!app.HasWindow()) GTEST_SKIP() << "This computer has no OpenGL 3.3, not even in software.";
  app.Frame(0.02f);
  const glm::vec2 before = Interface::Instance()->Screen();
  SDL_Event key{.type = SDL_KEYDOWN};
  key.key.keysym.sym = SDLK_F11;
  SDL_PushEvent(&key);
  app.Frame(0.02f);
  glm::ivec2 drawn;
  SDL_GL_GetDrawableSize(SDL_GL_GetCurrentWindow(), &drawn.x, &drawn.y);
  EXPECT_NE(glm::vec2(drawn), before);
  EXPECT_EQ(Interface::Instance()->Screen(), glm::vec2(drawn));
}

}  // namespace
}  // namespace engine
