// When the world calls a component, and in which order, from the scene's creation through the pool and back.
#include "engine/object/World.h"

using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

std::vector<std::string> events;

std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

class EventLogger : public Component {
 public:
  explicit EventLogger(std::string name, int order = 0) : name(std::move(name)), order(order) {}
  int CreationOrder() const override { return order; }
  void OnCreate() override { Log("create"); }
  void OnEnable() override { Log("enable"); }
  void OnStart() override { Log("start"); }
  void OnStep() override { Log("step"); }
  void OnDisable() override { Log("disable"); }
  void OnDestroy() override { Log("destroy"); }
  void OnQuit() override { Log("quit"); }

  std::string name;
  int order;

 private:
  void Log(const char* what) { events.push_back(name + " " + what); }
};

const Template kArcher{"Archer", [](Object& o) {
                         o.tag = "Archer";
                         o.Add<EventLogger>("archer");
                         o.AddChild("Bow").SetLocalScale(2);
                       }};

class LifeCycleTest : public ::testing::Test {
 protected:
  void SetUp() override { events.clear(); }
  void Step() { world.Advance(0.02f); }
  World world;
};

TEST_F(LifeCycleTest, AllComponentsAreCreatedInOrderBeforeTheFirstIsEnabled) {
  world.Build([](Object& root) {
    root.AddChild("Hub").Add<EventLogger>("hub", 2);
    root.AddChild("Record").Add<EventLogger>("record", 1);
  });
  EXPECT_THAT(TakeEvents(), ElementsAre("record create", "hub create", "record enable", "hub enable"));
  Step();
  EXPECT_THAT(TakeEvents(), ElementsAre("record start", "hub start", "record step", "hub step"));
}

TEST_F(LifeCycleTest, AReusedObjectGetsOnEnableAgainButNotOnStart) {
  Object& first = world.pool.Spawn(kArcher);
  EXPECT_THAT(TakeEvents(), ElementsAre("archer create", "archer enable"));
  Step();
  EXPECT_THAT(TakeEvents(), ElementsAre("archer start", "archer step"));
  world.pool.Despawn(first);
  Step();
  EXPECT_THAT(TakeEvents(), ElementsAre("archer disable"));

  Object& second = world.pool.Spawn(kArcher);
  EXPECT_EQ(&first, &second);
  Step();
  EXPECT_THAT(TakeEvents(), ElementsAre("archer enable", "archer step"));
}

TEST_F(LifeCycleTest, AReusedObjectHasTheInitialStateOfItsTemplate) {
  Object& unit = world.pool.Spawn(kArcher);
  unit.tag = "DeadObject";
  unit.SetPosition({1, 0, 0});
  unit.LookAt({2, 0, 0});
  unit.SetLocalScale(3);
  unit.Get<EventLogger>()->SetEnabled(false);
  unit.FindChild("Bow")->SetActive(false);
  unit.FindChild("Bow")->SetLocalScale(9);
  world.pool.Despawn(unit);

  Object& again = world.pool.Spawn(kArcher);
  ASSERT_EQ(&unit, &again);
  EXPECT_EQ(again.tag, Tag("Archer"));
  EXPECT_EQ(again.Position(), glm::vec3(0));
  EXPECT_EQ(again.Forward(), glm::vec3(0, 0, 1));
  EXPECT_EQ(again.LocalScale(), glm::vec3(1));
  EXPECT_TRUE(again.Get<EventLogger>()->enabled());
  EXPECT_TRUE(again.FindChild("Bow")->IsActive());
  EXPECT_EQ(again.FindChild("Bow")->LocalScale(), glm::vec3(2));
}

TEST_F(LifeCycleTest, AnOldDespawnDoesNotAffectAReusedObject) {
  Object& unit = world.pool.Spawn(kArcher);
  const Ref<Object> old = unit;
  world.pool.Despawn(old, 0.1f);
  world.pool.Despawn(old);
  EXPECT_FALSE(old) << "a reference to a despawned object must be empty";
  EXPECT_EQ(unit.Parent(), nullptr) << "a despawned object must leave its parent at once";

  Object& reused = world.pool.Spawn(kArcher);
  ASSERT_EQ(&reused, &unit);
  world.pool.Despawn(old);
  for (int i = 0; i < 20; ++i) Step();
  EXPECT_TRUE(reused.IsActive()) << "an old despawn must not affect the reused object";
  EXPECT_EQ(world.pool.IdleCount(), 0u);
}

