// A game without a window or a battlefield: the managers, the save controller and the interface's labels.
// `Start` starts the game; another call first closes it, like a player who comes back later.
#pragma once

#include "TemporaryFolder.h"
#include "engine/services/Services.h"
#include "engine/ui/Label.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/modes/BattlePanels.h"
#include "game/session/DataController.h"
#include "game/session/GameManager.h"
#include "game/session/OptionPanel.h"
#include "game/session/UIManager.h"
#include "game/skills/SkillPanels.h"
#include "game/stats/StatLevels.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/ui/CameraViews.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {

class SessionTest : public ::testing::Test {
 protected:
  using Json = nlohmann::ordered_json;

  void Start() {
    world.reset();
    world = std::make_unique<engine::World>();
    world->services->ConnectToFilesAndWeb(home.path);
    world->clock.wall = [this] { return std::chrono::system_clock::from_time_t(now); };
    world->Build([](engine::Object& root) {
      root.AddChild("UIManager").Add<UIManager>();
      root.AddChild("GameManager").Add<GameManager>();
      root.AddChild("DataController").Add<DataController>();
    });
    FindManagers();
  }
  void Start(const GameData& record) {
    Store("gameData", record);
    Start();
  }
  void FindManagers() {
    game = GameManager::Instance();
    data = DataController::Instance();
    wallet = &Wallet::Instance();
    levels = &PlayerProgress::Instance();
    flow = &GameFlow::Instance();
    buildings = &TownBuildings::Instance();
    stats = &StatLevels::Instance();
    hud = &Hud::Instance();
    dialogs = &Dialogs::Instance();
    options = &OptionControls::Instance();
    offline = &OfflinePanel::Instance();
    skillPanels = &SkillPanels::Instance();
    townPanels = &TownPanels::Instance();
    results = &BattlePanels::Instance();
    views = &CameraViews::Instance();
  }
  void Store(const std::string& slot, const GameData& record) {
    engine::SaveSlots(engine::FileStorage(home.path / "saves")).Save(slot, [record] {
      return record.ToJson();
    });
  }
  GameData Stored(const std::string& slot = "gameData") {
    world->services->slots.Flush();
    const auto record = engine::SaveSlots(engine::FileStorage(home.path / "saves")).Load(slot);
    return record ? GameData::FromJson(*record) : GameData();
  }
  static GameData Day(int day) {
    GameData record;
    record.day2 = day;
    return record;
  }
  void Pass(float realSeconds) {
    for (float time = 0; time < realSeconds - 1e-4f; time += 0.05f)
      world->Advance(std::min(0.05f, realSeconds - time));
  }
  // Adds a label to the world and sets `field` to it.
  template <class Reference>
  engine::Label& Put(Reference& field) {
    auto& label = world->Root().AddChild("Label").Add<engine::Label>();
    field = &label;
    return label;
  }

  // Closes the game. With `wasKilled`, it saves nothing at its end.
  void Leave(bool wasKilled = false) {
    namespace fs = std::filesystem;
    const fs::path kept = home.path.string() + "-kept";
    world->services->slots.Flush();
    world->services->preferences.Flush();
    world->services->gamesService.Flush();
    if (wasKilled) fs::copy(home.path, kept, fs::copy_options::recursive);
    world.reset();
    if (!wasKilled) return;
    for (const auto& entry : fs::directory_iterator(home.path)) fs::remove_all(entry);
    fs::copy(kept, home.path, fs::copy_options::recursive);
    fs::remove_all(kept);
  }

  TemporaryFolder home;
  std::time_t now = 1'700'000'000;
  std::unique_ptr<engine::World> world;
  GameManager* game = nullptr;
  DataController* data = nullptr;
  Wallet* wallet = nullptr;
  PlayerProgress* levels = nullptr;
  GameFlow* flow = nullptr;
  TownBuildings* buildings = nullptr;
  StatLevels* stats = nullptr;
  Hud* hud = nullptr;
  Dialogs* dialogs = nullptr;
  OptionControls* options = nullptr;
  OfflinePanel* offline = nullptr;
  SkillPanels* skillPanels = nullptr;
  TownPanels* townPanels = nullptr;
  BattlePanels* results = nullptr;
  CameraViews* views = nullptr;
};

}  // namespace drask
