#include "content/town/TownShapes.h"

#include "content/buildings/Blocks.h"
#include "game/core/ValueRecords.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kIron{0x6d7681}, kHay{0xe0bf5a}, kFire{0xff9a3a}, kGold{0xf0bd48}, kSky{0x7fd6ff},
    kViolet{0xb47cff};

// Better stone with every level, and ornaments of brighter gold at level 3.
Style StyleOf(Colour roof, int level) {
  Style style{.roof = roof, .flag = roof.Lighter(0.15f)};
  if (level == 1) style.stone = Colour(0xb3a68c), style.plaster = Colour(0xe2cfa6);
  if (level == 3) style.stone = Colour(0xdcd3bd), style.capStones = Colour(0xf3ead2), style.trim = kGold;
  return style;
}

Shape Tent(Colour cloth, float size) {
  return Cylinder(size, size * 1.1f, 6, 0.1f).Paint(cloth).VaryBrightness(0.05f) +
         Cylinder(size * 1.02f, 0.25f, 6).Paint(cloth.Darker(0.25f)) +
         TentDoor(cloth, size * 0.95f).Move({0, 0, size * 0.95f});
}

Shape Target() {
  Shape target = Box({0.1f, 1.5f, 0.1f}).Turn({0, 0, 14}).Move({-0.3f, 0, 0}).AddMirrorImage().Paint(kWood);
  const Colour rings[] = {Colour(0xf0e6c8), Colour(0xc2412f), Colour(0xf0e6c8), Colour(0xc2412f)};
  for (int i = 0; i < 4; ++i)
    target += Cylinder(0.62f - i * 0.16f, 0.1f, 10)
                  .Turn({90, 0, 0})
                  .Move({0, 1.1f, 0.02f + i * 0.04f})
                  .Paint(rings[i]);
  return target;
}

Shape SpearRackOf(int spears) {
  Shape rack = Box({spears * 0.3f + 0.3f, 0.1f, 0.1f}).Move({0, 0.9f, 0}).Paint(kWood) +
               Box({0.12f, 1, 0.12f}).Move({-spears * 0.15f, 0, 0}).AddMirrorImage().Paint(kWood);
  for (int i = 0; i < spears; ++i)
    rack += (Box({0.05f, 2, 0.05f}).Paint(kDarkWood) +
             Cone(0.09f, 0.34f, 4).Move({0, 2, 0}).Paint(Colour(0xc9d2da)))
                .Turn({-8, 0, 0})
                .Move({(i - (spears - 1) / 2.0f) * 0.3f, 0, 0.12f});
  return rack;
}

Shape HangingShield(Colour colour, float size) {
  return Cylinder(size, 0.1f, 8).Turn({90, 0, 0}).Paint(colour) +
         Cylinder(size * 0.35f, 0.14f, 6).Turn({90, 0, 0}).Move({0, 0, 0.02f}).Paint(kGold);
}

Shape ArcherGuild(int level) {
  const Style style = StyleOf(Colour(0x5a8f42), level);
  Shape guild = House(style, glm::vec3(4.6f, 4.6f + level * 0.7f, 4), /*seed=*/1) +
                Target().Move({3.6f, 0, 1.4f}).Turn({0, -8, 0});
  if (level > 1)
    guild += SquareTower(style, 2, 5.2f).Move({-3.2f, 0, -0.6f}) + Target().Move({4.9f, 0, 0.4f});
  if (level > 2) guild += RoundTower(style, 1.2f, 6.4f).Move({2.9f, 0, -1.8f});
  return guild;
}

Shape SpearCamp(int level) {
  const Colour red(0xc2503c);
  Shape camp = Tent(red, 1.8f).Move({-1.4f, 0, 0}) + SpearRackOf(4).Move({2, 0, 1.2f}) +
               Flag({.flag = red}, 2.8f).Move({0.9f, 0, -1});
  if (level > 1)  // the palisade has a gap for the door of level 3's hall
    camp += Tent(red.Lighter(0.15f), 1.5f).Move({2.2f, 0, -1.6f}) +
            Palisade({}, 2.6f, 1.3f).Move({-2.2f, 0, -3}).AddMirrorImage();
  if (level > 2)
    camp += House(StyleOf(red, 3), {4.4f, 5.4f, 3}, /*seed=*/4).Move({-0.6f, 0, -4.8f}) +
            SpearRackOf(5).Move({-3.6f, 0, 2});
  return camp;
}

