// The hit points of a unit that fights for the player.
#pragma once

#include "engine/object/Template.h"
#include "engine/sound/AudioClip.h"
#include "engine/ui/Signal.h"
#include "game/battle/units/HitPoints.h"

namespace drask {

class HeroInfo;

class HPController : public HitPoints {
 public:
  static constexpr float kSecondsUntilRemoval = 1.5f;  // from death until removal; shorter for OnBodyBomb
  static constexpr float kRiseSeconds = 1;             // until a revived unit stands

  bool isInvincibility = false;
  // Above 0: an enemy that hits the unit takes the same damage itself, and this much more.
  float thornDamagePercent = 0;
  engine::AudioClip deathSound;                       // if empty, the common sound is played
  const engine::Template* MirrorDieEffect = nullptr;  // shown where a summoned unit vanishes

  engine::Signal<> onDying;  // once per death, as the unit begins to fall

  // Set by a passive: the dying unit explodes. The damage is BodyBombMultiply percent of its full hit points.
  bool OnBodyBomb = false;
  const engine::Template* BodyBombEffect = nullptr;
  float BodyBombRange = 0, BodyBombMultiply = 0;
  int BodyBombHeroIdx = 0;

  // In these names, "Get" means that the unit receives damage or healing.
  void GetDamage(float value, float armorPenetration);
  void GetTrueDamage(float value);                                  // ignores armor
  void GetPercentDamage(float percentDmg, float armorPenetration);  // of the full hit points
  void GetTruePercentDamage(float percentDmg);                      // the same, but ignores armor
  // Each tick takes this percentage of the full hit points, lowered by the player's resistance to poison.
  void Poisoning(float damagePercent);
  void GetHeal(int value) { GetHeal(static_cast<float>(value)); }
  void GetHeal(float value);
  void GetHealPercent(float value);   // of the full hit points
  void GetHealCheck(uint64_t value);  // after the maximum has risen by `value`: heals `value` * HealFactor()

  void HPreset();               // gives the unit its full hit points, and revives it if it is dead
  void HPreset(float percent);  // revives the unit with this percentage of its hit points
  void ForceDeath();
  void KillDieCoroutine();  // keeps the dead unit on the field
  void SetInv(bool isInv) { isInvincibility = isInv; }
  void SetInv(bool isInv, float duration);
  void SetInvTotalHp() {}  // nothing to do: the bar reads the maximum itself

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override;
  void OnReuse() override;

 protected:
  float ScaledDamage(const DamageKind& kind, float amount) const override;
  void CountDamage(float amount, int heroIdx) override;
  void Die() override;
  bool ShowsDamageNumberByDefault() const override;

 private:
  void TakeUnlessImmune(const DamageKind& kind, float value, float armorPenetration);
  void BeginDying();
  void StandUp();
  void Explode();
  float HealFactor() const;
  engine::Routine _AllyDieDelay();
  engine::Routine UpdateHP();

  HeroInfo* heroInfo = nullptr;
  bool revived = false;
  engine::RoutineHandle dyingRoutine_;
};

}  // namespace drask
