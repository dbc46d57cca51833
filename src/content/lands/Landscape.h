// Builds a land: its ground from a few colours and a landform, then the props put or scattered on it.
#pragma once

#include "content/land/Weather.h"
#include "content/lands/Lands.h"
#include "content/lands/Things.h"

namespace content {

std::vector<DraskSite> SitesOf(drask::StageId stage);

void BuildConquestLand(engine::Object& land, int stage);
void BuildRaidLand(engine::Object& land, int raid);
void BuildEventLand(engine::Object& land, int event);
void BuildSiegeLand(engine::Object& land, int level);

// The shape of the land beyond the field's western side.
enum class Landform : uint8_t { Hills, Plain, Cliffs, Sea };

// Lands with the same look share the meshes of their ground, which have its name.
struct LandLook {
  const char* name;
  engine::Colour ground, patches, worn, heights, peaks;  // worn: the army's path; peaks: all rock
  Landform landform = Landform::Hills;
  engine::Daylight light;
  Weather weather = Weather::Clear;
};

struct Zone {
  glm::vec2 from, to;  // x and z
};
// Behind the field in the camera's view, farther back, on the field, in front of it (low props only), and
// beyond its far end.
constexpr Zone kBeside{{-44, -30}, {-24, 152}}, kFar{{-96, -50}, {-46, 190}}, kOnField{{-21, -18}, {21, 138}},
    kInFront{{23, -30}, {34, 145}}, kBehindTheEnd{{-34, 146}, {34, 172}};

class Landscape {
 public:
  // `look` has to live as long as the program.
  Landscape(engine::Object& land, drask::StageId stage, const LandLook& look);

  engine::Object& Put(const Prop& prop, glm::vec2 at, float turn = 0, float size = 1, int kind = 0);
  // Puts `count` things at random free positions in the zone.
  void Scatter(std::initializer_list<const Prop*> props, int count, const Zone& zone, float size = 1);
  void PutRow(const Prop& prop, glm::vec2 from, glm::vec2 to, int count, float turn = 0, float size = 1);
  // A road along the field that winds around `x`.
  void Pave(float x, float width, engine::Colour colour);
  void Smoke(glm::vec3 at, engine::Colour colour, float size);
  // The western edge of the flat ground.
  float EdgeAt(float z) const;

 private:
  bool IsFree(glm::vec2 at, float radius) const;
  bool Overhangs(glm::vec2 at, float radius) const;

  const LandLook& look_;
  engine::Object& root_;
  struct OccupiedCircle {
    glm::vec2 at;
    float radius;
  };
  std::vector<OccupiedCircle> occupied_;
  int seed_ = 0;
};

}  // namespace content
