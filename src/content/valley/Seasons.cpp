#include "content/valley/Seasons.h"

#include "engine/look/MeshMaker.h"

namespace content {

using namespace engine;

Shape InSeason(Shape shape, Season season, int colourVariant) {
  constexpr Colour kBlossom[] = {Colour(0xf6c6d2), Colour(0x8fc252), Colour(0xd3e07c)};
  constexpr Colour kLeaves[] = {Colour(0xe09a35), Colour(0xc85a30), Colour(0xe3bd45)};
  constexpr Colour kBareColour(0x93856c);
  if (season == Season::Summer) return shape;
  const Colour seasonColour = season == Season::Spring   ? kBlossom[colourVariant % std::size(kBlossom)]
                              : season == Season::Autumn ? kLeaves[colourVariant % std::size(kLeaves)]
                                                         : kBareColour;
  return shape.Repaint([&](Colour colour) {
    const bool isGreen = colour.g > colour.r && colour.g > colour.b + 12;
    if (!isGreen) return colour;
    const float lightness = (colour.g - 150) / 160.0f;  // keeps the shape's shades
    const Colour leaf = lightness > 0 ? seasonColour.Lighter(lightness) : seasonColour.Darker(-lightness);
    return colour.Mix(leaf, 0.9f);
  });
}

void Seasons::Add(Object& target, const std::string& name, const ShapeMaker& makeShape) {
  constexpr const char* kNames[kSeasons] = {"spring", "summer", "autumn", "winter"};
  SeasonalModel seasonal;
  for (int i = 0; i < kSeasons; ++i)
    seasonal.meshes[i] = MeshLibrary::Declare(fmt::format("{} in {}", name, kNames[i]),
                                              [makeShape, i] { return makeShape(static_cast<Season>(i)); });
  seasonal.model = &target.Add<Model>(seasonal.meshes[0]);
  models_.push_back(seasonal);
}

void Seasons::ChangeTo(Season season) {
  const auto index = static_cast<size_t>(season);
  std::vector<MeshId> nextMeshes;
  for (const SeasonalModel& seasonal : models_) {
    seasonal.model->mesh = seasonal.meshes[index];
    nextMeshes.push_back(seasonal.meshes[(index + 1) % kSeasons]);
  }
  MeshMaker::Instance()->Make(nextMeshes);  // long before the next season needs them
}

}  // namespace content