// A dummy stuffed with hay, for training with swords.
Shape TrainingDummy(Colour shield) {
  return Box({0.12f, 1.9f, 0.12f}).Paint(kDarkWood) +
         Box({1.3f, 0.12f, 0.12f}).Move({0, 1.15f, 0}).Paint(kWood) +
         Box({0.56f, 0.74f, 0.44f}).Taper(1.2f).Move({0, 0.6f, 0}).Paint(kHay) +
         Box({0.36f, 0.36f, 0.36f}).Move({0, 1.42f, 0}).Paint(kHay.Lighter(0.15f)) +
         HangingShield(shield, 0.36f).Move({0.5f, 1, 0.14f});
}

Shape ShieldCamp(int level) {
  const Style style = StyleOf(Colour(0xd98a35), level);
  const glm::vec3 size(5, 4.4f + level * 0.6f, 3.8f);
  Shape hall = House(style, size, /*seed=*/2);
  const float roofEdge = size.y * 0.55f, radius = 0.34f;  // the shields hang above the door and the window
  for (int i = 0; i < level + 1; ++i)
    hall += HangingShield(i % 2 ? Colour(0xc2412f) : Colour(0x3a72b8), radius)
                .Move({-1.9f + i * 1.25f, roofEdge - radius, 2});
  if (level > 1)
    hall += TrainingDummy(Colour(0x3a72b8)).Turn({0, -14, 0}).Move({-3.7f, 0, 2.4f}) +
            TrainingDummy(Colour(0xc2412f)).Turn({0, 10, 0}).Move({-4.6f, 0, 0.9f});
  if (level > 2) hall += SquareTower(style, 2.4f, 6).Move({3.5f, 0, -0.8f});
  return hall;
}

Shape CavalryCamp(int level) {
  const Style style = StyleOf(Colour(0x9a3d52), level);
  Shape stable = House(style, glm::vec3(6, 3.8f + level * 0.5f, 3.4f), /*seed=*/3) +
                 Fence(5).Move({0.4f, 0, 4.4f}) + Fence(2.6f).Turn({0, 90, 0}).Move({2.9f, 0, 3.1f});
  for (int i = 0; i < level + 1; ++i)
    stable += Cylinder(0.5f, 0.9f, 8)
                  .Turn({90, 0, 0})
                  .Move({-2.6f + i * 1.1f, 0.5f, 2.3f})
                  .Paint(kHay)
                  .VaryBrightness(0.08f);
  if (level > 1)
    stable += Box({0.5f, 0.5f, 1.9f}).Move({1.4f, 0, 3}).Paint(kWood) +
              Box({0.36f, 0.1f, 1.7f}).Move({1.4f, 0.45f, 3}).Paint(kSky);
  if (level > 2) stable += SquareTower(style, 2.2f, 5.6f).Move({-4, 0, -0.6f});
  return stable;
}

Shape MineCart() {
  Shape cart = Box({1, 0.6f, 1.5f}).Taper(1.25f).Move({0, 0.3f, 0}).Paint(kIron) +
               Rock(0.55f, 4).Scale({1, 0.8f, 1.2f}).Move({0, 0.8f, 0}).Paint(Colour(0x7d7466)) +
               Crystal(kSky, 0.6f).Turn({0, 0, 20}).Move({-0.2f, 0.95f, 0.2f}) +
               Crystal(kViolet, 0.5f).Turn({24, 0, -14}).Move({0.2f, 0.95f, 0});
  for (float z : {-0.45f, 0.45f})  // each pair of wheels is one roller, hidden in the middle
    cart +=
        Cylinder(0.26f, 1.2f, 8).Move({0, -0.6f, 0}).Turn({0, 0, 90}).Move({0, 0.28f, z}).Paint(kDarkWood);
  return cart;
}

