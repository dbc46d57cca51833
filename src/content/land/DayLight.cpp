#include "content/land/DayLight.h"

#include "content/units/EnemyRows.h"
#include "game/core/Levels.h"

namespace content {
namespace {

using namespace engine;

struct Sky {
  glm::vec3 toSun;  // always before the castle, whose front it lights
  Colour sun, sky, ground;
  float sunPower, skyPower;
  Colour skyTop, horizon;
};

constexpr Sky kSkies[] = {
    // Noon
    {{0.45f, 0.72f, 0.6f},
     Colour(0xfff0d2),
     Colour(0x8fb4dc),
     Colour(0x8a7a5c),
     1.3f,
     0.62f,
     Colour(0x4f93cf),
     Colour(0xcfe3ea)},
    // A golden evening
    {{0.8f, 0.5f, 0.42f},
     Colour(0xffcf92),
     Colour(0x93a3d0),
     Colour(0x8f7258),
     1.38f,
     0.6f,
     Colour(0x5d7fc0),
     Colour(0xf6d2a4)},
    // A clear morning
    {{-0.62f, 0.55f, 0.6f},
     Colour(0xffe6c4),
     Colour(0x9cc6e4),
     Colour(0x7f8668),
     1.2f,
     0.66f,
     Colour(0x74b2dc),
     Colour(0xf2e4d4)},
    // Clouds
    {{0.2f, 0.9f, 0.4f},
     Colour(0xdfe6ee),
     Colour(0xa6b4c4),
     Colour(0x82806f),
     0.88f,
     0.84f,
     Colour(0x8296ab),
     Colour(0xc9d2d8)},
    // Late, when the shadows are long and blue
    {{0.85f, 0.42f, 0.3f},
     Colour(0xffb68a),
     Colour(0x8d93d8),
     Colour(0x76688a),
     1.2f,
     0.7f,
     Colour(0x4d5ca8),
     Colour(0xeab0a8)}};
constexpr Sky kKingsSky{
    {0.72f, 0.5f, 0.45f}, Colour(0xffba98), Colour(0xa096c8), Colour(0x7a5a5c), 1.3f, 0.66f,
    Colour(0x5a3f74),     Colour(0xe88a6c)};

const Sky& SkyOf(int day) {
  if (drask::EnemyData::NewOn(day, BossesTold())) return kKingsSky;
  return kSkies[static_cast<size_t>(std::max(day - 1, 0)) % std::size(kSkies)];
}

}  // namespace

void DayLight::OnFrame() {
  const int day = drask::Levels::Instance().GetDay();
  if (day == shownDay_) return;
  shownDay_ = day;
  const Sky& sky = SkyOf(day);
  Daylight& light = sun_->light;
  light.toSun = sky.toSun;
  light.sun = sky.sun;
  light.sky = sky.sky;
  light.ground = sky.ground;
  light.sunPower = sky.sunPower;
  light.skyPower = sky.skyPower;
  light.skyTop = sky.skyTop;
  light.horizon = sky.horizon;
}

}  // namespace content
