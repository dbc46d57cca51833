#include "content/figures/Costume.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kWood{0x7a5230}, kDarkWood{0x4f3522}, kBladeSteel{0xc9d2da}, kIron{0x6d7681},
    kBowString{0xece4d0};

Shape Shaft(float length, float belowGrip, float radius, Colour colour) {
  return Cylinder(radius, length, 5).Move({0, -belowGrip, 0}).Paint(colour);
}

// Grip at the origin, blade along +y, its width along z.
Shape Blade(float length, float width, Colour colour, Colour trim) {
  const float halfWidth = width / 2;
  const glm::vec2 outline[] = {{0, 0.12f},
                               {halfWidth, 0.12f},
                               {halfWidth * 0.9f, length * 0.8f},
                               {0, length},
                               {-halfWidth * 0.9f, length * 0.8f},
                               {-halfWidth, 0.12f}};
  Shape blade = Plate(outline, 0.05f).Turn({0, 90, 0}).Paint(colour);
  blade += Box({0.06f, 0.06f, width * 2.4f}).Move({0, 0.08f, 0}).Paint(trim);
  blade += Cylinder(0.03f, 0.2f, 5).Move({0, -0.12f, 0}).Paint(kDarkWood);
  blade += Ball(0.045f, 5, 3).Move({0, -0.14f, 0}).Paint(trim);
  return blade;
}

Shape AxeHead(float size, Colour colour) {
  const glm::vec2 outline[] = {{0, 0},    {0.1f, -0.05f}, {0.34f, -0.24f},
                               {0.4f, 0}, {0.34f, 0.24f}, {0.1f, 0.05f}};
  return Plate(outline, 0.06f).Turn({0, -90, 0}).Scale(size).Paint(colour);
}

Shape Bow(float size, Colour colour, Colour trim) {
  Shape bow;
  const glm::vec2 bends[] = {{-0.16f, -0.62f}, {0.08f, -0.36f}, {0.12f, 0}, {0.08f, 0.36f}, {-0.16f, 0.62f}};
  for (int i = 0; i < 4; ++i) {
    const glm::vec2 from = bends[i], segment = bends[i + 1] - from;
    const float angle = glm::degrees(std::atan2(segment.x, segment.y));
    bow += Box({0.055f, glm::length(segment), 0.07f})
               .Turn({angle, 0, 0})
               .Move({0, from.y, from.x})
               .Paint(colour);
  }
  bow += Box({0.075f, 0.18f, 0.09f}).Move({0, -0.09f, 0.12f}).Paint(trim);
  bow += Box({0.015f, 1.24f, 0.015f}).Move({0, -0.62f, -0.16f}).Paint(kBowString);
  return bow.Scale(size).Move({0, 0, -0.1f});
}

Shape Crossbow(Colour trim) {
  Shape bow = Box({0.08f, 0.75f, 0.08f}).Move({0, -0.15f, 0}).Paint(kWood);
  bow += Box({0.74f, 0.06f, 0.07f}).Move({0, 0.46f, 0}).Paint(trim);
  bow += Box({0.1f, 0.14f, 0.05f}).Move({0, 0.5f, 0}).Paint(kBladeSteel);
  return bow;
}

Shape Gun(float radius, float length, Colour metal, Colour trim) {
  Shape gun = Cylinder(radius, length, 6, 0.85f).Paint(metal);
  gun += Cylinder(radius * 1.35f, radius * 1.2f, 6).Move({0, length - radius, 0}).Paint(trim);
  gun += Cylinder(radius * 1.25f, radius, 6).Move({0, length * 0.3f, 0}).Paint(trim);
  gun += Box({radius * 1.3f, 0.3f, radius * 2}).Move({0, -0.25f, -0.02f}).Paint(kWood);
  return gun;
}

