#include "content/lands/Things.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Portal.h"
#include "content/valley/Props.h"
#include "content/valley/Terrain.h"
#include "engine/look/Drawable.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kTimber(0x7a5635), kIron(0x4c505c), kStone(0xb0a894), kEarth(0x7d5f43), kMithril(0x6fe0f0),
    kCanvas(0xf0e4c8), kStraw(0xe2bd5c), kCharred(0x3c333d), kBone(0xe6dcc4), kGold(0xf2c13c),
    kDarkness(0x1a161c), kRock(0xe2dfda);  // rock is tinted with the colour of its land

constexpr Style kAbandoned{.stone = Colour(0xa8a08e),
                           .capStones = Colour(0xbdb5a0),
                           .roof = Colour(0x6a5a52),
                           .flag = Colour(0x7d2f63)};

// ---- Plants, stones and other nature

Shape GrassBunch(Colour colour) {
  Shape bunch;
  for (int k = 0; k < 5; ++k)
    bunch += Cone(0.12f, 0.5f + 0.12f * static_cast<float>(k % 3), 3)
                 .Turn({14.0f * (static_cast<float>(k) - 2), k * 50.0f, 10.0f * static_cast<float>(k % 2)})
                 .Move({0.16f * static_cast<float>(k) - 0.3f, 0, 0.2f * static_cast<float>(k % 2)});
  return bunch.Paint(colour).VaryBrightness(0.05f);
}

Shape FlowerBed(int variant) {
  constexpr Colour kPetals[] = {Colour(0xfdf6e6), Colour(0xf5cf4b), Colour(0xe0506a)};
  Shape bed;
  for (int i = 0; i < 9; ++i) {
    const auto angle = static_cast<float>(i) * 2.4f, distance = 0.4f * std::sqrt(static_cast<float>(i));
    const glm::vec3 position(std::cos(angle) * distance, 0, std::sin(angle) * distance);
    bed += Cone(0.06f, 0.3f, 3).Move(position).Paint(Colour(0x5f9038)) +
           Cone(0.17f, 0.14f, 4).Move(position + glm::vec3(0, 0.26f, 0)).Paint(kPetals[variant]);
  }
  return bed;
}

Shape PalmTree(int variant) {
  const float leanDegrees = 8.0f + 5 * static_cast<float>(variant);
  Shape crown;
  for (int i = 0; i < 7; ++i)
    crown += Box({0.5f, 0.08f, 2.4f})
                 .Taper(0.5f)
                 .Move({0, 0, 1.1f})
                 .Turn({24, static_cast<float>(i) * 51.4f, 0})
                 .Paint(i % 2 ? Colour(0x5c9a44) : Colour(0x78b450));
  return (Cylinder(0.26f, 5, 6, 0.6f).Paint(Colour(0x9a7a50)).VaryBrightness(0.08f) + crown.Move({0, 5, 0}))
      .Turn({leanDegrees, 0, 0});
}

Shape StumpShape(int) {
  return Cylinder(0.55f, 0.7f, 7, 0.85f).Paint(Colour(0x6f4c31)) +
         Cylinder(0.44f, 0.05f, 7).Move({0, 0.7f, 0}).Paint(Colour(0xe0bd84));
}

Shape FelledTree(int variant) {
  return Pine(variant * 5 + 1).Turn({0, 0, 86}).Move({0, 0.4f, 0}) + StumpShape(0).Move({1.1f, 0, 0.3f});
}

Shape LogPile(int) {
  Shape pile;
  for (int i = 0; i < 6; ++i) {
    const float x = i < 3 ? static_cast<float>(i) - 1 : i < 5 ? static_cast<float>(i) - 3.5f : 0;
    const float y = i < 3 ? 0.45f : i < 5 ? 1.25f : 2.05f;
    pile += (Cylinder(0.46f, 4.4f, 7).Paint(Colour(0x80583a)).VaryBrightness(0.05f) +
             Cylinder(0.38f, 4.5f, 7).Move({0, -0.05f, 0}).Paint(Colour(0xe0bd84)))
                .Move({0, -2.2f, 0})
                .Turn({90, 0, 0})
                .Move({x * 0.94f, y, 0});
  }
  return pile;
}

Shape ToadstoolShape(int variant) {
  const Colour cap = variant ? Colour(0xa8e04a) : Colour(0x7ad06a);
  const glm::vec2 capProfile[] = {{0.9f, 0}, {0.75f, 0.35f}, {0.3f, 0.65f}, {0, 0.7f}};
  Shape group;
  for (int i = 0; i < 3; ++i)
    group += (Cylinder(0.2f, 1.2f, 6, 0.7f).Paint(kBone) +
              SolidOfRevolution(capProfile, 7).Move({0, 1.1f, 0}).Paint(cap).Glow(0.35f))
                 .Scale(1 - 0.28f * static_cast<float>(i))
                 .Move({1.2f * static_cast<float>(i), 0, 0.7f * static_cast<float>(i % 2)});
  return group;
}

Shape CrystalGroup(Colour colour, int variant) {
  Shape cluster;
  for (int i = 0; i < 4; ++i)
    cluster += Crystal(colour, 2.6f - 0.45f * static_cast<float>(i))
                   .Turn({10.0f * static_cast<float>(i), static_cast<float>(i * 100 + variant * 40), 0})
                   .Move({0.6f * static_cast<float>(i % 3) - 0.6f, 0, 0.5f * static_cast<float>(i / 2)});
  return cluster;
}

// A broken peak with two lesser ones at its side.
Shape CragShape(int variant) {
  Shape crag = Cylinder(4, 9.9f, 5, 0.2f).Turn({-7, 20, 5}) +
               Cone(3.3f, 8.3f, 4).Turn({13, 50, -9}).Move({1.5f, 0, 1.6f}) +
               Cone(2.8f, 5.9f, 4).Turn({4, 10, 14}).Move({-2.5f, 0, 1.1f});
  return crag
      .Move({0, -2.5f, 0})  // hides its underside on slopes
      .Turn({0, static_cast<float>(variant) * 75, 0})
      .Paint(kRock)
      .PaintTop(Colour(0xffffff))
      .VaryBrightness(0.06f);
}

