// Compares the time of a simulation step of a large battle with that of a bare crowd update for as many
// agents. Both run in turns, so that a busy machine slows both.
#include <benchmark/benchmark.h>

#include "content/units/UnitTemplates.h"
#include "engine/animation/Animator.h"
#include "engine/navigation/NavMesh.h"
#include "engine/object/World.h"
#include "engine/physics/Physics.h"
#include "game/battle/Battles.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/PlayerProgress.h"
#include "game/core/UnitNames.h"
#include "game/session/GameData.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/skills/AutoSkillHelper.h"
#include "game/skills/HeroSkills.h"

using namespace engine;

namespace {

constexpr int kUnits = 360;
constexpr float kStep = 0.02f;  // seconds
constexpr int kEnemyLayer = 13, kFriendLayer = 11;
// The ground, and an obstacle in its middle.
const NavBox kField[] = {{{-40, -1, -10}, {40, 0, 100}}, {{-4, 0, 40}, {4, 3, 44}, false}};

const AnimatorPlan kFighterAnimator{
    .bools = {"Move", "Die"},
    .triggers = {"AttackA"},
    .floats = {"attackSpeed"},
    .states = {{.name = "Idle", .loops = true},
               {.name = "Walk", .loops = true, .events = {{0.5f, "step"}}},
               {.name = "Strike", .nextState = "Idle", .events = {{0.4f, "hit"}}}},
    .transitions = {{"Idle", "Walk", "Move"}, {"Walk", "Idle", "Move", false}, {"", "Strike", "AttackA"}}};

glm::vec3 StartPosition(int unit) {
  const bool isEnemy = unit % 2 == 0;
  const int row = unit / 2 / 30, column = unit / 2 % 30;
  return {-29 + 2 * column, 0, (isEnemy ? 70 : 5) + 2 * row};
}

// Walks across the field and back, and strikes at enemies on its way.
class Fighter : public Component {
 public:
  void OnCreate() override {
    agent = object->Get<NavAgent>();
    animator = object->Get<Animator>();
  }
  void OnStart() override { Walk(); }
  void OnStep() override {
    const glm::vec3 position = object->Position();
    if (glm::distance(position, destination) < 2) Walk();
    if (target && glm::distance(position, target->Position()) > 8) target = {};
    if (target || !isReady) return;
    static std::vector<Collider*> enemies;
    object->world.physics->OverlapSphere(
        position, 6, LayerMask(object->layer == kEnemyLayer ? kFriendLayer : kEnemyLayer), enemies);
    if (enemies.empty()) return;
    target = enemies.front()->object;
    object->LookAt(target->Position());
    animator->SetTrigger("AttackA");
    isReady = false;
    Start(CoolDown());
  }

 private:
  void Walk() {
    destination = {object->Position().x, 0, object->Position().z < 45 ? 80 : 10};
    agent->SetDestination(destination);
    animator->SetBool("Move", true);
  }
  Routine CoolDown() {
    co_await Seconds(0.8f);
    isReady = true;
  }

