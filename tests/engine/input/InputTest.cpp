// What the window system's events (mouse, touch, focus) do in the game.
#include "engine/input/Input.h"
#include "engine/object/World.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Joystick.h"
#include "engine/ui/Kit.h"

namespace engine {
namespace {

class InputTest : public testing::Test {
 protected:
  InputTest() {
    world.Build([&](Object& root) {
      canvas = &root.AddChild("Canvas");
      canvas->Add<Canvas>();
    });
  }
  void Mouse(Uint32 type, int x, int y) {
    SDL_Event event{.button = {.type = type, .button = SDL_BUTTON_LEFT, .x = x, .y = y}};
    if (type == SDL_MOUSEMOTION) event.motion = {.type = type, .x = x, .y = y};
    input.Handle(event, 1, {1280, 720});
  }
  void Touch(Uint32 type, int touch, float x, float y) {
    input.Handle({.tfinger = {.type = type, .fingerId = touch, .x = x, .y = y}}, 1, {1280, 720});
  }
  void SendWindowEvent(Uint8 kind) {
    input.Handle({.window = {.type = SDL_WINDOWEVENT, .event = kind}}, 1, {1280, 720});
  }

  World world;
  Object* canvas;
  Input input{world};
};

TEST_F(InputTest, AllPressesEndWhenTheWindowLosesTheFocus) {
  auto& stick = kit::Group(*canvas, "Stick", place::Box(0, 0, 400, 720)).Add<Joystick>();
  int clicks = 0;
  kit::TextButton(*canvas, "B", place::Box(800, 200, 200, 200), "x").AddListener([&] { ++clicks; });
  std::vector<bool> aimed;
  Interface::Instance()->onFingerUp.Add(
      [&](const Finger& finger) { aimed.push_back(!finger.isOverInterface); });

  const glm::ivec2 positions[] = {{200, 300}, {900, 300}, {600, 300}};  // the stick, the button, the world
  for (const glm::ivec2 position : positions) {
    Mouse(SDL_MOUSEBUTTONDOWN, position.x, position.y);
    Mouse(SDL_MOUSEMOTION, position.x + 5, position.y + 60);
    SendWindowEvent(SDL_WINDOWEVENT_FOCUS_LOST);
    Mouse(SDL_MOUSEMOTION, position.x, position.y + 50);
    EXPECT_EQ(stick.Direction(), glm::vec2(0));
    SendWindowEvent(SDL_WINDOWEVENT_FOCUS_GAINED);
    Mouse(SDL_MOUSEBUTTONUP, position.x, position.y);
  }
  EXPECT_EQ(clicks, 0);
  EXPECT_THAT(aimed, testing::Each(false)) << "no spell is cast where the finger was last seen";
  EXPECT_EQ(aimed.size(), 3u);

  Mouse(SDL_MOUSEBUTTONDOWN, 900, 300);
  Mouse(SDL_MOUSEBUTTONUP, 900, 300);
  EXPECT_EQ(clicks, 1);
}

// X11 gives every new touch a higher number.
TEST_F(InputTest, TapsOfAnotherFingerDoNotReleaseTheJoystick) {
  auto& stick = kit::Group(*canvas, "Stick", place::Box(0, 0, 400, 720)).Add<Joystick>();
  int clicks = 0;
  kit::TextButton(*canvas, "B", place::Box(800, 200, 200, 200), "x").AddListener([&] { ++clicks; });
  int touch = 1000;
  Touch(SDL_FINGERDOWN, touch, 0.1f, 0.5f);
  for (int tap = 1; tap <= 12; ++tap) {
    Touch(SDL_FINGERDOWN, touch + tap, 0.7f, 0.4f);
    Touch(SDL_FINGERUP, touch + tap, 0.7f, 0.4f);
    Touch(SDL_FINGERMOTION, touch, 0.1f, 0.2f);
    ASSERT_EQ(stick.Direction(), glm::vec2(0, 1)) << "after tap " << tap;
  }
  EXPECT_EQ(clicks, 12);
  Touch(SDL_FINGERUP, touch, 0.1f, 0.2f);
  EXPECT_EQ(stick.Direction(), glm::vec2(0));
}

}  // namespace
}  // namespace engine