Shape Mine(int level) {
  Shape hill = Rock(3.2f, 5)
                   .Scale({1.15f, 1.1f, 0.9f})
                   .Move({0, -0.8f, -1.6f})
                   .Paint(Colour(0x93897a))
                   .VaryBrightness(0.06f) +
               Rock(1.9f, 8).Move({2.8f, -0.5f, -1}).Paint(Colour(0xa0957f)).VaryBrightness(0.06f);
  hill += Box({0.36f, 2.2f, 0.4f}).Move({-0.95f, 0, 1.2f}).AddMirrorImage().Paint(kWood) +
          Box({2.6f, 0.4f, 0.5f}).Move({0, 2.1f, 1.2f}).Paint(kWood) +
          Box({1.6f, 2.1f, 0.3f}).Move({0, 0, 1}).Paint(Colour(0x1d1820));
  for (float x : {-0.4f, 0.4f}) hill += Box({0.1f, 0.07f, 3.2f}).Move({x, 0, 2.8f}).Paint(kIron);
  hill += MineCart().Move({0, 0, 3.2f});
  for (int i = 0; i < 4 + level * 2; ++i) {  // on both sides of the entrance
    const float distance = static_cast<float>(i / 2);
    hill += Crystal(i % 3 ? kSky : kViolet, 0.9f + static_cast<float>(i % 3) * 0.35f)
                .Turn({10, 0, i % 2 ? -12.0f : 12.0f})
                .Move({(i % 2 ? 1.0f : -1.0f) * (1.6f + 0.5f * distance), 0, 1.5f - 0.3f * distance});
  }
  if (level > 1)  // a crane lifts what is too heavy for the cart
    hill += Box({0.3f, 3.6f, 0.3f}).Move({-3.5f, 0, 2.2f}).Paint(kWood) +
            Box({2.2f, 0.24f, 0.24f}).Move({-2.7f, 3.3f, 2.2f}).Paint(kWood) +
            Box({0.18f, 1.5f, 0.18f}).Turn({0, 0, -45}).Move({-3.4f, 2.2f, 2.2f}).Paint(kDarkWood) +
            Box({0.06f, 1.5f, 0.06f}).Move({-1.9f, 1.9f, 2.2f}).Paint(kHay) +
            Crate().Move({-1.9f, 1.2f, 2.2f});
  return hill;
}

Shape Vault(int level) {
  const Style style = StyleOf(Colour(0xd0a040), level + 1);
  Shape vault = Box({5.2f, 0.5f, 4.4f}).Paint(style.stone.Darker(0.18f)) +
                Box({4.6f, 2.8f, 3.8f}).Paint(style.stone) +
                Box({5.2f, 0.4f, 4.4f}).Move({0, 2.7f, 0}).Paint(style.capStones) +
                Ball(2.05f, 10, 6).Scale({1, 0.75f, 1}).Move({0, 3.0f, 0}).Paint(style.roof);
  // A round door of iron with a wheel to turn.
  vault += Cylinder(1.2f, 0.2f, 10).Turn({90, 0, 0}).Move({0, 1.36f, 1.9f}).Paint(kGold) +
           Cylinder(1, 0.32f, 10).Turn({90, 0, 0}).Move({0, 1.36f, 1.9f}).Paint(kIron);
  for (float angle : {0.0f, 60.0f, 120.0f})  // spokes of different thickness, so that no faces coincide
    vault += Box({0.12f, 1.2f, 0.1f + 0.0006f * angle})
                 .Move({0, -0.6f, 0})
                 .Turn({0, 0, angle})
                 .Move({0, 1.36f, 2.3f})
                 .Paint(kGold);
  for (float x : {-2.2f, 2.2f})
    for (float z : {-1.8f, 2.0f}) vault += Box({0.5f, 2.7f, 0.5f}).Move({x, 0, z}).Paint(style.capStones);
  vault += Box({2.6f, 0.24f, 0.9f}).Move({0, 0, 2.5f}).Paint(style.capStones) +
           WindowPane(style, 0.7f, 0.9f).Turn({0, 90, 0}).Move({2.3f, 1.3f, 0}).AddMirrorImage();
  if (level > 1)
    vault += RoundTower(style, 1, 4.6f).Move({-3, 0, -1}).AddMirrorImage() +
             Ball(0.4f, 6, 4).Move({0, 4.8f, 0}).Paint(kGold).Glow(0.4f);
  return vault;
}