  NavAgent* agent = nullptr;
  Animator* animator = nullptr;
  Ref<Object> target;
  glm::vec3 destination{0};
  bool isReady = true;
};

const Template kFighter{"Fighter", [](Object& o) {
                          NavAgent& agent = o.Add<NavAgent>();
                          agent.acceleration = 100;
                          agent.radius = 0.4f;
                          o.Add<Collider>().AsSphere(0.5f);
                          o.Add<Animator>(kFighterAnimator);
                          o.Add<Fighter>();
                        }};

// A battle of simple fighters, without the game's rules.
struct CrowdBattle {
  CrowdBattle() {
    world.navigation->Build(kField);
    for (int i = 0; i < kUnits; ++i)
      world.pool.Spawn(kFighter, nullptr, [&](Object& o) {
        o.layer = i % 2 == 0 ? kEnemyLayer : kFriendLayer;
        o.SetPosition(StartPosition(i));
      });
  }
  void Step() { world.Advance(kStep); }
  World world;
};

// A battle of the game itself, with every kind of enemy and 60 heroes.
struct DraskBattle {
  DraskBattle() {
    using namespace drask;
    world.random.Seed(7);
    world.navigation->Build(kField);
    UIManager::Instance();
    GameManager::Instance();  // these two calls start the game
    auto& battles = Battles::Instance();
    auto& spawner = EnemySpawner::Instance();
    auto* troops = &FieldUnits::Instance();
    PlayerProgress::Instance().day2 = 1;  // the first day: the castle can't be lost
    for (Ref<Object>* container : {&troops->HeroContainer, &troops->TroopContainer, &spawner.EnemyContainer,
                                   &battles.SummonedContainer, &battles.SkillEffectContainer})
      *container = world.Root().AddChild("Container");
    world.Build([&](Object& root) {
      Object& castle = root.AddChild("Castle");
      castle.tag = UnitNames::TAG_CASTLE;
      castle.Add<CastleManager>();
      castle.Add<CastleHpMpController>();
    });
    battles.Prepare<drask::Battle>().state = drask::Battle::State::Spawning;
    // Steps until the game has started: its start would disable the units.
    for (int i = 0; i < 200; ++i) Step();
    const auto spawn = [&](const Template& unitTemplate, Object* container, int unit, int level) -> Object& {
      return world.pool.Spawn(unitTemplate, container, [&](Object& o) {
        o.SetPosition(StartPosition(unit));
        auto& stats = *o.Get<StatController>();
        stats.level = level;
        stats.star = 1;
        stats.calculateStat();
      });
    };
    for (int i = 0; i < 300; ++i)
      TargetLists::Instance().AddEnemy(spawn(content::EnemyTemplate(i % content::kEnemyKinds),
                                             spawner.EnemyContainer, 2 * (i % 180), 2000));
    for (int i = 0; i < 60; ++i) spawn(content::HeroTemplate(i % 83), troops->HeroContainer, 2 * i + 1, 1500);
  }
  void Step() { world.Advance(kStep); }
  World world;
};

struct BareCrowd {
  BareCrowd() : mesh(BuildNavMesh(kField, 0.4f)), crowd(BuildCrowd(*mesh)) {
    NavAgent agent;
    agent.acceleration = 100;
    agent.radius = 0.4f;
    const dtCrowdAgentParams params = CrowdParams(agent);
    for (int i = 0; i < kUnits; ++i) {
      const glm::vec3 start = StartPosition(i);
      crowd->addAgent(&start.x, &params);
    }
    for (int i = 0; i < kUnits; ++i) Send(i, i % 2 == 0 ? 10 : 80);
  }
  void Send(int unit, float z) {
    const glm::vec3 destination(crowd->getAgent(unit)->npos[0], 0, z), searchSize(2, 4, 2);
    const dtQueryFilter filter;
    dtPolyRef polygon = 0;
    glm::vec3 nearest;
    crowd->getNavMeshQuery()->findNearestPoly(&destination.x, &searchSize.x, &filter, &polygon, &nearest.x);
    crowd->requestMoveTarget(unit, polygon, &nearest.x);
  }
  void Step() {
    crowd->update(kStep, nullptr);
    for (int i = 0; i < kUnits; ++i) {
      const dtCrowdAgent& agent = *crowd->getAgent(i);
      if (std::abs(agent.npos[2] - agent.targetPos[2]) < 2) Send(i, agent.npos[2] < 45 ? 80 : 10);
    }
  }
  NavMesh mesh;
  NavCrowd crowd;
};

template <class F>
double MeasureSeconds(F&& run) {
  const auto start = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// The last third is also measured by itself. In a DraskBattle, the enemies have crossed the field by then and
// fight at the castle's wall; in a CrowdBattle there is no wall.
template <class Fight>
void BattleStepAgainstBareCrowd(benchmark::State& state) {
  Fight battle;
  BareCrowd bareCrowd;
  struct TimeSums {
    double battleTime = 0, crowdTime = 0, steps = 0;
  } whole, lastThird;
  const double lastThirdStart = static_cast<double>(state.max_iterations) * 2 / 3;
  for (auto _ : state) {
    const double battleTime = MeasureSeconds([&] { battle.Step(); });
    const double crowdTime = MeasureSeconds([&] { bareCrowd.Step(); });
    for (TimeSums* sums : {&whole, &lastThird}) {
      if (sums == &lastThird && whole.steps <= lastThirdStart) continue;
      sums->battleTime += battleTime;
      sums->crowdTime += crowdTime;
      ++sums->steps;
    }
  }
  state.counters["battle_us"] = whole.battleTime / whole.steps * 1e6;
  state.counters["crowd_us"] = whole.crowdTime / whole.steps * 1e6;
  state.counters["ratio"] = whole.battleTime / whole.crowdTime;
  // "wall" is the castle's wall, not wall-clock time.
  state.counters["wall_us"] = lastThird.battleTime / lastThird.steps * 1e6;
  state.counters["wall_ratio"] = lastThird.battleTime / lastThird.crowdTime;
}
BENCHMARK_TEMPLATE(BattleStepAgainstBareCrowd, CrowdBattle)
    ->Iterations(3000)
    ->Repetitions(3)
    ->Unit(benchmark::kMicrosecond);
BENCHMARK_TEMPLATE(BattleStepAgainstBareCrowd, DraskBattle)
    ->Iterations(6000)
    ->Repetitions(3)
    ->Unit(benchmark::kMicrosecond);

// Recomputes all units' stats, as an upgrade during a battle does.
void StatRefreshAgainstBattleStep(benchmark::State& state) {
  DraskBattle battle;
  double stepTime = 0, refreshTime = 0;
  size_t refreshedUnits = 0;
  for (auto _ : state) {
    stepTime += MeasureSeconds([&] { battle.Step(); });
    std::vector<drask::StatController*> units;
    battle.world.Root().CollectInChildren(units);
    refreshTime += MeasureSeconds([&] {
      for (drask::StatController* unit : units) unit->statControllerUpdate();
    });
    refreshedUnits += units.size();
  }
  const auto rounds = static_cast<double>(state.iterations());
  state.counters["refresh_us"] = refreshTime / rounds * 1e6;
  state.counters["step_us"] = stepTime / rounds * 1e6;
  state.counters["units"] = static_cast<double>(refreshedUnits) / rounds;
}
BENCHMARK(StatRefreshAgainstBattleStep)->Iterations(1000)->Unit(benchmark::kMicrosecond);

// Loads all heroes' skills, and puts eight heroes with an active skill into the army's slots, from which
// AutoSkillHelper casts.
void PrepareHeroSkills() {
  using namespace drask;
  FieldUnits& troops = FieldUnits::Instance();
  const GameData newGameRecord;
  size_t slot = 0;
  for (Object* hero : troops.HeroContainer->Children()) {
    HeroInfo& info = *hero->Get<HeroInfo>();
    info.m_skills = newGameRecord.heroDataList[info.m_heroIdx].skills;
    info.m_star = 7;
    hero->Get<HeroSkills>()->LoadSkills();
    if (slot < troops.heroTroop.size() && !hero->Get<HeroSkills>()->Skills().empty())
      troops.heroTroop[slot++] = hero;
  }
}

double Median(std::vector<double>& values) {
  std::ranges::nth_element(values, values.begin() + static_cast<std::ptrdiff_t>(values.size() / 2));
  return values[values.size() / 2];
}

// The same battle with and without the heroes' active skills, one after the other.
void SkillsAgainstBattleStep(benchmark::State& state) {
  std::array<std::vector<double>, 2> stepTimes;
  int casts = 0;
  for (auto _ : state)
    for (const bool withSkills : {false, true}) {
      DraskBattle battle;
      PrepareHeroSkills();
      auto& castle = *drask::CastleManager::Instance()->hmController;
      if (withSkills) drask::AutoSkillHelper::Instance()->AutoSkillOn();
      for (int i = 0; i < 3000; ++i) {
        casts += castle.currentMp < castle.maxMp;  // the last step cost mana
        castle.currentMp = castle.maxMp = 10'000;
        stepTimes[withSkills].push_back(MeasureSeconds([&] { battle.Step(); }));
      }
    }
  const double timeWithout = Median(stepTimes[0]), timeWith = Median(stepTimes[1]);
  state.counters["without_us"] = timeWithout * 1e6;
  state.counters["with_us"] = timeWith * 1e6;
  state.counters["ratio"] = timeWith / timeWithout;
  state.counters["casts"] = casts;
}
BENCHMARK(SkillsAgainstBattleStep)->Iterations(3)->Unit(benchmark::kMillisecond);

}  // namespace
