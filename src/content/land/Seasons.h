// The land changes its dress with the season: what grows has a look for each, and takes it on the first day.
#pragma once

#include "engine/look/Visible.h"

namespace content {

enum class Season : uint8_t { Spring, Summer, Autumn, Winter };
constexpr int kSeasons = 4;

// A green shape as it looks in a season. `kind` picks among autumn's colours; evergreens stay as they are.
engine::Shape Dressed(engine::Shape shape, Season season, int kind);

class Seasons : public engine::Component {
 public:
  using Recipe = std::function<engine::Shape(Season)>;

  // Things of one name share their meshes.
  void Add(engine::Object& thing, const std::string& name, const Recipe& recipe);
  void Turn(Season season);

 private:
  struct Wardrobe {
    engine::Model* model;
    std::array<engine::MeshId, kSeasons> looks;
  };
  std::vector<Wardrobe> things_;
};

}  // namespace content
