#include "content/valley/Land.h"

#include "content/buildings/Blocks.h"
#include "content/valley/Landmarks.h"
#include "content/valley/Props.h"
#include "content/valley/Terrain.h"
#include "content/valley/Ways.h"
#include "content/valley/Weather.h"
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"

namespace content {
namespace {

using namespace engine;

struct GroundColours {
  Colour grass, meadow, woodland, worn;
};
constexpr GroundColours kGroundColours[kSeasons] = {
    {Colour(0x7fae4a), Colour(0x9dc85c), Colour(0x6b9549), Colour(0xb6b268)},
    {Colour(0x8ca748), Colour(0xafba59), Colour(0x70904a), Colour(0xc8b666)},
    {Colour(0xa2a850), Colour(0xc4b75e), Colour(0x95934d), Colour(0xc0a968)},
    {Colour(0xdfe7ee), Colour(0xf0f5f9), Colour(0xd3dde6), Colour(0xcdc8be)}};

// How worn the ground is by armies at a point (x, z), from 0 to 1: most in front of the gate, only in patches
// farther out.
float WornFraction(glm::vec2 point) {
  const float sideDecrease = std::abs(point.x) / 24, northDecrease = std::max(point.y - 18, 0.0f) / 44;
  const float patch = std::sin(point.x * 0.33f + 2) * std::sin(point.y * 0.27f + point.x * 0.1f) * 0.35f;
  return point.y < 1 ? 0 : std::clamp(1.05f - sideDecrease - northDecrease + patch, 0.0f, 1.0f);
}

// The colour of the ground, a little different from facet to facet.
Colour GroundColour(const GroundColours& colours, glm::vec3 point, glm::vec3 normal) {
  constexpr Colour kRock(0x8f8d80), kAshes(0x6f6a70), kScorched(0x4f4856), kSand(0xc9b783);
  const float patch =
      std::sin(point.x * 0.13f + 1) * std::sin(point.z * 0.11f + point.x * 0.05f) * 0.5f + 0.5f;
  const float grain = SeededRandom(static_cast<int>(point.x * 7) * 977 + static_cast<int>(point.z * 7));
  Colour colour = colours.grass.Mix(colours.meadow, std::clamp(patch * 0.8f + grain * 0.3f, 0.0f, 1.0f))
                      .Mix(colours.woodland, std::clamp(point.y * 0.2f, 0.0f, 1.0f));
  colour = colour.Mix(
      colours.worn, std::clamp(WornFraction({point.x, point.z}) * 1.3f - 0.35f + grain * 0.25f, 0.0f, 0.8f));
  const float brookDistance = DistanceToBrook({point.x, point.z});
  if (brookDistance < 4) colour = colour.Mix(kSand, 0.6f);
  const float ash = AshFraction(point.z + std::sin(point.x * 0.2f) * 5 + grain * 8 - 4);
  colour = colour.Mix(kAshes.Mix(kScorched, std::max(patch, ash - 0.2f)), ash);
  return normal.y < 0.8f ? colour.Mix(kRock, 0.6f) : colour;
}

// The coordinates of a grid's lines. The grid is fine from `fineStart` to `fineEnd`, and coarse elsewhere.
std::vector<float> GridLines(float start, float fineStart, float fineEnd, float end, float fineStep,
                             float coarseStep) {
  std::vector<float> lines;
  for (float line = start; line < end; line += line >= fineStart && line < fineEnd ? fineStep : coarseStep)
    lines.push_back(line);
  lines.push_back(end);
  return lines;
}

Shape Ground(Season season) {
  static const std::vector<float> columns = GridLines(-150, -54, 50, 150, 2, 6),
                                  rows = GridLines(-180, -6, 76, 200, 2, 6);
  const auto point = [](size_t column, size_t row) {
    // Every other row is shifted: along straight columns, a cloud's shadow would end in a straight line.
    const float x = columns[column] + (row % 2 ? 0.8f : 0), z = rows[row];
    return glm::vec3(x, LandHeight(x, z), z);
  };
  Shape ground;
  for (size_t row = 0; row + 1 < rows.size(); ++row)
    for (size_t column = 0; column + 1 < columns.size(); ++column) {
      const glm::vec3 a = point(column, row), b = point(column, row + 1), c = point(column + 1, row + 1),
                      d = point(column + 1, row);
      if ((row + column) % 2) {
        ground.AddTriangle(a, b, c), ground.AddTriangle(a, c, d);
      } else {
        ground.AddTriangle(a, b, d), ground.AddTriangle(b, c, d);
      }
    }
  const GroundColours& colours = kGroundColours[static_cast<size_t>(season)];
  return ground
      .PaintBy([&](glm::vec3 point, glm::vec3 normal) { return GroundColour(colours, point, normal); })
      .VaryBrightness(0.022f);
}

Shape Roads() {
  std::vector<glm::vec2> north, south;
  for (float z = 1; z < 97; z += 3) north.push_back({std::sin(z * 0.05f) * std::min(z * 0.06f, 3.0f), z});
  for (float z = 1; z > -88; z -= 3) south.push_back({0, z});  // the hills begin beyond
  constexpr Colour earth(0xd2b681);
  constexpr float kFadeLength = 14;
  const auto street = [&](float side) {
    std::vector<glm::vec2> path;
    for (float x = 0; x <= 39; x += 3) path.push_back({x * side, -57 + std::sin(x * 0.2f) * 0.4f});
    return RaggedBand(path, 5.5f, 0.9f, 0.025f, 40, kFadeLength).Paint(earth.Darker(0.16f)) +
           RaggedBand(path, 4.4f, 0.7f, 0.05f, 60, kFadeLength * 1.2f).Paint(earth).VaryBrightness(0.035f);
  };
  constexpr glm::vec2 millPath[] = {{-7, 15},     {-12, 15.6f}, {-17, 14.8f}, {-22, 13.2f}, {-27, 12.8f},
                                    {-32, 13.4f}, {-37, 13.6f}, {-41, 12},    {-44, 11}};
  // The cylinder is the round plaza where the streets of the town meet.
  Shape roads = Road(north, 5.6f, earth, /*seed=*/1) + Road(south, 5, earth, /*seed=*/2, kFadeLength) +
                street(1) + street(-1) +
                RaggedBand(millPath, 1.9f, 0.7f, 0.02f, 77).Paint(earth.Darker(0.06f)).VaryBrightness(0.04f) +
                Cylinder(8, 0.07f, 14).Move({0, 0.02f, -57}).Paint(Colour(0xcfc3a8)).VaryBrightness(0.05f);
  // Towards the Drask the road is burnt like everything else.
  return roads.PaintBy([&, facet = size_t{0}](glm::vec3 point, glm::vec3) mutable {
    return roads.Facets()[facet++].colour.Mix(Colour(0x5f5560), 0.85f * AshFraction(point.z + 8));
  });
}

// The brook with its banks, deeper water in the middle, and a few reflections of light.
Shape Water(Season season) {
  const bool isFrozen = season == Season::Winter;
  const Colour shallow = isFrozen ? Colour(0xc4dcea) : Colour(0x6cbcd0),
               deep = isFrozen ? Colour(0xaccbe0) : Colour(0x4a9cc4);
  const auto path = Brook();
  Shape water = RaggedBand(path, 5.4f, 1.2f, 0.015f, 5).Paint(Colour(0xa8925f)) +
                RaggedBand(path, 4, 0.9f, 0.035f, 6).Paint(shallow).VaryBrightness(0.02f) +
                RaggedBand(path, 2.1f, 0.9f, 0.05f, 7).Paint(deep).VaryBrightness(0.03f);
  for (size_t i = 0; i + 1 < path.size(); ++i) {
    if (SeededRandom(static_cast<int>(i) + 170) < 0.55f) continue;
    const glm::vec2 direction = glm::normalize(path[i + 1] - path[i]);
    const glm::vec2 position =
        path[i] + TurnedLeft(direction) * (SeededRandom(static_cast<int>(i) + 70) - 0.5f) * 3.0f;
    const std::array<glm::vec2, 2> reflection = {
        position, position + direction * (0.5f + SeededRandom(static_cast<int>(i)))};
    Shape light = Strip(reflection, 0.11f, 0.07f).Paint(Colour(0xeaf8fc)).Glow(0.4f);
    if (!isFrozen)
      light.SwayEndInWind({0, 0.2f, 0});  // it moves up and down, and is often hidden by the water
    water += light;
  }
  return water;
}

// Stones on the banks and along the road.
Shape Stones() {
  Shape stones;
  const auto addStone = [&](glm::vec2 position, float size, int seed) {
    stones += Rock(size, seed)
                  .Move({position.x, -size * 0.25f, position.y})
                  .Paint(Colour(0xa9a698).Mix(Colour(0x655f68), AshFraction(position.y + 8)));
  };
  const auto path = Brook();
  for (size_t i = 1; i + 1 < path.size(); ++i)
    for (float side : {-1.0f, 1.0f}) {
      const int seed = static_cast<int>(i) * 2 + (side > 0);
      if (SeededRandom(seed) < 0.35f || std::abs(path[i].x) > 90) continue;
      addStone(path[i] + TurnedLeft(path[i + 1] - path[i]) * side * (2.3f + SeededRandom(seed + 9)),
               0.3f + 0.45f * SeededRandom(seed + 5), seed);
    }
  for (int i = 0; i < 44; ++i) {
    const float z = 21 + i * 1.6f, side = i % 2 ? 1.0f : -1.0f;
    addStone({std::sin(z * 0.05f) * 3 + side * (3.5f + SeededRandom(i + 20) * 0.9f), z},
             0.14f + 0.2f * SeededRandom(i + 40), i);
  }
  return stones;
}

// The battlefield's short grass and groups of flowers, in one mesh. Armies walk over it.
Shape Meadow(Season season) {
  constexpr Colour kBlades[kSeasons] = {Colour(0x5f9038), Colour(0x7c9438), Colour(0x94803a),
                                        Colour(0xb3a98c)};
  constexpr Colour kPetals[] = {Colour(0xfdf6e6), Colour(0xf5cf4b), Colour(0xe77f9d), Colour(0x9a86e0)};
  const Colour blade = kBlades[static_cast<size_t>(season)], ashen(0x5c545c);
  const auto isTrampled = [](glm::vec3 position) { return WornFraction({position.x, position.z}) > 0.62f; };
  Shape meadow;
  for (int i = 0; i < 420; ++i) {
    const glm::vec3 position((SeededRandom(i * 5 + 2) - 0.5f) * 2 * kValleyHalfWidth, 0,
                             glm::mix(2.0f, 84.0f, SeededRandom(i * 5 + 3)));
    const float size = SeededRandom(i * 5 + 4);
    if (isTrampled(position) || DistanceToBrook({position.x, position.z}) < 3) continue;
    for (int k = 0; k < 4; ++k)
      meadow += Cone(0.09f, 0.24f + size * 0.3f, 3)
                    .Turn({14.0f * (k - 1.5f), k * 50.0f, 14.0f * (k % 2 - 0.5f)})
                    .Move(position + glm::vec3(k * 0.13f, 0, (k % 2) * 0.17f))
                    .Paint(blade.Lighter(k * 0.05f).Mix(ashen, 0.8f * AshFraction(position.z + 12)));
  }
  if (season == Season::Winter) return meadow;
  constexpr int kGroups = 26, kFlowers = 15;
  for (int group = 0; group < kGroups; ++group) {
    const glm::vec2 middle((SeededRandom(group * 3 + 800) - 0.5f) * 84,
                           4 + SeededRandom(group * 3 + 801) * 52);
    const int flowers = season == Season::Autumn ? kFlowers / 3 : kFlowers;
    for (int i = 0; i < flowers; ++i) {
      const int seed = group * 50 + i + 2000;
      const float angle = SeededRandom(seed) * glm::two_pi<float>(),
                  distance = std::sqrt(SeededRandom(seed + 7)) * 3.6f;
      const glm::vec3 position(middle.x + std::cos(angle) * distance * 1.5f, 0,
                               middle.y + std::sin(angle) * distance);
      if (isTrampled(position) || DistanceToBrook({position.x, position.z}) < 3) continue;
      meadow += Cone(0.15f, 0.12f, 4)
                    .Move(position + glm::vec3(0, 0.2f + 0.14f * SeededRandom(seed + 3), 0))
                    .Paint(kPetals[group % 4]) +
                Cone(0.05f, 0.26f, 3).Move(position).Paint(blade);
    }
  }
  return meadow;
}

// Mountains on the horizon.
Shape Mountains() {
  Shape range;
  for (int i = 0; i < 22; ++i) {
    const float angle = (i + SeededRandom(i) * 0.6f) / 22 * glm::two_pi<float>();
    const float height = 40 + SeededRandom(i + 80) * 45,
                radius = height * (0.8f + SeededRandom(i + 120) * 0.4f);
    // The foot of each mountain stays behind the hills.
    const float distance = std::max(190 + SeededRandom(i + 40) * 40, 145 + radius);
    const bool isDraskLand = std::cos(angle) > 0.55f;
    const Colour stone = isDraskLand ? Colour(0x5e5468) : Colour(0x8795a0);
    Shape peak = Cylinder(radius, height * 0.68f, 7, 0.36f).Paint(stone) +
                 Cone(radius * 0.36f, height * 0.34f, 7)
                     .Move({0, height * 0.68f, 0})
                     .Paint(isDraskLand ? Colour(0x7a4a70) : Colour(0xf2f6fa));
    range += peak.Turn({0, SeededRandom(i + 7) * 90, 0})
                 .VaryBrightness(0.05f)
                 .Move({std::sin(angle) * distance, -6, std::cos(angle) * distance});
  }
  return range;
}

// Which part of a plant changes colour with the seasons: none, a tree's crown, or the leaves of bushes and
// grass, which keep their own colour in spring.
enum class SeasonalPart { None, Crown, Leaves };

struct PlantKind {
  const char* name;
  Shape (*shape)(int seed);
  int variants;
  SeasonalPart seasonalPart = SeasonalPart::None;
};
constexpr PlantKind kPines{"pine", Pine, 3}, kTrees{"tree", RoundTree, 3, SeasonalPart::Crown},
    kBushes{"bush", Bush, 3, SeasonalPart::Leaves}, kTufts{"grass", Grass, 3, SeasonalPart::Leaves},
    kDeadTrees{"dead tree", DeadTree, 2}, kStones{"stone", [](int seed) { return Boulder(seed, 0.9f); }, 3},
    kShards{"shard",
            [](int) {
              return Crystal(Colour(0x9a5cff), 3.2f).Move({0, -0.8f, 0}).Turn({8, 0, 0}) +
                     Rock(0.95f, 4).Move({0, -0.5f, 0}).Paint(Colour(0x655f68));
            },
            1};

// The variants of a tree differ in the colours of their blossoms and autumn leaves. All bushes and grass turn
// yellow in autumn: this is the colour variant 2 of InSeason.
Shape PlantShape(const PlantKind& plantKind, int variant, Season season) {
  Shape plant = plantKind.shape(variant * 5 + 1);
  const bool hasSeasonalColour = plantKind.seasonalPart == SeasonalPart::Crown ||
                                 (plantKind.seasonalPart == SeasonalPart::Leaves && season != Season::Spring);
  return hasSeasonalColour
             ? InSeason(std::move(plant), season, plantKind.seasonalPart == SeasonalPart::Crown ? variant : 2)
             : plant;
}

class PlantBuilder {
 public:
  PlantBuilder(Object& land, Seasons& seasons) : land_(land), seasons_(seasons) {}

