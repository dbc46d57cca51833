#include "game/skills/catalogue/MeteorSkills.h"

#include "game/battle/Battles.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"

namespace drask {
namespace {

using namespace engine;

constexpr float kEffectHeight = 0.2f;  // effects on the ground lie slightly above it

glm::vec3 OnGround(const glm::vec3& position) { return {position.x, kEffectHeight, position.z}; }

// ---- Meteors

Routine Meteor(Cast cast, glm::vec3 position, float speed) {
  co_await Fall(MeteorTemplates::Meteor, position, speed, cast.range * 0.25f);
  ShowFor(MeteorTemplates::MeteorImpact, OnGround(position), 1.5f, cast.range);
  StrikeAround(cast, position, cast.range, cast.BlowWithDamagePercent(cast.value).WithoutFlyers());
  Sound().MeteorSound();
  CamShake::Instance()->ShakeShot(0.3f, 0.2f);
}

Routine CallMeteor(Cast cast) { return Meteor(cast, cast.point, 60); }

// Two meteors every `value3` seconds, at random positions ahead of the hero; `value2` is their speed. Stops
// early when the battle is won or lost, or when the dead hero leaves the field: `outlivesHero` isn't set.
Routine MeteorRain(Cast cast) {
  const Battlefield& field = Battles::Instance().field();
  const float minDistance = field.isAwayFromCastleAndTown ? 3 : 10;
  constexpr float kDepth = 47;
  constexpr glm::vec2 kSideRange{-26, 35};
  // In dungeons and the town (BesideHero), the meteors fall around the hero's x; on all other fields around
  // x = 0.
  const float middleX =
      field.summonPlace == Battlefield::SummonPlace::BesideHero ? cast.hero->Position().x : 0;
  Random& random = World::Current().random;
  for (float nextMeteorTime = cast.value3;; nextMeteorTime += cast.value3) {
    for (int i = 0; i < 2; ++i) {
      const float x = middleX + random.Float(kSideRange.x, kSideRange.y);
      const float z = cast.hero->Position().z + random.Float(minDistance, minDistance + kDepth);
      RunOnField(Meteor(cast, {x, 0, z}, cast.value2));
    }
    const Battle::State state = Battles::Instance().state();
    if (nextMeteorTime >= cast.duration || state == Battle::State::Clear || state == Battle::State::Die)
      co_return;
    co_await Seconds(cast.value3);
  }
}

// ---- Armageddon: breaks the armor of the enemies that it passes, and leaves a burning crater

Routine BurningCrater(Cast cast, glm::vec3 position) {
  const ScopedEffect cloud(MeteorTemplates::FlameCloud, OnGround(position), cast.range);
  const Blow blow = cast.BlowWithDamagePercent(cast.value3).WithoutFlyers();
  const int strikeCount = std::max(static_cast<int>(std::nearbyint(cast.value2)), 1);
  for (int i = 0; i < strikeCount; ++i) {
    co_await (i == 0 ? NextStep() : Seconds(1));
    StrikeAround(cast, position, cast.range, blow);
  }
  co_await Seconds(0.3f);
}

Routine Armageddon(Cast cast) {
  constexpr float kSpeed = 30, kHalfWidth = 6;
  Sound().PreArmageddonSound();
  const Blow blow = cast.BlowWithDamagePercent(cast.value);
  EntryTracker tracker;
  for (FallingObject meteor(MeteorTemplates::Armageddon, cast.point, kSpeed, kHalfWidth); meteor.Advance();) {
    for (Object* enemy : tracker.NewEnemiesIn(Zone::Box(meteor.Position(), glm::vec3(kHalfWidth))))
      if (Strike(cast, *enemy, blow)) enemy->Get<EnemyHpController>()->BreakArmor();
    co_await NextStep();
  }
  ShowFor(MeteorTemplates::MeteorImpact, OnGround(cast.point), 1.5f, cast.range);
  Sound().ArmageddonSound();
  CamShake::Instance()->ShakeShot(0.3f, 0.2f);
  RunOnField(BurningCrater(cast, cast.point));
}

// ---- Against flyers

// Hits flyers and bosses.
Routine BirdExplosion(Cast cast) {
  constexpr float kStrikeSeconds = 0.5f, kFadeSeconds = 2;
  constexpr glm::vec3 kUp{0, 4, 0};
  Sound().BirdExplosionSound();
  const ScopedEffect blast(MeteorTemplates::BirdExplosion, cast.point, cast.range);
  const SkillHit hit{.damage = cast.SpellDamage(cast.power.damage, cast.value)};
  co_await StrikeOnEntry(cast, Zone::Box(cast.point + kUp, glm::vec3(cast.range)), {.boss = hit, .fly = hit},
                         kStrikeSeconds);
  co_await Seconds(kFadeSeconds);
}

// ---- Arrows and light

Routine ArrowRain(Cast cast) {
  constexpr float kFallSeconds = 1.6f;
  Sound().ArrowRainSound();
  const ScopedEffect arrows(MeteorTemplates::ArrowRain, cast.point, cast.range);
  co_await StrikeOnEntry(cast, Zone::Circle(cast.point, cast.range), cast.BlowWithDamagePercent(cast.value),
                         kFallSeconds);
}

// After a warning of five seconds, the beam hits all enemies that are in its area or enter it.
Routine SupportingFire(Cast cast) {
  constexpr float kWarningSeconds = 5, kBurnSeconds = 1;
  {
    const ScopedEffect mark(MeteorTemplates::SupportingFire, cast.point, cast.range);
    co_await Seconds(kWarningSeconds);
  }
  const ScopedEffect beam(MeteorTemplates::SupportingBeam, cast.point, cast.range);
  Sound().SupportingBeamSound();
  co_await StrikeOnEntry(cast, Zone::Box(cast.point, {cast.range, 12, cast.range}),
                         cast.BlowWithDamagePercent(cast.value), kBurnSeconds);
}

constexpr ActiveSkill kMeteorSkills[] = {
    {.id = 65,
     .name = "CallMeteor",
     .icon = "burning-meteor",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::WithoutFlyers,
     .cast = CallMeteor,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 36,
     .name = "MeteorRain",
     .icon = "fragmented-meteor",
     .targetKinds = targetKinds::WithoutFlyers,
     .autoCastSearchArea = SearchArea::Everywhere,
     .cast = MeteorRain,
     .powerIncludesBuffs = true},
    {.id = 105,
     .name = "Armageddon",
     .icon = "meteor-impact",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = Armageddon,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 80,
     .name = "BirdExplosion",
     .icon = "feather-wound",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::BossAndFly,
     .cast = BirdExplosion,
     .defaultRange = 8,
     .outlivesHero = true},
    {.id = 34,
     .name = "ArrowRain",
     .icon = "arrow-flights",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = ArrowRain,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 114,
     .name = "SupportingFire",
     .icon = "beam-satellite",
     .aim = Aim::Ground,
     .targetKinds = targetKinds::AllEnemyUnits,
     .cast = SupportingFire,
     .defaultRange = 5,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
};

}  // namespace

SkillFamily MeteorSkills() { return kMeteorSkills; }

}  // namespace drask
