// The visible effects of buffs and debuffs: auras, flames, and signs over the heads of units. Also the ice of
// a retired skill.
#include "content/buildings/Blocks.h"
#include "content/skills/SkillTemplates.h"
#include "content/units/Shots.h"
#include "game/skills/Buffs.h"
#include "game/skills/catalogue/ArrowBuffs.h"
#include "game/skills/catalogue/HeroBuffs.h"
#include "game/skills/catalogue/RetiredSkills.h"
#include "game/skills/catalogue/StatBuffs.h"
#include "game/skills/catalogue/TeamBuffs.h"

namespace content {
namespace {

using namespace engine;

constexpr float kSignHeight = 3.45f;  // above the hit point bars, also those of riders

// ---- Signs over the heads of units with a buff or a debuff

Shape Chevrons(int count, Colour colour) {
  constexpr glm::vec2 kChevron[] = {{0, 0.2f},  {-0.34f, -0.06f}, {-0.34f, -0.22f},
                                    {0, 0.02f}, {0.34f, -0.22f},  {0.34f, -0.06f}};
  Shape sign;
  for (int i = 0; i < count; ++i)
    sign += PolygonWithRim(kChevron, colour)
                .Move({0, 0.27f * (static_cast<float>(i) - 0.5f * static_cast<float>(count - 1)), 0});
  return sign;
}
Shape TwoChevrons(Colour colour) { return Chevrons(2, colour); }
Shape ThreeChevrons(Colour colour) { return Chevrons(3, colour); }
// Two swords crossed.
Shape Blades(Colour colour) {
  constexpr glm::vec2 kBlade[] = {
      {0, 0.62f}, {-0.09f, 0.48f}, {-0.09f, -0.14f}, {0.09f, -0.14f}, {0.09f, 0.48f}};
  constexpr glm::vec2 kGuard[] = {{-0.2f, -0.24f}, {0.2f, -0.24f}, {0.2f, -0.14f}, {-0.2f, -0.14f}};
  constexpr glm::vec2 kGrip[] = {{-0.05f, -0.46f}, {0.05f, -0.46f}, {0.05f, -0.24f}, {-0.05f, -0.24f}};
  const Shape sword = PolygonWithRim(kBlade, colour.Lighter(0.35f)) + PolygonWithRim(kGuard, colour) +
                      PolygonWithRim(kGrip, colour);
  return Shape(sword).Turn({0, 0, 42}) + Shape(sword).Turn({0, 0, -42}).Move({0, 0, 0.08f});
}
// Grey and smaller, as it is shown over whole crowds.
Shape BrokenArmor(Colour) { return BrokenShieldEmblem(Colour(0xb4c2d8)).Scale(0.8f); }

// A ring at the feet, light that rises from it, and a sign over the head.
const Template* Aura(std::string_view name, Colour colour, std::function<Shape(Colour)> sign,
                     float size = 1) {
  return MakeEffectTemplate({.name = name,
                             .emitters = {{.shape = ParticleShape::Spot,
                                           .from = colour.Lighter(0.3f),
                                           .to = colour.WithAlpha(0),
                                           .sizeFrom = 0.16f * size,
                                           .sizeTo = 0.05f,
                                           .rate = 9,
                                           .emitSeconds = 0,  // runs until it is stopped
                                           .life = 0.9f,
                                           .speed = 1.5f,
                                           .spread = 4,
                                           .acceleration = {0, 0.6f, 0},
                                           .radius = 0.6f * size,
                                           .velocityStretch = 0.12f}},
                             .shape =
                                 [=] {
                                   return Ring(0.68f * size, 0.07f, 12)
                                       .Scale({1, 0.4f, 1})
                                       .Move({0, 0.08f, 0})
                                       .Paint(colour)
                                       .Glow(1);
                                 },
                             .billboard = [=] { return sign(colour); },
                             .billboardHeight = kSignHeight});
}

// Marks the skill's caster: a pillar of light for some seconds.
const Template* Pillar(std::string_view name, float seconds) {
  constexpr Colour kLight{0xffe9a0};
  constexpr float kRiseSeconds = 0.8f;
  return MakeEffectTemplate({.name = name,
                             .emitters = {{.shape = ParticleShape::Wave,
                                           .from = kLight,
                                           .to = kLight.WithAlpha(0),
                                           .sizeFrom = 0.5f,
                                           .sizeTo = 2.2f,
                                           .burst = 1,
                                           .life = 0.7f,
                                           .speed = 0,
                                           .acceleration = {0, 0, 0},
                                           .height = 0.1f},
                                          {.shape = ParticleShape::Star,
                                           .from = kLight,
                                           .to = kLight.WithAlpha(0),
                                           .sizeFrom = 0.4f,
                                           .sizeTo = 0.1f,
                                           .rate = 34,
                                           .emitSeconds = seconds - kRiseSeconds,
                                           .life = kRiseSeconds,
                                           .speed = 5,
                                           .spread = 5,
                                           .acceleration = {0, 0, 0},
                                           .radius = 0.6f,
                                           .velocityStretch = 0.06f}}});
}

const Template* Flames(std::string_view name, Colour bright, Colour deep, float radius, float size) {
  return MakeEffectTemplate(
      {.name = name,
       .emitters = {{.shape = ParticleShape::Flame,
                     .from = bright.WithAlpha(0.85f),
                     .to = deep.WithAlpha(0),
                     .sizeFrom = 0.3f * size,
                     .sizeTo = 0.12f * size,
                     .rate = 34,
                     .emitSeconds = 0,
                     .life = 0.6f,
                     .speed = 1.5f,
                     .spread = 12,
                     .acceleration = {0, 1.5f, 0},
                     .radius = radius,
                     .height = 0.5f,
                     .velocityStretch = 0.25f,
                     .isAdditive = false}},
       .shape = [=] {
         return Ring(radius + 0.3f, 0.09f, 20).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}).Paint(bright).Glow(1);
       }});
}

