#include "content/skills/SkillLooks.h"
#include "game/skills/catalogue/ThunderSkills.h"

namespace content {
namespace {

using namespace engine;
using drask::ThunderLooks;

// A crooked line from the sky to the ground, with side branches.
Shape Bolt(float thick) {
  Shape bolt;
  constexpr std::array<glm::vec2, 9> kWay{{{0, 0},
                                           {0.2f, 0.7f},
                                           {-0.05f, 1},
                                           {0.2f, 1.9f},
                                           {-0.1f, 2.25f},
                                           {0.15f, 3.3f},
                                           {-0.1f, 3.6f},
                                           {0.1f, 4.6f},
                                           {0, 6}}};
  const auto add = [&](glm::vec2 from, glm::vec2 to, float width) {
    const glm::vec2 way = to - from;
    bolt += Box({width, glm::length(way) + width * 0.5f, width})
                .Turn({0, 0, -glm::degrees(std::atan2(way.x, way.y))})
                .Move({from.x, from.y, 0});
  };
  for (size_t i = 1; i < kWay.size(); ++i) add(kWay[i - 1], kWay[i], thick);
  for (const std::array<glm::vec2, 3>& branch :
       {std::array<glm::vec2, 3>{kWay[2], {-0.25f, 0.7f}, {-0.2f, 0.4f}},
        {kWay[4], {-0.3f, 1.9f}, {-0.25f, 1.5f}},
        {kWay[3], {0.4f, 1.6f}, {0.35f, 1.25f}}}) {
    add(branch[0], branch[1], thick * 0.6f);
    add(branch[1], branch[2], thick * 0.4f);
  }
  return bolt.Turn({0, 60, 0}).Paint(Colour(0xffffff)).Glow(1);
}

SkillLook Thunder(std::string_view name, Colour light, float thick) {
  return {.name = name,
          .emitters = {{.from = light.WithAlpha(0.5f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 1.6f,
                        .sizeTo = 0.8f,
                        .burst = 1,
                        .life = 0.22f,
                        .speed = 0,
                        .pull = {0, 0, 0},
                        .height = 0.2f},
                       {.shape = ParticleShape::Wave,
                        .from = light.WithAlpha(0.7f),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.3f,
                        .sizeTo = 1.1f,
                        .burst = 1,
                        .life = 0.35f,
                        .speed = 0,
                        .pull = {0, 0, 0},
                        .height = 0.08f},
                       {.from = Colour(0xffffff),
                        .to = light.WithAlpha(0),
                        .sizeFrom = 0.09f,
                        .sizeTo = 0.02f,
                        .burst = 26,
                        .life = 0.6f,
                        .speed = 3,
                        .spread = 80,
                        .pull = {0, -5, 0},
                        .streak = 0.05f},
                       {.shape = ParticleShape::Puff,
                        .from = Colour(0x4a4a58, 0.4f),
                        .to = Colour(0x4a4a58, 0),
                        .sizeFrom = 0.08f,
                        .sizeTo = 0.3f,
                        .rate = 9,
                        .seconds = 2,
                        .life = 1,
                        .speed = 0.2f,
                        .spread = 30,
                        .pull = {0, 0.25f, 0},
                        .radius = 0.08f,
                        .adds = false}},
          .shape = [=] { return Bolt(thick); },
          .tint = light.Lighter(0.5f),
          .lasts = 0.5f};
}

}  // namespace

void InstallThunderLooks() {
  ThunderLooks::Thunder = MakeLook(Thunder("thunder", Colour(0x9fd4ff), 0.045f));
  ThunderLooks::GreatThunder = MakeLook(Thunder("great thunder", Colour(0xffe070), 0.08f));
}

}  // namespace content