Shape Gem(float radius, Colour colour) {
  return Ball(radius, 5, 3).Scale({1, 1.3f, 1}).Paint(colour.Lighter(0.15f)).Glow(0.75f);
}

}  // namespace

Shape WeaponShape(const FigureLook& look) {
  const Colour trim = look.trim, steel = look.blade;
  Shape weapon;
  switch (look.weapon) {
    case Weapon::None:
      break;
    case Weapon::Sword:
      weapon = Blade(0.85f, 0.13f, steel, trim);
      break;
    case Weapon::GreatSword:
      weapon = Blade(1.35f, 0.22f, steel, trim);
      break;
    case Weapon::Katana:
      weapon = Blade(1.0f, 0.08f, Colour(0xe6ecf0), trim).Turn({-4, 0, 0});
      break;
    case Weapon::Dagger:
      weapon = Blade(0.48f, 0.1f, steel, trim);
      break;
    case Weapon::Axe:
      weapon = Shaft(0.75f, 0.12f, 0.035f, kWood) + AxeHead(0.75f, steel).Move({0, 0.5f, 0});
      break;
    case Weapon::GreatAxe:
      weapon = Shaft(1.15f, 0.25f, 0.04f, kDarkWood) + AxeHead(1.1f, steel).Move({0, 0.72f, 0}) +
               AxeHead(1.1f, steel).Turn({0, 180, 0}).Move({0, 0.72f, 0}) +
               Cone(0.05f, 0.2f, 4).Move({0, 0.88f, 0}).Paint(trim);
      break;
    case Weapon::Hammer:
      weapon = Shaft(1.0f, 0.2f, 0.04f, kWood) +
               BevelledBox({0.26f, 0.3f, 0.52f}, 0.04f).Move({0, 0.62f, 0}).Paint(kIron) +
               Box({0.28f, 0.1f, 0.2f}).Move({0, 0.72f, 0}).Paint(trim);
      break;
    case Weapon::Mace:
      weapon = Shaft(0.6f, 0.12f, 0.035f, kDarkWood) + Ball(0.16f, 6, 4).Move({0, 0.55f, 0}).Paint(kIron);
      for (int i = 0; i < 4; ++i)
        weapon += Cone(0.05f, 0.13f, 4)
                      .Turn({0, 0, 90})
                      .Move({-0.12f, 0, 0})
                      .Turn({0, i * 90.0f, 0})
                      .Move({0, 0.55f, 0})
                      .Paint(trim);
      break;
    case Weapon::Spear:
      weapon = Shaft(1.7f, 0.65f, 0.03f, kWood) + Cone(0.075f, 0.3f, 4).Move({0, 1.03f, 0}).Paint(steel) +
               Cylinder(0.06f, 0.07f, 5).Move({0, 0.97f, 0}).Paint(trim);
      break;
    case Weapon::Lance:
      weapon = Shaft(0.6f, 0.4f, 0.035f, kDarkWood) +
               Cone(0.13f, 1.5f, 6).Move({0, 0.2f, 0}).Paint(look.cloth.Lighter(0.2f)) +
               Cylinder(0.16f, 0.06f, 6).Move({0, 0.15f, 0}).Paint(trim);
      break;
    case Weapon::Halberd: {
      const glm::vec2 bladeOutline[] = {{0.05f, -0.1f}, {0.3f, -0.2f}, {0.36f, 0.1f},
                                        {0.2f, 0.55f},  {0.12f, 0.2f}, {0.0f, 0.12f}};
      weapon = Shaft(1.75f, 0.65f, 0.035f, kDarkWood) +
               Plate(bladeOutline, 0.06f).Turn({0, -90, 0}).Move({0, 1.0f, 0}).Paint(steel) +
               Cylinder(0.07f, 0.12f, 5).Move({0, 0.92f, 0}).Paint(trim);
      break;
    }
    case Weapon::Trident:
      weapon = Shaft(1.6f, 0.65f, 0.035f, trim) + Box({0.06f, 0.06f, 0.4f}).Move({0, 0.92f, 0}).Paint(trim);
      for (float z : {-0.18f, 0.0f, 0.18f})
        weapon += Cone(0.05f, z == 0 ? 0.45f : 0.34f, 4).Move({0, 0.95f, z}).Paint(steel);
      break;
    case Weapon::Scythe: {
      const glm::vec2 bladeOutline[] = {
          {0, 0.08f}, {0, -0.08f}, {0.35f, -0.05f}, {0.62f, -0.3f}, {0.42f, 0.1f}};
      weapon = Shaft(1.7f, 0.65f, 0.035f, kDarkWood) +
               Plate(bladeOutline, 0.05f).Turn({0, -90, 0}).Scale(1.3f).Move({0, 0.98f, 0}).Paint(steel);
      break;
    }
    case Weapon::Bow:
      weapon = Bow(1.0f, kWood, trim);
      break;
    case Weapon::Crossbow:
      weapon = Crossbow(trim);
      break;
    case Weapon::Gun:
      weapon = Gun(0.05f, 0.85f, kIron, trim);
      break;
    case Weapon::Cannon:
      weapon = Gun(0.14f, 0.8f, kIron, trim);
      break;
    case Weapon::Railgun:
      weapon = BevelledBox({0.2f, 0.5f, 0.26f}, 0.03f).Move({0, -0.2f, 0}).Paint(look.armor) +
               Box({0.05f, 1.05f, 0.07f}).Move({-0.07f, 0.28f, 0}).AddMirrorImage().Paint(kIron) +
               Box({0.05f, 0.95f, 0.05f}).Move({0, 0.3f, 0}).Paint(trim).Glow(1) +
               BevelledBox({0.2f, 0.12f, 0.16f}, 0.02f).Move({0, 1.2f, 0}).Paint(look.armor);
      break;
    case Weapon::Staff:
      weapon = Shaft(1.55f, 0.7f, 0.035f, kWood) +
               Cylinder(0.07f, 0.14f, 5, 1.5f).Move({0, 0.8f, 0}).Paint(trim) +
               Gem(0.1f, trim).Move({0, 1.02f, 0});
      break;
    case Weapon::OrbStaff:
      weapon = Shaft(1.5f, 0.7f, 0.035f, kDarkWood) + Gem(0.15f, look.trim).Move({0, 1.02f, 0});
      for (int i = 0; i < 3; ++i)
        weapon += Cone(0.03f, 0.34f, 3)
                      .Turn({16, 0, 0})
                      .Move({0, 0.78f, -0.14f})
                      .Turn({0, i * 120.0f, 0})
                      .Paint(look.armor);
      break;
    case Weapon::RingStaff:
      weapon = Shaft(1.45f, 0.7f, 0.04f, kWood) +
               Ring(0.16f, 0.06f, 7).Turn({0, 0, 90}).Move({0, 0.9f, 0}).Paint(kWood) +
               Gem(0.07f, trim).Move({0, 0.9f, 0});
      break;
    case Weapon::Wand:
      weapon = Shaft(0.5f, 0.1f, 0.025f, kDarkWood) + Gem(0.07f, trim).Move({0, 0.44f, 0});
      break;
    case Weapon::Claws:
      for (float x : {-0.06f, 0.0f, 0.06f})
        weapon += Cone(0.035f, 0.34f, 4).Turn({150, 0, 0}).Move({x, 0, 0.05f}).Paint(steel);
      break;
    case Weapon::Fists:
      weapon = BevelledBox({0.24f, 0.24f, 0.26f}, 0.04f).Move({0, -0.14f, 0}).Paint(look.armor);
      break;
    case Weapon::Torch:
      weapon = Shaft(0.6f, 0.1f, 0.035f, kWood) +
               Cone(0.11f, 0.3f, 5).Move({0, 0.48f, 0}).Paint(Colour(0xffa030)).Glow(1);
      break;
    case Weapon::Pick:
      weapon = Shaft(0.8f, 0.15f, 0.035f, kWood) +
               Cone(0.05f, 0.3f, 4).Turn({80, 0, 0}).Move({0, 0.6f, 0}).Paint(kIron) +
               Cone(0.05f, 0.3f, 4).Turn({-80, 0, 0}).Move({0, 0.6f, 0}).Paint(kIron);
      break;
  }
  return weapon.On(look.weapon == Weapon::Bow ? Joint::HandL : Joint::HandR);
}