TEST_F(LifeCycleTest, ASpawnedObjectIsPreparedBeforeOnEnable) {
  static glm::vec3 seen;
  struct Watcher : Component {
    void OnEnable() override { seen = object->Position(); }
  };
  static const Template made{"Watcher", [](Object& o) { o.Add<Watcher>(); }};
  world.pool.Spawn(made, nullptr, [](Object& o) { o.SetPosition({1, 2, 3}); });
  EXPECT_EQ(seen, glm::vec3(1, 2, 3));
}

TEST_F(LifeCycleTest, ActiveAndEnabledAreSeparateSwitches) {
  Object& parent = world.Root().AddChild("Parent");
  Object& child = parent.AddChild("Child");
  EventLogger& logger = child.Add<EventLogger>("w");
  TakeEvents();
  parent.SetActive(false);
  EXPECT_TRUE(child.IsActiveSelf());
  EXPECT_FALSE(child.IsActive());
  EXPECT_TRUE(logger.enabled());
  EXPECT_THAT(TakeEvents(), ElementsAre("w disable"));
  logger.SetEnabled(false);
  parent.SetActive(true);
  EXPECT_THAT(TakeEvents(), IsEmpty());
  logger.SetEnabled(true);
  EXPECT_THAT(TakeEvents(), ElementsAre("w enable"));
}

TEST_F(LifeCycleTest, AComponentDisabledDuringItsObjectsDeactivationGetsOnDisable) {
  struct Neighbour : Component {
    void OnDisable() override {
      object->Get<EventLogger>()->SetEnabled(false);
      object->SetActive(comesBack);
    }
    bool comesBack = false;
  };
  Object& both = world.Root().AddChild("Both");
  auto& neighbour = both.Add<Neighbour>();
  auto& logger = both.Add<EventLogger>("w");
  for (const bool comesBack : {false, true}) {
    both.SetActive(true);
    logger.SetEnabled(true);
    neighbour.comesBack = comesBack;
    Step();
    TakeEvents();
    both.SetActive(false);
    Step();
    EXPECT_THAT(TakeEvents(), ElementsAre("w disable")) << "reactivated at once: " << comesBack;
  }
}

TEST_F(LifeCycleTest, DestroyedObjectsLastUntilTheFrameEnds) {
  Object& unit = world.Root().AddChild("Unit");
  const Ref<EventLogger> logger = unit.Add<EventLogger>("w");
  TakeEvents();
  world.Destroy(unit);
  EXPECT_TRUE(logger);
  Step();
  EXPECT_FALSE(logger);
  EXPECT_THAT(TakeEvents(), ElementsAre("w start", "w step", "w disable", "w destroy"));
}

TEST_F(LifeCycleTest, QuitCallsOnQuitAndCreatesNothingAfterwards) {
  world.Root().AddChild("Unit").Add<EventLogger>("w");
  TakeEvents();
  world.Quit();
  EXPECT_THAT(TakeEvents(), ElementsAre("w quit"));
  struct Late : Component {};
  EXPECT_EQ(World::Single<Late>("Late"), nullptr);
}

TEST_F(LifeCycleTest, EachWorldKeepsItsOwnValuesUntilItIsDestroyed) {
  struct Purse {
    int coins = 5;
  };
  struct Heir : Component {
    explicit Heir(int& legacy) : legacy(legacy) {}
    void OnDestroy() override { legacy = World::Value<Purse>().coins; }
    int& legacy;
  };
  World::Value<Purse>().coins = 7;
  int legacy = 0;
  {
    World message;  // a second world over the game
    message.Root().AddChild("Heir").Add<Heir>(legacy);
    ++World::Value<Purse>().coins;
  }
  EXPECT_EQ(legacy, 6);
  EXPECT_EQ(World::Value<Purse>().coins, 7);
}

TEST_F(LifeCycleTest, ALoadedSceneWaitsForItsActivation) {
  struct Manager : Component {};
  world.AddScene("Play", [](Object& root) { root.AddChild("Castle"); });
  Object& old = world.Root().AddChild("Loading");
  const Ref<Manager> manager = World::Single<Manager>("Manager");
  const Ref<Object> loading = old;
  const auto load = world.LoadSceneAsync("Play");
  load->allowActivation = false;
  for (int i = 0; i < 5; ++i) Step();
  EXPECT_FLOAT_EQ(load->progress, 0.9f);
  EXPECT_TRUE(loading);
  load->allowActivation = true;
  Step();
  EXPECT_TRUE(load->isDone);
  EXPECT_FALSE(loading);
  EXPECT_TRUE(world.FindByName("Castle"));
  EXPECT_EQ(World::Single<Manager>("Manager"), manager.Get())
      << "the manager must survive the change of scenes";
}

