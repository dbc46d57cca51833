// Towers that do not shoot: while one stands, it gives a bonus that grows with its level.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class StatController;
class TeamBonuses;

class BonusTower : public engine::Component {
 public:
  struct Kind {
    void (*set)(TeamBonuses&, float value);
    float valuePerLevel;
    void (*recalculate)();     // updates the units' stats; none: the bonus is read when it is needed
    bool countsLevelUpAtOnce;  // false: a level-up counts from the next OnEnable on
  };
  explicit BonusTower(const Kind& kind) : kind_(kind) {}

  void UpdateValue();  // after a level-up

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;
  void OnQuit() override;

 private:
  void SetBonus(float value);

  const Kind& kind_;
  StatController* stat_ = nullptr;
  bool hasStarted_ = false;  // the first OnEnable comes before OnStart, and sets no bonus yet
};

namespace bonuses {
extern const BonusTower::Kind Gold, Mage, Tanker, Mana, Archer, Exp;
}

template <const BonusTower::Kind& kind>
class BonusTowerOf : public BonusTower {
 public:
  BonusTowerOf() : BonusTower(kind) {}
};

// What each tower raises, in percent or in points.
using GoldTower = BonusTowerOf<bonuses::Gold>;      // mithril, percent
using MageTower = BonusTowerOf<bonuses::Mage>;      // damage of mages, percent
using TankerTower = BonusTowerOf<bonuses::Tanker>;  // armor of the player's units on the field, points
using ManaTower = BonusTowerOf<bonuses::Mana>;      // castle mana for each kill
using ArcherTower = BonusTowerOf<bonuses::Archer>;  // attack speed of archers on the wall, percent
using ExpTower = BonusTowerOf<bonuses::Exp>;        // experience, percent

}  // namespace drask
