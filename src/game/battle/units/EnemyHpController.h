// An enemy's hit points: all damage that the player deals comes in here, and its death pays here.
#pragma once

#include "engine/object/Object.h"

namespace drask {

class EnemyHpController : public engine::Component {
 public:
  uint64_t totalHp = 0, currentHp = 0;  // 0: dead
  float armor = 0;
  float bonusSkillDamage = 0;           // percent that skills hurt it more
  bool isDead = false;
  bool isPoison = false;
  engine::Tag EnemyDeathAudio;          // none: the common sound
  float Volume = 1;

  // `heroIdx` is the attacker's place in the statistics; `pfCase` the style of the number shown.
  void GetDamage(float value, float ap, int heroIdx, float rdOffset);
  void GetDamage(float value, float ap, int pfCase, int heroIdx, float rdOffset);
  void GetTrueDamage(float value, int heroIdx, bool dmgDisplay, float rdOffset);
  void GetTruePercentDamage(float percentDmg, int heroIdx, float rdOffset);
  void Poisoning(float damagePercent, int heroIdx, float rdOffset);

  void ForceDeath();  // dead at once, and paid for
  void Suicide();     // gone at once, and not paid for

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
};

}  // namespace drask