  void Plant(const PlantKind& plantKind, int seed, float x, float z, float size) {
    const int variant = seed % plantKind.variants;
    Object& plant = land_.AddChild(plantKind.name);
    plant.SetLocalPosition({x, LandHeight(x, z) - 0.05f, z});
    plant.SetLocalRotation(glm::angleAxis(SeededRandom(seed) * glm::two_pi<float>(), glm::vec3(0, 1, 0)));
    plant.SetLocalScale(size);
    const std::string name = fmt::format("{} {}", plantKind.name, variant);
    if (plantKind.seasonalPart == SeasonalPart::None)
      plant.Add<Model>(
          MeshLibrary::Declare(name, [&plantKind, variant] { return plantKind.shape(variant * 5 + 1); }));
    else
      seasons_.Add(plant, name,
                   [&plantKind, variant](Season season) { return PlantShape(plantKind, variant, season); });
  }

  void PlantWoods();
  void PlantValleySides();
  void PlantGardens();

 private:
  Object& land_;
  Seasons& seasons_;
};

// Flat enough for farms: no woods grow there.
bool IsFarmland(float x, float z) { return LandHeight(x, z) < 0.6f; }

// Woods cover the slopes.
void PlantBuilder::PlantWoods() {
  constexpr int kWoodPlants = 330;
  constexpr float kGoldenAngle = 2.39996f;  // spreads the plants evenly
  for (int i = 0; i < kWoodPlants; ++i) {
    const float angle = i * kGoldenAngle, distance = 46 + std::sqrt(i / static_cast<float>(kWoodPlants)) * 66;
    const float x = std::cos(angle) * distance * 0.95f, z = std::sin(angle) * distance * 1.45f + 4;
    const bool isOnValleyFloor = std::abs(x) < kValleyHalfWidth && z > kValleySouth && z < kValleyNorth;
    if (isOnValleyFloor || IsFarmland(x, z)) continue;
    const bool isDraskLand = AshFraction(z) > 0.4f;
    const PlantKind& plantKind = isDraskLand ? (i % 4 ? kDeadTrees : kShards) : i % 5 < 3 ? kPines : kTrees;
    Plant(plantKind, i, x, z, 1.2f + SeededRandom(i) * 0.8f);
  }
}

// Plants bushes, boulders and lone trees along both sides of the whole valley: beside the battlefield, the
// castle and the town.
void PlantBuilder::PlantValleySides() {
  for (int i = 0; i < 150; ++i) {
    const float side = i % 2 ? 1.0f : -1.0f;
    const float x = side * (side < 0 ? 38.5f + SeededRandom(i * 3) * 8 : 33 + SeededRandom(i * 3) * 12),
                z = glm::mix(-88.0f, kValleyNorth, SeededRandom(i * 3 + 1));
    if (DistanceToBrook({x, z}) < 4) continue;
    const bool isNearWall = z > -8 && z < 36;
    if (isNearWall && i % 4) continue;
    const PlantKind& plantKind = AshFraction(z) > 0.4f ? (i % 3 ? kStones : kShards)
                                 : i % 9 == 0          ? kTrees
                                 : i % 9 == 4          ? kPines
                                 : i % 5 == 1          ? kStones
                                 : i % 5 == 2          ? kTufts
                                                       : kBushes;
    Plant(plantKind, i, x, z, 0.9f + SeededRandom(i) * 0.7f);
  }
  constexpr glm::vec2 kLoneTrees[] = {{-38.5f, 18}, {-39, 3},  {-37, 29}, {-49, -2},
                                      {-56, 34},    {-68, 20}, {-64, 33}, {-52, 14}};
  for (size_t i = 0; i < std::size(kLoneTrees); ++i)
    Plant(kTrees, static_cast<int>(i), kLoneTrees[i].x, kLoneTrees[i].y,
          1.2f + 0.5f * SeededRandom(static_cast<int>(i)));
  // An orchard in rows.
  for (int i = 0; i < 12; ++i) Plant(kTrees, i % 2 * 2, 44 + i % 4 * 4.6f, -24 + i / 4 * 4.4f - 6, 0.85f);
}

// Plants trees between and behind the buildings of the town.
void PlantBuilder::PlantGardens() {
  constexpr glm::vec2 gardens[] = {{7, -38},  {29.5f, -52.5f}, {10, -95}, {20, -74}, {33, -65},
                                   {34, -50}, {33, -36},       {14, -79}, {30, -81}};
  for (size_t i = 0; i < std::size(gardens); ++i)
    for (float side : {-1.0f, 1.0f}) {
      const int seed = static_cast<int>(i) * 2 + (side > 0);
      Plant(i % 4 == 3 ? kPines : kTrees, seed, gardens[i].x * side, gardens[i].y + seed % 3 * 0.7f,
            0.85f + SeededRandom(seed) * 0.4f);
      Plant(kBushes, seed, gardens[i].x * side + 2.2f, gardens[i].y + 1.6f, 1);
    }
  for (int i = 0; i < 40; ++i)
    Plant(kTufts, i, (SeededRandom(i * 3) - 0.5f) * 76, glm::mix(-88.0f, -34.0f, SeededRandom(i * 3 + 1)), 1);
}

}  // namespace

void BuildCastleValley(Object& root) {
  Object& land = root.AddChild("Land");
  auto& seasons = land.Add<Seasons>();
  land.Add<WeatherEffects>();
  seasons.Add(land.AddChild("ground"), "land ground", Ground);
  seasons.Add(land.AddChild("meadow"), "land meadow", Meadow);
  seasons.Add(land.AddChild("water"), "land water", Water);
  const auto add = [&](const char* name, Shape (*shape)()) {
    land.AddChild(name).Add<Model>(MeshLibrary::Declare(fmt::format("land {}", name), shape));
  };
  add("roads", Roads);
  add("stones", Stones);
  add("mountains", Mountains);
  BuildLandmarks(land, seasons);
  PlantBuilder plants(land, seasons);
  plants.PlantWoods();
  plants.PlantValleySides();
  plants.PlantGardens();
  auto& sun = land.AddChild("Sun").Add<Sunlight>();
  sun.light.toSun = {0.45f, 0.72f, 0.6f};  // lights the castle's front
  sun.light.fogStart = 90;
  sun.light.fogEnd = 330;
  sun.light.shadowRange = 95;
}

}  // namespace content
