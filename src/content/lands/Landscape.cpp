#include "content/lands/Landscape.h"

#include "content/valley/Terrain.h"
#include "content/valley/Ways.h"
#include "game/ui/CameraViews.h"

namespace content {
namespace {

using namespace engine;

constexpr float kSeaLevel = -0.9f;
constexpr Zone kWholeLand{{-112, -70}, {56, 206}};

float GroundBumps(float x, float z) {
  return std::sin(x * 0.09f + 1) * std::cos(z * 0.07f) + std::sin(x * 0.031f + z * 0.043f);
}

float FlatGroundWestEdge(float z) { return -27 + 3 * std::sin(z * 0.09f) + 2 * std::sin(z * 0.23f); }

float HeightOf(Landform landform, float x, float z) {
  const float westEdge = FlatGroundWestEdge(z);
  const float distanceToFlatGround = std::max({westEdge - x, (z - 156) * 0.8f, (-38 - z) * 0.8f, 0.0f});
  if (distanceToFlatGround == 0) return 0;
  switch (landform) {
    case Landform::Hills:
      return (distanceToFlatGround * distanceToFlatGround / (distanceToFlatGround + 34)) * 0.42f +
             GroundBumps(x, z) * std::min(distanceToFlatGround * 0.09f, 2.4f);
    case Landform::Plain:
      return GroundBumps(x, z) * std::min(distanceToFlatGround * 0.03f, 1.1f) +
             std::max(distanceToFlatGround - 46, 0.0f) * 0.16f;
    case Landform::Cliffs:
      return glm::smoothstep(15.0f, 21.0f, distanceToFlatGround) * 13 +
             glm::smoothstep(32.0f, 40.0f, distanceToFlatGround + 3 * GroundBumps(z, x)) * 12 +
             GroundBumps(x, z) * std::min(distanceToFlatGround * 0.08f, 1.6f);
    case Landform::Sea:
      return x < westEdge ? std::max(kSeaLevel, 0.11f * (x - westEdge)) : 0.08f * distanceToFlatGround;
  }
  return 0;
}

Colour WaterColour(float shoreDistance, float grain) {
  constexpr Colour kFoam(0xe4f6f4), kShallow(0x58bcc4), kDeep(0x2a7fa8);
  if (shoreDistance < 1.6f) return kFoam;
  return kShallow.Mix(kDeep, std::min(shoreDistance / 36, 1.0f))
      .Lighter(grain > 0.93f ? 0.35f : grain * 0.07f);
}

Colour GroundColour(const LandStyle& style, glm::vec3 position, glm::vec3 normal) {
  const float grain = SeededRandom(static_cast<int>(position.x * 7) * 977 + static_cast<int>(position.z * 7));
  if (style.landform == Landform::Sea && position.y < kSeaLevel + 0.03f) {
    // The shore is where the beach, which falls by 0.11 per unit, reaches the sea level.
    return WaterColour(FlatGroundWestEdge(position.z) - position.x + kSeaLevel / 0.11f, grain);
  }
  const float patch =
      std::sin(position.x * 0.15f + 1) * std::sin(position.z * 0.12f + position.x * 0.06f) * 0.5f + 0.5f;
  Colour colour =
      style.ground.Mix(style.patches, std::clamp(patch * 0.85f + grain * 0.3f - 0.1f, 0.0f, 1.0f));
  const float pathFraction =
      1.1f - std::abs(position.x + 4 * std::sin(position.z * 0.06f)) / 15 + (patch - 0.5f) * 0.8f;
  if (position.y < 0.2f)
    colour = colour.Mix(style.path, std::clamp(pathFraction + grain * 0.2f, 0.0f, 0.85f));
  colour = colour.Mix(style.highGround, std::clamp(position.y * 0.12f, 0.0f, 0.9f));
  return normal.y < 0.78f ? style.rock.Mix(colour, 0.25f) : colour;
}

// What is seen at the horizon: mountains in the haze, or the open sea.
Shape Horizon(const LandStyle& style) {
  Shape mountains;
  if (style.landform == Landform::Sea) {
    constexpr glm::vec2 kFieldMiddle{0, 60};
    constexpr float kHazeFrom = 210, kHazeTo = 380;
    return Terrain({-460, -320}, {60, 460}, 40, [](float, float) { return kSeaLevel - 0.5f; })
        .PaintBy([&](glm::vec3 position, glm::vec3) {
          const float distance = glm::distance(glm::vec2(position.x, position.z), kFieldMiddle);
          return WaterColour(std::max(FlatGroundWestEdge(position.z) - position.x, 2.0f), 0.5f)
              .Mix(style.light.horizon,
                   std::clamp((distance - kHazeFrom) / (kHazeTo - kHazeFrom), 0.0f, 1.0f));
        })
        .VaryBrightness(0.03f);
  }
  for (int i = 0; i < 17; ++i) {
    const float z = -80 + static_cast<float>(i) * 24, height = 20 + 26 * SeededRandom(i + 80),
                radius = height * (0.75f + 0.4f * SeededRandom(i + 120));
    mountains +=
        (Cylinder(radius, height * 0.7f, 7, 0.34f).Paint(style.rock) +
         Cone(radius * 0.34f, height * 0.3f, 7).Move({0, height * 0.7f, 0}).Paint(style.rock.Lighter(0.35f)))
            .Turn({0, SeededRandom(i + 7) * 90, 0})
            .VaryBrightness(0.05f)
            .Move(
                {-134 - 26 * SeededRandom(i + 40) + std::max(z - 170, 0.0f) * 0.9f, -4, std::min(z, 236.0f)});
  }
  return mountains;
}

Shape GroundShape(const LandStyle& style) {
  constexpr int kCells = 68;
  return Terrain(kWholeLand.from, kWholeLand.to, kCells,
                 [&](float x, float z) { return HeightOf(style.landform, x, z); })
      .PaintBy([&](glm::vec3 position, glm::vec3 normal) { return GroundColour(style, position, normal); })
      .VaryBrightness(0.025f);
}

// Gives the main camera the land's light while the land is active.
class LandLight : public Component {
 public:
  explicit LandLight(const Daylight& light) : light_(light) {}
  void OnEnable() override { SetLight(light_); }
  void OnDisable() override { SetLight({}); }

