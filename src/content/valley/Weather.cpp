#include "content/valley/Weather.h"

namespace content {
namespace {

using namespace engine;

// Two beside the gate, and one of the two lanterns at the mill's bridge.
constexpr glm::vec3 kTorches[] = {{-2.1f, 2.5f, 1.6f}, {2.1f, 2.5f, 1.6f}, {-31, 2.3f, 11.9f}};
// The weather is only where the cameras look, not over the whole valley.
constexpr float kWeatherHeight = 15, kWeatherRadius = 29;
constexpr float kMinCameraDistance = 9;  // petals and flakes nearer than this would look like stray balls

const ParticleEffect kClear{"clear sky", {}};
const ParticleEffect kBlossom{"blossom",
                              {{.shape = ParticleShape::Shard,
                                .from = Colour(0xffd9e4),
                                .to = Colour(0xfff2f4, 0.7f),
                                .sizeFrom = 0.13f,
                                .sizeTo = 0.11f,
                                .rate = 9,
                                .emitSeconds = 0,  // runs until it is stopped
                                .life = 8,
                                .speed = 1.4f,
                                .spread = 180,
                                .acceleration = {0.12f, -0.42f, 0.05f},
                                .radius = kWeatherRadius,
                                .height = kWeatherHeight * 0.8f,
                                .minCameraDistance = kMinCameraDistance,
                                .isAdditive = false}}};
const ParticleEffect kRain{"rain",
                           {{.shape = ParticleShape::Disc,
                             .from = Colour(0xd4e6f4, 0.5f),
                             .to = Colour(0xd4e6f4, 0.34f),
                             .sizeFrom = 0.032f,
                             .sizeTo = 0.032f,
                             .rate = 750,
                             .emitSeconds = 0,
                             .life = 0.8f,
                             .speed = 1,
                             .spread = 180,
                             .acceleration = {6, -46, 0},
                             .radius = kWeatherRadius,
                             .height = kWeatherHeight,
                             .velocityStretch = 0.022f,
                             .minCameraDistance = kMinCameraDistance / 2,
                             .isAdditive = false},
                            {.shape = ParticleShape::Wave,
                             .from = Colour(0xe6f2fa, 0.4f),
                             .to = Colour(0xe6f2fa, 0),
                             .sizeFrom = 0.05f,
                             .sizeTo = 0.3f,
                             .rate = 110,
                             .emitSeconds = 0,
                             .life = 0.4f,
                             .speed = 0,
                             .acceleration = {0, 0, 0},
                             .radius = kWeatherRadius,
                             .height = 0.1f,
                             .isAdditive = false}}};
const ParticleEffect kFireflies{"fireflies",
                                {{.shape = ParticleShape::Spot,
                                  .from = Colour(0xfff2a0),
                                  .to = Colour(0xc8ff7a, 0),
                                  .sizeFrom = 0.2f,
                                  .sizeTo = 0.08f,
                                  .rate = 16,
                                  .emitSeconds = 0,
                                  .life = 4,
                                  .speed = 0.7f,
                                  .acceleration = {0, 0.05f, 0},
                                  .radius = kWeatherRadius,
                                  .height = 1}}};
Emitter LeafEmitter(Colour from, Colour to, float size, float rate) {
  return {.shape = ParticleShape::Shard,
          .from = from,
          .to = to,
          .sizeFrom = size,
          .sizeTo = size - 0.02f,
          .rate = rate,
          .emitSeconds = 0,
          .life = 7,
          .speed = 1.8f,
          .acceleration = {0.3f, -0.55f, 0.1f},
          .radius = kWeatherRadius,
          .height = kWeatherHeight * 0.8f,
          .minCameraDistance = kMinCameraDistance,
          .isAdditive = false};
}
const ParticleEffect kLeaves{"falling leaves",
                             {LeafEmitter(Colour(0xe8963a), Colour(0xc8602e), 0.17f, 7),
                              LeafEmitter(Colour(0xf0c84c), Colour(0xd8a83c), 0.15f, 6)}};
const ParticleEffect kSnow{"snow",
                           {{.shape = ParticleShape::Disc,
                             .from = Colour(0xffffff, 0.95f),
                             .to = Colour(0xffffff, 0.8f),
                             .sizeFrom = 0.07f,
                             .sizeTo = 0.06f,
                             .rate = 90,
                             .emitSeconds = 0,
                             .life = 6,
                             .speed = 0.9f,
                             .acceleration = {0.1f, -0.85f, 0},
                             .radius = kWeatherRadius,
                             .height = kWeatherHeight,
                             .minCameraDistance = kMinCameraDistance,
                             .isAdditive = false}}};
const ParticleEffect kEmbers{"embers",
                             {{.shape = ParticleShape::Spot,
                               .from = Colour(0xffa04a),
                               .to = Colour(0xd8283c, 0),
                               .sizeFrom = 0.17f,
                               .sizeTo = 0.08f,
                               .rate = 22,
                               .emitSeconds = 0,
                               .life = 5,
                               .speed = 0.8f,
                               .acceleration = {0.25f, 0.28f, -0.2f},
                               .radius = kWeatherRadius,
                               .height = 0.4f}}};

// The light around a torch, which grows and fades.
const ParticleEffect kTorchLight{"torch light",
                                 {{.shape = ParticleShape::Spot,
                                   .from = Colour(0xffb45a, 0.34f),
                                   .to = Colour(0xff8a3c, 0),
                                   .sizeFrom = 1.5f,
                                   .sizeTo = 2.1f,
                                   .rate = 3,
                                   .emitSeconds = 0,
                                   .life = 1.1f,
                                   .speed = 0.1f,
                                   .acceleration = {0, 0, 0}},
                                  {.shape = ParticleShape::Spot,
                                   .from = Colour(0xffd27a),
                                   .to = Colour(0xff6a2c, 0),
                                   .sizeFrom = 0.2f,
                                   .sizeTo = 0.06f,
                                   .rate = 9,
                                   .emitSeconds = 0,
                                   .life = 0.6f,
                                   .speed = 0.5f,
                                   .spread = 30,
                                   .acceleration = {0, 1, 0}}}};

}  // namespace

const ParticleEffect& EffectOf(Weather weather) {
  constexpr std::array kEffects = {&kClear, &kBlossom, &kRain, &kFireflies, &kLeaves, &kSnow, &kEmbers};
  return *kEffects[static_cast<size_t>(weather)];
}

void WeatherEffects::OnCreate() {
  for (const glm::vec3& middle : {glm::vec3(6, 0, 2), glm::vec3(0, 0, -58)}) {
    Object& source = object->AddChild("Weather");
    source.SetLocalPosition(middle);
    particles_.push_back(&source.Add<Particles>(kClear));
    particles_.back()->objectMoves = false;
  }
  for (const glm::vec3& position : kTorches) {
    Object& torch = object->AddChild("TorchLight");
    torch.SetLocalPosition(position);
    torches_.push_back(&torch.Add<Particles>(kTorchLight));
    torches_.back()->playsOnEnable = torches_.back()->objectMoves = false;
  }
}

void WeatherEffects::Show(Weather weather, bool isDark) {
  for (Particles* torch : torches_) isDark ? torch->Play() : torch->Stop();
  for (Particles* particles : particles_) {
    particles->effect = &EffectOf(weather);
    particles->Play();
  }
}

}  // namespace content
