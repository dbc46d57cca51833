#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/FireSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::FireTemplates;

// Flames as tall as men all over a circle, sparks above them, and glowing cracks in the ground below.
SkillEffect FireEffect(std::string_view name, Colour bright, Colour deep, Colour scorched,
                       float flamesPerSecond = 220) {
  return {.name = name,
          .emitters = {{.shape = ParticleShape::Flame,
                        .from = bright.WithAlpha(0.85f),
                        .to = deep.WithAlpha(0),
                        .sizeFrom = 0.45f,
                        .sizeTo = 0.2f,
                        .burst = 40,
                        .rate = flamesPerSecond,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 0.6f,
                        .speed = 1.6f,
                        .spread = 10,
                        .acceleration = {0, 2, 0},
                        .radius = 0.92f,
                        .height = 0.7f,
                        .velocityStretch = 0.35f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.from = bright.Lighter(0.4f).WithAlpha(0.5f),
                        .to = deep.WithAlpha(0),
                        .sizeFrom = 1.8f,
                        .sizeTo = 0.8f,
                        .rate = 40,
                        .emitSeconds = 0,
                        .life = 0.5f,
                        .speed = 2,
                        .spread = 20,
                        .acceleration = {0, 5, 0},
                        .radius = 0.85f,
                        .height = 0.5f,
                        .particlesIgnoreScale = true},
                       {.from = bright.Lighter(0.4f),
                        .to = deep.WithAlpha(0),
                        .sizeFrom = 0.16f,
                        .sizeTo = 0.06f,
                        .rate = 40,
                        .emitSeconds = 0,
                        .life = 1.1f,
                        .speed = 5,
                        .spread = 30,
                        .acceleration = {0, 2.5f, 0},
                        .radius = 0.85f,
                        .velocityStretch = 0.04f,
                        .particlesIgnoreScale = true}},
          .shape = [=] { return CrackedGround(scorched.Darker(0.45f), bright.Mix(deep, 0.2f), 0.04f); },
          .growSeconds = kCrackSeconds};
}

}  // namespace

void InstallFireTemplates() {
  FireTemplates::FireStorm =
      MakeEffectTemplate(FireEffect("fire storm", Colour(0xffb040), Colour(0xd03010), Colour(0x6a2410)));
  FireTemplates::FlameCloud = MakeEffectTemplate(
      FireEffect("flame cloud", Colour(0xffb040), Colour(0xe04810), Colour(0x803010), 500));
  FireTemplates::DarkFlame =
      MakeEffectTemplate(FireEffect("dark flame", Colour(0xc060ff), Colour(0x401080), Colour(0x2c1048)));
  FireTemplates::DarknessFlame =
      MakeEffectTemplate(FireEffect("darkness flame", Colour(0x9050ff), Colour(0x200840), Colour(0x1c0830)));
  FireTemplates::HellFire =
      MakeEffectTemplate(FireEffect("hell fire", Colour(0xff5030), Colour(0x700010), Colour(0x501010), 400));
}

}  // namespace content
