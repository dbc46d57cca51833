#include "game/skills/catalogue/AidSkills.h"

#include "game/battle/blows/NearbyUnits.h"
#include "game/battle/enemies/EnemyMoveController.h"
#include "game/battle/units/HPController.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

Routine AreaHeal(Cast cast) {
  SoundManager::Instance()->Heal1Sound();
  ShowFor(AidTemplates::AreaHeal, cast.point, 1.6f, cast.range);
  const float heal = std::trunc(cast.power.damage * (cast.value + 100 + cast.power.healBonus) * 0.01f);
  for (HPController* ally : Nearby<HPController>(World::Current(), cast.point, cast.range, kPlayerUnitMask)) {
    ally->GetHeal(heal);
    ShowEffectOn(EffectTemplates::HealEffect, *ally->object);
  }
  co_return;
}

// Plays the wall's sound during the lifetime of this object.
struct WallSound {
  WallSound() { SoundManager::Instance()->ElectricWallSound(); }
  ~WallSound() {
    if (World::Exists() && !World::Current().IsQuitting()) SoundManager::Instance()->StopefxSource11();
  }
};

// Enemies that touch the wall stand still until it disappears, but attack what is in reach.
Routine SummonWall(Cast cast) {
  constexpr float kHeight = 12, kDepth = 1.2f;
  const ScopedEffect wall(AidTemplates::Wall, cast.point, cast.range);
  const WallSound sound;
  const Zone zone = Zone::Box(cast.point, {cast.range, kHeight, kDepth});
  EntryTracker tracker;
  for (float secondsLeft = cast.duration; secondsLeft > 0; secondsLeft -= World::Current().clock.delta) {
    for (const Object* enemy : tracker.NewEnemiesIn(zone))
      if (auto* mover = enemy->Get<EnemyMoveController>()) mover->Block(secondsLeft, wall.Get());
    co_await NextStep();
  }
}

constexpr ActiveSkill kAidSkills[] = {
    {.id = 62, .name = "AreaHeal", .icon = "healing", .aim = Aim::Ground, .cast = AreaHeal},
    {.id = 23,
     .name = "SummonWall",
     .icon = "electrical-crescent",
     .aim = Aim::Ground,
     .cast = SummonWall,
     .defaultRange = 7,
     .outlivesHero = true},
};

}  // namespace

SkillFamily AidSkills() { return kAidSkills; }

}  // namespace drask
