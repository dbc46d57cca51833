#include "engine/object/World.h"

using namespace engine;

// 50 steps pass in a real second at every play speed, each worth more game time.
TEST(ClockTest, StepsAtEveryPlaySpeed) {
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
      EXPECT_NEAR(counter.steps, 100, 1) << scale;
      EXPECT_NEAR(counter.time, 2 * scale, 0.051f) << scale;
      world.clock.SetScale(0);
      const int before = counter.steps;
      world.Advance(frame);
      EXPECT_EQ(counter.steps, before);
      EXPECT_FLOAT_EQ(world.clock.Step(), 0.02f * scale) << "a pause keeps the step";
    }
  }
}

TEST(RandomTest, TheSameSeedRepeatsAndDrawsStayInRange) {
  Random a(7), b(7);
  for (int i = 0; i < 1000; ++i) {
    const int draw = a.Int(-3, 4);
    EXPECT_EQ(draw, b.Int(-3, 4));
    EXPECT_TRUE(draw >= -3 && draw < 4);
  }
  EXPECT_EQ(a.Int(5, 5), 5);
  a.Script({2, 99});
  EXPECT_EQ(a.Int(10), 2);
  EXPECT_EQ(a.Int(10), 9);
}
