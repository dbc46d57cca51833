#include "content/units/TowerTops.h"

#include "content/figures/BuildFigure.h"

namespace content::tower_tops {

using namespace engine;

namespace {

constexpr Colour kMarble{0xe4dccb}, kShade{0xb9b0a0};

Shape Statue(FigureLook look, Colour light) {
  look.cloth = look.skin = look.hair = kMarble;
  look.armor = kShade;
  look.trim = light;
  look.size = 1.5f;
  return StatueShape(look);
}

}  // namespace

Shape Shieldman(Colour light) {
  return Statue({.name = "", .body = Body::Armored, .hat = Hat::Crest, .offhand = Offhand::TowerShield},
                light);
}
Shape Bowman(Colour light) {
  return Statue({.name = "", .hat = Hat::Feather, .weapon = Weapon::Bow, .back = Back::Quiver}, light);
}
Shape Wizard(Colour light) {
  return Statue({.name = "",
                 .body = Body::Robed,
                 .hat = Hat::WizardHat,
                 .face = Face::LongBeard,
                 .weapon = Weapon::OrbStaff},
                light);
}

Shape Coins(Colour light) {
  Shape heap = Cone(1.05f, 0.9f, 9).Paint(light.Darker(0.15f));
  for (int i = 0; i < 14; ++i) {
    const float turn = static_cast<float>(i) * 137.5f, out = 0.15f + 0.06f * static_cast<float>(i);
    heap += Cylinder(0.26f, 0.09f, 9)
                .Turn({25, 0, 0})
                .Move({0, 1.0f - 0.9f * out, out})
                .Turn({0, turn, 0})
                .Paint(light.Lighter(i % 3 * 0.1f));
  }
  return heap + Cylinder(0.5f, 0.13f, 12).Turn({90, 0, 0}).Move({0, 1.5f, 0}).Paint(light).Glow(0.3f);
}

Shape Star(Colour light) {
  std::vector<glm::vec2> outline{{0, 0}};
  for (int i = 0; i <= 10; ++i) {
    const float turn = glm::radians(90 + 36.0f * static_cast<float>(i));
    outline.push_back(glm::vec2(std::cos(turn), std::sin(turn)) * (i % 2 == 0 ? 0.95f : 0.42f));
  }
  return Plate(outline, 0.3f).Move({0, 1.3f, 0}).Paint(light).Glow(0.5f) +
         Cylinder(0.5f, 0.4f, 8, 0.6f).Paint(kMarble);
}

Shape Fountain(Colour light) {
  return Cylinder(0.25f, 0.7f, 8).Paint(kMarble) +
         Cylinder(0.5f, 0.35f, 10, 2).Move({0, 0.6f, 0}).Paint(kMarble) +
         Cylinder(0.88f, 0.06f, 10).Move({0, 0.93f, 0}).Paint(light).Glow(0.6f) +
         Cone(0.22f, 0.8f, 7).Move({0, 0.95f, 0}).Paint(light.Lighter(0.4f)).Glow(0.8f);
}

}  // namespace content::tower_tops