// An anvil on a stump, with its horn to the side.
Shape Anvil() {
  return Box({0.56f, 0.5f, 0.5f}).Paint(kDarkWood) +
         Box({0.44f, 0.2f, 0.3f}).Move({0, 0.5f, 0}).Paint(kIron.Darker(0.3f)) +
         Box({0.9f, 0.24f, 0.42f}).Move({0, 0.7f, 0}).Paint(kIron) +
         Cone(0.2f, 0.5f, 5).Turn({0, 0, 90}).Move({-0.45f, 0.84f, 0}).Paint(kIron);
}

Shape Smith(int) {
  const Style style = StyleOf(Colour(0x6a5a5c), 2);
  Shape forge = House(style, {4.4f, 4.4f, 3.6f}, /*seed=*/6) +
                Box({1.1f, 5.6f, 1.1f}).Taper(0.8f).Move({-1.7f, 0, -0.8f}).Paint(style.stone.Darker(0.2f));
  // The hearth is open: its fire is seen from the far side of the square.
  Shape hearth = Box({2, 0.8f, 1.6f}).Paint(style.stone.Darker(0.25f)) +
                 Box({1.5f, 0.16f, 1.1f}).Move({0, 0.74f, 0}).Paint(kFire).Glow() +
                 Box({0.5f, 1.7f, 1.7f}).Move({0.85f, 0, 0}).Paint(style.stone.Darker(0.35f));
  for (float z : {-0.26f, 0.2f})
    hearth += Cone(0.34f, 0.9f + z, 5)
                  .SwayEndInWind({0, 1.5f, 0})
                  .Move({z - 0.2f, 0.86f, z})
                  .Paint(Colour(0xffc04a))
                  .Glow();
  return forge + hearth.Move({3.5f, 0, 0.9f}) + Anvil().Scale(1.15f).Move({2.5f, 0, 3});
}

Shape MageTower(int level) {
  const Style style = StyleOf(Colour(0x6a4fa8), level);
  const float height = 5 + level * 1.6f;
  Shape tower = RoundTower(style, 1.6f, height) + Crystal(kViolet, 1.2f).Move({0, height + 6.6f, 0});
  for (int i = 0; i < level; ++i)
    tower +=
        Crystal(i % 2 ? kSky : kViolet, 1.3f).Turn({14, i * 120.0f, 0}).Move({-2.3f + i * 2.3f, 0, 2.2f});
  if (level > 1) tower += RoundTower(style, 0.9f, height * 0.6f).Move({2.5f, 0, -0.4f});
  if (level > 2)
    tower += Ring(2.3f, 0.34f, 12).Turn({12, 0, 0}).Move({0, height * 0.7f, 0}).Paint(kViolet).Glow(0.9f);
  return tower;
}

Shape Market(int) {
  Shape market;
  const Colour clothColours[] = {Colour(0xc2412f), Colour(0x3a72b8), Colour(0x5a9442)};
  for (int i = 0; i < 3; ++i) {
    Shape stall = Box({2, 0.9f, 1}).Paint(kWood);
    for (float x : {-0.97f, 0.97f})
      for (float z : {-0.47f, 0.75f}) stall += Box({0.1f, 2.3f, 0.1f}).Move({x, 0, z}).Paint(kDarkWood);
    for (int stripe = 0; stripe < 5; ++stripe)
      stall += Box({0.48f, 0.1f, 1.7f})
                   .Turn({14, 0, 0})
                   .Move({-0.96f + stripe * 0.48f, 2.35f, 0.15f})
                   .Paint(stripe % 2 ? Colour(0xf4ecd8) : clothColours[i]);
    for (int item = 0; item < 4; ++item)
      stall += Ball(0.17f, 5, 4)
                   .Move({-0.7f + item * 0.45f, 1.03f, 0.1f})
                   .Paint(item % 2 ? kHay : clothColours[(i + 1) % 3]);
    market += stall.Turn({0, (1 - i) * 24.0f, 0}).Move({(i - 1) * 2.9f, 0, i == 1 ? -0.9f : 0.2f});
  }
  return market + Crate().Move({-1.6f, 0, 2.1f}) + Barrel().Move({1.9f, 0, 2.3f}) +
         Barrel().Move({2.5f, 0, 1.9f});
}

