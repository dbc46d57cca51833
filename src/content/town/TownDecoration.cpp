// The town's decoration: gravel paths to most buildings, hedges and flowers around the square, benches,
// wells, and strings of flags over the avenue.
#define GLM_ENABLE_EXPERIMENTAL  // for splines
#include <glm/gtx/spline.hpp>

#include "content/buildings/Blocks.h"
#include "content/town/TownShapes.h"
#include "content/valley/Ways.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kGravel{0xdcc79a}, kHedge{0x4c8a3c}, kStone{0xb8ad98};
constexpr Colour kBlossoms[] = {Colour(0xe8504a), Colour(0xffd34a), Colour(0xf4ecf8), Colour(0xc07ae0)};
constexpr glm::vec2 kSquareCentre{0, -57};

// Gravel paths, each from the nearest road to a building's door.
Shape GravelPaths() {
  constexpr glm::vec2 paths[][4] = {{{-12, -57}, {-12, -59}, {-12.4f, -61.4f}, {-13, -64}},
                                    {{12, -57}, {12, -59}, {12.4f, -61.4f}, {13, -64}},
                                    {{2, -39}, {5, -38.6f}, {9, -38.4f}, {13, -39.6f}},
                                    {{-2, -38}, {-5, -37.6f}, {-9, -37}, {-14, -38}},
                                    {{-23, -57}, {-23.5f, -60}, {-24.5f, -64}, {-26, -68}},
                                    {{25, -57}, {28.6f, -61}, {28.6f, -66}, {26, -70}},
                                    {{-2, -46}, {-6, -45.6f}, {-10.4f, -46.6f}, {-12.8f, -50}},
                                    {{9, -38.5f}, {14.6f, -38.6f}, {19, -40.6f}, {21.4f, -43.6f}}};
  constexpr int kSteps = 5;
  Shape shape;
  for (int i = 0; i < std::ssize(paths); ++i) {
    const auto& path = paths[i];
    std::vector<glm::vec2> curve;
    for (int segment = 0; segment < 3; ++segment)
      for (int step = 0; step < kSteps; ++step)
        curve.push_back(glm::catmullRom(path[std::max(segment - 1, 0)], path[segment], path[segment + 1],
                                        path[std::min(segment + 2, 3)], static_cast<float>(step) / kSteps));
    curve.push_back(path[3]);
    shape += RaggedBand(curve, /*width=*/2.4f, /*raggedness=*/0.5f, /*lift=*/0.014f, /*seed=*/300 + 40 * i,
                        /*fadeLength=*/2.5f)
                 .Paint(kGravel.Darker(0.14f)) +
             RaggedBand(curve, 1.8f, 0.4f, 0.03f, 310 + 40 * i, 3).Paint(kGravel).VaryBrightness(0.04f);
  }
  return shape;
}

Shape FlowerBed(float length, int seed) {
  Shape bed = Box({length, 0.16f, 0.9f}).Paint(Colour(0x6a4a32));
  for (int i = 0; i < static_cast<int>(length * 3); ++i)
    bed += (Cone(0.14f, 0.3f, 4).Paint(kHedge) +
            Ball(0.13f, 5, 3).Move({0, 0.3f, 0}).Paint(kBlossoms[(i + seed) % 4]))
               .Move({-length / 2 + 0.2f + i * 0.33f, 0.14f, i % 2 ? 0.2f : -0.2f});
  return bed;
}