 private:
  static void SetLight(const std::optional<Daylight>& light) {
    if (Camera* camera = drask::CameraViews::Instance().MainCamera) camera->sceneLightOverride = light;
  }
  const Daylight& light_;
};

const ParticleEffect& SmokeOf(Colour colour) {
  static std::map<uint32_t, ParticleEffect> smokes;
  const uint32_t key = colour.r << 16 | colour.g << 8 | colour.b;
  return smokes
      .try_emplace(key, ParticleEffect{"land smoke",
                                       {{.shape = ParticleShape::Puff,
                                         .from = colour.WithAlpha(0.34f),
                                         .to = colour.WithAlpha(0),
                                         .sizeFrom = 0.8f,
                                         .sizeTo = 3,
                                         .rate = 1.8f,
                                         .emitSeconds = 0,  // runs until it is stopped
                                         .life = 7,
                                         .speed = 0.9f,
                                         .spread = 16,
                                         .acceleration = {0.1f, 0.07f, 0.05f},
                                         .radius = 0.5f,
                                         .isAdditive = false}}})
      .first->second;
}

}  // namespace

Landscape::Landscape(Object& land, drask::StageId stage, const LandStyle& style)
    : style_(style), root_(land) {
  constexpr float kBuildingRadius = 4;
  for (const PlacedEnemyBuilding& building : EnemyBuildingsOf(stage))
    occupied_.push_back({{building.position.x, building.position.z}, kBuildingRadius});
  land.Add<LandLight>(style.light);
  const auto add = [&](const char* part, Shape (*shape)(const LandStyle&)) {
    root_.AddChild(part).Add<Model>(MeshLibrary::Declare(fmt::format("{} {}", style.name, part),
                                                         [&style, shape] { return shape(style); }));
  };
  add("ground", GroundShape);
  add("horizon", Horizon);
  if (style.weather == Weather::Clear) return;
  constexpr float kWeatherSpacing = 42;
  constexpr float kBattlefieldEndZ = 140;
  for (float z = 0; z < kBattlefieldEndZ; z += kWeatherSpacing) {
    Object& weather = root_.AddChild("Weather");
    weather.SetLocalPosition({0, 0, z});
    weather.Add<Particles>(EffectOf(style.weather)).objectMoves = false;
  }
}

bool Landscape::IsFree(glm::vec2 position, float radius) const {
  return std::ranges::none_of(occupied_, [&](const OccupiedCircle& other) {
    return glm::distance(other.position, position) < other.radius + radius;
  });
}

// Whether a prop of this radius would stick out over a cliff.
bool Landscape::WouldOverhangCliff(glm::vec2 position, float radius) const {
  constexpr float kSlope = 0.6f;
  constexpr glm::vec2 kDirections[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};
  const float height = HeightOf(style_.landform, position.x, position.y);
  return std::ranges::any_of(kDirections, [&](glm::vec2 direction) {
    const glm::vec2 edge = position + direction * radius;
    return height - HeightOf(style_.landform, edge.x, edge.y) > kSlope * radius;
  });
}

Object& Landscape::Put(const Prop& prop, glm::vec2 position, float yaw, float size, int variant) {
  Object& object = root_.AddChild(prop.name);
  object.SetLocalPosition(
      {position.x, HeightOf(style_.landform, position.x, position.y) - 0.04f, position.y});
  object.SetLocalRotation(glm::angleAxis(glm::radians(yaw), glm::vec3(0, 1, 0)));
  object.SetLocalScale(size);
  variant %= prop.variants;
  auto& model = object.Add<Model>(MeshLibrary::Declare(fmt::format("{} {}", prop.name, variant),
                                                       [&prop, variant] { return prop.shape(variant); }));
  if (prop.isRock) model.appearance.tint = style_.rock.Mix(style_.highGround, 0.25f).Lighter(0.2f);
  if (prop.addDetails) prop.addDetails(object);
  occupied_.push_back({position, prop.radius * size});
  return object;
}

void Landscape::Scatter(std::initializer_list<const Prop*> props, int count, const Zone& zone, float size) {
  for (int i = 0; i < count; ++i) {
    const int seed = ++seed_ * 6;
    const Prop& prop = **(props.begin() + static_cast<size_t>(i) % props.size());
    const glm::vec2 position =
        glm::mix(zone.from, zone.to, glm::vec2(SeededRandom(seed), SeededRandom(seed + 1)));
    const float scale = size * (0.8f + 0.5f * SeededRandom(seed + 2));
    if (!IsFree(position, prop.radius * scale)) continue;
    const float height = HeightOf(style_.landform, position.x, position.y);
    const bool isSteep = std::abs(HeightOf(style_.landform, position.x - 2, position.y) - height) > 1.3f;
    if (isSteep || height < kSeaLevel / 2 || WouldOverhangCliff(position, prop.radius * scale)) continue;
    Put(prop, position, 360 * SeededRandom(seed + 3), scale, seed / 6);
  }
}

void Landscape::PutRow(const Prop& prop, glm::vec2 from, glm::vec2 to, int count, float yaw, float size) {
  for (int i = 0; i < count; ++i)
    Put(prop, glm::mix(from, to, static_cast<float>(i) / static_cast<float>(std::max(count - 1, 1))), yaw,
        size, i);
}

void Landscape::AddRoad(float x, float width, Colour colour) {
  Object& road = root_.AddChild("road");
  road.SetLocalPosition({x, 0, 0});
  road.Add<Model>(MeshLibrary::Declare(fmt::format("{} road {}", style_.name, width), [width, colour] {
    std::vector<glm::vec2> path;
    for (float z = -36; z < 156; z += 4) path.push_back({2.5f * std::sin(z * 0.05f), z});
    return Road(path, width, colour, /*seed=*/3, /*fadeLength=*/14);
  }));
}

void Landscape::AddSmoke(glm::vec3 position, Colour colour, float size) {
  Object& smoke = root_.AddChild("Smoke");
  smoke.SetLocalPosition(position);
  smoke.SetLocalScale(size);
  smoke.Add<Particles>(SmokeOf(colour)).objectMoves = false;
}

float Landscape::FlatGroundWestEdgeAt(float z) const { return FlatGroundWestEdge(z); }

}  // namespace content