// Spikes all around the hero.
Shape Thorns() {
  Shape thorns;
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 8; ++i)
      thorns += Cone(0.1f, 0.75f, 4)
                    .Turn({row == 2 ? 55.0f : 82.0f, 0, 0})
                    .Move({0, 0.5f + 0.55f * static_cast<float>(row), 0.42f})
                    .Turn({0, 45.0f * static_cast<float>(i) + 22.5f * static_cast<float>(row % 2), 0});
  return thorns.Paint(Colour(0x9ae04a)).Glow(0.5f);
}

Shape ExclamationMark() {
  constexpr Colour kRage{0xff4a3a};
  constexpr glm::vec2 kStroke[] = {{-0.07f, -0.14f}, {0.07f, -0.14f}, {0.16f, 0.5f}, {-0.16f, 0.5f}};
  constexpr glm::vec2 kDot[] = {{0, -0.5f}, {0.12f, -0.38f}, {0, -0.26f}, {-0.12f, -0.38f}};
  return PolygonWithRim(kStroke, kRage) + PolygonWithRim(kDot, kRage);
}

void InstallTeamBuffs() {
  using Templates = drask::TeamBuffTemplates;
  Templates::Speed = Aura("speed up", Colour(0x6ae4ff), TwoChevrons);
  Templates::Damage = Aura("damage up", Colour(0xff6a3a), Blades);
  Templates::Fury = Aura("fury", Colour(0xffd040), ThreeChevrons);
  Templates::Armor = Aura("armor up", Colour(0xffc83a), ShieldEmblem);
}

void InstallHeroBuffs() {
  using Templates = drask::HeroBuffTemplates;
  Templates::SuperPower = Flames("super power", Colour(0xffe070), Colour(0xff7a20), 0.6f, 1.2f);
  Templates::DevilSword = Flames("devil sword", Colour(0xff4a4a), Colour(0x700040), 0.5f, 1);
  Templates::ThornArmor = MakeEffectTemplate({.name = "thorn armor", .shape = Thorns});
  Templates::Taunted =
      MakeEffectTemplate({.name = "taunted", .billboard = ExclamationMark, .billboardHeight = kSignHeight});
  Templates::Taunt = MakeEffectTemplate({.name = "taunt",
                                         .emitters = {{.shape = ParticleShape::Wave,
                                                       .from = Colour(0xff6a4a, 0.8f),
                                                       .to = Colour(0xff3a2a, 0),
                                                       .sizeFrom = 0.05f,
                                                       .sizeTo = 0.6f,
                                                       .burst = 1,
                                                       .rate = 5,
                                                       .emitSeconds = 0.5f,
                                                       .life = 0.6f,
                                                       .speed = 0,
                                                       .acceleration = {0, 0, 0},
                                                       .height = 0.03f}}});
  Templates::Demonic = Aura("demonic", Colour(0xb04aff), Blades, 0.8f);
  Templates::DemonicArrow = ShotTemplate(PlayerShot::Demonic);
}

void InstallStatAndArrowBuffs() {
  using S = drask::StatBuffTemplates;
  S::FastBow = Aura("fast bow", Colour(0x6ae4ff), TwoChevrons);
  S::AsEffects = Aura("attack speed up", Colour(0x9affd0), ThreeChevrons);
  S::ArmorBreakCasterEffect = Pillar("armor break caster", 3);
  S::BrokenArmor = Aura("no armor", Colour(0xffa04a), BrokenArmor);
  S::ArcherDamageUpAura = Aura("hard arrow", Colour(0xff6a3a), Blades);

  using A = drask::ArrowBuffTemplates;
  A::Burst = Aura("bursting arrows", Colour(0xffa030), Blades);
  A::Phoenix = Flames("phoenix", Colour(0xffb040), Colour(0xff3010), 0.5f, 0.9f);
  A::Power = Aura("power", Colour(0xff5a8a), Blades);
  A::SplashArrow = ShotTemplate(PlayerShot::BurstingBolt);
  A::SplashArrow2 = A::SplashArrow3 = A::SplashArrow4 = ShotTemplate(PlayerShot::BurstingArrow);
  A::PheonixArrow = ShotTemplate(PlayerShot::GreatPhoenix);
  A::PowerArrow = ShotTemplate(PlayerShot::PowerArrow);
}

void InstallRetiredSkillTemplates() {
  using Templates = drask::RetiredSkillTemplates;
  Templates::IceGround =
      MakeEffectTemplate({.name = "ice ground",
                          .emitters = {{.shape = ParticleShape::Star,
                                        .from = Colour(0xe8fbff),
                                        .to = Colour(0x9ae4ff, 0),
                                        .sizeFrom = 0.03f,
                                        .sizeTo = 0.01f,
                                        .rate = 24,
                                        .emitSeconds = 0,
                                        .life = 1.2f,
                                        .speed = 0.06f,
                                        .spread = 30,
                                        .acceleration = {0, 0.03f, 0},
                                        .radius = 0.9f}},
                          .shape = [] { return CrackedGround(Colour(0x9ad8f8), Colour(0xf4fcff), 0.35f); }});
}

}  // namespace

void InstallBuffTemplates() {
  drask::BuffTemplates::Caster = Pillar("caster", 2);
  InstallTeamBuffs();
  InstallHeroBuffs();
  InstallStatAndArrowBuffs();
  InstallRetiredSkillTemplates();
}

}  // namespace content
