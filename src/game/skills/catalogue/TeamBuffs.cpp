#include "game/skills/catalogue/TeamBuffs.h"

#include "game/skills/Buffs.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;
using U = UnitStats;

Routine Strengthen(Cast cast, TimedEffects::StatChanges statChanges, const Template* effectTemplate) {
  for (Object* unit : FieldFighters())
    GiveBuff(cast, *unit, statChanges, /*onEnd=*/{}, kAsLongAsSkill, effectTemplate);
  ShowBuffIcon(cast);
  ShowEffectOnCaster(cast);
  co_return;
}

Routine TankerMoveSpeedUp(Cast cast) {
  SoundManager::Instance()->SpeedUp2Sound();
  return Strengthen(cast, {{&U::bonusMoveSpeedPercent, cast.value}}, TeamBuffTemplates::Speed);
}

Routine TankerDamageUp(Cast cast) {
  SoundManager::Instance()->PowerUp2Sound();
  return Strengthen(cast, {{&U::TankerDamageUpValue, cast.value}}, TeamBuffTemplates::Damage);
}

Routine TankerAsMsUp(Cast cast) {
  return Strengthen(cast,
                    {{&U::bonusMoveSpeedPercent, cast.value}, {&U::bonusAttackSpeedPercent, cast.value2}},
                    TeamBuffTemplates::Fury);
}

Routine TankerArmorUp(Cast cast) {
  SoundManager::Instance()->ArmorSound();
  return Strengthen(cast, {{&U::bonusArmorPercent, cast.value}}, TeamBuffTemplates::Armor);
}

constexpr ActiveSkill kTeamBuffs[] = {
    {.id = 1, .name = "TankerDamageUp", .icon = "swords-power", .cast = TankerDamageUp, .heroStandTime = 1},
    {.id = 6, .name = "TankerMoveSpeedUp", .icon = "sprint", .cast = TankerMoveSpeedUp, .heroStandTime = 1},
    {.id = 26, .name = "TankerArmorUp", .icon = "armor-upgrade", .cast = TankerArmorUp, .heroStandTime = 1},
    {.id = 70, .name = "TankerAsMsUp", .icon = "running-ninja", .cast = TankerAsMsUp, .heroStandTime = 1},
};

}  // namespace

SkillFamily TeamBuffs() { return kTeamBuffs; }

}  // namespace drask