Shape TowerShop(int) {
  Style style = StyleOf(Colour(0x3f7fb0), 2);
  Shape shop = House(style, {4.4f, 4.8f, 3.4f}, /*seed=*/8);
  const Colour roofs[] = {Colour(0xc2412f), Colour(0x3a72b8), Colour(0x8050a8)};
  for (int i = 0; i < 3; ++i) {
    style.roof = roofs[i];
    shop += Box({1.1f, 0.5f, 1.1f}).Move({-3 + i * 3.0f, 0, 3}).Paint(kWood) +
            RoundTower(style, 0.8f, 3.4f).Scale(0.5f).Move({-3 + i * 3.0f, 0.5f, 3});
  }
  return shop;
}

// Props on the empty sites, which show what will be built there.
Shape Chest() {
  return Box({0.9f, 0.5f, 0.6f}).Paint(kWood) + Box({0.94f, 0.2f, 0.64f}).Move({0, 0.5f, 0}).Paint(kGold) +
         Ball(0.16f, 6, 3).Move({-0.2f, 0.7f, 0.1f}).Paint(kGold).Glow(0.3f);
}
Shape Hay() {
  return Cylinder(0.5f, 0.9f, 8).Turn({90, 0, 0}).Move({0, 0.5f, 0}).Paint(kHay).VaryBrightness(0.08f);
}
Shape Ore() { return Rock(0.6f, 3).Paint(Colour(0x93897a)) + Crystal(kSky, 1).Move({0.2f, 0.2f, 0.2f}); }
Shape Shields() {
  return Box({0.14f, 1.2f, 0.14f}).Paint(kDarkWood) +
         HangingShield(Colour(0x3a72b8), 0.5f).Move({0, 1, 0.12f}) +
         HangingShield(Colour(0xc2412f), 0.4f).Move({0.5f, 0.5f, 0.3f});
}
Shape Crystals() {
  return Crystal(kViolet, 1.5f) + Crystal(kSky, 0.9f).Turn({0, 40, 14}).Move({0.4f, 0, 0.2f});
}
Shape Turret() { return RoundTower({.roof = Colour(0x3a72b8)}, 0.8f, 3.4f).Scale(0.42f); }

Shape SpearRack() { return SpearRackOf(3); }

// Indexed by building number. The avenue in the middle stays free: the town's guards fight there.
const TownBuilding kBuildings[] = {
    {{-14, -66}, /*yaw=*/14, /*levels=*/3, Colour(0x5a8f42), Target, ArcherGuild},
    {{13, -42}, -10, 3, Colour(0xc2503c), SpearRack, SpearCamp},
    {{14, -66}, -14, 3, Colour(0xd98a35), Shields, ShieldCamp},
    {{25, -59}, -28, 3, Colour(0x9a3d52), Hay, CavalryCamp},
    {{-27, -70}, 26, 2, kSky, Ore, Mine},
    {{-23.8f, -53}, 26, 2, Colour(0xd0a040), Chest, Vault},
    {{-13.5f, -52}, 14, 1, Colour(0x6a5a5c), Anvil, Smith},
    // Tall, so it has an `upgradeEffectCount` of 2 and a `closeUpHeight` of 15.
    {{27, -72}, -24, 3, Colour(0x6a4fa8), Crystals, MageTower, 2, 15},
    {{-14, -40}, 12, 1, Colour(0xc2412f), Crate, Market},
    {{20.5f, -46}, -20, 1, Colour(0x3f7fb0), Turret, TowerShop},
};
static_assert(std::size(kBuildings) == drask::kTownBuildings);

}  // namespace

