/*
 * Turns a level's ground plan and style into painted shapes: floor, pits, rock, walls, props and
 * the gate. The constructor first collects props and lamps from the plan's cells; the shape
 * methods then build geometry and pass its paint through Lit, which works out the lamps' light and
 * stores it in the colours. So the list of lamps has to be complete before anything is painted.
 * Randomness comes from positions and fixed seeds, which lets neighbouring cells agree without
 * sharing any other state.
 */
#include "content/dungeons/DungeonLevelShapes.h"

#include "content/buildings/Blocks.h"

namespace content {
namespace {

using namespace engine;

// Ground, Rock and Walls each divide a cell's side into three, so their own counts of 3 must
// change together with this divisor.
constexpr float kSlab = kCellSize / 3;  // a paving slab's side
constexpr float kPitDepth = 0.7f;
constexpr float kLampReach = 12;
constexpr float kDim = 0.12f;  // how much darker it is where no lamp reaches
// The left hinge has a negative x and the opening is centred on x = 0, hence the factor of -2.
constexpr float kGateWidth = -2 * DungeonLevelShapes::kLeftHinge.x, kGateHeight = 4;

// The corners are ordered so that the first edge crossed with the second points up. The other
// quads in these shapes follow the same rule, with the wall's faces pointing into the room.
Shape Slab(const glm::vec3& minCorner, float size) {
  Shape slab;
  slab.AddQuad(minCorner, minCorner + glm::vec3(0, 0, size), minCorner + glm::vec3(size, 0, size),
               minCorner + glm::vec3(size, 0, 0));
  return slab;
}

// From 0 to 1, changing smoothly over `size` units. Its grid is rotated, so that no pattern runs along the
// walls.
float SmoothNoise(glm::vec2 position, float size, int seed) {
  // A rotation that keeps lengths, as 0.8² + 0.6² = 1, so `size` still holds in world units.
  position = {0.8f * position.x - 0.6f * position.y, 0.6f * position.x + 0.8f * position.y};
  // Rounding down, rather than towards zero, keeps the fraction between 0 and 1 at negative
  // positions too. Smoothstep flattens the change at the grid lines, which would otherwise show as
  // creases: a fraction of 0.25 becomes about 0.16.
  const glm::vec2 minCorner = glm::floor(position / size),
                  fraction = glm::smoothstep(0.0f, 1.0f, position / size - minCorner);
  const int x = static_cast<int>(minCorner.x), z = static_cast<int>(minCorner.y);
  return glm::mix(glm::mix(RandomAtPoint(x, z, seed), RandomAtPoint(x + 1, z, seed), fraction.x),
                  glm::mix(RandomAtPoint(x, z + 1, seed), RandomAtPoint(x + 1, z + 1, seed), fraction.x),
                  fraction.y);
}

// The unnamed number is the variant, which a PropBuilder has to accept.
Shape ArrivalRing(const DungeonStyle& style, int) {
  return Ring(3.9f, 0.16f, 20).Paint(style.light).Glow(0.8f) +
         Ring(3.3f, 0.08f, 20).Paint(style.light.Lighter(0.3f)).Glow(0.8f);
}

}  // namespace

// AddWallProps already asks rock_ for heights, so rock_ must be ready before the body runs. A lamp
// added after a shape has been built would not light that shape, because Lit is applied while
// building.
DungeonLevelShapes::DungeonLevelShapes(const GroundPlan& plan, const DungeonStyle& style, bool hasGate)
    : plan_(plan), style_(style), rock_(plan) {
  AddWallProps();
  FillCells();
  if (hasGate) AddLamp(plan.exit + glm::vec3(0, 2.5f, 0), style.light, 11, /*hasFlame=*/false);
  AddProp(ArrivalRing, plan.entry);
}

// The variant is a number from 0 up to about 60, derived from the position alone, so the same plan
// gets the same props every time.
void DungeonLevelShapes::AddProp(DungeonStyle::PropBuilder build, const glm::vec3& position, float yaw) {
  props_.push_back(
      {build, position, yaw,
       static_cast<int>(RandomAtPoint(static_cast<int>(position.x), static_cast<int>(position.z), 5) * 60)});
}

void DungeonLevelShapes::AddLamp(const glm::vec3& position, Colour light, float reach, bool hasFlame) {
  lamps_.push_back({position, light, reach, hasFlame});
}

// Lamps and ornaments alternate on the walls that face the camera; the side walls have only lamps. Adding
// 60 keeps the remainders from becoming negative.
void DungeonLevelShapes::AddWallProps() {
  // Visits the rock cells next to rooms, including one column outside the plan on both sides and
  // one row beyond its end. Row -1 is left out: it could only border a room at z + 1, whose wall
  // faces away from the camera.
  for (int z = 0; z <= plan_.Depth(); ++z)
    for (int x = -1; x <= plan_.Width(); ++x) {
      if (plan_.IsInRoom(x, z)) continue;
      const glm::vec3 middle = plan_.Middle(x, z);
      if (plan_.IsInRoom(x, z - 1)) {
        const glm::vec3 foot = middle - glm::vec3(0, 0, kHalfCell);
        // Odd columns get a lamp. Column -1 counts as odd, since 59 % 2 is 1, whereas -1 % 2 would
        // be -1.
        if ((x + 60) % 2 == 1) {
          AddProp(style_.lamp, foot);
          AddLamp(foot + glm::vec3(0, 2.8f, -0.8f), style_.light, kLampReach);
        } else if (RandomAtPoint(x, z, 1) < 0.85f) {
          AddProp(style_.wallProp, foot);
        }
      } else if ((z + 60) % 3 == 0) {
        // Every third row is used. Side 1 means that the room is in column x + 1, which lies
        // towards -x; therefore both the foot and the light's offset of 0.8 have the opposite sign
        // of `side`.
        for (const int side : {-1, 1}) {
          // The world's x decreases with the column.
          const glm::vec3 foot = middle - glm::vec3(static_cast<float>(side) * kHalfCell, 0, 0);
          // Besides a room on that side, the lamp needs rock of full wall height at its foot to
          // hang on.
          if (!plan_.IsInRoom(x + side, z) || rock_.Height({foot.x, foot.z}) < RockHeightMap::kWallHeight)
            continue;
          AddProp(style_.lamp, foot, static_cast<float>(side) * 90);
          AddLamp(foot + glm::vec3(static_cast<float>(-side) * 0.8f, 2.8f, 0), style_.light, kLampReach);
        }
      }
    }
}

// Counts the direct neighbours that are not room, 0 to 4, by adding up booleans; diagonal cells do
// not matter.
int DungeonLevelShapes::RockSides(int x, int z) const {
  return !plan_.IsInRoom(x - 1, z) + !plan_.IsInRoom(x + 1, z) + !plan_.IsInRoom(x, z - 1) +
         !plan_.IsInRoom(x, z + 1);
}

void DungeonLevelShapes::FillCells() {
  for (int z = 0; z < plan_.Depth(); ++z)
    for (int x = 0; x < plan_.Width(); ++x) {
      const glm::vec3 middle = plan_.Middle(x, z);
      switch (plan_.At(x, z)) {
        case 'o':
          AddProp(style_.pillar, middle);
          // The light sits in front of the pillar, towards the camera, so that it is nearer to the
          // floor the player sees there.
          AddLamp(middle + glm::vec3(0, 3, -1), style_.light, 9, /*hasFlame=*/false);
          break;
        case 's':
          AddProp(style_.largeProp, middle);
          AddLamp(middle + glm::vec3(0, 2, -1), style_.light, 7, /*hasFlame=*/false);
          break;
        case '~':
          // Without glow the reach would be 0, and Lit divides by the square of the reach.
          if (style_.pitGlow > 0)
            AddLamp(middle - glm::vec3(0, kPitDepth, 0), style_.pit, 8 * style_.pitGlow, /*hasFlame=*/false);
          break;
        case '.':
          // Small props are much more frequent in corners, where they are out of the way.
          if (RandomAtPoint(x, z, 2) > (RockSides(x, z) < 2 ? 0.13f : 0.85f)) break;
          // The factor of 2.99 keeps the index within 0 to 2 even for a random value of 1. The
          // offset moves the prop towards the rock at x + 1 or z + 1 if there is some, otherwise
          // to the opposite side of the cell.
          AddProp(style_.clutter[static_cast<size_t>(RandomAtPoint(x, z, 3) * 2.99f)],
                  middle + glm::vec3(plan_.IsInRoom(x + 1, z) ? 1.7f : -1.7f, 0,
                                     plan_.IsInRoom(x, z + 1) ? -1.5f : 1.6f));
          break;
        default:
          break;
      }
    }
}

// The colour under the light of the lamps: tinted near a lamp, dim between them. The alpha near a lamp is
// below 1, which makes the facet glow a little.
Colour DungeonLevelShapes::Lit(Colour paint, const glm::vec3& position) const {
  constexpr float kMaxLampTint = 0.85f, kMaxGlow = 0.2f;
  glm::vec3 light(0);
  float sum = 0;
  for (const Lamp& lamp : lamps_) {
    const glm::vec3 offset = lamp.position - position;
    // Falls from 1 at the lamp to 0 at its reach, without needing a square root. At half the reach
    // it is 0.75, which counts as 0.56 once squared below.
    const float closeness = 1 - glm::dot(offset, offset) / (lamp.reach * lamp.reach);
    if (closeness <= 0) continue;
    light += glm::vec3(lamp.light.ToVec4()) * closeness * closeness;
    sum += closeness * closeness;
  }
  // No lamp reaches this point. Returning here also avoids dividing by a sum of 0 below.
  if (sum == 0) return paint.Darker(kDim);
  // Approaches 1 but does not pass it, however many lamps overlap: a sum of 0.5 gives 0.45, 1
  // gives 0.70 and 2 gives 0.91.
  const float litFraction = 1 - std::exp(-1.2f * sum);
  const glm::vec3 unlit(paint.ToVec4());
  const float brightness = (unlit.r + unlit.g + unlit.b) / 3;
  // Dividing by the sum gives the average colour of the lamps, weighted by closeness. Multiplying
  // by the paint's brightness keeps dark paint dark under a bright lamp, and the cap of 1.5 limits
  // the last factor to about 1.08.
  const glm::vec3 tinted = unlit * 0.4f + light / sum * brightness * (0.7f + 0.25f * std::min(sum, 1.5f));
  return paint.Darker(kDim * (1 - litFraction))
      .Mix(Colour(tinted.x, tinted.y, tinted.z, 1), kMaxLampTint * litFraction)
      .WithAlpha(1 - kMaxGlow * litFraction);
}

Colour DungeonLevelShapes::FloorColour(const glm::vec3& position) const {
  // The slab's column and row; adding 300 keeps them from becoming negative.
  const int x = static_cast<int>(std::floor(position.x / kSlab + 300.01f)),
            z = static_cast<int>(std::floor(position.z / kSlab + 300.01f));
  // Two slabs side by side have the same tone and look like a long one; the joints of neighbouring rows are
  // offset.
  const float tone = RandomAtPoint((x + z % 2) / 2, z, 8);
  // For example, columns 300 and 301 share a tone in an even row, while in an odd row 301 and 302
  // do. The lowest tones also give some darker pairs.
  const Colour slab = style_.floor.Mix(style_.floor2, 1.6f * tone).Darker(tone < 0.12f ? 0.14f : 0);
  switch (style_.paving) {
    case Paving::Slabs:
      return slab;
    case Paving::Carpet: {
      const float sideDistance = std::abs(position.x - plan_.entry.x);
      // A carpet 5.6 units wide along z, centred on the entry, with a metal border 0.9 wide on
      // each side. Ground asks once per slab, so these edges follow the slabs' joints.
      return sideDistance < 2.8f ? style_.cloth : sideDistance < 3.7f ? style_.metal.Darker(0.2f) : slab;
    }
    case Paving::Rings: {
      // Two strips, each 2 units wide, that cross at the entry. The rings between them are
      // separate geometry from MetalRingsAroundEntry.
      const bool isSpoke =
          std::abs(position.x - plan_.entry.x) < 1 || std::abs(position.z - plan_.entry.z) < 1;
      return isSpoke ? style_.stoneTrim.Darker(0.1f) : slab;
    }
    // Each slab has its own tone here, without pairs. Patches of 5 by 4 slabs share an amount of
    // the wall's colour, up to 30 percent.
    default:
      return style_.floor.Mix(style_.floor2, RandomAtPoint(x, z, 8))
          .Mix(style_.wall, 0.3f * RandomAtPoint(x / 5, z / 4, 9));
  }
}

Shape DungeonLevelShapes::MetalRingsAroundEntry() const {
  constexpr float kRingSpacing = 13, kWidth = 1.5f, kLift = 0.03f;
  Shape rings;
  for (int ring = 1; ring <= 3; ++ring) {
    // The number of parts grows with the radius (13, 26, 39), so that parts are about 3.4 units
    // long in every ring.
    const int parts = 24 * ring;
    const auto pointAt = [&](int part, float outward) {
      const float angle = glm::two_pi<float>() * static_cast<float>(part) / static_cast<float>(parts),
                  radius = kRingSpacing * static_cast<float>(ring) + outward;
      return plan_.entry + glm::vec3(std::sin(angle) * radius, kLift, std::cos(angle) * radius);
    };
    for (int i = 0; i < parts; ++i) {
      Shape part;
      part.AddQuad(pointAt(i, 0), pointAt(i, kWidth), pointAt(i + 1, kWidth), pointAt(i + 1, 0));
      const glm::vec3 middle = part.Facets()[0].Middle();
      // Leaves out the parts whose middle is not over the floor, which interrupts the rings at the
      // rock. The small lift keeps the others from flickering against the slabs below.
      if (rock_.DistanceToFloor({middle.x, middle.z}) == 0)
        rings += part.Paint(Lit(style_.metal.Darker(0.15f), middle));
    }
  }
  return rings;
}

Shape DungeonLevelShapes::Ground() const {
  constexpr int kSlabs = 3;
  Shape ground = style_.paving == Paving::Rings ? MetalRingsAroundEntry() : Shape();
  for (int z = 0; z < plan_.Depth(); ++z)
    for (int x = 0; x < plan_.Width(); ++x) {
      if (!plan_.IsInRoom(x, z)) continue;
      if (plan_.At(x, z) == '~') {
        ground += PitSlope(x, z) + PitLiquid(x, z);
        continue;
      }
      const glm::vec3 corner = plan_.Middle(x, z) - glm::vec3(kHalfCell, 0, kHalfCell);
      for (int i = 0; i < kSlabs * kSlabs; ++i) {
        // Integer division gives the row: slab 5 is in column 2 of row 1.
        const glm::vec3 slabCorner = corner + glm::vec3(i % kSlabs, 0, i / kSlabs) * kSlab;
        const glm::vec3 middle = slabCorner + glm::vec3(kSlab / 2, 0, kSlab / 2);
        ground += Slab(slabCorner, kSlab).Paint(Lit(FloorColour(middle), middle));
      }
    }
  return ground;
}

// The distance from a point in a pit's cell to firm ground; less in a corner, which rounds the pits. Ground
// farther than a cell is ignored, so that neighbouring cells agree on their common edge.
float DungeonLevelShapes::DistanceToPitEdge(int x, int z, glm::vec2 position) const {
  constexpr float kMinDistance = 0.01f;
  float inverseSquares = 0;
  for (int i = 0; i < 9; ++i) {
    const int neighbourX = x + i % 3 - 1, neighbourZ = z + i / 3 - 1;
    if (plan_.At(neighbourX, neighbourZ) == '~') continue;
    const glm::vec3 middle = plan_.Middle(neighbourX, neighbourZ);
    const glm::vec2 minCorner(middle.x - kHalfCell, middle.z - kHalfCell),
        offset = glm::clamp(position, minCorner, minCorner + kCellSize) - position;
    // Adding inverse squares lets the nearest ground dominate, while two equally near sides give a
    // shorter distance: 1 and 1 become about 0.7. The subtracted term makes a neighbour's share
    // fade to 0 at one cell's distance instead of ending abruptly. The minimum distance prevents a
    // division by zero at the edge, and is taken off again below.
    inverseSquares += std::max(0.0f, 1 / std::max(kMinDistance * kMinDistance, glm::dot(offset, offset)) -
                                         1 / (kCellSize * kCellSize));
  }
  return inverseSquares > 0 ? std::min(1 / std::sqrt(inverseSquares) - kMinDistance, kCellSize) : kCellSize;
}

// The slope from the floor into a pit, of varying width.
Shape DungeonLevelShapes::PitSlope(int x, int z) const {
  constexpr int kFacets = 6;
  constexpr float kWidthFrom = -0.5f, kWidthTo = 3.3f, kMinWidth = 0.1f;
  const glm::vec3 middle = plan_.Middle(x, z);
  const glm::vec2 minCorner(middle.x - kHalfCell, middle.z - kHalfCell);
  const Shape slope = Terrain(minCorner, minCorner + kCellSize, kFacets, [&](float a, float b) {
    // Noise below about 0.16 gives the minimum width, an almost vertical drop; higher values give
    // a gentle slope. Half the width from the edge, the slope is at half the pit's depth.
    const float width = std::max(kMinWidth, glm::mix(kWidthFrom, kWidthTo, SmoothNoise({a, b}, 3.3f, 11)));
    return -kPitDepth * std::min(1.0f, DistanceToPitEdge(x, z, {a, b}) / width);
  });
  Shape withoutBottom;
  for (Facet facet : slope.Facets()) {
    const glm::vec3 position = facet.Middle();
    // The flat bottom lies below the surface of PitLiquid, at 0.7 of the depth, and would not be
    // seen.
    if (position.y <= -kPitDepth * 0.99f) continue;
    facet.colour = Lit(
        FloorColour(position).Mix(style_.wall.Darker(0.2f), std::min(1.0f, -1.6f * position.y / kPitDepth)),
        position);
    withoutBottom.Add(facet);
  }
  return withoutBottom.VaryBrightness(0.06f);
}

// The pits are filled with a liquid with bright veins, which glows in most styles. It reflects little of the
// light around the party and so stays darker than the fighters.
Shape DungeonLevelShapes::PitLiquid(int x, int z) const {
  constexpr int kFacets = 5;
  // Squaring components between 0 and 1 darkens them and strengthens the hue: 0.5 becomes 0.25,
  // while 1 stays.
  const glm::vec3 middle = plan_.Middle(x, z), pit(style_.pit.ToVec4()), deep = pit * pit;
  const glm::vec2 minCorner(middle.x - kHalfCell, middle.z - kHalfCell);
  return Terrain(minCorner, minCorner + kCellSize, kFacets, [](float, float) { return -kPitDepth * 0.7f; })
      .PaintBy([&](const glm::vec3& position, const glm::vec3&) {
        // The veins follow the line where the noise is 0.5 and end where it differs by a sixth.
        // World positions go into the noise, so they continue across cells.
        const float vein =
            std::max(0.0f, 1 - 6 * std::abs(SmoothNoise({position.x, position.z}, 4.3f, 12) - 0.5f));
        // The more the liquid glows, the darker its paint: the factor runs from 0.65 to 0.89
        // without glow, but from 0.27 to 0.51 with a glow of 1.
        const glm::vec3 paint = glm::mix(deep, pit, vein) * (0.65f - 0.38f * style_.pitGlow + 0.24f * vein);
        return Colour(paint.x, paint.y, paint.z, 1 - style_.pitGlow);
      })
      .VaryBrightness(0.05f);
}

// The rock fades into the horizon's dark colour with its distance from the floor; lamps light it around the
// rooms.
Shape DungeonLevelShapes::Rock(int x, int z) const {
  constexpr int kFacets = 3;
  constexpr float kRockDarkness = 0.12f;
  const glm::vec3 middle = plan_.Middle(x, z);
  const glm::vec2 minCorner(middle.x - kHalfCell, middle.z - kHalfCell);
  if (rock_.DistanceToFloor(minCorner + kHalfCell) >= RockHeightMap::kMaxDistance) return {};
  float heights[kFacets + 1][kFacets + 1];
  // One height per grid point, kSlab apart. Wall asks for heights at the same points along a
  // cell's edge, so the rock meets the top of the walls there.
  for (int i = 0; i <= kFacets; ++i)
    for (int k = 0; k <= kFacets; ++k) heights[i][k] = rock_.Height(minCorner + glm::vec2(i, k) * kSlab);
  const auto height = [&](float a, float b) {
    // Rounding turns a position back into its index in spite of float errors. This only works
    // while Terrain's grid has the same spacing as the table.
    return heights[std::lround((a - minCorner.x) / kSlab)][std::lround((b - minCorner.y) / kSlab)];
  };
  return Terrain(minCorner, minCorner + kCellSize, kFacets, height)
      .PaintBy([&](const glm::vec3& position, const glm::vec3&) {
        const float remoteness =
            rock_.DistanceToFloor({position.x, position.z}) / RockHeightMap::kMaxDistance;
        return Lit(style_.wall.Darker(kRockDarkness), position)
            .Mix(style_.ambientLight.horizon, std::min(1.0f, 1.3f * remoteness));
      })
      .VaryBrightness(0.05f);
}

// A piece of wall between two points on the edge of a room; `normal` points into the room.
Shape DungeonLevelShapes::Wall(const glm::vec3& left, const glm::vec3& right, const glm::vec3& normal) const {
  constexpr float kRowHeight = 1.15f, kCapStoneDepth = 0.7f;
  const glm::vec3 up(0, 1, 0), middle = (left + right) / 2.0f + normal * 0.3f;
  const float heights[] = {rock_.Height({left.x, left.z}), rock_.Height({right.x, right.z})};
  // Both ends get the same number of rows, taken from the higher one: a height of 4.2 gives 3. At
  // least one row is needed, because corner() divides by this number.
  const int rows = std::max(1, static_cast<int>(std::max(heights[0], heights[1]) / kRowHeight));
  const auto corner = [&](int end, int row) {
    const float height =
        row < 0 ? -kPitDepth : heights[end] * static_cast<float>(row) / static_cast<float>(rows);
    return (end ? right : left) + up * height;
  };
  Shape wall;
  for (int row = -1; row < rows; ++row) {  // row -1 is below the floor, seen in pits
    // Light is measured 0.3 units in front of the wall, at the row's nominal height, even where
    // the rows are stretched to fit.
    const glm::vec3 rowMiddle = middle + up * (kRowHeight * (static_cast<float>(row) + 0.5f));
    const float tone =
        RandomAtPoint(static_cast<int>(rowMiddle.x * 3), static_cast<int>(rowMiddle.z * 3), row + 20);
    Shape face;
    face.AddQuad(corner(0, row), corner(0, row + 1), corner(1, row + 1), corner(1, row));
    wall += face.Paint(Lit(style_.wall.Lighter(0.16f * tone), rowMiddle));
  }
  if (style_.paving == Paving::Sand) return wall;
  const glm::vec3 overhang = normal * 0.18f, depth = normal * -kCapStoneDepth, lift = up * 0.14f,
                  drop = up * -0.42f;
  const glm::vec3 from = corner(0, rows) + overhang + lift, to = corner(1, rows) + overhang + lift;
  Shape capStones;
  // The top of the cap stones, reaching back over the rock; the next quad is their front, which
  // hangs down over the wall's upper edge.
  capStones.AddQuad(from, from + depth, to + depth, to);
  capStones.AddQuad(from + drop, from, to, to + drop);
  return wall + capStones.Paint(Lit(style_.stoneTrim, middle + up * 3.0f));
}

Shape DungeonLevelShapes::Walls(int x, int z) const {
  Shape walls;
  const glm::vec3 middle = plan_.Middle(x, z), up(0, 1, 0);
  for (const glm::ivec2 side : {glm::ivec2{0, -1}, {0, 1}, {1, 0}, {-1, 0}}) {
    if (!plan_.IsInRoom(x + side.x, z + side.y)) continue;
    // The world's x decreases with the column.
    const glm::vec3 normal(-side.x, 0, side.y), along = glm::cross(normal, up);
    // Three pieces, each one slab long, starting at these distances from the middle of the edge;
    // together they span the cell's whole side.
    for (const float i : {-1.5f, -0.5f, 0.5f}) {
      const glm::vec3 left = middle + normal * kHalfCell + along * (i * kSlab);
      walls += Wall(left, left + along * kSlab, normal);
    }
  }
  return walls;
}

Shape DungeonLevelShapes::RockAndWalls() const {
  Shape rockAndWalls;
  constexpr int kRockCells = RockHeightMap::kRockCells;
  // The margin of kRockCells surrounds the plan on all sides. Rock returns an empty shape for
  // cells too far from the floor.
  for (int z = -kRockCells; z < plan_.Depth() + kRockCells; ++z)
    for (int x = -kRockCells; x < plan_.Width() + kRockCells; ++x)
      if (!plan_.IsInRoom(x, z)) rockAndWalls += Rock(x, z) + Walls(x, z);
  return rockAndWalls;
}

Shape DungeonLevelShapes::Props() const {
  Shape props;
  // Each prop turns around its own origin, so this has to happen before it is moved into place. It
  // is lit at a single point, which means its paint does not vary with the distance of its parts
  // from a lamp.
  for (const PlacedProp& prop : props_)
    props +=
        LitShape(prop.build(style_, prop.variant).Turn({0, prop.yaw, 0}), prop.position).Move(prop.position);
  return props;
}

Shape DungeonLevelShapes::LitShape(Shape shape, const glm::vec3& position) const {
  // Paint that is not fully opaque already glows and keeps its colour. The light is measured one
  // unit above the given position, which is usually on the floor.
  return shape.Repaint(
      [&](Colour paint) { return paint.a < 255 ? paint : Lit(paint, position + glm::vec3(0, 1, 0)); });
}

// Built around the origin; GatePosition only determines the light, so whoever places the frame has
// to move it there. The same holds for the door.
Shape DungeonLevelShapes::GateFrame() const {
  return LitShape(
      Box({6, 0.25f, 2.6f}).Paint(style_.stoneTrim) +
          Box({5, kLeftHinge.y, 1.8f}).Move({0, 0, 0.3f}).Paint(style_.stoneTrim.Lighter(0.1f)) +
          Box({0.9f, 4.6f, 1}).Move({-2.2f, 0, 0.4f}).AddMirrorImage().Paint(style_.wall.Lighter(0.1f)) +
          Box({5.8f, 0.8f, 1.2f}).Move({0, 4.5f, 0.4f}).Paint(style_.stoneTrim.Darker(0.15f)) +
          Cone(0.5f, 1.1f, 4).Move({0, 5.3f, 0.4f}).Paint(style_.metal),
      GatePosition());
}

Shape DungeonLevelShapes::GateStairs() const {
  constexpr float kStep = 0.55f;
  Shape stairs;
  for (int i = 0; i < 5; ++i) {
    const auto step = static_cast<float>(i);  // the last one is the light behind the stairs
    // Panels standing one behind the other, 0.15 apart. The four steps are 0.55, 1.1, 1.65 and 2.2
    // high and become brighter towards the back, from 0.64 darker to 0.16, until the last panel
    // has the full light.
    stairs += Box({kGateWidth, i < 4 ? kStep * (step + 1) : kGateHeight, 0.1f})
                  .Move({0, kLeftHinge.y, 0.15f + 0.15f * step})
                  .Paint(style_.light.Darker(0.64f - 0.16f * step))
                  .Glow(0.9f);
  }
  return stairs;
}

Shape DungeonLevelShapes::GateDoor() const {
  // `content::` is needed because this method hides the function of the same name. Each door is
  // 0.1 narrower than half the opening, which leaves a gap between the two.
  return LitShape(content::GateDoor({.timber = Colour(0x6b4a30)}, kGateWidth / 2 - 0.1f, kGateHeight),
                  GatePosition());
}

}  // namespace content