// Standing stones: a gate, carved ones, and a broken one.
Shape MenhirShape(int variant) {
  const auto stone = [](float height) { return Box({1.3f, height, 0.95f}).Taper(0.68f); };
  Shape group;
  if (variant == 0) {
    group = stone(3.7f).Turn({0, 0, -3}).Move({-1.25f, 0, 0}) +
            stone(3.7f).Turn({3, 20, 2}).Move({1.25f, 0, 0}) +
            Box({4.3f, 0.75f, 1.1f}).Turn({0, 4, 3}).Move({0, 3.55f, 0});
  } else if (variant % 2) {
    group = stone(variant == 1 ? 4.8f : 3.9f).Turn({5, 0, 7});
  } else {
    group = stone(2.3f).Turn({-4, 0, 12}) + stone(2.1f).Turn({84, 35, 0}).Move({0.8f, 0.45f, 0.6f});
  }
  group.Paint(kRock).PaintTop(Colour(0xe4f0c0)).VaryBrightness(0.06f);
  if (variant % 2 == 0) return group;
  Shape carving;
  for (float angle : {-40.0f, 40.0f})
    carving += Box({0.13f, 0.85f, 0.1f}).Turn({0, 0, angle}).Move({0, 2.6f, 0.44f}) +
               Box({0.13f, 0.6f, 0.1f}).Turn({0, 0, angle}).Move({0, 1.8f, 0.48f});
  return group + carving.Turn({5, 0, 7}).Paint(Colour(0x5c5860));
}

// A pool of glowing lava with a rim of cold lava.
Shape LavaPool(int variant) {
  const glm::vec2 rim[] = {{3.7f, -0.7f}, {2.95f, 0.36f}, {2.55f, 0.42f}, {2.3f, 0.05f}};
  Shape pool = SolidOfRevolution(rim, 8).Paint(Colour(0x3a2a2c)).VaryBrightness(0.08f) +
               Cylinder(2.5f, 0.16f, 8).Paint(Colour(0xff6a24)).Glow(0.8f) +
               Cylinder(1.2f, 0.2f, 5).Move({0.5f, 0, 0.4f}).Paint(Colour(0xffc040)).Glow() +
               Box({0.9f, 0.3f, 0.7f}).Turn({8, 30, 5}).Move({-1.2f, 0.02f, -0.5f}).Paint(Colour(0x4c3234));
  return pool.Scale({1, 1, 0.78f + 0.2f * static_cast<float>(variant)});
}

// The bones of a beast that was larger than a house.
Shape RibCage(int) {
  Shape bones = Box({0.6f, 0.6f, 8.6f}).Taper(0.7f).Move({0, -0.1f, -0.4f});
  for (int i = 0; i < 5; ++i) {
    const float size = 1.15f - 0.12f * std::abs(static_cast<float>(i) - 2.5f);
    bones += ((Box({0.42f, 2.4f, 0.4f}).Taper(0.85f).Turn({0, 0, -40}) +
               Box({0.34f, 2.3f, 0.32f}).Taper(0.3f).Turn({0, 0, 26}).Move({1.5f, 1.75f, 0}))
                  .Scale(size)
                  .AddMirrorImage())
                 .Move({0, 0.2f, 1.7f * static_cast<float>(i) - 4.2f});
  }
  Shape skull = Box({1.9f, 1.5f, 1.8f}).Taper(0.75f) +
                Box({1.15f, 0.9f, 1.7f}).Taper(0.7f).Turn({10, 0, 0}).Move({0, 0, 1.5f}) +
                Cone(0.3f, 2.2f, 4).Turn({-50, 0, -38}).Move({0.7f, 1.1f, -0.3f}).AddMirrorImage();
  skull.Paint(kBone.Lighter(0.15f));
  skull += Box({0.5f, 0.46f, 0.3f}).Move({0.46f, 0.72f, 0.72f}).AddMirrorImage().Paint(kDarkness);
  return bones.Paint(kBone).VaryBrightness(0.05f) + skull.Turn({0, 14, 0}).Move({0, -0.1f, 5});
}

// Eggs in a ring of thorns that bend over them.
Shape EggNest(int variant) {
  const glm::vec2 egg[] = {{0, 0}, {0.44f, 0.24f}, {0.54f, 0.66f}, {0.32f, 1.25f}, {0, 1.5f}};
  Shape nest = Cylinder(1.6f, 0.4f, 8, 0.8f).Paint(kCharred);
  for (int i = 0; i < 4; ++i)
    nest += SolidOfRevolution(egg, 6)
                .Turn({9, 0, 0})
                .Move({0, 0.3f, 0.62f})
                .Turn({0, static_cast<float>(i * 90 + variant * 30), 0})
                .Paint(i % 2 ? Colour(0xff8a5c) : Colour(0xd05a78))
                .VaryBrightness(0.1f)
                .Glow(0.35f);
  for (int i = 0; i < 8; ++i)
    nest += Cone(0.2f, i % 2 ? 1.35f : 0.85f, 3)
                .Turn({-14, 0, 0})
                .Move({0, 0.1f, 1.5f})
                .Turn({0, static_cast<float>(i * 45 + variant * 30 + 22), 0})
                .Paint(kCharred.Lighter(0.08f));
  return nest;
}

// ---- Farms and villages

Shape CottageShape(int variant) {
  constexpr Colour kRoofs[] = {Colour(0xb5482f), Colour(0x8a6a3c), Colour(0x5a7a94)};
  return House({.roof = kRoofs[variant]}, {5.2f, 5.6f, 6}, variant);
}

// A barn whose roof has two slopes on each side. The gables stand out at both ends.
Shape BarnShape(int) {
  constexpr Colour kRed(0xa8402e);
  const glm::vec2 gable[] = {{-4, 0}, {4, 0}, {4, 4}, {2.7f, 6.5f}, {0, 7.7f}, {-2.7f, 6.5f}, {-4, 4}};
  const glm::vec2 roof[] = {{0, 8.2f}, {-3, 6.9f}, {-4.7f, 3.7f}, {4.7f, 3.7f}, {3, 6.9f}};
  Shape barn = Plate(gable, 11.4f).Paint(kRed) +
               Plate(roof, 10.8f).Paint(Colour(0x6c5648)).VaryBrightness(0.05f) +
               Box({3.6f, 3.4f, 11.7f}).Paint(kCanvas) + Box({3.1f, 3.1f, 11.9f}).Paint(kRed.Darker(0.2f)) +
               Box({1.7f, 1.5f, 11.7f}).Move({0, 4.6f, 0}).Paint(kCanvas) +
               Box({1.2f, 1.1f, 11.9f}).Move({0, 4.8f, 0}).Paint(kDarkness);
  for (float angle : {-45.0f, 45.0f})
    barn += Box({0.22f, 4.1f, angle > 0 ? 12.1f : 12.2f})
                .Move({0, -2.05f, 0})
                .Turn({0, 0, angle})
                .Move({0, 1.55f, 0})
                .Paint(kCanvas);
  return barn;
}

Shape CornField(Colour leaf, Colour corn, float height) {
  Shape field = Box({11, 0.06f, 14}).Paint(kEarth);
  for (int row = 0; row < 7; ++row)
    for (int i = 0; i < 9; ++i) {
      const float size = height * (0.85f + 0.3f * SeededRandom(row * 20 + i));
      const glm::vec3 position(static_cast<float>(row) * 1.5f - 4.5f, 0, static_cast<float>(i) * 1.5f - 6);
      field += Cone(0.62f, size, 5).Move(position).Paint(i % 2 ? leaf : leaf.Darker(0.07f)) +
               Cone(0.24f, 0.75f, 3).Move(position + glm::vec3(0.12f, size * 0.66f, 0)).Paint(corn);
    }
  return field;
}

