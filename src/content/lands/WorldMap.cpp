#include "content/lands/WorldMap.h"

#define GLM_ENABLE_EXPERIMENTAL  // for splines
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtx/spline.hpp>

#include "content/buildings/Blocks.h"
#include "content/lands/Things.h"
#include "content/valley/Terrain.h"
#include "engine/look/MeshMaker.h"
#include "engine/look/Portrait.h"
#include "engine/ui/Image.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace engine;

// ---- Positions and regions

enum class Region : uint8_t {
  Farm,
  Mine,
  Forest,
  Steppe,
  Village,
  Drask,
  Ruin,
  Autumn,
  Desert,
  Snow,
  Coast,
  Lava,
  Lake,
  Graveyard
};
using enum Region;

constexpr glm::vec2 kCastlePosition{84, 150};  // the route begins here
constexpr std::array<glm::vec2, 36> kConquestPositions{
    {{180, 225},  {305, 208},  {431, 181},  {556, 169},  {682, 167},  {807, 153},  {933, 127},  {1058, 117},
     {1184, 140}, {1309, 178}, {1435, 199}, {1560, 197}, {1672, 342}, {1570, 474}, {1438, 477}, {1306, 455},
     {1174, 415}, {1042, 395}, {910, 410},  {778, 436},  {646, 446},  {514, 449},  {382, 468},  {250, 496},
     {128, 575},  {200, 776},  {334, 753},  {468, 727},  {602, 720},  {736, 715},  {870, 692},  {1004, 670},
     {1138, 680}, {1272, 720}, {1406, 749}, {1540, 750}}};
constexpr Region kConquestRegions[] = {
    Farm,   Mine,   Mine,   Farm,    Forest, Steppe, Steppe, Drask,  Farm,    Ruin,  Village, Farm,
    Drask,  Steppe, Drask,  Village, Steppe, Steppe, Mine,   Drask,  Village, Ruin,  Mine,    Autumn,
    Autumn, Forest, Desert, Village, Snow,   Desert, Ruin,   Desert, Coast,   Drask, Drask,   Graveyard};
constexpr std::array<glm::vec2, 17> kRaidPositions{{{261, 356},
                                                    {373, 331},
                                                    {485, 312},
                                                    {599, 307},
                                                    {713, 305},
                                                    {937, 265},
                                                    {1051, 255},
                                                    {1164, 273},
                                                    {1387, 334},
                                                    {1432, 614},
                                                    {1560, 612},
                                                    {1305, 592},
                                                    {1178, 553},
                                                    {922, 544},
                                                    {668, 582},
                                                    {540, 584},
                                                    {285, 627}}};
constexpr Region kRaidRegions[] = {Forest, Forest, Mine,      Lake,   Mine, Steppe, Steppe, Farm,  Graveyard,
                                   Drask,  Drask,  Graveyard, Steppe, Mine, Snow,   Snow,   Autumn};
constexpr std::array<glm::vec2, 2> kEventPositions{{{826, 289}, {1275, 308}}};
constexpr std::array<glm::vec2, 4> kDungeonPositions{{{1501, 339}, {412, 599}, {1050, 532}, {795, 570}}};
constexpr Region kDungeonRegions[] = {Graveyard, Desert, Steppe, Drask};

constexpr int kSieges = drask::kSieges;

// The last of the conquest positions has no stage yet.
static_assert(std::size(kConquestPositions) == drask::kConquests + 1 &&
              std::size(kRaidPositions) == drask::kRaids && std::size(kEventPositions) == drask::kEvents);
static_assert(std::size(kConquestRegions) == std::size(kConquestPositions) &&
              std::size(kRaidRegions) == std::size(kRaidPositions) &&
              std::size(kDungeonRegions) == std::size(kDungeonPositions));

