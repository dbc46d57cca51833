// A fighting unit's stat block. Whoever changes one of its numbers asks for a new calculation; nothing is
// recomputed by itself.
#pragma once

#include "engine/object/Object.h"
#include "game/stats/UnitStats.h"

namespace engine {
class NavAgent;
}

namespace drask {

class Attack;
class EnemyHpController;
class HealAttack;
class HeroInfo;
class HPController;
class ItemHandler;
class TeamBonuses;

class StatController : public engine::Component, public UnitStats {
 public:
  StatController() = default;
  explicit StatController(const UnitStats& authored) : UnitStats(authored) {}

  HPController* hpController = nullptr;            // allies
  EnemyHpController* enemyHpController = nullptr;  // enemies

  // The results from the present inputs, by the object's tag.
  void calculateStat();
  void calculateStat(const TeamBonuses& shared);  // … with other team bonuses than the present ones
  // The same with the worn items read first and the hit points following the new maximum: a rise heals by
  // the rise, a fall clips, the first refresh fills up.
  void statControllerUpdate();

  // Sets the walking speed from the results; 0 while the unit may not move.
  void SetPace();

  void OnCreate() override;
  void OnStart() override;
  // Out of the pool a unit knows only what its template says, and works the rest out again.
  void OnRemember() override { authored_ = *this; }
  void OnReuse() override;
  void OnEnable() override;

 private:
  void PassOn(uint32_t kind);

  Attack* attack_ = nullptr;
  HealAttack* healAttack_ = nullptr;
  HeroInfo* heroInfo_ = nullptr;
  ItemHandler* itemHandler_ = nullptr;
  engine::NavAgent* agent_ = nullptr;
  UnitStats authored_;
  bool isReused_ = false;
};

}  // namespace drask
