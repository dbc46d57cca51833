// A battlefield without a window: the castle at the origin, enemies, and units with simple stats.
#pragma once

#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "game/battle/Battles.h"
#include "game/battle/blows/Attack.h"
#include "game/battle/blows/Projectiles.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/units/HPController.h"
#include "game/battle/units/StatController.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/battle/waves/StatisticsManager.h"
#include "game/battle/waves/TargetLists.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/session/GameManager.h"
#include "game/session/UIManager.h"
#include "game/stats/TeamBonuses.h"

namespace drask {

inline const engine::AnimatorPlan kTestFigure{.bools = {"Move", "Die"},
                                              .triggers = {"AttackA", "AttackB"},
                                              .floats = {"attackSpeed"},
                                              .states = {{.name = "Idle"}}};

// The stats that a test chooses for a unit; the other stats are the same for all units.
struct TestUnit {
  int damage = 10;
  uint64_t hp = 100;
  float range = 3;
  float speed = 4;
  float attackSpeed = 1;
  float armor = 0;
  const engine::Template* bullet = nullptr;
  float flyHeight = 0;
};

inline const engine::Template kTestArrow{"Arrow", [](engine::Object& o) { o.Add<ArrowLinear>(); }};

inline UnitStats StatsOf(const TestUnit& unit) {
  UnitStats stats;
  stats.baseDamage = unit.damage;
  stats.baseHp = unit.hp;
  stats.baseAttackRange = unit.range;
  stats.baseDetectinRange = 12;
  stats.baseMoveSpeed = static_cast<int>(unit.speed);
  stats.baseAttackSpeed = unit.attackSpeed;
  stats.baseArmor = unit.armor;
  stats.baseExp = 1;
  stats.height = 2;
  stats.flyHeight = unit.flyHeight;
  stats.level = 1;
  return stats;
}

class BattleTest : public ::testing::Test {
 protected:
  BattleTest() : world(std::make_unique<engine::World>()) {
    world->random.Seed(7);
    UIManager::Instance();
    GameManager::Instance();  // these two calls start the game
    levels = &PlayerProgress::Instance();
    flow = &GameFlow::Instance();
    team = &TeamBonuses::Instance();
    battles = &Battles::Instance();
    spawner = &EnemySpawner::Instance();
    targets = &TargetLists::Instance();
    units = &FieldUnits::Instance();
    const engine::NavBox ground[] = {{{-36, -1, -60}, {37, 0, 98}},
                                     {{-30, 0, -12}, {-4, 8, 0}, false},
                                     {{4, 0, -12}, {30, 8, 0}, false}};  // the gate stands open
    world->navigation->Build(ground);
    const auto container = [&](const char* name) { return &world->Root().AddChild(name); };
    units->TroopContainer = container("Troop");
    units->HeroContainer = container("Heroes");
    battles->SummonedContainer = container("Summoned");
    spawner->EnemyContainer = container("Enemies");
    battles->SkillEffectContainer = container("Effects");
    world->Build([&](engine::Object& root) {
      engine::Object& object = root.AddChild("Castle");
      object.tag = UnitNames::TAG_CASTLE;
      object.Add<CastleManager>();
      object.Add<CastleHpMpController>();
    });
    castle = CastleManager::Instance();
    Run(0.1f);
    castle->calculateCastleStat();
    battles->Prepare<Battle>().state = Battle::State::Spawning;
    GameFlow::Instance().isGaming = true;
  }

  void Run(float seconds, float frame = 0.02f) {
    for (float time = 0; time < seconds; time += frame) world->Advance(frame);
  }
  template <class F>
  bool RunUntil(F&& isDone, float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) {
      if (isDone()) return true;
      world->Advance(0.02f);
    }
    return isDone();
  }

  EnemyHpController& Enemy(const TestUnit& unit, const glm::vec3& position, engine::Tag tag = "Enemy") {
    engine::Object& made =
        world->pool.Spawn(EnemyTemplate(), spawner->EnemyContainer, [&](engine::Object& o) {
          PrepareUnit(o, unit, position, tag);
          o.LookAt({position.x, position.y, -100});
        });
    targets->AddEnemy(made);
    return *made.Get<EnemyHpController>();
  }
  HPController& Soldier(const TestUnit& unit, const glm::vec3& position, engine::Tag tag = "TankerHero",
                        int slot = 5) {
    engine::Object& made = world->pool.Spawn(SoldierTemplate(), units->HeroContainer, [&](engine::Object& o) {
      PrepareUnit(o, unit, position, tag);
      o.Get<HeroInfo>()->m_heroIdx = slot;
      o.Get<TankerMoveController>()->originPos = position;
    });
    return *made.Get<HPController>();
  }

  std::unique_ptr<engine::World> world;
  PlayerProgress* levels = nullptr;
  GameFlow* flow = nullptr;
  TeamBonuses* team = nullptr;
  Battles* battles = nullptr;
  EnemySpawner* spawner = nullptr;
  TargetLists* targets = nullptr;
  FieldUnits* units = nullptr;
  CastleManager* castle = nullptr;

 private:
  // Sets the final stats directly; their calculation has its own tests.
  static void PrepareUnit(engine::Object& o, const TestUnit& unit, const glm::vec3& position,
                          engine::Tag tag) {
    o.tag = tag;
    o.SetPosition(position);
    auto& stats = *o.Get<StatController>();
    static_cast<UnitStats&>(stats) = StatsOf(unit);
    stats.finalHp = unit.hp;
    stats.finalArmor = unit.armor;
    auto& attack = *o.Get<Attack>();
    attack.Bullet = unit.bullet;
    attack.isMelee = !unit.bullet;
    if (tag == engine::Tag("Enemy") || tag == engine::Tag("FlyEnemy") || tag == engine::Tag("BossEnemy"))
      stats.calculateStat();
    const auto damage = static_cast<float>(unit.damage);
    stats.finalDamage = stats.normalDamage = stats.groundDamage = stats.bossDamage = stats.flyDamage =
        stats.buildingDamage = damage;
    stats.finalAttackSpeed = unit.attackSpeed;
    stats.finalAttackRange = unit.range;
    stats.powFinalAttackRange = unit.range * unit.range;
    stats.detectionRange = 12;
    stats.powDetectionRange = 144;
    stats.finalMoveSpeed = unit.speed;
    stats.finalHp = unit.hp;
    stats.finalArmor = unit.armor;
  }
  static void AddBody(engine::Object& o, int layer) {
    o.layer = layer;
    o.Add<engine::Collider>().AsBox({1, 2, 1}, {0, 1, 0});
    auto& agent = o.Add<engine::NavAgent>();
    agent.acceleration = 100;
    agent.radius = 0.4f;
    o.Add<engine::Animator>(kTestFigure);
    o.Add<StatController>();
    o.Add<Attack>();
  }
  static const engine::Template& EnemyTemplate() {
    static const engine::Template made{"Enemy", [](engine::Object& o) {
                                         AddBody(o, kEnemyLayer);
                                         o.Add<EnemyStateController>();
                                         o.Add<EnemyHpController>();
                                         o.Add<EnemyMoveController>();
                                       }};
    return made;
  }
  static const engine::Template& SoldierTemplate() {
    static const engine::Template made{"Soldier", [](engine::Object& o) {
                                         AddBody(o, kPlayerUnitLayer);
                                         o.Add<HeroInfo>();
                                         o.Add<EnemyStateController>();
                                         o.Add<HPController>();
                                         o.Add<TankerMoveController>();
                                       }};
    return made;
  }
};

}  // namespace drask
