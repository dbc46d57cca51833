// Figures show their animator's state.
#include "engine/look/Camera.h"
#include "engine/look/Figure.h"
#include "engine/object/World.h"

namespace engine {
namespace {

const MeshId kBody = MeshLibrary::Declare("test body", [] { return Box({1, 1, 1}); });
const MeshId kShield = MeshLibrary::Declare("test shield", [] { return Box({1, 1, 0.1f}).On(Joint::HandL); });

const AnimatorPlan kSoldier{
    .bools = {"Move"},
    .triggers = {"AttackA"},
    .states = {{.name = "Idle", .loops = true},
               {.name = "Move", .loops = true},
               {.name = "AttackA", .length = 2, .nextState = "Idle"}},
    .transitions = {{"", "AttackA", "AttackA"}, {"Idle", "Move", "Move"}, {"Move", "Idle", "Move", false}}};

class FigureTest : public testing::Test {
 protected:
  FigureTest() {
    world.renderLists.isWorldDrawn = true;
    Object& unit = world.Root().AddChild("unit");
    animator = &unit.Add<Animator>(kSoldier);
    figure = &unit.Add<Figure>(kBody, Skeleton::Human(), AnimationSet::Sword);
    eye = &world.Root().AddChild("eye").Add<Camera>();
    eye->object->SetPosition({0, 1, -8});
  }

  // Plays on and draws, as a window would.
  void Run(float seconds) {
    for (float time = 0; time < seconds - 0.001f; time += 0.02f) {
      world.Advance(0.02f);
      GatherScene(world, *eye, {1280, 720}, 0.02f, list);
    }
  }
  glm::vec3 Hand() const { return figure->JointPosition(Joint::HandR); }
  // Where a point that is fixed to a joint was last drawn.
  glm::vec3 Drawn(Joint joint, glm::vec3 point) const {
    const JointRows& transform = list.joints[Find(kBody)->firstJoint + static_cast<size_t>(joint)];
    const glm::vec4 from(point, 1);
    return {glm::dot(transform.rows[0], from), glm::dot(transform.rows[1], from),
            glm::dot(transform.rows[2], from)};
  }
  const MeshInstance* Find(MeshId mesh) const {
    for (const auto* meshes : {&list.meshes, &list.farMeshes})
      if (mesh < meshes->size() && !(*meshes)[mesh].empty()) return &(*meshes)[mesh].front();
    return nullptr;
  }

