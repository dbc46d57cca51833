#include "content/units/EnemyRoles.h"

#include <set>

namespace content {
namespace {

// What a role changes in the look of an enemy kind; optional members without a value change nothing.
struct RoleLook {
  std::string_view name;
  Colour skin;   // or an insect's shell
  Colour cloth;  // clothes
  Colour metal;
  Colour trim;
  Colour hair{0xf0e6c8};     // horns too
  float size = 1, bulk = 1;  // factors; `bulk` is the body's width
  std::optional<Hat> hat;
  std::optional<Weapon> weapon;
  std::optional<Offhand> offhand;
  std::optional<Back> back;
  std::optional<Mount> mount;
  Colour shieldColour = engine::colours::Clear;
};

// Each role has its own colour and silhouette, since nothing else can be seen from afar.
constexpr RoleLook kRoleLooks[] = {
    {"normal", Colour(0), Colour(0), Colour(0), Colour(0)},  // unused: see LookInRole
    {.name = "runner",
     .skin = Colour(0xffdc3c),
     .cloth = Colour(0x2c4a78),
     .metal = Colour(0x6a4a30),
     .trim = Colour(0xe8382c),
     .hair = Colour(0xe8382c),
     .size = 0.8f,
     .bulk = 0.85f,
     .hat = Hat::Mohawk,
     .weapon = Weapon::Dagger,
     .offhand = Offhand::Dagger},
    {.name = "brute",
     .skin = Colour(0xd8443a),
     .cloth = Colour(0x46283c),
     .metal = Colour(0x4c4660),
     .trim = Colour(0xffc04a),
     .size = 1.5f,
     .bulk = 1.3f,
     .hat = Hat::HornedHelm,
     .weapon = Weapon::GreatAxe,
     .offhand = Offhand::None,
     .back = Back::Spikes},
    {.name = "archer",
     .skin = Colour(0x58c0e8),
     .cloth = Colour(0x2460b0),
     .metal = Colour(0x7a5638),
     .trim = Colour(0xf4e070),
     .size = 0.95f,
     .hat = Hat::Hood,
     .weapon = Weapon::Bow,
     .offhand = Offhand::None,
     .back = Back::Quiver},
    {.name = "flyer",
     .skin = Colour(0xf06ab0),
     .cloth = Colour(0xa02a80),
     .metal = Colour(0x5a3468),
     .trim = Colour(0xffe070),
     .size = 0.85f,
     .hat = Hat::Horns,
     .weapon = Weapon::Trident,
     .offhand = Offhand::None,
     .back = Back::BatWings},
    {.name = "shield",
     .skin = Colour(0x7a94b0),
     .cloth = Colour(0x3c4a68),
     .metal = Colour(0x98a6bc),
     .trim = Colour(0x8a2c40),
     .size = 1.12f,
     .bulk = 1.2f,
     .hat = Hat::GreatHelm,
     .weapon = Weapon::Mace,
     .offhand = Offhand::TowerShield,
     .back = Back::None,
     .shieldColour = Colour(0xf0e2c0)},
    {.name = "bomber",
     .skin = Colour(0xf27a24),
     .cloth = Colour(0x5a3420),
     .metal = Colour(0x8a5a34),
     .trim = Colour(0xffe070),
     .size = 0.95f,
     .bulk = 1.15f,
     .hat = Hat::Goggles,
     .weapon = Weapon::Torch,
     .offhand = Offhand::None,
     .back = Back::Bomb},
    {.name = "rider",
     .skin = Colour(0x9a7ad0),
     .cloth = Colour(0xc03440),
     .metal = Colour(0x4c4660),
     .trim = Colour(0xffc04a),
     .hat = Hat::HornedHelm,
     .weapon = Weapon::Lance,
     .offhand = Offhand::None,
     .back = Back::Banner,
     .mount = Mount::Wolf},
    {.name = "weakling",
     .skin = Colour(0x58e6d0),
     .cloth = Colour(0x2c4a78),
     .metal = Colour(0x3a8a90),
     .trim = Colour(0xff9a3c),
     .hair = Colour(0xff9a3c),
     .size = 0.62f,
     .hat = Hat::Horns,
     .weapon = Weapon::Dagger,
     .offhand = Offhand::None,
     .back = Back::None},
    {.name = "minion",
     .skin = Colour(0xd9c3a5),
     .cloth = Colour(0x7a2f3a),
     .metal = Colour(0x6a5a58),
     .trim = Colour(0xff7a3c),
     .size = 0.74f,
     .hat = Hat::Horns,
     .weapon = Weapon::Spear,
     .offhand = Offhand::None,
     .back = Back::None,
     .mount = Mount::None},
};
static_assert(std::size(kRoleLooks) == kEnemyRoles);

constexpr float kRoleColourFraction = 0.85f;  // the rest is the kind's own colour
constexpr float kMaxBulk = 1.5f;

// In the enum, the bodies of animals and machines come after those of persons.
bool IsPerson(const FigureLook& look) { return look.body < Body::Beetle; }

// Stores the names for good, since a FigureLook only points at its name.
std::string_view NameOf(const FigureLook& kind, const RoleLook& roleLook) {
  static std::set<std::string> names;
  return *names.insert(fmt::format("{} {}", kind.name, roleLook.name)).first;
}

}  // namespace

bool SuitsRole(const FigureLook& kind, EnemyRole role) {
  switch (role) {
    case EnemyRole::Flyer:
      return (IsPerson(kind) && kind.body != Body::Stone && kind.mount == Mount::None) ||
             kind.body == Body::Dragon;
    case EnemyRole::Shield:
    case EnemyRole::Rider:
      return IsPerson(kind) && kind.body != Body::Stone;
    case EnemyRole::Archer:
      return kind.body != Body::Stone;
    default:
      return true;
  }
}

FigureLook LookInRole(const FigureLook& kind, EnemyRole role) {
  if (role == EnemyRole::Normal) return kind;
  const RoleLook& roleLook = kRoleLooks[static_cast<size_t>(role)];
  FigureLook look = kind;
  look.name = NameOf(kind, roleLook);
  look.size *= roleLook.size;
  look.bulk = std::min(look.bulk * roleLook.bulk, std::max(kind.bulk, kMaxBulk));
  look.offhand = roleLook.offhand.value_or(kind.offhand);
  // Only persons and insects; dragons and machines keep what they have.
  if (kind.body < Body::Dragon) look.back = roleLook.back.value_or(kind.back);
  look.shieldColour = roleLook.shieldColour;
  look.trim = roleLook.trim;
  if (!IsPerson(kind)) {
    look.armor = kind.armor.Mix(roleLook.skin, kRoleColourFraction);
    look.cloth = kind.cloth.Mix(roleLook.cloth, 0.5f);
    return look;
  }
  look.skin = kind.skin.Mix(roleLook.skin, kRoleColourFraction);
  look.cloth = kind.cloth.Mix(roleLook.cloth, kRoleColourFraction);
  look.sleeves = look.cloth.Lighter(0.12f);
  look.armor = roleLook.metal;
  look.hair = roleLook.hair;
  look.hat = roleLook.hat.value_or(kind.hat);
  look.weapon = roleLook.weapon.value_or(kind.weapon);
  look.mount = roleLook.mount.value_or(kind.mount);
  return look;
}

}  // namespace content
