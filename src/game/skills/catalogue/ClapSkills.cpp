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

constexpr float kDustSeen = 1.6f;  // seconds until the dust has settled

void Shake(float seconds, float strength) { CamShake::Instance()->ShakeShot(seconds, strength); }

// Around where the hero stands now. Flyers are above it.
void Clap(const Cast& cast, const Template* look, const Blow& blow) {
  const glm::vec3 here = cast.hero->Position();
  ShowFor(look, here, kDustSeen, cast.range);
  StrikeAround(cast, here, cast.range, blow.Low());
}

Routine Clap(Cast cast) {
  Sound().MeteorSound();
  Clap(cast, ClapLooks::Clap, cast.Share(cast.value));
  Shake(0.5f, 0.4f);
  co_return;
}

// Bosses keep their feet. Strength of arm, which no item for spells raises.
void Stun(Cast cast, const Template* look, float percent) {
  cast.power.spellBonus = 0;
  Blow blow = cast.Share(percent);
  blow.ground.stun = cast.duration;
  Clap(cast, look, blow);
}

Routine StunClap(Cast cast) {
  Stun(cast, ClapLooks::StunClap, cast.value);
  Sound().StunClap1Sound();
  Shake(0.5f, 0.3f);
  co_return;
}
Routine StunClap2(Cast cast) {
  Stun(cast, ClapLooks::StunClap2, cast.value + 100);
  Sound().StunClap2Sound();
  co_return;
}

// Who runs out from under him is safe.
Routine JumpClap(Cast cast) {
  constexpr float kInAir = 1;
  Sound().SupaKickSound();
  Sound().PlayShotDelay(Sound().supaKick, kInAir);
  co_await Seconds(kInAir);
  Clap(cast, ClapLooks::JumpClap, cast.Share(cast.value));
  Shake(0.3f, 0.2f);
}

Routine MithrilClap(Cast cast) {
  Sound().PowerBombSound();
  Clap(cast, ClapLooks::MithrilClap, cast.Share(cast.value));
  Shake(0.5f, 0.4f);
  co_return;
}

bool IsHealed(const Tag& kind) {
  return kind == UnitNames::TAG_SPEARMAN || kind == UnitNames::TAG_SHIELDMAN ||
         kind == UnitNames::TAG_CAVALRY || kind == UnitNames::TAG_TANKER_HERO ||
         kind == UnitNames::TAG_CASTLE_HERO;
}

// What burns the Drask heals his friends.
Routine DevineExplosion(Cast cast) {
  Sound().DevineExplosionSound();
  Clap(cast, ClapLooks::DevineExplosion, cast.Share(cast.value));
  const float heal = std::nearbyint(cast.power.normal * (cast.power.healBonus + 100) * 0.01f);
  for (HPController* friendly :
       Nearby<HPController>(World::Current(), cast.hero->Position(), cast.range, kAllyMask)) {
    if (!IsHealed(friendly->object->tag)) continue;
    friendly->GetHeal(heal);
    ShowEffectOn(EffectTemplates::HealEffect, *friendly->object);
  }
  co_return;
}

// Nothing hurts him for a while.
Routine RoarOfGiant(Cast cast) {
  Sound().GolathRoarSound();
  StrikeAround(cast, cast.hero->Position(), cast.range, cast.Share(cast.value));
  cast.hero->Get<HPController>()->SetInv(true, cast.duration);
  ShowOn(*cast.hero, ClapLooks::RoarOfGiant, cast.duration);
  co_return;
}

// Reaches everybody on the field; bosses come round sooner.
Routine BattleCry(Cast cast) {
  constexpr float kCrySeen = 2;
  Sound().BattleCrySound();
  Sound().SpellCast1Sound();
  ShowCaster(cast);
  ShowFor(ClapLooks::BattleCry, cast.hero->Position(), kCrySeen);
  const auto hurt = [&](float strength, float stun) {
    const float share = strength * cast.value * 0.01f * (cast.power.spellBonus + 100) * 0.01f;
    return Hurt{.damage = std::nearbyint(share), .stun = stun};
  };
  const Blow blow{.ground = hurt(cast.power.ground, cast.duration),
                  .boss = hurt(cast.power.boss, cast.duration * 0.5f),
                  .fly = hurt(cast.power.fly, cast.duration)};
  for (const Kind kind : {Kind::Ground, Kind::Fly, Kind::Boss}) {  // one a step
    for (const Ref<Object>& enemy : EnemiesOfKind(cast, kind))
      if (enemy) Strike(cast, *enemy, blow);
    co_await NextStep();
  }
}

constexpr ActiveSkill kClapSkills[] = {
    {.id = 4,
     .name = "Clap",
     .icon = "earth-spit",
     .prey = prey::Low,
     .cast = Clap,
     .holds = 1,
     .isPinned = true},
    {.id = 7,
     .name = "StunClap",
     .icon = "stun-grenade",
     .prey = prey::Low,
     .cast = StunClap,
     .holds = 1,
     .isPinned = true,
     .isFresh = true},
    {.id = 47,
     .name = "StunClap2",
     .icon = "quake-stomp",
     .prey = prey::Low,
     .cast = StunClap2,
     .holds = 0.5f,
     .isPinned = true,
     .isFresh = true},
    {.id = 68,
     .name = "JumpClap",
     .icon = "jump-across",
     .prey = prey::Low,
     .cast = JumpClap,
     .holds = 1,
     .isPinned = true},
    {.id = 74,
     .name = "MithrilClap",
     .icon = "minerals",
     .prey = prey::Low,
     .cast = MithrilClap,
     .paysMithril = true},
    {.id = 78,
     .name = "DevineExplosion",
     .icon = "sun-radiations",
     .cast = DevineExplosion,
     .holds = 1,
     .isPinned = true,
     .isFresh = true},
    {.id = 86, .name = "RoarOfGiant", .icon = "lion", .cast = RoarOfGiant, .holds = 1, .isPinned = true},
    {.id = 111,
     .name = "BattleCry",
     .icon = "sonic-shout",
     .prey = prey::All,
     .hunt = Hunt::Everywhere,
     .cast = BattleCry,
     .holds = 1,
     .isPinned = true,
     .outlivesHero = true,
     .isFresh = true},
};

}  // namespace

SkillRows ClapSkills() { return kClapSkills; }

}  // namespace drask
