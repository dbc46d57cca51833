#include "engine/look/Camera.h"
#include "game/ui/CamShake.h"

namespace drask {
namespace {

// More than three flashes a second can harm viewers, and a bright spot flashes twice each time the picture
// sways.
TEST(CamShakeTest, TheCameraShakeIsSmoothAndFreezesInAPause) {
  constexpr float kFrame = 1 / 60.0f, kStrength = 0.5f;
  for (const float speed : {1.0f, 2.5f}) {
    engine::World world;
    world.clock.SetScale(speed);
    engine::Camera& camera = world.Root().AddChild("eye").Add<engine::Camera>();
    Shake quake;
    quake.Run(camera, &camera, 0, 10, kStrength);
    glm::vec3 before(0), lastMove(0), directionChanges(0);
    float farthest = 0, seconds = 0;
    for (; quake.IsRunning(); seconds += kFrame) {
      world.Advance(kFrame);
      const glm::vec3 move = camera.shakeOffset - before;
      ASSERT_LT(glm::length(move), 0.3f * kStrength) << "a jump after " << seconds << " s";
      directionChanges += glm::vec3(glm::lessThan(move * lastMove, glm::vec3(0)));
      farthest = std::max(farthest, glm::length(camera.shakeOffset));
      before = camera.shakeOffset, lastMove = move;
    }
    EXPECT_NEAR(seconds, 10 / speed, 0.1f);
    EXPECT_GT(farthest, 0.8f * kStrength);
    for (int axis = 0; axis < 3; ++axis)
      EXPECT_LE(directionChanges[axis] / 2 / seconds, 2) << "at speed " << speed;
    EXPECT_EQ(camera.shakeOffset, glm::vec3(0));

    quake.Run(camera, &camera, 0, 10, kStrength);
    world.Advance(0.2f);
    const glm::vec3 still = camera.shakeOffset;
    world.clock.SetScale(0);
    world.Advance(0.2f);
    world.Advance(0.2f);
    EXPECT_EQ(camera.shakeOffset, still);
  }
}

TEST(CamShakeTest, ManyHitsShakeTheCameraAtMostThreeTimesInTwoSeconds) {
  engine::World world;
  world.clock.SetScale(2.5f);
  engine::Camera& camera = world.Root().AddChild("eye").Add<engine::Camera>();
  Shake blow;
  int moves = 0;
  for (int frame = 0; frame < 6 * 60; ++frame) {
    const bool wasStill = camera.shakeOffset == glm::vec3(0);
    blow.Run(camera, &camera, 0, 0.3f, 0.2f);
    world.Advance(1 / 60.0f);
    moves += wasStill && camera.shakeOffset != glm::vec3(0);
  }
  EXPECT_GE(moves, 6);
  EXPECT_LE(moves, 9);
}

}  // namespace
}  // namespace drask
