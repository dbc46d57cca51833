// How long saving delays a frame, locally and in the cloud, when the player owns many items.
// Writing to the disk isn't measured: another thread does it.
#include <benchmark/benchmark.h>

#include "engine/services/Services.h"
#include "game/core/Inventory.h"
#include "game/core/PlayerProgress.h"
#include "game/services/GamesServiceManager.h"
#include "game/session/DataController.h"
#include "game/session/GameManager.h"

namespace {

using namespace drask;

void SaveALateGame(benchmark::State& state) {
  engine::World world;
  const auto folder = std::filesystem::temp_directory_path() / "drask-bench";
  std::filesystem::remove_all(folder);
  world.services->slots = engine::SaveSlots(engine::FileStorage(folder));
  world.services->gamesService = engine::GamesService(engine::FileStorage(folder / "account"));
  DataController* data = DataController::Instance();
  GameManager::Instance();  // starts the game
  PlayerProgress::Instance().SetDay(500);
  Inventory* inventory = Inventory::Instance();
  for (int i = 0; i < state.range(0); ++i) {
    inventory->itemDatas.push_back({.itemIdx = i, .isHave = true});
    inventory->stoneDatas.push_back({.itemType = 2, .itemIdx = i, .isHave = true});
  }
  GamesServiceManager::Instance();
  constexpr float kFrame = 0.02f;
  for (int i = 0; i < 3; ++i) world.Advance(kFrame);  // signs in
  for (auto _ : state) {
    data->LocalAndCloudMainSave();
    world.services->Update(kFrame);  // the cloud takes the request in the next frame,
    world.services->Update(kFrame);  // and handles the result of writing in the one after it
    state.PauseTiming();
    world.services->slots.Flush();
    GamesServiceManager::Instance()->BestDayOnLeaderboard();  // a read waits for the cloud's pending writes
    state.ResumeTiming();
  }
}
BENCHMARK(SaveALateGame)->Arg(100)->Arg(1000)->Arg(4000)->Unit(benchmark::kMillisecond);

}  // namespace
