// How long a save of a late game holds up the frame. The disk is another thread's business.
#include <benchmark/benchmark.h>

#include "engine/services/Services.h"
#include "game/core/Inventory.h"
#include "game/session/DataController.h"
#include "game/session/GameManager.h"

namespace {

using namespace drask;

void SaveALateGame(benchmark::State& state) {
  engine::World world;
  const auto folder = std::filesystem::temp_directory_path() / "drask-bench";
  std::filesystem::remove_all(folder);
  world.services->slots = engine::SaveSlots(engine::TextFolder(folder));
  DataController* data = DataController::Instance();
  GameManager::Instance()->SetDay(500);
  Inventory* owned = Inventory::Instance();
  for (int i = 0; i < state.range(0); ++i) {
    owned->itemDatas.push_back({.itemIdx = i, .isHave = true});
    owned->stoneDatas.push_back({.itemType = 2, .itemIdx = i, .isHave = true});
  }
  for (auto _ : state) {
    data->LocalMainSave();
    state.PauseTiming();
    world.services->slots.Flush();
    world.services->slots.Update();
    state.ResumeTiming();
  }
}
BENCHMARK(SaveALateGame)->Arg(100)->Arg(1000)->Unit(benchmark::kMillisecond);

}  // namespace
