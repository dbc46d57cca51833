// An animator changes its state by the parameters that the game sets, and its events come in the same step at
// every frame rate.
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/object/World.h"

using namespace engine;
using ::testing::ElementsAre;

namespace {

const AnimatorPlan kFighter{
    .bools = {"Move", "Die"},
    .triggers = {"AttackA"},
    .floats = {"attackSpeed"},
    .states = {{.name = "Idle", .length = 1, .loops = true, .events = {{0.5f, "breath"}}},
               {.name = "Walk", .length = 0.5f, .loops = true},
               {.name = "Strike",
                .length = 1,
                .nextState = "Idle",
                .speedParameter = "attackSpeed",
                .events = {{0.4f, "hit"}, {1, "done"}}},
               {.name = "Fall", .length = 0.5f}},
    .transitions = {{"", "Fall", "Die"},
                    {"Idle", "Walk", "Move"},
                    {"Walk", "Idle", "Move", false},
                    {"", "Strike", "AttackA"}}};

class AnimatorTest : public ::testing::Test {
 protected:
  AnimatorTest() : animator(world.Root().AddChild("Figure").Add<Animator>(kFighter)) {
    animator.onEvent.push_back([this](const Tag& name) { heard.push_back(name.Name()); });
  }
  void Steps(int count) {
    for (int i = 0; i < count; ++i) world.Advance(0.02f);
  }
  World world;
  Animator& animator;
  std::vector<std::string> heard;
};

TEST_F(AnimatorTest, TheStateFollowsTheAnimatorsParameters) {
  animator.SetBool("Move", true);
  Steps(1);
  EXPECT_EQ(animator.State(), Tag("Walk"));
  Steps(40);
  EXPECT_GT(animator.StateProgress(), 1.5f) << "the walk must loop";
  animator.SetBool("AttackA", true);
  Steps(1);
  EXPECT_EQ(animator.State(), Tag("Strike")) << "a bool set on a trigger fires it";
  Steps(51);
  EXPECT_EQ(animator.State(), Tag("Walk")) << "a finished strike must lead back to the walk";
  animator.SetTrigger("AttackA");
  animator.SetBool("Die", true);
  Steps(60);
  EXPECT_EQ(animator.State(), Tag("Fall")) << "the first transition that applies wins";
  EXPECT_EQ(animator.StateProgress(), 1);
  animator.Reset();
  EXPECT_EQ(animator.State(), Tag("Idle"));
  EXPECT_FALSE(animator.GetBool("Die"));
}

TEST_F(AnimatorTest, RealTimeAnimatorsRunWhileTheGameIsPaused) {
  Animator& panel = world.Root().AddChild("Panel").Add<Animator>(kFighter);
  panel.realTime = true;
  world.clock.SetScale(0);
  animator.SetBool("Move", true);
  panel.SetBool("Move", true);
  Steps(2);
  EXPECT_EQ(animator.State(), Tag("Idle"));
  EXPECT_EQ(panel.State(), Tag("Walk"));
  EXPECT_GT(panel.StateProgress(), 0);
}

TEST_F(AnimatorTest, AnAnimatorKeepsItsBoolsWhileItsObjectIsInactive) {
  animator.SetBool("Move", true);
  animator.SetTrigger("AttackA");
  animator.object->SetActive(false);
  animator.object->SetActive(true);
  Steps(1);
  EXPECT_EQ(animator.State(), Tag("Walk"));
}

TEST_F(AnimatorTest, AListenerMayPlayTheStateAgain) {
  int blows = 0;
  animator.onEvent.push_back([&](const Tag& name) {
    if (name == Tag("hit") && ++blows < 3) animator.Play("Strike");
    if (name == Tag("done") && blows < 4) animator.Play("Strike");
  });
  animator.SetFloat("attackSpeed", 1.3f);  // then a strike ends between two steps
  animator.SetTrigger("AttackA");
  Steps(150);
  EXPECT_EQ(blows, 4);
  EXPECT_EQ(std::count(heard.begin(), heard.end(), "done"), 2);
}

// The game steps in which a strike hits, at a given frame rate and attack speed.
std::vector<int> HitSteps(float frameSeconds, float attackSpeed) {
  World world;
  Animator& animator = world.Root().AddChild("Figure").Add<Animator>(kFighter);
  std::vector<int> hits;
  struct Counter : Component {
    int steps = 0;
    void OnStep() override { ++steps; }
  };
  Counter& counter = animator.object->Add<Counter>();
  animator.onEvent.push_back([&](const Tag& name) {
    if (name == Tag("hit")) hits.push_back(counter.steps);
  });
  animator.SetFloat("attackSpeed", attackSpeed);
  animator.SetTrigger("AttackA");
  while (counter.steps < 100) world.Advance(frameSeconds);
  return hits;
}

TEST(AnimatorPaceTest, HitsFallInTheSameStepAtEveryFrameRate) {
  for (const float frame : {0.005f, 1 / 60.0f, 0.02f, 0.05f, 0.1f}) {
    EXPECT_THAT(HitSteps(frame, 1), ElementsAre(19)) << frame;
    EXPECT_THAT(HitSteps(frame, 2), ElementsAre(9)) << frame;
  }
}

TEST(TweenTest, MotionAlongACurveHasAnEvenSpeed) {
  const Curve curve({0, 0, 0}, std::array{glm::vec3(10, 0, 0), glm::vec3(0, 5, 0), glm::vec3(10, 5, 0),
                                          glm::vec3(20, 0, 0), glm::vec3(13, 0, 0), glm::vec3(17, 0, 0)});
  float highest = 0, longest = 0;
  for (int i = 1; i <= 50; ++i) {
    const glm::vec3 position = curve.At(static_cast<float>(i) / 50);
    highest = std::max(highest, position.y);
    longest = std::max(longest, glm::distance(curve.At(static_cast<float>(i - 1) / 50), position));
  }
  EXPECT_NEAR(highest, 3.75f, 0.2f);
  EXPECT_LT(longest, 0.5f);
  EXPECT_EQ(curve.At(1), glm::vec3(20, 0, 0));
}

TEST(TweenTest, EveryEaseBeginsAtZeroAndEndsAtOne) {
  for (const Ease ease : {Ease::Linear, Ease::InOut, Ease::Out, Ease::Back}) {
    EXPECT_NEAR(Eased(ease, 0), 0, 1e-5f);
    EXPECT_NEAR(Eased(ease, 1), 1, 1e-5f);
  }
}

}  // namespace
