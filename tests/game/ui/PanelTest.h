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

  // Touches the middle of the button: nothing happens if it is hidden or covered.
  void Press(const engine::Component* button) {
    ASSERT_TRUE(button);
    Press(*button->object);
  }
  void Press(const engine::Object& object) {
    constexpr double kBetweenPresses = 0.4;  // real seconds: no double click
    world->clock.realNow += kBetweenPresses;
    Click(object);
  }
  void Click(const engine::Object& object) {
    engine::Interface* interface = engine::Interface::Instance();
    const glm::vec2 position =
        interface->ToScreen(engine::Widget::Of(const_cast<engine::Object&>(object)).Bounds().Middle());
    interface->FingerDown(0, position);
    interface->FingerUp(0, position);
  }
};

}  // namespace drask
