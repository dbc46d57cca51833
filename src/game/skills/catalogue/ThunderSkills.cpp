#include "game/skills/catalogue/ThunderSkills.h"

#include "game/battle/Battles.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"

namespace drask {
namespace {

using namespace engine;

constexpr float kBoltReach = 4;  // half the width of the area that a bolt hits

// Hits the enemies in its area, and those that enter it within half a second. The ground smokes for longer.
Routine Bolt(Cast cast, glm::vec3 position, const Template* effectTemplate) {
  constexpr float kHitSeconds = 0.5f, kSmokeSeconds = 2.5f;
  const ScopedEffect bolt(effectTemplate, position, kBoltReach);
  co_await StrikeOnEntry(cast, Zone::Box(position, {kBoltReach, 12, kBoltReach}),
                         cast.BlowWithDamagePercent(cast.value), kHitSeconds);
  co_await Seconds(kSmokeSeconds);
}

// Bolts strike at random positions in a square around the aimed point, until the battle ends at the latest.
Routine ThunderStorm(Cast cast) {
  SoundManager& sound = *SoundManager::Instance();
  Random& random = World::Current().random;
  const int boltCount = static_cast<int>(cast.value3);
  for (int i = 0; i < boltCount; ++i) {
    const float x = random.Float(-cast.range, cast.range);
    const float z = random.Float(-cast.range, cast.range);
    RunOnField(Bolt(cast, cast.point + glm::vec3(x, 0, z), ThunderTemplates::Thunder));
    sound.ThunderSound();
    const Battle::State state = Battles::Instance().state();
    if (state == Battle::State::Clear || state == Battle::State::Die) break;
    co_await Seconds(cast.value2);  // until the next bolt
  }
  sound.ThunderEndSound();
}

Routine OneBolt(Cast cast, const Template* effectTemplate) {
  SoundManager::Instance()->ThunderEndSound();  // the thunder that also ends a storm
  CamShake::Instance()->ShakeShot(0.2f, 0.2f);
  return Bolt(cast, cast.point, effectTemplate);
}
Routine ThunderShot(Cast cast) { return OneBolt(cast, ThunderTemplates::Thunder); }
Routine ThunderShot2(Cast cast) { return OneBolt(cast, ThunderTemplates::GreatThunder); }

constexpr ActiveSkill kThunderSkills[] = {
    {.id = 40,
     .name = "ThunderStorm",
     .icon = "lightning-storm",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = ThunderStorm,
     .powerIncludesBuffs = true},
    {.id = 63,
     .name = "ThunderShot",
     .icon = "focused-lightning",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = ThunderShot,
     .defaultRange = kBoltReach,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 91,
     .name = "ThunderShot2",
     .icon = "power-lightning",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = ThunderShot2,
     .defaultRange = kBoltReach,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
};

}  // namespace

SkillFamily ThunderSkills() { return kThunderSkills; }

}  // namespace drask
