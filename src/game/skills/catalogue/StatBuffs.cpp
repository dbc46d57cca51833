#include "game/skills/catalogue/StatBuffs.h"

#include "game/core/UnitNames.h"
#include "game/skills/Buffs.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;
using U = UnitStats;

Routine ArcherDamageUp(Cast cast) {
  SoundManager::Instance()->CastSound();
  RaiseTeamBonus(cast, &TeamBonuses::archerBonusDamageP, cast.value);
  for (Object* unit : Allies({UnitNames::TAG_ARCHER, UnitNames::TAG_MAGE, UnitNames::TAG_CASTLE_HERO}))
    // No bonus of its own: only shows ArcherDamageUpAura on the unit for the skill's duration.
    GiveBuff(cast, *unit, /*statChanges=*/{}, /*onEnd=*/{}, kAsLongAsSkill,
             StatBuffTemplates::ArcherDamageUpAura);
  ShowBuffIcon(cast);
  ShowEffectOnCaster(cast);
  co_return;
}

Routine ArcherSpeedUp(Cast cast) {
  SoundManager::Instance()->SpeedUpSound();
  for (Object* unit : Allies({UnitNames::TAG_ARCHER, UnitNames::TAG_MAGE}))
    GiveBuff(cast, *unit, {{&U::bonusAttackSpeedPercent, cast.value}}, /*onEnd=*/{}, kAsLongAsSkill,
             StatBuffTemplates::FastBow);
  ShowBuffIcon(cast);
  ShowEffectOnCaster(cast);
  co_return;
}

Routine ShootFaster(Cast cast, const Template* effectTemplate) {
  SoundManager::Instance()->SpeedUpSound();
  GiveBuff(cast, *cast.hero, {{&U::bonusAttackSpeedPercent, cast.value}}, /*onEnd=*/{}, kAsLongAsSkill,
           effectTemplate);
  ShowEffectOnCaster(cast);
  co_return;
}
Routine AsUp2(Cast cast) { return ShootFaster(cast, StatBuffTemplates::FastBow); }
Routine AttackSpeedUp(Cast cast) { return ShootFaster(cast, StatBuffTemplates::AsEffects); }

// Lowers the armor of all enemies on the field except bosses and buildings.
Routine DeArmor(Cast cast) {
  constexpr float kCasterEffectSeconds = 3;
  SoundManager::Instance()->DeArmorSound();
  for (const EnemyListKind listKind : {EnemyListKind::Ground, EnemyListKind::Fly})
    for (const Ref<Object>& enemy : EnemiesInList(cast, listKind, std::numeric_limits<float>::infinity()))
      if (enemy)
        GiveBuff(cast, *enemy, {{&U::deArmorSkillPercent, cast.value}}, /*onEnd=*/{}, kAsLongAsSkill,
                 StatBuffTemplates::BrokenArmor);
  ShowBuffIcon(cast);
  ShowTimedEffect(*cast.hero, StatBuffTemplates::ArmorBreakCasterEffect, kCasterEffectSeconds);
  co_return;
}

constexpr ActiveSkill kStatBuffs[] = {
    {.id = 16,
     .name = "DeArmor",
     .icon = "armor-downgrade",
     .targetKinds = targetKinds::Ground | targetKinds::Fly,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = DeArmor,
     .heroStandTime = 1},
    {.id = 30,
     .name = "AttackSpeedUp",
     .icon = "supersonic-arrow",
     .cast = AttackSpeedUp,
     .playsAnimation = false,
     .minCoolTime = 8},
    {.id = 35, .name = "ArcherSpeedUp", .icon = "bow-arrow", .cast = ArcherSpeedUp, .noHeroHasIt = true},
    {.id = 37,
     .name = "ArcherDamageUp",
     .icon = "arrow-cluster",
     .cast = ArcherDamageUp,
     .noHeroHasIt = true},
    {.id = 60, .name = "AsUp2", .icon = "fast-arrow", .cast = AsUp2, .playsAnimation = false},
};

}  // namespace

SkillFamily StatBuffs() { return kStatBuffs; }

}  // namespace drask