// The sieges' positions: a spiral to the middle of the Drask's land, with equal distances.
const std::array<glm::vec2, kSieges>& SiegeSpiral() {
  static const std::array<glm::vec2, kSieges> spiral = [] {
    constexpr float kRevolutions = 4.05f, kStartAngle = 3.6f;
    constexpr int kSamples = 8000;
    const auto pointAt = [](float progress) {
      const float angle = kStartAngle - progress * kRevolutions * glm::two_pi<float>(),
                  radiusFactor = 1 - progress;
      return kMapSize / 2.0f + glm::vec2(790 * std::cos(angle), 366 * std::sin(angle)) * radiusFactor;
    };
    std::vector<float> distances{0};
    for (int i = 1; i <= kSamples; ++i)
      distances.push_back(distances.back() + glm::distance(pointAt((i - 1.0f) / kSamples),
                                                           pointAt(static_cast<float>(i) / kSamples)));
    std::array<glm::vec2, kSieges> positions;
    for (int i = 0; i < kSieges; ++i) {
      const auto sample =
          std::ranges::lower_bound(distances, distances.back() * static_cast<float>(i) / (kSieges - 1));
      positions[static_cast<size_t>(i)] =
          glm::round(pointAt(static_cast<float>(sample - distances.begin()) / kSamples));
    }
    return positions;
  }();
  return spiral;
}

// ---- The map's picture: a relief, seen from above and a little from the south

constexpr float kCanvasUnitsPerUnit = 10;                  // canvas units for each unit of the relief
constexpr float kTiltSine = 0.82f, kTiltCosine = 0.5724f;  // sine and cosine of the camera's tilt
constexpr glm::vec2 kReliefSize = kMapSize / kCanvasUnitsPerUnit / glm::vec2(1, kTiltSine);
constexpr glm::ivec2 kMapPixels{1600, 800};

// The position of a marker or of the castle.
struct Spot {
  glm::vec2 position;  // on the relief
  Region region;
};

struct MapData {
  std::vector<Spot> spots;
  std::vector<glm::vec2> route;  // a dashed line through the conquests or the sieges
  Colour shallow, deep;
  float landRadius;  // around each spot; beyond it is the sea
};

glm::vec2 ToRelief(glm::vec2 position) { return position / kCanvasUnitsPerUnit / glm::vec2(1, kTiltSine); }

MapData ContinentData() {
  MapData map{{}, {}, Colour(0x8fccc4), Colour(0x3f8a9c), 11.5f};
  const auto add = [&](std::span<const glm::vec2> positions, auto regionOf) {
    for (size_t i = 0; i < positions.size(); ++i) map.spots.push_back({ToRelief(positions[i]), regionOf(i)});
  };
  add(kConquestPositions, [](size_t i) { return kConquestRegions[i]; });
  add(kRaidPositions, [](size_t i) { return kRaidRegions[i]; });
  add(kEventPositions, [](size_t i) { return i ? Ruin : Forest; });
  add(kDungeonPositions, [](size_t i) { return kDungeonRegions[i]; });
  map.spots.push_back({ToRelief(kCastlePosition), Farm});
  map.route.push_back(ToRelief(kCastlePosition));
  for (const glm::vec2& position : kConquestPositions) map.route.push_back(ToRelief(position));
  return map;
}

MapData SiegeData() {
  MapData map{{}, {}, Colour(0x8c7cac), Colour(0x3c3468), 9.5f};
  for (size_t i = 0; i < kSieges; ++i) {
    map.route.push_back(ToRelief(SiegeSpiral()[i]));
    map.spots.push_back({map.route.back(), i < 15   ? Ruin
                                           : i < 30 ? Graveyard
                                           : i < 45 ? Autumn
                                           : i < 78 ? Drask
                                                    : Lava});
  }
  return map;
}

// Each colour is mixed with the paper's colour, so that the regions match.
Colour ColourOf(Region region) {
  constexpr Colour kPaper(0xc9bf86);
  constexpr Colour kColours[] = {Colour(0xbcc468), Colour(0xb49a78), Colour(0x74a058), Colour(0xd4c07c),
                                 Colour(0xb4b478), Colour(0x806c90), Colour(0x98ac74), Colour(0xcc9858),
                                 Colour(0xe8cc94), Colour(0xf2f4f4), Colour(0xe4d49c), Colour(0x9c645c),
                                 Colour(0x8cb488), Colour(0x8a9080)};
  return kColours[static_cast<size_t>(region)].Mix(kPaper, region == Snow ? 0.05f : 0.22f);
}

