// Particle effects: sparks, smoke, magic. An effect is a list of emitters. A particle's position is computed
// from its number and its age, so an effect that isn't drawn costs nothing.
#pragma once

#include "engine/look/Drawable.h"

namespace engine {

// A Flame points in its direction of flight, or to the right if Emitter::velocityStretch is 0. A Ring faces
// the camera, a Wave lies on the ground.
enum class ParticleShape : uint8_t { Spot, Disc, Ring, Star, Shard, Puff, Flame, Wave, Gem };

struct Emitter {
  ParticleShape shape = ParticleShape::Spot;
  Colour from{0xffffff}, to{0xffffff, 0};  // over a particle's life
  float sizeFrom = 0.2f, sizeTo = 0.1f;
  int burst = 0;          // particles at once, at the start
  float rate = 0;         // particles a second, while the emitter runs
  float emitSeconds = 1;  // how long it runs; 0 runs until it is stopped
  float delay = 0;
  float life = 0.6f;  // seconds
  float speed = 2;
  float spread = 180;                // largest angle from straight up, in degrees; 180: all directions
  glm::vec3 acceleration{0, -4, 0};  // gravity, or upwards for smoke
  float drag = 0;                    // air resistance
  float radius = 0.1f;               // of the disc where particles begin
  float height = 0;                  // above the object
  float velocityStretch = 0;    // seconds: a particle is stretched by the distance that it flies in this time
  float minCameraDistance = 0;  // nearer particles are hidden; up to twice this distance they are smaller
  bool particlesIgnoreScale = false;  // true: the object's scale applies only to `radius`
  bool isAdditive = true;             // adds light to the picture; false: covers it, as smoke does
};

struct ParticleEffect {
  std::string_view name;
  std::vector<Emitter> emitters;
};

class Particles : public Drawable {
 public:
  // The effect isn't copied, so it must outlive this component.
  explicit Particles(const ParticleEffect& newEffect) : effect(&newEffect) {}
  const ParticleEffect* effect;
  bool playsOnEnable = true;

  void Play();
  // Particles in flight go on to their end, wherever the object goes.
  void Stop();
  bool IsAlive() const;

  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override { return 8; }
  void OnEnable() override;

 private:
  static constexpr double kNever = 1e18;
  double start_ = -1;  // game seconds; -1 before the first Play
  double stop_ = kNever;
  glm::mat4 stopTransform_{1};
  uint32_t seed_ = 0;
};

// Many short effects at many positions, without an object for each: the sparks of a melee, the dust of dying
// units.
class ShortEffects : public Drawable {
 public:
  void Show(const ParticleEffect& effect, const glm::vec3& position, float size = 1, float delay = 0);
  void Clear() { effects_ = {}; }

  void Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) override;
  float BoundingRadius() const override { return 1e6f; }

 private:
  struct ShortEffect {
    const ParticleEffect* effect = nullptr;
    glm::vec3 position{0};
    float size = 1;
    double start = 0;
  };
  std::array<ShortEffect, 96> effects_;  // new ones replace the oldest
  size_t nextEffect_ = 0;
};

}  // namespace engine
