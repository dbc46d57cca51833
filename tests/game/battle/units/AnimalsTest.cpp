// The animals of the town wander within their areas.
#include "game/battle/BattleTest.h"
#include "game/battle/units/Animals.h"

namespace drask {
namespace {

struct AnimalsTest : BattleTest {
  template <class Kind>
  Animal& Put(glm::vec3 position) {
    engine::Object& animal = world->Root().AddChild("Animal");
    animal.SetPosition(position);
    animal.Add<engine::Animator>(kTestFigure);
    Animal& component = animal.Add<Kind>();
    component.center = position;
    return component;
  }
};

TEST_F(AnimalsTest, HorsesRoamButHensStandStillInTheCastleView) {
  const glm::vec3 meadow(30, 1, -40);
  Animal &horse = Put<Horse>(meadow), &hen = Put<ChickenRun>(meadow), &grazing = Put<Horse>(meadow);
  grazing.switchAction = true;
  float farthest = 0;
  const auto watch = [&] {
    for (int i = 0; i < 300; ++i) {
      Run(0.1f);
      const glm::vec3 offset = glm::abs(horse.object->Position() - meadow);
      farthest = std::max({farthest, offset.x, offset.z});
      EXPECT_EQ(offset.y, 0);
    }
  };
  flow->shownView = View::Castle;
  watch();
  EXPECT_GT(farthest, 1);
  EXPECT_LE(farthest, 5);
  EXPECT_EQ(hen.object->Position(), meadow);
  EXPECT_EQ(hen.object->Get<engine::Animator>()->speed, 0);
  EXPECT_EQ(grazing.object->Position(), meadow);
  flow->shownView = View::Town;
  watch();
  EXPECT_NE(hen.object->Position(), meadow);
}

}  // namespace
}  // namespace drask