// Hedges, flowers and benches around the fountain, with gaps for the roads.
Shape TownSquare() {
  Shape square;
  for (int i = 0; i < 24; ++i) {
    const float yaw = (static_cast<float>(i) + 0.5f) * 15;
    const float degreesToRoad = std::abs(std::remainder(yaw, 90.0f));
    if (degreesToRoad < 24) continue;
    square += (i % 2 ? FlowerBed(1.9f, i)
                     : BevelledBox({2.05f, 0.75f, 0.7f}, 0.12f).Paint(kHedge).VaryBrightness(0.06f))
                  .Move({0, 0, 8.4f})
                  .Turn({0, yaw, 0});
  }
  for (float yaw : {45.0f, 135.0f, 225.0f, 315.0f})
    square +=
        (Box({1.8f, 0.12f, 0.5f}).Move({0, 0.42f, 0}) + Box({1.8f, 0.5f, 0.1f}).Move({0, 0.56f, 0.24f}) +
         Box({0.14f, 0.44f, 0.44f}).Move({-0.75f, 0, 0}).AddMirrorImage())
            .Paint(kWood)
            .Move({0, 0, 6.6f})
            .Turn({0, yaw, 0});
  return square.Move({kSquareCentre.x, 0, kSquareCentre.y});
}

// Flower beds on both sides of the avenue.
Shape AvenueBeds(float z) { return FlowerBed(3.6f, 1).Turn({0, 90, 0}).Move({-3.9f, 0, z}).AddMirrorImage(); }

Shape Well() {
  return Cylinder(0.95f, 0.8f, 9).Paint(kStone).VaryBrightness(0.06f) +
         Cylinder(0.72f, 0.05f, 9).Move({0, 0.79f, 0}).Paint(Colour(0x2d5f80)) +
         Box({0.14f, 2, 0.14f}).Move({-0.9f, 0, 0}).AddMirrorImage().Paint(kDarkWood) +
         Roof({2.5f, 0.9f, 1.7f}).Move({0, 1.95f, 0}).Paint(Colour(0xb5482f)) +
         Cylinder(0.16f, 1.7f, 6).Turn({0, 0, 90}).Move({0.85f, 1.5f, 0}).Paint(kWood);
}

Shape Cart() {
  Shape cart =
      Box({1.5f, 0.5f, 2.3f}).Taper(1.15f).Move({0, 0.55f, 0}).Paint(kWood) +
      Ball(0.95f, 7, 4)
          .Scale({0.8f, 0.7f, 1.15f})
          .Move({0, 0.95f, 0})
          .Paint(Colour(0xe0bf5a))
          .VaryBrightness(0.08f) +
      Cylinder(0.5f, 0.14f, 9).Turn({0, 0, 90}).Move({-0.85f, 0.5f, 0.2f}).AddMirrorImage().Paint(kDarkWood);
  return cart + Box({0.1f, 0.1f, 1.6f}).Move({-0.5f, 0.6f, 1.8f}).AddMirrorImage().Paint(kDarkWood);
}

// Flags on a string between two poles, high enough for a rider to pass below.
Shape Bunting(float span) {
  constexpr int kFlags = 15;
  const float height = 4.6f;
  Shape shape = Box({0.2f, height, 0.2f}).Move({-span / 2, 0, 0}).AddMirrorImage().Paint(kDarkWood);
  for (int i = 0; i < kFlags; ++i) {
    const float offset = (static_cast<float>(i) + 0.5f) / kFlags * 2 - 1;
    shape += Cone(0.3f, 0.62f, 3)
                 .Scale({1, -1, 0.25f})
                 .SwayEndInWind({0, -1, 0})
                 .Move({offset * span / 2, height - 0.9f * (1 - offset * offset), 0})
                 .Paint(kBlossoms[i % 4])
                 .Glow(0.1f);
  }
  return shape;
}

}  // namespace

Shape TownDecorationShape() {
  return GravelPaths() + TownSquare() + Bunting(11).Move({0, 0, -45}) + Bunting(11).Move({0, 0, -69}) +
         Well().Turn({0, 55, 0}).Move({-19, 0, -46.5f}) + Well().Turn({0, 55, 0}).Move({20, 0, -66}) +
         Cart().Turn({0, 60, 0}).Move({-21.7f, 0, -62.3f}) + Cart().Turn({0, -30, 0}).Move({7.4f, 0, -49}) +
         AvenueBeds(-41.5f) + AvenueBeds(-50) + AvenueBeds(-73.5f);
}

}  // namespace content
