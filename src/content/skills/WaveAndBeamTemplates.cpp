// The visual effects of skills that send a wave or a beam away from the hero.
#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/WaveAndBeamSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::WaveAndBeamTemplates;

// The trail of particles that a wave leaves behind.
Emitter WaveTrail(Colour colour, ParticleShape shape, float size, bool isAdditive) {
  return {.shape = shape,
          .from = colour.WithAlpha(isAdditive ? 0.8f : 0.5f),
          .to = colour.WithAlpha(0),
          .sizeFrom = size,
          .sizeTo = isAdditive ? size * 0.3f : size * 2,
          .rate = 130,
          .emitSeconds = 0,  // runs until it is stopped
          .life = 0.5f,
          .speed = 1.5f,
          .spread = 60,
          .acceleration = {0, 0.5f, 0},
          .radius = 2.3f,
          .height = 0.4f,
          .isAdditive = isAdditive};
}

// A breaking wave of sand: it rises from behind, curls over at its crest, and is flat at both ends.
Shape BreakingWave(float radius, float height) {
  constexpr int kPieces = 12;
  constexpr float kArcDegrees = 140;
  // The section through the wave: x is the distance ahead of the crest, y the height, both relative to the
  // wave's height.
  constexpr glm::vec2 kProfile[] = {{-1.1f, 0},    {-0.6f, 0.55f}, {0, 1},
                                    {0.35f, 0.8f}, {0.1f, 0.4f},   {0.4f, 0}};
  const auto point = [&](int piece, size_t profileIndex) {
    const float arcPosition = static_cast<float>(piece) / kPieces - 0.5f;
    const float pieceHeight =
        height * std::cos(arcPosition * glm::pi<float>()) * (piece % 2 == 0 ? 1 : 0.93f);
    const float angle = glm::radians(arcPosition * kArcDegrees),
                distance = radius + kProfile[profileIndex].x * pieceHeight;
    return glm::vec3(distance * std::sin(angle), kProfile[profileIndex].y * pieceHeight,
                     distance * std::cos(angle) - radius);
  };
  Shape sand;
  for (int i = 0; i < kPieces; ++i)
    for (size_t profileIndex = 0; profileIndex + 1 < std::size(kProfile); ++profileIndex)
      sand.AddQuad(point(i, profileIndex), point(i, profileIndex + 1), point(i + 1, profileIndex + 1),
                   point(i + 1, profileIndex));
  return sand;
}

// Three curved blades on one axis, as wide as the area that the wave hits.
Shape SpinningBlades(Colour steel) {
  return Around(Crescent(1.3f, 0.75f, 0.3f, 130).Turn({0, 62, 0}), 3, 1.35f).Paint(steel).Glow(0.7f);
}

}  // namespace

void InstallWaveAndBeamTemplates() {
  constexpr Colour kWind{0x9ff0ff}, kSand{0xe0b46a}, kSteel{0xd8c8ff}, kViolet{0xa070ff}, kRail{0xff5a6a};
  WaveAndBeamTemplates::SwordWind = MakeEffectTemplate(
      {.name = "sword wind",
       .emitters = {WaveTrail(kWind, ParticleShape::Spot, 0.35f, /*isAdditive=*/true)},
       .shape = [=] {
         return Crescent(2.7f, 1.1f, 0.3f, 150).Paint(kWind).Move({0, 1, 0}).Glow(1) +
                Crescent(2.1f, 0.5f, 0.2f, 140).Paint(Colour(0xffffff)).Move({0, 1.5f, -0.9f}).Glow(1);
       }});
  WaveAndBeamTemplates::SandWave = MakeEffectTemplate(
      {.name = "sand wave",
       .emitters = {WaveTrail(kSand, ParticleShape::Puff, 0.5f, /*isAdditive=*/false)},
       .shape = [=] {
         return BreakingWave(2.9f, 2.3f)
             .PaintBy([=](glm::vec3 point, glm::vec3 normal) {
               return point.y > 1.6f ? kSand.Lighter(0.2f) : normal.z > 0 ? kSand.Darker(0.25f) : kSand;
             })
             .VaryBrightness(0.08f)
             .Glow(0.25f);
       }});
  WaveAndBeamTemplates::BladeStorm = MakeEffectTemplate(
      {.name = "blade storm",
       .emitters = {WaveTrail(kViolet, ParticleShape::Star, 0.45f, /*isAdditive=*/true)},
       .shape =
           [=] {
             return SpinningBlades(kSteel).Move({0, 0.7f, 0}) +
                    SpinningBlades(kViolet).Scale(0.7f).Turn({0, 60, 0}).Move({0, 1.7f, 0});
           },
       .angularSpeed = 1000});
  constexpr float kLength = 60;
  WaveAndBeamTemplates::Railgun =
      MakeEffectTemplate({.name = "railgun beam",
                          .emitters = {{.from = kRail,
                                        .to = kRail.WithAlpha(0),
                                        .sizeFrom = 2.6f,
                                        .sizeTo = 1,
                                        .rate = 12,
                                        .emitSeconds = 1,
                                        .life = 0.3f,
                                        .speed = 0,
                                        .acceleration = {0, 0, 0}}},
                          .shape = [=] {
                            const auto rod = [](float thickness, Colour colour) {
                              return Box({thickness, thickness, kLength})
                                  .Turn({0, 0, 45})
                                  .Move({0, 0, kLength * 0.5f})
                                  .Paint(colour)
                                  .Glow(1);
                            };
                            Shape beam = rod(0.3f, kRail.Lighter(0.6f));
                            for (int i = 0; i < 20; ++i)
                              beam += Ring(0.6f, 0.08f, 10)
                                          .Turn({90, 0, 0})
                                          .Move({0, 0, 1.5f + 3 * static_cast<float>(i)})
                                          .Paint(kRail)
                                          .Glow(1);
                            return beam;
                          }});
}

}  // namespace content
