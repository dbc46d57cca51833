#include "game/skills/catalogue/ClapSkills.h"

#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/units/HPController.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/core/UnitNames.h"
#include "game/skills/Buffs.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"

namespace drask {
namespace {

using namespace engine;

constexpr float kDustSeconds = 1.6f;  // until the dust has settled

void Shake(float seconds, float strength) { CamShake::Instance()->ShakeShot(seconds, strength); }

// Hits all enemies around the hero's current position, except flyers.
void ClapAroundHero(const Cast& cast, const Template* effectTemplate, const Blow& blow) {
  const glm::vec3 position = cast.hero->Position();
  ShowFor(effectTemplate, position, kDustSeconds, cast.range);
  StrikeAround(cast, position, cast.range, blow.WithoutFlyers());
}

Routine Clap(Cast cast) {
  Sound().MeteorSound();
  ClapAroundHero(cast, ClapTemplates::Clap, cast.BlowWithDamagePercent(cast.value));
  Shake(0.5f, 0.4f);
  co_return;
}

// Bosses are not stunned. The items' bonus on skill damage doesn't count.
void StunAroundHero(Cast cast, const Template* effectTemplate, float percent) {
  cast.power.spellBonus = 0;
  Blow blow = cast.BlowWithDamagePercent(percent);
  blow.ground.stun = cast.duration;
  ClapAroundHero(cast, effectTemplate, blow);
}

Routine StunClap(Cast cast) {
  StunAroundHero(cast, ClapTemplates::StunClap, cast.value);
  Sound().StunClap1Sound();
  Shake(0.5f, 0.3f);
  co_return;
}
Routine StunClap2(Cast cast) {
  // The damage in percent: `cast.value` is only the part above 100.
  StunAroundHero(cast, ClapTemplates::StunClap2, cast.value + 100);
  Sound().StunClap2Sound();
  co_return;
}

// Hits the enemies around the hero when he lands.
Routine JumpClap(Cast cast) {
  constexpr float kAirSeconds = 1;
  Sound().SupaKickSound();
  Sound().PlayShotDelay(Sound().supaKick, kAirSeconds);
  co_await Seconds(kAirSeconds);
  ClapAroundHero(cast, ClapTemplates::JumpClap, cast.BlowWithDamagePercent(cast.value));
  Shake(0.3f, 0.2f);
}

Routine MithrilClap(Cast cast) {
  Sound().PowerBombSound();
  ClapAroundHero(cast, ClapTemplates::MithrilClap, cast.BlowWithDamagePercent(cast.value));
  Shake(0.5f, 0.4f);
  co_return;
}

bool IsHealable(const Tag& kind) {
  return kind == UnitNames::TAG_SPEARMAN || kind == UnitNames::TAG_SHIELDMAN ||
         kind == UnitNames::TAG_CAVALRY || kind == UnitNames::TAG_TANKER_HERO ||
         kind == UnitNames::TAG_CASTLE_HERO;
}

// Hits the enemies and heals the allies around the hero.
Routine DevineExplosion(Cast cast) {
  Sound().DevineExplosionSound();
  ClapAroundHero(cast, ClapTemplates::DevineExplosion, cast.BlowWithDamagePercent(cast.value));
  const float heal = std::nearbyint(cast.power.normal * (cast.power.healBonus + 100) * 0.01f);
  for (HPController* ally :
       Nearby<HPController>(World::Current(), cast.hero->Position(), cast.range, kPlayerUnitMask)) {
    if (!IsHealable(ally->object->tag)) continue;
    ally->GetHeal(heal);
    ShowEffectOn(EffectTemplates::HealEffect, *ally->object);
  }
  co_return;
}

// Hits the enemies around the hero, and makes him invincible for a while.
Routine RoarOfGiant(Cast cast) {
  Sound().GolathRoarSound();
  StrikeAround(cast, cast.hero->Position(), cast.range, cast.BlowWithDamagePercent(cast.value));
  cast.hero->Get<HPController>()->SetInv(true, cast.duration);
  ShowTimedEffect(*cast.hero, ClapTemplates::RoarOfGiant, cast.duration);
  co_return;
}

// Hits all enemies, in dungeons only those nearby. Bosses are stunned for half the time.
Routine BattleCry(Cast cast) {
  constexpr float kCrySeconds = 2;
  Sound().BattleCrySound();
  Sound().SpellCast1Sound();
  ShowEffectOnCaster(cast);
  ShowFor(ClapTemplates::BattleCry, cast.hero->Position(), kCrySeconds);
  const auto hit = [&](float strength, float stun) {
    const float damage = strength * cast.value * 0.01f * (cast.power.spellBonus + 100) * 0.01f;
    return SkillHit{.damage = std::nearbyint(damage), .stun = stun};
  };
  const Blow blow{.ground = hit(cast.power.ground, cast.duration),
                  .boss = hit(cast.power.boss, cast.duration * 0.5f),
                  .fly = hit(cast.power.fly, cast.duration)};
  for (const EnemyListKind listKind :
       {EnemyListKind::Ground, EnemyListKind::Fly, EnemyListKind::Boss}) {  // one list per step
    for (const Ref<Object>& enemy : EnemiesInList(cast, listKind))
      if (enemy) Strike(cast, *enemy, blow);
    co_await NextStep();
  }
}

constexpr ActiveSkill kClapSkills[] = {
    {.id = 4,
     .name = "Clap",
     .icon = "earth-spit",
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = Clap,
     .heroStandTime = 1,
     .heroCantBePushed = true},
    {.id = 7,
     .name = "StunClap",
     .icon = "stun-grenade",
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = StunClap,
     .heroStandTime = 1,
     .heroCantBePushed = true,
     .powerIncludesBuffs = true},
    {.id = 47,
     .name = "StunClap2",
     .icon = "quake-stomp",
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = StunClap2,
     .heroStandTime = 0.5f,
     .heroCantBePushed = true,
     .powerIncludesBuffs = true},
    {.id = 68,
     .name = "JumpClap",
     .icon = "jump-across",
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = JumpClap,
     .heroStandTime = 1,
     .heroCantBePushed = true},
    {.id = 74,
     .name = "MithrilClap",
     .icon = "minerals",
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = MithrilClap,
     .costsMithril = true},
    {.id = 78,
     .name = "DevineExplosion",
     .icon = "sun-radiations",
     .cast = DevineExplosion,
     .heroStandTime = 1,
     .heroCantBePushed = true,
     .powerIncludesBuffs = true},
    {.id = 86,
     .name = "RoarOfGiant",
     .icon = "lion",
     .cast = RoarOfGiant,
     .heroStandTime = 1,
     .heroCantBePushed = true},
    {.id = 111,
     .name = "BattleCry",
     .icon = "sonic-shout",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = BattleCry,
     .heroStandTime = 1,
     .heroCantBePushed = true,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
};

}  // namespace

SkillFamily ClapSkills() { return kClapSkills; }

}  // namespace drask