Shape BurningField(int variant) {
  Shape field = CornField(Colour(0x4a3a34), kCharred, 0.8f);
  for (int i = 0; i < 14; ++i) {
    const int seed = i * 3 + variant * 50;
    field += (Cone(0.75f, 2.6f, 5).Paint(Colour(0xff7a2a)) +
              Cone(0.5f, 1.5f, 5).Move({0.2f, 0, 0.3f}).Paint(Colour(0xffd05a)))
                 .Glow()
                 .SwayEndInWind({0, 2.6f, 0})
                 .Scale(0.7f + 0.7f * SeededRandom(seed))
                 .Move({10 * SeededRandom(seed + 1) - 5, 0, 13 * SeededRandom(seed + 2) - 6.5f});
  }
  return field;
}

Shape PaddockFence(int) {
  Shape paddock = Fence(14).Move({0, 0, 7}) + Fence(14).Move({0, 0, -7}) +
                  Fence(14).Turn({0, 90, 0}).Move({-7, 0, 0}) + Fence(9).Turn({0, 90, 0}).Move({7, 0, -2.5f});
  return paddock.Scale({1, 1.5f, 1});
}

Shape SheepFlock(int) {
  Shape flock;
  for (int i = 0; i < 4; ++i)
    flock +=
        Sheep().Turn({0, i * 70.0f, 0}).Move({(i % 2) * 2.2f - 1, 0, static_cast<float>(i / 2) * 2.4f - 1});
  return flock;
}

Shape HorseShape(int variant) {
  constexpr Colour kCoats[] = {Colour(0x8a5a34), Colour(0xe8e0d0), Colour(0x4a3830)};
  const Colour coat = kCoats[variant], mane = variant == 1 ? Colour(0xb8aa94) : Colour(0x2c2220);
  Shape head = Box({0.46f, 1.35f, 0.8f}).Taper(0.6f).Paint(coat) +
               Cone(0.26f, 1.65f, 3).Scale({0.5f, 1, 1}).Move({0, 0, -0.36f}).Paint(mane) +
               Box({0.42f, 1.1f, 0.52f}).Taper(0.66f).Turn({102, 0, 0}).Move({0, 1.3f, -0.06f}).Paint(coat) +
               Cone(0.09f, 0.3f, 3).Move({0.13f, 1.5f, -0.06f}).AddMirrorImage().Paint(mane);
  // One variant grazes.
  head.Turn({variant == 0 ? 118.0f : 36.0f, 0, 0}).Move({0, variant == 0 ? 1.75f : 1.55f, 0.72f});
  Shape horse = BevelledBox({0.86f, 0.9f, 2.1f}, 0.2f).Move({0, 1.2f, 0}).Paint(coat) +
                Cone(0.2f, 1.5f, 3).Turn({197, 0, 0}).Move({0, 2, -0.98f}).Paint(mane);
  for (float x : {-0.27f, 0.27f})
    for (float z : {-0.78f, 0.78f})
      horse += Box({0.2f, 1.4f, 0.24f}).Taper(1.7f).Move({x, 0, z}).Paint(coat.Darker(0.12f));
  return horse + head;
}

Shape WellShape(int) {
  return Cylinder(1.1f, 1, 9).Paint(kStone).VaryBrightness(0.06f) +
         Cylinder(0.85f, 1.03f, 9).Paint(kDarkness) +
         Box({0.16f, 2.6f, 0.16f}).Move({1, 0, 0}).Paint(kTimber).AddMirrorImage() +
         Roof({2.8f, 0.9f, 2}).Move({0, 2.5f, 0}).Paint(Colour(0xb5482f));
}

// What a fire has left of a house: low walls, one gable, and the rafters of half a roof.
Shape BurntHouse(int variant) {
  constexpr float kWidth = 6, kLength = 7, kWallHeight = 2.7f;
  const Colour plaster = Colour(0xd8c8a8).Mix(kCharred, 0.18f + 0.1f * static_cast<float>(variant));
  Shape house = Box({kWidth + 0.5f, 0.4f, kLength + 0.5f}).Paint(kStone.Darker(0.3f)) +
                Box({kWidth, 0.46f, kLength}).Paint(kCharred.Lighter(0.08f));
  for (float side : {-1.0f, 1.0f}) {
    house += Box({0.35f, side > 0 ? 1.3f : kWallHeight, kLength * 0.62f})
                 .Move({side * kWidth / 2, 0, -1.2f})
                 .Paint(plaster);
    house += Box({0.35f, 0.9f + 0.4f * static_cast<float>(variant), kLength * 0.3f})
                 .Move({side * kWidth / 2, 0, 2.3f})
                 .Paint(plaster.Darker(0.12f));
    for (float z : {-kLength / 2, kLength / 2})
      house += Box({0.4f, z < 0 ? kWallHeight + 0.3f : 1.9f, 0.4f})
                   .Move({side * kWidth / 2, 0, z})
                   .Paint(kCharred);
  }
  house += Box({kWidth, kWallHeight, 0.35f}).Move({0, 0, -kLength / 2}).Paint(plaster) +
           Roof({kWidth, 2.2f, 0.35f}).Move({0, kWallHeight, -kLength / 2}).Paint(plaster.Darker(0.08f)) +
           Box({kWidth * 0.4f, 1.5f, 0.35f}).Move({-kWidth * 0.3f, 0, kLength / 2}).Paint(plaster);
  for (int i = 0; i < 3; ++i) {
    const float z = -kLength / 2 + 0.4f + 1.5f * static_cast<float>(i);
    house += Box({0.22f, 3.9f, 0.22f})
                 .Turn({0, 0, 54})
                 .Move({3.1f, kWallHeight - 0.1f, z})
                 .AddMirrorImage()
                 .Paint(kCharred);
  }
  house += Box({0.22f, 0.22f, 4}).Move({0, kWallHeight + 2, -1.6f}).Paint(kCharred) +
           Box({0.24f, 4.6f, 0.24f}).Turn({50, 30, 0}).Move({-1.4f, 0.2f, 1}).Paint(kCharred) +
           Box({0.24f, 3.8f, 0.24f}).Turn({62, 120, 0}).Move({1, 0.2f, 1.6f}).Paint(kCharred);
  if (variant == 1)
    house += Roof({kWidth * 1.2f, 2.5f, 3})
                 .Move({0, kWallHeight, -2.4f})
                 .Paint(Colour(0x8a4436))
                 .VaryBrightness(0.1f);
  return house += Box({1, 5.6f, 1})
                      .Taper(0.85f)
                      .Move({1.9f, 0, -2.6f})
                      .Paint(kStone.Darker(0.15f))
                      .VaryBrightness(0.05f);
}

