#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/AidSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::AidTemplates;

// Crosses on the ground, all over the area that is healed.
Shape Crosses() {
  constexpr float kHalfLength = 0.11f, kHalfWidth = 0.035f;
  const auto bar = [](float halfX, float halfZ, float height) {
    Shape bar;
    bar.AddQuad({-halfX, height, -halfZ}, {-halfX, height, halfZ}, {halfX, height, halfZ},
                {halfX, height, -halfZ});
    return bar;
  };
  const Shape cross = bar(kHalfLength, kHalfWidth, 0.01f) + bar(kHalfWidth, kHalfLength, 0.012f);
  return (Around(cross, 12, 0.88f) + Around(cross, 6, 0.45f)).Paint(Colour(0x9affa0)).Glow(1);
}

SkillEffect Healing() {
  return {.name = "area heal",
          .emitters = {{.shape = ParticleShape::Wave,
                        .from = Colour(0xa8ffa0, 0.9f),
                        .to = Colour(0x40d060, 0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.7f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.08f},
                       {.shape = ParticleShape::Star,
                        .from = Colour(0xe0ffd0),
                        .to = Colour(0x50e070, 0),
                        .sizeFrom = 0.09f,
                        .sizeTo = 0.03f,
                        .burst = 24,
                        .rate = 40,
                        .emitSeconds = 0.7f,
                        .life = 0.9f,
                        .speed = 0.7f,
                        .spread = 8,
                        .acceleration = {0, 0.3f, 0},
                        .radius = 0.9f}},
          .shape = Crosses,
          .meshLifeSeconds = 1.5f};
}

// Pylons that carry crystals, with lightning between them, across the path to the castle.
Shape Fence() {
  constexpr int kPylons = 5, kBendsPerGap = 5;
  constexpr float kPylonDistance = 2.0f / (kPylons - 1);
  constexpr Colour kIron{0x4c5672}, kBrass{0xd8a848}, kSpark{0x8ae0ff};
  Shape fence;
  for (int i = 0; i < kPylons; ++i) {
    const float x = kPylonDistance * static_cast<float>(i) - 1;
    const Shape tip = Cone(0.055f, 0.13f, 4);
    fence += (Box({0.13f, 0.36f, 0.13f}).Taper(0.5f).Paint(kIron) +
              Box({0.12f, 0.035f, 0.12f}).Move({0, 0.34f, 0}).Paint(kBrass) +
              (Shape(tip) + Shape(tip).Turn({180, 0, 0})).Move({0, 0.5f, 0}).Paint(Colour(0xc8f2ff)).Glow(1))
                 .Move({x, 0, 0});
  }
  // The lightning: zigzag ribbons, visible from both sides. `edge`: -1 for the lower edge of a ribbon, 1 for
  // the upper one.
  const auto corner = [&](int bend, int ribbon, float edge) {
    const float random = std::fmod(0.618f * static_cast<float>(bend * (ribbon + 3)), 1.0f);
    const float offset = bend % kBendsPerGap == 0 ? 0 : (random - 0.5f) * 0.13f;
    return glm::vec3(
        kPylonDistance / kBendsPerGap * static_cast<float>(bend) - 1,
        0.13f + 0.13f * static_cast<float>(ribbon) + offset + edge * (bend % 2 == 0 ? 0.008f : 0.02f),
        offset);
  };
  Shape sparks;
  for (int ribbon = 0; ribbon < 3; ++ribbon)
    for (int bend = 0; bend < kBendsPerGap * (kPylons - 1); ++bend) {
      const glm::vec3 a = corner(bend, ribbon, -1), b = corner(bend + 1, ribbon, -1),
                      c = corner(bend + 1, ribbon, 1), d = corner(bend, ribbon, 1);
      sparks.AddQuad(a, b, c, d);
      sparks.AddQuad(d, c, b, a);
    }
  return fence + sparks.Paint(kSpark).Glow(1);
}

SkillEffect Wall() {
  return {.name = "electric wall",
          .emitters = {{.from = Colour(0xd0f4ff),
                        .to = Colour(0x50b0ff, 0),
                        .sizeFrom = 0.05f,
                        .sizeTo = 0.01f,
                        .rate = 50,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 0.4f,
                        .speed = 0.5f,
                        .spread = 70,
                        .acceleration = {0, -0.6f, 0},
                        .radius = 0.9f,
                        .height = 0.2f,
                        .velocityStretch = 0.05f}},
          .shape = Fence};
}

}  // namespace

void InstallAidTemplates() {
  AidTemplates::AreaHeal = MakeEffectTemplate(Healing());
  AidTemplates::Wall = MakeEffectTemplate(Wall());
}

}  // namespace content