Shape OffhandShape(const FigureLook& look) {
  // A shield hangs outside the forearm and faces forward.
  auto shield = [&](std::span<const glm::vec2> outline, float knobRadius) {
    Shape shieldShape = Plate(outline, 0.07f).Paint(look.shieldColour.a ? look.shieldColour : look.cloth);
    shieldShape += Plate(outline, 0.05f).Scale({1.14f, 1.12f, 1}).Move({0, 0, -0.02f}).Paint(look.trim);
    shieldShape += Cylinder(knobRadius, 0.08f, 6, 0.5f)
                       .Turn({90, 0, 0})
                       .Move({0, 0, 0.03f})
                       .Paint(look.trim.Lighter(0.2f));
    return shieldShape.Move({-0.08f, 0, 0.13f});
  };
  Shape offhand;
  switch (look.offhand) {
    case Offhand::None:
      break;
    case Offhand::RoundShield: {
      std::array<glm::vec2, 8> circle;
      for (int i = 0; i < 8; ++i)
        circle[i] = {std::cos(i * 0.7854f + 0.39f) * 0.36f, std::sin(i * 0.7854f + 0.39f) * 0.36f};
      offhand = shield(circle, 0.11f);
      break;
    }
    case Offhand::KiteShield: {
      const glm::vec2 kite[] = {{0, -0.52f}, {0.24f, -0.12f}, {0.28f, 0.3f},
                                {0, 0.38f},  {-0.28f, 0.3f},  {-0.24f, -0.12f}};
      offhand = shield(kite, 0.09f);
      break;
    }
    case Offhand::TowerShield: {
      const glm::vec2 tower[] = {
          {-0.31f, -0.62f}, {0.31f, -0.62f}, {0.33f, 0.42f}, {0, 0.52f}, {-0.33f, 0.42f}};
      offhand = shield(tower, 0.12f);
      break;
    }
    case Offhand::Sword:
      offhand = Blade(0.8f, 0.12f, kBladeSteel, look.trim);
      break;
    case Offhand::Dagger:
      offhand = Blade(0.48f, 0.1f, kBladeSteel, look.trim);
      break;
    case Offhand::Axe:
      offhand = Shaft(0.7f, 0.12f, 0.035f, kWood) + AxeHead(0.7f, kBladeSteel).Move({0, 0.46f, 0});
      break;
    case Offhand::Orb:
      offhand = Gem(0.14f, look.trim).Move({0, 0.2f, 0.06f});
      break;
    case Offhand::Book:
      offhand =
          Box({0.3f, 0.08f, 0.36f}).Turn({20, 0, 0}).Move({0, 0.04f, 0.12f}).Paint(look.cloth.Darker(0.2f)) +
          Box({0.26f, 0.03f, 0.32f}).Turn({20, 0, 0}).Move({0, 0.12f, 0.12f}).Paint(Colour(0xf0e6c8));
      break;
    case Offhand::Lantern:
      offhand = Box({0.16f, 0.2f, 0.16f}).Move({0, -0.3f, 0.04f}).Paint(Colour(0xffd070)).Glow(0.9f) +
                Cone(0.14f, 0.1f, 4).Move({0, -0.1f, 0.04f}).Paint(kIron);
      break;
  }
  return offhand.On(Joint::HandL);
}

}  // namespace content