// The first beams of the house, with a piece of roof in its colour, and the building's prop.
Shape SiteShape(int building) {
  Shape site = Box({5, 0.08f, 4.4f}).Paint(Colour(0xb89a68)).VaryBrightness(0.05f);
  for (float x : {-2.4f, 2.4f})
    for (float z : {-2.1f, 2.1f}) site += Box({0.14f, 0.8f, 0.14f}).Move({x, 0, z}).Paint(kWood);

  Shape frame = Box({3.2f, 0.3f, 2.2f}).Paint(Colour(0xb3a68c)).VaryBrightness(0.05f);
  for (float x : {-1.45f, 0.0f, 1.45f})
    frame += Box({0.18f, 1.8f, 0.18f}).Move({x, 0.3f, -0.95f}).Paint(kWood);
  for (float z : {-0.95f, 0.95f})
    frame += Box({3.2f, 0.18f, 0.18f}).Move({0, 2.1f, z}).Paint(kWood.Lighter(0.1f));
  for (float x : {-1.45f, 1.45f}) frame += Box({0.18f, 1.8f, 0.18f}).Move({x, 0.3f, 0.95f}).Paint(kWood);
  for (float x : {0.1f, 0.8f, 1.5f})
    for (float side : {-1.0f, 1.0f})
      frame += Box({0.12f, 1.6f, 0.12f}).Turn({side * -44, 0, 0}).Move({x, 2.2f, side * 1.1f}).Paint(kWood);
  frame +=
      Roof({1.5f, 1.2f, 2.5f}).Move({-0.9f, 2.24f, 0}).Paint(kBuildings[building].roof).VaryBrightness(0.04f);
  site += frame.Move({0.6f, 0, -0.8f});

  site += kBuildings[building].siteProp().Move({-1.75f, 0, 0.1f});
  return site + Box({0.16f, 1.1f, 0.16f}).Move({-1.3f, 0, 2.1f}).AddMirrorImage().Paint(kDarkWood) +
         Box({3.5f, 1.25f, 0.14f}).Move({0, 0.75f, 2.2f}).Paint(kWood) +
         Box({3.7f, 0.14f, 0.24f}).Move({0, 1.98f, 2.2f}).Paint(kBuildings[building].roof);
}

const TownBuilding& TownBuildingOf(int building) { return kBuildings[building]; }

Shape FountainShape() {
  const Style style;
  Shape fountain = Cylinder(2.3f, 0.6f, 10).Paint(style.stone) +
                   Cylinder(2.0f, 0.1f, 10).Move({0, 0.56f, 0}).Paint(kSky.Mix(Colour(0x3a8fc0), 0.4f));
  fountain += Cylinder(0.4f, 1.7f, 7, 0.7f).Paint(style.capStones) +
              Cylinder(0.4f, 0.4f, 8, 2.4f).Move({0, 1.5f, 0}).Paint(style.capStones);
  return fountain + Cylinder(0.85f, 0.06f, 8).Move({0, 1.88f, 0}).Paint(kSky) +
         Cone(0.2f, 0.9f, 6).Move({0, 1.9f, 0}).Paint(kSky.Lighter(0.5f));
}

Shape EventSignShape() {
  return Box({0.18f, 2.6f, 0.18f}).Move({-0.9f, 0, 0}).AddMirrorImage().Paint(kDarkWood) +
         Box({2.4f, 1.3f, 0.14f}).Move({0, 1.1f, 0.05f}).Paint(kWood) +
         Box({1.1f, 0.9f, 0.05f}).Turn({0, 0, 4}).Move({-0.4f, 1.3f, 0.14f}).Paint(Colour(0xf4ecd8)) +
         Box({0.8f, 0.7f, 0.05f}).Turn({0, 0, -6}).Move({0.6f, 1.35f, 0.15f}).Paint(kHay) +
         Roof({2.9f, 0.5f, 0.9f}).Turn({0, 0, 0}).Move({0, 2.5f, 0}).Paint(Colour(0xb5482f));
}

}  // namespace content