// The distance from a point to the nearest spot, and that spot's region.
struct Nearest {
  float distance = 1e9f;
  Region region = Farm;
};
Nearest NearestTo(const MapData& map, glm::vec2 position) {
  Nearest nearest;
  for (const Spot& spot : map.spots) {
    const float distance = glm::distance(spot.position, position);
    if (distance < nearest.distance) nearest = {distance, spot.region};
  }
  return nearest;
}

// The distance to the coast, negative on land. `spotDistance` is the distance to the nearest spot.
float DistanceToShore(const MapData& map, glm::vec2 position, float spotDistance) {
  const float bays = std::sin(position.x * 0.31f) * std::cos(position.y * 0.37f + position.x * 0.1f) +
                     0.6f * std::sin(position.x * 0.83f + position.y * 0.7f);
  return spotDistance - map.landRadius + 1.1f * bays;
}

Colour LandColour(const MapData& map, glm::vec2 position) {
  glm::vec3 sum(0);
  float weights = 0;
  for (const Spot& spot : map.spots) {
    const glm::vec2 offset = spot.position - position;
    const float closeness = 1 / (glm::dot(offset, offset) + 9), weight = closeness * closeness * closeness;
    sum += glm::vec3(ColourOf(spot.region).ToVec4()) * weight;
    weights += weight;
  }
  sum /= weights;
  return {sum.r, sum.g, sum.b, 1};
}

// The sea's colour changes in bands along the coast, as on old maps.
Colour SeaColour(const MapData& map, float shoreDistance) {
  constexpr float kBand = 1.7f;
  constexpr int kBands = 5;
  const int band = std::min(static_cast<int>(shoreDistance / kBand), kBands);
  return map.shallow.Mix(map.deep, static_cast<float>(band) / kBands);
}

Shape Relief(const MapData& map) {
  constexpr int kCells = 140;
  constexpr float kLandHeight = 0.45f, kBeachWidth = 0.9f;
  constexpr glm::vec2 kGridStart{-2, -2};
  const glm::vec2 step = (kReliefSize + 2.0f - kGridStart) / static_cast<float>(kCells);
  // The distance to the shore and the colour at each grid point. They are calculated only once, because that
  // is slow with so many spots.
  struct GridPoint {
    float shoreDistance;
    Colour colour;
  };
  std::vector<GridPoint> gridPoints;
  for (int z = 0; z <= kCells; ++z)
    for (int x = 0; x <= kCells; ++x) {
      const glm::vec2 position = kGridStart + step * glm::vec2(x, z);
      const float shoreDistance = DistanceToShore(map, position, NearestTo(map, position).distance);
      Colour colour = shoreDistance > 0 ? SeaColour(map, shoreDistance) : LandColour(map, position);
      if (shoreDistance <= 0 && shoreDistance > -kBeachWidth) colour = colour.Mix(Colour(0xf4e8c4), 0.55f);
      gridPoints.push_back({shoreDistance, colour});
    }
  const auto gridPointAt = [&](float x, float z) -> const GridPoint& {
    const glm::ivec2 gridIndex =
        glm::clamp(glm::ivec2(glm::round((glm::vec2(x, z) - kGridStart) / step)), 0, kCells);
    return gridPoints[static_cast<size_t>(gridIndex.y * (kCells + 1) + gridIndex.x)];
  };
  const auto height = [&](float x, float z) {
    const float shoreDistance = gridPointAt(x, z).shoreDistance;
    return shoreDistance > 0 ? 0
                             : std::min(-shoreDistance * 0.5f, kLandHeight) +
                                   0.1f * std::sin(x * 1.7f) * std::sin(z * 1.9f);
  };
  return Terrain(kGridStart, kReliefSize + 2.0f, kCells, height)
      .PaintBy([&](glm::vec3 position, glm::vec3) { return gridPointAt(position.x, position.z).colour; })
      .VaryBrightness(0.02f);
}

