#include "game/skills/catalogue/WaveAndBeamSkills.h"

#include "game/battle/blows/Attack.h"
#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/defenders/TankerMoveController.h"
#include "game/battle/units/StatController.h"
#include "game/skills/SkillEffects.h"
#include "game/skills/Strike.h"
#include "game/sound/SoundManager.h"

namespace drask {
namespace {

using namespace engine;

// ---- Waves of wind, sand or blades that fly away from the hero

constexpr float kWaveHalfWidth = 2.5f;

// Hits each enemy once, flyers too.
Routine Wave(Cast cast, const Template* effect, glm::vec3 direction, Blow blow) {
  constexpr float kSpeed = 20, kFlightSeconds = 2;
  constexpr glm::vec3 kHitHalfSize{kWaveHalfWidth, 12, kWaveHalfWidth};
  glm::vec3 position = cast.hero->Position();
  const ScopedEffect wave(effect, position);
  if (Object* waveObject = wave.Get()) waveObject->LookAt(position + direction);
  EntryTracker tracker;
  for (float flightTime = 0; flightTime < kFlightSeconds;) {
    for (Object* enemy : tracker.NewEnemiesIn(Zone::Box(position, kHitHalfSize))) Strike(cast, *enemy, blow);
    co_await NextStep();
    const float elapsed = World::Current().clock.delta;
    flightTime += elapsed;
    position += direction * kSpeed * elapsed;
    wave.MoveTo(position);
  }
  Sound().StopefxSource11();
}

glm::vec3 DirectionAhead(const Cast& cast, float sideFactor = 0) {
  return glm::normalize(2.0f * cast.hero->Forward() + sideFactor * cast.hero->Right());
}

// The hit of SandWave and BladeStorm: ground enemies take a percentage of the hero's final damage, without
// the spell bonus.
Blow BlowWithFinalDamage(const Cast& cast) {
  Blow blow = cast.BlowWithDamagePercent(cast.value);
  blow.ground.damage = std::trunc(cast.hero->Get<StatController>()->finalDamage * cast.value * 0.01f);
  return blow;
}

Routine SwordWind(Cast cast) {
  Sound().Wind1Sound();
  return Wave(cast, WaveAndBeamTemplates::SwordWind, DirectionAhead(cast),
              cast.BlowWithDamagePercent(cast.value));
}

Routine SandWave(Cast cast) {
  const Blow blow = BlowWithFinalDamage(cast);
  for (const float sideFactor : {0, 1, -1}) {
    Sound().Wind1Sound();
    RunOnField(Wave(cast, WaveAndBeamTemplates::SandWave, DirectionAhead(cast, sideFactor), blow));
  }
  co_return;
}

// Bosses are not stunned.
Routine BladeStorm(Cast cast) {
  Sound().Wind2Sound();
  Blow blow = BlowWithFinalDamage(cast);
  blow.ground.stun = blow.fly.stun = cast.duration;
  return Wave(cast, WaveAndBeamTemplates::BladeStorm, DirectionAhead(cast), blow);
}

// ---- Beams

float MiddleHeight(const Object& unit) {
  const auto& stats = *unit.Get<StatController>();
  return stats.flyHeight + stats.height * 0.5f;
}

// A beam towards the hero's target, or straight ahead. It hits for a second, and stays visible for
// kAfterglowSeconds more.
Routine Railgun(Cast cast) {
  constexpr float kHitSeconds = 1, kAfterglowSeconds = 1.5f, kLength = 60, kHalfWidth = 1.5f;
  Object& hero = *cast.hero;
  const glm::vec3 from = hero.Position() + glm::vec3(0, hero.Get<StatController>()->height * 0.5f, 0);
  const ScopedEffect beam(WaveAndBeamTemplates::Railgun, from);
  glm::quat rotation = hero.Rotation();
  const auto* mover = hero.Get<TankerMoveController>();
  if (const Object* target = mover ? mover->target.Get() : nullptr)
    rotation =
        glm::quatLookAtRH(glm::normalize(from - target->Position() - glm::vec3(0, MiddleHeight(*target), 0)),
                          glm::vec3(0, 1, 0));
  if (Object* beamObject = beam.Get()) beamObject->SetRotation(rotation);
  Sound().RailgunSound();
  co_await StrikeOnEntry(cast, Zone::Beam(from, rotation, kLength, kHalfWidth),
                         cast.BlowWithDamagePercent(cast.value), kHitSeconds);
  co_await Seconds(kAfterglowSeconds);
}

constexpr ActiveSkill kWaveAndBeamSkills[] = {
    {.id = 14,
     .name = "SwordWind",
     .icon = "wind-slap",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = SwordWind,
     .defaultRange = kWaveHalfWidth,
     .heroStandTime = 1,
     .outlivesHero = true,
     .powerIncludesBuffs = true},
    {.id = 56,
     .name = "SandWave",
     .icon = "dust-cloud",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = SandWave,
     .defaultRange = kWaveHalfWidth,
     .heroStandTime = 1,
     .heroCantBePushed = true,
     .outlivesHero = true},
    {.id = 119,
     .name = "BladeStorm",
     .icon = "spinning-blades",
     .targetKinds = targetKinds::AllEnemyUnits,
     .autoCastSearchArea = SearchArea::AroundTarget,
     .cast = BladeStorm,
     .defaultRange = kWaveHalfWidth,
     .heroStandTime = 1,
     .heroCantBePushed = true,
     .outlivesHero = true},
    {.id = 113,
     .name = "Railgun",
     .icon = "ray-gun",
     .cast = Railgun,
     .outlivesHero = true,
     .noHeroHasIt = true},  // only the passive NewRailgun casts it
};

}  // namespace

SkillFamily WaveAndBeamSkills() { return kWaveAndBeamSkills; }

void NewRailgun::OnCreate() {
  TimedPassive::OnCreate();
  if (auto* attack = object->Get<DirivaAttack>()) attack->onShot = [this] { CastSkill(); };
}

void NewRailgun::CastSkill() {
  const int shotsPerBeam = HasTableValues() ? static_cast<int>(Value(&SkillData::values2)) : 0;
  if (shotsPerBeam <= 0 || ++lazerCount < shotsPerBeam) return;
  lazerCount = 0;
  if (auto* animator = object->Get<Animator>()) animator->SetTrigger(UnitNames::ANIM_SKILL);
  Cast cast;
  cast.value = Value(&SkillData::values);
  cast.hero = object;
  cast.skill = FindActiveSkill("Railgun");
  cast.heroIdx = heroInfo->m_heroIdx;
  cast.power = CasterPower::Of(*stat);
  RunOnField(Railgun(cast));
}

}  // namespace drask
