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
  engine::Ref<engine::Object> attacker{};  // the enemy that fired; thorn armor hurts it
};

struct ProjectileKind {
  enum class Flight {
    Fixed,   // to the target's position at launch, even if the target moves
    Homing,  // after the target
    Curved,  // in an arc over the field
    None,    // arrives at once
  };
  enum class Lost { Vanishes, FliesOn };  // when the target is gone

  Flight flight = Flight::Fixed;
  float arrival = 8;  // has arrived within this squared distance of its destination
  Lost lost = Lost::Vanishes;
  void (ProjectileBase::*arrive)() = nullptr;
  float aimShare = 1;         // homing: the height aimed at, as a share of `targetHeight`
  bool meetsTarget = false;   // also hits when the target walks into it
  float lingers = 0;          // seconds that it stays visible after its hit
  float arc = 0.1f;           // curved: the arc's height as a share of the distance
  float arcAhead = 1.7f;      // … how far from the shooter it is highest, in arc heights
  float arcSeconds = 0.033f;  // … seconds in the air for each unit of the distance
};

class ProjectileBase : public engine::Component {
 public:
  // Set by the template.
  float startSpeed = 45;                         // 0: arrives at once
  float range = 4;                               // radius of an area hit
  const engine::Template* HitEffect = nullptr;   // shown where it arrives
  const engine::Template* UnitEffect = nullptr;  // … and on each unit that it reaches
  bool showDmgDisplay = false;                   // shows the number of true damage

  explicit ProjectileBase(const ProjectileKind& kind) : kind_(kind) {}

  static ProjectileBase& Launch(const engine::Template& bullet, const Shot& shot);
  void InitProjectile(const Shot& shot);
  static void DespawnProjectiles();  // despawns all, so that none hits after the battle

  void OnStep() override;

  // Effects on arrival, chosen by `ProjectileKind::arrive`.
  void HitTarget();      // one enemy, if it still lives
  void HitTargetTrue();  // ignores armor
  void HitDefender();    // a unit of the player or the castle; thorns strike back
  void HitCastle();
  void HitAround();  // every enemy near the target, with more damage in the middle
  void HitFreezing();
  void HitSlowing();
  void HitMarking();  // from now on skills do more damage to the target
  void SlowAround();
  void HealAround();
  void HealAndHitAround();
  void ThunderAround();
  void Teleport();  // kills outright by chance; never a boss
  void Remove();    // by chance removes the enemy without a reward

 private:
  void HitTargetPlainly();  // without the number of a critical hit
  glm::vec3 TargetPoint(float share) const;
  void LeadTarget();
  void BeginCurve();
  void StepCurve();
  bool HasArrived() const;
  void FlyOn();
  void Arrive();
  void Return(float delay = 0);
  engine::Object* LivingEnemy() const;
  glm::vec3 AreaCentre(const glm::vec3& position) const;
  void HealWhere(bool (*isMeant)(const engine::Tag& kind));
  void Slow(engine::Object& enemy, float percent, float seconds) const;

  const ProjectileKind& kind_;
  Shot shot_;
  glm::vec3 targetLastPos_{0};  // where it flies to
  float rise_ = 0;              // of the target, see UnitStats
  bool isAtCastle_ = false;     // aimed at the castle, whose front is wide
  bool isDeactive_ = false;     // has hit and only lingers
  engine::Curve curve_;
  float flightTime_ = 0, flown_ = 0;
};

}  // namespace drask
