// What a step of a full field costs beside the bare crowd update of as many walkers. Both are measured in
// turns in one run, so that a busy machine slows both.
#include <benchmark/benchmark.h>

#include "content/units/UnitTemplates.h"
#include "engine/navigation/NavMesh.h"
#include "game/battle/units/EnemyHpController.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/TankerMoveController.h"
#include "game/battle/waves/WaveManager.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameManager.h"
#include "game/roster/TroopManager.h"
#include "game/skills/StatController.h"

using namespace engine;
using namespace drask;

namespace {

constexpr int kEnemies = 300, kDefenders = 60, kUnits = kEnemies + kDefenders;
constexpr int kSteps = 1500;  // half a minute: the enemies walk in and the lines meet
constexpr float kStep = 0.02f;
constexpr uint64_t kDeathless = 1'000'000'000'000;  // the field stays full
const NavBox kField[] = {
    {{-36, -1, -60}, {37, 0, 98}}, {{-30, 0, -12}, {-4, 8, 0}, false}, {{4, 0, -12}, {30, 8, 0}, false}};

bool IsEnemy(int unit) { return unit < kEnemies; }

glm::vec3 Start(int unit) {
  if (!IsEnemy(unit)) return {-29 + 2 * (unit % 30), 0, 12 + 3 * ((unit - kEnemies) / 30)};
  return {-29 + 2 * (unit % 30), 0, 40 + 5 * (unit / 30)};
}

// The game's own units on the game's own field.
struct Battle {
  Battle() {
    WaveManager& wave = *WaveManager::Instance();
    TroopManager& troops = *TroopManager::Instance();
    world.navigation->Build(kField);
    troops.TroopContainer = &world.Root().AddChild("Troop");
    troops.HeroContainer = &world.Root().AddChild("Heroes");
    wave.EnemyContainer = &world.Root().AddChild("Enemies");
    wave.SummonedContainer = &world.Root().AddChild("Summoned");
    wave.SkillEffectContainer = &world.Root().AddChild("Effects");
    GameManager::Instance()->Castle = CastleManager::Instance()->object;
    world.Advance(kStep);
    wave.state = WaveManager::State::Spawning;
    for (int i = 0; i < kUnits; ++i) Place(i);
  }
  void Place(int number) {
    const bool isEnemy = IsEnemy(number);
    const Template& made =
        isEnemy ? content::EnemyTemplate(number % 9) : content::SoldierTemplate(number % 3, 0);
    Object* home =
        isEnemy ? WaveManager::Instance()->EnemyContainer : TroopManager::Instance()->TroopContainer;
    Object& unit = world.pool.Spawn(made, home, [&](Object& o) {
      o.SetPosition(Start(number));
      auto& stats = *o.Get<StatController>();
      stats.level = 1;
      stats.baseHp = kDeathless;
      stats.calculateStat();
    });
    if (isEnemy) return WaveManager::Instance()->AddEnemy(unit);
    unit.Get<TankerMoveController>()->originPos = Start(number);
    unit.Get<TankerMoveController>()->isSetComplete = true;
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
      const glm::vec3 start = Start(i);
      crowd->addAgent(&start.x, &params);
    }
    for (int i = 0; i < kUnits; ++i) Send(i, IsEnemy(i) ? 10 : 80);
  }
  void Send(int unit, float depth) {
    const glm::vec3 to(crowd->getAgent(unit)->npos[0], 0, depth), reach(2, 4, 2);
    const dtQueryFilter anywhere;
    dtPolyRef polygon = 0;
    glm::vec3 nearest;
    crowd->getNavMeshQuery()->findNearestPoly(&to.x, &reach.x, &anywhere, &polygon, &nearest.x);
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
double Seconds(F&& run) {
  const auto start = std::chrono::steady_clock::now();
  run();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

void BattleStepAgainstBareCrowd(benchmark::State& state) {
  Battle battle;
  BareCrowd bare;
  double ours = 0, theirs = 0;
  for (auto _ : state) {
    ours += Seconds([&] { battle.Step(); });
    theirs += Seconds([&] { bare.Step(); });
  }
  const auto steps = static_cast<double>(state.iterations());
  state.counters["battle_us"] = ours / steps * 1e6;
  state.counters["crowd_us"] = theirs / steps * 1e6;
  state.counters["ratio"] = ours / theirs;
}
BENCHMARK(BattleStepAgainstBareCrowd)->Iterations(kSteps)->Repetitions(3)->Unit(benchmark::kMicrosecond);

}  // namespace