TEST_F(LifeCycleTest, ALoadedSceneTakesItsFirstStepInTheFrameOfItsActivation) {
  world.AddScene("Play", [](Object& root) { root.AddChild("Castle").Add<EventLogger>("castle"); });
  world.LoadScene("Play");
  while (world.SceneName() != "Play") Step();
  EXPECT_THAT(TakeEvents(), ElementsAre("castle create", "castle enable", "castle start", "castle step"));
}

// Some effects, like sparks, return to the pool by themselves when they are deactivated.
struct EndsItself : Component {
  void OnDisable() override { object->world.pool.Despawn(*object); }
};
const Template kSpark{"Spark", [](Object& o) { o.Add<EndsItself>(); }};

TEST_F(LifeCycleTest, AnEffectMayDespawnItselfWhileItsParentIsDeactivated) {
  const std::pair<const char*, std::function<void(Object&, Object&)>> cases[] = {
      {"effect deactivated", [](Object&, Object& spark) { spark.SetActive(false); }},
      {"parent deactivated", [](Object& bearer, Object&) { bearer.SetActive(false); }},
      {"parent despawned", [&](Object& bearer, Object&) { world.pool.Despawn(bearer); }},
      {"parent destroyed", [&](Object& bearer, Object&) { world.Destroy(bearer), Step(); }},
  };
  for (const auto& [what, end] : cases) {
    SCOPED_TRACE(what);
    Object& bearer = world.pool.Spawn(kArcher);
    Object& spark = world.pool.Spawn(kSpark, &bearer);
    const Ref<Object> seen = spark;
    end(bearer, spark);
    EXPECT_FALSE(seen);
    Object& again = world.pool.Spawn(kSpark);
    EXPECT_EQ(&again, &spark) << "the effect must be back in the pool";
    EXPECT_TRUE(again.IsActive());
    EXPECT_NE(&world.pool.Spawn(kSpark), &spark);
    for (Object* object : world.FindByTag({}))
      if (object->name == "Spark") world.Destroy(object);
    Step();
  }
}

TEST_F(LifeCycleTest, DespawnDestroysObjectsWithoutATemplate) {
  const Ref<Object> rock = world.Root().AddChild("Rock");
  world.pool.Despawn(rock);
  Step();
  EXPECT_FALSE(rock);
  EXPECT_EQ(world.pool.IdleCount(), 0u);
}

TEST_F(LifeCycleTest, SearchesFindActiveObjectsInTheTreesOrder) {
  Object& wall = world.Root().AddChild("Wall");
  for (const char* name : {"a", "b", "c"}) wall.AddChild(name).tag = "CastleHero";
  wall.Child(1)->SetActive(false);
  wall.Child(2)->SetSiblingIndex(0);
  std::string names;
  for (const Object* hero : world.FindByTag("CastleHero")) names += hero->name;
  EXPECT_EQ(names, "ca");
  wall.SetActive(false);
  EXPECT_THAT(world.FindByTag("CastleHero"), IsEmpty());
  EXPECT_EQ(world.FindByName("a"), nullptr);
  EXPECT_EQ(wall.FindChild("b"), wall.Child(2)) << "FindChild finds inactive children, too";
}

TEST(TransformTest, AChildsWorldPositionIncludesItsParentsTransforms) {
  World world;
  Object& cart = world.Root().AddChild("Cart");
  cart.SetPosition({10, 0, 0});
  cart.LookAt({20, 0, 0});
  cart.SetLocalScale(2);
  Object& rider = cart.AddChild("Rider");
  rider.SetLocalPosition({0, 0, 1});
  EXPECT_NEAR(glm::distance(rider.Position(), {12, 0, 0}), 0, 1e-4f);
  rider.SetPosition({5, 5, 5});
  EXPECT_NEAR(glm::distance(rider.Position(), {5, 5, 5}), 0, 1e-4f);
  rider.SetRotation(glm::quat(0, 0, 0, 0));
  EXPECT_NEAR(glm::distance(rider.Forward(), {0, 0, 1}), 0, 1e-4f)
      << "an all-zero rotation counts as no rotation";
  rider.LookAt(rider.Position());
  EXPECT_NEAR(glm::distance(rider.Forward(), {0, 0, 1}), 0, 1e-4f)
      << "without a direction to look in, the rotation stays";
  rider.SetParent(nullptr);
  EXPECT_NEAR(glm::distance(rider.Position(), {5, 5, 5}), 0, 1e-4f);

  Object* link = &cart;
  for (int i = 0; i < 40; ++i) {
    link = &link->AddChild("Link");
    link->SetLocalPosition({0, 0, 1});
  }
  link->SetPosition({5, 5, 5});
  EXPECT_NEAR(glm::distance(link->Position(), {5, 5, 5}), 0, 1e-4f) << "an object with 40 parents";
}

}  // namespace
