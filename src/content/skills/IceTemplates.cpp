#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/IceSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::IceTemplates;

constexpr Colour kIce{0xd8f4ff}, kDeepIce{0x5ab0f0};

// A sheet of ice with crystals at its edge and here and there in it.
Shape IceSheet() {
  Shape iceSheet = CrackedGround(Colour(0x9ad8f8), Colour(0xf4fcff), 0.35f, /*isSquare=*/true);
  for (int i = 0; i < 22; ++i) {
    const float angle = 2.4f * static_cast<float>(i);
    const float distance = 0.25f + 0.7f * std::fmod(0.37f * static_cast<float>(i), 1.0f);
    const float height = 0.08f + 0.1f * std::fmod(0.61f * static_cast<float>(i), 1.0f);
    iceSheet += Cone(0.035f, height, 5)
                    .Turn({14, static_cast<float>(i) * 70, 0})
                    .Move({std::sin(angle) * distance, 0, std::cos(angle) * distance})
                    .Paint(i % 2 == 0 ? kIce : Colour(0x8ad0f8))
                    .Glow(0.5f);
  }
  return iceSheet;
}

// Snow that the wind drives over the whole area of the skill.
SkillEffect Snowstorm(std::string_view name, float wind, Colour flakes) {
  return {.name = name,
          .emitters = {{.shape = ParticleShape::Star,
                        .from = flakes,
                        .to = flakes.WithAlpha(0.2f),
                        .sizeFrom = 0.2f,
                        .sizeTo = 0.15f,
                        .burst = 60,
                        .rate = 300,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 0.9f,
                        .speed = 0.5f,
                        .acceleration = {wind, -16, wind * 0.4f},
                        .radius = 1,
                        .height = 7,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Puff,
                        .from = kIce.WithAlpha(0.25f),
                        .to = kIce.WithAlpha(0),
                        .sizeFrom = 0.8f,
                        .sizeTo = 1.8f,
                        .rate = 30,
                        .emitSeconds = 0,
                        .life = 1.2f,
                        .speed = 1,
                        .spread = 90,
                        .acceleration = {wind * 0.4f, 0, 0},
                        .radius = 0.9f,
                        .height = 0.4f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = IceSheet,
          .growSeconds = kCrackSeconds};
}

// Groups of crystals all over the ground. They are as tall as men when the effect covers a whole battlefield.
Shape FrozenField() {
  constexpr int kGroups = 120;
  Shape field;
  for (int i = 0; i < kGroups; ++i) {
    const float angle = 2.4f * static_cast<float>(i),
                distance = 0.95f * std::sqrt((static_cast<float>(i) + 0.5f) / kGroups);
    const float height = 0.028f + 0.016f * std::fmod(0.61f * static_cast<float>(i), 1.0f);
    for (int crystal = 0; crystal < 2; ++crystal)
      field += Cone(0.009f, height * (1 - 0.25f * static_cast<float>(crystal)), 4)
                   .Turn({crystal == 0 ? 4.0f : 32.0f, 100 * angle + 150 * static_cast<float>(crystal), 0})
                   .Move({std::sin(angle) * distance, 0, std::cos(angle) * distance})
                   .Paint(crystal == 0 ? kIce : Colour(0x8ad0f8));
  }
  return field.Glow(0.4f);
}

// A wave of cold runs over the ground, and shards of ice burst out of it.
SkillEffect IceBurst(std::string_view name, int shardCount, MeshLibrary::ShapeMaker groundShape) {
  return {.name = name,
          .emitters = {{.shape = ParticleShape::Wave,
                        .from = kDeepIce.WithAlpha(0.8f),
                        .to = kDeepIce.WithAlpha(0),
                        .sizeFrom = 0.2f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.6f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.06f,
                        .isAdditive = false},
                       {.shape = ParticleShape::Shard,
                        .from = kIce,
                        .to = kDeepIce.WithAlpha(0),
                        .sizeFrom = 0.16f,
                        .sizeTo = 0.06f,
                        .burst = shardCount,
                        .life = 0.9f,
                        .speed = 7,
                        .spread = 50,
                        .acceleration = {0, -14, 0},
                        .radius = 0.9f,
                        .velocityStretch = 0.03f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Puff,
                        .from = Colour(0xf4fcff, 0.3f),
                        .to = kIce.WithAlpha(0),
                        .sizeFrom = 0.5f,
                        .sizeTo = 1.4f,
                        .burst = shardCount / 2,
                        .life = 1,
                        .speed = 1.2f,
                        .spread = 90,
                        .acceleration = {0, 0, 0},
                        .radius = 0.9f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = std::move(groundShape),
          .meshLifeSeconds = 1.2f};
}

}  // namespace

void InstallIceTemplates() {
  IceTemplates::Blizzard = MakeEffectTemplate(Snowstorm("blizzard", 6, Colour(0xffffff)));
  IceTemplates::IceStorm = MakeEffectTemplate(Snowstorm("ice storm", 18, Colour(0xb8ecff)));
  IceTemplates::AreaFreeze = MakeEffectTemplate(
      IceBurst("area freeze", 60, [] { return CrackedGround(Colour(0x9ad8f8), Colour(0xf4fcff), 0.35f); }));
  IceTemplates::IceAll = MakeEffectTemplate(IceBurst("ice all", 300, FrozenField));
}

}  // namespace content
