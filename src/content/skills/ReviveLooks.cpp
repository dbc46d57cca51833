#include "content/skills/SkillLooks.h"
#include "game/skills/catalogue/ReviveSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ReviveLooks;

constexpr Colour kGold{0xffe080}, kSky{0xbfe8ff}, kLife{0x7dff8a};

// Light falls on the fallen, with a pair of wings in it.
SkillLook Wings(std::string_view name, Colour light, float size) {
  return {.name = name,
          .emitters = {{.from = light,
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 0.08f,
                        .rate = 70,
                        .seconds = 1.1f,
                        .life = 0.8f,
                        .speed = 5,
                        .spread = 2,
                        .pull = {0, 0, 0},
                        .radius = 0.8f * size,
                        .streak = 0.15f}},
          .shape =
              [=] {
                Shape wings = Ring(1.1f, 0.1f, 24).Scale({1, 0.4f, 1}).Move({0, 0.1f, 0});
                for (const float side : {1, -1})
                  for (int i = 0; i < 5; ++i) {
                    const float feather = static_cast<float>(i);
                    wings += Box({0.16f, 1.5f - 0.2f * feather, 0.06f})
                                 .Move({0, 0.75f - 0.1f * feather, 0})
                                 .Turn({0, 0, -side * (22 + 21 * feather)})
                                 .Move({side * 0.3f, 1.2f, -0.4f});
                  }
                return wings.Scale(size).Paint(light).Glow(1);
              },
          .grows = 0.3f,
          .lasts = 1.6f};
}

// They circle around whoever they protect, and leave him to be seen.
Shape Shields() {
  constexpr glm::vec2 kShield[] = {{0, -0.45f}, {0.3f, 0}, {0.3f, 0.35f}, {-0.3f, 0.35f}, {-0.3f, 0}};
  return (Around(Plate(kShield, 0.06f), 3, 1.15f).Move({0, 1.1f, 0}) +
          Ring(1.15f, 0.05f, 24).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}))
      .Paint(kGold)
      .Glow(1);
}

}  // namespace

void InstallReviveLooks() {
  ReviveLooks::Revive = MakeLook(Wings("revive", kGold, 1));
  ReviveLooks::Resurrection = MakeLook(Wings("resurrection", kSky, 1.35f));
  ReviveLooks::Shield = MakeLook({.name = "shield of light", .shape = Shields, .grows = 0.2f, .turns = 90});
  ReviveLooks::Heal = MakeLook(
      {.name = "healed",
       .emitters = {{.shape = ParticleShape::Star,
                     .from = kLife,
                     .to = kLife.WithAlpha(0),
                     .sizeFrom = 0.3f,
                     .sizeTo = 0.1f,
                     .burst = 10,
                     .life = 0.9f,
                     .speed = 2.2f,
                     .spread = 6,
                     .pull = {0, 0, 0},
                     .radius = 0.7f}},
       .shape =
           [] {
             const Shape bar = Box({0.24f, 0.8f, 0.24f}).Move({0, -0.4f, 0});
             // A cross from every side, above the tallest helmet.
             return (Shape(bar) + Shape(bar).Turn({0, 0, 90}) + Shape(bar).Turn({90, 0, 0}))
                        .Move({0, 3.5f, 0})
                        .Paint(kLife)
                        .Glow(1) +
                    Ring(0.8f, 0.09f, 20).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}).Paint(kLife).Glow(1);
           },
       .grows = 0.2f,
       .lasts = 1.2f});
}

}  // namespace content
