// Walking units find their path, keep their distance from each other, and react to changes while they walk.
#include "engine/navigation/Navigation.h"
#include "engine/object/World.h"

using namespace engine;

namespace {

class NavigationTest : public ::testing::Test {
 protected:
  void SetUp() override {
    const NavBox boxes[] = {{{-30, -1, -30}, {30, 0, 30}}, {{-3, 0, -12}, {3, 4, 12}, false}};
    ASSERT_TRUE(world.navigation->Build(boxes));
  }
  NavAgent& AddWalker(const glm::vec3& position) {
    Object& object = world.Root().AddChild("Walker");
    object.SetPosition(position);
    NavAgent& agent = object.Add<NavAgent>();
    agent.speed = 8;
    agent.acceleration = 100;
    return agent;
  }
  void Run(float seconds) {
    for (float t = 0; t < seconds; t += 0.02f) world.Advance(0.02f);
  }
  static float GroundDistance(const glm::vec3& a, const glm::vec3& b) {
    return glm::distance(glm::vec2(a.x, a.z), {b.x, b.z});
  }

  World world;
};

TEST_F(NavigationTest, AnAgentWalksAroundAnObstacleAndFacesForward) {
  NavAgent& walker = AddWalker({-10, 0, 0});
  walker.SetDestination({10, 0, 0});
  EXPECT_TRUE(walker.PathPending());
  float widest = 0;
  for (int i = 0; i < 300 && GroundDistance(walker.object->Position(), {10, 0, 0}) > 0.5f; ++i) {
    Run(0.02f);
    const glm::vec3 position = walker.object->Position();
    widest = std::max(widest, std::abs(position.z));
    EXPECT_FALSE(std::abs(position.x) < 3 && std::abs(position.z) < 12)
        << "the agent has walked into the obstacle";
    EXPECT_EQ(position.y, 0) << "the agent must stay on the ground";
  }
  EXPECT_LT(GroundDistance(walker.object->Position(), {10, 0, 0}), 0.5f);
  EXPECT_GT(widest, 12);
  Run(2);
  EXPECT_LT(glm::length(walker.Velocity()), 0.1f) << "the agent must stop at its destination";

  walker.SetDestination({10, 0, -20});
  Run(1);
  EXPECT_LT(walker.object->Forward().z, -0.99f);
}

TEST_F(NavigationTest, ChangedSettingsApplyToAWalkingAgent) {
  NavAgent& walker = AddWalker({-20, 0, -20});
  walker.SetDestination({20, 0, -20});
  Run(0.5f);
  EXPECT_NEAR(glm::length(walker.Velocity()), 8, 0.2f);
  walker.speed = 3;
  Run(0.5f);
  EXPECT_NEAR(glm::length(walker.Velocity()), 3, 0.1f);
  walker.isStopped = true;
  Run(0.5f);
  const float stoppedX = walker.object->Position().x;
  Run(0.5f);
  EXPECT_NEAR(walker.object->Position().x, stoppedX, 1e-3f);
  walker.isStopped = false;
  Run(0.5f);
  EXPECT_GT(walker.object->Position().x, stoppedX + 1) << "the agent must continue to its destination";
  walker.ResetPath();
  Run(0.5f);
  EXPECT_LT(glm::length(walker.Velocity()), 0.1f);
}

TEST_F(NavigationTest, AMovedAgentContinuesFromItsNewPosition) {
  NavAgent& walker = AddWalker({-20, 0, -20});
  walker.SetDestination({20, 0, -20});
  Run(0.5f);
  walker.object->SetPosition({10, 0, 20});
  Run(0.1f);
  EXPECT_LT(GroundDistance(walker.object->Position(), {10, 0, 20}), 1);
  walker.Warp({15, 0, -20});
  EXPECT_EQ(walker.object->Position(), glm::vec3(15, 0, -20));
  Run(2);
  EXPECT_LT(GroundDistance(walker.object->Position(), {20, 0, -20}), 0.5f);

  walker.SetEnabled(false);
  walker.object->SetPosition({0, 50, 0});
  Run(0.2f);
  EXPECT_EQ(walker.object->Position(), glm::vec3(0, 50, 0))
      << "a disabled agent must stay where it was placed";
  walker.SetEnabled(true);
  EXPECT_FALSE(walker.IsOnNavMesh());
  Run(0.2f);
  walker.object->SetPosition({0, 0, 20});
  Run(0.2f);
  EXPECT_TRUE(walker.IsOnNavMesh()) << "the agent is on the ground again";
  walker.SetDestination({5, 0, 20});
  Run(1);
  EXPECT_LT(GroundDistance(walker.object->Position(), {5, 0, 20}), 0.5f);
}

TEST_F(NavigationTest, ADestinationInsideAnObstacleIsApproached) {
  NavAgent& walker = AddWalker({-20, 0, 0});
  walker.SetDestination({-1, 0, 0});
  Run(4);
  EXPECT_NEAR(walker.object->Position().x, -3.8f, 0.5f);
}

TEST_F(NavigationTest, SixHundredAgentsWalkWithoutOverlapping) {
  std::vector<NavAgent*> crowd;
  for (int i = 0; i < 600; ++i) {
    crowd.push_back(&AddWalker({-28 + i % 24, 0, -28 + i / 24}));
    crowd.back()->radius = 0.3f;
    const float aside = i / 24 % 2 == 0 ? 0 : 8;  // every second row crosses the others
    crowd.back()->SetDestination(crowd.back()->object->Position() + glm::vec3(aside, 0, 25));
    if (i == 200) Run(0.1f);  // the others are added while these walk
  }
  Run(2.5f);
  int moved = 0, onTop = 0;
  for (size_t i = 0; i < crowd.size(); ++i) {
    const glm::vec3 position = crowd[i]->object->Position();
    moved += position.z > -28 + static_cast<float>(i / 24) + 4;
    for (size_t j = 0; j < i; ++j) onTop += GroundDistance(position, crowd[j]->object->Position()) < 0.2f;
  }
  EXPECT_EQ(moved, 600);
  EXPECT_LT(onTop, 12) << "a few may squeeze past each other";
}

}  // namespace
