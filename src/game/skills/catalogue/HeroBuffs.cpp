#include "game/skills/catalogue/HeroBuffs.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/skills/Buffs.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/skills/UnitResizer.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;
using U = UnitStats;

// The hero grows to one and a half times his size while the buff lasts.
Routine SuperPower(Cast cast) {
  constexpr float kSizeFactor = 1.5f;
  Object& hero = *cast.hero;
  SoundManager::Instance()->SuperPowerSound();
  SoundManager::Instance()->SpellCast1Sound();
  UnitResizer& resizer = UnitResizer::Of(hero);
  resizer.ResizeTo(kSizeFactor);
  GiveBuff(
      cast, hero,
      {{&U::bonusAttackSpeedPercent, cast.value},
       {&U::bonusAttackDamagePercent, cast.value2},
       {&U::bonusArmorPercent, cast.value3}},
      [&resizer] { resizer.ResizeTo(1); }, kAsLongAsSkill, HeroBuffTemplates::SuperPower);
  ShowEffectOnCaster(cast);
  co_return;
}

// The hero's attacks also hit the enemies around his target.
Routine DevilSword(Cast cast) {
  SoundManager::Instance()->DevilSwordSound();
  Object& hero = *cast.hero;
  SetTraitForDuration(cast, hero, &AttackTraits::splashRange, cast.range);
  GiveBuff(cast, hero, {{&U::bonusAttackDamagePercent, std::nearbyint(cast.value)}}, /*onEnd=*/{},
           kAsLongAsSkill, HeroBuffTemplates::DevilSword);
  co_return;
}

Routine ThornArmor(Cast cast) {
  SoundManager::Instance()->ThornArmorSound();
  Object& hero = *cast.hero;
  auto* hp = hero.Get<HPController>();
  hp->thornDamagePercent = cast.value;
  GiveBuff(
      cast, hero, {{&U::bonusArmorPercent, std::trunc(cast.value2)}}, [hp] { hp->thornDamagePercent = 0; },
      kAsLongAsSkill, HeroBuffTemplates::ThornArmor);
  co_return;
}

// The enemies around the hero attack him until they choose another target by themselves.
Routine Taunt(Cast cast) {
  constexpr float kMarkSeconds = 2.5f, kRoarScale = 12;
  SoundManager::Instance()->TauntSound();
  Object& hero = *cast.hero;
  for (Object* enemy : EnemiesIn(Zone::Circle(hero.Position(), cast.range))) {
    auto* mover = enemy->Get<EnemyMoveController>();
    if (!mover) continue;
    mover->Provoke(hero);
    ShowTimedEffect(*enemy, HeroBuffTemplates::Taunted, kMarkSeconds);
  }
  ShowFor(HeroBuffTemplates::Taunt, hero.Position(), 1, kRoarScale);
  GiveBuff(cast, hero, {{&U::tauntArmor, std::trunc(cast.value)}});
  co_return;
}

// Gives dark arrows to the archers and mages among the soldiers.
Routine DemonicEmpowerment(Cast cast) {
  SoundManager::Instance()->DemonicEmpowermentSound();
  for (Object* unit : Allies({UnitNames::TAG_ARCHER, UnitNames::TAG_MAGE})) {
    SetTraitForDuration(cast, *unit, &AttackTraits::Bullet, HeroBuffTemplates::DemonicArrow);
    GiveBuff(cast, *unit, {{&U::DemonicEmpowermentValue, cast.value}}, /*onEnd=*/{}, kAsLongAsSkill,
             HeroBuffTemplates::Demonic);
  }
  ShowBuffIcon(cast);
  ShowEffectOnCaster(cast);
  co_return;
}

constexpr ActiveSkill kHeroBuffs[] = {
    {.id = 51, .name = "SuperPower", .icon = "giant", .cast = SuperPower, .playsAnimation = false},
    {.id = 54,
     .name = "Taunt",
     .icon = "shouting",
     .cast = Taunt,
     .heroStandTime = 1,
     .heroCantBePushed = true},
    {.id = 95, .name = "ThornArmor", .icon = "spiked-armor", .cast = ThornArmor},
    {.id = 97, .name = "DevilSword", .icon = "fragmented-sword", .cast = DevilSword},
    {.id = 115,
     .name = "DemonicEmpowerment",
     .icon = "devil-mask",
     .cast = DemonicEmpowerment,
     .outlivesHero = true},
};

}  // namespace

SkillFamily HeroBuffs() { return kHeroBuffs; }

}  // namespace drask
