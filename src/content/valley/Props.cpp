#include "content/valley/Props.h"

#include "content/buildings/Blocks.h"
#include "content/valley/Terrain.h"

namespace content {

using namespace engine;

namespace {

constexpr Colour kStraw(0xe2bd5c);
constexpr Colour kCharred(0x3c333d), kTentLeather(0x5b4060), kBone(0xcfc4b0), kBannerGlow(0xa45cff);

}  // namespace

Shape FarmField(Season season, bool hasWheat) {
  constexpr float kWidth = 10, kLength = 13, kRowDistance = 1.05f;
  constexpr Colour kSoil(0x8f6a45), kSprout(0x93b84e);
  Shape field = Box({kWidth + 0.8f, 0.05f, kLength + 0.8f}).Paint(kSoil.Darker(0.1f));
  const bool isRipe = hasWheat && season == Season::Summer, isStubble = hasWheat && season == Season::Autumn;
  for (float x = -kWidth / 2 + 0.5f; x < kWidth / 2; x += kRowDistance) {
    const float height = isRipe ? 0.95f : isStubble ? 0.3f : hasWheat ? 0.4f : 0.2f;
    const Colour colour = isRipe || isStubble        ? kStraw
                          : season == Season::Winter ? Colour(0xeef2f5)
                          : hasWheat                 ? kSprout
                                                     : kSoil.Lighter(0.12f);
    field += Box({0.62f, height, kLength}).Taper(0.7f).Move({x, 0, 0}).Paint(colour);
  }
  return field;
}

// Built from four solids with few facets each: as one round solid, the bale would be simplified to a block at
// a distance.
Shape HayBale() {
  constexpr int kSides = 10;
  constexpr float kRadius = 0.85f, kHalfWidth = 0.65f;
  const auto rimPoint = [](int corner, float x) {
    const float angle = static_cast<float>(corner) * glm::two_pi<float>() / kSides;
    return glm::vec3(x, kRadius + std::cos(angle) * kRadius, std::sin(angle) * kRadius);
  };
  Shape bale;
  for (int side = 0; side < 2; ++side) {
    const float x = side ? kHalfWidth : -kHalfWidth;
    Shape curvedSide, flatEnd;
    for (int i = side * kSides / 2; i < (side + 1) * kSides / 2; ++i)
      curvedSide.AddQuad(rimPoint(i, -kHalfWidth), rimPoint(i + 1, -kHalfWidth), rimPoint(i + 1, kHalfWidth),
                         rimPoint(i, kHalfWidth));
    for (int i = 0; i < kSides; ++i)
      flatEnd.AddTriangle({x, kRadius, 0}, rimPoint(i + 1 - side, x), rimPoint(i + side, x));
    bale += curvedSide.Paint(kStraw) + flatEnd.Paint(kStraw.Darker(0.14f));
  }
  return bale.VaryBrightness(0.06f);
}

Shape Sheep() {
  Shape sheep = Rock(0.5f, 5).Scale({0.85f, 0.85f, 1.2f}).Move({0, 0.45f, 0}).Paint(Colour(0xf4efe4)) +
                Box({0.3f, 0.36f, 0.4f}).Move({0, 0.75f, 0.66f}).Paint(kCharred);
  for (float x : {-0.22f, 0.22f})
    for (float z : {-0.3f, 0.3f}) sheep += Box({0.12f, 0.45f, 0.12f}).Move({x, 0, z}).Paint(kCharred);
  return sheep;
}

Shape StandingStone(int seed) {
  return Box({0.9f, 2.3f + SeededRandom(seed), 0.6f})
      .Taper(0.72f)
      .Turn({SeededRandom(seed + 5) * 12 - 6, 0, SeededRandom(seed + 9) * 14 - 7})
      .Paint(kStone)
      .PaintTop(Colour(0x9aa86a))
      .VaryBrightness(0.06f);
}

// ---- Ruins of the border's defenses

// Round, and broken on one side. The pieces that keep their full height have battlements and arrow slits.
Shape RuinedTower() {
  // On both sides, the pieces are numbered outwards from the middle one, which is number 0. Those from
  // kFirstLowPiece on are lower.
  constexpr int kSides = 9, kFirstLowPiece = 2;
  constexpr float kSideAngle = 360.0f / kSides, kRadius = 2.25f, kHeight = 7.4f;
  Shape tower = Cylinder(2.8f, 0.6f, kSides, 0.95f).Paint(kStone.Darker(0.25f));
  const auto placePiece = [](Shape piece, float height, int side) {
    return piece.Move({0, height, kRadius}).Turn({0, static_cast<float>(side) * kSideAngle, 0});
  };
  for (int side = -kSides / 2; side <= kSides / 2; ++side) {
    const int stepsFromMiddle = std::abs(side);
    const float height =
        stepsFromMiddle < kFirstLowPiece
            ? kHeight - 0.06f * static_cast<float>(stepsFromMiddle)
            : kHeight - 1.9f * static_cast<float>(stepsFromMiddle - 1) - SeededRandom(side + 61);
    tower += placePiece(Box({1.85f, height, 0.6f}), 0, side)
                 .Paint(stepsFromMiddle % 2 ? kStone : kStone.Darker(0.1f));
    if (stepsFromMiddle >= kFirstLowPiece) continue;
    tower += placePiece(Box({1.1f, 0.9f, 0.8f}), kHeight - 0.1f, side).Paint(kStone.Lighter(0.2f)) +
             placePiece(Box({0.34f, 1.2f, 0.7f}), kHeight - 2.6f, side).Paint(kCharred);
  }
  for (int i = 0; i < 5; ++i)
    tower += Box(glm::vec3(0.6f + SeededRandom(i) * 0.5f))
                 .Turn({SeededRandom(i + 3) * 50, SeededRandom(i + 4) * 90, 0})
                 .Move({(static_cast<float>(i) - 2) * 1.1f, 0, -3 - SeededRandom(i + 5)})
                 .Paint(kStone.Darker(0.1f));
  return tower += Box({0.24f, 4.4f, 0.24f}).Turn({0, 0, 38}).Move({1.4f, 0, 0}).Paint(kCharred);
}

Shape Wheel() {
  Shape wheel = Ring(0.62f, 0.13f, 10).Turn({0, 0, 90});
  for (int i = 0; i < 3; ++i) wheel += Box({0.08f, 1.2f, 0.1f}).Move({0, -0.6f, 0}).Turn({i * 60.0f, 0, 0});
  return wheel.Paint(kTimber.Darker(0.15f));
}

Shape BrokenCart() {
  Shape cart = Box({1.6f, 0.14f, 3}).Paint(kTimber.Lighter(0.1f));
  for (float side : {-0.8f, 0.8f}) cart += Box({0.12f, 0.6f, 3.08f}).Move({side, 0.1f, 0}).Paint(kTimber);
  cart += Box({0.1f, 0.1f, 2.6f}).Move({0.3f, 0.1f, 2.6f}).Paint(kTimber);
  cart.Turn({0, 0, 19}).Move({0, 0.45f, 0});
  cart += Wheel().Move({1, 0.7f, -0.4f}) + Wheel().Turn({0, 0, 84}).Move({-1.9f, 0.1f, 0.9f});
  return cart + Crate().Turn({0, 25, 0}).Move({-1.8f, 0, -1.2f}) +
         Barrel().Turn({90, 0, 60}).Move({2.2f, 0.3f, 1.4f});
}

Shape Stakes() {
  Shape row;
  for (int i = 0; i < 7; ++i)
    row += (Cylinder(0.13f, 1.7f, 5) + Cone(0.13f, 0.4f, 5).Move({0, 1.7f, 0}))
               .Turn({38 + SeededRandom(i) * 14, SeededRandom(i + 5) * 20 - 10, 0})
               .Move({i * 0.75f - 2.3f, 0, 0});
  return (row += Box({5.4f, 0.2f, 0.2f}).Move({0, 0.6f, 0.5f})).Paint(kTimber.Darker(0.2f));
}

// ---- The Drask's camp

Shape Tent() {
  Shape tent = Cone(2.7f, 3.5f, 6).Paint(kTentLeather).VaryBrightness(0.06f) +
               Cylinder(2.74f, 0.35f, 6, 0.96f).Paint(kTentLeather.Darker(0.35f)) +
               Cylinder(1.75f, 0.3f, 6, 0.87f).Move({0, 1.3f, 0}).Paint(kBone.Darker(0.25f)) +
               TentDoor(kTentLeather, 2.3f).Move({0, 0, 2.46f});
  for (int i = 0; i < 3; ++i)
    tent += Box({0.11f, 1.1f, 0.11f}).Turn({18, i * 120.0f, 0}).Move({0, 3.2f, 0}).Paint(kBone);
  return tent;
}

Shape DraskBanner() {
  const glm::vec2 cloth[] = {{-0.7f, 0},  {-0.7f, -2.6f}, {-0.25f, -2}, {0, -3},
                             {0.25f, -2}, {0.7f, -2.6f},  {0.7f, 0}};
  return Box({0.16f, 5.4f, 0.16f}).Paint(kCharred) +
         Box({1.9f, 0.14f, 0.14f}).Move({0, 4.9f, 0}).Paint(kBone) +
         (Plate(cloth, 0.06f).Paint(Colour(0x7d2f63)) +
          Ball(0.26f, 5, 3).Move({0, -0.9f, -0.06f}).Paint(kBannerGlow).Glow())
             .SwayEndInWind({0, -3, 0})
             .Move({0, 4.9f, -0.14f});
}

Shape Fire() {
  Shape fire;
  for (int i = 0; i < 3; ++i)
    fire += (Cone(0.34f, 1.5f - 0.3f * static_cast<float>(i), 5).Paint(Colour(0xff8a34)) +
             Cone(0.24f, 0.8f, 5).Move({0, 0, 0.16f}).Paint(Colour(0xffe07a)))
                .Glow()
                .Move({0, 0.1f, 0.2f})
                .Turn({0, i * 120.0f, 0});
  fire.SwayEndInWind({0, 1.5f, 0});
  for (int i = 0; i < 3; ++i)
    fire += Cylinder(0.11f, 1.2f, 5)
                .Turn({-48, 0, 0})
                .Move({0, 0, 0.85f})
                .Turn({0, i * 120.0f + 60, 0})
                .Paint(kTimber.Darker(0.2f));
  for (int i = 0; i < 6; ++i)
    fire += Box({0.4f, 0.3f, 0.4f}).Move({0.8f, 0, 0}).Turn({0, i * 60.0f, 0}).Paint(kCharred);
  return fire;
}

// A tree of the Drask's land.
Shape DeadTree(int seed) {
  Shape tree = Cylinder(0.22f, 2.6f, 5, 0.5f);
  for (int i = 0; i < 4; ++i)
    tree +=
        Cylinder(0.08f, 1.2f, 4, 0.3f).Turn({48, i * 90.0f + seed * 20, 0}).Move({0, 1.3f + i * 0.32f, 0});
  return tree.Paint(Colour(0x4a4048));
}

}  // namespace content
