// When the world calls a component, and in which order, from the scene's creation through the pool and back.
#include "engine/object/World.h"

using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

std::vector<std::string> diary;

std::vector<std::string> Read() { return std::exchange(diary, {}); }

class Writer : public Component {
 public:
  explicit Writer(std::string who, int order = 0) : who(std::move(who)), order(order) {}
  int CreationOrder() const override { return order; }
  void OnCreate() override { Note("create"); }
  void OnEnable() override { Note("enable"); }
  void OnStart() override { Note("start"); }
  void OnStep() override { Note("step"); }
  void OnDisable() override { Note("disable"); }
  void OnDestroy() override { Note("destroy"); }
  void OnQuit() override { Note("quit"); }

  std::string who;
  int order;

 private:
  void Note(const char* what) { diary.push_back(who + " " + what); }
};

const Template kArcher{"Archer", [](Object& o) {
                         o.tag = "Archer";
                         o.Add<Writer>("archer");
                         o.AddChild("Bow").SetLocalScale(2);
                       }};

class LifeCycleTest : public ::testing::Test {
 protected:
  void SetUp() override { diary.clear(); }
  void Step() { world.Advance(0.02f); }
  World world;
};

TEST_F(LifeCycleTest, ASceneIsWholeBeforeItsFirstCreationStep) {
  world.Build([](Object& root) {
    root.AddChild("Hub").Add<Writer>("hub", 2);
    root.AddChild("Record").Add<Writer>("record", 1);
  });
  EXPECT_THAT(Read(), ElementsAre("record create", "hub create", "record enable", "hub enable"));
  Step();
  EXPECT_THAT(Read(), ElementsAre("record start", "hub start", "record step", "hub step"));
}

TEST_F(LifeCycleTest, APooledUnitIsEnabledAgainButStartsOnce) {
  Object& first = world.pool.Spawn(kArcher);
  EXPECT_THAT(Read(), ElementsAre("archer create", "archer enable"));
  Step();
  EXPECT_THAT(Read(), ElementsAre("archer start", "archer step"));
  world.pool.Despawn(first);
  Step();
  EXPECT_THAT(Read(), ElementsAre("archer disable"));

  Object& second = world.pool.Spawn(kArcher);
  EXPECT_EQ(&first, &second);
  Step();
  EXPECT_THAT(Read(), ElementsAre("archer enable", "archer step"));
}

TEST_F(LifeCycleTest, AReusedObjectLooksLikeANewOne) {
  Object& unit = world.pool.Spawn(kArcher);
  unit.tag = "DeadObject";
  unit.SetLocalScale(3);
  unit.Get<Writer>()->SetEnabled(false);
  unit.FindChild("Bow")->SetActive(false);
  unit.FindChild("Bow")->SetLocalScale(9);
  world.pool.Despawn(unit);

  Object& again = world.pool.Spawn(kArcher);
  ASSERT_EQ(&unit, &again);
  EXPECT_EQ(again.tag, Tag("Archer"));
  EXPECT_EQ(again.LocalScale(), glm::vec3(1));
  EXPECT_TRUE(again.Get<Writer>()->enabled());
  EXPECT_TRUE(again.FindChild("Bow")->IsActive());
  EXPECT_EQ(again.FindChild("Bow")->LocalScale(), glm::vec3(2));
}

TEST_F(LifeCycleTest, LateAndDoubleReturnsDoNothing) {
  Object& unit = world.pool.Spawn(kArcher);
  const Ref<Object> old = unit;
  world.pool.Despawn(old, 0.1f);
  world.pool.Despawn(old);
  EXPECT_FALSE(old) << "the returned unit reads as none";
  EXPECT_EQ(unit.Parent(), nullptr) << "it leaves its parent at once";

  Object& next = world.pool.Spawn(kArcher);
  ASSERT_EQ(&next, &unit);
  world.pool.Despawn(old);
  for (int i = 0; i < 20; ++i) Step();
  EXPECT_TRUE(next.IsActive()) << "neither the second nor the delayed return reaches the next life";
  EXPECT_EQ(world.pool.IdleCount(), 0u);
}

TEST_F(LifeCycleTest, PreparationComesBeforeActivation) {
  static glm::vec3 seen;
  struct Watcher : Component {
    void OnEnable() override { seen = object->Position(); }
  };
  static const Template made{"Watcher", [](Object& o) { o.Add<Watcher>(); }};
  world.pool.Spawn(made, nullptr, [](Object& o) { o.SetPosition({1, 2, 3}); });
  EXPECT_EQ(seen, glm::vec3(1, 2, 3));
}

TEST_F(LifeCycleTest, FiveSwitchesAreFiveSwitches) {
  Object& parent = world.Root().AddChild("Parent");
  Object& child = parent.AddChild("Child");
  Writer& writer = child.Add<Writer>("w");
  Read();
  parent.SetActive(false);
  EXPECT_TRUE(child.IsActiveSelf());
  EXPECT_FALSE(child.IsActive());
  EXPECT_TRUE(writer.enabled());
  EXPECT_THAT(Read(), ElementsAre("w disable"));
  writer.SetEnabled(false);
  parent.SetActive(true);
  EXPECT_THAT(Read(), IsEmpty());
  writer.SetEnabled(true);
  EXPECT_THAT(Read(), ElementsAre("w enable"));
}

