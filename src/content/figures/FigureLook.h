// How a figure of the game looks: a row of choices among the parts of Costume.h. The heroes, the Drask, their
// bosses, soldiers and animals are all such rows.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/look/Pose.h"

namespace content {

using engine::Colour;

enum class Body : uint8_t {
  Human,
  Brute,
  Robed,
  Bones,
  Stone,
  Reptile,
  Wood,
  Spirit,
  Imp,
  Armored,
  Mummy,
  // Animals and machines: their shapes include the head, so Hat and Face aren't used.
  Beetle,
  Spider,
  Ant,
  Scorpion,
  Dragon,
  Catapult,
  Ballista,
  Sheep,
  Deer,
  Hen,
  Hound
};

enum class Hat : uint8_t {
  None,
  Hair,
  LongHair,
  Mohawk,
  Bald,  // the same as None
  Helm,
  GreatHelm,
  HornedHelm,
  WingedHelm,
  Hood,
  WizardHat,
  Crown,
  Mitre,
  Feather,
  Turban,
  TopHat,
  Bandana,
  Kabuto,
  Bicorne,
  Goggles,
  Halo,
  Horns,  // in the hair's colour
  Crest,
  Leaves,
  Flame,
  Ice,
  Broad,      // with a wide brim
  Bandages,   // around the whole head
  Headcloth,  // the striped cloth of desert kings
  Jackal,     // tall ears
  Bull        // horns to both sides
};

enum class Face : uint8_t {
  Plain,
  Beard,
  LongBeard,
  Moustache,
  Visor,
  Mask,
  Skull,
  GlowingEyes,
  OneEye,
  Tusks,
  Snout,
  Asleep
};

enum class Weapon : uint8_t {
  None,
  Sword,
  GreatSword,
  Katana,
  Dagger,
  Axe,
  GreatAxe,
  Hammer,
  Mace,
  Spear,
  Lance,
  Halberd,
  Trident,
  Scythe,
  Bow,
  Crossbow,
  Gun,
  Cannon,
  Railgun,
  Staff,
  OrbStaff,
  RingStaff,
  Wand,
  Claws,
  Fists,
  Torch,
  Pick
};

enum class Offhand : uint8_t {
  None,
  RoundShield,
  KiteShield,
  TowerShield,
  Sword,
  Dagger,
  Axe,
  Orb,
  Book,
  Lantern
};

enum class Back : uint8_t {
  None,
  Cape,
  Quiver,
  FeatherWings,
  BatWings,
  DragonWings,
  Banner,
  Boiler,
  Bomb,
  Spikes,
  Blades,
  Crystals
};

enum class Mount : uint8_t { None, Horse, ArmoredHorse, Wolf, Boar, Lizard };

struct FigureLook {
  std::string_view name;
  Body body = Body::Human;
  Hat hat = Hat::Hair;
  Face face = Face::Plain;
  Weapon weapon = Weapon::Sword;
  Offhand offhand = Offhand::None;
  Back back = Back::None;
  Mount mount = Mount::None;
  Colour cloth{0xb04a3a};  // tunic, robe, cape
  Colour armor{0x9aa3ad};  // metal, or the surface of figures without armor, such as fur or scales
  Colour trim{0xe0b04a};   // buckles, edges, gems and other shiny parts
  Colour skin{0xe8b58c};
  Colour hair{0x5a3a24};
  Colour mountColour{0x8a5a38};
  Colour blade{0xc9d2da};
  Colour sleeves{0xe8dabc};                      // light, so that the arms stand out from the tunic
  Colour shieldColour = engine::colours::Clear;  // clear: the same as `cloth`
  Colour rimLight = engine::colours::Clear;      // light on the edges, so that dark figures stand out
  float size = 1;
  float bulk = 1;         // factor on the body's width
  bool hasCrown = false;  // a crown on top of the hat
};

engine::Shape FigureShape(const FigureLook& look);
engine::Skeleton FigureSkeleton(const FigureLook& look);
engine::AnimationSet FigureAnimationSet(const FigureLook& look);

}  // namespace content