Shape SymbolOf(Region region, int seed) {
  const float size = 0.8f + 0.4f * SeededRandom(seed);
  const auto peak = [&](Colour stone, Colour cap) {
    return Cylinder(1.5f, 1.7f, 6, 0.42f).Paint(stone).VaryBrightness(0.06f) +
           Cone(0.63f, 0.9f, 6).Move({0, 1.7f, 0}).Paint(cap);
  };
  const auto smallProp = [&](const Prop& prop, float scale, int variants = 3) {
    return prop.shape(seed % variants).Scale(scale);
  };
  using namespace props;
  // The roof is large, because little else of a house is visible from above.
  const auto hut = [&](Colour roof) {
    constexpr Colour kPlaster(0xfff4dc);
    return Box({1.9f, 1.5f, 1.5f}).Paint(kPlaster) +
           Roof({1.9f, 1.2f, 1.5f}).Move({0, 1.5f, 0}).Paint(kPlaster) +
           Roof({2.6f, 1.5f, 1.4f}).Move({0, 1.5f, -0.2f}).Paint(roof) +
           Box({0.6f, 0.95f, 0.2f}).Move({0, 0, 0.75f}).Paint(Colour(0x6a4030));
  };
  const auto tree = [&](Colour leaf) {
    return Cone(0.16f, 0.8f, 3).Paint(Colour(0x6a4a34)) + Ball(0.62f, 5, 3).Move({0, 1.05f, 0}).Paint(leaf);
  };
  const Shape ruin =
      (Box({1, 2.3f, 0.9f}).Move({-0.9f, 0, 0}) + Box({2, 1.1f, 0.6f}).Move({0.5f, 0, 0}) +
       Box({0.45f, 1.6f, 0.6f}).Move({0.4f, 0, 0}) + Box({0.3f, 2.7f, 0.9f}).Move({-1.25f, 0, 0}))
          .Paint(Colour(0xd4ccb8));
  const Shape bareTree =
      (Cone(0.2f, 2, 3) + Cone(0.12f, 1.2f, 3).Turn({0, 0, -45}).Move({0, 0.7f, 0}).AddMirrorImage())
          .Paint(Colour(0x54505c));
  switch (region) {
    case Farm:
      return seed % 4 == 0 ? hut(Colour(0xc4543c))
             : seed % 4 == 1
                 ? Box({2, 0.12f, 1.5f}).Move({0, 0.3f, 0}).Paint(Colour(0xe8cc5c)).VaryBrightness(0.08f)
                 : tree(Colour(0x7ca048));
    case Mine:
      return peak(Colour(0x94785c), Colour(0xb89c80)).Scale(size);
    case Forest:
      return seed % 3 ? Cone(0.62f, 1.9f, 6).Paint(Colour(0x3f7a48)).Scale(size) : tree(Colour(0x5c8c40));
    case Steppe:
      return seed % 3 ? Cone(0.3f, 0.5f, 4).Paint(Colour(0xb09c58)) : smallProp(Palm, 0.24f, 2);
    case Village:
      return seed % 2 ? hut(seed % 4 == 1 ? Colour(0xc4543c) : Colour(0x5a8aa0)) : tree(Colour(0x7ca048));
    case Drask:  // horns, as on their portals
      return seed % 3 ? Cone(0.42f, 2.3f * size, 4)
                            .Turn({0, 0, -20})
                            .Move({0.4f, 0, 0})
                            .AddMirrorImage()
                            .Paint(Colour(0x443858))
                      : Crystal(Colour(0xa45cff), 2.2f);
    case Ruin:
      return seed % 3 ? tree(Colour(0x6c8c50)) : ruin;
    case Autumn:
      return seed % 5 ? tree(seed % 2 ? Colour(0xd07c38) : Colour(0xb85c30)) : smallProp(BanditTent, 0.36f);
    case Desert:
      return seed % 3 ? Cone(1.2f, 0.6f, 6).Paint(Colour(0xe0bc7c))
                      : Cone(1.3f, 1.5f, 4).Paint(Colour(0xd8a868));
    case Snow:
      return seed % 3 ? peak(Colour(0x94a8c4), Colour(0xffffff)).Scale(size)
                      : Cone(0.5f, 1.6f, 6).Paint(Colour(0xb4d0dc));
    case Coast:
      return smallProp(Palm, 0.28f, 2);
    case Lava:
      return seed % 3 ? peak(Colour(0x5c3c40), Colour(0xff7a34)).Scale(size)
                      : Cone(0.4f, 1.2f, 5).Paint(Colour(0x4c343c));
    case Lake:
      return seed % 3 ? tree(Colour(0x6ca460))
                      : Cylinder(1.3f, 0.2f, 9).Move({0, 0.5f, 0}).Paint(Colour(0x5cb4cc));
    case Graveyard:
      return seed % 3 ? bareTree : smallProp(Grave, 0.95f, 2);
  }
  return {};
}

