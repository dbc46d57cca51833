// How a unit of either side attacks: the swing, the hit or shot, and what the unit gains from each attack.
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

// What skills and towers add to the shots of a unit; each shot carries a copy.
struct ShotTraits {
  float probability = 5;  // percent: chance that a TeleportBall kills its target, or a RemoveBall removes it
  float slowPercent = 0, slowDuration = 0;  // of a slowing shot; 0: the values of its kind
  float range = 0;                          // radius in which a shot slows enemies; 0: the template's
};

// The values of an attack: set by the template, then changed by passives, skills and the hero's items.
struct AttackTraits {
  const engine::Template* Bullet = nullptr;      // null for melee attacks; skills replace it for a while
  std::vector<const engine::Template*> Bullets;  // a castle archer's arrows by tier
  float arrowFactor = 1;                         // damage factor of the arrow's tier
  const engine::Template* SplashEffect = nullptr;
  // The sounds of melee hits, of shots, and of enemies' attacks. If one is empty, a common sound is played.
  engine::AudioClip attackSound, arrowSoundClip, mobAtkSound;
  float volume = 1, mobAtkVolume = 1;

  ShotTraits shotTraits;
  float splashRange = 0;  // 0: a single target
  float deArmorPercent = 0, poisonDamagePercent = 0;
  // Whirlwind: a melee attack hits all enemies nearby, not only its target, with `whirlWind2DmgPercent` of
  // the damage.
  bool isWhirlWind2 = false;
  float whirlWind2DmgPercent = 0;
  // Gained by the unit, the player or the castle with every attack. Passive skill 41 sets `hitMpCastle41`.
  float hitHpPercent = 0, hitMithril = 0, hitExp = 0;
  int hitHpItem = 0, hitHpCastle = 0, hitMpCastleItem = 0, hitMpCastle41 = 0;
};

class Attack : public engine::Component, public AttackTraits {
 public:
  // Routine tags of the defenders' attacks, on the field and on the wall: the end of the battle stops them.
  // "Fire2" isn't the tag of `_Fire2`, the enemies' attack.
  static inline const engine::Tag kFieldUnitAttackTag{"Fire"}, kWallUnitAttackTag{"Fire2"};

  bool isMelee = true;
  float attackDelay = 0.3f;  // seconds from the swing to the hit or shot

  void OnCreate() override;
  void OnStoreInitialValues() override { initialValues_ = *this; }
  void OnReuse() override { static_cast<AttackTraits&>(*this) = initialValues_; }

  // For the player's units; `idx` is the shot's number in a volley. Run these routines with the unit as their
  // owner, so that they end when it disappears.
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp);
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp, int idx);
  // For enemies: hits a defender or the castle.
  engine::Routine _Fire2(engine::Ref<engine::Object> target);

  Hit SetDamage(const engine::Object& target) const;  // the hit that this unit lands on `target`
  void SetAttackSpeed(float speed);
  void ChangeArcherBullet();  // gives a castle archer the arrows of the current tier
  void ResetBullet();         // makes `Bullet` the template's again

  // These take nothing from anybody: the unit, the castle or the player gains the value.
  void StealHp(int value);
  void StealHpCastle(int value);
  void StealMpCastle(int value);
  void StealMithril(float value);
  void StealExp(float value);

 protected:
  virtual void BeforeShot() {}
  virtual bool SplashHits(const engine::Object& enemy) const;  // normally, splashes miss the flyers

  engine::Routine Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp, float sideOffset,
                       float attackDelayFactor);
  Hit Swing(const engine::Object& target);
  void Strike(engine::Object* target, EnemyHpController* targetHp, const Hit& hit);
  void Shoot(engine::Object& target, const Hit& hit, float sideOffset);
  void WhirlAround();
  void ReduceArmor(engine::Object& target);
  // Gives the unit, the castle and the player what they gain with every attack (see AttackTraits).
  void GainFromAttack(float damage);
  void StrikeDefender(HPController& defender, float damage);
  void StrikeCastle(engine::Object& castle, float damage);

  const engine::Template* OriginBullet = nullptr;
  engine::Animator* animator = nullptr;
  StatController* stat = nullptr;
  HeroInfo* heroInfo = nullptr;

 private:
  AttackTraits initialValues_;
};

// The attack of the hero Diriva: a skill fires a beam after every few shots, and splashes hit flyers, too.
class DirivaAttack : public Attack {
 public:
  std::function<void()> onShot;  // set by that skill

 protected:
  void BeforeShot() override {
    if (onShot) onShot();
  }
  bool SplashHits(const engine::Object&) const override { return true; }
};

// Thorns: a defender returns damage to the enemy that hit it. `damage`, `armorPenetration` and `rdOffset` are
// those of the enemy's hit.
void StrikeBack(const HPController& defender, engine::Object& attacker, float damage, float armorPenetration,
                float rdOffset);

}  // namespace drask
