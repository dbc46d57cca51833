// How a fighting unit strikes, on either side: the wind-up, the hit or shot, and what each hit pays back.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"
#include "engine/sound/AudioClip.h"
#include "game/battle/blows/Hit.h"

namespace drask {

class EnemyHpController;
class HeroInfo;
class HPController;
class StatController;

// What skills and towers add to the shots of a unit; every shot takes it along.
struct ShotTraits {
  float probability = 5;  // percent: a teleporting or removing shot takes its target off the field
  float slowPercent = 0, slowDuration = 0;  // a slowing shot; 0: the shot's own
  float range = 0;                          // radius struck around the aim; 0: the shot's own
};

// What an attack is made of: authored on the template, then changed by passives, skills and worn items.
struct AttackTraits {
  const engine::Template* Bullet = nullptr;      // none: strikes in melee. Skills swap it for a while
  std::vector<const engine::Template*> Bullets;  // a castle archer's arrows by tier
  float arrowWorth = 1;                          // what the better arrow adds to the damage
  const engine::Template* SplashEffect = nullptr;
  engine::AudioClip attackSound, arrowSoundClip, mobAtkSound;  // none: the common sounds
  float volume = 1, mobAtkVolume = 1;

  ShotTraits shot;
  float splashRange = 0;  // 0: a single target
  float deArmorPercent = 0, poisonDamagePercent = 0;
  bool isWhirlWind2 = false;
  float whirlWind2DmgPercent = 0;
  // Paid back by every hit.
  float hitHpPercent = 0, hitMithril = 0, hitExp = 0;
  int hitHpItem = 0, hitHpCastle = 0, hitMpCastleItem = 0, hitMpCastle41 = 0;
};

class Attack : public engine::Component, public AttackTraits {
 public:
  // A defender's blow that has begun, on the field and on the wall. It ends with the battle.
  static inline const engine::Tag kFieldBlow{"Fire"}, kWallBlow{"Fire2"};

  bool isMelee = true;
  float attackDelay = 0.3f;  // seconds from the swing to the hit

  void OnCreate() override;
  void OnRemember() override { authored_ = *this; }
  void OnReuse() override { static_cast<AttackTraits&>(*this) = authored_; }

  // The player's units; the index is the place in a volley. Run them bound to the unit.
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp);
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp, int idx);
  // The enemies, on a defender or the castle.
  engine::Routine _Fire2(engine::Ref<engine::Object> target);

  Hit SetDamage(const engine::Object& target) const;  // what this unit deals to that one
  void SetAttackSpeed(float speed);
  void ChangeArcherBullet();
  void ResetBullet();

  void StealHp(int value);
  void StealHpCastle(int value);
  void StealMpCastle(int value);
  void StealMithril(float value);
  void StealExp(float value);

 protected:
  virtual void BeforeShot() {}
  virtual bool SplashStrikes(const engine::Object& enemy) const;  // common splashes miss the flyers

  engine::Routine Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp, float aside,
                       float windUps);
  Hit Swing(const engine::Object& target);
  void Strike(engine::Object* target, EnemyHpController* targetHp, const Hit& hit);
  void Shoot(engine::Object& target, const Hit& hit, float aside);
  void WhirlAround();
  void BreakArmor(engine::Object& target);
  void PayBack(float damage);
  void StrikeDefender(HPController& defender, float damage);
  void StrikeCastle(engine::Object& castle, float damage);

  const engine::Template* OriginBullet = nullptr;
  engine::Animator* animator = nullptr;
  StatController* stat = nullptr;
  HeroInfo* heroInfo = nullptr;

 private:
  AttackTraits authored_;
};

// The attack of Diriva: a skill goes off with every shot, and the splash reaches flyers too.
class DirivaAttack : public Attack {
 public:
  std::function<void()> onShot;  // set by that skill

 protected:
  void BeforeShot() override {
    if (onShot) onShot();
  }
  bool SplashStrikes(const engine::Object&) const override { return true; }
};

// What thorns give back to whoever hit their bearer.
void StrikeBack(const HPController& defender, engine::Object& attacker, float damage, float ap,
                float rdOffset);

}  // namespace drask