Shape RubbleHeap(int variant) {
  Shape heap;
  for (int i = 0; i < 9; ++i)
    heap += Box(glm::vec3(0.45f + 0.75f * SeededRandom(i + variant * 11)))
                .Taper(0.6f)
                .Turn({SeededRandom(i + 3) * 50, SeededRandom(i + 4) * 90, 0})
                .Move({(SeededRandom(i * 3 + variant) - 0.5f) * 3, 0, (SeededRandom(i * 3 + 1) - 0.5f) * 3})
                .Paint(i % 3 ? kStone : kStone.Darker(0.2f));
  return heap;
}

// ---- Work and supplies

// Builds only the rock, which is tinted with the colour of its land; AddMineDetails adds the rest.
Shape MineEntranceShape(int) {
  Shape mine;
  for (int i = 0; i < 5; ++i) {
    const float side = static_cast<float>(i) - 2;
    mine += Rock(4.6f - 0.5f * std::abs(side), i + 2)
                .Scale({1, 1.25f, 1})
                .Move({side * 3.4f, 1.6f, -4.5f - 0.4f * std::abs(side)});
  }
  return mine.Paint(kRock).PaintTop(Colour(0xffffff)).VaryBrightness(0.05f);
}

void AddMineDetails(Object& mine) {
  mine.AddChild("Props").Add<Model>(MeshLibrary::Declare("mine props", [] {
    return Box({3.8f, 4, 3}).Move({0, 0, -1.6f}).Paint(kDarkness) +
           Box({0.6f, 4.4f, 0.6f}).Move({2.1f, 0, 0}).Paint(kTimber).AddMirrorImage() +
           Box({5.8f, 0.7f, 0.8f}).Move({0, 4.2f, 0}).Paint(kTimber.Lighter(0.1f)) +
           Lamp({}).Move({1.5f, 3.4f, 0.6f});
  }));
}

// The tower with a wheel that stands over a mine shaft.
Shape MineShaftTowerShape(int) {
  Shape frame = Box({4.6f, 0.5f, 4.6f}).Paint(kEarth) + Box({2.4f, 0.55f, 2.4f}).Paint(kDarkness);
  for (float x : {-1.0f, 1.0f})
    for (float z : {-1.0f, 1.0f})
      frame += Box({0.34f, 8, 0.34f}).Turn({-10 * z, 0, 10 * x}).Move({2 * x, 0, 2 * z}).Paint(kTimber);
  for (float height : {2.6f, 5.2f})
    frame += Box({3.4f, 0.26f, 3.4f})
                 .Scale({1 - height * 0.05f, 1, 1 - height * 0.05f})
                 .Move({0, height, 0})
                 .Paint(kTimber.Lighter(0.12f));
  return frame += Wheel().Scale(2).Turn({0, 90, 0}).Move({0, 8.6f, 0}) +
                  Box({0.08f, 8, 0.08f}).Move({0, 0.5f, 1.1f}).Paint(kIron);
}

Shape OreHeap(int variant) {
  Shape heap = Rock(1.9f, variant + 2).Scale({1.2f, 0.55f, 1}).Paint(Colour(0x6c6a72)).VaryBrightness(0.06f);
  for (int i = 0; i < 7; ++i)
    heap += Crystal(kMithril, 0.9f + 0.8f * SeededRandom(i + variant))
                .Turn({28, 0, 0})
                .Move({0, 0.5f, 0.9f})
                .Turn({0, i * 51.0f + variant * 20.0f, 0});
  return heap;
}

constexpr float kRailLength = 14;

Shape RailPiece(int) {
  Shape rails;
  for (int i = 0; i < 12; ++i)
    rails += Box({2.6f, 0.12f, 0.42f})
                 .Move({0, 0, (static_cast<float>(i) + 0.5f) * kRailLength / 12 - kRailLength / 2})
                 .Paint(i % 3 ? kTimber : kTimber.Darker(0.12f));
  return rails + Box({0.16f, 0.3f, kRailLength}).Move({0.8f, 0, 0}).Paint(Colour(0x9aa0ac)).AddMirrorImage();
}

Shape MineCart(Colour load) {
  Shape tub = Box({1.7f, 1.1f, 2.4f}).Taper(1.2f).Move({0, 0.65f, 0}).Paint(kIron.Lighter(0.12f)) +
              Rock(0.9f, 3).Scale({1, 0.5f, 1.3f}).Move({0, 1.7f, 0}).Paint(load).VaryBrightness(0.1f);
  for (float z : {-0.8f, 0.8f})
    tub += Cylinder(0.42f, 0.2f, 8)
               .Turn({0, 0, 90})
               .Move({1, 0.55f, z})
               .Paint(kIron.Darker(0.3f))
               .AddMirrorImage();
  return tub;
}

Shape PitShape(int) {
  Shape pit = Cylinder(4.2f, 0.55f, 11, 0.82f).Paint(kEarth.Lighter(0.1f)).VaryBrightness(0.06f) +
              Cylinder(3, 0.58f, 11).Paint(kEarth.Darker(0.45f)) + Cylinder(2.2f, 0.61f, 9).Paint(kDarkness);
  for (float x : {-0.35f, 0.35f})
    pit += Box({0.12f, 2.6f, 0.12f}).Turn({-20, 0, 0}).Move({x, 0.3f, -1.9f}).Paint(kTimber);
  return pit;
}

Shape GoodsPile(int variant) {
  return Crate().Scale(1.3f).Turn({0, 12, 0}) + Crate().Scale(1.2f).Turn({0, 40, 0}).Move({1.4f, 0, 0.4f}) +
         Crate().Turn({0, 70, 0}).Move({0.5f, 1.2f, 0.1f}) +
         Barrel().Scale(1.2f).Move({variant ? -1.3f : 0.4f, 0, variant ? 0.3f : 1.5f}) +
         Rock(0.6f, 4).Scale({1, 0.8f, 1.2f}).Move({-1, 0.3f, -0.9f}).Paint(kCanvas.Darker(0.1f));
}

Shape CoveredWagon(int variant) {
  constexpr Colour kCovers[] = {Colour(0xf4ead2), Colour(0xd8c49a)};
  Shape wagon =
      Box({2.3f, 0.9f, 4.6f}).Taper(1.1f).Move({0, 0.9f, 0}).Paint(kTimber.Lighter(0.08f)) +
      Cylinder(1.3f, 4.4f, 10).Move({0, -2.2f, 0}).Turn({90, 0, 0}).Move({0, 2, 0}).Paint(kCovers[variant]) +
      Box({0.14f, 0.14f, 2.6f}).Move({0, 0.9f, 3.4f}).Paint(kTimber);
  for (float z : {-1.5f, 1.5f}) wagon += Wheel().Scale(1.25f).Move({1.35f, 0.8f, z}).AddMirrorImage();
  for (float z : {-1.7f, 0.0f, 1.7f})
    wagon += Ring(1.32f, 0.1f, 10).Turn({90, 0, 0}).Move({0, 2, z}).Paint(kTimber);
  return wagon;
}

