#include <set>

#include "content/figures/Looks.h"
#include "content/units/EnemyRows.h"

namespace content {
namespace {

// Meshes are shared by name, and a full field draws hundreds of figures.
TEST(LooksTest, EveryFigureLookHasAUniqueNameAndFewTriangles) {
  std::vector<FigureLook> warbands;
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    for (int role = 1; role < kEnemyRoles; ++role)
      warbands.push_back(EnemyLookOf(kind, static_cast<EnemyRole>(role)));
  std::set<std::string_view> names;
  for (const std::span<const FigureLook> looks :
       {HeroLooks(), EnemyLooks(), BossLooks(), AnimalLooks(), TownPeopleLooks(), DungeonMonsterLooks(),
        StageBossLooks(), std::span(std::as_const(warbands))})
    for (const FigureLook& look : looks) {
      EXPECT_TRUE(names.insert(look.name).second) << look.name << " is the name of two looks";
      const engine::Shape shape = FigureShape(look);
      const size_t facets = shape.Facets().size();
      EXPECT_GT(facets, 50) << look.name;
      EXPECT_LT(facets, 1300) << look.name;
    }
}

TEST(LooksTest, EveryFlyingEnemyLooksAbleToFly) {
  for (int kind = 0; kind < kEnemyKinds; ++kind)
    for (int number = 0; number < kEnemyRoles; ++number) {
      const auto role = static_cast<EnemyRole>(number);
      if (!HasRole(kind, role) || !Flies(EnemyRowOf(kind, role).behaviour)) continue;
      const FigureLook look = EnemyLookOf(kind, role);
      EXPECT_TRUE(look.body == Body::Dragon || look.back == Back::BatWings || look.back == Back::Boiler)
          << look.name;
    }
}

TEST(LooksTest, ACatapultsShieldsAreNotWiderThanItsWheels) {
  const auto halfWidth = [](int kind) {
    const engine::Shape shape = FigureShape(EnemyLooks()[kind]);
    float width = 0;
    for (const engine::Facet& facet : shape.Facets())
      for (const glm::vec3& corner : facet.corners) width = std::max(width, std::abs(corner.x));
    return width / EnemyLooks()[kind].size;
  };
  EXPECT_LE(halfWidth(drask::enemy::EnhancedD), halfWidth(drask::enemy::D))
      << "the shields are wider than the wheels";
}

}  // namespace
}  // namespace content