float DistanceToRoute(const MapData& map, glm::vec2 position) {
  float nearest = 1e9f;
  for (size_t i = 0; i + 1 < map.route.size(); ++i) {
    const glm::vec2 start = map.route[i], direction = map.route[i + 1] - start;
    nearest = std::min(
        nearest,
        glm::distance(position, start + direction * std::clamp(glm::dot(position - start, direction) /
                                                                   glm::dot(direction, direction),
                                                               0.0f, 1.0f)));
  }
  return nearest;
}

// Symbols keep these distances from the spots, the route and its first point, which is the castle on the
// continent's map. They stand on land, where distances to the shore are negative.
Shape Symbols(const MapData& map) {
  constexpr float kSpotDistance = 3.1f, kRouteDistance = 1.9f, kRouteStartDistance = 5.2f,
                  kMaxShoreDistance = -2.1f;
  constexpr glm::vec2 kCell{2.9f, 3.2f};
  Shape symbols;
  int seed = 0;
  for (float z = kReliefSize.y; z > 0; z -= kCell.y)
    for (float x = 0; x < kReliefSize.x; x += kCell.x) {
      const int firstSeed = ++seed * 4;
      const glm::vec2 position =
          glm::vec2(x, z) + kCell * glm::vec2(SeededRandom(firstSeed), SeededRandom(firstSeed + 1)) * 0.7f;
      const Nearest nearest = NearestTo(map, position);
      if (nearest.distance < kSpotDistance ||
          DistanceToShore(map, position, nearest.distance) > kMaxShoreDistance ||
          DistanceToRoute(map, position) < kRouteDistance ||
          glm::distance(position, map.route[0]) < kRouteStartDistance)
        continue;
      symbols += SymbolOf(nearest.region, seed)
                     .Turn({0, SeededRandom(firstSeed + 2) * 40 + 160, 0})
                     .Move({position.x, 0.2f, position.y});
    }
  return symbols;
}

Shape Dashes(const MapData& map) {
  constexpr float kStep = 1.5f;
  Shape dashes;
  const auto& route = map.route;
  for (size_t i = 0; i + 1 < route.size(); ++i) {
    const glm::vec2 previousPoint = route[i == 0 ? 0 : i - 1],
                    nextPoint = route[std::min(i + 2, route.size() - 1)];
    const int steps = std::max(2, static_cast<int>(glm::distance(route[i], route[i + 1]) / kStep));
    for (int step = 0; step < steps; ++step) {
      const auto pointAt = [&](float stepPosition) {
        return glm::catmullRom(previousPoint, route[i], route[i + 1], nextPoint,
                               stepPosition / static_cast<float>(steps));
      };
      const glm::vec2 position = pointAt(static_cast<float>(step) + 0.5f),
                      direction = pointAt(static_cast<float>(step) + 0.6f) - position;
      const float yaw = glm::degrees(std::atan2(direction.x, direction.y));
      dashes += Box({0.66f, 0.3f, 1.1f})
                    .Turn({0, yaw, 0})
                    .Move({position.x, 0.62f, position.y})
                    .Paint(Colour(0x6a3a2c)) +
                Box({0.4f, 0.34f, 0.86f})
                    .Turn({0, yaw, 0})
                    .Move({position.x, 0.64f, position.y})
                    .Paint(Colour(0xfff0c8))
                    .Glow(0.4f);
    }
  }
  return dashes;
}

