#include "content/army/Soldiers.h"

#include "content/figures/Costume.h"

namespace content {
namespace {

using namespace engine;
using drask::TroopGear;
using drask::TroopPart;

// What a troop can afford: leather, bronze, iron, steel, then metals that no smith of today could name.
struct Cloth {
  uint32_t cloth, armor, trim;
};
constexpr Cloth kCloths[] = {
    {0x9a7b52, 0x7d5a3a, 0xc9a25e}, {0xb0573c, 0xa9744a, 0xd8b06a}, {0xa8423a, 0x8d8f93, 0xc8ccd0},
    {0x96343c, 0xa9b2ba, 0xe0b04a}, {0x3f6ea3, 0xb9c4cc, 0xe6ecef}, {0x2f5f9a, 0x8fa9c4, 0xf0c552},
    {0x2d7f6f, 0xc7d6d2, 0xf2c94e}, {0x3f8f4a, 0xd9e0dc, 0xffd45e}, {0x7a3f8f, 0xc9b9e0, 0xffcf57},
    {0xb0303f, 0x4a4650, 0xff9a3d}, {0xd9d0c0, 0xe8b94a, 0xfff0b0}, {0x1f3f5f, 0x5fb0d0, 0xbdf2ff},
    {0xf0ead8, 0x8f5fe0, 0xffdf7a}, {0x24202e, 0xff6a4a, 0xffc24a}, {0xfff6e2, 0xffcc4d, 0x5fd0ff},
    {0x3a1f5f, 0xd0f0ff, 0xc08fff}, {0xffffff, 0xffe08a, 0xff5f6a},
};

constexpr Hat kFighterHats[] = {Hat::Bandana,    Hat::Helm,       Hat::Helm,      Hat::GreatHelm,
                                Hat::Crest,      Hat::HornedHelm, Hat::GreatHelm, Hat::Crest,
                                Hat::WingedHelm, Hat::Kabuto,     Hat::Crest,     Hat::HornedHelm,
                                Hat::WingedHelm, Hat::Crown};
constexpr Hat kArcherHats[] = {Hat::Hair,       Hat::Feather,    Hat::Hood, Hat::Feather, Hat::Helm,
                               Hat::Hood,       Hat::Leaves,     Hat::Helm, Hat::Crest,   Hat::Hood,
                               Hat::Feather,    Hat::WingedHelm, Hat::Hood, Hat::Crest,   Hat::Leaves,
                               Hat::WingedHelm, Hat::Halo};
constexpr Hat kMageHats[] = {Hat::Hood,      Hat::WizardHat, Hat::WizardHat, Hat::Hood,      Hat::Mitre,
                             Hat::WizardHat, Hat::Flame,     Hat::Ice,       Hat::WizardHat, Hat::Mitre,
                             Hat::Horns,     Hat::Flame,     Hat::Ice,       Hat::Halo};
constexpr Weapon kSpears[] = {Weapon::Spear, Weapon::Spear, Weapon::Halberd, Weapon::Trident,
                              Weapon::Halberd};
constexpr Weapon kSwords[] = {Weapon::Sword, Weapon::Axe, Weapon::Sword, Weapon::Mace, Weapon::Katana};
constexpr Weapon kLances[] = {Weapon::Spear,   Weapon::Lance, Weapon::Lance,
                              Weapon::Halberd, Weapon::Lance, Weapon::Trident};
constexpr Weapon kBows[] = {Weapon::Bow};
constexpr Weapon kStaffs[] = {Weapon::Staff, Weapon::OrbStaff};
constexpr Offhand kShields[] = {Offhand::None,        Offhand::RoundShield, Offhand::RoundShield,
                                Offhand::KiteShield,  Offhand::KiteShield,  Offhand::TowerShield,
                                Offhand::TowerShield, Offhand::TowerShield};
constexpr Mount kMounts[] = {Mount::Horse,        Mount::Horse,  Mount::ArmoredHorse,
                             Mount::ArmoredHorse, Mount::Wolf,   Mount::ArmoredHorse,
                             Mount::Boar,         Mount::Lizard, Mount::Lizard};

struct Kind {
  const char* name;
  std::span<const Hat> hats;
  std::span<const Weapon> weapons;
  int firstShield = 0;
  bool hasShield = false, isMounted = false;
  Body plain = Body::Human, rich = Body::Armored;
  Back early = Back::None;
};
constexpr Kind kKinds[] = {
    {"spearman", kFighterHats, kSpears, 0, true},
    {"shieldman", kFighterHats, kSwords, 1, true},
    {"cavalry", kFighterHats, kLances, 0, true, true},
    {"archer", kArcherHats, kBows, 0, false, false, Body::Human, Body::Human, Back::Quiver},
    {"mage", kMageHats, kStaffs, 0, false, false, Body::Robed, Body::Robed},
};

constexpr std::string_view kPartNames[] = {"Head", "Body", "Weapon", "Shield", "Mount"};

template <class T>
T Pick(std::span<const T> row, int model) {
  return row[std::min<size_t>(model, row.size() - 1)];
}

// The look that one piece is cut from.
FigureLook LookOf(const Kind& kind, int model, int strides) {
  const Cloth& cloth = kCloths[std::min<size_t>(model * strides, std::size(kCloths) - 1)];
  FigureLook look{.name = kind.name,
                  .cloth = Colour(cloth.cloth),
                  .armor = Colour(cloth.armor),
                  .trim = Colour(cloth.trim)};
  if (kind.isMounted) look.mount = Mount::Horse;
  return look;
}

Shape PieceShape(const Kind& kind, TroopPart part, int model) {
  constexpr int kRichBody = 3, kCape = 5, kWings = 14;
  switch (part) {
    case TroopPart::Head: {
      FigureLook look = LookOf(kind, model, 1);
      look.hat = Pick(kind.hats, model);
      return HeadShape(look);
    }
    case TroopPart::Body: {
      FigureLook look = LookOf(kind, model, 1);
      look.body = model < kRichBody ? kind.plain : kind.rich;
      look.back = model < kCape ? kind.early : model < kWings ? Back::Cape : Back::FeatherWings;
      return BodyShape(look) + BackShape(look);
    }
    case TroopPart::Weapon: {  // few pieces for many levels: each is a leap
      FigureLook look = LookOf(kind, model, 3);
      look.weapon = Pick(kind.weapons, model);
      return WeaponShape(look);
    }
    case TroopPart::Shield: {
      FigureLook look = LookOf(kind, model, 2);
      look.offhand = Pick<Offhand>(kShields, model + kind.firstShield);
      return OffhandShape(look);
    }
    default: {
      FigureLook look = LookOf(kind, model, 2);
      look.mount = Pick<Mount>(kMounts, model);
      return MountShape(look);
    }
  }
}

bool Has(const Kind& kind, TroopPart part, int model) {
  if (part == TroopPart::Horse) return kind.isMounted;
  return part != TroopPart::Shield || (kind.hasShield && model + kind.firstShield > 0);
}

void Dress(Object& soldier, const TroopGear& gear, const Kind& kind) {
  for (int i = 0; i < drask::kTroopParts; i++) {
    const auto part = static_cast<TroopPart>(i);
    const int model = gear[i];
    soldier.FindChild(kPartNames[i])->Get<FigurePart>()->mesh =
        !Has(kind, part, model)
            ? MeshId{0}
            : MeshLibrary::Declare(fmt::format("{} {} {}", kind.name, i, model),
                                   [&kind, part, model] { return PieceShape(kind, part, model); });
  }
}

}  // namespace

drask::ShapeData& BuildSoldier(Object& soldier, SoldierKind kind) {
  const Kind& row = kKinds[static_cast<size_t>(kind)];
  FigureLook look = LookOf(row, 0, 1);
  look.weapon = row.weapons[0];
  soldier.Add<Figure>(MeshId{0}, FigureSkeleton(look), FigureStance(look));
  for (std::string_view part : kPartNames) soldier.AddChild(std::string(part)).Add<FigurePart>(MeshId{0});
  auto& shape = soldier.Add<drask::ShapeData>();
  shape.dress = [&row](Object& wearer, const TroopGear& gear) { Dress(wearer, gear, row); };
  Dress(soldier, shape.Gear(), row);
  return shape;
}

}  // namespace content
