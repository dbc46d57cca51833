#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/WhirlSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::WhirlTemplates;

// Long strokes of light that turn fast around the hero, in circles that are narrower towards the top, and the
// dust that they raise.
SkillEffect WhirlEffect(std::string_view name, Colour stroke, Colour dust, int circles, float angularSpeed) {
  return {
      .name = name,
      .emitters = {{.shape = ParticleShape::Puff,
                    .from = dust.WithAlpha(0.5f),
                    .to = dust.WithAlpha(0),
                    .sizeFrom = 0.1f,
                    .sizeTo = 0.3f,
                    .rate = 60,
                    .emitSeconds = 0,  // runs until it is stopped
                    .life = 0.8f,
                    .speed = 0.5f,
                    .spread = 60,
                    .acceleration = {0, 0.3f, 0},
                    .radius = 0.9f,
                    .height = 0.03f,
                    .isAdditive = false}},
      .shape =
          [=] {
            Shape whirl;
            for (int circle = 0; circle < circles; ++circle) {
              const float heightFraction = static_cast<float>(circle) / static_cast<float>(circles - 1);
              const float radius = 1 - 0.45f * heightFraction;
              for (int arm = 0; arm < 3; ++arm)
                whirl +=
                    Crescent(radius, 0.09f, 0.03f, 95)
                        .Move({0, 0.06f + 0.38f * heightFraction, radius})
                        .Turn({0, 120.0f * static_cast<float>(arm) + 47.0f * static_cast<float>(circle), 0})
                        .Paint(stroke.Mix(Colour(0xffffff), heightFraction * 0.6f));
            }
            return whirl.Glow(0.9f);
          },
      .growSeconds = 0.3f,
      .angularSpeed = angularSpeed};
}

// Stars fall everywhere around the hero.
SkillEffect FallingStarsEffect() {
  constexpr Colour kNight{0x8fa8ff}, kGold{0xfff0a0};
  return {.name = "startail",
          .emitters = {{.shape = ParticleShape::Star,
                        .from = kGold,
                        .to = kNight,
                        .sizeFrom = 0.4f,
                        .sizeTo = 0.25f,
                        .rate = 55,
                        .emitSeconds = 0,
                        .life = 0.55f,
                        .speed = 0,
                        .acceleration = {7, -64, 0},
                        .radius = 0.95f,
                        .height = 9.6f,
                        .velocityStretch = 0.03f,
                        .particlesIgnoreScale = true},
                       {.from = kNight,
                        .to = kNight.WithAlpha(0),
                        .sizeFrom = 0.04f,
                        .sizeTo = 0.12f,
                        .rate = 55,
                        .emitSeconds = 0,
                        .delay = 0.5f,
                        .life = 0.3f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .radius = 0.95f,
                        .height = 0.05f}},
          .shape =
              [=] {
                return (Ring(0.96f, 0.03f, 40) + Around(Cone(0.05f, 0.14f, 4).Turn({90, 0, 0}), 12, 0.84f))
                    .Scale({1, 0.4f, 1})
                    .Move({0, 0.03f, 0})
                    .Paint(kNight)
                    .Glow(1);
              },
          .growSeconds = 0.3f,
          .angularSpeed = 40};
}

// For the skill Deathly Look, which hits all enemies around the hero. The effect named "deathly look" is that
// of a passive skill.
SkillEffect DeathlyLookEffect() {
  constexpr Colour kDread{0xa050ff};
  return {.name = "deathly look at all",
          .emitters = {{.shape = ParticleShape::Puff,
                        .from = kDread.Darker(0.5f).WithAlpha(0.35f),
                        .to = kDread.Darker(0.7f).WithAlpha(0),
                        .sizeFrom = 0.5f,
                        .sizeTo = 1.4f,
                        .rate = 60,
                        .emitSeconds = 0,
                        .life = 1.2f,
                        .speed = 1,
                        .acceleration = {0, 1, 0},
                        .radius = 0.9f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = [=] {
            return Ring(0.96f, 0.04f, 40).Scale({1, 0.4f, 1}).Move({0, 0.03f, 0}).Paint(kDread).Glow(1);
          }};
}

}  // namespace

void InstallWhirlTemplates() {
  WhirlTemplates::Whirlwind =
      MakeEffectTemplate(WhirlEffect("whirlwind", Colour(0x9fe0ff), Colour(0xd0c8b0), 5, 700));
  WhirlTemplates::WhirlWind3 =
      MakeEffectTemplate(WhirlEffect("great whirlwind", Colour(0xff8a50), Colour(0xc8a080), 7, 900));
  WhirlTemplates::Startail = MakeEffectTemplate(FallingStarsEffect());
  WhirlTemplates::DeathlyLook = MakeEffectTemplate(DeathlyLookEffect());
}

}  // namespace content