Shape TrainShape(int) {
  Shape train =
      Box({2.5f, 0.4f, 6}).Move({0, 0.7f, 0}).Paint(kIron) +
      Cylinder(1.1f, 3.6f, 9).Move({0, -1, 0}).Turn({90, 0, 0}).Move({0, 2.1f, 0}).Paint(Colour(0x2f5a58)) +
      Box({2.4f, 2.7f, 1.92f}).Move({0, 1, -2}).Paint(Colour(0x8a3030)) +
      Box({2.8f, 0.2f, 2.5f}).Move({0, 3.7f, -2}).Paint(kCharred) +
      Cylinder(0.32f, 1.5f, 7, 1.5f).Move({0, 3, 2}).Paint(kCharred) +
      Ring(1.12f, 0.1f, 9).Turn({90, 0, 0}).Move({0, 2.1f, 1.2f}).Paint(kGold);
  for (float z : {-2.1f, 0.0f, 2.1f})
    train += Cylinder(0.6f, 0.22f, 9)
                 .Turn({0, 0, 90})
                 .Move({1.1f, 0.75f, z})
                 .Paint(kGold.Darker(0.3f))
                 .AddMirrorImage();
  for (int i = 1; i <= 2; ++i)
    train += (MineCart(i == 1 ? kMithril : kCanvas).Scale(1.4f))
                 .Move({0, 0, -2.2f - 4.2f * static_cast<float>(i)});
  return train;
}

Shape RefugeeTentShape(int variant) {
  constexpr Colour kCloths[] = {Colour(0xc8784a), Colour(0x5a86a0), Colour(0xd8c08a)};
  return Roof({3.2f, 2.3f, 3.8f}).Paint(kCloths[variant]).VaryBrightness(0.04f) +
         Box({0.14f, 2.7f, 0.14f}).Move({0, 0, 1.95f}).Paint(kTimber) +
         Roof({1.3f, 1.5f, 0.1f}).Move({0, 0, 1.92f}).Paint(kDarkness);
}

// A prisoner who holds the bars.
Shape Captive(Colour cloth, Colour hair) {
  constexpr Colour kSkin(0xe8b48a);
  return Box({0.5f, 0.6f, 0.36f}).Paint(kTimber.Darker(0.3f)) +
         Box({0.74f, 0.75f, 0.46f}).Taper(0.85f).Move({0, 0.55f, 0}).Paint(cloth) +
         Box({0.18f, 0.18f, 0.5f}).Move({0.33f, 1, 0.36f}).Paint(kSkin).AddMirrorImage() +
         Box({0.62f, 0.56f, 0.56f}).Move({0, 1.3f, 0}).Paint(kSkin) +
         Box({0.08f, 0.13f, 0.04f}).Move({0.15f, 1.48f, 0.28f}).AddMirrorImage().Paint(kDarkness) +
         Box({0.7f, 0.24f, 0.66f}).Move({0, 1.76f, 0}).Paint(hair);
}

// The cage has no roof, so that the prisoners are seen.
Shape CageShape(int) {
  Shape cage = Box({3.3f, 0.3f, 3.3f}).Paint(kTimber.Darker(0.2f));
  for (float side : {-1.5f, 1.5f}) {
    cage += Box({0.26f, 0.24f, 3.4f}).Move({side, 2.75f, 0}).Paint(kTimber) +
            Box({3.4f, 0.24f, 0.26f}).Move({0, 2.8f, side}).Paint(kTimber);
    for (float other : {-1.5f, 1.5f})
      cage += Box({0.28f, 2.7f, 0.28f}).Move({side, 0.2f, other}).Paint(kTimber);
    for (float along : {-0.75f, 0.0f, 0.75f})
      cage += Box({0.1f, 2.5f, 0.1f}).Move({along, 0.3f, side}).Paint(kIron) +
              Box({0.1f, 2.5f, 0.1f}).Move({side, 0.3f, along}).Paint(kIron);
  }
  return cage + Captive(Colour(0x5a9ac0), Colour(0x6a4228)).Turn({0, 80, 0}).Move({0.85f, 0.3f, 0.7f}) +
         Captive(Colour(0xd8704a), Colour(0xe0b860)).Turn({0, 105, 0}).Move({0.8f, 0.3f, -0.7f}) +
         Captive(Colour(0x8cac58), Colour(0x3c3230)).Turn({0, 30, 0}).Scale(0.9f).Move({-0.6f, 0.3f, 0.5f});
}

// ---- Ruins and graves

// A part of a great wall: intact with battlements at one end, and lower and lower towards a breach at the
// other.
Shape BrokenWall(int variant) {
  constexpr float kHeight = 5.2f;
  constexpr int kPieces = 7;
  Shape wall = Box({10.7f, 0.7f, 2.4f}).Paint(kStone.Darker(0.22f));
  for (int i = 0; i < kPieces; ++i) {
    const float x = (static_cast<float>(i) - 3) * 1.5f,
                piecesIntoBreach = static_cast<float>(std::max(0, i - 2 - variant));
    const float height = std::max(
        0.8f, kHeight - piecesIntoBreach * 1.25f + (piecesIntoBreach > 0 ? SeededRandom(i + variant) : 0));
    wall += Box({1.52f, height, 2}).Move({x, 0, 0}).Paint(kStone).VaryBrightness(0.03f);
    if (piecesIntoBreach == 0)
      wall += Box({1.52f, 0.3f, 2.5f}).Move({x, height, 0}).Paint(kStone.Lighter(0.25f)) +
              Box({0.85f, 0.8f, 0.5f}).Move({x, height + 0.3f, 1}).Paint(kStone.Lighter(0.18f));
  }
  return wall + RubbleHeap(variant % 2).Move({4.2f, 0, 2}) + Bush(variant).Scale(0.8f).Move({-3, 0, 1.7f});
}

Shape OldKeep(int) {
  return MainBuilding(kAbandoned, 9, 9) +
         RoundTower(kAbandoned, 2.2f, 11, /*hasRoof=*/true).Move({-6.2f, 0, 1}) +
         RuinedTower().Scale(1.2f).Move({6.6f, 0, 1.4f}) + BrokenWall(1).Move({12, 0, 0});
}

Shape GateOfTheCity(int) {
  constexpr Style kCity{.stone = Colour(0xd6c8a4), .roof = Colour(0x3f7a8c), .flag = Colour(0x3f7a8c)};
  return GateHouse(kCity, 8, 8) + RoundTower(kCity, 2.4f, 10).Move({5.6f, 0, 0}).AddMirrorImage() +
         Wall(kCity, 16, 6, 2).Move({15.6f, 0, 0}).AddMirrorImage() +
         Box({3.2f, 4.6f, 0.5f}).Move({0, 0, 0.4f}).Paint(kTimber.Darker(0.2f)) +
         RoundTower(kCity, 2, 8).Move({24.5f, 0, 0}).AddMirrorImage();
}

