// Builds a land: its ground from a few colours and a landform, and the props on it.
#pragma once

#include "content/lands/Lands.h"
#include "content/lands/Things.h"
#include "content/valley/Weather.h"

namespace content {

// The enemy buildings on the land of this stage.
std::vector<PlacedEnemyBuilding> EnemyBuildingsOf(drask::StageId stage);

void BuildConquestLand(engine::Object& land, int stage);
void BuildRaidLand(engine::Object& land, int raid);
void BuildEventLand(engine::Object& land, int event);
void BuildSiegeLand(engine::Object& land, int siege);

// The shape of the land beyond the flat ground.
enum class Landform : uint8_t { Hills, Plain, Cliffs, Sea };

// Lands with the same style share the meshes of their ground, which are named after the style.
struct LandStyle {
  const char* name;
  engine::Colour ground, patches, path, highGround, rock;  // `path`: where the army marches
  Landform landform = Landform::Hills;
  engine::Daylight light;
  Weather weather = Weather::Clear;
};

struct Zone {
  glm::vec2 from, to;  // x and z
};
constexpr Zone kWestZone{{-44, -30}, {-24, 152}},  // beside the field; the camera sees it behind the field
    kFarWestZone{{-96, -50}, {-46, 190}},          // still farther away
    kFieldZone{{-21, -18}, {21, 138}},
    kEastZone{{23, -30}, {34, 145}},    // between the camera and the field: for low props only
    kNorthZone{{-34, 146}, {34, 172}};  // beyond the field's northern end

class Landscape {
 public:
  // `style` has to live as long as the program.
  Landscape(engine::Object& land, drask::StageId stage, const LandStyle& style);

  // `yaw` is in degrees.
  engine::Object& Put(const Prop& prop, glm::vec2 position, float yaw = 0, float size = 1, int variant = 0);
  // Puts up to `count` props at random free positions in the zone.
  void Scatter(std::initializer_list<const Prop*> props, int count, const Zone& zone, float size = 1);
  void PutRow(const Prop& prop, glm::vec2 from, glm::vec2 to, int count, float yaw = 0, float size = 1);
  // A road along the field that winds around `x`.
  void AddRoad(float x, float width, engine::Colour colour);
  void AddSmoke(glm::vec3 position, engine::Colour colour, float size);
  // The x position at which the flat ground ends in the west.
  float FlatGroundWestEdgeAt(float z) const;

 private:
  bool IsFree(glm::vec2 position, float radius) const;
  bool WouldOverhangCliff(glm::vec2 position, float radius) const;

  const LandStyle& style_;
  engine::Object& root_;
  struct OccupiedCircle {
    glm::vec2 position;
    float radius;
  };
  std::vector<OccupiedCircle> occupied_;
  int seed_ = 0;
};

}  // namespace content
