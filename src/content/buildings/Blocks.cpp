#include "content/buildings/Blocks.h"

#include <glm/gtc/constants.hpp>

namespace content {
namespace {

using namespace engine;

constexpr Colour kNearBlack{0x3a3036}, kLamp{0xffd77a}, kTrunk{0x6f4c31};

float SeededRandom(int seed, int index) {
  uint32_t hash = seed * 747796405u + index * 2891336453u + 1;
  hash = (hash >> ((hash >> 28) + 4) ^ hash) * 277803737u;
  return ((hash >> 22 ^ hash) & 0xffff) / 65535.0f;
}

// A row of battlement teeth along x, as many as fit.
Shape Battlement(const Style& style, float length, float depth) {
  const int toothCount = std::max(2, static_cast<int>(length / 1.1f));
  const float step = length / toothCount;
  Shape row;
  for (int i = 0; i < toothCount; ++i)
    row += Box({step * 0.58f, 0.55f, depth}).Move({(i + 0.5f) * step - length / 2, 0, 0});
  return row.Paint(style.capStones);
}

// A few stones that stand out of a wall's face.
Shape ProtrudingStones(const Style& style, float width, float height, int seed) {
  Shape stones;
  const int count = static_cast<int>(width * height * 0.35f);
  for (int i = 0; i < count; ++i)
    stones += Box({0.5f + SeededRandom(seed, i) * 0.4f, 0.26f, 0.08f + 0.03f * static_cast<float>(i % 5)})
                  .Move({(SeededRandom(seed, i + 50) - 0.5f) * (width - 0.9f),
                         SeededRandom(seed, i + 90) * (height - 0.6f), 0})
                  .Paint(i % 2 ? style.stone.Darker(0.12f) : style.stone.Lighter(0.2f));
  return stones;
}

}  // namespace

Shape Wall(const Style& style, float length, float height, float depth) {
  Shape wall = Box({length, height, depth}).Paint(style.stone);
  const float overhangingLength = length + 0.06f;  // two surfaces in one plane would flicker
  wall += Box({overhangingLength, height * 0.16f, depth + 0.24f}).Paint(style.stone.Darker(0.18f));
  wall += Box({overhangingLength, 0.24f, depth + 0.34f}).Move({0, height - 0.1f, 0}).Paint(style.capStones);
  // Flush with the front of the cap stones: a very thin ledge would flicker.
  wall += Battlement(style, length, 0.3f).Move({0, height + 0.14f, depth / 2 + 0.02f});
  wall += ProtrudingStones(style, length, height * 0.75f, static_cast<int>(length * 10))
              .Move({0, height * 0.2f, depth / 2});
  return wall;
}

Shape RoundTower(const Style& style, float radius, float height, bool hasRoof) {
  const int sides = 10;
  Shape tower = Cylinder(radius * 1.16f, height * 0.16f, sides, 0.92f).Paint(style.stone.Darker(0.18f));
  tower += Cylinder(radius * 1.04f, height, sides, 0.92f).Paint(style.stone);
  tower += Cylinder(radius, 0.5f, sides, 1.24f).Move({0, height - 0.4f, 0}).Paint(style.stone.Darker(0.1f));
  tower += Cylinder(radius * 1.24f, 0.34f, sides).Move({0, height + 0.1f, 0}).Paint(style.capStones);
  for (int i = 0; i < sides; ++i)
    tower += Box({radius * 0.42f, 0.5f, 0.28f})
                 .Move({0, height + 0.42f, radius * 1.1f})
                 .Turn({0, i * 360.0f / sides, 0})
                 .Paint(style.capStones);
  for (int i = 0; i < 4; ++i)
    tower += WindowPane(style, radius * 0.34f, radius * 0.7f)
                 .Move({0, height * 0.6f, radius * 0.94f})
                 .Turn({0, i * 90.0f, 0});
  if (!hasRoof) return tower;
  tower += Cylinder(radius * 0.86f, 0.9f, sides).Move({0, height + 0.4f, 0}).Paint(style.plaster);
  const glm::vec2 roof[] = {{0, 0}, {radius * 1.32f, 0}, {radius * 0.72f, radius * 1.1f}, {0, radius * 2.7f}};
  tower +=
      SolidOfRevolution(roof, sides).Move({0, height + 1.15f, 0}).Paint(style.roof).VaryBrightness(0.05f);
  tower += Flag(style, 1.3f).Move({0, height + 1.0f + radius * 2.65f, 0});
  return tower;
}

Shape SquareTower(const Style& style, float width, float height, bool hasRoof) {
  Shape tower = Box({width * 1.12f, height * 0.14f, width * 1.12f}).Paint(style.stone.Darker(0.18f));
  tower += Box({width, height, width}).Taper(0.94f).Paint(style.stone);
  tower += Box({width * 1.16f, 0.5f, width * 1.16f}).Move({0, height - 0.1f, 0}).Paint(style.capStones);
  for (int side = 0; side < 4; ++side) {
    tower += Battlement(style, width * 1.14f, 0.28f)
                 .Move({0, height + 0.4f, width * 0.44f})
                 .Turn({0, side * 90.0f, 0});
    tower += WindowPane(style, width * 0.2f, width * 0.42f)
                 .Move({0, height * 0.62f, width * 0.485f})
                 .Turn({0, side * 90.0f, 0});
  }
  tower += ProtrudingStones(style, width * 0.9f, height * 0.5f, static_cast<int>(height * 7))
               .Move({0, height * 0.12f, width * 0.49f});
  if (!hasRoof) return tower;
  const float halfWidth = width * 0.5f;
  tower += Cylinder(halfWidth * 1.7f, width * 0.95f, 4, 0.05f).Move({0, height + 0.65f, 0}).Paint(style.roof);
  tower += Box({width * 0.92f, 0.4f, width * 0.92f}).Move({0, height + 0.3f, 0}).Paint(style.plaster);
  return tower += Flag(style, 1.2f).Move({0, height + 0.55f + width * 0.95f, 0});
}

Shape GateHouse(const Style& style, float width, float height) {
  const float gap = width * 0.42f, sideWidth = (width - gap) / 2, depth = 2.2f;
  Shape gate = Box({sideWidth, height, depth})
                   .Move({-(gap + sideWidth) / 2, 0, 0})
                   .Paint(style.stone)
                   .AddMirrorImage();
  gate += Box({gap, height * 0.38f, depth}).Move({0, height * 0.62f, 0}).Paint(style.stone);
  // A round stone arch, which hides the upper corners of the passage.
  for (int i = 0; i < 7; ++i)
    gate += Box({gap * 0.28f, gap * 0.23f, depth + (i % 2 ? 0.2f : 0.3f)})
                .Move({0, gap / 2 - 0.03f, 0})
                .Turn({0, 0, -90.0f + i * 30})
                .Move({0, height * 0.62f - gap / 2, 0})
                .Paint(i % 2 ? style.capStones : style.capStones.Darker(0.08f));
  gate += Box({width + 0.3f, 0.3f, depth + 0.4f}).Move({0, height - 0.1f, 0}).Paint(style.capStones);
  gate += Battlement(style, width, 0.34f).Move({0, height + 0.2f, depth / 2});
  const glm::vec2 cloth[] = {{-0.45f, 0}, {-0.45f, -1.5f}, {0, -1.15f}, {0.45f, -1.5f}, {0.45f, 0}};
  Shape banner = Plate(cloth, 0.06f).Paint(style.flag) +
                 Cylinder(0.16f, 0.07f, 6).Turn({90, 0, 0}).Move({0, -0.67f, 0.03f}).Paint(style.trim);
  // `freeEnd` is twice as far down as the cloth reaches, so the cloth's end sways only half as much.
  banner.SwayEndInWind(/*freeEnd=*/{0, -3, 0})
      .Move({-(gap + sideWidth) / 2, height * 0.86f, depth / 2 + 0.06f});
  return gate += banner.AddMirrorImage();
}

Shape GateDoor(const Style& style, float width, float height) {
  Shape door = Box({width, height, 0.18f}).Move({width / 2, 0, 0}).Paint(style.timber);
  for (float heightFraction : {0.18f, 0.75f})
    door +=
        Box({width * 0.96f, 0.14f, 0.26f}).Move({width / 2, height * heightFraction, 0}).Paint(kNearBlack);
  for (int i = 1; i < 4; ++i)
    door += Box({0.04f, height, 0.2f}).Move({width * i / 4, 0, 0}).Paint(style.timber.Darker(0.3f));
  return door;
}

Shape MainBuilding(const Style& style, float width, float height) {
  Shape building = Box({width, height, width * 0.8f}).Paint(style.stone);
  building += Box({width * 1.06f, height * 0.12f, width * 0.86f}).Paint(style.stone.Darker(0.18f));
  building += Box({width * 1.08f, 0.4f, width * 0.88f}).Move({0, height - 0.1f, 0}).Paint(style.capStones);
  building += Battlement(style, width * 1.06f, 0.3f).Move({0, height + 0.3f, width * 0.42f});
  building +=
      Roof({width * 0.72f, width * 0.42f, width * 0.9f})
          .Turn({0, 90, 0})
          .Move({0, height + 0.3f, 0})
          .PaintBy([&](glm::vec3, glm::vec3 normal) { return normal.y < 0.1f ? style.stone : style.roof; });
  for (int row = 0; row < 2; ++row)
    for (int column = -1; column <= 1; ++column)
      building += WindowPane(style, width * 0.1f, width * 0.2f)
                      .Move({column * width * 0.28f, height * (0.35f + row * 0.32f), width * 0.4f});
  return building;
}

Shape House(const Style& style, glm::vec3 size, int seed) {
  const float wallHeight = size.y * 0.55f;
  Shape house = Box({size.x + 0.2f, wallHeight * 0.2f, size.z + 0.2f}).Paint(style.stone.Darker(0.1f));
  house += Box({size.x, wallHeight, size.z}).Paint(style.plaster);
  for (float x : {-0.5f, 0.5f})
    for (float z : {-0.5f, 0.5f})
      house += Box({0.16f, wallHeight, 0.16f}).Move({x * size.x, 0, z * size.z}).Paint(style.timber);
  house +=
      Box({size.x + 0.1f, 0.18f, size.z * 1.12f + 0.08f}).Move({0, wallHeight - 0.1f, 0}).Paint(style.timber);
  // The gables stand before the roof's ends, on a beam.
  Shape gable = Roof({size.x, size.y * 0.42f, size.z * 1.12f})
                    .Move({0, wallHeight + 0.04f, 0})
                    .Paint(style.plaster.Darker(0.06f));
  Shape roof = Roof({size.x * 1.26f, size.y * 0.52f, size.z * 1.08f})
                   .Move({0, wallHeight - 0.06f, 0})
                   .Paint(style.roof)
                   .VaryBrightness(0.06f);
  house += gable;
  house += roof;
  house += Door(style, size.x * 0.24f, wallHeight * 0.66f).Move({size.x * 0.12f, 0, size.z / 2});
  house += WindowPane(style, size.x * 0.16f, wallHeight * 0.34f)
               .Move({-size.x * 0.27f, wallHeight * 0.4f, size.z / 2});
  house += WindowPane(style, size.z * 0.16f, wallHeight * 0.34f)
               .Turn({0, 90, 0})
               .Move({size.x / 2, wallHeight * 0.4f, 0});
  const float chimneyX = SeededRandom(seed, 3) > 0.5f ? 0.22f : -0.22f;
  house += Box({0.34f, size.y * 0.5f, 0.34f})
               .Move({chimneyX * size.x, wallHeight + size.y * 0.12f, -size.z * 0.2f})
               .Paint(style.stone.Darker(0.15f));
  return house;
}

Shape Flag(const Style& style, float height) {
  const glm::vec2 cloth[] = {{0, 0}, {0.9f, -0.08f}, {0.66f, -0.3f}, {0.9f, -0.56f}, {0, -0.6f}};
  return Cylinder(0.05f, height, 5).Paint(style.timber) +
         Plate(cloth, 0.05f)
             .SwayEndInWind({0.9f, 0, 0})
             .Scale(height * 0.75f)
             .Move({0, height * 0.95f, 0})
             .Paint(style.flag) +
         Ball(0.09f, 5, 3).Move({0, height, 0}).Paint(style.trim);
}

Shape WindowPane(const Style& style, float width, float height) {
  return Box({width * 1.35f, height * 1.15f, 0.08f}).Move({0, -height * 0.07f, 0}).Paint(style.timber) +
         Box({width, height, 0.13f}).Paint(kLamp).Glow(0.55f) +
         Box({width * 0.12f, height, 0.16f}).Paint(style.timber);
}

Shape Door(const Style& style, float width, float height) {
  Shape door = Box({width + 0.28f, height + 0.14f, 0.32f}).Paint(style.timber.Darker(0.2f)) +
               Box({width, height, 0.39f}).Paint(style.timber.Lighter(0.16f)) +
               Box({width + 0.4f, 0.14f, 0.9f}).Paint(style.capStones);
  for (float heightFraction : {0.28f, 0.74f})
    door += Box({width + 0.06f, 0.1f, 0.46f}).Move({0, height * heightFraction, 0}).Paint(kNearBlack);
  return door;
}

Shape Lamp(const Style& style) {
  Shape lamp = Box({0.54f, 0.1f, 0.54f}).Paint(style.timber) + Box({0.4f, 0.56f, 0.4f}).Paint(kLamp).Glow() +
               Cone(0.46f, 0.34f, 4).Move({0, 0.54f, 0}).Paint(style.roof);
  for (float x : {-0.2f, 0.2f})
    for (float z : {-0.2f, 0.2f}) lamp += Box({0.08f, 0.58f, 0.08f}).Move({x, 0, z}).Paint(style.timber);
  return lamp;
}

Shape Stairs(const Style& style, float width, float height, int steps) {
  Shape stairs;
  const float rise = height / steps;
  for (int i = 0; i < steps; ++i)
    stairs += Box({width, rise * (steps - i), 0.45f})
                  .Move({0, 0, i * 0.45f})
                  .Paint(i % 2 ? style.capStones : style.capStones.Darker(0.06f));
  return stairs;
}

Shape Palisade(const Style& style, float length, float height) {
  Shape row;
  const int stakes = static_cast<int>(length / 0.42f);
  for (int i = 0; i < stakes; ++i) {
    const float stakeHeight = height * (0.85f + 0.25f * SeededRandom(i, 1));
    row += (Cylinder(0.19f, stakeHeight, 5) + Cone(0.19f, 0.4f, 5).Move({0, stakeHeight, 0}))
               .Move({(i + 0.5f) * length / stakes - length / 2, 0, 0})
               .Paint(i % 2 ? style.timber.Lighter(0.12f) : style.timber.Lighter(0.04f));
  }
  return row += Box({length, 0.16f, 0.12f}).Move({0, height * 0.55f, -0.2f}).Paint(style.timber.Darker(0.2f));
}

Shape TentDoor(Colour cloth, float height) {
  const float halfWidth = height * 0.36f;
  const glm::vec2 gap[] = {{0, height}, {-halfWidth, 0}, {halfWidth, 0}};
  const glm::vec2 flap[] = {{0, height * 1.06f}, {-halfWidth * 1.9f, height * 0.1f}, {-halfWidth * 0.9f, 0}};
  return (Plate(gap, 0.3f).Paint(kNearBlack) + Plate(flap, 0.4f).Paint(cloth.Lighter(0.25f)).AddMirrorImage())
      .Turn({-35, 0, 0});
}

Shape Crystal(Colour colour, float height) {
  const glm::vec2 outline[] = {
      {0, -height * 0.2f}, {height * 0.2f, height * 0.06f}, {height * 0.16f, height * 0.6f}, {0, height}};
  return SolidOfRevolution(outline, 5).Paint(colour).VaryBrightness(0.12f).Glow(0.5f);
}

Shape RoundTree(int seed) {
  const Colour leaf = Colour(0x5f9440).Mix(Colour(0x8fae3e), SeededRandom(seed, 0));
  Shape tree = Cylinder(0.24f, 1.6f, 6, 0.7f).Paint(kTrunk);
  for (int i = 0; i < 3; ++i)
    tree += Rock(1.15f - i * 0.22f, seed * 3 + i)
                .Move({(SeededRandom(seed, i) - 0.5f) * 1.1f, 1.2f + i * 0.75f,
                       (SeededRandom(seed, i + 9) - 0.5f) * 1.1f})
                .Paint(leaf.Lighter(i * 0.07f));
  return tree.VaryBrightness(0.06f);
}

Shape Pine(int seed) {
  const Colour needle = Colour(0x3f7a52).Mix(Colour(0x5a8f4a), SeededRandom(seed, 0));
  Shape tree = Cylinder(0.2f, 1.1f, 5).Paint(kTrunk);
  const float heightFactor = 0.85f + SeededRandom(seed, 1) * 0.4f;
  for (int i = 0; i < 4; ++i)
    tree += Cone(1.25f - i * 0.25f, 1.4f * heightFactor, 7)
                .Turn({0, i * 25.0f, 0})
                .Move({0, 0.8f + i * 0.78f * heightFactor, 0})
                .Paint(needle.Lighter(i * 0.06f));
  return tree.VaryBrightness(0.05f);
}

Shape Bush(int seed) {
  return (Rock(0.55f, seed) + Rock(0.4f, seed + 1).Move({0.45f, 0, 0.1f}))
      .Paint(Colour(0x6f9c44))
      .VaryBrightness(0.08f);
}

Shape Boulder(int seed, float radius) {
  return Rock(radius, seed).Paint(Colour(0x9c9a90)).PaintTop(Colour(0xb4b2a4)).VaryBrightness(0.05f);
}

Shape Grass(int seed) {
  Shape tuft;
  for (int i = 0; i < 4; ++i)
    tuft +=
        Cone(0.07f, 0.3f + SeededRandom(seed, i) * 0.25f, 3)
            .Turn({(SeededRandom(seed, i + 4) - 0.5f) * 50, i * 90.0f, 0})
            .Move({(SeededRandom(seed, i + 8) - 0.5f) * 0.3f, 0, (SeededRandom(seed, i + 12) - 0.5f) * 0.3f})
            .Paint(Colour(0x9dbb55));
  return tuft;
}

Shape Barrel() {
  const glm::vec2 outline[] = {{0, 0}, {0.26f, 0}, {0.34f, 0.36f}, {0.26f, 0.72f}, {0, 0.72f}};
  return SolidOfRevolution(outline, 8).Paint(Colour(0x8a5d36)) +
         Cylinder(0.335f, 0.07f, 8).Move({0, 0.16f, 0}).Paint(kNearBlack) +
         Cylinder(0.335f, 0.07f, 8).Move({0, 0.5f, 0}).Paint(kNearBlack);
}

Shape Crate() {
  return Box({0.7f, 0.7f, 0.7f}).Paint(Colour(0xa87945)) + Box({0.76f, 0.1f, 0.76f}).Paint(Colour(0x7d5630)) +
         Box({0.76f, 0.1f, 0.76f}).Move({0, 0.62f, 0}).Paint(Colour(0x7d5630));
}

Shape Fence(float length) {
  Shape fence;
  const int posts = std::max(2, static_cast<int>(length / 1.2f) + 1);
  for (int i = 0; i < posts; ++i)
    fence += Box({0.14f, 0.85f, 0.14f}).Move({i * length / (posts - 1) - length / 2, 0, 0});
  for (float height : {0.3f, 0.6f}) fence += Box({length, 0.1f, 0.07f}).Move({0, height, 0});
  return fence.Paint(Colour(0x8b6239));
}

}  // namespace content
