#include "engine/look/Particles.h"

#include <glm/gtc/constants.hpp>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/object/World.h"

namespace engine {
namespace {

// Three random numbers from 0 to 1, always the same for one seed.
glm::vec3 RandomNumbers(uint32_t seed) {
  glm::vec3 random;
  for (int axis = 0; axis < 3; ++axis) {
    seed ^= seed >> 16, seed *= 0x7feb352dU, seed ^= seed >> 15, seed *= 0x846ca68bU, seed ^= seed >> 16;
    random[axis] = (seed & 0xffffff) / 16777216.0f;
  }
  return random;
}

glm::vec3 RandomDirection(glm::vec3 random, float spread) {
  const float y = 1 - random.x * (1 - std::cos(glm::radians(spread)));
  const float horizontal = std::sqrt(std::max(0.0f, 1 - y * y)), angle = random.y * glm::two_pi<float>();
  return {horizontal * std::cos(angle), y, horizontal * std::sin(angle)};
}

// Draws an effect that began `elapsed` seconds ago. Its emitters stop at the latest `end` seconds after
// its beginning.
void DrawEffect(const ParticleEffect& effect, uint32_t seed, float elapsed, float end,
                const glm::mat4& transform, float opacity, DrawList& list) {
  const float scale = glm::length(glm::vec3(transform[1]));
  for (const Emitter& emitter : effect.emitters) {
    seed += 100003;
    const float emitterAge = elapsed - emitter.delay;
    if (emitterAge < 0) continue;
    const float runTime =
        emitter.emitSeconds == 0 ? end - emitter.delay : std::min(emitter.emitSeconds, end - emitter.delay);
    const float particleScale = emitter.particlesIgnoreScale ? 1 : scale;
    const glm::mat3 rotationAndScale = glm::mat3(transform) * (particleScale / std::max(scale, 0.001f));

    auto add = [&](uint32_t number, float age) {
      const glm::vec3 random = RandomNumbers(seed + number * 31),
                      moreRandom = RandomNumbers(seed + number * 31 + 17);
      const float life = emitter.life * (0.7f + 0.3f * moreRandom.x);
      if (age < 0 || age >= life) return;
      const float ageFraction = age / life;
      const glm::vec3 velocity =
          RandomDirection(random, emitter.spread) * emitter.speed * (0.6f + 0.4f * random.z);
      const float travelSeconds = emitter.drag > 0 ? (1 - std::exp(-emitter.drag * age)) / emitter.drag : age;
      const float angle = moreRandom.y * glm::two_pi<float>(),
                  radius = std::sqrt(moreRandom.z) * emitter.radius;
      const glm::vec3 startOffset(std::cos(angle) * radius, 0, std::sin(angle) * radius);
      const glm::vec3 offset = glm::vec3(0, emitter.height, 0) + velocity * travelSeconds +
                               emitter.acceleration * (0.5f * age * age);
      const glm::vec3 currentVelocity = velocity * std::exp(-emitter.drag * age) + emitter.acceleration * age;
      const Colour colour = emitter.from.Mix(emitter.to, ageFraction);
      const glm::vec3 world = glm::vec3(transform * glm::vec4(startOffset, 1)) + rotationAndScale * offset;
      float size = glm::mix(emitter.sizeFrom, emitter.sizeTo, ageFraction) * particleScale;
      if (emitter.minCameraDistance > 0) {
        const float distance = glm::length(glm::vec3(list.camera.view * glm::vec4(world, 1)));
        if (distance <= emitter.minCameraDistance) return;
        size *= std::min(distance / emitter.minCameraDistance - 1, 1.0f);
      }
      list.particles.push_back({world, size, rotationAndScale * (currentVelocity * emitter.velocityStretch),
                                colour.WithAlpha(colour.a / 255.0f * opacity),
                                static_cast<uint8_t>(emitter.shape),
                                static_cast<uint8_t>(emitter.isAdditive)});
    };
    for (int i = 0; i < emitter.burst; ++i) add(i, emitterAge);
    if (emitter.rate <= 0) continue;
    const int first = std::max(0, static_cast<int>((emitterAge - emitter.life) * emitter.rate));
    const int last = static_cast<int>(std::min(emitterAge, runTime) * emitter.rate);
    // Numbers below 1000 belong to the particles of the burst.
    for (int i = first; i <= last; ++i) add(1000 + i, emitterAge - i / emitter.rate);
  }
}

}  // namespace

void Particles::OnEnable() {
  Drawable::OnEnable();
  start_ = -1;
  if (playsOnEnable) Play();
}

void Particles::Play() {
  SkipInterpolation();
  start_ = World::Current().clock.now;
  stop_ = kNever;
  seed_ = object->LifeSlot() * 7919 + static_cast<uint32_t>(start_ * 977);
}

void Particles::Stop() {
  if (start_ < 0 || stop_ < kNever) return;
  stop_ = World::Current().clock.now;
  stopTransform_ = object->WorldMatrix();
}

bool Particles::IsAlive() const {
  if (start_ < 0) return false;
  const double now = World::Current().clock.now;
  for (const Emitter& emitter : effect->emitters) {
    const double runsUntil =
        emitter.emitSeconds == 0 ? stop_ : std::min(stop_, start_ + emitter.delay + emitter.emitSeconds);
    if (now < (emitter.rate > 0 ? runsUntil : start_ + emitter.delay) + emitter.life) return true;
  }
  return false;
}

void Particles::Draw(DrawList& list, const glm::mat4& transform, const DrawContext& context) {
  if (start_ < 0) return;
  DrawEffect(*effect, seed_, static_cast<float>(context.now - start_), static_cast<float>(stop_ - start_),
             stop_ < kNever ? stopTransform_ : transform, appearance.tint.a / 255.0f, list);
}

void ShortEffects::Show(const ParticleEffect& effect, const glm::vec3& position, float size, float delay) {
  effects_[nextEffect_] = {&effect, position, size, object->world.clock.now + delay};
  nextEffect_ = (nextEffect_ + 1) % effects_.size();
}

void ShortEffects::Draw(DrawList& list, const glm::mat4&, const DrawContext& context) {
  constexpr float kMaxEffectSeconds = 3;  // a longer effect is cut off
  for (size_t i = 0; i < effects_.size(); ++i) {
    const ShortEffect& shortEffect = effects_[i];
    const float elapsed = static_cast<float>(context.now - shortEffect.start);
    if (!shortEffect.effect || elapsed < 0 || elapsed > kMaxEffectSeconds) continue;
    const glm::mat4 transform =
        glm::scale(glm::translate(glm::mat4(1), shortEffect.position), glm::vec3(shortEffect.size));
    const auto seed = static_cast<uint32_t>(i * 7919) + static_cast<uint32_t>(shortEffect.start * 977);
    DrawEffect(*shortEffect.effect, seed, elapsed, kMaxEffectSeconds, transform, 1, list);
  }
}

}  // namespace engine
