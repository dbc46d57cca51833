#include "content/castle/CastleShape.h"

#include "content/valley/Ways.h"
#include "game/castle/CastleLook.h"

namespace content {
namespace {

using namespace engine;

// The castle's levels at which these parts appear.
constexpr int kNorthWingLevel = 49, kNorthTowerLevel = 70, kSouthWingLevel = 97, kSouthTowerLevel = 118,
              kGreatTowersLevel = 142;
constexpr int kFullCastleLevel = 509;  // the last ornament appears at this level

// A size that grows from `from` at `firstLevel` to `to` at `lastLevel`.
float GrownSize(int level, int firstLevel, int lastLevel, float from, float to) {
  const float progress = static_cast<float>(level - firstLevel) / static_cast<float>(lastLevel - firstLevel);
  return from + (to - from) * std::clamp(progress, 0.0f, 1.0f);
}

// The castle's colours, which change with its level.
Style StyleAt(int level) {
  struct LevelStyle {
    int level;
    Style style;
  };
  static const LevelStyle kLevelStyles[] = {
      {1,
       {.stone = Colour(0xa08a68),
        .capStones = Colour(0xb99f78),
        .roof = Colour(0xa8853f),
        .timber = Colour(0x70502f),
        .plaster = Colour(0xd9c49a),
        .trim = Colour(0xb98a3c),
        .flag = Colour(0xb8493a)}},
      {16,
       {.stone = Colour(0xb0a894),
        .capStones = Colour(0xc9c0a8),
        .roof = Colour(0x9c5a38),
        .plaster = Colour(0xe6d6b0)}},
      {61, {.stone = Colour(0xc4b99f), .capStones = Colour(0xdfd5ba)}},
      {142, {.stone = Colour(0xd3cab4), .capStones = Colour(0xefe6cf), .roof = Colour(0xb23f34)}},
      {209,
       {.stone = Colour(0xd2d3cf),
        .capStones = Colour(0xf0efe6),
        .roof = Colour(0x3f6ea3),
        .flag = Colour(0x2f5fa8)}},
      {339,
       {.stone = Colour(0xe3ddd0),
        .capStones = Colour(0xfff6e2),
        .roof = Colour(0x2d7f86),
        .trim = Colour(0xf0bd45),
        .flag = Colour(0x1f7f88)}},
      {469,
       {.stone = Colour(0xf0e9dc),
        .capStones = Colour(0xf7d27a),
        .roof = Colour(0x5b3f92),
        .trim = Colour(0xffcc4d),
        .flag = Colour(0x6a3fa8)}},
      {2490,
       {.stone = Colour(0xf7efe0),
        .capStones = Colour(0xffdb7a),
        .roof = Colour(0xd9a33a),
        .trim = Colour(0xffe08a),
        .flag = Colour(0xd4473a)}},
  };
  const LevelStyle* levelStyle =
      std::prev(std::ranges::upper_bound(kLevelStyles, level, {}, &LevelStyle::level));
  return levelStyle->style;
}

// ---- The walls that defenders stand on

// The building behind the gate: the passage runs through it, and heroes shoot from its roof.
Shape HeroTerrace(const Style& style) {
  constexpr float kHalfWidth = 6.2f, kHalfPassage = 1.5f, kDepth = 2.4f, kBodyHeight = kTerraceTop - 0.4f;
  Shape storey = Box({kHalfWidth - kHalfPassage, kBodyHeight, kDepth})
                     .Move({-(kHalfWidth + kHalfPassage) / 2, 0, 0})
                     .AddMirrorImage();
  storey += Box({2 * kHalfPassage, kBodyHeight - 3.4f, kDepth}).Move({0, 3.4f, 0});
  storey.Paint(style.stone.Lighter(0.06f));
  for (float x : {1.5f, 4.4f})
    storey += WindowPane(style, 0.62f, 1.15f).Move({-x, kWallTop + 0.55f, kDepth / 2}).AddMirrorImage();
  for (float x : {2.95f, 5.9f})
    storey +=
        Box({0.36f, kBodyHeight, kDepth + 0.3f}).Move({-x, 0, 0}).Paint(style.capStones).AddMirrorImage();
  storey +=
      Box({2 * kHalfWidth + 0.3f, 0.42f, kDepth + 0.5f}).Move({0, kBodyHeight, 0}).Paint(style.capStones);
  return storey;
}

Shape GateWall(const Style& style, int level) {
  Shape wall = GateHouse(style, 6.4f, kWallTop);
  wall += Box({6.4f, 0.3f, 2.5f}).Move({0, kWallTop - 0.3f, -0.25f}).Paint(style.capStones);
  wall += Wall(style, 5, kWallTop, 2.4f).Move({-5.7f, 0, 0}).AddMirrorImage();
  for (float side : {-2.1f, 2.1f})  // torches beside the gate
    wall +=
        (Box({0.14f, 0.8f, 0.14f}).Turn({22, 0, 0}).Paint(style.timber) +
         Cone(0.15f, 0.42f, 5).SwayEndInWind({0, 1, 0}).Move({0, 0.72f, 0.3f}).Paint(Colour(0xffb84a)).Glow())
            .Move({side, 1.7f, 1.25f});
  wall += HeroTerrace(style).Move({0, 0, -3.6f});
  wall += Stairs(style, 1.3f, kTerraceTop - kWallTop, 6).Move({-5.4f, kWallTop, -2.1f}).AddMirrorImage();
  if (level < kFirstTowersLevel)
    return wall += Palisade(style, 4.8f, 1.4f).Move({-5.7f, 0, 1.5f}).AddMirrorImage();
  return wall += RoundTower(style, 1.25f, GrownSize(level, 16, 500, 4.6f, 6.4f), /*hasRoof=*/level >= 40)
                     .Move({-9.1f, 0, 0})
                     .AddMirrorImage();
}

// A tower under construction: its lowest walls, the scaffolding, and a crane that lifts the next stone.
Shape RisingTower(const Style& style, float width) {
  constexpr float kBuiltHeight = 3, kPostWidth = 0.16f;
  const float half = width / 2, scaffoldZ = half + 0.8f;
  Shape tower =
      Box({width * 1.12f, 0.9f, width * 1.12f}).Paint(style.stone.Darker(0.18f)) +
      Box({width, kBuiltHeight, width}).Paint(style.stone) +
      Box({width - 1, 0.06f, width - 1}).Move({0, kBuiltHeight, 0}).Paint(style.timber.Darker(0.4f));
  constexpr float kStackHeights[] = {1.5f, 1.1f, 1.1f, 0.5f, 0.3f};  // stones along the back wall
  for (int i = 0; i < 5; i++) {
    const float x = (static_cast<float>(i) - 2) * width * 0.2f;
    tower += Box({width * 0.2f, kStackHeights[i], 0.5f})
                 .Move({x, kBuiltHeight, 0.25f - half})
                 .Paint(i % 2 ? style.stone.Lighter(0.1f) : style.stone);
  }
  for (float side : {-1.0f, 1.0f})
    tower += Box({0.5f, 0.4f, width * 0.5f})
                 .Move({side * (half - 0.25f), kBuiltHeight, -0.2f})
                 .Paint(style.capStones);
  Shape wood;
  for (float x : {-half, 0.0f, half}) wood += Box({kPostWidth, 5.2f, kPostWidth}).Move({x, 0, scaffoldZ});
  wood += Box({0.12f, 4.4f, 0.1f}).Turn({0, 0, 38}).Move({half - 0.1f, 0.2f, scaffoldZ + 0.12f});
  wood += Box({0.24f, 3.6f, 0.24f}).Move({0.5f, kBuiltHeight, -0.3f}) +
          Box({0.2f, 0.22f, 3.9f}).Turn({-8, 0, 0}).Move({0.5f, kBuiltHeight + 3.3f, 0.5f}) +
          Box({0.14f, 1.7f, 0.14f}).Turn({45, 0, 0}).Move({0.5f, kBuiltHeight + 2.1f, -0.3f});
  tower += wood.Paint(style.timber);
  for (float floorHeight : {1.7f, 3.4f})
    tower += Box({width + 0.6f, 0.12f, 0.66f})
                 .Move({0, floorHeight, half + 0.43f})
                 .Paint(style.timber.Lighter(0.2f));
  return tower + Box({0.05f, 1.6f, 0.05f}).Move({0.5f, kBuiltHeight + 1.9f, 2.3f}).Paint(style.plaster) +
         Box({0.8f, 0.5f, 0.55f}).Move({0.5f, kBuiltHeight + 1.4f, 2.3f}).Paint(style.capStones);
}

// The "north" wing, with its tower at the end. The name is no direction: the wing extends to the east (+x).
// The "south" wing is its mirror image.
Shape Wing(const Style& style, int level, int towerLevel) {
  constexpr float kEnd = 18.5f, kFront = 1.4f;
  Shape wing = Wall(style, 9, kWallTop, 2.4f).Move({14, 0, -0.2f});
  wing += Box({9, 0.16f, 2.2f}).Move({14, kWallTop, -0.2f}).Paint(style.capStones.Darker(0.05f));
  // The tower grows outwards and back, so that it stays connected to the wall.
  const float width = GrownSize(level, towerLevel, 500, 3, 4.4f);
  const Shape tower = level < towerLevel
                          ? RisingTower(style, width)
                          : SquareTower(style, width, GrownSize(level, towerLevel, 500, 6.5f, 11.5f));
  return wing += Shape(tower).Move({kEnd - 0.1f + width / 2, 0, kFront - width / 2});
}

// ---- The main building and the towers behind the wall

Shape MainBuildingWithTowers(const Style& style, int level) {
  if (level < kFirstTowersLevel)
    return House(style, {5.6f, 7.5f, 4.4f}, /*seed=*/3).Move({0, 0, -9.6f}) +
           Flag(style, 1.6f).Move({0, 7.4f, -9.6f});
  const float width = GrownSize(level, 16, 500, 7, 12), height = GrownSize(level, 16, 500, 7.4f, 11.5f);
  Shape building = MainBuilding(style, width, height).Move({0, 0, -11});
  const float sideTowerHeight = GrownSize(level, 25, 500, height * 0.9f, height * 1.3f);
  building +=
      RoundTower(style, GrownSize(level, 25, 500, 1.2f, 2.1f), sideTowerHeight, /*hasRoof=*/level >= 31)
          .Move({-width / 2, 0, -9.5f})
          .AddMirrorImage();
  if (level < 82) return building;
  // A tower on the roof, and at high levels a glowing globe below its flag.
  const float topTowerWidth = width * 0.36f, topTowerHeight = GrownSize(level, 82, 500, 3.5f, 5.5f);
  building += SquareTower(style, topTowerWidth, topTowerHeight).Move({0, height, -11});
  const float globeHeight = height + topTowerHeight + topTowerWidth * 0.95f + 0.6f;
  if (level >= 339) building += Ball(0.45f, 9, 6).Move({0, globeHeight, -11}).Paint(style.trim).Glow(0.7f);
  return building;
}

Shape GreatTowers(const Style& style, int level) {
  const float height = GrownSize(level, kGreatTowersLevel, 500, 11.5f, 14),
              radius = GrownSize(level, kGreatTowersLevel, 500, 2.4f, 3);
  Shape towers = RoundTower(style, radius, height).Move({-13, 0, -10}).AddMirrorImage();
  towers += Wall(style, 7, 7.5f, 1.6f).Move({-9, 0, -10.5f}).AddMirrorImage();
  if (level >= 284)
    towers += RoundTower(style, radius * 0.8f, height * 1.15f).Move({-7.5f, 0, -17}).AddMirrorImage();
  if (level >= 414) towers += SquareTower(style, 4.6f, 9).Move({-26, 0, -5}).AddMirrorImage();
  return towers;
}

Shape NorthWing(int level) { return Wing(StyleAt(level), level, kNorthTowerLevel); }
Shape SouthWing(int level) { return Wing(StyleAt(level), level, kSouthTowerLevel).Scale({-1, 1, 1}); }

Shape Structure(int level) {
  const Style style = StyleAt(level);
  Shape castle = GateWall(style, level) + MainBuildingWithTowers(style, level);
  if (level >= kNorthWingLevel) castle += NorthWing(level);
  if (level >= kSouthWingLevel) castle += SouthWing(level);
  if (level >= kGreatTowersLevel) castle += GreatTowers(style, level);
  return castle;
}

// ---- Ornaments: houses, banners, lanterns and statues. The castle gets more of them as its level rises.
// There are kOrnamentSlots slots for them: once all are filled, a new ornament replaces the older, plainer
// one in its slot. Its tier tells how often this has happened in the slot.

constexpr glm::vec3 kHousePositions[] = {{-6.5f, 0, -8},    {13.5f, 0, -6},    {-10, 0, -5.2f},
                                         {10.4f, 0, -5.4f}, {-15, 0, -5.5f},   {17.2f, 0, -5},
                                         {-18.5f, 0, -9},   {18.6f, 0, -9.4f}, {-3.4f, 0, -18},
                                         {3.8f, 0, -18.4f}, {-22, 0, -13},     {22.5f, 0, -12.6f}};
constexpr float kBannerX[] = {4.3f, 7.1f, 12, 15.5f};
constexpr int kOrnamentSlots = 20;

// A pole with a flag behind the battlements. It shows that a house in the court has been improved: the player
// would not notice the house itself in the crowd. A new pole is a little taller than the old one, and its
// flag has the other colour. Neighbours have different heights, to be told apart. Once both wings stand,
// there is one flag on each side.
Shape HouseFlag(const Style& style, int house, int tier, bool isPair) {
  const float x = 7.6f + 0.93f * static_cast<float>(house);
  const float poleHeight = 7.7f + 0.25f * static_cast<float>(tier) + static_cast<float>(house % 2);
  const glm::vec2 cloth[] = {{0, 0}, {0, -0.86f}, {1.15f, -0.9f}, {0.8f, -0.46f}, {1.15f, -0.06f}};
  const Shape flag = Box({0.1f, poleHeight, 0.1f}).Paint(style.timber) +
                     Cone(0.13f, 0.4f, 4).Move({0, poleHeight, 0}).Paint(style.capStones) +
                     Plate(cloth, 0.05f)
                         .SwayEndInWind({1, 0, 0})
                         .Move({0, poleHeight - 0.08f, 0})
                         .Paint(tier % 2 ? style.trim : style.flag);
  return Shape(flag).Move({x, 0, -2.4f}) + (isPair ? Shape(flag).Move({-x, 0, -2.4f}) : Shape());
}

// A statue of a guard with spear and shield. It is as broad as the real soldiers beside it, but has the
// colour of stone, so that the player can tell them apart. There are eight, so each has only a quarter of a
// soldier's facets.
Shape StoneGuard(Colour stone) {
  const glm::vec2 shield[] = {{0, -0.66f}, {0.38f, -0.2f}, {0.38f, 0.44f}, {-0.38f, 0.44f}, {-0.38f, -0.2f}};
  const Colour shade = stone.Darker(0.25f);
  // The arms reach forward: hanging down, they would merge with the legs in a side view.
  const Shape limbs = Box({0.25f, 0.58f, 0.34f}).Move({0.16f, 0, 0}).Paint(shade) +
                      Box({0.24f, 0.24f, 0.62f}).Turn({24, 0, 0}).Move({0.42f, 0.82f, 0.16f}).Paint(shade);
  return Shape(limbs).AddMirrorImage() + Box({0.54f, 0.72f, 0.38f}).Move({0, 0.5f, 0}).Paint(stone) +
         Box({1.04f, 0.24f, 0.42f}).Move({0, 0.98f, 0}).Paint(stone.Lighter(0.2f)) +
         Box({0.56f, 0.4f, 0.52f}).Move({0, 1.22f, 0}).Paint(stone.Darker(0.12f)) +
         Box({0.4f, 0.1f, 0.1f}).Move({0, 1.42f, 0.24f}).Paint(stone.Darker(0.7f)) +
         Box({0.7f, 0.3f, 0.66f}).Taper(0.7f).Move({0, 1.58f, 0}).Paint(stone.Lighter(0.2f)) +
         Box({0.12f, 0.3f, 0.62f}).Taper(0.7f).Move({0, 1.8f, 0}).Paint(shade) +
         Plate(shield, 0.12f).Move({-0.42f, 0.76f, 0.42f}).Paint(stone.Lighter(0.1f)) +
         Box({0.1f, 2.1f, 0.1f}).Move({0.42f, 0, 0.38f}).Paint(shade) +
         Cone(0.15f, 0.45f, 4).Move({0.42f, 2.1f, 0.38f}).Paint(shade);
}

Shape Crystals(Colour colour, float height) {
  return Crystal(colour, height) +
         Crystal(colour.Lighter(0.25f), height * 0.7f).Turn({0, 0, 22}).Move({-0.1f, 0, 0.1f}) +
         Crystal(colour.Darker(0.12f), height * 0.6f).Turn({16, 0, -20}).Move({0.12f, 0, 0.1f});
}

Shape Ornament(int number, int level) {
  const Style style = StyleAt(level);
  const int slot = number % kOrnamentSlots, tier = number / kOrnamentSlots;
  const float sizeFactor = 1 + 0.16f * static_cast<float>(tier);
  if (slot % 5 < 3) {  // houses of the court; improved ones have flags, some become towers
    const int house = slot / 5 * 3 + slot % 5;
    const glm::vec3 position = kHousePositions[house];
    const float height = 3.6f + static_cast<float>(slot % 3);
    const Shape houseFlags = tier > 0 ? HouseFlag(style, house, tier, level >= kSouthWingLevel) : Shape();
    if (tier >= 3 && slot % 2)
      return houseFlags + RoundTower(style, 1.3f * sizeFactor, height * sizeFactor * 1.5f).Move(position);
    return houseFlags + House(style, glm::vec3(3.2f, height, 3) * sizeFactor, number)
                            .Turn({0, (slot % 2 ? -1 : 1) * 18.0f, 0})
                            .Move(position);
  }
  const float x = kBannerX[slot / 5];
  if (slot % 5 == 3) {  // long banners in pairs
    // The two outer pairs (x > 8) hang on the wings. Until both wings are built, they hang on the terrace.
    const bool onWall = x < 8 || level >= kSouthWingLevel;
    const glm::vec3 position =
        onWall ? glm::vec3(-x, kWallTop - 0.25f, 1.5f) : glm::vec3((10 - x) * 0.9f, kTerraceTop, -2.1f);
    // A new banner is wider than the old one, and has the other colour.
    const float widthFactor = 1 + 0.08f * static_cast<float>(tier);
    const Colour colour = tier % 2 ? style.trim : style.flag, edge = tier % 2 ? style.flag : style.trim;
    const glm::vec2 cloth[] = {{-0.6f, 0}, {-0.6f, -2.2f}, {0, -2.7f}, {0.6f, -2.2f}, {0.6f, 0}};
    Shape banner = Plate(cloth, 0.08f).Scale({widthFactor, onWall ? 1.0f : 0.6f, 1}).Paint(colour) +
                   Box({1.5f * widthFactor, 0.14f, 0.16f}).Move({0, -0.05f, 0}).Paint(edge) +
                   Box({0.5f, 0.5f, 0.12f}).Turn({0, 0, 45}).Move({0, onWall ? -1.2f : -0.9f, 0}).Paint(edge);
    return banner.SwayEndInWind(/*freeEnd=*/{0, -4, 0}).Move(position).AddMirrorImage();
  }
  // Around the parade ground: lanterns first, then statues, then crystals. Crystals are broad, so they are no
  // higher than the lanterns: they must not hide the units behind them.
  const float z = 8 + static_cast<float>(slot / 5) * 3.4f, side = 8.6f;
  const float statueScale = 1 + 0.3f * static_cast<float>(tier);
  Shape ornament = Box({0.9f, 0.5f, 0.9f}).Paint(style.stone);
  if (tier == 0) {
    ornament += Box({0.16f, 1.8f, 0.16f}).Paint(style.timber) + Lamp(style).Move({0, 1.66f, 0});
  } else {
    ornament += Box({1.2f, 0.16f, 1.2f}).Move({0, 0.5f, 0}).Paint(tier % 2 ? style.trim : style.flag);
    ornament += tier < 3
                    ? StoneGuard(style.stone).Scale(0.8f * statueScale).Turn({0, 24, 0}).Move({0, 0.66f, 0})
                    : Crystals(tier % 2 ? Colour(0xa07cff) : Colour(0x5fd0ff), 1.8f).Move({0, 0.66f, 0});
  }
  return ornament.Move({-side, 0, z}).AddMirrorImage();
}

Shape Ornaments(int first, int end, int level) {
  Shape ornaments;
  for (int number = std::max(0, first); number < end; number++) ornaments += Ornament(number, level);
  return ornaments;
}

// How many ornaments have been built up to a level, replaced ones included. Each part from 3 to 126 counts as
// one, even the parts of the ground and the models of the whole castle; only the chapel (part 18) doesn't.
int OrnamentCountAt(int level) {
  int count = 0;
  for (int part = 3; part < 127; part++) {
    if (part == 18) continue;
    if (drask::LevelsOfPart(part).level <= level) count++;
  }
  return count;
}

// The last ornament of every slot, in the style of `level`.
Shape LastOrnaments(int level) {
  const int count = OrnamentCountAt(kFullCastleLevel);
  return Ornaments(count - kOrnamentSlots, count, level);
}

// ---- Magic above the finished castle

// The crystals that hover at both sides of the finished castle, from number `first` to `end - 1`.
Shape HoveringCrystals(int end, int first = 0) {
  constexpr glm::vec3 kPositions[] = {{27, 4, 3}, {30, 9, -3},  {27, 14, -9},  {33, 3.5f, -10},
                                      {24, 7, 8}, {35, 9, -16}, {31, 15, -15}, {24, 16, -2}};
  Shape crystals;
  for (int i = first; i < end; i++) {
    const glm::vec3& position = kPositions[i / 2 % std::size(kPositions)];
    const Colour colour = i / 2 % 2 ? Colour(0x8f6bff) : Colour(0x5fd0ff);
    crystals += Crystal(colour, 6).Move({i % 2 ? -position.x : position.x, position.y, position.z});
  }
  return crystals;
}

// Golden rings of light, from number `first` to `end - 1`: around the main building's tower, around two great
// towers, then wider ones in the middle.
Shape LightRings(int end, int first = 0) {
  struct LightRing {
    glm::vec3 position;
    float radius;
  };
  constexpr LightRing kLightRings[] = {
      {{0, 16, -11}, 5}, {{-13, 12, -10}, 5}, {{13, 12, -10}, 5}, {{0, 19, -11}, 6.5f}, {{0, 13, -11}, 8}};
  Shape rings;
  for (const LightRing& ring : std::span(kLightRings).subspan(first, end - first))
    rings +=
        Ring(ring.radius, 0.34f, 28).Turn({8, 0, 6}).Move(ring.position).Paint(Colour(0xffd75e)).Glow(0.9f);
  return rings;
}

// ---- The ground

// A worn patch of ground with a ragged edge.
Shape TroddenEarth(glm::vec2 halfSize, float lift, float middleZ = 12) {
  constexpr int kCorners = 26;
  const auto point = [&](int corner) {
    const float angle = static_cast<float>(corner % kCorners) * glm::two_pi<float>() / kCorners;
    const float raggedness = 1 + 0.07f * std::sin(angle * 5 + 1) + 0.05f * std::sin(angle * 9 + halfSize.x);
    const float sine = std::sin(angle), cosine = std::cos(angle);
    const float squareness =
        std::pow(std::pow(std::abs(sine), 4.0f) + std::pow(std::abs(cosine), 4.0f), -0.25f);
    const float edgeDistance = raggedness * squareness;
    return glm::vec3(sine * edgeDistance * halfSize.x, lift, middleZ + cosine * edgeDistance * halfSize.y);
  };
  Shape earth;
  for (int corner = 0; corner < kCorners; corner++)
    earth.AddTriangle({0, lift, middleZ}, point(corner), point(corner + 1));
  return earth;
}

// Square paving stones, about 1.5 units wide, in slightly different shades.
Shape Flagstones(glm::vec2 size, glm::vec3 middle, Colour paving) {
  const glm::ivec2 count = glm::max(glm::ivec2(glm::round(size / 1.5f)), 1);
  const glm::vec2 stone = size / glm::vec2(count);
  Shape floor = Box({size.x, 0.06f, size.y}).Move(middle).Paint(paving.Darker(0.2f));
  for (int x = 0; x < count.x; x++)
    for (int z = 0; z < count.y; z++) {
      const glm::vec2 offset = (glm::vec2(x, z) + 0.5f) * stone - size * 0.5f;
      const float shade = static_cast<float>((x * 7 + z * 11 + x * z * 3) % 5) * 0.035f;
      floor += Box({stone.x - 0.09f, 0.09f, stone.y - 0.09f})
                   .Move(middle + glm::vec3(offset.x, 0, offset.y))
                   .Paint(paving.Darker(shade));
    }
  return floor;
}

// The road's ruts continue to the gate; stones and grass remain where no cart drives.
Shape CartTracks() {
  Shape tracks;
  for (float side : {-1.2f, 1.2f}) {
    std::vector<glm::vec2> rut;
    for (float z = 4; z < 21; z += 2) rut.push_back({side + 0.0024f * z * z, z});
    tracks +=
        RaggedBand(rut, /*width=*/0.42f, /*raggedness=*/0.22f, /*lift=*/0.1f, /*seed=*/side < 0 ? 21 : 83)
            .Paint(Colour(0xb09a68));
  }
  for (int i = 0; i < 16; i++) {
    const float angle = static_cast<float>(i) * 2.4f, distance = 5.2f + static_cast<float>(i * 5 % 7) * 0.45f;
    const glm::vec3 position(std::sin(angle) * distance, 0, 12 + std::cos(angle) * distance);
    if (std::abs(position.x) > 2.4f) tracks += (i % 2 ? Boulder(i, 0.2f) : Grass(i)).Move(position);
  }
  return tracks;
}

Shape Ground(int tier, bool isParadeGround) {
  const Style style = StyleAt(tier == 0 ? 2 : tier == 1 ? 40 : 269);
  const Colour paving = style.capStones.Darker(0.16f);
  if (!isParadeGround) {
    if (tier == 0) return TroddenEarth({11, 11}, 0.06f, -10).Paint(Colour(0xc4ad79)).VaryBrightness(0.04f);
    // The edge of the paving is visible, so it is ragged.
    return TroddenEarth({tier == 1 ? 15 : 24, 10}, 0.08f, -10).Paint(paving);
  }
  // Where the troop stands: trodden earth, then flagstones with a rim.
  if (tier == 0)
    return TroddenEarth({8.8f, 8.4f}, 0.03f).Paint(Colour(0xbaa673)) +
           TroddenEarth({8.1f, 7.7f}, 0.06f).Paint(Colour(0xc4ad79)) +
           TroddenEarth({6.4f, 5.8f}, 0.08f).Paint(Colour(0xcab27f)) + CartTracks();
  Shape parade = Flagstones({15.6f, 15}, {0, 0, 13}, paving) + Flagstones({5, 4.5f}, {0, 0, 3.25f}, paving);
  for (float x : {-7.8f, 7.8f}) parade += Box({0.5f, 0.2f, 15.4f}).Move({x, 0, 13}).Paint(style.stone);
  return parade += Box({16, 0.2f, 0.5f}).Move({0, 0, 20.6f}).Paint(style.stone);
}

}  // namespace

Shape CastlePartShape(int part) {
  switch (part) {
    case 0:
    case 1:
      return Ground(0, part == 1);
    case 2:
      return Structure(1);
    case 16:
    case 17:
      return Ground(1, part == 17);
    case 77:
    case 78:
      return Ground(2, part == 78);
    case 18: {  // the chapel
      const Style style = StyleAt(43);
      return (House(style, {3, 6, 4.6f}, /*seed=*/7) + SquareTower(style, 1.5f, 6.4f).Move({0, 0, -2.6f}))
          .Move({-11.5f, 0, -9.5f});
    }
    case 143:  // the complete castle of the last levels
      return Structure(2498) + LastOrnaments(2498) + HoveringCrystals(16) + LightRings(5);
    default:
      break;
  }
  // The parts 127 to 135 each replace the previous one, so they have all crystals and rings of their level.
  // The parts 136 to 142 each add one crystal, and part 139 also adds a ring.
  const auto ringCount = [](int partNumber) { return 3 + (partNumber - 135) / 4; };
  if (part > 135)
    return HoveringCrystals(part - 126, part - 127) + LightRings(ringCount(part), ringCount(part - 1));
  if (part == 135) return LastOrnaments(2490) + HoveringCrystals(part - 126) + LightRings(ringCount(part));
  if (part >= 127)
    return LastOrnaments(1999) + HoveringCrystals(part - 126) + LightRings(part < 134 ? (part - 126) / 3 : 3);
  // Some parts rebuild the whole castle. Each of the others adds an ornament to the last rebuilt one.
  const auto partLevels = drask::LevelsOfPart(part);
  if (partLevels.isWholeCastle()) return Structure(partLevels.level);
  // A wing is added at its own level, and not only with the next model of the whole castle: from then on,
  // archers and mages may stand on it.
  const Shape ornament = Ornament(OrnamentCountAt(partLevels.level) - 1, partLevels.baseModelLevel);
  if (partLevels.level == kNorthWingLevel) return ornament + NorthWing(partLevels.level);
  if (partLevels.level == kSouthWingLevel) return ornament + SouthWing(partLevels.level);
  return ornament;
}

Shape OlderOrnamentsShape(int newestPart) {
  if (newestPart < 3 || newestPart >= 127) return {};  // none yet, or all replaced
  const auto partLevels = drask::LevelsOfPart(newestPart);
  return Ornaments(OrnamentCountAt(partLevels.level) - kOrnamentSlots,
                   OrnamentCountAt(partLevels.baseModelLevel), partLevels.baseModelLevel);
}

Shape BackCastleShape(int variant) {
  constexpr int kLevels[] = {2, 94, 209, 509, 1999, 2490};
  const Style style = StyleAt(kLevels[variant]);
  Shape back;
  const int houses = 3 + variant * 4;
  for (int i = 0; i < houses; i++) {
    const float x = (i % 2 ? 1.0f : -1.0f) * (5 + static_cast<float>(i / 2) * 4.2f);
    const float size = 1 + 0.12f * static_cast<float>(variant);
    back += House(style, glm::vec3(3.4f, 4 + i % 3, 3.4f) * size, i)
                .Turn({0, 25.0f * (i % 3 - 1), 0})
                .Move({x, 0, -24 - (i * 5 % 7)});
  }
  for (int i = 0; i < variant * 2; i++)
    back += RoundTower(style, 1.6f, 9 + variant * 1.5f)
                .Move({(i % 2 ? 1 : -1) * (10.0f + static_cast<float>(i / 2) * 9), 0, -31});
  return back;
}

// A wooden watchtower between palisades, at the open end of the wall.
Shape BarrierShape(bool isWest) {
  const Style style = StyleAt(2);
  constexpr float kHalf = 1.1f, kFloor = 2.3f;
  Shape barrier = Box({0.2f, 4.2f, 0.2f}).Move({-kHalf, 0, kHalf}).AddMirrorImage();
  barrier += Shape(barrier).Move({0, 0, -2 * kHalf});
  for (float side : {-kHalf, kHalf}) barrier += Box({0.12f, 0.12f, 2 * kHalf}).Move({side, kFloor + 0.8f, 0});
  for (float side : {-kHalf, kHalf}) barrier += Box({2 * kHalf, 0.12f, 0.12f}).Move({0, kFloor + 0.8f, side});
  barrier += Box({0.1f, kFloor + 0.5f, 0.1f}).Move({0.36f, 0, -kHalf - 0.32f}).AddMirrorImage();
  for (int rung = 0; rung < 5; rung++)
    barrier += Box({0.7f, 0.08f, 0.08f}).Move({0, 0.3f + 0.45f * static_cast<float>(rung), -kHalf - 0.32f});
  barrier.Paint(style.timber);
  barrier += Box({2.7f, 0.18f, 2.7f}).Move({0, kFloor, 0}).Paint(style.timber.Lighter(0.15f));
  barrier += Cylinder(2.1f, 1.4f, 4, 0.08f)
                 .Turn({0, 45, 0})
                 .Move({0, 4.1f, 0})
                 .Paint(style.roof)
                 .VaryBrightness(0.05f);
  barrier += Flag(style, 1.1f).Move({0, 5.4f, 0});
  barrier += Palisade(style, 2.6f, 1.5f).Turn({0, -16, 0}).Move({-2.9f, 0, 0.3f}).AddMirrorImage();
  barrier += Crate().Move({-1.9f, 0, -1.4f}) + Barrel().Move({1.6f, 0, -1.3f});
  return barrier.Turn({0, isWest ? 14.0f : -14.0f, 0}).Move({isWest ? -25.0f : 25.0f, 0, 1});
}

Shape CastleDoorShape(int level) { return GateDoor(StyleAt(level), 1.34f, 2.6f); }

}  // namespace content
