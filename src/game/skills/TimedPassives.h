// Passive skills that act at a certain time: an explosion at death, a last fight, temporary invincibility,
// damage to all enemies nearby. Each is a component of the hero.
#pragma once

#include "engine/object/Template.h"
#include "game/stats/PassiveSkills.h"
#include "game/stats/SkillTable.h"

namespace drask {

class HeroInfo;
class HPController;
class StatController;

class TimedPassive : public engine::Component {
 public:
  explicit TimedPassive(int skillIdx) : skill_(skillIdx) {}
  void OnCreate() override;

 protected:
  bool HasTableValues() const;  // false if m_star isn't from 1 to kMaxStar; `Value` must not be called then
  float Value(PerStar<float> SkillData::*column) const;
  // Skill damage: a percentage of `base`, one of the hero's damage stats.
  float SpellDamage(float base, float percent) const;

  HPController* hpController = nullptr;
  StatController* stat = nullptr;
  HeroInfo* heroInfo = nullptr;

 private:
  int skill_;
};

// Explodes when the hero dies, but not again if he is revived before he leaves the field. Doesn't hit
// flyers.
class ExplosionAtDeath : public TimedPassive {
 public:
  using TimedPassive::TimedPassive;
  const engine::Template* BombEffect = nullptr;

  void OnEnable() override { isUsed_ = false; }
  void OnStep() override;

 private:
  engine::Routine Bomb();
  bool isUsed_ = false;
};

class BombDeath : public ExplosionAtDeath {
 public:
  BombDeath() : ExplosionAtDeath(passive::BombDeath) {}
};

class LastBreath : public ExplosionAtDeath {
 public:
  LastBreath() : ExplosionAtDeath(passive::LastBreath) {}
};

// Nearly dead, or killed by one hit, the hero fights on for some seconds: faster, stronger and invincible.
class LastPower : public TimedPassive {
 public:
  LastPower() : TimedPassive(passive::LastPower) {}
  engine::Object *LastPowerEffectL = nullptr, *LastPowerEffectR = nullptr;  // flames in the hero's hands

  void OnEnable() override { isUsed_ = false; }
  void OnStep() override;
  void OnDisable() override { ShowFlames(false); }

 private:
  void StandUp();
  void ShowFlames(bool on);
  engine::Routine InitLastPower();
  bool isUsed_ = false;
};

// The hero becomes invincible for a while every ten seconds.
class SelfInvincibilityTerm : public TimedPassive {
 public:
  SelfInvincibilityTerm() : TimedPassive(passive::SelfInvincibilityTerm) {}
  engine::Object* InvParticle = nullptr;

  void OnEnable() override { Start(InitInvincibility()); }
  void OnDisable() override;

 private:
  engine::Routine InitInvincibility();
};

// Hurts all enemies nearby, again and again.
class NewDeathlyLook : public TimedPassive {
 public:
  NewDeathlyLook() : TimedPassive(passive::DeathlyLook) {}
  engine::Object* DeathlyLookPref = nullptr;  // the aura on the ground

  void OnEnable() override { Start(Init()); }
  void OnStep() override;

 private:
  void HurtNearby();
  engine::Routine Init();
};

}  // namespace drask
