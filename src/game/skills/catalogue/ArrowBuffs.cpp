#include "game/skills/catalogue/ArrowBuffs.h"

#include "game/battle/blows/Attack.h"
#include "game/skills/Buffs.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;
using U = UnitStats;

Routine GiveArrows(Cast cast, const Template* arrow, const Template* effectTemplate) {
  Object& hero = *cast.hero;
  SetTraitForDuration(cast, hero, &AttackTraits::Bullet, arrow);
  GiveBuff(cast, hero, {{&U::bonusAttackDamagePercent, cast.value}, {&U::bonusCriticalPercent, cast.value2}},
           /*onEnd=*/{}, kAsLongAsSkill, effectTemplate);
  ShowEffectOnCaster(cast);
  co_return;
}

Routine BurstingArrows(Cast cast, const Template* arrow) {
  SoundManager::Instance()->SpellCast1Sound();
  return GiveArrows(cast, arrow, ArrowBuffTemplates::Burst);
}
Routine SplashArrow(Cast cast) { return BurstingArrows(cast, ArrowBuffTemplates::SplashArrow); }
Routine SplashArrow2(Cast cast) { return BurstingArrows(cast, ArrowBuffTemplates::SplashArrow2); }
Routine SplashArrow3(Cast cast) { return BurstingArrows(cast, ArrowBuffTemplates::SplashArrow3); }
Routine SplashArrow4(Cast cast) { return BurstingArrows(cast, ArrowBuffTemplates::SplashArrow4); }

Routine PheonixShot(Cast cast) {
  SoundManager::Instance()->SpellCast1Sound();
  return GiveArrows(cast, ArrowBuffTemplates::PheonixArrow, ArrowBuffTemplates::Phoenix);
}
Routine DamageUpSelf(Cast cast) {
  SoundManager::Instance()->PowerUp2Sound();
  return GiveArrows(cast, ArrowBuffTemplates::PowerArrow, ArrowBuffTemplates::Power);
}

constexpr ActiveSkill kArrowBuffs[] = {
    {.id = 18, .name = "SplashArrow", .icon = "bullet-impacts", .cast = SplashArrow, .playsAnimation = false},
    {.id = 28, .name = "SplashArrow2", .icon = "spiral-arrow", .cast = SplashArrow2, .playsAnimation = false},
    {.id = 58,
     .name = "SplashArrow3",
     .icon = "striking-arrows",
     .cast = SplashArrow3,
     .playsAnimation = false},
    {.id = 61,
     .name = "DamageUpSelf",
     .icon = "charged-arrow",
     .cast = DamageUpSelf,
     .playsAnimation = false},
    {.id = 99, .name = "SplashArrow4", .icon = "split-arrows", .cast = SplashArrow4, .playsAnimation = false},
    {.id = 109, .name = "PheonixShot", .icon = "flaming-arrow", .cast = PheonixShot, .playsAnimation = false},
};

}  // namespace

SkillFamily ArrowBuffs() { return kArrowBuffs; }

}  // namespace drask
