// The signs above the free places of heroes and towers.
#include "game/WholeGame.h"
#include "game/roster/ArrangePoints.h"

namespace drask {
namespace {

using namespace engine;

class FreePlacesTest : public WholeGame {};

TEST_F(FreePlacesTest, SignsLeaveEachOtherInSight) {
  GameData record = Day(400);
  record.castleLevel = record.frontTroopLevel = 400;
  for (HeroData& hero : record.heroDataList.Items()) hero.isHave = true;
  for (TowerData& tower : record.towerDatas.Items()) tower.isHave = true;
  Open(record);
  for (const glm::vec2 window : {glm::vec2(1280, 720), glm::vec2(900, 1600)}) {
    SCOPED_TRACE(window.x);
    Interface::Instance()->SetScreen(window);
    Pass(0.5f);
    std::vector<PaintRect> signs;
    for (const WorldText* caption : world->Find<ArrangePoints>()->captions) {
      if (!caption->object->IsActive() || caption->text.empty()) continue;
      const auto sign = AreaOf(*caption, *views->MainCamera, window);
      ASSERT_TRUE(sign);
      for (const PaintRect& other : signs)
        EXPECT_TRUE(sign->x > other.x + other.width || other.x > sign->x + sign->width ||
                    sign->y > other.y + other.height || other.y > sign->y + sign->height)
            << caption->text;
      signs.push_back(*sign);
    }
    EXPECT_EQ(signs.size(), 4u);  // heroes on the wall and before it, towers on either side
  }
}

}  // namespace
}  // namespace drask
