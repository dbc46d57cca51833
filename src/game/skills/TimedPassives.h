// Passives that wait for their moment: heroes who blow up as they fall, who stand up for a last fight, whom
// nothing hurts now and then, or whose mere look kills. Each lies on its hero beside his other parts.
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
  bool IsReady() const;  // his stars are known
  float Value(PerStar<float> SkillData::*column) const;
  // What a spell of so many percent deals, from one of his damages.
  float SpellDamage(float base, float percent) const;

  HPController* hpController = nullptr;
  StatController* stat = nullptr;
  HeroInfo* heroInfo = nullptr;

 private:
  int skill_;
};

// Once a life. Who only flies over him is not struck.
class DeathBomb : public TimedPassive {
 public:
  using TimedPassive::TimedPassive;
  const engine::Template* BombEffect = nullptr;

  void OnEnable() override { isFired_ = false; }
  void OnStep() override;

 protected:
  virtual bool MayBlow() const = 0;

 private:
  engine::Routine Bomb();
  bool isFired_ = false;
};

class BombDeath : public DeathBomb {
 public:
  BombDeath() : DeathBomb(passive::BombDeath) {}

 protected:
  bool MayBlow() const override;  // in every battle
};

class LastBreath : public DeathBomb {
 public:
  LastBreath() : DeathBomb(passive::LastBreath) {}

 protected:
  bool MayBlow() const override;  // not for the town
};

// Nearly dead, or struck dead at once, he fights on for some seconds: faster, harder, and invincible.
class LastPower : public TimedPassive {
 public:
  LastPower() : TimedPassive(passive::LastPower) {}
  engine::Object *LastPowerEffectL = nullptr, *LastPowerEffectR = nullptr;  // in his hands

  void OnEnable() override { isFired_ = false; }
  void OnStep() override;
  void OnDisable() override { ShowFire(false); }

 private:
  void StandUp();
  void ShowFire(bool on);
  engine::Routine InitLastPower();
  bool isFired_ = false;
};

// Every ten seconds nothing hurts him for a while.
class SelfInvincibilityTerm : public TimedPassive {
 public:
  SelfInvincibilityTerm() : TimedPassive(passive::SelfInvincibilityTerm) {}
  engine::Object* InvParticle = nullptr;

  void OnEnable() override { Start(InitInvincibility()); }
  void OnDisable() override;

 private:
  engine::Routine InitInvincibility();
};

// Whoever comes near withers.
class NewDeathlyLook : public TimedPassive {
 public:
  NewDeathlyLook() : TimedPassive(passive::DeathlyLook) {}
  engine::Object* DeathlyLookPref = nullptr;  // the aura on the ground

  void OnEnable() override { Start(Init()); }
  void OnStep() override;

 private:
  void Wither();
  engine::Routine Init();
};

}  // namespace drask
