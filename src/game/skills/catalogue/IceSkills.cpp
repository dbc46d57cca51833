#include "game/skills/catalogue/IceSkills.h"

#include "game/battle/enemies/EnemyMoveController.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

// ---- A square of ice hits the enemies on it once a second and slows them, flyers and bosses too

Routine IceField(Cast cast, const Template* effectTemplate) {
  constexpr int kChecksPerSecond = 4;
  constexpr float kSlowSeconds = 0.4f;
  const ScopedEffect ice(effectTemplate, cast.point, cast.range);
  const Zone field = Zone::Box(cast.point, glm::vec3(cast.range));
  const Blow blow = cast.BlowWithDamagePercent(cast.value);
  const Tag source = cast.skill->name;
  const int checksInDuration = static_cast<int>(cast.duration) * kChecksPerSecond;
  // The last hit comes when the duration ends; enemies are slowed for one more second.
  for (int i = 0; i < checksInDuration + kChecksPerSecond; ++i) {
    if (i % kChecksPerSecond == 0) {
      SoundManager::Instance()->BlizzardSound();
      StrikeIn(cast, field, blow);
    }
    for (const Object* enemy : EnemiesIn(field))
      if (auto* mover = enemy->Get<EnemyMoveController>()) mover->Slow(cast.value2, kSlowSeconds, source);
    co_await Seconds(1.0f / kChecksPerSecond);
  }
}

Routine Blizzard(Cast cast) { return IceField(cast, IceTemplates::Blizzard); }
Routine IceStorm(Cast cast) { return IceField(cast, IceTemplates::IceStorm); }

// ---- Frost

Routine IceAge(Cast cast) {
  SoundManager::Instance()->FreezeSound();
  ShowFor(IceTemplates::AreaFreeze, cast.point, 1.2f, cast.range);
  StrikeAround(cast, cast.point, cast.range, {.ground = {.freeze = cast.duration}});
  co_return;
}

// Hits all enemies, in dungeons only those nearby. Bosses are slowed, all others frozen.
Routine IceAll(Cast cast) {
  constexpr float kReach = 45, kBossSlowPercent = 30;
  SoundManager::Instance()->FreezeSound();
  ShowFor(IceTemplates::IceAll, WholeFieldEffectPosition(cast.point), 2, kReach);
  Blow blow = cast.BlowWithDamagePercent(cast.value);
  blow.ground.freeze = blow.fly.freeze = cast.duration;
  for (const EnemyListKind listKind :
       {EnemyListKind::Ground, EnemyListKind::Fly, EnemyListKind::Boss}) {  // one list per step
    for (const Ref<Object>& enemy : EnemiesInList(cast, listKind)) {
      if (!enemy) continue;
      Strike(cast, *enemy, blow);
      auto* mover = enemy->Get<EnemyMoveController>();
      if (listKind == EnemyListKind::Boss && mover) mover->Slow(kBossSlowPercent, cast.duration);
    }
    co_await NextStep();
  }
}

constexpr ActiveSkill kIceSkills[] = {
    {.id = 22,
     .name = "Blizzard",
     .icon = "snowing",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = Blizzard,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 89,
     .name = "IceStorm",
     .icon = "ice-spear",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = IceStorm,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 66,
     .name = "IceAge",
     .icon = "frozen-block",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::Ground,
     .cast = IceAge},
    {.id = 38,
     .name = "IceAll",
     .icon = "frozen-orb",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = IceAll,
     .playsAnimation = false},
};

}  // namespace

SkillFamily IceSkills() { return kIceSkills; }

}  // namespace drask
