#include "content/units/UnitEffects.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Portal.h"
#include "content/skills/SkillTemplates.h"
#include "content/units/TintedEffects.h"
#include "engine/look/Particles.h"
#include "game/battle/blows/HitEffects.h"
#include "game/battle/units/DespawnAfter.h"
#include "game/core/EffectTemplates.h"
#include "game/core/Effects.h"

namespace content {
namespace {

using namespace engine;
using drask::EffectTemplates;

constexpr float kUntilRemoved = 0;  // in place of seconds: other code removes the effect

Template MakeEffect(const ParticleEffect& effect, float seconds) {
  return {std::string(effect.name), [&effect, seconds](Object& o) {
            o.Add<Particles>(effect);
            if (seconds > 0) o.Add<drask::DespawnAfter>(seconds);
          }};
}

const ParticleEffect kHeal{"heal",
                           {{.shape = ParticleShape::Star,
                             .from = Colour(0xb8ffb0),
                             .to = Colour(0x40d060, 0),
                             .sizeFrom = 0.25f,
                             .sizeTo = 0.1f,
                             .burst = 8,
                             .rate = 10,
                             .emitSeconds = 0.5f,
                             .life = 0.8f,
                             .speed = 1.6f,
                             .spread = 20,
                             .acceleration = {0, 0.5f, 0},
                             .radius = 0.5f,
                             .height = 0.4f},
                            {.shape = ParticleShape::Wave,
                             .from = Colour(0x80ff90, 0.8f),
                             .to = Colour(0x40d060, 0),
                             .sizeFrom = 0.4f,
                             .sizeTo = 1.6f,
                             .burst = 1,
                             .life = 0.5f,
                             .speed = 0,
                             .height = 0.2f}}};
const ParticleEffect kHpSteal{"steal hp",
                              {{.shape = ParticleShape::Spot,
                                .from = Colour(0xff6a6a),
                                .to = Colour(0xc02040, 0),
                                .sizeFrom = 0.2f,
                                .sizeTo = 0.05f,
                                .burst = 6,
                                .life = 0.6f,
                                .speed = 1.2f,
                                .spread = 60,
                                .acceleration = {0, 1, 0},
                                .radius = 0.3f}}};
const ParticleEffect kStun{"stun",
                           {{.shape = ParticleShape::Star,
                             .from = Colour(0xffe45c),
                             .to = Colour(0xffb030, 0),
                             .sizeFrom = 0.28f,
                             .sizeTo = 0.18f,
                             .rate = 9,
                             .emitSeconds = kUntilRemoved,
                             .life = 0.7f,
                             .speed = 0.7f,
                             .spread = 90,
                             .acceleration = {0, 0, 0},
                             .radius = 0.45f}}};
const ParticleEffect kPoison{"poison",
                             {{.shape = ParticleShape::Ring,
                               .from = Colour(0xa8e04a, 0.9f),
                               .to = Colour(0x5a9a20, 0),
                               .sizeFrom = 0.12f,
                               .sizeTo = 0.3f,
                               .rate = 7,
                               .emitSeconds = kUntilRemoved,
                               .life = 0.9f,
                               .speed = 0.9f,
                               .spread = 25,
                               .acceleration = {0, 0.4f, 0},
                               .radius = 0.4f,
                               .height = 0.9f,
                               .isAdditive = false}}};
const ParticleEffect kDebris{"debris",
                             {{.shape = ParticleShape::Puff,
                               .from = Colour(0xcfc3a8, 0.85f),
                               .to = Colour(0x9a8f78, 0),
                               .sizeFrom = 0.8f,
                               .sizeTo = 7,
                               .burst = 14,
                               .rate = 10,
                               .emitSeconds = 3,
                               .life = 2.4f,
                               .speed = 3,
                               .spread = 80,
                               .acceleration = {0, 0.6f, 0},
                               .drag = 1,
                               .radius = 8,
                               .isAdditive = false},
                              {.shape = ParticleShape::Shard,
                               .from = Colour(0x8f8470),
                               .to = Colour(0x8f8470, 0),
                               .sizeFrom = 0.28f,
                               .sizeTo = 0.2f,
                               .burst = 50,
                               .life = 1.6f,
                               .speed = 9,
                               .spread = 50,
                               .acceleration = {0, -12, 0},
                               .radius = 6,
                               .velocityStretch = 0.03f,
                               .isAdditive = false}}};

// A shorter effect than kDebris, for falling buildings and landing dragons: its particles are gone when
// ShowEffect removes it, after kEffectSeconds.
const ParticleEffect kSettlingDust = [] {
  ParticleEffect dust = kDebris;
  dust.name = "settling dust";
  Emitter& puffs = dust.emitters.front();
  puffs.burst = 0;
  puffs.rate = 60;
  puffs.emitSeconds = 0.4f;
  puffs.life = 1.6f;
  return dust;
}();

// A weapon hits a unit: a short white star and a few sparks.
const ParticleEffect kBodyHit{"blow",
                              {{.shape = ParticleShape::Star,
                                .from = Colour(0xfffbe8),
                                .to = Colour(0xffd070, 0),
                                .sizeFrom = 0.75f,
                                .sizeTo = 0.35f,
                                .burst = 1,
                                .life = 0.16f,
                                .speed = 0,
                                .acceleration = {0, 0, 0}},
                               {.shape = ParticleShape::Shard,
                                .from = Colour(0xfff0b0),
                                .to = Colour(0xff9a40, 0),
                                .sizeFrom = 0.09f,
                                .sizeTo = 0.03f,
                                .burst = 6,
                                .life = 0.32f,
                                .speed = 5.5f,
                                .spread = 100,
                                .acceleration = {0, -12, 0},
                                .velocityStretch = 0.03f}}};
const ParticleEffect kChips{"chips of the wall",
                            {{.shape = ParticleShape::Shard,
                              .from = Colour(0xc8b898),
                              .to = Colour(0x8f8470, 0.2f),
                              .sizeFrom = 0.14f,
                              .sizeTo = 0.08f,
                              .burst = 6,
                              .life = 0.55f,
                              .speed = 4,
                              .spread = 80,
                              .acceleration = {0, -12, 0},
                              .isAdditive = false},
                             {.shape = ParticleShape::Puff,
                              .from = Colour(0xe0d4bc, 0.7f),
                              .to = Colour(0xc8bca4, 0),
                              .sizeFrom = 0.2f,
                              .sizeTo = 0.6f,
                              .burst = 2,
                              .life = 0.5f,
                              .speed = 0.8f,
                              .acceleration = {0, 0.6f, 0},
                              .isAdditive = false}}};

// A unit has died: dust when its body hits the ground, and a puff when it vanishes. Delays in seconds.
constexpr float kLandingDelay = 0.5f, kVanishingDelay = 1.25f;
const ParticleEffect kFall{"fall",
                           {{.shape = ParticleShape::Puff,
                             .from = Colour(0xd8c8a4, 0.75f),
                             .to = Colour(0xd8c8a4, 0),
                             .sizeFrom = 0.2f,
                             .sizeTo = 0.55f,
                             .burst = 6,
                             .delay = kLandingDelay,
                             .life = 0.5f,
                             .speed = 2.4f,
                             .spread = 88,
                             .acceleration = {0, 0.4f, 0},
                             .drag = 4,
                             .radius = 0.5f,
                             .height = 0.15f,
                             .isAdditive = false},
                            {.shape = ParticleShape::Puff,
                             .from = Colour(0xf4ecff, 0.95f),
                             .to = Colour(0x9a80c8, 0),
                             .sizeFrom = 0.45f,
                             .sizeTo = 0.8f,
                             .burst = 7,
                             .delay = kVanishingDelay,
                             .life = 0.55f,
                             .speed = 2.2f,
                             .spread = 90,
                             .acceleration = {0, 1.6f, 0},
                             .drag = 3,
                             .radius = 0.35f,
                             .height = 0.4f,
                             .isAdditive = false}}};

// A large enemy strikes the ground: earth flies up, and dust spreads in a ring from its feet.
const ParticleEffect kQuake{"quake",
                            {{.shape = ParticleShape::Puff,
                              .from = Colour(0xf0dcb0, 0.95f),
                              .to = Colour(0xb8a078, 0),
                              .sizeFrom = 0.6f,
                              .sizeTo = 1.5f,
                              .burst = 34,
                              .life = 0.8f,
                              .speed = 15,
                              .spread = 90,
                              .acceleration = {0, 0.5f, 0},
                              .drag = 2.6f,
                              .radius = 0.8f,
                              .height = 0.3f,
                              .isAdditive = false},
                             {.shape = ParticleShape::Shard,
                              .from = Colour(0x8a6a48),
                              .to = Colour(0x6a5038, 0.5f),
                              .sizeFrom = 0.2f,
                              .sizeTo = 0.15f,
                              .burst = 36,
                              .life = 1.1f,
                              .speed = 11,
                              .spread = 50,
                              .acceleration = {0, -20, 0},
                              .radius = 3,
                              .velocityStretch = 0.02f,
                              .isAdditive = false},
                             {.shape = ParticleShape::Spot,
                              .from = Colour(0xffd080, 0.9f),
                              .to = Colour(0xff8030, 0),
                              .sizeFrom = 3,
                              .sizeTo = 6,
                              .burst = 1,
                              .life = 0.25f,
                              .speed = 0,
                              .acceleration = {0, 0, 0},
                              .height = 0.5f}}};

// Ice for a unit with a height of 1. EnemyMoveController::Freeze makes it larger.
const Template kIceBlock{"frozen", [](Object& o) {
                           o.Add<Model>(MeshLibrary::Declare("frozen", [] {
                              Shape ice;
                              for (int i = 0; i < 5; ++i)
                                ice += Crystal(Colour(0xa8e6ff), 0.7f + 0.12f * static_cast<float>(i % 3))
                                           .Turn({12, 0, 0})
                                           .Move({0, 0, 0.22f})
                                           .Turn({0, static_cast<float>(i) * 72, 0});
                              return ice;
                            })).appearance.tint = Colour(0xd8f6ff);
                         }};
const Template kBrokenArmor{
    "broken armor", [](Object& o) {
      o.Add<Billboard>(MeshLibrary::Declare("broken armor",
                                            [] { return BrokenShieldEmblem(Colour(0xb4c2d8)).Scale(0.8f); }),
                       /*isMoving=*/true);
    }};

// A portal that opens for a moment where Drask appear in the town. The camera sees it behind them.
const Template kArrivalPortal{
    "SpawnDraskEff", [](Object& o) {
      o.SetLocalScale(1.3f);
      Object& portal = o.AddChild("Portal");
      portal.SetLocalPosition({-2.3f, 0, 0});
      portal.SetLocalRotation(glm::angleAxis(glm::half_pi<float>(), glm::vec3(0, 1, 0)));
      BuildPortal(portal);
      portal.Add<GrowAndFade>(/*growSeconds=*/0.4f, drask::kEffectSeconds, /*angularSpeed=*/0.0f);
    }};

}  // namespace

void InstallUnitEffects() {
  static const Template heal = MakeEffect(kHeal, 1.4f), hpSteal = MakeEffect(kHpSteal, 0.8f),
                        stun = MakeEffect(kStun, kUntilRemoved), poison = MakeEffect(kPoison, kUntilRemoved),
                        debris = MakeEffect(kDebris, kUntilRemoved),
                        settlingDust = MakeEffect(kSettlingDust, kUntilRemoved);
  drask::HitEffects::bodyHit = &kBodyHit;
  drask::HitEffects::wallHit = &kChips;
  drask::HitEffects::fall = &kFall;
  drask::HitEffects::quake = &kQuake;
  EffectTemplates::HealEffect = &heal;
  EffectTemplates::stealHpEffect = &hpSteal;
  EffectTemplates::StunParticle = &stun;
  EffectTemplates::PoisonEffect = &poison;
  EffectTemplates::DebrisEffect = &debris;
  EffectTemplates::DebrisEffect2 = &settlingDust;
  EffectTemplates::CoinEffects = &LootEffect(Colour(0x5cc8f8));
  EffectTemplates::FrozenEffect = &kIceBlock;
  EffectTemplates::DeArmorEffect = &kBrokenArmor;
  EffectTemplates::SpawnDraskEff = &kArrivalPortal;
}

}  // namespace content
