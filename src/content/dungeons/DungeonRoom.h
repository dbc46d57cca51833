// The meshes of a dungeon's level: a ground plan in the style of a look, with everything that stands in it.
#pragma once

#include "content/dungeons/DungeonLooks.h"
#include "content/dungeons/GroundPlan.h"
#include "content/dungeons/RockField.h"

namespace content {

class DungeonRoom {
 public:
  DungeonRoom(const GroundPlan& plan, const DungeonLook& look, bool hasGate);

  engine::Shape Ground() const;
  engine::Shape Masonry() const;
  engine::Shape Things() const;

  // The gate to the next level, with GateAt as the origin: a frame, stairs that lead up into the light, and
  // the shape of both wings, whose origin is the hinge.
  glm::vec3 GateAt() const { return plan_.exit + glm::vec3(0, 0, 1); }
  static constexpr glm::vec3 kLeftHinge{-1.75f, 0.5f, -0.15f};
  engine::Shape GateFrame() const;
  engine::Shape GateStairs() const;
  engine::Shape GateWing() const;

  struct Lamp {
    glm::vec3 at;
    engine::Colour light;
    float reach;
    bool hasFlame = true;
  };
  std::span<const Lamp> Lamps() const { return lamps_; }

 private:
  // What stands at a cell, or on the side of its rock that the camera sees.
  struct Placed {
    DungeonLook::Piece piece;
    glm::vec3 at;
    float turn;
    int kind;
  };

  void HangOnWalls();
  void FillCells();
  void Put(DungeonLook::Piece piece, const glm::vec3& at, float turn = 0);
  void Light(const glm::vec3& at, engine::Colour light, float reach, bool hasFlame = true);
  int RockAround(int x, int z) const;  // how many of the four sides
  engine::Shape Rock(int x, int z) const;
  engine::Shape Walls(int x, int z) const;
  engine::Shape Wall(const glm::vec3& left, const glm::vec3& right, const glm::vec3& out) const;
  float FromBank(int x, int z, glm::vec2 at) const;
  engine::Shape Bank(int x, int z) const;
  engine::Shape Pool(int x, int z) const;
  engine::Shape Rings() const;
  engine::Colour FloorAt(const glm::vec3& at) const;
  engine::Colour Lit(engine::Colour paint, const glm::vec3& at) const;
  engine::Shape LitThing(engine::Shape thing, const glm::vec3& at) const;

  const GroundPlan& plan_;
  const DungeonLook& look_;
  const RockField rock_;
  std::vector<Lamp> lamps_;
  std::vector<Placed> things_;
};

}  // namespace content
