#include "content/skills/SkillLooks.h"
#include "game/skills/catalogue/ClapSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ClapLooks;

// Something bursts out of the ground all around, in the middle of dust and splinters.
SkillLook Burst(std::string_view name, Colour light, Colour dust, std::function<Shape()> shape) {
  return {.name = name,
          .emitters = {{.from = light.WithAlpha(0.6f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.9f,
                        .sizeTo = 0.4f,
                        .burst = 1,
                        .life = 0.25f,
                        .speed = 0,
                        .pull = {0, 0, 0},
                        .height = 0.1f},
                       {.shape = ParticleShape::Puff,
                        .from = dust.WithAlpha(0.5f),
                        .to = dust.WithAlpha(0),
                        .sizeFrom = 0.4f,
                        .sizeTo = 1.1f,
                        .burst = 30,
                        .life = 0.9f,
                        .speed = 6,
                        .spread = 88,
                        .pull = {0, 1, 0},
                        .drag = 2,
                        .radius = 0.5f,
                        .height = 0.3f,
                        .isLifeSize = true,
                        .adds = false},
                       {.shape = ParticleShape::Shard,
                        .from = light.Lighter(0.3f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.13f,
                        .sizeTo = 0.05f,
                        .burst = 50,
                        .life = 0.8f,
                        .speed = 11,
                        .spread = 65,
                        .pull = {0, -18, 0},
                        .radius = 0.5f,
                        .streak = 0.03f,
                        .isLifeSize = true}},
          .shape = std::move(shape),
          .grows = 0.22f,
          .lasts = 1.1f};
}

// The wave that runs over the ground.
Shape Shock(Colour colour) {
  return (Ring(0.95f, 0.06f, 40).Scale({1, 0.5f, 1}) + Ring(0.72f, 0.03f, 36).Scale({1, 0.5f, 1}))
      .Move({0, 0.03f, 0})
      .Paint(colour)
      .Glow(1);
}

Shape Spikes(int count, float radius, float height, Colour colour, float glow) {
  return Around(Cone(0.075f, height, 5).Turn({32, 0, 0}), count, radius).Paint(colour).Glow(glow);
}

Shape FivePointed(float size) {
  std::array<glm::vec2, 10> outline;
  for (size_t i = 0; i < outline.size(); ++i) {
    const float turn = glm::radians(36.0f * static_cast<float>(i));
    outline[i] = size * (i % 2 == 0 ? 1 : 0.45f) * glm::vec2(std::sin(turn), std::cos(turn));
  }
  return Plate(outline, 0.03f);
}

Shape Cracks(Colour colour) {
  Shape cracks;
  for (int i = 0; i < 9; ++i) {
    const float bend = i % 2 == 0 ? 14 : -14;
    cracks += (Box({0.045f, 0.02f, 0.45f}).Move({0, 0, 0.3f}) +
               Box({0.03f, 0.02f, 0.42f}).Turn({0, bend, 0}).Move({bend * 0.0035f, 0, 0.7f}))
                  .Turn({0, 40.0f * static_cast<float>(i), 0});
  }
  return cracks.Move({0, 0.03f, 0}).Paint(colour).Glow(1);
}

// Sound that spreads from a throat, ring after ring.
Emitter Rings(Colour colour, float size, float seconds) {
  return {.shape = ParticleShape::Wave,
          .from = colour.WithAlpha(0.8f),
          .to = colour.WithAlpha(0),
          .sizeFrom = 0.5f,
          .sizeTo = size,
          .rate = 7,
          .seconds = seconds,
          .life = 0.8f,
          .speed = 0,
          .pull = {0, 0, 0},
          .radius = 0,
          .height = 1.6f};
}

// He stands in gold for as long as nothing hurts him.
SkillLook Roar() {
  constexpr Colour kGold{0xffc040};
  return {.name = "roar of the giant",
          .emitters = {Rings(kGold, 7, 0.9f),
                       {.shape = ParticleShape::Star,
                        .from = kGold.Lighter(0.4f),
                        .to = kGold.WithAlpha(0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 0.1f,
                        .rate = 22,
                        .seconds = 0,
                        .life = 0.8f,
                        .speed = 2,
                        .spread = 8,
                        .pull = {0, 0, 0},
                        .radius = 1}},
          .shape =
              [=] {
                return (Ring(1.1f, 0.12f, 24) + Around(Cone(0.16f, 0.5f, 4).Turn({90, 0, 0}), 8, 1.2f))
                    .Move({0, 0.1f, 0})
                    .Paint(kGold)
                    .Glow(1);
              },
          .grows = 0.3f,
          .turns = 60};
}

// A stretch of a wave on the ground: broad in its middle, pointed at both ends.
Shape Arc(float radius, float width, float degrees) {
  constexpr int kPieces = 6;
  const auto at = [=](int piece, float side) {
    const float share = static_cast<float>(piece) / kPieces - 0.5f, turn = glm::radians(share * degrees);
    const float out = radius + side * width * 0.5f * std::cos(share * glm::pi<float>());
    return glm::vec3(out * std::sin(turn), 0, out * std::cos(turn));
  };
  Shape arc;
  for (int i = 0; i < kPieces; ++i) arc.AddQuad(at(i, -1), at(i, 1), at(i + 1, 1), at(i + 1, -1));
  return arc;
}

// Runs out over the whole field.
SkillLook Cry() {
  constexpr Colour kRage{0xff5038};
  return {.name = "battle cry",
          .emitters = {Rings(kRage, 8, 1.1f)},
          .shape =
              [=] {
                Shape cry;
                for (int row = 0; row < 4; ++row) {
                  const float far = static_cast<float>(row);
                  cry += Around(Arc(13 + 9 * far, 0.9f + 0.25f * far, 48), 6, 0).Turn({0, 30 * far, 0});
                }
                return cry.Move({0, 0.2f, 0}).Paint(kRage).Glow(1);
              },
          .grows = 0.9f,
          .lasts = 1.3f};
}

// Pointed rays, long and short in turn.
Shape Sun(Colour colour) {
  constexpr int kRays = 12;
  constexpr float kInner = 0.38f;
  const auto ray = [](float length, float width) {
    const glm::vec3 tip{0, 0.01f, length}, left{-width, 0.01f, 0}, right{width, 0.01f, 0},
        ridge{0, 0.05f, 0.04f};
    Shape halves;
    halves.AddTriangle(ridge, left, tip), halves.AddTriangle(ridge, tip, right);
    return halves;
  };
  return (Around(ray(0.58f, 0.05f), kRays, kInner) +
          Ring(0.3f, 0.04f, 24).Scale({1, 0.4f, 1}).Move({0, 0.02f, 0}))
             .Paint(colour)
             .Glow(1) +
         Around(ray(0.33f, 0.04f), kRays, kInner)
             .Turn({0, 180.0f / kRays, 0})
             .Paint(Colour(0xffb648))
             .Glow(1);
}

SkillLook Holy() {
  constexpr Colour kSun{0xffe48a};
  SkillLook look = Burst("devine explosion", kSun, Colour(0xfff0c8), [=] { return Sun(kSun); });
  look.emitters.push_back({.from = kSun,
                           .to = Colour(0xffffff).WithAlpha(0),
                           .sizeFrom = 0.25f,
                           .sizeTo = 0.1f,
                           .burst = 12,
                           .rate = 60,
                           .seconds = 0.5f,
                           .life = 0.7f,
                           .speed = 9,
                           .spread = 2,
                           .pull = {0, 0, 0},
                           .radius = 0.9f,
                           .streak = 0.15f,
                           .isLifeSize = true});
  return look;
}

}  // namespace

void InstallClapLooks() {
  constexpr Colour kEarth{0xa07a50}, kDust{0xc8b088}, kAmber{0xffb840}, kBolt{0xffe850}, kBlue{0x70b8ff},
      kMithril{0x6fe0e8}, kEmber{0xff7a30};
  ClapLooks::Clap = MakeLook(Burst("clap", kAmber, kDust, [=] {
    return Shock(kAmber) + Spikes(16, 0.82f, 0.34f, kEarth, 0.2f) + Spikes(9, 0.45f, 0.22f, kEarth, 0.2f);
  }));
  ClapLooks::StunClap = MakeLook(Burst("stun clap", kBolt, kDust, [=] {
    return Shock(kBolt) +
           Around(FivePointed(0.13f).Turn({-30, 0, 0}).Move({0, 0.2f, 0}), 9, 0.78f).Paint(kBolt).Glow(1);
  }));
  ClapLooks::StunClap2 = MakeLook(Burst("great stun clap", kBlue, Colour(0xb8c8e0), [=] {
    return Shock(kBlue) + Cracks(kBlue.Lighter(0.4f)) +
           Around(FivePointed(0.11f).Turn({-30, 0, 0}).Move({0, 0.2f, 0}), 12, 0.85f).Paint(kBolt).Glow(1);
  }));
  ClapLooks::JumpClap = MakeLook(Burst("jump clap", kEmber, kDust, [=] {
    return Shock(kEmber) + Cracks(kEmber) + Spikes(12, 0.3f, 0.16f, kEarth, 0.2f);
  }));
  ClapLooks::MithrilClap = MakeLook(Burst("mithril clap", kMithril, Colour(0xbfeef2), [=] {
    return Shock(kMithril) + Spikes(14, 0.8f, 0.42f, kMithril, 0.5f) +
           Spikes(8, 0.42f, 0.3f, kMithril.Lighter(0.4f), 0.5f);
  }));
  ClapLooks::DevineExplosion = MakeLook(Holy());
  ClapLooks::RoarOfGiant = MakeLook(Roar());
  ClapLooks::BattleCry = MakeLook(Cry());
}

}  // namespace content
