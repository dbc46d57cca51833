#include "content/skills/SkillLooks.h"
#include "game/skills/catalogue/AidSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::AidLooks;

SkillLook Healing() {
  return {.name = "area heal",
          .emitters = {{.shape = ParticleShape::Wave,
                        .from = Colour(0xa8ffa0, 0.9f),
                        .to = Colour(0x40d060, 0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.7f,
                        .speed = 0,
                        .pull = {0, 0, 0},
                        .height = 0.08f},
                       {.shape = ParticleShape::Star,
                        .from = Colour(0xe0ffd0),
                        .to = Colour(0x50e070, 0),
                        .sizeFrom = 0.09f,
                        .sizeTo = 0.03f,
                        .burst = 24,
                        .rate = 40,
                        .seconds = 0.7f,
                        .life = 0.9f,
                        .speed = 0.7f,
                        .spread = 8,
                        .pull = {0, 0.3f, 0},
                        .radius = 0.9f}},
          .shape =
              [] {
                return (Ring(0.95f, 0.03f, 36) + Ring(0.6f, 0.02f, 30))
                    .Scale({1, 0.3f, 1})
                    .Paint(Colour(0x9affa0))
                    .Glow(1);
              },
          .lasts = 1.5f};
}

// Posts with lightning between them, across the way to the castle.
Shape Fence() {
  Shape fence;
  for (int i = 0; i <= 4; ++i) {
    const float x = -1 + 0.5f * static_cast<float>(i);
    fence += Cylinder(0.045f, 0.4f, 6).Move({x, 0, 0}).Paint(Colour(0x55607a));
    fence += Ball(0.06f, 6, 4).Move({x, 0.44f, 0}).Paint(Colour(0xaee6ff)).Glow(1);
  }
  for (int i = 0; i < 16; ++i) {
    const float x = -1 + 0.125f * static_cast<float>(i);
    for (int row = 0; row < 3; ++row)
      fence += Box({0.16f, 0.035f, 0.03f})
                   .Turn({0, 0, (i + row) % 2 == 0 ? 38.0f : -38.0f})
                   .Move({x + 0.06f, 0.1f + 0.13f * static_cast<float>(row), 0})
                   .Paint(Colour(0x8ae0ff))
                   .Glow(1);
  }
  return fence;
}

SkillLook Wall() {
  return {.name = "electric wall",
          .emitters = {{.from = Colour(0xd0f4ff),
                        .to = Colour(0x50b0ff, 0),
                        .sizeFrom = 0.05f,
                        .sizeTo = 0.01f,
                        .rate = 50,
                        .seconds = 0,
                        .life = 0.4f,
                        .speed = 0.5f,
                        .spread = 70,
                        .pull = {0, -0.6f, 0},
                        .radius = 0.9f,
                        .height = 0.2f,
                        .streak = 0.05f}},
          .shape = Fence};
}

}  // namespace

void InstallAidLooks() {
  AidLooks::AreaHeal = MakeLook(Healing());
  AidLooks::Wall = MakeLook(Wall());
}

}  // namespace content
