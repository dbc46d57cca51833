#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"

namespace content {
namespace {

using engine::DrawList;

// How far the figure, or only its head, reaches from the middle of its portrait; 1 is the portrait's edge.
float ReachOf(const FigureLook& look, bool isHeadEnough) {
  DrawList list;
  engine::Portrait::Find(FigurePortrait(look))->buildScene(list);
  const glm::mat4 eye = list.camera.projection * list.camera.view;
  float reach = 0;
  for (size_t mesh = 0; mesh < list.meshes.size(); ++mesh)
    for (const engine::MeshInstance& figure : list.meshes[mesh])
      for (const auto& vertex : engine::MeshLibrary::Get(static_cast<engine::MeshId>(mesh)).vertices) {
        if (isHeadEnough && vertex.joint != engine::Joint::Head) continue;
        const auto& rows = list.joints[figure.firstJoint + static_cast<size_t>(vertex.joint)].rows;
        const glm::vec4 position =
            glm::vec4(vertex.position, 1) * glm::mat4(rows[0], rows[1], rows[2], {0, 0, 0, 1});
        const glm::vec4 seen = eye * position;
        reach = std::max({reach, std::abs(seen.x), std::abs(seen.y)});
      }
  return reach;
}

// A catapult is known by its arm, a scorpion by its sting, a rider by the horns or crown.
TEST(PortraitTest, NoPortraitCutsOffAFiguresTypicalFeatures) {
  constexpr float kEdge = 1.02f;
  for (const std::span<const FigureLook> looks :
       {HeroLooks(), EnemyLooks(), BossLooks(), DungeonMonsterLooks(), StageBossLooks()})
    for (const FigureLook& look : looks) {
      const bool isRider = look.mount != Mount::None;
      const bool isWhole = look.body >= Body::Beetle && look.body != Body::Dragon;
      if (!isRider && !isWhole) continue;
      EXPECT_LT(ReachOf(look, isRider), kEdge) << look.name;
    }
}

TEST(PortraitTest, NoPortraitCutsOffTheHeadOfABoss) {
  for (const std::span<const FigureLook> looks : {BossLooks(), StageBossLooks()})
    for (const FigureLook& look : looks) EXPECT_LT(ReachOf(look, /*isHeadEnough=*/true), 1) << look.name;
}

}  // namespace
}  // namespace content