Shape CannonShape(int) {
  Shape gun = Cylinder(0.62f, 4.2f, 9, 0.7f)
                  .Turn({76, 0, 0})
                  .Move({0, 1.5f, -1.2f})
                  .Paint(kIron)
                  .VaryBrightness(0.03f) +
              Ring(0.5f, 0.14f, 9).Turn({76, 0, 0}).Move({0, 2.4f, 2.6f}).Paint(kGold.Darker(0.2f)) +
              Box({1.4f, 0.7f, 3}).Move({0, 0.6f, -0.6f}).Paint(kTimber);
  gun += Wheel().Scale(1.5f).Move({1, 0.95f, 0.3f}).AddMirrorImage();
  for (int i = 0; i < 4; ++i)
    gun += Ball(0.34f, 6, 4)
               .Move({2.2f + 0.7f * static_cast<float>(i % 2), 0.34f, 0.7f * static_cast<float>(i / 2)})
               .Paint(kIron);
  return gun;
}

Shape ColumnShape(int variant) {
  constexpr Colour kMarble(0xe8dcc0);
  const float height = variant == 0 ? 6.5f : variant == 1 ? 3.6f : 2;
  Shape column = Box({2, 0.5f, 2}).Paint(kMarble.Darker(0.12f)) +
                 Cylinder(0.75f, height, 9, 0.9f).Move({0, 0.5f, 0}).Paint(kMarble).VaryBrightness(0.05f);
  if (variant == 0) return column += Box({2, 0.6f, 2}).Move({0, 7, 0}).Paint(kMarble.Lighter(0.2f));
  return column +=
         Cylinder(0.72f, 3, 9).Turn({90, 30, 0}).Move({1.4f, 0.7f, 0.5f}).Paint(kMarble.Darker(0.05f));
}

Shape TombFacade(int) {
  constexpr Colour kSandstone(0xd8b880);
  Shape tomb =
      Box({16, 2, 9}).Paint(kSandstone.Darker(0.14f)) +
      Box({13.6f, 6.5f, 7}).Taper(0.94f).Move({0, 2, -0.6f}).Paint(kSandstone).VaryBrightness(0.03f) +
      Roof({15, 3, 8}).Move({0, 8.5f, -0.6f}).Paint(kSandstone.Lighter(0.12f)) +
      Cylinder(0.8f, 0.3f, 9).Turn({90, 0, 0}).Move({0, 7.35f, 3}).Paint(Colour(0xe0602c));
  // The entrance: a passage with a light at its end.
  constexpr Colour kInside[] = {Colour(0x2c2024), Colour(0x4a3026), Colour(0x7a4a28), Colour(0xffb04a)};
  tomb += Box({3.7f, 4.9f, 0.6f}).Move({0, 2, 2.8f}).Paint(kSandstone.Lighter(0.3f));
  for (int i = 0; i < 4; ++i) {
    const auto step = static_cast<float>(i);
    const float halfWidth = 1.45f - 0.37f * step, top = 6 - 0.95f * step, z = 3.15f + 0.05f * step;
    Shape layer;
    layer.AddQuad({-halfWidth, 2, z}, {halfWidth, 2, z}, {halfWidth, top, z}, {-halfWidth, top, z});
    tomb += layer.Paint(kInside[i]);
  }
  // A golden wing on each side of the orange sun disc above the entrance.
  const glm::vec2 wing[] = {{0.6f, 0.45f}, {0.6f, -0.45f}, {2.9f, 0}, {3.7f, 0.7f}};
  tomb += Plate(wing, 0.24f).Move({0, 7.35f, 3.05f}).AddMirrorImage().Paint(kGold.Darker(0.1f));
  for (float x : {2.4f, 5.4f})
    tomb += Cylinder(0.6f, 6, 8, 0.88f).Move({x, 2, 3.6f}).Paint(kSandstone.Lighter(0.2f)).AddMirrorImage();
  for (int i = 0; i < 4; ++i)
    tomb += Box({5, 0.5f, 1})
                .Move({0, 1.5f - 0.5f * static_cast<float>(i), 5 + static_cast<float>(i)})
                .Paint(kSandstone.Lighter(0.08f));
  return tomb;
}

// A statue's head, up to its chin in the sand.
Shape StoneKing() {
  constexpr Colour kFace(0xe8d4a4), kScarf(0x4a86a0);
  return Box({3, 2.3f, 1.4f}).Taper(0.7f).Paint(kScarf) +
         Box({1.6f, 2, 1.4f}).Taper(0.92f).Move({0, 0, 0.4f}).Paint(kFace) +
         Box({1.9f, 0.36f, 1.6f}).Move({0, 1.8f, 0.4f}).Paint(kGold) +
         Box({0.3f, 0.7f, 0.5f}).Taper(0.6f).Move({0, 0.75f, 1.1f}).Paint(kFace.Darker(0.12f)) +
         Box({0.42f, 0.2f, 0.1f}).Move({0.42f, 1.32f, 1.06f}).AddMirrorImage().Paint(Colour(0x5c4a3c));
}

// An excavation: a column or a statue's head between ropes and planks.
Shape ExcavationShape(int variant) {
  Shape dig = Box({8, 0.35f, 6}).Taper(0.9f).Paint(Colour(0xc8a468)).VaryBrightness(0.05f) +
              Box({6, 0.4f, 4.2f}).Paint(Colour(0x8a6a44));
  dig += variant ? ColumnShape(1).Scale(0.8f).Turn({0, 0, 14}).Move({0.6f, 0.2f, 0})
                 : StoneKing().Turn({-10, 12, 9}).Move({0, -0.1f, -0.3f});
  for (float x : {-3.6f, 3.6f})
    for (float z : {-2.6f, 2.6f}) dig += Box({0.15f, 1.5f, 0.15f}).Move({x, 0, z}).Paint(kTimber);
  for (float z : {-2.6f, 2.6f}) dig += Box({7.2f, 0.09f, 0.09f}).Move({0, 1.3f, z}).Paint(kCanvas);
  return dig + Box({1.4f, 0.14f, 4.4f}).Turn({-16, 0, 0}).Move({2.4f, 0.9f, 3}).Paint(kTimber.Lighter(0.15f));
}

Shape Gravestone(int variant) {
  const Colour slate(0x8c8f9c);
  if (variant == 1)
    return Box({0.35f, 2, 0.35f}).Paint(slate) + Box({1.3f, 0.35f, 0.3f}).Move({0, 1.2f, 0}).Paint(slate);
  return Box({1.1f, 1.3f, 0.35f}).Turn({6, 0, 4}).Paint(slate) +
         Cylinder(0.55f, 0.34f, 9).Turn({90, 0, 0}).Move({0, 1.3f, -0.15f}).Paint(slate.Lighter(0.1f));
}

