// What lies on a unit for all to see: stun, poison field, broken armor, and the tint of its figure.
// Allies carry it too, for their poison and their broken armor.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class EnemyMoveController;
class StatController;

class EnemyStateController : public engine::Component {
 public:
  enum Colour { AllColours = 0, Cold = 1, Poisoned = 2, Marked = 3 };

  bool isInfectedPoisonField = false;
  bool isDecreasedArmor = false;           // the mark is shown once a life
  engine::Ref<engine::Object> stunParticle;

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  // The unit stands still; a second stun starts the count again. The dead stay as they are.
  void Stun(float duration);
  // A share of the unit's hit points, at once and then every `term` seconds.
  void PoisonFieldStart(float duration, float percentDmg, float term, int heroIdx, float rdOffset);
  void DecreasedArmor();
  void SetStateColor(int type, int value);
  // 0 … 1 of a colour, for the figure to show.
  bool HasColour(Colour colour) const { return tints_[colour]; }

 private:
  engine::Routine InitPoisonField(float duration, float percentDmg, float term, int heroIdx, float rdOffset);

  EnemyMoveController* enemyMoveController_ = nullptr;
  StatController* stat_ = nullptr;
  std::array<bool, 4> tints_{};
};

}  // namespace drask
