#include "game/skills/catalogue/FireSkills.h"

#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"

namespace drask {
namespace {

using namespace engine;

constexpr float kEmberSeconds = 0.3f;  // how long the fire stays after its last hit

void Play(SoundEffect sound) {
  if (sound) (SoundManager::Instance()->*sound)();
}

// Shows the fire, and hits the enemies in it once a second.
Routine Burn(Cast cast, const Template* effect, int hitCount, SoundEffect hitSound) {
  const ScopedEffect shownEffect(effect, cast.point, cast.range);
  const Blow blow = cast.BlowWithDamagePercent(cast.value).WithoutFlyers();
  for (int i = 0; i < hitCount; ++i) {
    if (i > 0) co_await Seconds(1);
    StrikeAround(cast, cast.point, cast.range, blow);
    Play(hitSound);
  }
  co_await Seconds(kEmberSeconds);
}

int WholeSeconds(float seconds) { return std::max(static_cast<int>(std::nearbyint(seconds)), 1); }

Routine FireStorm(Cast cast) {
  Play(&SoundEffects::FireWallSound);
  return Burn(cast, FireTemplates::FireStorm, static_cast<int>(cast.duration) + 1,
              &SoundEffects::MeteorSound);
}

Routine DarknessFlame(Cast cast) {
  Play(&SoundEffects::FireWallSound);
  return Burn(cast, FireTemplates::DarknessFlame, static_cast<int>(cast.duration) + 1,
              &SoundEffects::MeteorSound);
}

Routine DarkFlame(Cast cast) {
  return Burn(cast, FireTemplates::DarkFlame, WholeSeconds(cast.duration), &SoundEffects::DarkFlameSound);
}

Routine FlameCloud(Cast cast) {
  Play(&SoundEffects::FlameCloudSound);
  return Burn(cast, FireTemplates::FlameCloud, WholeSeconds(cast.duration), nullptr);
}

// Besides its damage, it takes a percentage of the hit points, and stuns. A boss loses a tenth of that
// percentage and is not stunned.
Routine HellFire(Cast cast) {
  constexpr float kRiseSeconds = 1, kBurnOutSeconds = 1.5f;
  const ScopedEffect shownEffect(FireTemplates::HellFire, cast.point, cast.range);
  Play(&SoundEffects::HellFireSound);
  co_await Seconds(kRiseSeconds);
  Blow blow = cast.BlowWithDamagePercent(cast.value).WithoutFlyers();
  blow.ground.hpPercent = cast.value2;
  blow.ground.stun = cast.duration;
  blow.boss.hpPercent = cast.value2 * 0.1f;
  StrikeAround(cast, cast.point, cast.range, blow);
  CamShake::Instance()->ShakeShot(0.3f, 0.2f);
  co_await Seconds(kBurnOutSeconds);
}

constexpr ActiveSkill kFireSkills[] = {
    {.id = 21,
     .name = "FireStorm",
     .icon = "fire-zone",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = FireStorm},
    {.id = 82,
     .name = "DarkFlame",
     .icon = "burning-skull",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = DarkFlame},
    {.id = 82,
     .name = "DarknessFlame",
     .icon = "burning-skull",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = DarknessFlame,
     .noHeroHasIt = true},  // shares the id of DarkFlame, and so its row in SkillTable()
    {.id = 87,
     .name = "HellFire",
     .icon = "fire-shrine",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = HellFire,
     .outlivesHero = true},
    {.id = 106,
     .name = "FlameCloud",
     .icon = "fluffy-flame",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = FlameCloud,
     .noHeroHasIt = true},
};

}  // namespace

SkillFamily FireSkills() { return kFireSkills; }

}  // namespace drask
