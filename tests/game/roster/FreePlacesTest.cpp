// The signs at the free places of heroes and towers.
#include "engine/ui/Selectable.h"
#include "game/WholeGame.h"
#include "game/roster/ArrangePoints.h"

namespace drask {
namespace {

using namespace engine;

class FreePlacesTest : public WholeGame {
 protected:
  // Where the window shows the point at this height over the arrow's tip.
  glm::vec2 PointOn(const Object& arrow, float height, glm::vec2 window) const {
    const glm::vec3 position(arrow.WorldMatrix() * glm::vec4(0, height, 0, 1));
    const glm::vec2 viewportPoint(views->MainCamera->ToViewport(position, window));
    return glm::vec2(viewportPoint.x, 1 - viewportPoint.y) * window;
  }
};

TEST_F(FreePlacesTest, SignsAtFreePlacesDoNotOverlap) {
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
            << caption->text << " overlaps another sign";
      signs.push_back(*sign);
    }
    EXPECT_EQ(signs.size(), 4u);  // heroes on the wall and before it, towers on either side
  }
}

// In front of the gate, the first heroes are placed already, and the next one's place is free.
TEST_F(FreePlacesTest, NoSignHidesAnArrow) {
  constexpr glm::vec2 kWindow(1280, 800);
  for (const auto& [formation, placedHeroes] :
       {std::pair(0, 3), std::pair(1, 3), std::pair(2, 2), std::pair(3, 1)}) {
    SCOPED_TRACE(formation);
    GameData record = Day(500);
    record.castleLevel = record.frontTroopLevel = 400;
    record.FormType = formation;
    for (int hero = 0; hero <= placedHeroes; ++hero) {
      record.heroDataList[hero].isHave = true;
      if (hero < placedHeroes) record.heroDataList[hero].placedIdx[0] = kFirstFieldSlot + hero;
    }
    for (TowerData& tower : record.towerDatas.Items()) tower.isHave = true;
    Open(record);
    Interface::Instance()->SetScreen(kWindow);
    Pass(0.5f);
    const ArrangePoints& places = *world->Find<ArrangePoints>();
    WorldText& heroSign = *places.captions[kFirstFieldSlot + placedHeroes];
    EXPECT_TRUE(heroSign.object->IsActive());
    EXPECT_TRUE(places.arrows[kHeroSlots]->IsActive()) << "the first tower's";
    for (const Object* arrow : places.arrows) {
      if (!arrow->IsActive()) continue;
      const glm::vec2 point = PointOn(*arrow, 0.6f, kWindow);
      for (const WorldText* caption : places.captions)
        if (const auto sign = AreaOf(*caption, *views->MainCamera, kWindow)) {
          EXPECT_FALSE(sign->Contains(point)) << caption->text << " hides an arrow";
        }
      EXPECT_EQ(Selectable::At(*views->MainCamera, kWindow, point), arrow->Parent()->Get<Selectable>())
          << "a soldier hides an arrow";
    }
    const float top = AreaOf(heroSign, *views->MainCamera, kWindow)->y;
    heroSign.text = "配置";
    EXPECT_FLOAT_EQ(AreaOf(heroSign, *views->MainCamera, kWindow)->y, top)
        << "a short text must hang as high";
  }
}

// The camera is nearest to a small castle, and looks at the wall from the lowest angle.
TEST_F(FreePlacesTest, SoldiersInFrontOfASmallCastleHideNoArrow) {
  constexpr glm::vec2 kWindow(1280, 720);
  GameData record = Day(300);
  record.castleLevel = 60;
  record.frontTroopLevel = 400;
  record.FormType = 3;  // the shield wall
  for (HeroData& hero : record.heroDataList.Items()) hero.isHave = true;
  Open(record);
  Interface::Instance()->SetScreen(kWindow);
  Pass(8);  // until all soldiers stand in their places
  const ArrangePoints& places = *world->Find<ArrangePoints>();
  for (int moment = 0; moment < 13; ++moment) {  // the arrows rise and fall in 1.25 seconds
    Pass(0.1f);
    for (int slot = kFirstFieldSlot; slot < kHeroSlots; ++slot) {
      const Object& arrow = *places.arrows[slot];
      ASSERT_TRUE(arrow.IsActive());
      EXPECT_EQ(Selectable::At(*views->MainCamera, kWindow, PointOn(arrow, 0.4f, kWindow)),
                arrow.Parent()->Get<Selectable>())
          << "slot " << slot << ", moment " << moment;
    }
  }
}

}  // namespace
}  // namespace drask
