// The window and the desktop that it opens on.
#include "engine/app/Window.h"

namespace engine {
namespace {

TEST(WindowTest, TheWindowTakesTwoThirdsOfALargeDesktopAndFitsASmallOne) {
  struct Case {
    glm::ivec2 desktop, size;
  };
  const Case cases[] = {{{3840, 2160}, {2560, 1440}}, {{1920, 1080}, {1280, 720}},
                        {{1600, 900}, {1280, 720}},   {{1280, 720}, {1194, 672}},
                        {{1024, 768}, {1008, 567}},   {{1080, 1920}, {1064, 598}},
                        {{5120, 1440}, {2474, 1392}}};
  for (const auto& [desktop, size] : cases) {
    const glm::ivec2 opened = SizeOnDesktop({1280, 720}, desktop);
    EXPECT_NEAR(opened.x, size.x, 1) << desktop.x << " x " << desktop.y;
    EXPECT_NEAR(opened.y, size.y, 1) << desktop.x << " x " << desktop.y;
  }
}

TEST(WindowTest, TheWindowKeepsItsProportionsOnASmallDesktop) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  const auto window = Window::Open({.size = {12800, 7200}, .hidden = true, .fitsDesktop = true});
  if (!window) GTEST_SKIP() << "This computer has no OpenGL 3.3, not even in software.";
  SDL_Rect usable;
  ASSERT_EQ(SDL_GetDisplayUsableBounds(0, &usable), 0);
  const glm::vec2 size = window->SizeInPixels();
  EXPECT_LT(size.x, usable.w);
  EXPECT_LT(size.y, usable.h) << "the title bar needs some of the height";
  EXPECT_NEAR(size.x / size.y, 16 / 9.0f, 0.01f);
}

}  // namespace
}  // namespace engine
