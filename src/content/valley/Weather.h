// What falls and drifts over the valley: rain, snow, leaves, blossom and embers.
#pragma once

#include "engine/look/Particles.h"

namespace content {

enum class Weather : uint8_t { Clear, Blossom, Rain, Fireflies, Leaves, Snow, Embers };
// The effect fills the air around the object that carries it.
const engine::ParticleEffect& EffectOf(Weather weather);

class WeatherEffects : public engine::Component {
 public:
  void OnCreate() override;
  void Show(Weather weather, bool isDark);

 private:
  std::vector<engine::Particles*> particles_;  // over the battlefield, and over the town
  std::vector<engine::Particles*> torches_;    // lit when it is dark: at the gate, and at the mill's bridge
};

}  // namespace content
