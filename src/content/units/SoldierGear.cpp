#include "content/units/SoldierGear.h"

#include "engine/object/Tag.h"

namespace content {
namespace {

using drask::TroopGear;
using drask::TroopPart;

struct HeadGear {
  Hat hat;
  Face face = Face::Plain;
};

constexpr HeadGear kFighterHeads[] = {
    {Hat::Hair},
    {Hat::Bandana},
    {Hat::Hood},
    {Hat::Helm},
    {Hat::Helm, Face::Beard},
    {Hat::HornedHelm},
    {Hat::Crest},
    {Hat::HornedHelm, Face::Visor},
    {Hat::Kabuto},
    {Hat::GreatHelm},
    {Hat::Crest, Face::Visor},
    {Hat::WingedHelm},
    {Hat::Kabuto, Face::Mask},
    {Hat::WingedHelm, Face::Visor},
};
constexpr HeadGear kArcherHeads[] = {
    {Hat::Hood},
    {Hat::Feather},
    {Hat::Helm},
    {Hat::Hood, Face::Mask},
    {Hat::Feather, Face::Beard},
    {Hat::Helm, Face::Beard},
    {Hat::Crest},
    {Hat::LongHair},
    {Hat::Helm, Face::Visor},
    {Hat::Kabuto},
    {Hat::WingedHelm},
    {Hat::Hood, Face::Visor},
    {Hat::Crest, Face::Mask},
    {Hat::Kabuto, Face::Mask},
    {Hat::WingedHelm, Face::Mask},
    {Hat::Crown},
    {Hat::Halo},
};
constexpr HeadGear kMageHeads[] = {
    {Hat::Hood},
    {Hat::WizardHat},
    {Hat::WizardHat, Face::Beard},
    {Hat::Mitre},
    {Hat::Turban},
    {Hat::Hood, Face::GlowingEyes},
    {Hat::WizardHat, Face::LongBeard},
    {Hat::Crown},
    {Hat::Turban, Face::Mask},
    {Hat::Mitre, Face::LongBeard},
    {Hat::Horns},
    {Hat::Flame},
    {Hat::Ice},
    {Hat::Crown, Face::GlowingEyes},
    {Hat::Flame, Face::GlowingEyes},
    {Hat::Halo},
    {Hat::Halo, Face::GlowingEyes},
};

// From leather over iron and steel to gold, and to what no smith can explain.
struct Metal {
  Colour armor, trim;
};
constexpr Metal kMetals[] = {
    {Colour(0x8a6a48), Colour(0x5c4630)}, {Colour(0xa07a4c), Colour(0x6b5036)},
    {Colour(0xb08448), Colour(0x7a5a30)}, {Colour(0x858c96), Colour(0xb08448)},
    {Colour(0x9aa3ad), Colour(0xc49a50)}, {Colour(0xb4bcc6), Colour(0xd9a93c)},
    {Colour(0xcdd4dc), Colour(0xe0b04a)}, {Colour(0xc08448), Colour(0xf0d070)},
    {Colour(0xd8dfe6), Colour(0xd8543a)}, {Colour(0xe0b04a), Colour(0xfff0b0)},
    {Colour(0xe6c25a), Colour(0xc2412f)}, {Colour(0x6fb7c8), Colour(0xe8f8ff)},
    {Colour(0xc85a48), Colour(0xffd070)}, {Colour(0x8fd0a0), Colour(0xfff0b0)},
    {Colour(0xb090d8), Colour(0xffe08a)}, {Colour(0xf2ecdd), Colour(0xf0bd48)},
    {Colour(0xfff6d8), Colour(0xffb03c)},
};
constexpr int kFirstPlate = 3;  // from here on the body is armoured

constexpr Weapon kSpears[] = {Weapon::Spear, Weapon::Spear, Weapon::Trident, Weapon::Halberd, Weapon::Lance};
constexpr Weapon kMaces[] = {Weapon::Mace, Weapon::Axe, Weapon::Sword, Weapon::Mace, Weapon::Sword};
constexpr Weapon kLances[] = {Weapon::Spear,   Weapon::Sword, Weapon::Lance,
                              Weapon::Halberd, Weapon::Lance, Weapon::Lance};
constexpr Weapon kBows[] = {Weapon::Bow, Weapon::Crossbow};
constexpr Weapon kStaffs[] = {Weapon::Staff, Weapon::OrbStaff};
constexpr Offhand kShields[] = {Offhand::RoundShield, Offhand::RoundShield, Offhand::KiteShield,
                                Offhand::KiteShield,  Offhand::TowerShield, Offhand::KiteShield,
                                Offhand::TowerShield, Offhand::TowerShield};
constexpr Offhand kBucklers[] = {Offhand::None,       Offhand::RoundShield, Offhand::RoundShield,
                                 Offhand::KiteShield, Offhand::KiteShield,  Offhand::KiteShield,
                                 Offhand::KiteShield};
constexpr Mount kHorses[] = {Mount::Horse, Mount::Horse, Mount::Horse, Mount::ArmoredHorse,
                             Mount::ArmoredHorse};

struct Kit {
  std::string_view name;
  Colour cloth;
  std::span<const HeadGear> heads;
  std::span<const Weapon> weapons;
  std::span<const Offhand> shields;
  std::span<const Mount> horses;
};
constexpr Kit kKits[] = {
    {"spearman", Colour(0xc2412f), kFighterHeads, kSpears, kBucklers, {}},
    {"shieldman", Colour(0xdd8a2b), kFighterHeads, kMaces, kShields, {}},
    {"cavalry", Colour(0x9a3550), kFighterHeads, kLances, kBucklers, kHorses},
    {"archer", Colour(0x6f9440), kArcherHeads, kBows, {}, {}},
    {"mage", Colour(0x5a72b8), kMageHeads, kStaffs, {}, {}},
};

// The finest there is once the models run out.
template <class T>
const T& At(std::span<const T> models, int model) {
  return models[std::min(static_cast<size_t>(model), models.size() - 1)];
}

}  // namespace

FigureLook SoldierLook(Soldier kind, const TroopGear& gear) {
  const Kit& kit = kKits[static_cast<size_t>(kind)];
  const auto model = [&](TroopPart part) { return gear[static_cast<size_t>(part)]; };
  const int bodyModel = model(TroopPart::Body);
  const HeadGear& head = At(kit.heads, model(TroopPart::Head));
  const Metal& metal = At(std::span<const Metal>(kMetals), bodyModel);

  FigureLook look;
  // Meshes are shared by name, so the name tells the whole gear.
  look.name = engine::Tag(fmt::format("{} {}", kit.name, fmt::join(gear, "."))).Name();
  look.body = kind == Soldier::Mage ? Body::Robed : bodyModel >= kFirstPlate ? Body::Armored : Body::Human;
  look.hat = head.hat;
  look.face = head.face;
  look.weapon = At(kit.weapons, model(TroopPart::Weapon));
  if (!kit.shields.empty()) look.offhand = At(kit.shields, model(TroopPart::Shield));
  if (!kit.horses.empty()) look.mount = At(kit.horses, model(TroopPart::Horse));
  if (kind == Soldier::Archer) look.back = Back::Quiver;
  look.cloth = kit.cloth;
  look.armor = metal.armor;
  look.trim = metal.trim;
  return look;
}

}  // namespace content
