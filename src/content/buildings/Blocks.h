// What castles, towers and the town are built from: walls, roofs, flags, houses, and the plants around them.
// Every piece stands on the ground, centred, with its front towards +z.
#pragma once

#include "engine/look/Shape.h"

namespace content {

using engine::Colour;
using engine::Shape;

// The colours of a building. The cap stones are the top row of a wall; `trim` is for small ornaments.
struct Style {
  Colour stone{0xcfc3a8}, capStones{0xe6dcc2}, roof{0xb5482f}, timber{0x6b4a30}, plaster{0xf0e2c2},
      trim{0xe3ae3f}, flag{0xc93a34};
};

Shape Wall(const Style& style, float length, float height, float depth = 1.2f);  // with battlements
Shape RoundTower(const Style& style, float radius, float height, bool hasRoof = true);
Shape SquareTower(const Style& style, float width, float height, bool hasRoof = true);
Shape GateHouse(const Style& style, float width, float height);     // with an open passage
Shape GateDoor(const Style& style, float width, float height);      // one of two, hinge at x = 0
Shape MainBuilding(const Style& style, float width, float height);  // of a castle
Shape House(const Style& style, glm::vec3 size, int seed = 0);
Shape Flag(const Style& style, float height);
Shape WindowPane(const Style& style, float width, float height);  // on a wall that faces +z
Shape Door(const Style& style, float width, float height);  // for a wall that faces +z; with frame and step
Shape Lamp(const Style& style);                             // to hang, or to put on a post
Shape Stairs(const Style& style, float width, float height, int steps);
Shape Palisade(const Style& style, float length, float height);
Shape TentDoor(Colour cloth, float height);  // on a tent's wall, which leans back
Shape Crystal(Colour colour, float height);  // its foot lies below the ground

Shape RoundTree(int seed);
Shape Pine(int seed);
Shape Bush(int seed);
Shape Boulder(int seed, float radius);
Shape Grass(int seed);
Shape Barrel();
Shape Crate();
Shape Fence(float length);

}  // namespace content
