#include "content/units/DraskRoles.h"

#include <set>

namespace content {
namespace {

// What is not named stays as the kind has it.
struct Dress {
  std::string_view name;
  Colour hide;   // most of its skin, or an insect's shell
  Colour cloth;  // what it wears
  float size = 1, bulk = 1;
  std::optional<Hat> hat;
  std::optional<Weapon> weapon;
  std::optional<Offhand> offhand;
  std::optional<Back> back;
  std::optional<Mount> mount;
};

constexpr Dress kDresses[] = {
    {"grunt", Colour(0), Colour(0)},
    {.name = "runner",
     .hide = Colour(0x8fb04a),
     .cloth = Colour(0x3d4a24),
     .size = 0.76f,
     .bulk = 0.85f,
     .hat = Hat::Mohawk,
     .weapon = Weapon::Dagger,
     .offhand = Offhand::Dagger},
    {.name = "brute",
     .hide = Colour(0xa8423c),
     .cloth = Colour(0x3a2226),
     .size = 1.5f,
     .bulk = 1.3f,
     .hat = Hat::HornedHelm,
     .weapon = Weapon::GreatAxe,
     .offhand = Offhand::None,
     .back = Back::Spikes},
    {.name = "archer",
     .hide = Colour(0x4f93b8),
     .cloth = Colour(0x1f3c58),
     .size = 0.92f,
     .hat = Hat::Hood,
     .weapon = Weapon::Bow,
     .offhand = Offhand::None,
     .back = Back::Quiver},
    {.name = "flyer",
     .hide = Colour(0xc05a9a),
     .cloth = Colour(0x5a2450),
     .size = 0.8f,
     .hat = Hat::Horns,
     .weapon = Weapon::Trident,
     .offhand = Offhand::None,
     .back = Back::BatWings},
    {.name = "shield",
     .hide = Colour(0x8b95a6),
     .cloth = Colour(0x3c4658),
     .size = 1.12f,
     .bulk = 1.2f,
     .hat = Hat::GreatHelm,
     .weapon = Weapon::Mace,
     .offhand = Offhand::TowerShield,
     .back = Back::None},
    {.name = "bomber",
     .hide = Colour(0xd88a34),
     .cloth = Colour(0x4a2c1c),
     .size = 0.95f,
     .bulk = 1.15f,
     .hat = Hat::Goggles,
     .weapon = Weapon::Torch,
     .offhand = Offhand::None,
     .back = Back::Boiler},
    {.name = "rider",
     .hide = Colour(0x6a6f80),
     .cloth = Colour(0x6a2430),
     .hat = Hat::HornedHelm,
     .weapon = Weapon::Lance,
     .offhand = Offhand::None,
     .back = Back::Banner,
     .mount = Mount::Wolf},
};
static_assert(std::size(kDresses) == kDraskRoles);

constexpr float kOfItsRole = 0.7f;  // the rest of the colour is the kind's own

bool IsPerson(const FigureLook& look) { return look.body < Body::Beetle; }

// Meshes are shared by name, and looks only point at theirs.
std::string_view NameOf(const FigureLook& kind, const Dress& dress) {
  static std::set<std::string> names;
  return *names.insert(fmt::format("{} {}", kind.name, dress.name)).first;
}

}  // namespace

bool CanBe(const FigureLook& kind, DraskRole role) {
  switch (role) {
    case DraskRole::Flyer:
      return (IsPerson(kind) && kind.body != Body::Stone && kind.mount == Mount::None) ||
             kind.body == Body::Dragon;
    case DraskRole::Shield:
    case DraskRole::Rider:
      return IsPerson(kind) && kind.body != Body::Stone;
    case DraskRole::Archer:
      return kind.body != Body::Stone;
    default:
      return true;
  }
}

FigureLook Dressed(const FigureLook& kind, DraskRole role) {
  if (role == DraskRole::Grunt) return kind;
  const Dress& dress = kDresses[static_cast<size_t>(role)];
  FigureLook look = kind;
  look.name = NameOf(kind, dress);
  look.size *= dress.size;
  look.bulk *= dress.bulk;
  if (!IsPerson(kind)) {
    look.armor = kind.armor.Mix(dress.hide, kOfItsRole);
    if (role == DraskRole::Bomber) look.back = Back::Boiler;
    return look;
  }
  look.skin = kind.skin.Mix(dress.hide, kOfItsRole);
  look.cloth = kind.cloth.Mix(dress.cloth, kOfItsRole);
  look.hat = dress.hat.value_or(kind.hat);
  look.weapon = dress.weapon.value_or(kind.weapon);
  look.offhand = dress.offhand.value_or(kind.offhand);
  look.back = dress.back.value_or(kind.back);
  look.mount = dress.mount.value_or(kind.mount);
  return look;
}

}  // namespace content
