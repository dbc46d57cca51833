#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/FireSkills.h"
#include "game/skills/catalogue/MeteorSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::MeteorTemplates;

constexpr Colour kGlow{0xffd070}, kFire{0xff7020}, kDeepRed{0xa02008}, kSmoke{0x4a4038};

// A rock that flies along +z: bright in front, dark at its back, with flames behind it.
SkillEffect Meteor(std::string_view name, Colour glow) {
  return {.name = name,
          .emitters = {{.shape = ParticleShape::Flame,
                        .from = glow.WithAlpha(0.9f),
                        .to = kFire.WithAlpha(0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 0.25f,
                        .rate = 110,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 0.32f,
                        .speed = 0.5f,
                        .acceleration = {0, 0, -90},
                        .radius = 0.6f,
                        .velocityStretch = 0.06f,
                        .minCameraDistance = 8,
                        .isAdditive = false}},
          .shape =
              [=] {
                return (Rock(0.8f, /*seed=*/5) + Rock(0.55f, 2).Move({0.4f, 0.25f, -0.3f}) +
                        Rock(0.5f, 9).Move({-0.45f, -0.1f, -0.25f}) + Rock(0.45f, 3).Move({0, 0.5f, -0.45f}))
                    .Move({0, -0.3f, 0})
                    .PaintBy([=](glm::vec3 position, glm::vec3) {
                      return position.z > 0.42f   ? glow.Lighter(0.3f)
                             : position.z > 0.1f  ? kFire
                             : position.z > -0.2f ? Colour(0x8a3a1c)
                                                  : Colour(0x52362a);
                    })
                    .Glow(0.8f);
              },
          .trailWidth = 0.9f,
          .trailColour = kFire.WithAlpha(0.6f)};
}

// Scorched ground that glows in its middle, with lumps of earth around it that the impact has pushed up.
Shape Crater() {
  constexpr int kLumps = 27;
  const auto randomFraction = [](int i) { return std::fmod(0.618f * static_cast<float>(i % kLumps), 1.0f); };
  const auto pointAt = [&](int i, float radius, float height) {
    const float angle = glm::two_pi<float>() * static_cast<float>(i) / kLumps;
    return glm::vec3(radius * std::sin(angle), height, radius * std::cos(angle));
  };
  const auto rim = [&](int i) { return pointAt(i, 0.5f + 0.14f * randomFraction(i), 0.012f); };
  const auto glowEdge = [&](int i) { return pointAt(i, 0.12f + 0.2f * randomFraction(4 * i), 0.015f); };
  Shape ground, glow, lumps;
  for (int i = 0; i < kLumps; ++i) {
    ground.AddTriangle({0, 0.012f, 0}, rim(i), rim(i + 1));
    glow.AddTriangle({0, 0.02f, 0}, glowEdge(i), glowEdge(i + 1));
    const float size = 0.04f + 0.05f * randomFraction(5 * i);
    lumps += Box({1.5f * size, size, 0.8f * size})
                 .Taper(0.6f)
                 .Turn({30 + 30 * randomFraction(3 * i), 50 * randomFraction(7 * i) - 25, 0})
                 .Move(rim(i) - glm::vec3(0, 0.02f, 0))
                 .Paint(Colour(0x4e3222).Mix(Colour(0x8a6544), randomFraction(2 * i)));
  }
  return lumps + ground.Paint(Colour(0x3a1c10)).VaryBrightness(0.1f).Glow(0.2f) +
         glow.Paint(Colour(0x8a3410)).Glow(0.6f);
}

// The impact of a meteor: a flash, a wave of dust, flying fire and stones.
SkillEffect MeteorImpact() {
  return {.name = "meteor strike",
          .emitters = {{.shape = ParticleShape::Wave,
                        .from = kGlow.WithAlpha(0.9f),
                        .to = kFire.WithAlpha(0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.4f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.1f},
                       {.from = kGlow.WithAlpha(0.6f),
                        .to = kFire.WithAlpha(0),
                        .sizeFrom = 0.9f,
                        .sizeTo = 0.5f,
                        .burst = 1,
                        .life = 0.2f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.1f},
                       {.shape = ParticleShape::Flame,
                        .from = Colour(0xffb040),
                        .to = kDeepRed.WithAlpha(0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 0.15f,
                        .burst = 40,
                        .life = 0.6f,
                        .speed = 9,
                        .spread = 60,
                        .drag = 1.5f,
                        .radius = 0.4f,
                        .velocityStretch = 0.1f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Puff,
                        .from = kSmoke.WithAlpha(0.35f),
                        .to = kSmoke.WithAlpha(0),
                        .sizeFrom = 0.5f,
                        .sizeTo = 1.3f,
                        .burst = 24,
                        .life = 1.2f,
                        .speed = 1.5f,
                        .spread = 80,
                        .acceleration = {0, 1, 0},
                        .radius = 0.8f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Shard,
                        .from = Colour(0x6a4a38),
                        .to = Colour(0x6a4a38, 0),
                        .sizeFrom = 0.16f,
                        .sizeTo = 0.12f,
                        .burst = 40,
                        .life = 1,
                        .speed = 12,
                        .spread = 50,
                        .acceleration = {0, -22, 0},
                        .radius = 0.5f,
                        .velocityStretch = 0.02f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = Crater,
          .meshLifeSeconds = 1.4f};
}

// The effect of the skill Bird Explosion: feathers of light, high above the ground.
SkillEffect Birds() {
  return {.name = "bird explosion",
          .emitters = {{.shape = ParticleShape::Ring,
                        .from = Colour(0xbff4ff, 0.9f),
                        .to = Colour(0x40a0ff, 0),
                        .sizeFrom = 0.2f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.5f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.55f},
                       {.from = Colour(0xbff4ff, 0.6f),
                        .to = Colour(0x3090ff, 0),
                        .sizeFrom = 0.8f,
                        .sizeTo = 0.4f,
                        .burst = 1,
                        .life = 0.25f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.55f},
                       {.shape = ParticleShape::Shard,
                        .from = Colour(0xffffff),
                        .to = Colour(0x6fc4ff, 0),
                        .sizeFrom = 0.13f,
                        .sizeTo = 0.1f,
                        .burst = 110,
                        .life = 1.8f,
                        .speed = 18,
                        .acceleration = {0, -4, 0},
                        .drag = 2.4f,
                        .radius = 0.2f,
                        .height = 4.4f,
                        .velocityStretch = 0.06f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}}};
}

// Arrows that stick in the ground, with feathers in two colours.
Shape StuckArrows() {
  Shape arrows;
  constexpr int kArrows = 70;
  const Shape feather = Box({0.022f, 0.026f, 0.0025f}).Taper(0.6f);
  for (int i = 0; i < kArrows; ++i) {
    const float angle = 2.4f * static_cast<float>(i),
                radius = 0.96f * std::sqrt(static_cast<float>(i) / kArrows);
    arrows += (Cylinder(0.0035f, 0.08f, 3).Paint(Colour(0x9a7448)) +
               (Shape(feather) + Shape(feather).Turn({0, 90, 0}))
                   .Move({0, 0.056f, 0})
                   .Paint(i % 3 == 0 ? Colour(0xd8543c) : Colour(0xf4ead0)))
                  .Turn({16, static_cast<float>(i) * 40, 0})
                  .Move({std::sin(angle) * radius, 0, std::cos(angle) * radius});
  }
  return arrows;
}

// Arrows that fall straight down.
SkillEffect Arrows() {
  return {.name = "arrow rain",
          .emitters = {{.shape = ParticleShape::Shard,
                        .from = Colour(0xfff0c0),
                        .to = Colour(0xe8c888),
                        .sizeFrom = 0.06f,
                        .sizeTo = 0.06f,
                        .burst = 30,
                        .rate = 400,
                        .emitSeconds = 1.1f,
                        .life = 0.45f,
                        .speed = 0.1f,
                        .acceleration = {0, -210, 0},
                        .radius = 0.95f,
                        .height = 21,
                        .velocityStretch = 0.015f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Puff,
                        .from = Colour(0xd8c8a0, 0.7f),
                        .to = Colour(0xb8a480, 0),
                        .sizeFrom = 0.2f,
                        .sizeTo = 0.6f,
                        .rate = 120,
                        .emitSeconds = 1.1f,
                        .delay = 0.4f,
                        .life = 0.5f,
                        .speed = 2,
                        .spread = 60,
                        .acceleration = {0, 1, 0},
                        .radius = 0.95f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = StuckArrows,
          .meshLifeSeconds = 1.7f};
}

// The strike of the skill Supporting Fire: a beam of light from the sky, with sparks and flames.
SkillEffect Beam() {
  return {.name = "supporting beam",
          .emitters = {{.from = Colour(0xfff0b0, 0.22f),
                        .to = Colour(0xffc040, 0),
                        .sizeFrom = 1.4f,
                        .sizeTo = 0.9f,
                        .burst = 4,
                        .life = 1.4f,
                        .speed = 5,
                        .spread = 0,
                        .acceleration = {0, 0, 0},
                        .radius = 0.25f,
                        .height = 1,
                        .velocityStretch = 1},
                       {.shape = ParticleShape::Spot,
                        .from = Colour(0xfff6d0),
                        .to = Colour(0xffc040, 0),
                        .sizeFrom = 0.2f,
                        .sizeTo = 0.1f,
                        .rate = 120,
                        .emitSeconds = 0,
                        .life = 0.5f,
                        .speed = 25,
                        .spread = 1,
                        .acceleration = {0, 0, 0},
                        .radius = 0.8f,
                        .velocityStretch = 0.08f,
                        .particlesIgnoreScale = true},
                       {.shape = ParticleShape::Flame,
                        .from = Colour(0xffb040),
                        .to = Colour(0xff8020, 0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 0.15f,
                        .rate = 90,
                        .emitSeconds = 0,
                        .life = 0.5f,
                        .speed = 7,
                        .spread = 70,
                        .radius = 0.3f,
                        .velocityStretch = 0.12f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = [] { return Cone(0.13f, 9, 8).Paint(Colour(0xffffff)).Glow(1); },
          .meshLifeSeconds = 1.1f};
}

// A mark that turns on the ground where the beam is going to strike.
SkillEffect Warning() {
  return {
      .name = "supporting fire", .shape = [] { return AimingMark(Colour(0xff6a5a)); }, .angularSpeed = 70};
}

}  // namespace

void InstallMeteorTemplates() {
  MeteorTemplates::Meteor = MakeEffectTemplate(Meteor("meteor", kGlow));
  MeteorTemplates::Armageddon = MakeEffectTemplate(Meteor("armageddon", Colour(0xff9040)));
  MeteorTemplates::MeteorImpact = MakeEffectTemplate(MeteorImpact());
  MeteorTemplates::FlameCloud = drask::FireTemplates::FlameCloud;
  MeteorTemplates::BirdExplosion = MakeEffectTemplate(Birds());
  MeteorTemplates::ArrowRain = MakeEffectTemplate(Arrows());
  MeteorTemplates::SupportingFire = MakeEffectTemplate(Warning());
  MeteorTemplates::SupportingBeam = MakeEffectTemplate(Beam());
}

}  // namespace content
