// The rules of routines that battles rely on: what stops a routine, when, and what it still runs.
#include "engine/object/World.h"

using namespace engine;
using ::testing::ElementsAre;

namespace {

std::vector<std::string> events;
std::vector<std::string> TakeEvents() { return std::exchange(events, {}); }

Routine Count(std::string name, int times) {
  for (int i = 0; i < times; ++i) {
    events.push_back(name + std::to_string(i));
    co_await NextFrame();
  }
  events.push_back(name + " done");
}

class RoutineTest : public ::testing::Test {
 protected:
  void SetUp() override { events.clear(); }
  void Frame(int times = 1) {
    for (int i = 0; i < times; ++i) world.Advance(0.02f);
  }
  World world;
};

TEST_F(RoutineTest, ARoutineRunsToItsFirstWaitAtOnce) {
  Routines::Run(Count("a", 2));
  EXPECT_THAT(TakeEvents(), ElementsAre("a0"));
  Frame();
  EXPECT_THAT(TakeEvents(), ElementsAre("a1"));
  Frame(3);
  EXPECT_THAT(TakeEvents(), ElementsAre("a done"));
  EXPECT_EQ(world.routines.Count(), 0u);
}

Routine Phases() {
  co_await Count("x", 1);
  co_await Count("y", 1);
  events.push_back("end");
}

TEST_F(RoutineTest, ARoutineContinuesInTheFrameInWhichAnAwaitedOneEnds) {
  Routines::Run(Phases());
  Frame();
  EXPECT_THAT(TakeEvents(), ElementsAre("x0", "x done", "y0"));
  Frame();
  EXPECT_THAT(TakeEvents(), ElementsAre("y done", "end"));
}

struct Sentinel {
  std::string name;
  ~Sentinel() { events.push_back(name + " gone"); }
};
Routine Inner() {
  Sentinel sentinel{"inner"};
  co_await Seconds(100);
}
Routine Outer() {
  Sentinel sentinel{"outer"};
  co_await Inner();
}

TEST_F(RoutineTest, AnAwaitedRoutineDiesWithItsCaller) {
  const RoutineHandle handle = Routines::Run(Outer());
  Routines::Kill(handle);
  EXPECT_THAT(TakeEvents(), ElementsAre("inner gone", "outer gone"));
  EXPECT_FALSE(handle.IsRunning());
}

// A timer that ends the battle: it kills its own tag and starts the next battle's timer under it.
Routine Timer(int round) {
  co_await NextFrame();
  Routines::Kill(Tag("Counter"));
  if (round < 2) Routines::Run(Timer(round + 1), {.tag = "Counter"});
  events.push_back("finished " + std::to_string(round));
  co_await NextFrame();
  events.push_back("never");
}

TEST_F(RoutineTest, ARoutineMayKillItsOwnTagAndStartANewOneUnderIt) {
  Routines::Run(Timer(0), {.tag = "Counter"});
  Frame(10);
  EXPECT_THAT(TakeEvents(), ElementsAre("finished 0", "finished 1", "finished 2"));
  EXPECT_EQ(world.routines.Count(), 0u);
}

TEST_F(RoutineTest, RunUnlessRunningKeepsARoutineAndReplaceEndsIt) {
  RoutineHandle handle;
  Routines::RunUnlessRunning(handle, Count("a", 9));
  Routines::RunUnlessRunning(handle, Count("b", 9));
  EXPECT_THAT(TakeEvents(), ElementsAre("a0"));
  Routines::Replace(handle, Count("c", 9));
  Frame();
  EXPECT_THAT(TakeEvents(), ElementsAre("c0", "c1"));
}

TEST_F(RoutineTest, RoutinesEndWhenTheirObjectIsDeactivatedOrDestroyed) {
  struct Unit : Component {};
  enum class End { Deactivate, Destroy, Pool, DisableComponent, StopAll };
  struct Case {
    End end;
    bool ownLives, boundLives, freeLives, laterCalled;
  };
  static const Template made{"Unit", [](Object& o) { o.Add<Unit>(); }};
  for (const Case& c :
       {Case{End::Deactivate, false, false, true, true}, Case{End::Destroy, false, false, true, false},
        Case{End::Pool, false, false, true, false}, Case{End::DisableComponent, true, true, true, true},
        Case{End::StopAll, false, true, true, true}}) {
    SCOPED_TRACE(static_cast<int>(c.end));
    Object& object = world.pool.Spawn(made);
    Unit& unit = *object.Get<Unit>();
    const RoutineHandle ownRoutine = unit.Start(Count("own", 99));
    const RoutineHandle bound = Routines::Run(Count("bound", 99), {.owner = object});
    const RoutineHandle unbound = Routines::Run(Count("free", 99));
    bool called = false;
    unit.After(0.05f, [&] { called = true; });
    switch (c.end) {
      case End::Deactivate:
        object.SetActive(false);
        break;
      case End::Destroy:
        world.Destroy(object);
        Frame();
        break;
      case End::Pool:
        world.pool.Despawn(object);
        break;
      case End::DisableComponent:
        unit.SetEnabled(false);
        break;
      case End::StopAll:
        unit.StopAll();
        break;
    }
    EXPECT_EQ(ownRoutine.IsRunning(), c.ownLives);
    EXPECT_EQ(bound.IsRunning(), c.boundLives);
    EXPECT_EQ(unbound.IsRunning(), c.freeLives);
    Frame(5);
    EXPECT_EQ(called, c.laterCalled);
    Routines::Kill(unbound);
  }
}

Routine After(Wait wait) {
  co_await wait;
  events.push_back("rang");
}

Routine Beat(int* beats) {
  for (;; ++*beats) co_await Seconds(0.25f);
}

TEST_F(RoutineTest, WaitsAreEquallyLongAtEveryFrameRate) {
  constexpr float kGameSeconds = 50;
  for (const float speed : {1.0f, 1.5f, 2.5f})
    for (const float frameSeconds : {1 / 10.0f, 1 / 30.0f, 1 / 144.0f}) {
      world.clock.SetScale(speed);
      int beats = 0;
      const RoutineHandle heart = Routines::Run(Beat(&beats));
      for (float time = 0; time < kGameSeconds; time += frameSeconds * speed) world.Advance(frameSeconds);
      Routines::Kill(heart);
      EXPECT_NEAR(beats, 200, 1) << "at speed " << speed << ", " << 1 / frameSeconds << " pictures a second";
    }
}

TEST_F(RoutineTest, APauseStopsGameTimeWaitsButNotRealTimeWaits) {
  world.clock.SetScale(0);
  Routines::Run(After(Seconds(0.1f)));
  Routines::Run(After(RealSeconds(0.1f)));
  Frame(20);
  EXPECT_THAT(TakeEvents(), ElementsAre("rang")) << "a pause stops game time only";
  world.clock.SetScale(2);
  Frame(3);
  EXPECT_THAT(TakeEvents(), ElementsAre("rang"));

  const RoutineHandle held = Routines::Run(After(Seconds(0.1f)));
  Frame(1);
  Routines::Pause(held);
  Frame(20);
  EXPECT_TRUE(TakeEvents().empty());
  Routines::Resume(held);
  Frame(1);
  EXPECT_TRUE(TakeEvents().empty());
  Frame(1);
  EXPECT_THAT(TakeEvents(), ElementsAre("rang")) << "a resumed routine waits only for the rest of its time";
}

}  // namespace
