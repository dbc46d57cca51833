// Sparks, smoke, magic: an effect is a row of emitters. A particle's place follows from its number and its
// age, so an effect that nobody watches costs nothing, and still ends on time.
#pragma once

#include "engine/look/Visible.h"

namespace engine {

// A Flame points where it flies, so it needs a streak. A Ring faces the eye, a Wave lies on the ground.
enum class ParticleShape : uint8_t { Spot, Disc, Ring, Star, Shard, Puff, Flame, Wave, Gem };

struct Emitter {
  ParticleShape shape = ParticleShape::Spot;
  Colour from{0xffffff}, to{0xffffff, 0};  // over a particle's life
  float sizeFrom = 0.2f, sizeTo = 0.1f;
  int burst = 0;      // at once, at the start
  float rate = 0;     // a second, while the emitter runs
  float seconds = 1;  // how long it runs; 0 runs until it is stopped
  float delay = 0;
  float life = 0.6f;  // seconds
  float speed = 2;
  float spread = 180;        // degrees around up that particles may fly to; 180 is every way
  glm::vec3 pull{0, -4, 0};  // gravity, or a draught that lifts smoke
  float drag = 0;            // how soon the air stops them
  float radius = 0.1f;       // of the disc where they begin
  float height = 0;          // above the object
  float streak = 0;          // drawn out along their way: seconds of flight
  float keepsOff = 0;        // from the eye; within twice as far they shrink
  bool isLifeSize = false;   // on a larger object they begin farther apart, and are no larger
  bool adds = true;          // light; false covers, as smoke does
};

struct ParticleEffect {
  std::string_view name;
  std::vector<Emitter> emitters;
};

class Particles : public Visible {
 public:
  // The effect lives as long as the program.
  explicit Particles(const ParticleEffect& newEffect) : effect(&newEffect) {}
  const ParticleEffect* effect;
  bool playsOnEnable = true;

  void Play();
  // What flies flies on to its end, wherever the object goes.
  void Stop();
  bool IsAlive() const;

  void Draw(DrawList& list, const glm::mat4& place, const Moment& moment) override;
  float Reach() const override { return 8; }
  void OnEnable() override;

 private:
  static constexpr double kNever = 1e18;
  double start_ = -1;  // game seconds; none before the first Play
  double stop_ = kNever;
  glm::mat4 stoppedAt_{1};
  uint32_t seed_ = 0;
};

// Many short effects at many places, without an object for each: the sparks of a melee, the dust of the
// fallen. Where nobody looks, one costs as much as writing it down.
class Bursts : public Visible {
 public:
  void Show(const ParticleEffect& effect, const glm::vec3& place, float size = 1, float delay = 0);
  void Clear() { bursts_ = {}; }

  void Draw(DrawList& list, const glm::mat4& place, const Moment& moment) override;
  float Reach() const override { return 1e6f; }

 private:
  struct Burst {
    const ParticleEffect* effect = nullptr;
    glm::vec3 place{0};
    float size = 1;
    double start = 0;
  };
  std::array<Burst, 96> bursts_;  // the oldest make room
  size_t next_ = 0;
};

}  // namespace engine
