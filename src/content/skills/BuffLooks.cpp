#include "content/buildings/Blocks.h"
#include "content/skills/SkillLooks.h"
#include "content/units/Shots.h"
#include "game/skills/Buffs.h"
#include "game/skills/catalogue/ArrowBuffs.h"
#include "game/skills/catalogue/HeroBuffs.h"
#include "game/skills/catalogue/OlderSkills.h"
#include "game/skills/catalogue/StatBuffs.h"
#include "game/skills/catalogue/TeamBuffs.h"

namespace content {
namespace {

using namespace engine;

constexpr float kOverhead = 2.6f;  // above riders too

// ---- Signs over the heads of the strengthened: what they got is seen from every side

Shape Arrowheads(int count) {
  Shape sign;
  for (int i = 0; i < count; ++i) sign += Cone(0.26f, 0.3f, 4).Move({0, 0.3f * static_cast<float>(i), 0});
  return sign;
}
// Two swords crossed.
Shape Blades() {
  const Shape sword =
      Box({0.13f, 0.62f, 0.09f}).Move({0, 0.3f, 0}) + Cone(0.09f, 0.24f, 4).Move({0, 0.61f, 0}) +
      Box({0.28f, 0.08f, 0.12f}).Move({0, -0.03f, 0}) + Box({0.09f, 0.24f, 0.1f}).Move({0, -0.17f, 0});
  return (Shape(sword).Turn({0, 0, 40}).Move({0.27f, 0, 0}) +
          Shape(sword).Turn({0, 0, -40}).Move({-0.27f, 0, 0}))
      .Turn({0, -40, 0})
      .Move({0, 0.25f, 0});
}
// In two halves that fall apart.
Shape BrokenShield() {
  constexpr glm::vec2 kHalf[] = {{0, -0.4f},     {0.08f, -0.1f},  {-0.05f, 0.08f},
                                 {0.04f, 0.34f}, {-0.32f, 0.34f}, {-0.32f, 0}};
  const Shape half = Plate(kHalf, 0.12f);
  const Shape left = Shape(half).Turn({0, 0, 16}).Move({-0.13f, 0, 0});
  return (left + Shape(left).Turn({0, 180, 0})).Turn({0, -40, 0}).Move({0, 0.3f, 0});
}
Shape Shield() {
  constexpr glm::vec2 kOutline[] = {
      {0, -0.34f}, {0.28f, -0.02f}, {0.28f, 0.3f}, {-0.28f, 0.3f}, {-0.28f, -0.02f}};
  const Shape plate = Plate(kOutline, 0.1f).Move({0, 0.3f, 0});
  return plate + Shape(plate).Turn({0, 90, 0});
}

// A ring at the feet, light that rises from it, and a sign over the head.
const Template* Aura(std::string_view name, Colour colour, std::function<Shape()> sign, float size = 1) {
  return MakeLook({.name = name,
                   .emitters = {{.shape = ParticleShape::Spot,
                                 .from = colour.Lighter(0.3f),
                                 .to = colour.WithAlpha(0),
                                 .sizeFrom = 0.16f * size,
                                 .sizeTo = 0.05f,
                                 .rate = 9,
                                 .seconds = 0,
                                 .life = 0.9f,
                                 .speed = 1.5f,
                                 .spread = 4,
                                 .pull = {0, 0.6f, 0},
                                 .radius = 0.6f * size,
                                 .streak = 0.12f}},
                   .shape = [=] {
                     Shape shape = Ring(0.68f * size, 0.07f, 18).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0});
                     if (sign) shape += sign().Move({0, kOverhead, 0});
                     return shape.Paint(colour).Glow(1);
                   }});
}

// Who has called it: a pillar of light.
const Template* Pillar() {
  constexpr Colour kLight{0xffe9a0};
  return MakeLook({.name = "caster",
                   .emitters = {{.shape = ParticleShape::Wave,
                                 .from = kLight,
                                 .to = kLight.WithAlpha(0),
                                 .sizeFrom = 0.5f,
                                 .sizeTo = 2.2f,
                                 .burst = 1,
                                 .life = 0.7f,
                                 .speed = 0,
                                 .pull = {0, 0, 0},
                                 .height = 0.1f},
                                {.shape = ParticleShape::Star,
                                 .from = kLight,
                                 .to = kLight.WithAlpha(0),
                                 .sizeFrom = 0.4f,
                                 .sizeTo = 0.1f,
                                 .rate = 34,
                                 .seconds = 1.2f,
                                 .life = 0.8f,
                                 .speed = 5,
                                 .spread = 5,
                                 .pull = {0, 0, 0},
                                 .radius = 0.6f,
                                 .streak = 0.06f}}});
}

