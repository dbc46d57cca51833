#include <set>

#include "content/figures/Looks.h"

namespace content {
namespace {

// Meshes are shared by name, and a full field draws hundreds of figures.
TEST(LooksTest, EveryLookHasItsOwnNameAndALightBody) {
  std::set<std::string_view> names;
  for (const auto looks : {HeroLooks(), EnemyLooks(), BossLooks(), AnimalLooks(), GuardLooks()})
    for (const FigureLook& look : looks) {
      EXPECT_TRUE(names.insert(look.name).second) << look.name << " is there twice";
      const size_t facets = FigureShape(look).Facets().size();
      EXPECT_GT(facets, 50) << look.name;
      EXPECT_LT(facets, 1300) << look.name;
    }
}

}  // namespace
}  // namespace content
