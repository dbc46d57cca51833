// Every entry of the unit registry has a name, its own portrait and stats.
#include "content/units/EnemyRows.h"
#include "engine/look/Portrait.h"
#include "game/WholeGame.h"
#include "game/battle/units/UnitRegistry.h"
#include "game/core/HeroKinds.h"

namespace drask {
namespace {

using UnitRegistryTest = WholeGame;

TEST_F(UnitRegistryTest, EveryUnitHasANameAPortraitAndStats) {
  Open(1);
  const UnitRegistry& registry = *UnitRegistry::Instance();
  std::set<std::string> faces;
  size_t entries = 0;
  for (int category = 0; category < static_cast<int>(UnitCategory::Count); ++category) {
    const auto unitCategory = static_cast<UnitCategory>(category);
    EXPECT_GT(registry.CountOf(unitCategory), 0) << category;
    for (int number = 0; number < registry.CountOf(unitCategory); ++number, ++entries) {
      SCOPED_TRACE(fmt::format("{} {}", category, number));
      EXPECT_FALSE(registry.NameOf(unitCategory, number).empty());
      EXPECT_TRUE(engine::Portrait::Find(registry.PortraitOf(unitCategory, number)));
      faces.insert(std::string(registry.PortraitOf(unitCategory, number).Name()));
      const UnitStats stats = registry.StatsOf(unitCategory, number);
      EXPECT_GT(stats.baseHp, 0u);
    }
  }
  EXPECT_EQ(faces.size(), entries) << "two units share a portrait";
  EXPECT_TRUE(registry.NameOf(UnitCategory::Hero, kHeroKinds).empty());
}

// Texts are found by the unit's number, so a new unit between two others would shift them.
TEST_F(UnitRegistryTest, EnemyNamesInTheTextsMatchTheEnemyTables) {
  Open(1);
  for (const auto& [category, told] : {std::pair{UnitCategory::Drask, content::EnemyDataList()},
                                       {UnitCategory::Boss, content::BossDataList()}})
    for (size_t number = 0; number < told.size(); ++number)
      EXPECT_EQ(UnitRegistry::Instance()->NameOf(category, static_cast<int>(number)), told[number].name);
}

}  // namespace
}  // namespace drask
