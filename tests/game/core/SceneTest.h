// The real game without a window, from the play scene on.
#pragma once

#include "HubTest.h"
#include "content/scenes/Scenes.h"

namespace drask {

class SceneTest : public HubTest {
 protected:
  void Open(const GameData& record) {
    world.reset();
    Store("gameData", record);
    world = std::make_unique<engine::World>();
    world->services->UseDesktop(home.path);
    OpenGame(*world);
    world->LoadScene(kPlayScene);
    Pass(1);
    game = GameManager::Instance();
    data = DataController::Instance();
    ui = UIManager::Instance();
    Pass(2);
  }
  template <class F>
  bool PassUntil(F&& isDone, float seconds) {
    for (float at = 0; at < seconds; at += 0.05f) {
      if (isDone()) return true;
      world->Advance(0.05f);
    }
    return isDone();
  }
};

}  // namespace drask
