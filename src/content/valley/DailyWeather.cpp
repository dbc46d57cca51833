#include "content/valley/DailyWeather.h"

#include "content/units/EnemyRows.h"
#include "game/core/PlayerProgress.h"

namespace content {
namespace {

using namespace engine;

struct Sky {
  glm::vec3 toSun;  // direction to the sun, which always lights the front of the castle
  Colour sun, sky, ground;
  float sunPower, skyPower;
  Colour skyTop, horizon;
  float fogStart = 90, fogEnd = 330;
  float cloudShadows = 0.3f;
};

constexpr Sky kNoon{{0.45f, 0.72f, 0.6f}, Colour(0xfff0d2), Colour(0x8fb4dc), Colour(0x8a7a5c), 1.3f, 0.62f,
                    Colour(0x4f93cf),     Colour(0xcfe3ea)};
constexpr Sky kGoldenEvening{
    {0.8f, 0.5f, 0.42f}, Colour(0xffdcae), Colour(0x93a3d0), Colour(0x8f7258), 1.35f, 0.62f,
    Colour(0x5d7fc0),    Colour(0xf6d2a4)};
constexpr Sky kMorning{
    {-0.62f, 0.55f, 0.6f}, Colour(0xffe6c4), Colour(0x9cc6e4), Colour(0x7f8668), 1.2f, 0.66f,
    Colour(0x74b2dc),      Colour(0xf2e4d4)};
constexpr Sky kOvercast{{0.2f, 0.9f, 0.4f},
                        Colour(0xd4dee8),
                        Colour(0x9fb0c2),
                        Colour(0x7c7c70),
                        0.72f,
                        0.8f,
                        Colour(0x74899f),
                        Colour(0xb4c1c9),
                        50,
                        230,
                        0};
constexpr Sky kMist{{-0.3f, 0.7f, 0.6f},
                    Colour(0xf4e9d6),
                    Colour(0xb4c0c4),
                    Colour(0x8c8878),
                    0.8f,
                    0.84f,
                    Colour(0xbcc9cc),
                    Colour(0xdfe1da),
                    34,
                    150,
                    0};
// Shadows are long and blue, and the torches burn.
constexpr Sky kDusk{{0.85f, 0.42f, 0.3f}, Colour(0xffd0ba), Colour(0x8498e6), Colour(0x5c5a84), 0.95f, 0.72f,
                    Colour(0x2f3c82),     Colour(0xd99a9c)};
constexpr Sky kFrost{{0.6f, 0.55f, 0.55f}, Colour(0xfff0dc), Colour(0x9cbce8), Colour(0x8c98b4), 0.98f, 0.6f,
                     Colour(0x5c9edb),     Colour(0xe4eef6)};
constexpr Sky kSnowClouds{{0.2f, 0.9f, 0.4f},
                          Colour(0xd6e0ec),
                          Colour(0x98acc8),
                          Colour(0x8490a8),
                          0.62f,
                          0.68f,
                          Colour(0x8a9cb4),
                          Colour(0xc6d2de),
                          44,
                          200,
                          0};
constexpr Sky kBossSky{{0.72f, 0.5f, 0.45f},
                       Colour(0xffcdbe),
                       Colour(0x8f8cd8),
                       Colour(0x5c5078),
                       0.98f,
                       0.7f,
                       Colour(0x2c1c44),
                       Colour(0xa8485c),
                       60,
                       260};

struct DayConditions {
  Season season;
  const Sky* sky;
  Weather weather;
};

constexpr DayConditions kDayCycle[] = {{Season::Spring, &kNoon, Weather::Blossom},
                                       {Season::Spring, &kMorning, Weather::Clear},
                                       {Season::Spring, &kOvercast, Weather::Rain},
                                       {Season::Spring, &kGoldenEvening, Weather::Blossom},
                                       {Season::Summer, &kNoon, Weather::Clear},
                                       {Season::Summer, &kDusk, Weather::Fireflies},
                                       {Season::Summer, &kMorning, Weather::Clear},
                                       {Season::Summer, &kOvercast, Weather::Rain},
                                       {Season::Autumn, &kGoldenEvening, Weather::Leaves},
                                       {Season::Autumn, &kDusk, Weather::Clear},
                                       {Season::Autumn, &kNoon, Weather::Leaves},
                                       {Season::Autumn, &kMist, Weather::Leaves},
                                       {Season::Winter, &kSnowClouds, Weather::Snow},
                                       {Season::Winter, &kFrost, Weather::Clear},
                                       {Season::Winter, &kDusk, Weather::Snow},
                                       {Season::Winter, &kMorning, Weather::Clear}};

DayConditions ConditionsOf(int day) {
  DayConditions conditions = kDayCycle[static_cast<size_t>(std::max(day - 1, 0)) % std::size(kDayCycle)];
  if (drask::EnemyData::FindNewKindOn(day, BossDataList()))
    conditions.sky = &kBossSky, conditions.weather = Weather::Embers;
  return conditions;
}

void ApplySky(Daylight& light, const DayConditions& conditions) {
  const Sky& sky = *conditions.sky;
  light.toSun = sky.toSun;
  light.sun = sky.sun;
  light.sky = sky.sky;
  light.ground = sky.ground;
  light.sunPower = sky.sunPower;
  light.skyPower = sky.skyPower;
  light.skyTop = sky.skyTop;
  light.horizon = sky.horizon;
  light.fogStart = sky.fogStart;
  light.fogEnd = sky.fogEnd;
  light.cloudShadows = sky.cloudShadows;
  light.snow = conditions.season == Season::Winter ? 1 : 0;
}

}  // namespace

void DailyWeather::OnFrame() {
  const int day = drask::PlayerProgress::Instance().GetDay();
  if (day == shownDay_) return;
  shownDay_ = day;
  const DayConditions conditions = ConditionsOf(day);
  ApplySky(sun_->light, conditions);
  object->Parent()->Get<Seasons>()->ChangeTo(conditions.season);
  object->Parent()->Get<WeatherEffects>()->Show(
      conditions.weather,
      /*isDark=*/conditions.sky == &kDusk || conditions.sky == &kBossSky);
}

}  // namespace content
