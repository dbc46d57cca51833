#include <set>

#include "content/valley/Weather.h"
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
  bool IsSnowing() {
    std::vector<Particles*> effects;
    world->Root().CollectInChildren(effects);
    return std::ranges::count(effects, &content::EffectOf(content::Weather::Snow), &Particles::effect) > 0;
  }
};

TEST_F(DailyWeatherTest, NoTwoOfTheFirstFourteenDaysLookAlike) {
  Open();
  std::set<std::string> looks;
  for (int day = 1; day <= 14; ++day) EXPECT_TRUE(looks.insert(Look(day)).second) << "day " << day;
}

TEST_F(DailyWeatherTest, TheSnowMeltsAfterWinter) {
  Open(15);
  const float& snow = world->Find<Sunlight>()->light.snow;
  EXPECT_NE(Look(15).find("winter"), std::string::npos);
  EXPECT_TRUE(IsSnowing());
  EXPECT_EQ(snow, 1);
  EXPECT_NE(Look(17).find("spring"), std::string::npos);
  EXPECT_FALSE(IsSnowing());
  EXPECT_EQ(snow, 0);
}

}  // namespace
}  // namespace drask
