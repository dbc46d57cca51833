/*
 * Turns a ground plan into the meshes of a dungeon room. The constructor walks the plan and lists
 * the pieces to place and the lamps; the const methods then build ground, masonry and pieces from
 * these lists. The lamps must be complete before Ground or Masonry runs, because Lit works their
 * light into the colours. Grid x runs against world x while z agrees, so x changes its sign
 * between a neighbour cell and a position. The camera is on the -z side. Chance comes from Hash,
 * so it needs no stored state.
 */
#include "content/dungeons/DungeonRoom.h"

namespace content {
namespace {

using namespace engine;

constexpr float kHalf = kCell / 2;
// HangOnWalls and Trim compare with kTall to find walls that can carry lamps and stones, so the
// other two heights must stay below it.
constexpr float kTall = 5, kLow = 0.8f, kBetween = 2;  // low walls lie between the camera and the floor
constexpr int kRockDeep = 3;                           // cells; beyond them there is only darkness
// Ground, PitEdges, Rock and the pit lamps share this depth; rock reaches down to it so that no
// gap opens beside a pit.
constexpr float kPitDeep = 0.7f;
constexpr float kLampReach = 14;
constexpr float kDim = 0.25f;  // how much darker it is where no lamp reaches

// A repeatable number from 0 to 1 for a cell. Different salts keep decisions about the same cell
// apart.
float Hash(int x, int z, int salt) {
  const float wave = std::sin(static_cast<float>(x * 127 + z * 311 + salt * 71)) * 43758.5f;
  return wave - std::floor(wave);
}

// The corners run along +z first and then +x, so the face's normal points up.
Shape Slab(const glm::vec3& low, float size) {
  Shape slab;
  slab.AddQuad(low, low + glm::vec3(0, 0, size), low + glm::vec3(size, 0, size), low + glm::vec3(size, 0, 0));
  return slab;
}

// The way on: an arch full of light.
Shape Gate(const DungeonLook& look) {
  return Box({6, 0.25f, 2.6f}).Paint(look.coping) +
         Box({5, 0.5f, 1.8f}).Move({0, 0, 0.3f}).Paint(look.coping.Lighter(0.1f)) +
         Box({0.9f, 4.6f, 1}).Move({-2.2f, 0, 0.4f}).Mirrored().Paint(look.wall.Lighter(0.25f)) +
         Box({5.8f, 0.8f, 1.2f}).Move({0, 4.5f, 0.4f}).Paint(look.coping) +
         Cone(0.5f, 1.1f, 4).Move({0, 5.3f, 0.4f}).Paint(look.metal) +
         Box({3.5f, 4, 0.15f}).Move({0, 0.5f, 0.5f}).Paint(look.light.Lighter(0.35f)).Glow(1) +
         Box({2.3f, 3, 0.1f}).Move({0, 0.6f, 0.38f}).Paint(colours::White).Glow(1);
}

// Gives Gate the signature that Put expects; the gate has no variants.
Shape GateOf(const DungeonLook& look, int) { return Gate(look); }

Shape ArrivalRing(const DungeonLook& look, int) {
  return Ring(3.9f, 0.16f, 20).Paint(look.light).Glow(0.8f) +
         Ring(3.3f, 0.08f, 20).Paint(look.light.Lighter(0.3f)).Glow(0.8f);
}

}  // namespace

// The gate stands 1 behind the exit, so its lamp shines in front of it. The arrival ring glows but
// adds no lamp, so it doesn't brighten the floor.
DungeonRoom::DungeonRoom(const GroundPlan& plan, const DungeonLook& look) : plan_(plan), look_(look) {
  HangOnWalls();
  FillCells();
  Put(GateOf, plan.exit + glm::vec3(0, 0, 1));
  Light(plan.exit + glm::vec3(0, 2.5f, 0), look.light.Lighter(0.3f), 13, false);
  Put(ArrivalRing, plan.entry);
}

// The variant, 0 to 59, is derived from the position, so a piece keeps its form when others are
// added.
void DungeonRoom::Put(DungeonLook::Piece piece, const glm::vec3& at, float turn) {
  things_.push_back(
      {piece, at, turn, static_cast<int>(Hash(static_cast<int>(at.x), static_cast<int>(at.z), 5) * 60)});
}

void DungeonRoom::Light(const glm::vec3& at, Colour light, float reach, bool hasFlame) {
  lamps_.push_back({at, light, reach, hasFlame});
}

// Lamps and ornaments take turns on the walls that look to the camera; at the sides there are lamps alone.
void DungeonRoom::HangOnWalls() {
  for (int z = 0; z <= plan_.Depth(); ++z)
    for (int x = -1; x <= plan_.Width(); ++x) {
      if (plan_.IsOpen(x, z)) continue;
      const glm::vec3 middle = plan_.Middle(x, z);
      // Floor in front and rock behind make WallHeight return kTall, so this branch needs no
      // height check.
      if (plan_.IsOpen(x, z - 1) && !plan_.IsOpen(x, z + 1)) {
        const glm::vec3 foot = middle - glm::vec3(0, 0, kHalf);
        // The 60 keeps the remainder positive at x = -1: 59 % 2 is 1, but -1 % 2 is -1.
        if ((x + 60) % 2 == 1) {
          Put(look_.lamp, foot);
          Light(foot + glm::vec3(0, 2.8f, -0.8f), look_.light, kLampReach);
        } else if (Hash(x, z, 1) < 0.85f) {
          Put(look_.hanging, foot);
        }
      } else if ((z + 60) % 3 == 0) {
        for (const int side : {-1, 1}) {
          if (!plan_.IsOpen(x + side, z) || WallHeight(x, z) < kTall) continue;
          const glm::vec3 foot = middle - glm::vec3(static_cast<float>(side) * kHalf, 0, 0);
          Put(look_.lamp, foot, static_cast<float>(side) * 90);
          Light(foot + glm::vec3(static_cast<float>(-side) * 0.8f, 2.8f, 0), look_.light, kLampReach);
        }
      }
    }
}

int DungeonRoom::RockAround(int x, int z) const {
  return !plan_.IsOpen(x - 1, z) + !plan_.IsOpen(x + 1, z) + !plan_.IsOpen(x, z - 1) +
         !plan_.IsOpen(x, z + 1);
}

void DungeonRoom::FillCells() {
  for (int z = 0; z < plan_.Depth(); ++z)
    for (int x = 0; x < plan_.Width(); ++x) {
      const glm::vec3 middle = plan_.Middle(x, z);
      switch (plan_.At(x, z)) {
        case 'o':
          Put(look_.pillar, middle);
          Light(middle + glm::vec3(0, 3, -1), look_.light, 9, false);
          break;
        case 's':
          Put(look_.feature, middle);
          Light(middle + glm::vec3(0, 2, -1), look_.light, 7, false);
          break;
        case '~':
          // Without the check, a look with no shine would add lamps of reach 0, and Lit divides by
          // the reach.
          if (look_.shine > 0) Light(middle - glm::vec3(0, kPitDeep, 0), look_.pit, 8 * look_.shine, false);
          break;
        case '.':
          // Small things gather in the corners, out of everybody's way, and a few lie about.
          if (Hash(x, z, 2) > (RockAround(x, z) < 2 ? 0.13f : 0.85f)) break;
          // The draw has its own salt: with that of the test above, open cells would pass with at
          // most 0.13 and get the first piece each time. The factor 2.99 keeps the index at 2 or
          // less. The offsets lead away from open neighbours, towards the rock.
          Put(look_.clutter[static_cast<size_t>(Hash(x, z, 3) * 2.99f)],
              middle +
                  glm::vec3(plan_.IsOpen(x + 1, z) ? 1.7f : -1.7f, 0, plan_.IsOpen(x, z + 1) ? -1.5f : 1.6f));
          break;
        default:
          break;
      }
    }
}

// Warm near a lamp, and dim between them.
Colour DungeonRoom::Lit(Colour paint, const glm::vec3& at) const {
  glm::vec3 light(0);
  float sum = 0;
  for (const Lamp& lamp : lamps_) {
    const glm::vec3 way = lamp.at - at;
    // The weight falls smoothly to 0 at the reach: halfway it is 0.75, squared 0.56.
    const float near = 1 - glm::dot(way, way) / (lamp.reach * lamp.reach);
    if (near <= 0) continue;
    light += glm::vec3(lamp.light.ToVec4()) * near * near;
    sum += near * near;
  }
  // Also guards the division below. Dividing by the sum averages the lamps' colours, so
  // overlapping lamps blend in hue, and the capped share alone sets the strength.
  if (sum == 0) return paint.Darker(kDim);
  light /= sum;
  const float share = std::min(sum, 1.0f);
  return paint.Darker(kDim * (1 - share))
      .Mix(Colour(light.x, light.y, light.z, 1), 0.26f * share)
      .WithAlpha(1 - 0.4f * share);
}

Colour DungeonRoom::FloorAt(const glm::vec3& at) const {
  constexpr float kSlab = kCell / 3;
  // The 300 keeps the indices positive, since x / 5 rounds towards 0 and would make a patch of
  // double width there. The 0.01 absorbs rounding at slab borders: 2.9999 becomes 303, not 302.
  const int x = static_cast<int>(std::floor(at.x / kSlab + 300.01f)),
            z = static_cast<int>(std::floor(at.z / kSlab + 300.01f));
  const Colour slab = (x + z) % 2 ? look_.floor : look_.floor2;
  switch (look_.paving) {
    case Paving::Slabs:
      return Hash(x, z, 8) < 0.08f ? slab.Darker(0.12f) : slab;
    case Paving::Carpet: {
      const float aside = std::abs(at.x - plan_.entry.x);
      return aside < 2.8f ? look_.cloth : aside < 3.7f ? look_.metal.Darker(0.2f) : slab;
    }
    case Paving::Rings: {
      const float out = glm::length(glm::vec2(at.x - plan_.entry.x, at.z - plan_.entry.z));
      const bool isSpoke = std::abs(at.x - plan_.entry.x) < 1 || std::abs(at.z - plan_.entry.z) < 1;
      // Bands 1.8 wide start at distances 0, 13, 26 and so on, and are tested first, so they run
      // across the spokes.
      return std::fmod(out, 13.0f) < 1.8f ? look_.metal.Darker(0.15f)
             : isSpoke                    ? look_.coping.Darker(0.1f)
                                          : slab;
    }
    default:
      return look_.floor.Mix(look_.floor2, Hash(x, z, 8)).Mix(look_.wall, 0.3f * Hash(x / 5, z / 4, 9));
  }
}

Shape DungeonRoom::Ground() const {
  constexpr int kSlabs = 3;
  constexpr float kSize = kCell / kSlabs;
  Shape ground, pits;
  for (int z = 0; z < plan_.Depth(); ++z)
    for (int x = 0; x < plan_.Width(); ++x) {
      if (!plan_.IsOpen(x, z)) continue;
      const bool isPit = plan_.At(x, z) == '~';
      const glm::vec3 corner = plan_.Middle(x, z) - glm::vec3(kHalf, 0, kHalf);
      if (isPit) {
        pits += Terrain({corner.x, corner.z}, {corner.x + kCell, corner.z + kCell}, kSlabs,
                        [](float, float) { return -kPitDeep; });
        // Skips PitEdges too: the edge belongs to the dry cell, so none appears between two pits.
        continue;
      }
      for (int i = 0; i < kSlabs * kSlabs; ++i) {
        const glm::vec3 low = corner + glm::vec3(i % kSlabs, 0, i / kSlabs) * kSize;
        const glm::vec3 middle = low + glm::vec3(kSize / 2, 0, kSize / 2);
        ground += Slab(low, kSize).Paint(Lit(FloorAt(middle), middle));
      }
      ground += PitEdges(x, z);
    }
  return ground + pits.Paint(look_.pit).Speckle(0.09f).Glow(look_.shine * 0.8f);
}

// What the camera sees of a pit's depth.
Shape DungeonRoom::PitEdges(int x, int z) const {
  constexpr glm::vec3 kEdge{kCell, kPitDeep + 0.05f, 0.12f};
  // Lowered by its full height, an edge ends at floor level and reaches 0.05 below the pit's
  // bottom.
  const glm::vec3 middle = plan_.Middle(x, z) - glm::vec3(0, kEdge.y, 0);
  Shape edges;
  if (plan_.At(x, z - 1) == '~') edges += Box(kEdge).Move(middle - glm::vec3(0, 0, kHalf));
  if (plan_.At(x, z + 1) == '~') edges += Box(kEdge).Move(middle + glm::vec3(0, 0, kHalf));
  if (plan_.At(x - 1, z) == '~') edges += Box(kEdge).Turn({0, 90, 0}).Move(middle + glm::vec3(kHalf, 0, 0));
  if (plan_.At(x + 1, z) == '~') edges += Box(kEdge).Turn({0, 90, 0}).Move(middle - glm::vec3(kHalf, 0, 0));
  return edges.Paint(look_.coping);
}

float DungeonRoom::WallHeight(int x, int z) const {
  // The nearest floor decides, and at equal distance the straight neighbours go before the
  // slanting ones. Floor behind the cell makes it low, so that it doesn't hide that floor; floor
  // in front or beside makes it tall. If no probed cell is open, the height is 0.
  for (int far = 1; far <= kRockDeep; ++far) {
    const bool before = plan_.IsOpen(x, z - far), behind = plan_.IsOpen(x, z + far);
    if (before && behind) return kBetween;
    if (behind) return kLow;
    if (before) return kTall;
    if (plan_.IsOpen(x - far, z) || plan_.IsOpen(x + far, z)) return kTall;
    for (int aside = -far; aside <= far; ++aside) {
      if (plan_.IsOpen(x + aside, z + far)) return kLow;
      if (plan_.IsOpen(x + aside, z - far)) return kTall;
    }
  }
  return 0;
}

// How many cells of rock part this one from the nearest floor.
int DungeonRoom::RockDeep(int x, int z) const {
  // Distance counts in squares: floor at dx = 2, dz = 1 is 2 away. The result kRockDeep + 1 tells
  // Masonry to leave the cell out.
  for (int far = 1; far <= kRockDeep; ++far)
    for (int dx = -far; dx <= far; ++dx)
      for (int dz = -far; dz <= far; ++dz)
        if (plan_.IsOpen(x + dx, z + dz)) return far;
  return kRockDeep + 1;
}

// A face is lit as a whole: its triangles don't show.
Shape DungeonRoom::Rock(int x, int z) const {
  const bool isSandy = look_.paving == Paving::Sand;
  const glm::vec3 middle = plan_.Middle(x, z);
  const float height = WallHeight(x, z) + (isSandy ? 1.3f * Hash(x, z, 6) : 0);
  const Colour top =
      (isSandy ? look_.floor : look_.wall).Darker(0.12f + 0.26f * static_cast<float>(RockDeep(x, z) - 1));
  const float tall = height + kPitDeep;  // down to the bottom of the pits
  Shape rock = isSandy ? Block({kCell + 0.9f, tall, kCell + 0.9f}, 0.8f) : Box({kCell, tall, kCell});
  return rock
      .PaintBy([&](const glm::vec3&, const glm::vec3& normal) {
        // The normal names the neighbour that a face looks at. An underside rounds to the cell
        // itself, which is rock, and so counts as unseen.
        const bool isSeen = plan_.IsOpen(x - static_cast<int>(std::round(normal.x)),
                                         z + static_cast<int>(std::round(normal.z)));
        if (normal.y > 0.3f || !isSeen) return top;
        return Lit(look_.wall, middle + normal * (kHalf + 0.3f) + glm::vec3(0, 2, 0));
      })
      .Move(middle - glm::vec3(0, kPitDeep, 0));
}

// Coping, a plinth and a few proud stones where a wall meets the floor.
Shape DungeonRoom::Trim(int x, int z) const {
  struct Side {
    int x, z;
    float turn;
  };
  constexpr Side kSides[] = {{0, -1, 0}, {0, 1, 180}, {1, 0, 90}, {-1, 0, -90}};
  const float height = WallHeight(x, z);
  Shape trim;
  for (const Side& side : kSides) {
    if (!plan_.IsOpen(x + side.x, z + side.z)) continue;
    const glm::vec3 front =
        plan_.Middle(x, z) -
        glm::vec3(static_cast<float>(side.x), 0, -static_cast<float>(side.z)) * (kHalf + 0.5f);
    const Colour stone = Lit(look_.wall, front + glm::vec3(0, 2, 0));
    Shape edge = Box({kCell + 0.3f, 0.4f, 0.7f})
                     .Move({0, height - 0.32f, 0.2f})
                     .Paint(Lit(look_.coping, front + glm::vec3(0, 3, 0)));
    if (height >= kTall) {
      edge += Box({kCell + 0.2f, 0.55f, 0.5f}).Paint(stone.Lighter(0.1f));
      for (int i = 0; i < 5; ++i)
        edge += Box({0.9f + 0.5f * Hash(x, i, 11), 0.45f, 0.2f})
                    .Move({(Hash(x, z, i + 12) - 0.5f) * 4, 0.9f + 0.72f * static_cast<float>(i), 0})
                    .Paint(Hash(z, i, 13) > 0.5f ? stone.Lighter(0.08f) : stone.Darker(0.1f));
    }
    // The edge is built for the -z side; moving it out before the turn swings it round the cell's
    // middle to its own side.
    trim += edge.Move({0, 0, -kHalf}).Turn({0, side.turn, 0}).Move(plan_.Middle(x, z));
  }
  return trim;
}

Shape DungeonRoom::Masonry() const {
  Shape walls;
  for (int z = -kRockDeep; z < plan_.Depth() + kRockDeep; ++z)
    for (int x = -kRockDeep; x < plan_.Width() + kRockDeep; ++x) {
      if (plan_.IsOpen(x, z) || RockDeep(x, z) > kRockDeep) continue;
      walls += Rock(x, z);
      if (look_.paving != Paving::Sand) walls += Trim(x, z);
    }
  return walls;
}

Shape DungeonRoom::Things() const {
  Shape things;
  // The turn comes before the move, so a piece turns about its own origin and not the room's.
  for (const Placed& thing : things_)
    things += thing.piece(look_, thing.kind).Turn({0, thing.turn, 0}).Move(thing.at);
  return things;
}

}  // namespace content
