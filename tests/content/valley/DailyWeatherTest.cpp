#include <set>

#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "game/WholeGame.h"

namespace drask {
namespace {

using namespace engine;

class DailyWeatherTest : public WholeGame {
 protected:
  // What may differ visibly between two days: the light, and the season's ground.
  std::string Look(int day) {
    PlayerProgress::Instance().SetDay(day);
    Pass(0.1f);
    const Daylight& light = world->Find<Sunlight>()->light;
    const std::string& ground = MeshLibrary::NameOf(world->FindByName("ground")->Get<Model>()->mesh);
    return fmt::format("{} {} {} {}", ground, light.toSun.x, light.skyTop.g, light.snow);
  }
};

TEST_F(DailyWeatherTest, NoTwoOfTheFirstFourteenDaysLookAlike) {
  Open();
  std::set<std::string> looks;
  for (int day = 1; day <= 14; ++day) EXPECT_TRUE(looks.insert(Look(day)).second) << "day " << day;
}

TEST_F(DailyWeatherTest, TheSnowMeltsAfterWinter) {
  Open(15);
  const std::string winter = Look(15), spring = Look(17);
  EXPECT_NE(winter.find("winter"), std::string::npos);
  EXPECT_NE(spring.find("spring"), std::string::npos);
  EXPECT_EQ(world->Find<Sunlight>()->light.snow, 0);
}

}  // namespace
}  // namespace drask
