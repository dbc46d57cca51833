#include "content/land/Land.h"

#include "content/buildings/Blocks.h"
#include "engine/look/Camera.h"
#include "engine/look/Visible.h"

namespace content {
namespace {

using namespace engine;

constexpr float kAshFrom = 62, kAshTo = 96;  // where the green ends and the Drask's land begins

float Chance(int seed) {
  uint32_t hash = seed * 747796405u + 2891336453u;
  hash = (hash >> ((hash >> 28) + 4) ^ hash) * 277803737u;
  return ((hash >> 22 ^ hash) & 0xffff) / 65535.0f;
}

// How far a point lies outside the flat ground.
float Beyond(float x, float z) {
  const glm::vec2 middle(0, (kValleyNorth + kValleySouth) / 2),
      half(kValleyHalfWidth, (kValleyNorth - kValleySouth) / 2);
  return glm::length(glm::max(glm::abs(glm::vec2(x, z) - middle) - half, 0.0f));
}

float Ash(float z) { return std::clamp((z - kAshFrom) / (kAshTo - kAshFrom), 0.0f, 1.0f); }

float HeightAt(float x, float z) {
  const float out = Beyond(x, z) / 30;
  if (out <= 0) return 0;
  const float waves = std::sin(x * 0.09f) * std::cos(z * 0.07f) + std::sin(x * 0.031f + z * 0.043f);
  return out * out * 5 / (1 + out * 0.7f) + waves * 2.2f * std::min(out * 2, 2.0f);
}

Shape Ground() {
  const Colour grass(0x86a74e), meadow(0xa0bd5c), wood(0x6f9148), rock(0x8f8d80), ash(0x6f6a70),
      scorched(0x57505c);
  return Terrain({-150, -180}, {150, 200}, 76, HeightAt)
      .PaintBy([&](glm::vec3 at, glm::vec3 normal) {
        const float patch = std::sin(at.x * 0.21f + 1) * std::sin(at.z * 0.17f) * 0.5f + 0.5f;
        Colour colour = grass.Mix(meadow, patch).Mix(wood, std::clamp(at.y * 0.2f, 0.0f, 1.0f));
        colour = colour.Mix(ash.Mix(scorched, patch), Ash(at.z + std::sin(at.x * 0.2f) * 5));
        return normal.y < 0.8f ? colour.Mix(rock, 0.6f) : colour;
      })
      .Speckle(0.025f);
}

Shape Road(std::span<const glm::vec2> way, float width, Colour colour) {
  return Strip(way, width + 1.1f, 0.02f).Paint(colour.Darker(0.16f)) +
         Strip(way, width, 0.05f).Paint(colour).Speckle(0.03f);
}

Shape Roads() {
  std::vector<glm::vec2> north, south;
  for (float z = 1; z < 130; z += 3) north.push_back({std::sin(z * 0.05f) * std::min(z * 0.06f, 3.0f), z});
  for (float z = 1; z > -84; z -= 3) south.push_back({0, z});
  constexpr glm::vec2 street[] = {{-26, -57}, {-13, -57}, {0, -57}, {13, -57}, {26, -57}};
  const Colour earth(0xd2b681);
  return Road(north, 6, earth) + Road(south, 5, earth) + Road(street, 4.4f, earth) +
         Cylinder(8, 0.07f, 14).Move({0, 0.02f, -57}).Paint(Colour(0xcfc3a8)).Speckle(0.05f);
}

// A flat patch with a ragged edge: clover, moss, bare soil.
Shape Patch(int seed, float reach, Colour colour) {
  constexpr int kCorners = 9;
  const auto corner = [&](int i) {
    const float turn = static_cast<float>(i % kCorners) * 6.2832f / kCorners;
    const float out = reach * (0.7f + 0.5f * Chance(seed * 31 + i % kCorners));
    return glm::vec3(std::sin(turn) * out * 1.3f, 0.012f, std::cos(turn) * out);
  };
  Shape patch;
  for (int i = 0; i < kCorners; ++i) patch.AddTriangle({0, 0.012f, 0}, corner(i), corner(i + 1));
  return patch.Paint(colour);
}

// What makes the battlefield a meadow: patches, pebbles and short grass in one piece. Armies walk over it.
Shape Meadow() {
  const Colour grounds[] = {Colour(0x86a94d), Colour(0xa5c162), Colour(0xb0a768)};
  const Colour pebble(0xb9b5a4), blade(0x6d9040), ashen(0x77706f);
  const auto isTrodden = [](glm::vec3 at) { return std::abs(at.x) < 9.5f && at.z < 24; };
  const auto dying = [](glm::vec3 at) { return 0.6f * Ash(at.z + 12); };
  Shape meadow;
  constexpr float kApart = 8.5f;  // no patch reaches another
  for (int row = 0; row < 9; ++row)
    for (int column = -6; column <= 6; ++column) {
      const int seed = row * 13 + column + 6;
      const glm::vec3 at((column + 0.4f * Chance(seed)) * kApart, 0,
                         6 + (row + 0.4f * Chance(seed + 300)) * kApart);
      if (seed % 5 < 2 || isTrodden(at) || std::abs(at.x) < 6) continue;
      meadow += Patch(seed, 1 + 1.2f * Chance(seed + 600), grounds[seed % 3].Mix(ashen, dying(at))).Move(at);
    }
  for (int i = 0; i < 360; ++i) {
    const glm::vec3 at((Chance(i * 5 + 2) - 0.5f) * 2 * (kValleyHalfWidth + 6), 0,
                       glm::mix(3.0f, 82.0f, Chance(i * 5 + 3)));
    const float size = Chance(i * 5 + 4);
    if (isTrodden(at)) continue;
    if (i % 5 == 0) {
      meadow += Rock(0.12f + size * 0.16f, i).Move(at).Paint(pebble.Mix(ashen, dying(at))).Speckle(0.05f);
      continue;
    }
    for (int k = 0; k < 3; ++k)
      meadow += Cone(0.07f, 0.25f + size * 0.25f, 3)
                    .Turn({12.0f * (k - 1), k * 50.0f, 10.0f * (k - 1)})
                    .Move(at + glm::vec3(k * 0.16f, 0, (k % 2) * 0.2f))
                    .Paint(blade.Mix(ashen, dying(at)));
  }
  return meadow;
}

// Snow-capped giants at the end of the sight.
Shape Mountains() {
  Shape range;
  for (int i = 0; i < 22; ++i) {
    const float turn = (i + Chance(i) * 0.6f) / 22 * 6.2832f, out = 190 + Chance(i + 40) * 40;
    const float tall = 40 + Chance(i + 80) * 45, wide = tall * (0.8f + Chance(i + 120) * 0.4f);
    const bool isDrask = std::cos(turn) > 0.55f;
    const Colour stone = isDrask ? Colour(0x5e5468) : Colour(0x8795a0);
    Shape peak = Cylinder(wide, tall * 0.68f, 7, 0.36f).Paint(stone) +
                 Cone(wide * 0.36f, tall * 0.34f, 7)
                     .Move({0, tall * 0.68f, 0})
                     .Paint(isDrask ? Colour(0x7a4a70) : Colour(0xf2f6fa));
    range += peak.Turn({0, Chance(i + 7) * 90, 0})
                 .Speckle(0.05f)
                 .Move({std::sin(turn) * out, -6, std::cos(turn) * out});
  }
  return range;
}

// Dead wood and glowing shards of the Drask's land.
Shape DeadTree(int seed) {
  Shape tree = Cylinder(0.22f, 2.6f, 5, 0.5f);
  for (int i = 0; i < 4; ++i)
    tree +=
        Cylinder(0.08f, 1.2f, 4, 0.3f).Turn({48, i * 90.0f + seed * 20, 0}).Move({0, 1.3f + i * 0.32f, 0});
  return tree.Paint(Colour(0x4a4048));
}

Shape Flowers(int seed) {
  const Colour petals[] = {Colour(0xf4ecd8), Colour(0xf2c84a), Colour(0xe0708a)};
  Shape patch = Grass(seed);
  for (int i = 0; i < 5; ++i)
    patch +=
        Ball(0.08f, 4, 2)
            .Move({(Chance(seed * 9 + i) - 0.5f) * 0.9f, 0.26f, (Chance(seed * 9 + i + 50) - 0.5f) * 0.9f})
            .Paint(petals[seed % 3]);
  return patch;
}

struct Growth {
  const char* name;
  Shape (*shape)(int seed);
  int kinds;
};
constexpr Growth kPines{"pine", Pine, 3}, kTrees{"tree", RoundTree, 3}, kBushes{"bush", Bush, 3},
    kTufts{"grass", Grass, 3}, kFlowers{"flowers", Flowers, 3}, kDeadTrees{"dead tree", DeadTree, 2},
    kStones{"stone", [](int seed) { return Boulder(seed, 0.9f); }, 3},
    kShards{"shard",
            [](int) {
              return Crystal(Colour(0x9a5cff), 2.4f).Turn({8, 0, 0});
            },
            1};

void Plant(Object& parent, const Growth& growth, int seed, float x, float z, float size) {
  const int kind = seed % growth.kinds;
  const MeshId mesh = MeshLibrary::Declare(fmt::format("{} {}", growth.name, kind),
                                           [&growth, kind] { return growth.shape(kind * 5 + 1); });
  Object& plant = parent.AddChild(growth.name);
  plant.SetLocalPosition({x, HeightAt(x, z) - 0.05f, z});
  plant.SetLocalRotation(glm::angleAxis(Chance(seed) * 6.28f, glm::vec3(0, 1, 0)));
  plant.SetLocalScale(size);
  plant.Add<Model>(mesh);
}

// Woods cover the slopes; on the flat ground only grass, bushes and stones at the edges.
void PlantWoods(Object& parent) {
  for (int i = 0; i < 230; ++i) {
    const float turn = i * 2.39996f, out = 46 + std::sqrt(i / 230.0f) * 66;
    const float x = std::cos(turn) * out * 0.95f, z = std::sin(turn) * out * 1.45f + 4;
    if (Beyond(x, z) < 1.5f || (std::abs(x) < 7 && z > 0)) continue;
    const bool isDrask = Ash(z) > 0.4f;
    const Growth& growth = isDrask ? (i % 4 ? kDeadTrees : kShards) : i % 3 ? kPines : kTrees;
    Plant(parent, growth, i, x, z, 1.1f + Chance(i) * 0.7f);
  }
  for (int i = 0; i < 300; ++i) {
    const float x = (Chance(i * 3) - 0.5f) * 2 * kValleyHalfWidth;
    const float z = glm::mix(kValleySouth, kValleyNorth, Chance(i * 3 + 1));
    const bool isEdge = std::abs(x) > 30;
    const bool isEntry = Ash(z) > 0.5f && !isEdge;  // the Drask come in there
    if (std::abs(x) < 6 || (z < 2 && z > -34 && !isEdge) || isEntry) continue;
    const Growth& growth = Ash(z) > 0.5f          ? kStones
                           : isEdge && i % 3 == 0 ? kBushes
                           : isEdge && i % 7 == 0 ? kStones
                           : i % 3 == 1           ? kFlowers
                                                  : kTufts;
    Plant(parent, growth, i, x, z, 0.9f + Chance(i) * 0.7f);
  }
  // The town's gardens: trees between and behind its plots.
  constexpr glm::vec2 gardens[] = {{7, -38},  {19, -51.5f}, {10, -95}, {20, -74}, {33, -65},
                                   {34, -50}, {33, -36},    {14, -79}, {30, -81}};
  for (size_t i = 0; i < std::size(gardens); ++i)
    for (float side : {-1.0f, 1.0f}) {
      const int seed = static_cast<int>(i) * 2 + (side > 0);
      Plant(parent, i % 4 == 3 ? kPines : kTrees, seed, gardens[i].x * side, gardens[i].y + seed % 3 * 0.7f,
            0.85f + Chance(seed) * 0.4f);
      Plant(parent, kBushes, seed, gardens[i].x * side + 2.2f, gardens[i].y + 1.6f, 1);
    }
}

}  // namespace

void BuildLand(Object& root) {
  Object& land = root.AddChild("Land");
  const auto add = [&](const char* name, Shape (*shape)()) {
    land.AddChild(name).Add<Model>(MeshLibrary::Declare(fmt::format("land {}", name), shape));
  };
  add("ground", Ground);
  add("meadow", Meadow);
  add("roads", Roads);
  add("mountains", Mountains);
  PlantWoods(land);
  auto& sun = land.AddChild("Sun").Add<Sunlight>();
  sun.light.toSun = {0.45f, 0.72f, 0.6f};  // lights the castle's front
  sun.light.fogStart = 90;
  sun.light.fogEnd = 330;
  sun.light.shadowRange = 95;
}

}  // namespace content
