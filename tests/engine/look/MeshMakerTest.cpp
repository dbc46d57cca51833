#include <atomic>

#include "engine/look/MeshMaker.h"

namespace engine {
namespace {

std::vector<MeshId> Cubes(const char* name, int count, std::atomic<int>& made) {
  std::vector<MeshId> cubes;
  for (int i = 0; i < count; ++i)
    cubes.push_back(MeshLibrary::Declare(fmt::format("{} {}", name, i), [&made] {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ++made;
      return Box({1, 1, 1});
    }));
  return cubes;
}

TEST(MeshMakerTest, EachMeshIsMadeOnlyOnceAcrossAllThreads) {
  static std::atomic<int> made = 0;
  const std::vector<MeshId> cubes = Cubes("made ahead", 60, made);
  {
    World world;
    world.renderLists.isWorldDrawn = true;
    MeshMaker::Instance()->Make(cubes);
    for (size_t i = cubes.size(); i-- > 0;) EXPECT_EQ(MeshLibrary::Get(cubes[i]).indices.size(), 36u);
  }  // waits for the other thread
  EXPECT_EQ(made, 60);
}

TEST(MeshMakerTest, ClosingTheGameDoesNotWaitForUnmadeMeshes) {
  static std::atomic<int> made = 0;
  {
    World world;
    world.renderLists.isWorldDrawn = true;
    MeshMaker::Instance()->Make(Cubes("never seen", 2000, made));
  }
  EXPECT_LT(made, 2000);
}

}  // namespace
}  // namespace engine
