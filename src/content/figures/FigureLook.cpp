#include "content/figures/FigureLook.h"

#include "content/figures/Costume.h"

namespace content {

using namespace engine;

Shape FigureShape(const FigureLook& look) {
  return BodyShape(look) + HeadShape(look) + WeaponShape(look) + OffhandShape(look) + BackShape(look) +
         MountShape(look);
}

Skeleton FigureSkeleton(const FigureLook& look) {
  return look.mount == Mount::None ? Skeleton::Human(look.bulk) : Skeleton::Rider(1.05f, look.bulk);
}

Stance FigureStance(const FigureLook& look) {
  if (look.mount != Mount::None) return Stance::Rider;
  if (look.body == Body::Spirit) return Stance::Staff;
  switch (look.weapon) {
    case Weapon::Spear:
    case Weapon::Lance:
    case Weapon::Halberd:
    case Weapon::Trident:
      return Stance::Spear;
    case Weapon::Bow:
      return Stance::Bow;
    case Weapon::Crossbow:
    case Weapon::Gun:
    case Weapon::Cannon:
      return Stance::Gun;
    case Weapon::Staff:
    case Weapon::OrbStaff:
    case Weapon::CrookStaff:
    case Weapon::Wand:
      return Stance::Staff;
    case Weapon::GreatSword:
    case Weapon::GreatAxe:
    case Weapon::Hammer:
    case Weapon::Scythe:
      return Stance::Heavy;
    case Weapon::None:
    case Weapon::Claws:
    case Weapon::Fists:
      return Stance::Claws;
    default:
      return Stance::Sword;
  }
}

}  // namespace content