  World world;
  Animator* animator;
  Figure* figure;
  Camera* eye;
  DrawList list;
};

TEST_F(FigureTest, AnAttackPoseFollowsItsAnimatorAndFreezesWithIt) {
  animator->SetTrigger("AttackA");
  Run(0.6f);  // of two seconds: the sword is raised
  const glm::vec3 raised = Hand();
  animator->speed = 0;
  Run(1);
  EXPECT_EQ(Hand(), raised);
  animator->speed = 1;
  Run(0.3f);
  EXPECT_GT(Hand().z, raised.z + 0.2f) << "the hand must move forward";
  EXPECT_LT(Hand().y, raised.y - 0.2f) << "the hand must move down";
}

TEST_F(FigureTest, AHitFlashesAfterItsDelayAndDeadFiguresVanish) {
  const auto flash = [&] { return Find(kBody)->statusEffects[3]; };
  figure->Flinch(0.3f);
  Run(0.2f);
  EXPECT_EQ(flash(), 0) << "the weapon is still raised";
  Run(0.14f);
  EXPECT_GT(flash(), 60);
  Run(0.4f);
  EXPECT_EQ(flash(), 0);

  Object& fallen = world.Root().AddChild("fallen");
  Figure& dead = fallen.Add<Figure>(kShield, Skeleton::Human(), AnimationSet::Sword);
  dead.vanishesAfter = 1;
  Run(0.1f);
  dead.Play("Die");
  Run(0.9f);
  EXPECT_TRUE(Find(kShield));
  Run(0.5f);
  EXPECT_FALSE(Find(kShield));

  figure->Vanish();
  Run(0.5f);
  EXPECT_FALSE(Find(kBody));
  figure->object->SetActive(false);
  figure->object->SetActive(true);
  Run(0.5f);
  EXPECT_TRUE(Find(kBody)) << "a reactivated figure must be visible again";
}

TEST_F(FigureTest, FootstepsFitTheWalkingSpeedAndFlyersHaveNone) {
  animator->SetBool("Move", true);
  // How far the feet on the ground move backwards, as a fraction of the distance that the figure walks.
  const auto pushedAt = [&](float speed) {
    constexpr float kDistance = 9;
    constexpr Joint kFeet[] = {Joint::LegL, Joint::LegR};
    float pushed = 0, before[2] = {};
    for (float distance = 0; distance < kDistance; distance += speed * 0.02f) {
      animator->object->SetPosition({0, 0, distance});
      Run(0.02f);
      for (int foot : {0, 1}) {
        const float ahead = Drawn(kFeet[foot], {0, -0.62f, 0}).z - Drawn(Joint::Hips, {}).z;
        pushed += std::max(std::exchange(before[foot], ahead) - ahead, 0.0f);
      }
    }
    return pushed / kDistance;
  };
  for (float speed : {1.2f, 2.4f, 4.0f, 6.0f}) EXPECT_NEAR(pushedAt(speed), 1, 0.15f) << speed;

  figure->flyHeight = 3;
  animator->SetBool("Move", false);
  Run(0.1f);
  animator->SetBool("Move", true);
  EXPECT_LT(pushedAt(2.4f), 0.3f);
}

TEST_F(FigureTest, AtEverySpeedAFootTouchesTheGround) {
  animator->SetBool("Move", true);
  for (float speed : {1.2f, 4.0f, 8.0f})
    for (int picture = 0; picture < 100; ++picture) {
      animator->object->SetPosition(animator->object->Position() + glm::vec3(0, 0, speed * 0.02f));
      Run(0.02f);
      float lowest = 1;
      for (Joint leg : {Joint::LegL, Joint::LegR})
        for (float heelOrToe : {-0.12f, 0.12f})
          lowest = std::min(lowest, Drawn(leg, {0, -0.62f, heelOrToe}).y);
      ASSERT_NEAR(lowest, 0, 0.08f) << speed;
    }
}

TEST_F(FigureTest, AFigureTurnsGraduallyExceptWhenItAppears) {
  const auto looksAlongX = [&] { return Drawn(Joint::Root, {0, 0, 1}).x - Drawn(Joint::Root, {}).x; };
  Object& unit = *animator->object;
  Run(0.1f);
  unit.LookAt({1, 0, 0});
  Run(0.04f);
  EXPECT_LT(looksAlongX(), 0.9f);
  Run(0.4f);
  EXPECT_NEAR(looksAlongX(), 1, 0.01f);

  unit.SetActive(false);
  unit.LookAt({-1, 0, 0});
  unit.SetActive(true);
  Run(0.02f);
  EXPECT_NEAR(looksAlongX(), -1, 0.01f) << "a reactivated figure must not turn slowly";
}

// Every attack visibly moves the figure, and every death ends near the ground.
TEST(PoseTest, EveryAnimationSetHasVisibleAttacksAndDeaths) {
  const struct {
    AnimationSet animationSet;
    Skeleton bones;
    Joint fallen;
  } cases[] = {
      {AnimationSet::Sword, Skeleton::Human(), Joint::Head},
      {AnimationSet::Spear, Skeleton::Human(), Joint::Head},
      {AnimationSet::Bow, Skeleton::Human(), Joint::Head},
      {AnimationSet::Gun, Skeleton::Human(), Joint::Head},
      {AnimationSet::Staff, Skeleton::Human(), Joint::Head},
      {AnimationSet::Heavy, Skeleton::Human(1.4f), Joint::Head},
      {AnimationSet::Claws, Skeleton::Human(), Joint::Head},
      {AnimationSet::Rider, Skeleton::Rider(), Joint::BeastHead},
      {AnimationSet::Beast, Skeleton::Beast(), Joint::BeastHead},
      {AnimationSet::Flyer, Skeleton::Winged(), Joint::Head},
  };
  for (const auto& [animationSet, bones, fallen] : cases) {
    SCOPED_TRACE(static_cast<int>(animationSet));
    const auto jointsAt = [&](const char* state, float progress) {
      std::array<glm::mat4, kJoints> joints;
      SolvePose(bones, FindClip(animationSet, state).At(progress), joints);
      return joints;
    };
    const auto before = jointsAt("AttackA", 0), hit = jointsAt("AttackA", 0.45f);
    float farthest = 0;
    for (int i = 0; i < kJoints; ++i)
      farthest = std::max(farthest, glm::distance(glm::vec3(before[i][3]), glm::vec3(hit[i][3])));
    EXPECT_GT(farthest, 0.15f);
    const auto joint = static_cast<size_t>(fallen);
    EXPECT_LT(jointsAt("Die", 1)[joint][3].y, jointsAt("Die", 0)[joint][3].y * 0.6f);
  }
}

}  // namespace
}  // namespace engine
