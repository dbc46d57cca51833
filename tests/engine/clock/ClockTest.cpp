#include "engine/object/World.h"

using namespace engine;

TEST(ClockTest, AGameSecondHasFiftyStepsAtEveryPlaySpeed) {
  struct Counter : Component {
    int steps = 0;
    float time = 0;
    void OnStep() override {
      ++steps;
      time += object->world.clock.delta;
    }
  };
  for (const float frame : {1 / 60.0f, 1 / 30.0f}) {
    for (const float scale : {1.0f, 1.5f, 2.0f, 2.5f}) {
      World world;
      Counter& counter = world.Root().AddChild("Counter").Add<Counter>();
      world.clock.SetScale(scale);
      for (float t = 0; t < 2 - frame / 2; t += frame) world.Advance(frame);
      EXPECT_NEAR(counter.steps, 100 * scale, 1) << scale;
      EXPECT_NEAR(counter.time, 2 * scale, 0.021f) << scale;
      int before = counter.steps;
      world.Advance(20);
      EXPECT_NEAR(counter.steps - before, 5 * scale, 1) << "a very long frame must run only a few steps";
      world.clock.SetScale(0);
      before = counter.steps;
      world.Advance(frame);
      EXPECT_EQ(counter.steps, before);
    }
  }
}

TEST(ClockTest, LocalTimeFollowsAChangedTimeZone) {
  World world;
  world.clock.wall = [] { return std::chrono::system_clock::from_time_t(0); };
  for (const auto& [zone, hour] : {std::pair("UTC", 0), std::pair("JST-9", 9)}) {
    setenv("TZ", zone, 1);
    EXPECT_EQ(world.clock.LocalTime().tm_hour, hour);
  }
  unsetenv("TZ");
}

TEST(RandomTest, EqualSeedsGiveEqualNumbersWithinTheRange) {
  Random a(7), b(7);
  for (int i = 0; i < 1000; ++i) {
    const int draw = a.Int(-3, 4);
    EXPECT_EQ(draw, b.Int(-3, 4));
    EXPECT_TRUE(draw >= -3 && draw < 4);
  }
  EXPECT_EQ(a.Int(5, 5), 5);
  a.SetNextInts({2, 99});
  EXPECT_EQ(a.Int(10), 2);
  EXPECT_EQ(a.Int(10), 9);
}
