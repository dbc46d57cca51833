#include "content/units/TintedEffects.h"

#include "engine/look/Particles.h"
#include "game/battle/units/DespawnAfter.h"

namespace content {
namespace {

using namespace engine;

// Effects of one kind differ only in colour and size. Each is created once, at its first use.
const Template& EffectInColour(std::string_view kind, Colour colour, float size, float seconds,
                               std::vector<Emitter> (*emitters)(Colour, float)) {
  struct CachedEffect {
    ParticleEffect particles;
    Template effectTemplate;
  };
  static std::deque<CachedEffect> effects;
  // ParticleEffect::name only refers to its string, so a Tag stores that permanently.
  const Tag tag(fmt::format("{} {:02x}{:02x}{:02x} {:.1f}", kind, colour.r, colour.g, colour.b, size));
  const std::string& name = tag.Name();
  for (const CachedEffect& cachedEffect : effects)
    if (cachedEffect.particles.name == name) return cachedEffect.effectTemplate;
  CachedEffect& effect = effects.emplace_back();
  effect.particles = {name, emitters(colour, size)};
  effect.effectTemplate = {name, [&effect, seconds](Object& o) {
                             o.Add<Particles>(effect.particles);
                             o.Add<drask::DespawnAfter>(seconds);
                           }};
  return effect.effectTemplate;
}

std::vector<Emitter> Impact(Colour colour, float size) {
  return {{.from = colour.Lighter(0.4f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.45f * size,
           .sizeTo = 0.15f,
           .burst = 1,
           .life = 0.18f,
           .speed = 0,
           .acceleration = {0, 0, 0}},
          {.from = colour,
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.16f * size,
           .sizeTo = 0.04f,
           .burst = 7,
           .life = 0.35f,
           .speed = 4 * size,
           .spread = 110,
           .velocityStretch = 0.03f}};
}

// `reach` is the radius in which units are hit. The light stays well within it, so that these units stay
// visible.
std::vector<Emitter> Burst(Colour colour, float reach) {
  return {{.shape = ParticleShape::Wave,
           .from = colour.WithAlpha(0.8f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.4f,
           .sizeTo = 0.65f * reach,
           .burst = 1,
           .life = 0.28f,
           .speed = 0,
           .acceleration = {0, 0, 0}},
          {.shape = ParticleShape::Flame,
           .from = colour.WithAlpha(0.85f),
           .to = colour.Darker(0.4f).WithAlpha(0),
           .sizeFrom = 0.35f,
           .sizeTo = 0.15f,
           .burst = 14,
           .life = 0.4f,
           .speed = 2.2f * reach,
           .spread = 100,
           .acceleration = {0, 1.5f, 0},
           .drag = 3,
           .velocityStretch = 0.08f,
           .isAdditive = false},
          {.from = colour.Lighter(0.5f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.16f,
           .sizeTo = 0.04f,
           .burst = 8,
           .life = 0.45f,
           .speed = 2 * reach,
           .spread = 75,
           .acceleration = {0, -9, 0},
           .velocityStretch = 0.03f}};
}

std::vector<Emitter> LightPillar(Colour colour, float size) {
  return {{.shape = ParticleShape::Wave,
           .from = colour.WithAlpha(0.7f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 1.6f * size,
           .sizeTo = 0.2f,
           .burst = 1,
           .life = 0.45f,
           .speed = 0,
           .acceleration = {0, 0, 0},
           .height = 0.1f},
          {.shape = ParticleShape::Star,
           .from = colour.Lighter(0.4f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.3f,
           .sizeTo = 0.05f,
           .burst = 16,
           .life = 0.8f,
           .speed = 4 * size,
           .spread = 12,
           .acceleration = {0, 2, 0},
           .radius = 0.6f * size,
           .velocityStretch = 0.05f}};
}

std::vector<Emitter> LeapingLoot(Colour colour, float size) {
  return {{.shape = ParticleShape::Gem,
           .from = colour,
           .to = colour.WithAlpha(0.5f),
           .sizeFrom = 0.26f * size,
           .sizeTo = 0.2f * size,
           .burst = 5,
           .life = 0.95f,
           .speed = 7,
           .spread = 50,
           .acceleration = {0, -13, 0},
           .radius = 0.25f,
           .height = 0.8f,
           .isAdditive = false}};
}

// A potion's light rises all along the castle's front.
std::vector<Emitter> Potion(Colour colour, float radius) {
  return {{.shape = ParticleShape::Star,
           .from = colour,
           .to = colour.WithAlpha(0),
           .sizeFrom = 0.7f,
           .sizeTo = 0.2f,
           .burst = 30,
           .rate = 60,
           .emitSeconds = 0.8f,
           .life = 1.3f,
           .speed = 5,
           .spread = 15,
           .acceleration = {0, 1, 0},
           .radius = radius,
           .height = 1},
          {.shape = ParticleShape::Wave,
           .from = colour.WithAlpha(0.7f),
           .to = colour.WithAlpha(0),
           .sizeFrom = 2,
           .sizeTo = 2 * radius,
           .burst = 1,
           .life = 0.7f,
           .speed = 0,
           .acceleration = {0, 0, 0},
           .height = 0.1f}};
}

}  // namespace

const Template& ImpactEffect(Colour colour, float size) {
  return EffectInColour("impact", colour, size, 0.5f, Impact);
}
const Template& BurstEffect(Colour colour, float reach) {
  return EffectInColour("burst", colour, reach, 0.8f, Burst);
}
const Template& LightPillarEffect(Colour colour) {
  return EffectInColour("light pillar", colour, 1, 1, LightPillar);
}
const Template& LootEffect(Colour colour) {
  return EffectInColour("leaping loot", colour, 1, 1, LeapingLoot);
}
const Template& PotionEffect(Colour colour) { return EffectInColour("potion", colour, 9, 2.2f, Potion); }

}  // namespace content
