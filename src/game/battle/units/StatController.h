// A fighting unit's stats. Code that changes an input must call calculateStat: nothing is recomputed by
// itself.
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

  // Calculates the results from the present inputs; the object's tag chooses the formulas.
  void calculateStat();
  void calculateStat(const TeamBonuses& bonuses);  // the same with other team bonuses than the present ones
  // Also reads the hero's items first, and fits the hit points to the new maximum: a higher maximum heals the
  // unit by at least the difference, a lower one limits its hit points, and the first call fills them.
  void statControllerUpdate();

  // Sets the walking speed from the results; 0 while the unit may not move.
  void UpdateWalkingSpeed();

  void OnCreate() override;
  void OnStart() override;
  // A reused unit gets its template's stats back and calculates the rest again.
  void OnStoreInitialValues() override { initialValues_ = *this; }
  void OnReuse() override;
  void OnEnable() override;

 private:
  void UpdateComponents(uint32_t unitKind);

  Attack* attack_ = nullptr;
  HealAttack* healAttack_ = nullptr;
  HeroInfo* heroInfo_ = nullptr;
  ItemHandler* itemHandler_ = nullptr;
  engine::NavAgent* agent_ = nullptr;
  UnitStats initialValues_;
  bool isReused_ = false;
};

}  // namespace drask
