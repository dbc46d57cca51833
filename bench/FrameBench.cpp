// Measures the time of a frame with a full field: first without drawing, then with drawing.
#include <benchmark/benchmark.h>

#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "field/Field.h"

using namespace engine;

namespace {

constexpr glm::ivec2 kScreen{1280, 720};
constexpr float kFrame = 1 / 60.0f;

void BuildFullField(World& world) {
  world.Build([](Object& root) { field::BuildUnitScene(root, "crowd"); });
}

void GatherFullField(benchmark::State& state) {
  World world;
  world.renderLists.isWorldDrawn = true;  // so that each step stores the previous positions, as in the game
  BuildFullField(world);
  DrawList list;
  for (auto _ : state) {
    world.Advance(kFrame);
    GatherScene(world, *world.Find<Camera>(), kScreen, kFrame, list);
  }
}
BENCHMARK(GatherFullField)->Unit(benchmark::kMillisecond);

void DrawFullField(benchmark::State& state) {
  World world;
  App app(world, {.title = "Frames", .size = kScreen, .hidden = true, .vsync = false});
  if (!app.HasWindow()) return state.SkipWithError("There is no OpenGL here.");
  BuildFullField(world);
  for (int i = 0; i < 3; ++i) app.Frame(kFrame);  // uploads the meshes
  for (auto _ : state) {
    app.Frame(kFrame);
    glFinish();
  }
}
BENCHMARK(DrawFullField)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->UseRealTime();

}  // namespace
