#include "content/figures/FigureLook.h"

#include "content/figures/Costume.h"

namespace content {

using namespace engine;

namespace {

// Siege engines have no head: their crown is on top of this flagpole.
Shape CrownFlagpole(const FigureLook& look) {
  const glm::vec2 cloth[] = {{0, 0}, {0.95f, -0.1f}, {0.7f, -0.35f}, {0.95f, -0.62f}, {0, -0.7f}};
  return (Cylinder(0.05f, 2.0f, 5).Paint(look.armor) +
          Plate(cloth, 0.05f).Turn({0, 90, 0}).Move({0, 1.85f, 0}).Paint(Colour(0xb8303c)))
      .Move({0, -0.1f, -0.3f})
      .On(Joint::Beast);  // the body of an animal or machine
}

// Large heads, as toys have them; large figures have smaller ones, which makes them look taller.
float HeadScale(const FigureLook& look) {
  return std::clamp(1.34f - 0.3f * (look.size * look.bulk - 1), 1.0f, 1.5f);
}

// Weapons are thicker than real ones, because players tell the figures apart by them.
glm::vec3 WeaponScale(const FigureLook& look) {
  return look.weapon == Weapon::Bow ? glm::vec3(1.8f, 1.2f, 1.2f) : glm::vec3(1.5f, 1.15f, 1.5f);
}

Shape CrownShape(const FigureLook& look) {
  Shape crown = Cylinder(0.24f, 0.13f, 8, 1.12f);
  for (int i = 0; i < 6; ++i) crown += Cone(0.07f, 0.2f, 4).Move({0, 0.1f, 0.23f}).Turn({0, i * 60.0f, 0});
  crown.Paint(Colour(0xf2bf45));
  crown += Ball(0.05f, 5, 3).Move({0, 0.07f, 0.26f}).Paint(Colour(0xff4a50)).Glow(0.7f);
  switch (look.body) {
    case Body::Beetle:
      return crown.Move({0, 0.28f, 0.3f}).On(Joint::BeastHead);
    case Body::Spider:
      return crown.Move({0, 0.2f, 0}).On(Joint::BeastHead);
    case Body::Ant:
      return crown.Move({0, 0.36f, 0.02f}).On(Joint::BeastHead);
    case Body::Dragon:
      return crown.Move({0, 0.26f, 0.06f}).On(Joint::Head);
    case Body::Catapult:
    case Body::Ballista:
      return crown.Scale(0.7f).Move({0, 1.9f, -0.3f}).On(Joint::Beast) + CrownFlagpole(look);
    default:
      return crown.Scale(1.2f * HeadScale(look)).Move({0, 0.46f * HeadScale(look), 0}).On(Joint::Head);
  }
}

}  // namespace

Shape FigureShape(const FigureLook& look) {
  const Shape crown = look.hasCrown ? CrownShape(look) : Shape();
  if (IsAnimalOrMachine(look)) return (AnimalOrMachineShape(look) + crown).LightFromAbove(0.16f);
  Shape figure = BodyShape(look) + HeadShape(look).Scale(HeadScale(look)) +
                 WeaponShape(look).Scale(WeaponScale(look)) + OffhandShape(look).Scale(1.2f) +
                 BackShape(look) + MountShape(look) + crown;
  return figure.LightFromAbove(0.16f);
}

Skeleton FigureSkeleton(const FigureLook& look) {
  if (IsAnimalOrMachine(look)) return AnimalOrMachineSkeleton(look);
  return look.mount == Mount::None ? Skeleton::Human(look.bulk) : Skeleton::Rider(1.05f, look.bulk);
}

AnimationSet FigureAnimationSet(const FigureLook& look) {
  if (look.body == Body::Dragon) return AnimationSet::Flyer;
  if (IsAnimalOrMachine(look)) return AnimationSet::Beast;
  if (look.mount != Mount::None) return AnimationSet::Rider;
  if (look.body == Body::Spirit) return AnimationSet::Staff;
  switch (look.weapon) {
    case Weapon::Spear:
    case Weapon::Lance:
    case Weapon::Halberd:
    case Weapon::Trident:
      return AnimationSet::Spear;
    case Weapon::Bow:
      return AnimationSet::Bow;
    case Weapon::Crossbow:
    case Weapon::Gun:
    case Weapon::Cannon:
    case Weapon::Railgun:
      return AnimationSet::Gun;
    case Weapon::Staff:
    case Weapon::OrbStaff:
    case Weapon::RingStaff:
    case Weapon::Wand:
      return AnimationSet::Staff;
    case Weapon::GreatSword:
    case Weapon::GreatAxe:
    case Weapon::Hammer:
    case Weapon::Scythe:
      return AnimationSet::Heavy;
    case Weapon::None:
    case Weapon::Claws:
    case Weapon::Fists:
      return AnimationSet::Claws;
    default:
      return AnimationSet::Sword;
  }
}

}  // namespace content
