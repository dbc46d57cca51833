// The window and the desktop that it opens on.
#include "engine/app/Window.h"

namespace engine {
namespace {

TEST(WindowTest, OpensInItsShapeWhereTheDesktopHasLessRoom) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  const auto window = Window::Open({.size = {12800, 7200}, .hidden = true, .fitsDesktop = true});
  if (!window) GTEST_SKIP() << "This computer has no OpenGL 3.3, not even in software.";
  SDL_Rect room;
  ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &room), 0);
  const glm::vec2 size = window->PixelSize();
  EXPECT_LT(size.x, room.w);
  EXPECT_LT(size.y, room.h) << "the title bar needs some of it";
  EXPECT_NEAR(size.x / size.y, 16 / 9.0f, 0.01f);
}

}  // namespace
}  // namespace engine
