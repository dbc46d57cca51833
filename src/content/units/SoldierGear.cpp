#include "content/units/SoldierGear.h"

#include <fmt/ranges.h>

#include "engine/object/Tag.h"

namespace content {
namespace {

using drask::TroopGear;
using drask::TroopPart;

struct HeadGear {
  Hat hat;
  Face face = Face::Plain;
};

// Each row looks clearly different from the one before, so that a bought upgrade is visible from afar.
constexpr HeadGear kFighterHeads[] = {
    {Hat::Hair},
    {Hat::Bandana},
    {Hat::Hood},
    {Hat::Helm},
    {Hat::HornedHelm},
    {Hat::Crest},
    {Hat::GreatHelm},
    {Hat::Kabuto},
    {Hat::WingedHelm},
    {Hat::Crest, Face::Visor},
    {Hat::HornedHelm, Face::Mask},
    {Hat::GreatHelm, Face::GlowingEyes},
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
    {Hat::Turban},
    {Hat::Mitre},
    {Hat::WizardHat, Face::Beard},
    {Hat::Hood, Face::GlowingEyes},
    {Hat::WizardHat, Face::LongBeard},
    {Hat::Crown},
    {Hat::Turban, Face::Mask},
    {Hat::Mitre, Face::LongBeard},
    {Hat::Horns},
    {Hat::Flame},
    {Hat::Ice},
    {Hat::Halo, Face::GlowingEyes},
};

// By the level of the armor: leather, iron, steel, gold and magic metals.
struct ArmorColours {
  Colour armor, trim;
};
constexpr ArmorColours kArmorColours[] = {
    {Colour(0x96683c), Colour(0xf0dca8)}, {Colour(0xd8b47c), Colour(0xf0dca8)},
    {Colour(0xc8803a), Colour(0xd8543a)}, {Colour(0x8e99a8), Colour(0xb08448)},
    {Colour(0xb4bec9), Colour(0xc49a50)}, {Colour(0xb8763a), Colour(0xf0d070)},
    {Colour(0xe2e8ee), Colour(0xd8543a)}, {Colour(0x5580b8), Colour(0xe8f0f8)},
    {Colour(0xe6b43c), Colour(0xfff0b0)}, {Colour(0xb83a34), Colour(0xf0c860)},
    {Colour(0x3f9a6a), Colour(0xffe08a)}, {Colour(0x8fd8e8), Colour(0xf4fcff)},
    {Colour(0x423a50), Colour(0xff8a30)}, {Colour(0x9468d0), Colour(0xffe08a)},
    {Colour(0xf4ecd8), Colour(0xf0bd48)}, {Colour(0x2f5fb0), Colour(0xffd75a)},
    {Colour(0xffd75a), Colour(0xffffff)},
};
// Mages wear no metal: their level shows in the colour of the robe.
constexpr Colour kRobes[] = {Colour(0x5a72b8), Colour(0x8a5ac0), Colour(0x2f968c), Colour(0xc0583c),
                             Colour(0x3a5aa8), Colour(0xd09a3c), Colour(0x9a3f70), Colour(0x4f9a5a),
                             Colour(0xe4dcc8), Colour(0x3a4488), Colour(0xb0303c), Colour(0x6fbfe0),
                             Colour(0x44364f), Colour(0xfff0c8)};
constexpr float kWallSoldierSize = 0.84f;  // small enough to stand side by side behind the battlements
constexpr int kFirstArmoredModel = 3;      // of the body; all later ones are armored, too

constexpr Colour kRawIron{0x858c96}, kSteel{0xd4dce4}, kGold{0xffc84a}, kIce{0x7fe4ff};

struct WeaponModel {
  Weapon weapon;
  Colour blade = kSteel;
};
constexpr WeaponModel kSpearmanWeapons[] = {{Weapon::Spear, kRawIron},
                                            {Weapon::Trident},
                                            {Weapon::Halberd},
                                            {Weapon::Trident, kGold},
                                            {Weapon::Halberd, kIce}};
constexpr WeaponModel kShieldmanWeapons[] = {
    {Weapon::Mace}, {Weapon::Axe}, {Weapon::Sword}, {Weapon::Axe, kGold}, {Weapon::Sword, kIce}};
constexpr WeaponModel kCavalryWeapons[] = {{Weapon::Spear, kRawIron}, {Weapon::Sword},
                                           {Weapon::Lance},           {Weapon::Halberd},
                                           {Weapon::Trident, kGold},  {Weapon::Halberd, kIce}};
constexpr WeaponModel kBows[] = {{Weapon::Bow}, {Weapon::Crossbow}};
constexpr WeaponModel kStaffs[] = {{Weapon::Staff}, {Weapon::OrbStaff}};

struct Shield {
  Offhand kind;
  Colour colour{};
};
constexpr Colour kPlank{0x8a5d36}, kRed{0xc2412f}, kCream{0xf4e8cc}, kBlue{0x3f78c0};
constexpr Shield kShields[] = {{Offhand::RoundShield, kPlank}, {Offhand::RoundShield, kRed},
                               {Offhand::KiteShield, kRed},    {Offhand::KiteShield, kCream},
                               {Offhand::TowerShield, kCream}, {Offhand::TowerShield, kBlue},
                               {Offhand::TowerShield, kGold},  {Offhand::TowerShield, kIce}};
constexpr Shield kSmallShields[] = {{Offhand::None},
                                    {Offhand::RoundShield, kPlank},
                                    {Offhand::RoundShield, kCream},
                                    {Offhand::KiteShield, kRed},
                                    {Offhand::KiteShield, kCream},
                                    {Offhand::KiteShield, kBlue},
                                    {Offhand::KiteShield, kGold}};

struct Horse {
  Mount kind;
  Colour coat;
};
constexpr Horse kHorses[] = {{Mount::Horse, Colour(0x8a5a38)},        {Mount::Horse, Colour(0xc8965a)},
                             {Mount::Horse, Colour(0x4a4248)},        {Mount::ArmoredHorse, Colour(0x8a5a38)},
                             {Mount::ArmoredHorse, Colour(0xa8a8b0)}, {Mount::ArmoredHorse, Colour(0x3a343c)},
                             {Mount::ArmoredHorse, Colour(0xf4f0e8)}, {Mount::ArmoredHorse, Colour(0xe8b040)},
                             {Mount::ArmoredHorse, Colour(0x8fdcf0)}};

struct Outfit {
  std::string_view name;
  Colour cloth;
  std::span<const HeadGear> heads;
  std::span<const WeaponModel> weapons;
  std::span<const Shield> shields;
  std::span<const Horse> horses;
};
constexpr Outfit kOutfits[] = {
    {"spearman", Colour(0xe24a34), kFighterHeads, kSpearmanWeapons, kSmallShields, {}},
    {"shieldman", Colour(0xf09a30), kFighterHeads, kShieldmanWeapons, kShields, {}},
    {"cavalry", Colour(0xb83a60), kFighterHeads, kCavalryWeapons, kSmallShields, kHorses},
    {"archer", Colour(0x6f9440), kArcherHeads, kBows, {}, {}},
    {"mage", kRobes[0], kMageHeads, kStaffs, {}, {}},
};

// The model with this number; the last one if the number is too high.
template <class T>
const T& ModelOrLast(std::span<const T> models, int model) {
  return models[std::min(static_cast<size_t>(model), models.size() - 1)];
}

}  // namespace

FigureLook SoldierLook(Soldier kind, const TroopGear& gear) {
  const Outfit& outfit = kOutfits[static_cast<size_t>(kind)];
  const auto model = [&](TroopPart part) { return gear[static_cast<size_t>(part)]; };
  const int bodyModel = model(TroopPart::Body);
  const HeadGear& head = ModelOrLast(outfit.heads, model(TroopPart::Head));
  const ArmorColours& armorColours = ModelOrLast(std::span<const ArmorColours>(kArmorColours), bodyModel);

  FigureLook look;
  // Meshes are shared by name, so the name contains the whole gear. Tag stores the string permanently, since
  // look.name only refers to it.
  look.name = engine::Tag(fmt::format("{} {}", outfit.name, fmt::join(gear, "."))).Name();
  look.body = kind == Soldier::Mage             ? Body::Robed
              : bodyModel >= kFirstArmoredModel ? Body::Armored
                                                : Body::Human;
  look.hat = head.hat;
  look.face = head.face;
  const WeaponModel& weaponModel = ModelOrLast(outfit.weapons, model(TroopPart::Weapon));
  look.weapon = weaponModel.weapon;
  look.blade = weaponModel.blade;
  if (!outfit.shields.empty()) {
    const Shield& shield = ModelOrLast(outfit.shields, model(TroopPart::Shield));
    look.offhand = shield.kind;
    look.shieldColour = shield.colour;
  }
  if (!outfit.horses.empty()) {
    const Horse& horse = ModelOrLast(outfit.horses, model(TroopPart::Horse));
    look.mount = horse.kind;
    look.mountColour = horse.coat;
  }
  if (kind == Soldier::Archer) look.back = Back::Quiver;
  if (kind == Soldier::Archer || kind == Soldier::Mage) look.size = kWallSoldierSize;
  look.cloth = kind == Soldier::Mage ? ModelOrLast(std::span<const Colour>(kRobes), bodyModel) : outfit.cloth;
  look.hair = Colour(0x9a5c30);
  look.rimLight = Colour(0xffe8c0, 0.15f);  // light of the evening sun on the edges
  look.armor = armorColours.armor;
  look.trim = armorColours.trim;
  return look;
}

}  // namespace content
