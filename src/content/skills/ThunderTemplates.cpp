#include "content/skills/SkillTemplates.h"
#include "game/skills/catalogue/ThunderSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ThunderTemplates;

// A flat band along a path, seen from +z, that changes its width from one end to the other.
Shape Band(std::span<const glm::vec2> path, float startWidth, float endWidth, float z) {
  const size_t last = path.size() - 1;
  const auto corner = [&](size_t i, float side) {
    const glm::vec2 along = glm::normalize(path[std::min(i + 1, last)] - path[i == 0 ? 0 : i - 1]);
    const float halfWidth =
        glm::mix(startWidth, endWidth, static_cast<float>(i) / static_cast<float>(last)) / 2;
    return glm::vec3(path[i] + side * halfWidth * glm::vec2(along.y, -along.x), z);
  };
  Shape band;
  for (size_t i = 0; i < last; ++i)
    band.AddQuad(corner(i, -1), corner(i, 1), corner(i + 1, 1), corner(i + 1, -1));
  return band;
}

// A crooked flash from the ground, where it is thinnest, to the sky, with side branches: white, with edges in
// the colour `light`.
Shape Bolt(Colour light, float thickness) {
  constexpr glm::vec2 kPath[] = {{0, 0},         {0.2f, 0.7f},  {-0.05f, 1},   {0.2f, 1.9f},
                                 {-0.1f, 2.25f}, {0.15f, 3.3f}, {-0.1f, 3.6f}, {0.1f, 4.6f},
                                 {-0.05f, 6},    {0.2f, 6.4f},  {0, 13}};
  constexpr glm::vec2 kBranches[][3] = {{kPath[2], {-0.25f, 0.7f}, {-0.2f, 0.4f}},
                                        {kPath[4], {-0.34f, 1.85f}, {-0.25f, 1.4f}},
                                        {kPath[3], {0.44f, 1.55f}, {0.35f, 1.15f}}};
  const auto flash = [&](float width, float z) {
    Shape shape = Band(kPath, 0.5f * width, 1.8f * width, z);
    for (const auto& branch : kBranches) shape += Band(branch, 0.7f * width, 0.1f * width, z);
    return shape;
  };
  return flash(2.2f * thickness, 0).Paint(light).Glow(1) +
         flash(thickness, 0.02f).Paint(Colour(0xffffff)).Glow(1);
}

SkillEffect Thunder(std::string_view name, Colour light, float thickness) {
  return {.name = name,
          .emitters = {{.from = light.WithAlpha(0.5f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 1.6f,
                        .sizeTo = 0.8f,
                        .burst = 1,
                        .life = 0.22f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.2f},
                       {.shape = ParticleShape::Wave,
                        .from = light.WithAlpha(0.7f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.35f,
                        .speed = 0,
                        .acceleration = {0, 0, 0},
                        .height = 0.08f},
                       {.from = Colour(0xffffff),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.09f,
                        .sizeTo = 0.02f,
                        .burst = 26,
                        .life = 0.6f,
                        .speed = 3,
                        .spread = 80,
                        .acceleration = {0, -5, 0},
                        .velocityStretch = 0.05f},
                       {.shape = ParticleShape::Puff,
                        .from = Colour(0x4a4a58, 0.4f),
                        .to = Colour(0x4a4a58, 0),
                        .sizeFrom = 0.08f,
                        .sizeTo = 0.3f,
                        .rate = 9,
                        .emitSeconds = 2,
                        .life = 1,
                        .speed = 0.2f,
                        .spread = 30,
                        .acceleration = {0, 0.25f, 0},
                        .radius = 0.08f,
                        .isAdditive = false}},
          .meshLifeSeconds = 0.5f,
          .billboard = [=] { return Bolt(light, thickness); }};
}

}  // namespace

void InstallThunderTemplates() {
  ThunderTemplates::Thunder = MakeEffectTemplate(Thunder("thunder", Colour(0x9fd4ff), 0.045f));
  ThunderTemplates::GreatThunder = MakeEffectTemplate(Thunder("great thunder", Colour(0xffe070), 0.08f));
}

}  // namespace content
