// The visible states of a unit: stun, poison field, broken armor, and the tint of its figure. Allies have
// this component, too, for poison and broken armor.
#pragma once

#include "engine/object/Object.h"

namespace engine {
class Drawable;
}

namespace drask {

class EnemyHpController;
class EnemyMoveController;
class StatController;

class EnemyStateController : public engine::Component {
 public:
  enum StateColour { AllColours, Cold, Poisoned, ArmorBroken };

  bool isDecreasedArmor = false;  // the armor is broken, which a mark over the unit shows

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  // Makes the unit stand still; another stun restarts the duration. Does nothing to a dead unit.
  void Stun(float duration);
  bool IsInfected() const;  // by a poison field
  // A poison field takes a percentage of the unit's full hit points, at once and then every `term` seconds.
  // `rdOffset` is subtracted from the unit's resistance.
  void PoisonFieldStart(float duration, float percentDmg, float term, int heroIdx, float rdOffset);
  void DecreasedArmor();                    // shows that the armor is broken
  void MendArmor();                         // for units that fight on in the next battle
  void SetStateColor(int type, int value);  // a StateColour, on (1) or off

 private:
  EnemyMoveController* enemyMoveController_ = nullptr;  // none on allies
  EnemyHpController* enemyHpController_ = nullptr;
  StatController* stat_ = nullptr;
  std::vector<engine::Drawable*> figureParts_;
  engine::Ref<engine::Object> armorMark_;
};

}  // namespace drask
