// A game with its whole interface but without a window, controlled by touches like a player's.
#pragma once

#include "content/army/BuildArmy.h"
#include "content/castle/BuildCastle.h"
#include "content/panels/Panels.h"
#include "engine/look/Camera.h"
#include "game/session/SessionTest.h"

namespace drask {

class PanelTest : public SessionTest {
 protected:
  void Play(const GameData& record = {}) {
    world.reset();  // ends the game, which saves before `record` is stored
    Store("gameData", record);
    Resume();
  }
  // Starts again from the last saved record.
  void Resume() {
    world.reset();
    world = std::make_unique<engine::World>();
    world->services->ConnectToFilesAndWeb(home.path);
    world->clock.wall = [this] { return std::chrono::system_clock::from_time_t(now); };
    world->Build([this](engine::Object& root) {
      root.AddChild("DataController").Add<DataController>();
      root.AddChild("GameManager").Add<GameManager>();
      content::BuildCastle(root);
      content::BuildArmy(root);
      BuildInterface(root);
      if (addToScene) addToScene(root);
      root.AddChild("MainCamera").Add<engine::Camera>();
    });
    FindManagers();
    views->MainCamera = world->Find<engine::Camera>();
    Pass(0.5f);
  }
  std::function<void(engine::Object& root)> addToScene;  // adds a test's own panels

  // Touches the middle of the button, which must be neither hidden nor covered.
  void Press(const engine::Component* button) {
    ASSERT_TRUE(button);
    Press(*button->object);
  }
  void Press(const engine::Object& object) {
    const engine::WidgetPart* top = engine::Interface::Instance()->PartAt(MiddleOf(object));
    const engine::Object* touched = top ? top->object : nullptr;
    while (touched && touched != &object) touched = touched->Parent();
    EXPECT_TRUE(touched) << object.name << " is hidden or covered";
    TryToPress(object);
  }
  // The same, but the button may be hidden or covered.
  void TryToPress(const engine::Object& object) {
    constexpr double kBetweenPresses = 0.4;  // real seconds: no double click
    world->clock.realNow += kBetweenPresses;
    Click(object);
  }
  void Click(const engine::Object& object) {
    const glm::vec2 position = MiddleOf(object);
    engine::Interface::Instance()->FingerDown(0, position);
    engine::Interface::Instance()->FingerUp(0, position);
  }
  static glm::vec2 MiddleOf(const engine::Object& object) {
    return engine::Interface::Instance()->ToScreen(
        engine::Widget::Of(const_cast<engine::Object&>(object)).Bounds().Middle());
  }
};

}  // namespace drask
