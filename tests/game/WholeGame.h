// The whole game without a window: castle, town, battlefield and panels, operated by touches, as by a player.
#pragma once

#include "content/scenes/Scenes.h"
#include "game/battle/Battles.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/TargetLists.h"
#include "game/ui/PanelTest.h"

namespace drask {

class WholeGame : public PanelTest {
 protected:
  void Open(int day = 1, int gems = 0) {
    GameData record = Day(day);
    record.gem = gems;
    record.userLevel = 500;  // high enough that no level-up adds its reward
    Open(record);
  }
  void Open(const GameData& record) {
    world.reset();  // ends the game, which saves before `record` is stored
    Store("gameData", record);
    Reopen();
  }
  void Reopen(float seconds = 3) {
    world.reset();
    world = std::make_unique<engine::World>();
    world->services->ConnectToFilesAndWeb(home.path);
    world->clock.wall = [this] { return std::chrono::system_clock::from_time_t(now); };
    world->services->store.allowsOnlyOneProductADay = false;  // tests take free products at any time
    OpenGame(*world, hasTutorial);
    world->LoadScene(kPlayScene);
    Pass(seconds);
    FindManagers();
    battles = &Battles::Instance();
    spawner = &EnemySpawner::Instance();
    targets = &TargetLists::Instance();
  }
  template <class F>
  bool PassUntil(F&& isDone, float seconds) {
    for (float time = 0; time < seconds; time += 0.05f) {
      if (isDone()) return true;
      world->Advance(0.05f);
    }
    return isDone();
  }

  // Wins the battle as if the last enemy had died.
  static void GrantWin(Battle& battle) {
    struct Victory : Battle {
      static void Grant(Battle& won) { (won.*&Victory::Win)(); }
    };
    Victory::Grant(battle);
  }

  bool hasTutorial = false;
  Battles* battles = nullptr;
  EnemySpawner* spawner = nullptr;
  TargetLists* targets = nullptr;
};

}  // namespace drask
