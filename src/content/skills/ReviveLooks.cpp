#include "content/skills/SkillLooks.h"
#include "game/skills/catalogue/ReviveSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ReviveLooks;

constexpr Colour kGold{0xffe080}, kSky{0xbfe8ff};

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

}  // namespace

void InstallReviveLooks() {
  ReviveLooks::Revive = MakeLook(Wings("revive", kGold, 1));
  ReviveLooks::Resurrection = MakeLook(Wings("resurrection", kSky, 1.35f));
  ReviveLooks::Shield = MakeLook({.name = "shield of light",
                                  .shape =
                                      [] {
                                        return Ball(1.35f, 16, 10).Move({0, 1.1f, 0}).Paint(kGold).Glow(1);
                                      },
                                  .tint = Colour(0xfff0b0, 0.28f),
                                  .grows = 0.2f});
}

}  // namespace content