// A compass rose, whose longest point shows the north.
Shape Compass() {
  Shape rose = Ring(3.2f, 0.22f, 24).Paint(Colour(0xf4e4b8));
  for (int i = 0; i < 8; ++i) {
    const float length = i % 2 ? 2.2f : i == 0 ? 4.6f : 3.7f;
    for (float side : {-1.0f, 1.0f}) {
      Shape half;
      const glm::vec3 tip(0, 0.3f, length), root(0, 0.3f, 0), flank(side * 0.62f, 0.3f, 0.75f);
      side > 0 ? half.AddTriangle(root, tip, flank) : half.AddTriangle(root, flank, tip);
      rose += half.Turn({0, i * 45.0f, 0})
                  .Paint(side > 0 ? Colour(0xfff0cc)
                         : i == 0 ? Colour(0xc8403c)
                                  : Colour(0x7a4a3c));
    }
  }
  return rose;
}

Shape ContinentExtras() {
  const glm::vec2 castlePosition = ToRelief(kCastlePosition);
  constexpr Style kCastle{};
  Shape castle =
      (MainBuilding(kCastle, 5, 6) + RoundTower(kCastle, 1.5f, 6).Move({4, 0, 1.5f}).AddMirrorImage() +
       Wall(kCastle, 8, 3).Move({0, 0, 2.4f}))
          .Turn({0, 180, 0})
          .Scale(0.66f);
  Shape extras = castle.Move({castlePosition.x, 0.4f, castlePosition.y}) +
                 Compass().Scale(1.25f).Move({171.5f, 0.1f, 10.5f});
  const auto ship = [&](glm::vec2 position, float yaw) {
    constexpr float kTilt = 38;  // degrees: ships are seen from the side, as on old maps
    return props::Ship.shape(0)
        .Turn({0, yaw, 0})
        .Turn({kTilt, 0, 0})
        .Scale(0.6f)
        .Move({position.x, 0.3f, position.y});
  };
  return extras += ship({172, 72}, -50) + ship({6, 42}, 50) + ship({172, 103}, -50);
}

Shape SiegeExtras() {
  Shape lair =
      Cylinder(2.4f, 3, 7, 0.6f).Paint(Colour(0x2c2440)) + Crystal(Colour(0xff5a6a), 4).Move({0, 2.6f, 0});
  for (int i = 0; i < 6; ++i)
    lair += Cone(0.6f, 3.6f, 5)
                .Turn({-12, 0, 0})
                .Move({0, 0, 2.6f})
                .Turn({0, i * 60.0f, 0})
                .Paint(Colour(0x443858));
  return lair.Scale(0.85f).Move({90, 0.3f, 58.6f}) + Compass().Scale(1.1f).Move({172, 0.1f, 9.5f});
}

// The meshes of the maps that have been declared so far.
std::vector<MeshId>& MapMeshes() {
  static std::vector<MeshId> meshes;
  return meshes;
}

