// The hit points of everyone who fights for the player.
#pragma once

#include "engine/object/Template.h"

namespace drask {

class HPController : public engine::Component {
 public:
  uint64_t totalHp = 0, currentHp = 0;  // 0: dead
  float armor = 0;
  bool isDead = false;
  bool isInvincibility = false;
  bool isPoison = false;
  float thornDamagePercent = 0;
  engine::Tag deathSound;               // none: the common sound
  float Volume = 1;
  const engine::Template* MirrorDieEffect = nullptr;

  // Armed by a passive: the fallen explode.
  bool OnBodyBomb = false;
  float BodyBombRange = 0, BodyBombMultiply = 0;
  int BodyBombHeroIdx = 0;

  void GetDamage(float value, float ap);
  void GetTrueDamage(float value);
  void GetTruePercentDamage(float percentDmg);
  void Poisoning(float damagePercent);
  void GetHeal(int value);
  void GetHealPercent(float value);
  void GetHealCheck(uint64_t value);

  void HPreset();               // whole again
  void HPreset(float percent);  // revived
  void ForceDeath();
  void KillDieCoroutine();
  void SetInv(bool isInv);
  void SetInv(bool isInv, float duration);
  void SetInvTotalHp();

  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;
};

}  // namespace drask