// ---- Camps of bandits and Drask

Shape StripedTent(int variant) {
  constexpr Colour kCloths[] = {Colour(0xc8503c), Colour(0x2f8a8a), Colour(0xd89a34)};
  Shape tent;
  constexpr int kStripes = 10;
  for (int i = 0; i < kStripes; ++i) {
    const auto pointAt = [&](int step, float radius, float height) {
      const float angle = static_cast<float>(step) * glm::two_pi<float>() / kStripes;
      return glm::vec3(std::sin(angle) * radius, height, std::cos(angle) * radius);
    };
    Shape stripe;
    stripe.AddQuad(pointAt(i, 2.7f, 0), pointAt(i + 1, 2.7f, 0), pointAt(i + 1, 2.9f, 1.7f),
                   pointAt(i, 2.9f, 1.7f));
    stripe.AddTriangle(pointAt(i, 3.2f, 1.6f), pointAt(i + 1, 3.2f, 1.6f), {0, 4.6f, 0});
    tent += stripe.Paint(i % 2 ? kCloths[variant] : kCanvas);
  }
  return tent + Box({1.3f, 1.7f, 0.2f}).Taper(0.5f).Move({0, 0, 2.7f}).Paint(kDarkness) +
         Flag({.flag = kCloths[variant]}, 1.4f).Move({0, 4.5f, 0});
}

Shape LookoutTower(int) {
  Shape tower;
  for (float x : {-1.0f, 1.0f})
    for (float z : {-1.0f, 1.0f})
      tower += Box({0.3f, 7, 0.3f}).Turn({-4 * z, 0, 4 * x}).Move({1.6f * x, 0, 1.6f * z}).Paint(kTimber);
  tower += Box({3.6f, 0.3f, 3.6f}).Move({0, 5.4f, 0}).Paint(kTimber.Lighter(0.12f));
  for (int side = 0; side < 4; ++side)
    tower +=
        Box({3.6f, 1, 0.16f}).Move({0, 5.7f, 1.75f}).Turn({0, side * 90.0f, 0}).Paint(kTimber.Lighter(0.2f));
  for (float z : {-1.6f, 1.6f})
    tower += Box({0.2f, 2.4f, 0.2f}).Move({1.6f, 5.6f, z}).AddMirrorImage().Paint(kTimber);
  Shape ladder = Box({0.12f, 6.2f, 0.12f}).Move({0.4f, 0, 0}).AddMirrorImage();
  for (int i = 0; i < 5; ++i)
    ladder += Box({0.9f, 0.12f, 0.1f}).Move({0, 0.8f + 1.1f * static_cast<float>(i), 0});
  return tower += Cone(3.2f, 1.9f, 4).Move({0, 7.9f, 0}).Paint(kStraw).VaryBrightness(0.06f) +
                  ladder.Turn({-12, 0, 0}).Move({0, 0, 3.1f}).Paint(kTimber.Lighter(0.25f));
}

// Coins, and the chest that they were carried in.
Shape GoldHeap(int variant) {
  constexpr float kRadius = 2.5f, kHeight = 1.5f, kSlopeDegrees = 31;
  Shape heap = Cone(kRadius, kHeight, 7).Paint(kGold) + Cone(1.3f, 1, 6).Move({1.6f, 0, -1.3f}).Paint(kGold);
  for (int i = 0; i < 7; ++i) {
    const float distance = 0.5f + 1.7f * SeededRandom(i + variant * 9);
    heap += Cylinder(0.36f, 0.12f, 6)
                .Turn({0, 0, -kSlopeDegrees})
                .Move({distance, kHeight * (1 - distance / kRadius), 0})
                .Turn({0, static_cast<float>(i * 137 + variant * 40), 0})
                .Paint(kGold.Lighter(0.4f));
  }
  Shape chest = Box({1.5f, 0.8f, 1}).Paint(Colour(0x7a4a2a)) +
                Box({1.3f, 0.86f, 0.8f}).Paint(kGold.Lighter(0.2f)) +
                Box({1.5f, 0.9f, 0.3f}).Turn({-20, 0, 0}).Move({0, 0.75f, -0.5f}).Paint(Colour(0x8c5832)) +
                Box({0.3f, 0.4f, 0.1f}).Move({0, 0.35f, 0.5f}).Paint(kIron);
  return heap.VaryBrightness(0.12f).Glow(0.12f) + chest.Turn({0, 35, 9}).Move({1.7f, 0.25f, 1.5f});
}

Shape BeachedShip(int variant) {
  const Colour hull = variant ? Colour(0x5a4658) : Colour(0x80583a),
               trim = variant ? Colour(0xb08a5a) : Colour(0xc86a3c);
  // A layer of the hull, pointed at both ends.
  const auto hullLayer = [](float radius, float height, float topScale) {
    return Cylinder(radius, height, 6, topScale).Turn({0, 30, 0}).Scale({1, 1, 2.7f});
  };
  const glm::vec2 sail[] = {{-2.4f, 0.6f}, {-1, 0}, {0.6f, 0.9f}, {2.4f, 0.2f}, {2.2f, 4.6f}, {-2.2f, 4.6f}};
  Shape ship = hullLayer(1.5f, 2.6f, 1.55f).Paint(hull).VaryBrightness(0.05f) +
               hullLayer(2.45f, 0.35f, 1).Move({0, 2.5f, 0}).Paint(hull.Lighter(0.2f)) +
               hullLayer(2.1f, 0.42f, 1).Move({0, 2.5f, 0}).Paint(hull.Darker(0.35f)) +
               Cylinder(0.22f, 7, 5, 0.6f).Move({0, 2.6f, 0}).Paint(kTimber) +
               Box({5.6f, 0.22f, 0.22f}).Move({0, 8.6f, 0.1f}).Paint(kTimber) +
               Plate(sail, 0.1f).Move({0, 4, 0.3f}).Paint(variant ? Colour(0x8a3f70) : kCanvas);
  for (float x : {-1.4f, 0.2f, 1.8f})
    ship += Box({0.7f, 3.7f, 0.14f}).Move({x - 0.2f, 4.8f, 0.3f}).Paint(trim);
  for (float end : {-1.0f, 1.0f})  // a beast's neck in front, its tail at the back
    ship +=
        Box({0.4f, 3.4f, 0.9f}).Taper(0.7f).Turn({24 * end, 0, 0}).Move({0, 1.9f, 5.6f * end}).Paint(hull) +
        Box({0.5f, 0.6f, 1.5f}).Taper(0.7f).Move({0, 4.8f, 7.3f * end}).Paint(trim);
  for (float z : {-2.6f, 0.0f, 2.6f})
    ship += Cylinder(0.62f, 0.16f, 6)
                .Turn({0, 0, -90})
                .Move({z == 0 ? 2.1f : 1.75f, 2.3f, z})
                .AddMirrorImage()
                .Paint(trim);
  return ship.Turn({3, 0, 11}).Move({0, -0.7f, 0});
}