Picture DeclareMap(const char* name, MapData (*map)(), Shape (*extras)()) {
  const auto declare = [&](const char* part, MeshLibrary::ShapeMaker makeShape) {
    return MeshLibrary::Declare(fmt::format("{} {}", name, part), std::move(makeShape));
  };
  const std::array meshes = {declare("relief", [map] { return Relief(map()); }),
                             declare("signs", [map] { return Symbols(map()) + Dashes(map()); }),
                             declare("extras", extras)};
  for (const MeshId mesh : meshes)
    if (!std::ranges::count(MapMeshes(), mesh)) MapMeshes().push_back(mesh);
  return Portrait::Declare(
      name,
      [meshes](DrawList& list) {
        constexpr float kHeight = 90;
        const glm::vec3 middle(kReliefSize.x / 2, 0, kReliefSize.y / 2), toCamera(0, kTiltSine, -kTiltCosine);
        constexpr glm::vec2 half = kMapSize / kCanvasUnitsPerUnit / 2.0f;
        list.camera.position = middle + toCamera * kHeight;
        list.camera.view = glm::lookAtLH(list.camera.position, middle, glm::vec3(0, 1, 0));
        list.camera.projection = glm::orthoLH_NO(-half.x, half.x, -half.y, half.y, 1.0f, 2 * kHeight);
        list.light.toSun = {-0.62f, 0.7f, -0.3f};
        list.light.sunPower = 1.05f, list.light.skyPower = 0.7f;
        list.light.shadowRange = 0;
        list.light.fogStart = 1000, list.light.fogEnd = 2000;
        const JointRows rows = ToRows(glm::mat4(1));
        const uint32_t joint = list.AddJoints({&rows, 1});
        for (const MeshId mesh : meshes) list.AddMesh(mesh, joint, {});
      },
      kMapPixels);
}

// ---- The map's object

// A frame with a scale, as on the edge of an atlas page.
void AddMapFrame(Object& map) {
  constexpr float kWidth = 10, kLength = 50;
  constexpr Colour kInk(0x4a2e22), kPaper(0xf2e2b8);
  const auto addBox = [&](glm::vec2 position, glm::vec2 size, Colour colour) {
    Object& box = map.AddChild("Scale");
    box.Add<Widget>(place::At(place::BottomLeft, position, size));
    box.Add<Image>(BoxStyle{.top = colour, .bottom = colour}).Untouchable();
  };
  for (int i = 0; i * kLength < kMapSize.x; ++i)
    for (float y : {0.0f, kMapSize.y - kWidth})
      addBox({static_cast<float>(i) * kLength, y}, {kLength, kWidth}, i % 2 ? kInk : kPaper);
  for (int i = 0; i * kLength < kMapSize.y; ++i)
    for (float x : {0.0f, kMapSize.x - kWidth})
      addBox({x, static_cast<float>(i) * kLength}, {kWidth, kLength}, i % 2 ? kPaper : kInk);
  Object& line = map.AddChild("Frame");
  line.Add<Widget>(place::Fill(kWidth, kWidth, kWidth, kWidth));
  line.Add<Image>(BoxStyle{.border = 3, .borderColour = kInk}).Untouchable();
}

Object& AddMap(Object& parent, const char* name, const Picture& picture) {
  Object& map = parent.AddChild(name);
  map.Add<Widget>(place::At(place::BottomLeft, {0, 0}, kMapSize));
  map.Add<Image>(picture).InOwnColours().Untouchable();
  AddMapFrame(map);
  return map;
}

}  // namespace

std::span<const glm::vec2> ConquestPositions() { return kConquestPositions; }
std::span<const glm::vec2> RaidPositions() { return kRaidPositions; }
std::span<const glm::vec2> EventPositions() { return kEventPositions; }
std::span<const glm::vec2> DungeonPositions() { return kDungeonPositions; }
std::span<const glm::vec2> SiegePositions() { return SiegeSpiral(); }

Object& AddContinentMap(Object& parent) {
  return AddMap(parent, "Continent", DeclareMap("map of the continent", ContinentData, ContinentExtras));
}
Object& AddSiegeMap(Object& parent) {
  return AddMap(parent, "SiegeLand", DeclareMap("map of the sieges", SiegeData, SiegeExtras));
}

void PrepareMapMeshes() { MeshMaker::Instance()->Make(MapMeshes()); }

}  // namespace content