TEST_F(LifeCycleTest, WhoIsDisabledByItsNeighbourWhileTheirObjectGoesStopsToo) {
  struct Neighbour : Component {
    void OnDisable() override {
      object->Get<Writer>()->SetEnabled(false);
      object->SetActive(comesBack);
    }
    bool comesBack = false;
  };
  Object& both = world.Root().AddChild("Both");
  auto& neighbour = both.Add<Neighbour>();
  auto& writer = both.Add<Writer>("w");
  for (const bool comesBack : {false, true}) {
    both.SetActive(true);
    writer.SetEnabled(true);
    neighbour.comesBack = comesBack;
    Step();
    Read();
    both.SetActive(false);
    Step();
    EXPECT_THAT(Read(), ElementsAre("w disable")) << comesBack;
  }
}

TEST_F(LifeCycleTest, DestroyedObjectsLastUntilTheFrameEnds) {
  Object& unit = world.Root().AddChild("Unit");
  const Ref<Writer> writer = unit.Add<Writer>("w");
  Read();
  world.Destroy(unit);
  EXPECT_TRUE(writer);
  Step();
  EXPECT_FALSE(writer);
  EXPECT_THAT(Read(), ElementsAre("w start", "w step", "w disable", "w destroy"));
}

TEST_F(LifeCycleTest, QuittingAsksEveryoneFirstAndCreatesNothing) {
  world.Root().AddChild("Unit").Add<Writer>("w");
  Read();
  world.Quit();
  EXPECT_THAT(Read(), ElementsAre("w quit"));
  struct Late : Component {};
  EXPECT_EQ(World::Single<Late>("Late"), nullptr);
}

TEST_F(LifeCycleTest, EachGameHasItsOwnValuesToTheEnd) {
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
    World message;  // over the game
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
  Manager* manager = World::Single<Manager>("Manager");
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
  EXPECT_EQ(World::Single<Manager>("Manager"), manager) << "survives the change of scenes";
}

TEST_F(LifeCycleTest, ASceneIsThereTogetherWithItsFirstFrame) {
  world.AddScene("Play", [](Object& root) { root.AddChild("Castle").Add<Writer>("castle"); });
  world.LoadScene("Play");
  while (world.SceneName() != "Play") Step();
  EXPECT_THAT(Read(), ElementsAre("castle create", "castle enable", "castle start", "castle step"));
}

// Sparks and healing light end themselves when they are switched off, whoever does that.
struct EndsItself : Component {
  void OnDisable() override { object->world.pool.Despawn(*object); }
};
const Template kSpark{"Spark", [](Object& o) { o.Add<EndsItself>(); }};

TEST_F(LifeCycleTest, AnEffectMayReturnItselfWhileItsBearerGoes) {
  const std::pair<const char*, std::function<void(Object&, Object&)>> cases[] = {
      {"switched off", [](Object&, Object& spark) { spark.SetActive(false); }},
      {"its bearer switched off", [](Object& bearer, Object&) { bearer.SetActive(false); }},
      {"its bearer returned", [&](Object& bearer, Object&) { world.pool.Despawn(bearer); }},
      {"its bearer destroyed", [&](Object& bearer, Object&) { world.Destroy(bearer), Step(); }},
  };
  for (const auto& [what, end] : cases) {
    SCOPED_TRACE(what);
    Object& bearer = world.pool.Spawn(kArcher);
    Object& spark = world.pool.Spawn(kSpark, &bearer);
    const Ref<Object> seen = spark;
    end(bearer, spark);
    EXPECT_FALSE(seen);
    Object& again = world.pool.Spawn(kSpark);
    EXPECT_EQ(&again, &spark) << "back in the pool, once";
    EXPECT_TRUE(again.IsActive());
    EXPECT_NE(&world.pool.Spawn(kSpark), &spark);
    for (Object* left : world.FindByTag({}))
      if (left->name == "Spark") world.Destroy(left);
    Step();
  }
}

TEST_F(LifeCycleTest, WhatNeverCameFromThePoolIsDestroyedByItsReturn) {
  const Ref<Object> rock = world.Root().AddChild("Rock");
  world.pool.Despawn(rock);
  Step();
  EXPECT_FALSE(rock);
  EXPECT_EQ(world.pool.IdleCount(), 0u);
}

TEST_F(LifeCycleTest, SearchesFindOnlyWhoIsOnInTheTreesOrder) {
  Object& wall = world.Root().AddChild("Wall");
  for (const char* name : {"a", "b", "c"}) wall.AddChild(name).tag = "CastleHero";
  wall.Child(1)->SetActive(false);
  wall.Child(2)->SetSiblingIndex(0);
  std::string found;
  for (const Object* hero : world.FindByTag("CastleHero")) found += hero->name;
  EXPECT_EQ(found, "ca");
  wall.SetActive(false);
  EXPECT_THAT(world.FindByTag("CastleHero"), IsEmpty());
  EXPECT_EQ(world.FindByName("a"), nullptr);
  EXPECT_EQ(wall.FindChild("b"), wall.Child(2)) << "a search below an object finds hidden ones too";
}

TEST(TransformTest, PosesReachThroughParents) {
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
  EXPECT_NEAR(glm::distance(rider.Forward(), {0, 0, 1}), 0, 1e-4f) << "an all-zero rotation is none";
  rider.LookAt(rider.Position());
  EXPECT_NEAR(glm::distance(rider.Forward(), {0, 0, 1}), 0, 1e-4f) << "nothing to look at: the pose stays";
  rider.SetParent(nullptr);
  EXPECT_NEAR(glm::distance(rider.Position(), {5, 5, 5}), 0, 1e-4f);

  Object* link = &cart;
  for (int i = 0; i < 40; ++i) {
    link = &link->AddChild("Link");
    link->SetLocalPosition({0, 0, 1});
  }
  link->SetPosition({5, 5, 5});
  EXPECT_NEAR(glm::distance(link->Position(), {5, 5, 5}), 0, 1e-4f) << "at the end of a long chain";
}

}  // namespace
