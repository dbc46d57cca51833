#include "game/skills/catalogue/VenomSkills.h"

#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/enemies/EnemyStateController.h"
#include "game/battle/units/StatController.h"
#include "game/core/UnitNames.h"
#include "game/core/Wallet.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

// ---- Poison

// Hits the enemies in the fog once with the hero's damage, then poisons all that are in it.
Routine PoisonFog(Cast cast) {
  constexpr float kPauseSeconds = 0.5f, kFadeSeconds = 1, kPercentPerDamage = 0.0001f;
  const ScopedEffect fog(VenomTemplates::PoisonFog, cast.point, cast.range);
  const Zone zone = Zone::Circle(cast.point, cast.range);
  const float damage = cast.SpellDamage(cast.power.damage, 100);
  SoundManager::Instance()->PoisonFogSound();
  for (const Object* enemy : EnemiesIn(zone))
    enemy->Get<EnemyHpController>()->GetTrueDamage(damage, cast.heroIdx, /*dmgDisplay=*/true,
                                                   cast.power.rdOffset);

  const float percent =
      (cast.value + cast.power.damage * kPercentPerDamage) * (100 + cast.power.spellBonus) * 0.01f;
  for (float elapsed = 0; elapsed < cast.duration; elapsed += kPauseSeconds) {
    for (const Object* enemy : EnemiesIn(zone))
      enemy->Get<EnemyHpController>()->Poisoning(percent, cast.heroIdx, cast.power.rdOffset);
    co_await Seconds(kPauseSeconds);
  }
  co_await Seconds(kFadeSeconds);
}

// Infects ground enemies that enter the poison: they lose hit points every second, also after leaving it.
Routine PoisonField(Cast cast) {
  const ScopedEffect field(VenomTemplates::PoisonField, cast.point, cast.range);
  const Zone zone = Zone::Circle(cast.point, cast.range);
  EntryTracker tracker;
  for (float secondsLeft = cast.duration; secondsLeft > 0; secondsLeft -= World::Current().clock.delta) {
    for (const Object* enemy : tracker.NewEnemiesIn(zone)) {
      auto* state = enemy->Get<EnemyStateController>();
      if (enemy->tag != UnitNames::TAG_ENEMY || !state || state->IsInfected()) continue;
      state->PoisonFieldStart(cast.duration, cast.value, 1, cast.heroIdx, cast.power.rdOffset);
    }
    co_await NextStep();
  }
}

SkillNumbers PoisonFieldNumbers(int level) {
  const int effectiveLevel = level >= 1 && level <= 8 ? level : 9;  // all other levels count as 9
  return {.value = static_cast<float>(effectiveLevel + 4),
          .duration = 4.5f + 0.5f * static_cast<float>(effectiveLevel),
          .coolTime = 6,
          .cost = 5 * std::min(effectiveLevel, 8) + 25};
}

// ---- Without poison

// Takes a percentage of each enemy's hit points; bosses take damage instead.
Routine Abysm(Cast cast) {
  constexpr float kScale = 30, kScaleInDungeon = 12;
  SoundManager::Instance()->AbysmSound();
  const bool hasDungeonRules = Battles::Instance().field().hasDungeonRules;
  ShowFor(VenomTemplates::Abysm, WholeFieldEffectPosition(cast.point), 2.4f,
          hasDungeonRules ? kScaleInDungeon : kScale);
  const SkillHit hpPercentHit{.hpPercent = cast.value};
  const Blow blow{.ground = hpPercentHit,
                  .boss = {.damage = cast.SpellDamage(cast.power.damage, cast.value2)},
                  .fly = hpPercentHit};
  for (const EnemyListKind listKind :
       {EnemyListKind::Ground, EnemyListKind::Fly, EnemyListKind::Boss}) {  // one list per step
    for (const Ref<Object>& enemy : EnemiesInList(cast, listKind))
      if (enemy) Strike(cast, *enemy, blow);
    co_await NextStep();
  }
}

// Removes some enemies, but no bosses, and earns mithril for each.
Routine RemoveEnemy(Cast cast) {
  constexpr float kReachInDungeon = 50, kDungeonFactor = 0.6f;
  int count = World::Current().random.Int(static_cast<int>(cast.value), static_cast<int>(cast.value2) + 1);
  if (Battles::Instance().field().hasDungeonRules)
    count = static_cast<int>(std::ceil(static_cast<float>(count) * kDungeonFactor));
  std::vector<Ref<Object>> enemies = EnemiesInList(cast, EnemyListKind::Ground, kReachInDungeon);
  std::ranges::copy(EnemiesInList(cast, EnemyListKind::Fly, kReachInDungeon), std::back_inserter(enemies));
  for (const Ref<Object>& enemy : enemies) {
    if (!enemy) continue;
    if (count-- <= 0) break;
    const glm::vec3 position = enemy->Position() + glm::vec3(0, enemy->Get<StatController>()->flyHeight, 0);
    enemy->Get<EnemyHpController>()->ForceDeath();
    ShowFor(VenomTemplates::EnemyRemovalEffect, position, 1.2f, 2);
    Wallet::Instance().EarnMithril(std::trunc(cast.value3));
  }
  SoundManager::Instance()->RemoveSpellSound();
  co_return;
}

constexpr ActiveSkill kVenomSkills[] = {
    {.id = 117,
     .name = "PoisonFog",
     .icon = "poison-cloud",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits | targetKinds::Building,
     .cast = PoisonFog,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = kNoTableRow,
     .name = "PoisonField",
     .icon = "poison-gas",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::Ground,
     .cast = PoisonField,
     .defaultRange = 8,
     .outlivesHero = true,
     .playsAnimation = false,
     .hasFixedCoolTime = true,
     .noHeroHasIt = true,
     .numbersByCasterLevel = PoisonFieldNumbers},
    // Without poison:
    {.id = 93,
     .name = "Abysm",
     .icon = "vortex",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = Abysm,
     .playsAnimation = false},
    {.id = 49,
     .name = "RemoveEnemy",
     .icon = "magic-portal",
     .targetKinds = targetKinds::Ground | targetKinds::Fly,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = RemoveEnemy},
};

}  // namespace

SkillFamily VenomSkills() { return kVenomSkills; }

}  // namespace drask