const Template* Flames(std::string_view name, Colour bright, Colour deep, float radius, float size) {
  return MakeLook(
      {.name = name,
       .emitters = {{.shape = ParticleShape::Flame,
                     .from = bright.WithAlpha(0.85f),
                     .to = deep.WithAlpha(0),
                     .sizeFrom = 0.3f * size,
                     .sizeTo = 0.12f * size,
                     .rate = 34,
                     .seconds = 0,
                     .life = 0.6f,
                     .speed = 1.5f,
                     .spread = 12,
                     .pull = {0, 1.5f, 0},
                     .radius = radius,
                     .height = 0.5f,
                     .streak = 0.25f,
                     .adds = false}},
       .shape = [=] {
         return Ring(radius + 0.3f, 0.09f, 20).Scale({1, 0.4f, 1}).Move({0, 0.08f, 0}).Paint(bright).Glow(1);
       }});
}

// Spikes all around him.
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

// An exclamation mark.
Shape Outcry() {
  return (Cone(0.2f, 0.75f, 6).Turn({180, 0, 0}).Move({0, 1.1f, 0}) + Ball(0.15f, 6, 4).Move({0, 0.12f, 0}))
      .Move({0, kOverhead + 0.9f, 0})
      .Paint(Colour(0xff3a3a))
      .Glow(1);
}

void InstallTeamBuffs() {
  using L = drask::TeamBuffLooks;
  L::Speed = Aura("speed up", Colour(0x6ae4ff), [] { return Arrowheads(2); });
  L::Damage = Aura("damage up", Colour(0xff6a3a), Blades);
  L::Fury = Aura("fury", Colour(0xffd040), [] { return Arrowheads(3); });
  L::Armor = Aura("armor up", Colour(0xffc83a), Shield);
}

void InstallHeroBuffs() {
  using L = drask::HeroBuffLooks;
  L::SuperPower = Flames("super power", Colour(0xffe070), Colour(0xff7a20), 0.6f, 1.2f);
  L::DevilSword = Flames("devil sword", Colour(0xff4a4a), Colour(0x700040), 0.5f, 1);
  L::ThornArmor = MakeLook({.name = "thorn armor", .shape = Thorns});
  L::Taunted = MakeLook({.name = "taunted", .shape = Outcry});
  L::Taunt = MakeLook({.name = "taunt",
                       .emitters = {{.shape = ParticleShape::Wave,
                                     .from = Colour(0xff6a4a, 0.8f),
                                     .to = Colour(0xff3a2a, 0),
                                     .sizeFrom = 0.05f,
                                     .sizeTo = 0.6f,
                                     .burst = 1,
                                     .rate = 5,
                                     .seconds = 0.5f,
                                     .life = 0.6f,
                                     .speed = 0,
                                     .pull = {0, 0, 0},
                                     .height = 0.03f}}});
  L::Demonic = Aura(
      "demonic", Colour(0xb04aff), [] { return Arrowheads(1); }, 0.8f);
  L::DemonicArrow = ShotTemplate(ShotKind::Demonic);
}

void InstallBowBuffs() {
  using S = drask::StatBuffLooks;
  S::FastBow = Aura("fast bow", Colour(0x6ae4ff), [] { return Arrowheads(2); });
  S::AsEffects = Aura("faster still", Colour(0x9affd0), [] { return Arrowheads(3); });
  S::BrokenArmor = Aura("no armor", Colour(0xffa04a), BrokenShield);
  S::HardArrow = Aura("hard arrow", Colour(0xff6a3a), Blades);

  using A = drask::ArrowBuffLooks;
  A::Burst = Aura("bursting arrows", Colour(0xffa030), Blades);
  A::Phoenix = Flames("phoenix", Colour(0xffb040), Colour(0xff3010), 0.5f, 0.9f);
  A::Power = Aura("power", Colour(0xff5a8a), Blades);
  A::SplashArrow = ShotTemplate(ShotKind::BurstingBolt);
  A::SplashArrow2 = A::SplashArrow3 = A::SplashArrow4 = ShotTemplate(ShotKind::BurstingArrow);
  A::PheonixArrow = ShotTemplate(ShotKind::GreatPhoenix);
  A::PowerArrow = ShotTemplate(ShotKind::PowerArrow);
}

void InstallOlderLooks() {
  using L = drask::OlderSkillLooks;
  L::IceGround = MakeLook({.name = "ice ground",
                           .emitters = {{.shape = ParticleShape::Star,
                                         .from = Colour(0xe8fbff),
                                         .to = Colour(0x9ae4ff, 0),
                                         .sizeFrom = 0.03f,
                                         .sizeTo = 0.01f,
                                         .rate = 24,
                                         .seconds = 0,
                                         .life = 1.2f,
                                         .speed = 0.06f,
                                         .spread = 30,
                                         .pull = {0, 0.03f, 0},
                                         .radius = 0.9f}},
                           .shape = [] { return Floes(Colour(0xbcecff)).Glow(0.3f); }});
}

}  // namespace

void InstallBuffLooks() {
  drask::BuffLooks::Caster = Pillar();
  InstallTeamBuffs();
  InstallHeroBuffs();
  InstallBowBuffs();
  InstallOlderLooks();
}

}  // namespace content
