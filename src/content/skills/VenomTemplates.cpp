#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/VenomSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::VenomTemplates;

// Thick green clouds that lie on the ground and bubble.
SkillEffect Fog(std::string_view name, Colour colour) {
  return {.name = name,
          .emitters = {{.shape = ParticleShape::Puff,
                        .from = colour.WithAlpha(0.25f),
                        .to = colour.Darker(0.4f).WithAlpha(0),
                        .sizeFrom = 0.7f,
                        .sizeTo = 1.8f,
                        .burst = 40,
                        .rate = 70,
                        .emitSeconds = 0,  // runs until it is stopped
                        .life = 1.6f,
                        .speed = 0.8f,
                        .spread = 80,
                        .acceleration = {0, 0.3f, 0},
                        .radius = 0.85f,
                        .height = 0.2f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false},
                       {.shape = ParticleShape::Ring,
                        .from = colour.Lighter(0.4f),
                        .to = colour.WithAlpha(0),
                        .sizeFrom = 0.1f,
                        .sizeTo = 0.35f,
                        .rate = 50,
                        .emitSeconds = 0,
                        .life = 0.9f,
                        .speed = 2,
                        .spread = 20,
                        .acceleration = {0, 1, 0},
                        .radius = 0.85f,
                        .particlesIgnoreScale = true,
                        .isAdditive = false}},
          .shape = [=] { return CrackedGround(colour.Darker(0.65f), colour, 0.25f); },
          .growSeconds = kCrackSeconds};
}

// A whirl that turns on the ground: dark arms with a bright edge start at a black centre. The ground stays
// visible between the arms.
Shape DarkWhirl() {
  constexpr int kArms = 5, kSegments = 18;
  const auto corner = [](int arm, int segment, float widthFactor) {
    const float armPosition = static_cast<float>(segment) / kSegments, radius = 0.14f + 0.81f * armPosition;
    const float widthDegrees = 34 * std::sin(armPosition * glm::pi<float>());  // pointed at both ends
    const float angle = glm::radians(360.0f / kArms * static_cast<float>(arm) + 190 * armPosition +
                                     widthFactor * widthDegrees);
    return glm::vec3(radius * std::sin(angle), 0.009f, radius * std::cos(angle));
  };
  Shape darkArms = Cylinder(0.17f, 0.0075f, 20), edges;
  for (int arm = 0; arm < kArms; ++arm)
    for (int i = 0; i < kSegments; ++i) {
      darkArms.AddQuad(corner(arm, i, 0), corner(arm, i + 1, 0), corner(arm, i + 1, 0.7f),
                       corner(arm, i, 0.7f));
      edges.AddQuad(corner(arm, i, 0.7f), corner(arm, i + 1, 0.7f), corner(arm, i + 1, 1), corner(arm, i, 1));
    }
  return darkArms.Paint(Colour(0x1a0a30)).Glow(0.2f) + edges.Paint(Colour(0xa050f0)).Glow(1);
}

SkillEffect AbysmEffect() {
  return {.name = "abysm",
          .emitters = {{.shape = ParticleShape::Shard,
                        .from = Colour(0xc080ff),
                        .to = Colour(0x301060, 0),
                        .sizeFrom = 0.14f,
                        .sizeTo = 0.05f,
                        .burst = 80,
                        .rate = 300,
                        .emitSeconds = 1.6f,
                        .life = 0.9f,
                        .speed = 5,
                        .spread = 25,
                        .acceleration = {0, 4, 0},
                        .radius = 0.95f,
                        .velocityStretch = 0.05f,
                        .particlesIgnoreScale = true}},
          .shape = DarkWhirl,
          .meshLifeSeconds = 2.4f,
          .angularSpeed = -220};
}

// Shown where the skill RemoveEnemy has removed an enemy.
SkillEffect EnemyRemovalEffect() {
  return {.name = "removed",
          .emitters = {{.shape = ParticleShape::Wave,
                        .from = Colour(0xa8ff70),
                        .to = Colour(0x30a020, 0.2f),
                        .sizeFrom = 1,
                        .sizeTo = 0.1f,
                        .burst = 1,
                        .life = 0.5f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.05f},
                       {.shape = ParticleShape::Star,
                        .from = Colour(0xd8ffb0),
                        .to = Colour(0x50c040, 0),
                        .sizeFrom = 0.22f,
                        .sizeTo = 0.05f,
                        .burst = 14,
                        .life = 0.8f,
                        .speed = 2.2f,
                        .spread = 30,
                        .acceleration = {0, 1, 0},
                        .radius = 0.3f}}};
}

}  // namespace

void InstallVenomTemplates() {
  VenomTemplates::PoisonFog = MakeEffectTemplate(Fog("poison fog", Colour(0x8ad030)));
  VenomTemplates::PoisonField = MakeEffectTemplate(Fog("poison field", Colour(0x60b040)));
  VenomTemplates::Abysm = MakeEffectTemplate(AbysmEffect());
  VenomTemplates::EnemyRemovalEffect = MakeEffectTemplate(EnemyRemovalEffect());
}

}  // namespace content
