// Any projectile that flies from a shooter to its target and has an effect there. One component moves them
// all; each kind is a row that says how it flies and what it does on arrival.
#pragma once

#include "engine/animation/Tween.h"
#include "engine/object/Template.h"
#include "game/battle/blows/Attack.h"

namespace drask {

class ProjectileBase;

// What a shot gets from its shooter.
struct Shot {
  glm::vec3 from{0};
  engine::Ref<engine::Object> target{};
  Hit hit{};
  ShotTraits traits{};
  engine::Ref<engine::Object> attacker{};  // the enemy that fired, which thorn armor hurts
};

struct ProjectileKind {
  enum class Flight {
    Fixed,   // to the target's position at launch, even if the target moves
    Homing,  // after the target
    Curved,  // in an arc over the field
    None,    // arrives at once
  };
  enum class TargetLoss { Vanishes, FliesOn };  // what the projectile does when its target is gone

  Flight flight = Flight::Fixed;
  float squaredArrivalDistance = 8;  // from the destination
  TargetLoss onTargetLoss = TargetLoss::Vanishes;
  void (ProjectileBase::*arrive)() = nullptr;
  float aimHeightFactor = 1;        // homing: the height aimed at, relative to `Hit::targetHeight`
  bool hitsTargetOnTheWay = false;  // also hits when the target walks into it
  float lingerSeconds = 0;          // how long the projectile stays visible after its hit
  float arcHeightFactor = 0.1f;     // curved: relative to the distance
  // Curved: the horizontal distance from the shooter to the highest point, as a multiple of the arc's height.
  float arcTopDistanceFactor = 1.7f;
  float flightSecondsPerUnit = 0.033f;  // curved: for a distance of 1
};

class ProjectileBase : public engine::Component {
 public:
  // Set by the template.
  float startSpeed = 45;                         // 0: arrives at once
  float range = 4;                               // radius of an area hit
  const engine::Template* HitEffect = nullptr;   // shown where it arrives
  const engine::Template* UnitEffect = nullptr;  // shown only by ThunderAround and HitOrKillEnemy
  bool showDmgDisplay = false;                   // shows the damage of a hit that ignores armor

  explicit ProjectileBase(const ProjectileKind& kind) : kind_(kind) {}

  static ProjectileBase& Launch(const engine::Template& bullet, const Shot& shot);
  void InitProjectile(const Shot& shot);
  static void DespawnProjectiles();  // despawns all, so that none hits after the battle

  void OnStep() override;

  // Effects on arrival, chosen by `ProjectileKind::arrive`.
  void HitTarget();  // one enemy, if it still lives
  void HitTargetIgnoringArmor();
  void HitDefender();  // the castle, or a unit of the player; thorns strike back
  void HitCastle();
  void HitAround();  // every enemy near the target, with more damage in the middle
  void HitFreezing();
  void HitSlowing();
  void HitAndWeakenAgainstSkills();  // from now on skills do more damage to the target
  void SlowAround();                 // slows every enemy near the target, but hits only the target
  void HealAround();
  void HealAndHitAround();
  void ThunderAround();   // HitAndWeakenAgainstSkills for every enemy near the projectile
  void HitOrKillEnemy();  // with `ShotTraits::probability` kills the enemy at once; no boss or building
  void HitOrRemoveWithoutReward();  // with `ShotTraits::probability` removes the enemy

 private:
  void HitTargetWithoutCriticalText();  // shows a critical hit like a normal one; the damage is the same
  glm::vec3 TargetPoint(float heightFactor) const;
  void AimAheadOfTarget();
  void BeginCurve();
  void StepCurve();
  bool HasArrived() const;
  void FlyOn();
  void Arrive();
  void ReturnToPool(float delay = 0);
  engine::Object* LivingEnemy() const;
  glm::vec3 AreaCentre(const glm::vec3& position) const;
  void HealWhere(bool (*shallHeal)(const engine::Tag& tag));
  // The values in the shot's traits, if there are any, replace the ones given here.
  void Slow(engine::Object& enemy, float percent, float seconds) const;

  const ProjectileKind& kind_;
  Shot shot_;
  glm::vec3 targetLastPos_{0};       // the destination
  float areaHitDownwardOffset_ = 0;  // area hits are centred this far below the point of impact
  bool isAimedAtCastle_ = false;     // hits as soon as it reaches the castle's front, anywhere along it
  bool isDeactive_ = false;          // no longer flies, but may stay visible for a while
  engine::Curve curve_;
  float flightTime_ = 0, elapsed_ = 0;
};

}  // namespace drask
