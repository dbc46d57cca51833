// The ground, the brook, fields and many plants have a mesh for each season, and change it on the season's
// first day.
#pragma once

#include "engine/look/Drawable.h"

namespace content {

enum class Season : uint8_t { Spring, Summer, Autumn, Winter };
constexpr int kSeasons = 4;

// Recolours a shape's green parts for a season. `colourVariant` picks among the colours of blossoms and
// autumn leaves.
engine::Shape InSeason(engine::Shape shape, Season season, int colourVariant);

class Seasons : public engine::Component {
 public:
  using ShapeMaker = std::function<engine::Shape(Season)>;

  // Objects that are added with the same `name` share their meshes.
  void Add(engine::Object& target, const std::string& name, const ShapeMaker& makeShape);
  void ChangeTo(Season season);

 private:
  struct SeasonalModel {
    engine::Model* model;
    std::array<engine::MeshId, kSeasons> meshes;
  };
  std::vector<SeasonalModel> models_;
};

}  // namespace content
