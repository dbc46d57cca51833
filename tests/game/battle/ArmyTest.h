// The battlefield with the game's own heroes, soldiers and Drask on it.
#pragma once

#include "content/units/UnitTemplates.h"
#include "game/battle/BattleTest.h"
#include "game/battle/defenders/HeroBase.h"

namespace drask {

// Numbers of two heroes.
constexpr int kSaints = 35, kNature = 47;

class ArmyTest : public BattleTest {
 protected:
  using Object = engine::Object;

  Object& Drask(const engine::Template& made, glm::vec3 position, int level = 1) {
    Object& enemy = world->pool.Spawn(made, spawner->EnemyContainer, [&](Object& o) {
      o.SetPosition(position);
      Raise(o, level, 0);
    });
    targets->AddEnemy(enemy);
    return enemy;
  }
  Object& Drask(int kind, glm::vec3 position, int level = 1) {
    return Drask(content::EnemyTemplate(kind), position, level);
  }

  Object& Hero(int heroIdx, glm::vec3 position, int level = 1, int star = 1) {
    return Ally(content::HeroTemplate(heroIdx), units->HeroContainer, position, level, star);
  }
  // 0 a spearman, 1 a shieldman, 2 a horseman.
  Object& FrontSoldier(int row, glm::vec3 position) {
    return Ally(content::SoldierTemplate(row), units->TroopContainer, position, 1, 1);
  }
  Object& WallSoldier(int slot, glm::vec3 position) {
    return Ally(content::WallSoldierTemplate(slot), units->HeroContainer, position, 1, 1);
  }

  Object& Ally(const engine::Template& made, Object* container, glm::vec3 position, int level, int star) {
    Object& unit = world->pool.Spawn(made, container, [&](Object& o) {
      o.SetPosition(position);
      MoverOf(o).originPos = position;
      MoverOf(o).AttackPosCal();
      Raise(o, level, star);
    });
    MoverOf(unit).isSetComplete = true;
    return unit;
  }

  static uint64_t HpOf(const Object& unit) { return unit.Get<HitPoints>()->currentHp; }
  static TankerMoveController& MoverOf(Object& unit) { return *unit.Get<TankerMoveController>(); }
  static EnemyMoveController& WalkerOf(Object& enemy) { return *enemy.Get<EnemyMoveController>(); }

 private:
  static void Raise(Object& unit, int level, int star) {
    auto& stats = *unit.Get<StatController>();
    stats.level = level;
    stats.star = star;
    stats.calculateStat();
  }
};

}  // namespace drask
