#include "content/units/TowerTops.h"

#include "content/buildings/Blocks.h"
#include "content/figures/BuildFigure.h"

namespace content::tower_tops {

using namespace engine;

namespace {

constexpr Colour kMarble{0xe4dccb}, kDarkMarble{0xb9b0a0}, kWood{0x7d5531}, kIron{0x4c4a55};

Shape Statue(FigureLook look, Colour accent) {
  look.cloth = look.skin = look.hair = kMarble;
  look.armor = kDarkMarble;
  look.trim = accent;
  look.size = 1.5f;
  return StatueShape(look);
}

}  // namespace

// A bow as wide as the tower, on its stand: a rail, bent arms, the string and a bolt.
Shape Ballista(Colour accent) {
  Shape bow = Box({0.26f, 0.2f, 2.1f}).Paint(kWood) +
              Box({1.35f, 0.24f, 0.26f})
                  .Move({-0.675f, 0, 0})
                  .Turn({0, -22, 0})
                  .Move({0, 0.06f, 0.8f})
                  .AddMirrorImage()
                  .Paint(Colour(0xb5482f)) +
              Box({1.44f, 0.05f, 0.05f})
                  .Move({-0.72f, 0, 0})
                  .Turn({0, 29, 0})
                  .Move({0, 0.24f, -0.4f})
                  .AddMirrorImage()
                  .Paint(kMarble) +
              Box({0.14f, 0.14f, 1.9f}).Move({0, 0.2f, 0.5f}).Paint(kMarble) +
              Cone(0.24f, 0.6f, 4).Turn({90, 0, 0}).Move({0, 0.26f, 1.4f}).Paint(accent);
  bow.Turn({12, 0, 0}).Move({0, 0.74f, 0});
  bow += Cylinder(0.5f, 0.16f, 8).Paint(kIron) + Box({0.34f, 0.78f, 0.34f}).Paint(kWood.Darker(0.2f));
  return bow.Scale(1.25f);
}

// A rack of large arrows that points at the sky: the tower shoots only at flyers.
Shape ArrowRack(Colour accent) {
  constexpr Colour kSteel{0x6a86a8};
  Shape rack = Box({1.9f, 1.3f, 1.1f}).Paint(kSteel) +
               Box({2.1f, 0.24f, 1.3f}).Move({0, 1.2f, 0}).Paint(kSteel.Lighter(0.25f));
  for (float x : {-0.62f, 0.0f, 0.62f})
    for (float z : {-0.28f, 0.28f}) rack += Cone(0.23f, 1.05f, 4).Move({x, 1.42f, z}).Paint(accent);
  return rack.Turn({42, 0, 0}).Move({0, 0.75f, -0.4f}) + Cylinder(0.62f, 0.2f, 6).Paint(kIron) +
         Box({0.22f, 1.5f, 0.5f}).Move({1.1f, 0, 0}).AddMirrorImage().Paint(kWood);
}

Shape FireBowl(Colour accent) {
  Shape fire = Cylinder(0.5f, 0.5f, 8, /*topScale=*/1.8f).Move({0, 0.3f, 0}).Paint(kIron) +
               Cylinder(0.22f, 0.4f, 6).Paint(kIron) +
               Cylinder(0.8f, 0.08f, 8).Move({0, 0.76f, 0}).Paint(Colour(0xc2412f)).Glow();
  for (int i = 0; i < 3; ++i)
    fire += (Cone(0.4f, 1.7f - 0.35f * static_cast<float>(i), 5).Paint(accent) +
             Cone(0.26f, 0.8f, 5).Move({0, 0, 0.2f}).Paint(Colour(0xffe07a)))
                .Glow()
                .Move({0, 0.82f, 0.26f})
                .Turn({0, static_cast<float>(i) * 120, 0});
  return fire;
}

Shape Ice(Colour accent) {
  return Crystal(accent, 1.9f) + Crystal(accent.Lighter(0.3f), 1.2f).Turn({0, 0, 24}).Move({-0.4f, 0, 0.2f}) +
         Crystal(accent.Darker(0.1f), 1.1f).Turn({20, 0, -22}).Move({0.4f, 0, 0.2f});
}

Shape Portal(Colour accent) {
  constexpr Colour kRock{0x53465c};
  Shape portal =
      Cylinder(0.86f, 0.1f, 12).Turn({90, 0, 0}).Paint(accent.Darker(0.35f)).Glow() +
      Cylinder(0.55f, 0.16f, 10).Turn({90, 0, 0}).Move({0, 0, -0.03f}).Paint(accent).Glow() +
      Cylinder(0.24f, 0.22f, 8).Turn({90, 0, 0}).Move({0, 0, -0.06f}).Paint(accent.Lighter(0.7f)).Glow() +
      Ring(0.95f, 0.3f, 12).Turn({90, 0, 0}).Paint(kRock);
  for (float angle : {-60.0f, 0.0f, 60.0f})
    portal += Cone(0.16f, 0.5f, 4).Move({0, 1, 0}).Turn({0, 0, angle}).Paint(kRock.Lighter(0.12f));
  return portal.Move({0, 1.15f, 0}) + Box({1.3f, 0.3f, 0.7f}).Paint(kRock.Darker(0.15f));
}

Shape Shieldman(Colour accent) {
  return Statue({.name = "", .body = Body::Armored, .hat = Hat::Crest, .offhand = Offhand::TowerShield},
                accent);
}
Shape Bowman(Colour accent) {
  return Statue({.name = "", .hat = Hat::Hood, .weapon = Weapon::Bow, .back = Back::Quiver}, accent);
}
Shape Wizard(Colour accent) {
  return Statue({.name = "",
                 .body = Body::Robed,
                 .hat = Hat::WizardHat,
                 .face = Face::LongBeard,
                 .weapon = Weapon::OrbStaff},
                accent);
}

Shape Coins(Colour accent) {
  Shape heap = Cone(1.05f, 0.9f, 9).Paint(accent.Darker(0.15f));
  for (int i = 0; i < 14; ++i) {
    const float yaw = static_cast<float>(i) * 137.5f, radius = 0.15f + 0.06f * static_cast<float>(i);
    heap += Cylinder(0.26f, 0.09f, 9)
                .Turn({25, 0, 0})
                .Move({0, 1.0f - 0.9f * radius, radius})
                .Turn({0, yaw, 0})
                .Paint(accent.Lighter(i % 3 * 0.1f));
  }
  const Shape coin =
      Cylinder(0.6f, 0.14f, 12).Paint(accent) +
      Cylinder(0.46f, 0.2f, 12).Move({0, -0.03f, 0}).Paint(accent.Darker(0.22f)) +
      Box({0.36f, 0.28f, 0.36f}).Move({0, -0.07f, 0}).Turn({0, 45, 0}).Paint(accent.Lighter(0.3f));
  return heap + Shape(coin).Turn({90, 0, 0}).Move({0, 1.56f, 0}).Glow(0.3f);
}

Shape Star(Colour accent) {
  std::vector<glm::vec2> outline{{0, 0}};
  for (int i = 0; i <= 10; ++i) {
    const float angle = glm::radians(90 + 36.0f * static_cast<float>(i));
    outline.push_back(glm::vec2(std::cos(angle), std::sin(angle)) * (i % 2 == 0 ? 0.95f : 0.42f));
  }
  return Plate(outline, 0.3f).Move({0, 1.3f, 0}).Paint(accent).Glow(0.5f) +
         Cylinder(0.5f, 0.4f, 8, /*topScale=*/0.6f).Paint(kMarble);
}

// A drop, the sign of mana, above a basin.
Shape Fountain(Colour accent) {
  const glm::vec2 drop[] = {{0, 0}, {0.4f, 0.16f}, {0.52f, 0.5f}, {0.3f, 1}, {0, 1.65f}};
  return Cylinder(0.5f, 0.7f, 8, /*topScale=*/1.8f).Paint(kMarble) +
         Cylinder(0.8f, 0.06f, 8).Move({0, 0.68f, 0}).Paint(accent).Glow(0.6f) +
         SolidOfRevolution(drop, 7)
             .Move({0, 0.9f, 0})
             .Paint(accent.Mix(Colour(0x3a8ff0), 0.6f))
             .VaryBrightness(0.12f)
             .Glow(0.5f);
}

}  // namespace content::tower_tops