Shape SpikedFenceShape(int) {
  return Palisade({.timber = Colour(0x5a4450)}, 10, 3.4f) + Stakes().Scale(1.3f).Move({-2.4f, 0, 1.6f}) +
         Stakes().Scale(1.3f).Move({2.8f, 0, 1.6f});
}

}  // namespace

namespace props {

// Name, shape, variants, radius, details, isRock; see Prop. `k` is the number of the variant. An "away oak"
// is an oak in a land away from the castle.
// clang-format off
const Prop
    Oak{"away oak", [](int k) { return RoundTree(k * 5 + 1); }, 3, 2},
    GoldenOak{"golden oak", [](int k) { return InSeason(RoundTree(k * 5 + 1), Season::Autumn, k); }, 3, 2},
    Fir{"away fir", [](int k) { return Pine(k * 5 + 1); }, 3, 1.6f},
    Shrub{"away shrub", [](int k) { return Bush(k * 5 + 1); }, 3},
    GreenGrass{"green grass", [](int k) { return GrassBunch(k ? Colour(0x5f9038) : Colour(0x7aa848)); }, 2, 0.3f},
    YellowGrass{"dry grass", [](int k) { return GrassBunch(k ? Colour(0xb09a58) : Colour(0xc8b06a)); }, 2, 0.3f},
    Flowers{"flower bed", FlowerBed, 3, 0.3f},
    Stone{"away stone", [](int k) { return Rock(0.9f, k * 5 + 1).Paint(kRock).PaintTop(Colour(0xffffff)).VaryBrightness(0.05f); }, 3, 1, nullptr, true},
    Crag{"crag", CragShape, 3, 4.6f, nullptr, true},
    DeadWood{"dead wood", [](int k) { return DeadTree(k * 5 + 1); }, 2, 1},
    Palm{"palm", PalmTree, 2, 1.4f};
const Prop
    Stump{"stump", StumpShape, 1, 0.7f}, FallenTree{"felled tree", FelledTree, 3, 3}, Logs{"log pile", LogPile, 1, 2.8f},
    Toadstool{"toadstool", ToadstoolShape, 2, 1.4f},
    VioletShard{"violet shard", [](int k) { return CrystalGroup(Colour(0x9a5cff), k); }, 2, 1.4f},
    IceSpike{"ice spike", [](int k) { return CrystalGroup(Colour(0xa8e4ff), k); }, 2, 1.4f},
    Diamond{"diamond", [](int k) { return CrystalGroup(k ? Colour(0xff7ac8) : Colour(0x8af0ff), k).Scale(1.3f); }, 2, 2},
    Lava{"lava pool", LavaPool, 2, 3.4f}, Ribs{"rib cage", RibCage, 1, 5}, Egg{"eggs", EggNest, 2, 1.6f};
const Prop
    Cottage{"cottage", CottageShape, 3, 4.4f}, GreatBarn{"great barn", BarnShape, 1, 7.5f},
    Wheat{"ripe wheat", [](int) { return FarmField(Season::Summer, /*hasWheat=*/true); }, 1, 7.5f},
    Corn{"corn field", [](int) { return CornField(Colour(0x6fa03c), Colour(0xf4cc48), 2.1f); }, 1, 8},
    WitheredCorn{"late corn field", [](int) { return CornField(Colour(0x9c9a78), Colour(0xdfe8ea), 1); }, 1, 8},
    FieldOnFire{"burning field", BurningField, 2, 8},
    Hay{"hay bale", [](int) { return HayBale(); }, 1, 1.3f}, Paddock{"paddock", PaddockFence, 1, 9},
    Flock{"flock", SheepFlock, 1, 2.4f}, Horse{"horse", HorseShape, 3, 1.4f}, Well{"well", WellShape, 1, 1.8f},
    HouseRuin{"burnt house", BurntHouse, 3, 5}, Rubble{"rubble", [](int k) { return RubbleHeap(k).Paint(kRock).VaryBrightness(0.14f); }, 2, 1.8f, nullptr, true};
const Prop
    MineEntrance{"mine mouth", MineEntranceShape, 1, 9, AddMineDetails, true},
    MineShaftTower{"mine shaft tower", MineShaftTowerShape, 1, 3.6f},
    Ore{"mithril heap", OreHeap, 2, 2}, Rails{"rails", RailPiece, 1, 2},
    Cart{"mine cart", [](int k) { return MineCart(k ? Colour(0x6c6a72) : kMithril); }, 2, 1.4f}, Pit{"pit", PitShape, 1, 4.4f},
    Goods{"goods", GoodsPile, 2, 2}, Wagon{"covered wagon", CoveredWagon, 2, 3},
    CartWreck{"broken cart", [](int) { return BrokenCart(); }, 1, 2.8f}, Train{"train", TrainShape, 1, 4},
    RefugeeTent{"refuge tent", RefugeeTentShape, 3, 2.4f}, Cage{"cage", CageShape, 1, 2.4f};
const Prop
    WallRuin{"wall ruin", BrokenWall, 3, 5}, TowerRuin{"ruined tower", [](int) { return RuinedTower(); }, 1, 4},
    KeepRuin{"old keep", OldKeep, 1, 12}, CityGate{"city gate", GateOfTheCity, 1, 14},
    Cannon{"old cannon", CannonShape, 1, 2.6f}, Column{"old column", ColumnShape, 3, 1.6f},
    TombFront{"tomb front", TombFacade, 1, 10}, Excavation{"dig", ExcavationShape, 2, 5},
    Menhir{"menhir", MenhirShape, 4, 1.6f, nullptr, true}, Grave{"grave", Gravestone, 2, 1};
const Prop
    BanditTent{"bandit tent", StripedTent, 3, 3.6f}, Lookout{"lookout", LookoutTower, 1, 2.8f},
    Loot{"loot", [](int k) { return GoodsPile(k) + GoldHeap(k).Scale(0.5f).Move({-1.6f, 0, 1.4f}); }, 2, 2.4f},
    Gold{"gold heap", GoldHeap, 2, 2.8f}, DraskTent{"Drask tent", [](int) { return Tent(); }, 1, 3},
    Banner{"Drask banner", [](int) { return DraskBanner(); }, 1, 1}, Bonfire{"Drask fire", [](int) { return Fire(); }, 1, 1.3f},
    Spikes{"stakes", [](int) { return Stakes(); }, 1, 2.4f}, DraskPortal{"rift", [](int) { return PortalHorns(); }, 1, 2, AddPortalLight},
    Ship{"beached ship", BeachedShip, 2, 7}, SpikedFence{"stockade", SpikedFenceShape, 1, 5};
// clang-format on

}  // namespace props
}  // namespace content
