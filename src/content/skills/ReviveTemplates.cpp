#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/ReviveSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ReviveTemplates;

constexpr Colour kGold{0xffe080}, kSky{0xbfe8ff}, kLife{0x7dff8a};

// A pair of spread wings. The upper feathers are the longest, and each lies behind the one below it.
Shape Wings(Colour light) {
  constexpr int kFeathers = 5;
  constexpr glm::vec2 kFeather[] = {{0, 0},     {0.17f, 0.55f}, {0.13f, 1.1f},
                                    {0, 1.35f}, {-0.13f, 1.1f}, {-0.17f, 0.55f}};
  Shape wings;
  for (const float sign : {1, -1})
    for (int i = 0; i < kFeathers; ++i) {
      const float step = static_cast<float>(i);
      wings += PolygonWithRim(kFeather, light.Lighter(0.15f * step))
                   .Scale({1, 1.2f - 0.13f * step, 1})
                   .Turn({0, 0, -sign * (26 + 23 * step)})
                   .Move({sign * 0.2f, 0, 0.09f * step});
    }
  return wings;
}

// The effect of a revival: light rises around the dead unit, and a pair of wings appears in it.
SkillEffect RevivalEffect(std::string_view name, Colour light, float size) {
  return {
      .name = name,
      .emitters = {{.from = light,
                    .to = light.WithAlpha(0),
                    .sizeFrom = 0.3f,
                    .sizeTo = 0.08f,
                    .rate = 70,
                    .emitSeconds = 1.1f,
                    .life = 0.8f,
                    .speed = 5,
                    .spread = 2,
                    .acceleration = {0, 0, 0},
                    .radius = 0.8f * size,
                    .velocityStretch = 0.15f}},
      .shape =
          [=] {
            return Ring(1.1f * size, 0.1f, 16).Scale({1, 0.4f, 1}).Move({0, 0.1f, 0}).Paint(light).Glow(1);
          },
      .growSeconds = 0.3f,
      .meshLifeSeconds = 1.6f,
      .billboard = [=] { return Wings(light).Scale(size); },
      .billboardHeight = 1.5f * size};
}

Shape Cross() {
  constexpr glm::vec2 kUpright[] = {{-0.13f, -0.4f}, {0.13f, -0.4f}, {0.13f, 0.4f}, {-0.13f, 0.4f}};
  const Shape bar = PolygonWithRim(kUpright, kLife);
  return bar + Shape(bar).Turn({0, 0, 90}).Move({0, 0, 0.02f});
}

// Shields that circle around the protected unit, which stays visible between them.
Shape Shields() {
  constexpr glm::vec2 kShield[] = {{0, -0.5f}, {0.32f, -0.12f}, {0.36f, 0.38f},
                                   {0, 0.46f}, {-0.36f, 0.38f}, {-0.32f, -0.12f}};
  const Shape shield = Plate(kShield, 0.05f).Paint(kGold.Darker(0.35f)) +
                       Plate(kShield, 0.12f).Scale({0.72f, 0.72f, 1}).Paint(kGold.Lighter(0.3f));
  return Around(shield, 3, 1.15f).Move({0, 1.1f, 0}).Glow(0.9f) +
         Ring(1.15f, 0.05f, 16).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}).Paint(kGold).Glow(1);
}

}  // namespace

void InstallReviveTemplates() {
  ReviveTemplates::Revive = MakeEffectTemplate(RevivalEffect("revive", kGold, 1));
  ReviveTemplates::Resurrection = MakeEffectTemplate(RevivalEffect("resurrection", kSky, 1.35f));
  ReviveTemplates::Shield = MakeEffectTemplate(
      {.name = "shield of light", .shape = Shields, .growSeconds = 0.2f, .angularSpeed = 90});
  ReviveTemplates::Heal = MakeEffectTemplate(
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
                     .acceleration = {0, 0, 0},
                     .radius = 0.7f}},
       .shape =
           [] {
             return Ring(0.8f, 0.09f, 14).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}).Paint(kLife).Glow(1);
           },
       .growSeconds = 0.2f,
       .meshLifeSeconds = 1.2f,
       .billboard = Cross,
       .billboardHeight = 3.4f});  // above the tallest helmet
}

}  // namespace content
