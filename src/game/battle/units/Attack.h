// How a fighting unit strikes, on either side: the wind-up, the hit or shot, and what each hit pays back.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/object/Template.h"

namespace drask {

class EnemyHpController;
class HeroInfo;
class StatController;

// One hit with all that it carries; every shot of a volley has its own.
struct Hit {
  float damage = 0;
  float armorPenetration = 0;
  float rdOffset = 0;      // off the target's resistance to heroes
  float targetHeight = 0;  // where to aim, above the target's feet
  bool isCritical = false;
};

class Attack : public engine::Component {
 public:
  // Set by the template.
  const engine::Template* Bullet = nullptr;   // none: strikes in melee. Skills swap it for a while
  std::vector<const engine::Template*> Bullets;  // a castle archer's arrows by tier
  const engine::Template* SplashEffect = nullptr;
  engine::Tag attackSound, arrowSoundClip, mobAtkSound;  // none: the common sounds
  float volume = 1, mobAtkVolume = 1;

  // Passives and items write these.
  float splashRange = 0;  // 0: a single target
  float deArmorPercent = 0, poisonDamagePercent = 0;
  bool isWhirlWind2 = false;
  float whirlWind2DmgPercent = 0;
  float hitHpPercent = 0, hitMithril = 0, hitExp = 0;
  int hitHpItem = 0, hitHpCastle = 0, hitMpCastleItem = 0, hitMpCastle41 = 0;

  bool isMelee = true;
  float attackDelay = 0.3f;  // seconds from the swing to the hit

  void OnCreate() override;

  // The player's units; the index is the place in a volley.
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp);
  virtual engine::Routine _Fire(engine::Ref<engine::Object> target, EnemyHpController* targetHp, int idx);
  // The enemies, on a defender or the castle.
  engine::Routine _Fire2(engine::Ref<engine::Object> target);

  void SetAttackSpeed(float speed);
  void ChangeArcherBullet();
  void ResetBullet();

 protected:
  const engine::Template* OriginBullet = nullptr;
  engine::Animator* animator = nullptr;
  StatController* stat = nullptr;
  HeroInfo* heroInfo = nullptr;
};

}  // namespace drask
