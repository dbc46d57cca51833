// The meshes of a dungeon's level, built from its ground plan in the style of a DungeonStyle, with all props.
#pragma once

#include "content/dungeons/DungeonStyles.h"
#include "content/dungeons/GroundPlan.h"
#include "content/dungeons/RockHeightMap.h"

namespace content {

class DungeonLevelShapes {
 public:
  DungeonLevelShapes(const GroundPlan& plan, const DungeonStyle& style, bool hasGate);

  engine::Shape Ground() const;
  engine::Shape RockAndWalls() const;
  engine::Shape Props() const;

  // The gate at the exit, with GatePosition as the origin: a frame, stairs that lead up into the light, and
  // the shape of each door, whose origin is its hinge.
  glm::vec3 GatePosition() const { return plan_.exit + glm::vec3(0, 0, 1); }
  static constexpr glm::vec3 kLeftHinge{-1.75f, 0.5f, -0.15f};
  engine::Shape GateFrame() const;
  engine::Shape GateStairs() const;
  engine::Shape GateDoor() const;

  struct Lamp {
    glm::vec3 position;
    engine::Colour light;
    float reach;
    bool hasFlame = true;
  };
  std::span<const Lamp> Lamps() const { return lamps_; }

 private:
  // A prop in a cell, or on the side of a rock cell that the camera sees.
  struct PlacedProp {
    DungeonStyle::PropBuilder build;
    glm::vec3 position;
    float yaw;  // degrees
    int variant;
  };

  void AddWallProps();
  void FillCells();
  void AddProp(DungeonStyle::PropBuilder build, const glm::vec3& position, float yaw = 0);
  void AddLamp(const glm::vec3& position, engine::Colour light, float reach, bool hasFlame = true);
  int RockSides(int x, int z) const;  // how many of the cell's four neighbours are rock
  engine::Shape Rock(int x, int z) const;
  engine::Shape Walls(int x, int z) const;
  engine::Shape Wall(const glm::vec3& left, const glm::vec3& right, const glm::vec3& normal) const;
  float DistanceToPitEdge(int x, int z, glm::vec2 position) const;
  engine::Shape PitSlope(int x, int z) const;
  engine::Shape PitLiquid(int x, int z) const;
  engine::Shape MetalRingsAroundEntry() const;  // three wide bands in the floor
  engine::Colour FloorColour(const glm::vec3& position) const;
  engine::Colour Lit(engine::Colour paint, const glm::vec3& position) const;
  engine::Shape LitShape(engine::Shape shape, const glm::vec3& position) const;

  const GroundPlan& plan_;
  const DungeonStyle& style_;
  const RockHeightMap rock_;
  std::vector<Lamp> lamps_;
  std::vector<PlacedProp> props_;
};

}  // namespace content
