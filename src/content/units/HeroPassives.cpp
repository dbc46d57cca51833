#include "content/units/HeroPassives.h"

#include "content/units/TintedEffects.h"
#include "engine/look/Particles.h"
#include "game/skills/TimedPassives.h"
#include "game/skills/catalogue/WaveAndBeamSkills.h"
#include "game/sound/ParticleSoundEffect.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kShine{0xffd860}, kRage{0xff5a20}, kDread{0xa050ff}, kBlast{0xff8a30};
constexpr float kBombRadius = 9, kLastBreathRadius = 11;

// These effects run until they are switched off.
const ParticleEffect kLastPower{"last power",
                                {{.from = kRage.Lighter(0.4f),
                                  .to = kRage.WithAlpha(0),
                                  .sizeFrom = 0.45f,
                                  .sizeTo = 0.1f,
                                  .rate = 26,
                                  .emitSeconds = 0,  // runs until it is stopped
                                  .life = 0.5f,
                                  .speed = 1.2f,
                                  .spread = 30,
                                  .acceleration = {0, 2.5f, 0},
                                  .radius = 0.12f}}};
const ParticleEffect kInvincible{"invincible",
                                 {{.from = kShine.WithAlpha(0.45f),
                                   .to = kShine.WithAlpha(0),
                                   .sizeFrom = 2.6f,
                                   .sizeTo = 2.9f,
                                   .rate = 5,
                                   .emitSeconds = 0,
                                   .life = 0.6f,
                                   .speed = 0,
                                   .acceleration = {0, 0, 0}},
                                  {.shape = ParticleShape::Ring,
                                   .from = kShine.Lighter(0.4f),
                                   .to = kShine.WithAlpha(0.1f),
                                   .sizeFrom = 1.5f,
                                   .sizeTo = 1.6f,
                                   .rate = 4,
                                   .emitSeconds = 0,
                                   .life = 0.5f,
                                   .speed = 0,
                                   .acceleration = {0, 0, 0}},
                                  {.shape = ParticleShape::Star,
                                   .from = kShine.Lighter(0.5f),
                                   .to = kShine.WithAlpha(0),
                                   .sizeFrom = 0.3f,
                                   .sizeTo = 0.1f,
                                   .rate = 16,
                                   .emitSeconds = 0,
                                   .life = 0.8f,
                                   .speed = 1.4f,
                                   .spread = 15,
                                   .acceleration = {0, 0, 0},
                                   .radius = 0.9f,
                                   .height = -0.8f}}};
const ParticleEffect kDeathlyLook{"deathly look",
                                  {{.shape = ParticleShape::Puff,
                                    .from = kDread.Darker(0.5f).WithAlpha(0.35f),
                                    .to = kDread.Darker(0.7f).WithAlpha(0),
                                    .sizeFrom = 0.8f,
                                    .sizeTo = 2.4f,
                                    .rate = 14,
                                    .emitSeconds = 0,
                                    .life = 1.6f,
                                    .speed = 0.5f,
                                    .spread = 40,
                                    .acceleration = {0, 0.2f, 0},
                                    .radius = 8,
                                    .isAdditive = false}}};

Object& AddHiddenChild(Object& hero, const char* name, const glm::vec3& position) {
  Object& child = hero.AddChild(name);
  child.SetLocalPosition(position);
  child.SetActive(false);
  return child;
}

Object* AddFire(Object& hero, float x) {
  Object& fire = AddHiddenChild(hero, "Last power", {x, 1.1f, 0.25f});
  fire.Add<Particles>(kLastPower);
  return &fire;
}

Object* AddInvincibility(Object& hero) {
  Object& effect = AddHiddenChild(hero, "Invincible", {0, 1, 0});
  effect.Add<Particles>(kInvincible);
  effect.Add<drask::ParticleSoundEffect>().SoundEffect = "Armor";
  return &effect;
}

// An aura with a circle that shows the skill's range.
Object* AddDeathlyLook(Object& hero) {
  constexpr float kReach = 10;
  Object& aura = AddHiddenChild(hero, "Deathly look", {0, 0.15f, 0});
  Line& circle = aura.Add<Line>();
  circle.colour = kDread.WithAlpha(0.7f);
  for (int i = 0; i <= 48; ++i) {
    const float angle = glm::radians(7.5f * static_cast<float>(i));
    circle.points.push_back({kReach * std::cos(angle), 0, kReach * std::sin(angle)});
  }
  aura.Add<Particles>(kDeathlyLook);
  aura.Add<drask::ParticleSoundEffect>().SoundEffect = "DLookS";
  return &aura;
}

}  // namespace

void AddTimedPassive(Object& hero, int skill) {
  switch (skill) {
    case drask::passive::BombDeath:
      hero.Add<drask::BombDeath>().BombEffect = &BurstEffect(kBlast, kBombRadius);
      break;
    case drask::passive::LastPower: {
      auto& power = hero.Add<drask::LastPower>();
      power.LastPowerEffectL = AddFire(hero, -0.5f);
      power.LastPowerEffectR = AddFire(hero, 0.5f);
      break;
    }
    case drask::passive::SelfInvincibilityTerm:
      hero.Add<drask::SelfInvincibilityTerm>().InvParticle = AddInvincibility(hero);
      break;
    case drask::passive::LastBreath:
      hero.Add<drask::LastBreath>().BombEffect = &BurstEffect(kBlast, kLastBreathRadius);
      break;
    case drask::passive::DeathlyLook:
      hero.Add<drask::NewDeathlyLook>().DeathlyLookPref = AddDeathlyLook(hero);
      break;
    case drask::passive::Railgun:
      hero.Add<drask::NewRailgun>();
      break;
    default:
      break;
  }
}

}  // namespace content
