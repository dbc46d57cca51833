// Overlap queries, ray casts, triggers and moving bodies.
#include "engine/object/World.h"
#include "engine/physics/Physics.h"

using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::UnorderedElementsAre;

namespace {

constexpr int kFriends = 11, kEnemies = 13;

class PhysicsTest : public ::testing::Test {
 protected:
  Object& AddObject(const char* name, const glm::vec3& position, int layer = kEnemies) {
    Object& object = world.Root().AddChild(name);
    object.layer = layer;
    object.SetPosition(position);
    return object;
  }
  Object& AddUnit(const char* name, const glm::vec3& position, int layer = kEnemies) {
    Object& object = AddObject(name, position, layer);
    object.Add<Collider>().AsSphere(0.5f);
    return object;
  }
  std::vector<std::string> Names(const std::vector<Collider*>& touchedColliders) {
    std::vector<std::string> names;
    for (const Collider* collider : touchedColliders) names.push_back(collider->object->name);
    return names;
  }
  std::vector<std::string> Sphere(const glm::vec3& center, float radius, int mask = kAllLayers) {
    world.physics->OverlapSphere(center, radius, mask, touchedColliders);
    return Names(touchedColliders);
  }
  void Step() { world.Advance(0.02f); }

  World world;
  std::vector<Collider*> touchedColliders;
};

TEST_F(PhysicsTest, OverlapSphereFindsTouchedCollidersInTheGivenLayers) {
  AddUnit("near", {2.4f, 0, 0});
  AddUnit("edge", {0, 0, 2.6f});
  AddUnit("friend", {1, 0, 0}, kFriends);
  AddUnit("far", {256, 0, 0});  // shares a grid cell with the middle
  AddObject("wall", {-20, 0, 0}).Add<Collider>().AsBox({37, 2, 1});
  EXPECT_THAT(Sphere({0, 0, 0}, 2, LayerMask(kEnemies)), UnorderedElementsAre("near", "wall"));
  EXPECT_THAT(Sphere({0, 0, 0}, 2, LayerMask(kFriends)), ElementsAre("friend"));
  EXPECT_THAT(Sphere({256, 0, 0}, 300), UnorderedElementsAre("near", "edge", "friend", "far", "wall"));
}

TEST_F(PhysicsTest, OverlapCircleFindsUnitsAtEveryHeight) {
  AddUnit("walker", {2.4f, 0, 0});
  AddUnit("bird", {0, 30, 2.4f});
  AddUnit("bird beside it", {0, 30, 2.6f});
  world.physics->OverlapCircle({0, 0, 0}, 2, kAllLayers, touchedColliders);
  EXPECT_THAT(Names(touchedColliders), UnorderedElementsAre("walker", "bird"));
}

TEST_F(PhysicsTest, QueriesSeeEveryMoveAtOnce) {
  Object& cart = AddObject("cart", {0, 0, 0});
  Object& rider = AddUnit("rider", {0, 0, 0});
  rider.SetParent(&cart);
  EXPECT_THAT(Sphere({90, 0, 0}, 1), IsEmpty());
  cart.SetPosition({90, 0, 0});
  EXPECT_THAT(Sphere({90, 0, 0}, 1), ElementsAre("rider")) << "a parent's move counts at once, too";
  rider.Get<Collider>()->SetEnabled(false);
  EXPECT_THAT(Sphere({90, 0, 0}, 1), IsEmpty());
  rider.Get<Collider>()->SetEnabled(true);
  EXPECT_THAT(Sphere({90, 0, 0}, 1), ElementsAre("rider"));
}

TEST_F(PhysicsTest, OverlapBoxRespectsRotations) {
  const glm::quat eighth = glm::angleAxis(glm::radians(45.0f), glm::vec3(0, 1, 0));
  struct Case {
    const char* what;
    glm::vec3 unitPosition, unitSize;
    glm::quat unitRotation, boxRotation;
    bool touches;
  };
  const glm::quat none(1, 0, 0, 0);
  // The queried box is 8 long in x, 2 wide in z.
  const Case cases[] = {
      {"beside it", {0, 0, 1.6f}, glm::vec3(1), none, none, false},
      {"a turned corner reaches in", {0, 0, 1.6f}, glm::vec3(1), eighth, none, true},
      {"at its end", {4.4f, 0, 0}, glm::vec3(1), none, none, true},
      {"the end turned away", {4.4f, 0, 0}, glm::vec3(1), none, eighth, false},
      {"on the turned line", {2.5f, 0, -2.5f}, glm::vec3(1), none, eighth, true},
      {"above", {0, 3, 0}, glm::vec3(1), none, none, false},
  };
  for (const Case& c : cases) {
    Object& unit = AddObject("unit", c.unitPosition);
    unit.SetRotation(c.unitRotation);
    unit.Add<Collider>().AsBox(c.unitSize);
    world.physics->OverlapBox({0, 0, 0}, {4, 1, 1}, c.boxRotation, kAllLayers, touchedColliders);
    EXPECT_EQ(!touchedColliders.empty(), c.touches) << c.what;
    unit.SetActive(false);
  }
}

TEST_F(PhysicsTest, RaycastFindsTheNearestCollider) {
  AddObject("ground", {0, -1, 0}, 8).Add<Collider>().AsBox({100, 2, 100});
  AddUnit("ball", {0, 3, 0});
  AddUnit("lower ball", {0, 1, 0});
  const Ray down{{0, 10, 0}, {0, -2, 0}};
  const auto ball = world.physics->Raycast(down, kAllLayers);
  ASSERT_TRUE(ball);
  EXPECT_EQ(ball->object->name, "ball");
  EXPECT_FLOAT_EQ(ball->distance, 6.5f);
  const auto ground = world.physics->Raycast(down, LayerMask(8));
  ASSERT_TRUE(ground);
  EXPECT_NEAR(ground->point.y, 0, 1e-5f);
  EXPECT_FALSE(world.physics->Raycast(down, LayerMask(8), 9));
  EXPECT_FALSE(world.physics->Raycast({{0, 10, 0}, {0, 1, 0}}, kAllLayers));
}

std::vector<std::string> reports;

struct Gate : Component {
  bool closesAfterFirst = false;
  void OnTriggerEnter(Object& other) override {
    reports.push_back("+" + other.name);
    if (closesAfterFirst) object->SetActive(false);
  }
  void OnTriggerExit(Object& other) override { reports.push_back("-" + other.name); }
};

class TriggerTest : public PhysicsTest {
 protected:
  void SetUp() override {
    reports.clear();
    zone = &AddObject("zone", {0, 0, 0});
    zone->Add<Collider>().AsBox({4, 2, 4}).isTrigger = true;
    zone->Add<Gate>();
  }
  // The reports of three steps: an object that stays inside is reported once.
  std::vector<std::string> TakeReports() {
    for (int i = 0; i < 3; ++i) Step();
    return std::exchange(reports, {});
  }
  Object* zone = nullptr;
};

TEST_F(TriggerTest, EachEntryIsReportedOnce) {
  Object& unit = AddUnit("a", {0, 0, 0});
  EXPECT_THAT(TakeReports(), ElementsAre("+a")) << "spawned inside";
  unit.SetPosition({0, 100, 0});
  EXPECT_THAT(TakeReports(), ElementsAre("-a")) << "moved away in a single step";
  unit.Add<Body>().velocity = {0, -5000, 0};  // in with one step, out with the next
  Step();
  Step();
  unit.Get<Body>()->velocity = {0, 0, 0};
  unit.SetPosition({1, 0, 0});
  EXPECT_THAT(TakeReports(), ElementsAre("+a", "-a", "+a")) << "entered again after it has left";
  unit.SetActive(false);
  EXPECT_THAT(TakeReports(), IsEmpty()) << "a deactivated unit leaves without a report";
  unit.SetActive(true);
  EXPECT_THAT(TakeReports(), ElementsAre("+a"));
  zone->Get<Collider>()->SetEnabled(false);
  EXPECT_THAT(TakeReports(), IsEmpty());
  zone->Get<Collider>()->SetEnabled(true);
  EXPECT_THAT(TakeReports(), ElementsAre("+a")) << "the trigger was enabled around a resting unit";
}

TEST_F(TriggerTest, ADeactivatedTriggerColliderReportsNoMoreEntries) {
  zone->Get<Gate>()->closesAfterFirst = true;
  AddUnit("a", {0, 0, 0});
  AddUnit("b", {0, 0, 0});
  EXPECT_EQ(TakeReports().size(), 1u);
}

TEST_F(PhysicsTest, BodiesFollowThePlaySpeedAndKeepFrozenAxes) {
  Object& arrow = AddObject("arrow", {0, 0, 0});
  Body& body = arrow.Add<Body>();
  body.velocity = {10, 5, 0};
  body.frozenAxes = {false, true, false};
  world.clock.SetScale(2.5f);
  for (int i = 0; i < 50; ++i) Step();
  EXPECT_NEAR(arrow.Position().x, 25, 1e-3f);
  EXPECT_EQ(arrow.Position().y, 0);
  body.isKinematic = true;
  Step();
  EXPECT_NEAR(arrow.Position().x, 25, 1e-3f);
}

}  // namespace
