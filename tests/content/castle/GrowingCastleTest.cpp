// At every level of the castle, its defenders stand on a floor, and new ornaments replace the old ones.
#include "content/castle/CastleShape.h"
#include "engine/look/Drawable.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/core/Formations.h"
#include "game/troops/CastleTroop.h"
#include "game/troops/TroopUpgrades.h"
#include "game/ui/CameraViews.h"
#include "game/ui/PanelTest.h"

namespace drask {
namespace {

using engine::Facet;

class GrowingCastleTest : public PanelTest {
 protected:
  void BuyArchers() {
    for (int before = 0; before != levels->castleTroopLevel && !CastleTroop::Instance().castleTroop.back();) {
      before = levels->castleTroopLevel;
      wallet->mithril = 1e7f;
      TroopUpgrades::Instance().CastleTroopUpgrade();
    }
  }

  // Archers, mages and heroes.
  static std::vector<glm::vec3> Defenders() {
    const FieldUnits& units = FieldUnits::Instance();
    std::vector<glm::vec3> feet;
    for (const auto& container : {units.CastleTroopContainer, units.HeroContainer})
      for (const engine::Object* unit : container->Children()) feet.push_back(unit->Position());
    return feet;
  }

  static std::vector<Facet> FloorsOf(const CastleLook& look) {
    static std::map<int, std::vector<Facet>> known;
    std::vector<Facet> floors;
    for (int part = 0; part < kCastleParts; part++) {
      if (!look.parts[part]) continue;
      const auto [found, isNew] = known.try_emplace(part);
      std::vector<Facet>& flat = found->second;
      if (isNew) {
        const engine::Shape shape = content::CastlePartShape(part);
        std::ranges::copy_if(shape.Facets(), std::back_inserter(flat),
                             [](const Facet& facet) { return facet.Normal().y > 0.99f; });
      }
      floors.insert(floors.end(), flat.begin(), flat.end());
    }
    return floors;
  }

  static bool Carries(const Facet& floor, glm::vec3 feet) {
    constexpr float kStep = 0.3f;
    if (std::abs(floor.corners[0].y - feet.y) > kStep) return false;
    const auto side = [&](int from, int to) {
      const glm::vec3 edge = floor.corners[to] - floor.corners[from], offset = feet - floor.corners[from];
      return edge.z * offset.x - edge.x * offset.z;
    };
    return side(0, 1) >= 0 && side(1, 2) >= 0 && side(2, 0) >= 0;
  }

  // Each lantern, statue or crystal beside the parade ground stands on a square stone.
  static int CountPosts() {
    constexpr float kFootHeight = 0.5f, kParadeGround = 6;
    int triangles = 0;
    for (const engine::Object* part : CastleManager::Instance()->CastleContainer->Children()) {
      const auto* model = part->Get<engine::Model>();
      if (!model || !part->IsActive()) continue;
      const engine::Mesh& mesh = engine::MeshLibrary::Get(model->mesh);
      const auto isAtTop = [&](uint32_t index) {
        const glm::vec3& position = mesh.vertices[index].position;
        return position.y == kFootHeight && position.z > kParadeGround;
      };
      for (auto corner = mesh.indices.begin(); corner != mesh.indices.end(); corner += 3)
        triangles += std::all_of(corner, corner + 3, isAtTop) && mesh.vertices[corner[2]].normal[1] > 0;
    }
    return triangles / 2;
  }
};

TEST_F(GrowingCastleTest, EveryDefenderOnTheCastleStandsOnAFloor) {
  GameData record;
  for (int hero = 0; hero < 4; hero++) {
    record.heroDataList[hero].isHave = true;
    record.heroDataList[hero].placedIdx[0] = hero;
  }
  Play(record);
  for (BuildingData& building : buildings->buildingData) building.isHave = true;

  // Each level is tested with as many defenders as it allows: fewer would stand on some of the same
  // positions.
  CastleLook before;
  size_t lastCount = 0;
  for (int level = 1; level <= 2500; level++) {
    levels->castleLevel = level;
    BuyArchers();
    const CastleLook look = CastleLookAt(level);
    const std::vector<glm::vec3> defenders = Defenders();
    if (look == before && defenders.size() == lastCount) continue;
    before = look;
    lastCount = defenders.size();

    const std::vector<Facet> floors = FloorsOf(look);
    for (const glm::vec3& feet : defenders)
      EXPECT_TRUE(std::ranges::any_of(floors, [&](const Facet& floor) { return Carries(floor, feet); }))
          << "castle " << level << ", archers " << levels->castleTroopLevel << ": nothing below "
          << fmt::format("x {:.1f}, height {:.1f}, z {:.1f}", feet.x, feet.y, feet.z);
  }
  EXPECT_EQ(lastCount, 4u + kWallSlots);
}

TEST_F(GrowingCastleTest, NewOrnamentsAtTheParadeGroundReplaceTheOldOnes) {
  Play();
  for (const int level : {73, 93, 108, 294, 338, 419, 468, 520, 2000, 2495, 2498}) {
    CastleManager::Instance()->InitCastle(level);
    Pass(0.05f);
    EXPECT_EQ(CountPosts(), 8) << "castle " << level;
  }
}

TEST_F(GrowingCastleTest, TheGroundStaysWhenALostCastleSinks) {
  Play();
  CastleManager& castle = *CastleManager::Instance();
  constexpr std::pair<int, const char*> kParadeGrounds[] = {{1, "castle part 1"}, {60, "castle part 17"}};
  for (const auto& [level, ground] : kParadeGrounds) {
    castle.ResetCastlePosition();
    castle.InitCastle(level);
    castle.SinkCastle();
    Pass(4);
    EXPECT_LT(castle.CastleContainer->Position().y, -4);
    const engine::Object* groundObject = engine::World::Current().FindByName(ground);
    ASSERT_TRUE(groundObject) << "castle " << level;
    EXPECT_EQ(groundObject->Position().y, 0) << "castle " << level;
  }
}

// The camera of the heroes' panel comes close to each slot.
TEST_F(GrowingCastleTest, NoCastlePartIsTooCloseToTheHeroPanelsCamera) {
  constexpr float kFree = 3;
  Play();
  CastleManager::Instance()->InitCastle(2498);  // the last look, with everything that hovers around it
  Pass(0.05f);
  CameraViews& views = CameraViews::Instance();
  for (int form = 0; form < kFormations; form++)
    for (int slot = 0; slot < kHeroAndTowerSlots + kSouls; slot++) {
      Formations::Instance().FormType = form;
      views.MoveToArrangeCam(slot);
      Pass(0.05f);
      float nearest = 1e9f;
      for (const engine::Object* part : CastleManager::Instance()->CastleContainer->Children())
        if (const auto* model = part->Get<engine::Model>(); model && part->IsActive())
          for (const auto& vertex : engine::MeshLibrary::Get(model->mesh).vertices)
            nearest = std::min(nearest, glm::distance(vertex.position, views.targetPosition));
      EXPECT_GT(nearest, kFree) << "formation " << form << ", place " << slot;
    }
}

}  // namespace
}  // namespace drask
