/*
 * AddCastleSmoke gives the castle's model one child object with particles per table row, and one
 * CastleSmoke component that keeps pointers to them all. In each frame the component compares the
 * castle's hit points and level with the limits of every source, and starts or stops only those
 * whose state changes. The sources for the small and for the large castle all exist from the
 * start, so the change at level 16 needs no rebuilding here.
 */
#include "content/castle/CastleSmoke.h"

#include "content/castle/CastleShape.h"
#include "engine/look/Particles.h"
#include "game/castle/CastleManager.h"
#include "game/core/PlayerProgress.h"

namespace content {
namespace {

using namespace engine;

const ParticleEffect kSmoke{"castle smoke",
                            {{.shape = ParticleShape::Puff,
                              .from = Colour(0x3c3840, 0.6f),
                              .to = Colour(0x77727a, 0),
                              .sizeFrom = 0.8f,
                              .sizeTo = 3.4f,
                              .rate = 5,
                              .emitSeconds = 0,  // runs until it is stopped
                              .life = 3.2f,
                              .speed = 2.2f,
                              .spread = 16,
                              .acceleration = {0.5f, 0.5f, 0},
                              .radius = 0.6f,
                              .isAdditive = false}}};
const ParticleEffect kFire{"castle fire",
                           {{.shape = ParticleShape::Flame,
                             .from = Colour(0xffb040, 0.9f),
                             .to = Colour(0xe0401c, 0),
                             .sizeFrom = 0.6f,
                             .sizeTo = 0.25f,
                             .rate = 22,
                             .emitSeconds = 0,
                             .life = 0.7f,
                             .speed = 2.2f,
                             .spread = 12,
                             .acceleration = {0, 1.5f, 0},
                             .radius = 0.9f,
                             .height = 0.6f,
                             .velocityStretch = 0.3f,
                             .isAdditive = false}}};

// Shows the smoke or fire of each source while the castle has less than `maxHpFraction` of its hit points. A
// small castle, of a low level, has other sources than a large one.
class CastleSmoke : public Component {
 public:
  struct Source {
    // Belongs to a child object of the castle's model, not to this component, so it must exist as
    // long as OnFrame runs.
    Particles* particles;
    float maxHpFraction;
    bool isSmallCastle;
    // What was last asked of the particles. It starts as false to agree with playsOnEnable being
    // off; if the two differed, OnFrame would see no change to make.
    bool isOn = false;
  };
  std::vector<Source> sources;

  void OnFrame() override {
    const auto& castle = *drask::CastleManager::Instance()->hmController;
    // Converting before dividing keeps the fraction; whole numbers would give 0 for any damaged
    // castle. The minimum of 1 prevents a division by zero while maxHp is 0.
    const float hpFraction =
        static_cast<float>(castle.currentHp) / static_cast<float>(std::max<uint64_t>(castle.maxHp, 1));
    const bool isSmallCastle = drask::PlayerProgress::Instance().castleLevel < kFirstTowersLevel;
    for (Source& source : sources) {
      // The limit itself is excluded. At 35 percent a large castle shows the smoke of 0.6 and 0.45
      // and the fire of 0.4, but not the smoke of 0.3 or the fire of 0.25.
      const bool isOn = hpFraction < source.maxHpFraction && source.isSmallCastle == isSmallCastle;
      if (isOn == source.isOn) continue;
      source.isOn = isOn;
      if (isOn) source.particles->Play();
      else source.particles->Stop();
    }
  }
};

}  // namespace

void AddCastleSmoke(Object& castleModel) {
  struct Row {
    glm::vec3 position;
    const ParticleEffect* effect;
    float maxHpFraction;
    bool isSmallCastle = false;
  };
  // The small castle burns on the roof of the house behind its heroes.
  constexpr glm::vec3 kRoof{1, 6.8f, -8.8f}, kGable{-1.2f, 6.4f, -9.4f};
  const Row rows[] = {{kRoof, &kSmoke, 0.6f, true},
                      {kGable, &kSmoke, 0.45f, true},
                      {kRoof, &kFire, 0.4f, true},
                      {kGable, &kFire, 0.25f, true},
                      // A large castle burns at the towers and on the main building.
                      {{7.5f, 5.4f, -3}, &kSmoke, 0.6f},
                      {{-9, 5.4f, -3}, &kSmoke, 0.45f},
                      {{3, 9, -9}, &kSmoke, 0.3f},
                      {{7.5f, 5.2f, -3}, &kFire, 0.4f},
                      {{-9, 5.2f, -3}, &kFire, 0.25f}};
  auto& smoke = castleModel.Add<CastleSmoke>();
  for (const Row& row : rows) {
    Object& source = castleModel.AddChild("Smoke");
    source.SetLocalPosition(row.position);
    auto& particles = source.Add<Particles>(*row.effect);
    particles.playsOnEnable = false;
    smoke.sources.push_back({&particles, row.maxHpFraction, row.isSmallCastle});
  }
}

}  // namespace content
