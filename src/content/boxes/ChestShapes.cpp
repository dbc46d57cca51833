#include "content/boxes/ChestShapes.h"

namespace content {
namespace {

using namespace engine;

constexpr float kWidth = 1.8f, kDepth = 1.12f, kHeight = 0.86f;
constexpr Colour kStone{0x6f6685}, kDarkStone{0x544b69}, kGold{0xf0bd48};

// The colours of a chest's parts, and its number of straps.
struct ChestStyle {
  Colour wood, strap, jewel;
  int strapCount;
};
// For the normal, unique and legendary hero box, then for the normal and legendary item box.
constexpr ChestStyle kStyles[] = {{Colour(0x9a6334), Colour(0x8d8f96), Colour(0xd9e2e8), 2},
                                  {Colour(0x2f62a8), Colour(0xd7dde6), Colour(0x7fd0ff), 2},
                                  {Colour(0xa8322f), Colour(0xf0bd48), Colour(0xffe27a), 3},
                                  {Colour(0x5b6b4a), Colour(0x7d8791), Colour(0xc9d2da), 2},
                                  {Colour(0x5d3a8c), Colour(0xf0bd48), Colour(0xd79bff), 3}};

float StrapX(const ChestStyle& style, int strap) {
  return (static_cast<float>(strap) / static_cast<float>(style.strapCount - 1) - 0.5f) * (kWidth - 0.34f);
}

// Half a cylinder along x, from the hinge at z = 0 to the front; `extraRadius` is added to its radius.
Shape HalfCylinder(float width, float extraRadius) {
  constexpr int kCorners = 7;
  std::vector<glm::vec2> outline;
  for (int i = 0; i < kCorners; ++i) {
    const float angle = glm::pi<float>() * static_cast<float>(i) / (kCorners - 1);
    outline.push_back(
        {std::cos(angle) * (kDepth / 2 + extraRadius), std::sin(angle) * (0.42f + extraRadius)});
  }
  return Plate(outline, width).Turn({0, 90, 0}).Move({0, 0, kDepth / 2});
}

Shape Pillar() {
  return Box({1.3f, 0.5f, 1.3f}).Paint(kDarkStone) +
         Cylinder(0.45f, 6.4f, 8).Paint(kStone).VaryBrightness(0.04f) +
         Box({1.3f, 0.5f, 1.3f}).Move({0, 6.2f, 0}).Paint(kDarkStone);
}

// A star for hero boxes, a shield for item boxes.
Shape Emblem(bool isHeroBox) {
  if (!isHeroBox) {
    const glm::vec2 shield[] = {{0, -0.5f}, {0.38f, -0.1f}, {0.38f, 0.42f}, {-0.38f, 0.42f}, {-0.38f, -0.1f}};
    return Plate(shield, 0.1f);
  }
  constexpr int kCorners = 10;
  Shape star;
  const auto corner = [](int i) {
    const float angle = static_cast<float>(i) * glm::two_pi<float>() / kCorners, radius = i % 2 ? 0.2f : 0.5f;
    return glm::vec3(std::sin(angle) * radius, std::cos(angle) * radius, 0);
  };
  for (int i = 0; i < kCorners; ++i) star.AddTriangle({0, 0, 0.09f}, corner(i + 1), corner(i));
  return star;
}

Shape Banner(Colour cloth, bool isHeroBox) {
  const glm::vec2 outline[] = {{0, 3}, {-0.8f, 3}, {-0.8f, 0}, {0, -0.6f}, {0.8f, 0}, {0.8f, 3}};
  return Plate(outline, 0.08f).Paint(cloth).VaryBrightness(0.03f) +
         Box({2, 0.12f, 0.16f}).Move({0, 2.95f, 0}).Paint(kGold) +
         Emblem(isHeroBox).Move({0, 1.4f, 0.06f}).Paint(kGold);
}

Shape Coins(int seed) {
  Shape heap;
  for (int i = 0; i < 16; ++i) {
    const float angle = static_cast<float>(i * 7 + seed) * 2.4f;
    const float distance = 0.09f * static_cast<float>(i % 6);
    heap += Cylinder(0.11f, 0.05f, 6)
                .Turn({static_cast<float>((i * 31 + seed) % 24), 0, 8})
                .Move({std::cos(angle) * distance, 0.04f * static_cast<float>(5 - i % 6),
                       std::sin(angle) * distance});
  }
  return heap.Paint(kGold).VaryBrightness(0.12f);
}

}  // namespace

Shape TorchShape() {
  return Cylinder(0.08f, 0.8f, 5).Paint(Colour(0x4a3426)) +
         Cylinder(0.2f, 0.16f, 6).Move({0, 0.8f, 0}).Paint(kGold) +
         Cone(0.2f, 0.62f, 6).Move({0, 0.95f, 0}).Paint(Colour(0xff9a3a)).Glow() +
         Cone(0.11f, 0.42f, 6).Move({0, 1, 0.1f}).Paint(Colour(0xffe08a)).Glow();
}

Shape ChestShape(int kind) {
  const ChestStyle& style = kStyles[kind];
  Shape chest = Box({kWidth, kHeight, kDepth}).Paint(style.wood).VaryBrightness(0.05f) +
                Box({kWidth + 0.08f, 0.13f, kDepth + 0.08f}).Paint(style.strap) +
                Box({kWidth + 0.08f, 0.11f, kDepth + 0.08f}).Move({0, kHeight - 0.1f, 0}).Paint(style.strap);
  for (int i = 0; i < style.strapCount; ++i)
    chest += Box({0.16f, kHeight, kDepth + 0.1f}).Move({StrapX(style, i), 0, 0}).Paint(style.strap);
  return chest;
}

Shape LidShape(int kind) {
  const ChestStyle& style = kStyles[kind];
  Shape lid = HalfCylinder(kWidth, 0).Paint(style.wood.Lighter(0.08f)).VaryBrightness(0.05f);
  // The inner side: the rim and the lining.
  lid += Box({kWidth, 0.05f, kDepth}).Move({0, -0.05f, kDepth / 2}).Paint(style.strap) +
         Box({kWidth - 0.3f, 0.06f, kDepth - 0.3f})
             .Move({0, -0.09f, kDepth / 2})
             .Paint(style.wood.Darker(0.45f));
  for (int i = 0; i < style.strapCount; ++i)
    lid += HalfCylinder(0.16f, 0.04f).Move({StrapX(style, i), 0.015f, 0}).Paint(style.strap);
  lid += Box({0.34f, 0.36f, 0.1f}).Move({0, -0.14f, kDepth + 0.03f}).Paint(style.strap.Darker(0.15f)) +
         Ball(0.11f, 6, 4).Move({0, 0.05f, kDepth + 0.08f}).Paint(style.jewel).Glow(0.6f);
  return lid;
}

Shape GlowShape() { return Box({kWidth - 0.2f, 0.08f, kDepth - 0.2f}).Paint(Colour(0xfff0b0)).Glow(); }

// Large enough to fill a window of any shape.
Shape RoomShape() {
  constexpr float kRoomWidth = 96, kRoomHeight = 30, kMiddle = 16;
  Shape room = Terrain({kMiddle - kRoomWidth / 2, -7}, {kMiddle + kRoomWidth / 2, 17}, 48,
                       [](float, float) { return 0.0f; })
                   .PaintBy([](const glm::vec3& position, const glm::vec3&) {
                     const int tile = static_cast<int>(std::floor(position.x / 2)) +
                                      static_cast<int>(std::floor(position.z / 1.5f));
                     return tile % 2 ? Colour(0x5d5474) : Colour(0x574e6d);
                   })
                   .VaryBrightness(0.03f);
  room +=
      Box({kRoomWidth, kRoomHeight, 1}).Move({kMiddle, 0, -6}).Paint(Colour(0x4b4262)).VaryBrightness(0.04f);
  room += Box({kRoomWidth, 0.6f, 1.3f}).Move({kMiddle, 0, -5.8f}).Paint(kDarkStone);
  room += Box({19.6f, 0.35f, 3}).Paint(kStone) +
          Box({20.4f, 0.18f, 3.8f}).Paint(kDarkStone);  // the step on which the boxes stand
  for (int i = -8; i <= 16; ++i) {
    const float x = (static_cast<float>(i) + 0.5f) * 3.7f;
    room += Pillar().Move({x, 0, -4.6f});
    // A torch there would seem to stand on the head of the hero on the pedestal.
    constexpr int kPillarBehindPedestal = 9;
    if (i != kPillarBehindPedestal) room += TorchShape().Move({x, 2.7f, -3.9f});
  }
  for (int kind = 0; kind < 5; ++kind) {
    const float x = static_cast<float>(2 - kind) * 3.7f;
    room += Banner(kStyles[kind].wood, /*isHeroBox=*/kind < 3).Move({x, 2.6f, -5.4f});
    room += Coins(kind).Move({x - 1.3f, 0.35f, 0.8f}) + Coins(kind + 3).Move({x + 1.5f, 0.35f, -0.5f});
  }
  for (int i = 0; i < 4; ++i)
    room += Banner(i % 2 ? Colour(0x7a2f3f) : Colour(0x34508a), /*isHeroBox=*/true)
                .Move({29.6f + static_cast<float>(i) * 3.7f, 2.6f, -5.4f});
  return room;
}

Shape PedestalShape() {
  return Cylinder(1.9f, 0.22f, 14).Paint(kDarkStone) +
         Cylinder(1.55f, 0.4f, 14).Paint(kStone).VaryBrightness(0.04f) +
         Cylinder(1.3f, kPedestalHeight, 14).Paint(Colour(0x8a3040)) +
         Ring(1.36f, 0.09f, 18).Move({0, 0.42f, 0}).Paint(kGold);
}

}  // namespace content
