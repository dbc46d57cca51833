// The visual effects of skills that hit all enemies around the hero: claps on the ground, jumps and roars.
#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/ClapSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ClapTemplates;

// `shape` bursts out of the ground in a cloud of dust and splinters.
SkillEffect Burst(std::string_view name, Colour light, Colour dust, std::function<Shape()> shape) {
  return {.name = name,
          .emitters = {{.from = light.WithAlpha(0.6f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.9f,
                        .sizeTo = 0.4f,
                        .burst = 1,
                        .life = 0.25f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.1f},
                       {.shape = ParticleShape::Wave,
                        .from = light,
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.25f,
                        .sizeTo = 1.05f,
                        .burst = 1,
                        .life = 0.7f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.05f,
                        .isAdditive = false},
                       {.shape = ParticleShape::Puff,
                        .from = dust.WithAlpha(0.5f),
                        .to = dust.WithAlpha(0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 1.1f,
                        .burst = 30,
                        .life = 0.9f,
                        .speed = 6,
                        .spread = 88,
                        .acceleration = {0, 1, 0},
                        .drag = 2,
                        .radius = 0.5f,
                        .height = 0.3f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Shard,
                        .from = light.Lighter(0.3f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.13f,
                        .sizeTo = 0.05f,
                        .burst = 50,
                        .life = 0.8f,
                        .speed = 11,
                        .spread = 65,
                        .acceleration = {0, -18, 0},
                        .radius = 0.5f,
                        .velocityStretch = 0.03f,
                        .particlesIgnoreScale = true}},
          .shape = std::move(shape),
          .growSeconds = 0.22f,
          .meshLifeSeconds = 1.2f};
}

Shape Spikes(int count, float radius, float height, Colour colour, float glow) {
  return Around(Cone(0.075f, height, 5).Turn({32, 0, 0}), count, radius).Paint(colour).Glow(glow);
}

// Broken ground: dark cracks that glow from below, fork, and reach to the edge of the hit area.
Shape GroundCracks(Colour colour) {
  constexpr int kCracks = 9;
  const auto crack = [](glm::vec2 from, glm::vec2 bendPoint, glm::vec2 tip, float halfWidth) {
    const glm::vec2 direction = glm::normalize(bendPoint - from),
                    side = halfWidth * glm::vec2(direction.y, -direction.x);
    const auto onGround = [](glm::vec2 position) { return glm::vec3(position.x, 0, position.y); };
    Shape shape;
    shape.AddQuad(onGround(from), onGround(bendPoint - side), onGround(tip), onGround(bendPoint + side));
    return shape;
  };
  const auto allCracks = [&](float halfWidth) {
    Shape cracks;
    for (int i = 0; i < kCracks; ++i) {
      const float bend = i % 2 == 0 ? 0.08f : -0.08f, length = i % 3 == 0 ? 0.97f : 0.85f;
      cracks += (crack({0, 0.1f}, {bend, 0.45f}, {-0.5f * bend, length}, halfWidth) +
                 crack({bend, 0.45f}, {2.2f * bend, 0.6f}, {3.5f * bend, 0.74f}, 0.6f * halfWidth))
                    .Turn({0, 360.0f * static_cast<float>(i) / kCracks, 0});
    }
    return cracks;
  };
  return allCracks(0.036f).Move({0, 0.012f, 0}).Paint(Colour(0x2c2220)).Glow(0.3f) +
         allCracks(0.016f).Move({0, 0.02f, 0}).Paint(colour).Glow(1);
}

// Slabs of broken ground that stand up, no two alike.
Shape Slabs(int count, float radius, float size, Colour earth) {
  Shape slabs;
  for (int i = 0; i < count; ++i) {
    const float randomFraction = std::fmod(0.618f * static_cast<float>(i), 1.0f),
                slabSize = size * (0.7f + 0.6f * randomFraction);
    slabs += Box({1.4f * slabSize, 0.35f * slabSize, slabSize})
                 .Taper(0.7f)
                 .Paint(earth)
                 .PaintTop(earth.Lighter(0.25f))
                 .Turn({-25 - 30 * randomFraction, 50 * randomFraction - 25, 0})
                 .Move({0, 0.25f * slabSize, radius * (1.06f - 0.12f * randomFraction)})
                 .Turn({0, 360.0f * static_cast<float>(i) / static_cast<float>(count), 0});
  }
  return slabs;
}

// Stars all over the hit area, at the height of the stunned enemies' heads.
Emitter StunStars(Colour colour, int count) {
  return {.shape = ParticleShape::Star,
          .from = colour,
          .to = colour.WithAlpha(0.5f),
          .sizeFrom = 0.75f,
          .sizeTo = 0.45f,
          .burst = count,
          .life = 1.1f,
          .speed = 1.6f,
          .spread = 20,
          .acceleration = {0, -0.8f, 0},
          .radius = 0.95f,
          .height = 1.8f,
          .particlesIgnoreScale = true,
          .isAdditive = false};
}

// Sound waves: rings that spread from the hero's mouth.
Emitter SoundRings(Colour colour, float size, float seconds) {
  return {.shape = ParticleShape::Wave,
          .from = colour.WithAlpha(0.8f),
          .to = colour.WithAlpha(0),
          .sizeFrom = 0.5f,
          .sizeTo = size,
          .rate = 7,
          .emitSeconds = seconds,
          .life = 0.8f,
          .speed = 0,
          .acceleration = {0, 0, 0},
          .radius = 0,
          .height = 1.6f};
}

// Golden light around the hero while he is invulnerable.
SkillEffect RoarOfGiantEffect() {
  constexpr Colour kGold{0xffc040};
  return {.name = "roar of the giant",
          .emitters = {SoundRings(kGold, 7, 0.9f),
                       {.shape = ParticleShape::Star,
                        .from = kGold.Lighter(0.4f),
                        .to = kGold.WithAlpha(0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 0.1f,
                        .rate = 22,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 0.8f,
                        .speed = 2,
                        .spread = 8,
                        .acceleration = {0, 0, 0},
                        .radius = 1}},
          .shape =
              [=] {
                return (Ring(1.1f, 0.12f, 24) + Around(Cone(0.16f, 0.5f, 4).Turn({90, 0, 0}), 8, 1.2f))
                    .Move({0, 0.1f, 0})
                    .Paint(kGold)
                    .Glow(1);
              },
          .growSeconds = 0.3f,
          .angularSpeed = 60};
}

// Waves that spread over the whole field, one after another.
SkillEffect BattleCryEffect() {
  constexpr Colour kRage{0xff5038};
  SkillEffect effect{.name = "battle cry", .emitters = {SoundRings(kRage, 8, 1.1f)}};
  for (int wave = 0; wave < 4; ++wave)
    effect.emitters.push_back({.shape = ParticleShape::Wave,
                               .from = kRage.WithAlpha(0.75f),
                               .to = kRage.WithAlpha(0.1f),
                               .sizeFrom = 1,
                               .sizeTo = 42,
                               .burst = 1,
                               .delay = 0.22f * static_cast<float>(wave),
                               .life = 1.2f,
                               .speed = 0,
                               .acceleration = {0, 0, 0},
                               .radius = 0,
                               .height = 0.25f,
                               .isAdditive = false});
  return effect;
}

// Pointed rays, long and short in turn.
Shape Sun(Colour colour) {
  constexpr int kRays = 12;
  constexpr float kInnerRadius = 0.38f;
  const auto ray = [](float length, float halfWidth) {
    const glm::vec3 tip{0, 0.01f, length}, left{-halfWidth, 0.01f, 0}, right{halfWidth, 0.01f, 0},
        ridge{0, 0.05f, 0.04f};
    Shape halves;
    halves.AddTriangle(ridge, left, tip), halves.AddTriangle(ridge, tip, right);
    return halves;
  };
  return (Around(ray(0.58f, 0.05f), kRays, kInnerRadius) +
          Ring(0.3f, 0.04f, 24).Scale({1, 0.4f, 1}).Move({0, 0.02f, 0}))
             .Paint(colour)
             .Glow(1) +
         Around(ray(0.33f, 0.04f), kRays, kInnerRadius)
             .Turn({0, 180.0f / kRays, 0})
             .Paint(Colour(0xffb648))
             .Glow(1);
}

SkillEffect DevineExplosionEffect() {
  constexpr Colour kSun{0xffe48a};
  SkillEffect effect = Burst("devine explosion", kSun, Colour(0xfff0c8), [=] { return Sun(kSun); });
  effect.emitters.push_back({.from = kSun,
                             .to = Colour(0xffffff).WithAlpha(0),
                             .sizeFrom = 0.25f,
                             .sizeTo = 0.1f,
                             .burst = 12,
                             .rate = 60,
                             .emitSeconds = 0.5f,
                             .life = 0.7f,
                             .speed = 9,
                             .spread = 2,
                             .acceleration = {0, 0, 0},
                             .radius = 0.9f,
                             .velocityStretch = 0.15f,
                             .particlesIgnoreScale = true});
  return effect;
}

}  // namespace

void InstallClapTemplates() {
  static constexpr Colour kEarth{0xa07a50}, kStone{0x8a8c98}, kDust{0xc8b088}, kAmber{0xffb840},
      kBolt{0xffe850}, kBlue{0x70b8ff}, kMithril{0x6fe0e8}, kEmber{0xff7a30};
  const auto withStars = [](SkillEffect effect, int stars) {
    effect.emitters.push_back(StunStars(kBolt, stars));
    return MakeEffectTemplate(std::move(effect));
  };
  ClapTemplates::Clap = MakeEffectTemplate(Burst("clap", kAmber, kDust, [] {
    return Spikes(16, 0.82f, 0.34f, kEarth, 0.2f) + Spikes(9, 0.45f, 0.22f, kEarth, 0.2f);
  }));
  ClapTemplates::StunClap =
      withStars(Burst("stun clap", kBolt, kDust, [] { return GroundCracks(kBolt); }), 18);
  ClapTemplates::StunClap2 =
      withStars(Burst("great stun clap", kBlue, Colour(0xb8c8e0),
                      [] { return GroundCracks(kBlue) + Slabs(14, 0.86f, 0.11f, kStone); }),
                30);
  ClapTemplates::JumpClap = MakeEffectTemplate(Burst("jump clap", kEmber, kDust, [] {
    return GroundCracks(kEmber) + Slabs(13, 0.84f, 0.13f, kEarth) + Slabs(8, 0.4f, 0.1f, kEarth);
  }));
  ClapTemplates::MithrilClap = MakeEffectTemplate(Burst("mithril clap", kMithril, Colour(0xbfeef2), [] {
    return Spikes(16, 0.88f, 0.2f, kMithril, 0.5f) + Spikes(9, 0.5f, 0.15f, kMithril.Lighter(0.4f), 0.5f);
  }));
  ClapTemplates::DevineExplosion = MakeEffectTemplate(DevineExplosionEffect());
  ClapTemplates::RoarOfGiant = MakeEffectTemplate(RoarOfGiantEffect());
  ClapTemplates::BattleCry = MakeEffectTemplate(BattleCryEffect());
}

}  // namespace content
