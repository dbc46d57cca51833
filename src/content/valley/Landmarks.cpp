#include "content/valley/Landmarks.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Portal.h"
#include "content/buildings/Rotator.h"
#include "content/valley/Props.h"
#include "content/valley/Terrain.h"
#include "engine/look/Particles.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kPlaster(0xf0e4c8), kRoof(0xb2533a);

// ---- The mill and the farms

Shape MillTower() {
  Shape mill = Cylinder(2.9f, 1.6f, 8, 0.94f).Paint(kStone).VaryBrightness(0.05f) +
               Cylinder(2.6f, 6.4f, 8, 0.72f).Move({0, 1.6f, 0}).Paint(kPlaster) +
               Cylinder(2.3f, 0.3f, 8).Move({0, 7.8f, 0}).Paint(kTimber) +
               Cone(2.35f, 2.6f, 8).Move({0, 8.1f, 0}).Paint(kRoof).VaryBrightness(0.05f);
  mill += Door({}, 1.3f, 2.1f).Move({0, 0, 2.7f});
  for (float height : {3.4f, 5.4f})  // the walls lean back
    mill += WindowPane({}, 0.7f, 0.95f).Turn({-6, 0, 0}).Move({0, height, 2.62f - height * 0.1f});
  return mill += Cylinder(0.2f, 1.4f, 6).Turn({90, 0, 0}).Move({0, 7.4f, 1.7f}).Paint(kTimber);
}

Shape MillSails() {
  Shape sails;
  for (int i = 0; i < 4; ++i)
    sails += (Box({0.16f, 5.4f, 0.14f}).Paint(kTimber) +
              Box({1.1f, 4, 0.05f}).Move({0.62f, 1.2f, 0}).Paint(Colour(0xfaf3e0)) +
              Box({1.2f, 0.1f, 0.09f}).Move({0.62f, 2.4f, 0}).Paint(kTimber) +
              Box({1.2f, 0.1f, 0.09f}).Move({0.62f, 3.8f, 0}).Paint(kTimber))
                 .Turn({0, 0, i * 90.0f + 20});
  return sails;
}

const ParticleEffect kChimneySmoke{"chimney smoke",
                                   {{.shape = ParticleShape::Puff,
                                     .from = Colour(0xe8e6e0, 0.55f),
                                     .to = Colour(0xf2f2f0, 0),
                                     .sizeFrom = 0.25f,
                                     .sizeTo = 0.9f,
                                     .rate = 1.6f,
                                     .emitSeconds = 0,  // runs until it is stopped
                                     .life = 5,
                                     .speed = 0.7f,
                                     .spread = 14,
                                     .acceleration = {0.12f, 0.05f, 0},
                                     .isAdditive = false}}};

Shape Bridge() {
  constexpr int kPlanks = 11;
  constexpr float kLength = 6.6f;
  Shape bridge;
  for (int i = 0; i < kPlanks; ++i) {
    // The offset from the bridge's middle goes from -1 to 1.
    const float offset = (i + 0.5f) / kPlanks * 2 - 1, rise = 0.75f * (1 - offset * offset);
    bridge += Box({kLength / kPlanks * 0.92f, 0.16f, 2.5f})
                  .Turn({0, 0, -offset * 18})
                  .Move({offset * kLength / 2, 0.1f + rise, 0})
                  .Paint(i % 2 ? kTimber.Lighter(0.16f) : kTimber.Lighter(0.08f));
    if (i % 3 == 2 || i == 0)
      for (float side : {-1.2f, 1.2f})
        bridge += Box({0.15f, 0.95f, 0.15f}).Move({offset * kLength / 2, 0.1f + rise, side}).Paint(kTimber);
  }
  for (float side : {-1.2f, 1.2f})
    for (float half : {-1.0f, 1.0f})
      bridge += Box({kLength / 2, 0.1f, 0.1f})
                    .Turn({0, 0, -half * 9})
                    .Move({half * kLength / 4, 1.25f, side})
                    .Paint(kTimber.Lighter(0.1f));
  return bridge;
}

Shape Lantern() {
  return Box({0.16f, 2.2f, 0.16f}).Paint(kTimber) + Lamp({.roof = kRoof}).Move({0, 2.1f, 0});
}

// ---- Where it all stands

struct Landmark {
  const char* name;
  Shape (*shape)();  // nullptr: the same as in the first row with this name, or the caller adds the model
  glm::vec2 position;
  float yaw = 0, size = 1;  // yaw in degrees
  void (*addDetails)(Object& object) = nullptr;
};

void AddSails(Object& mill) {
  Object& sails = mill.AddChild("Sails");
  sails.SetLocalPosition({0, 7.5f, 3});
  sails.Add<Model>(MeshLibrary::Declare("mill sails", MillSails), /*isMoving=*/true);
  sails.Add<Rotator>(-16.0f);
}

void AddSmoke(Object& house) {
  Object& chimney = house.AddChild("Chimney");
  chimney.SetLocalPosition({0.9f, 5, 0});
  chimney.Add<Particles>(kChimneySmoke);
}

constexpr Landmark kLandmarks[] = {
    {"mill", MillTower, {-46, 9}, 72, 1, AddSails},
    {"mill bridge", Bridge, {-33.8f, 13.4f}, 6},
    {"lantern", Lantern, {-31, 11.9f}},
    {"lantern", nullptr, {-36.8f, 11.7f}},
    {"mill house",
     [] {
       return House({}, {4.4f, 4.6f, 5}, /*seed=*/3);
     },
     {-52, 3},
     50,
     1,
     AddSmoke},
    {"barn",
     [] {
       return House({.roof = Colour(0x9c5a38)}, {6, 5.4f, 8}, /*seed=*/5);
     },
     {-60, 29},
     70},
    {"barn", nullptr, {56, -20}, -60},
    {"hay bale", HayBale, {-47, 26.5f}, 30},
    {"hay bale", nullptr, {-49.6f, 28.6f}, 100},
    {"hay bale", nullptr, {-44.4f, 29}, 10},
    {"hay bale", nullptr, {45, -10}, 30},
    {"hay bale", nullptr, {47.6f, -12}, 80},
    {"hay bale", nullptr, {43, -14}, 140},
    {"field fence", [] { return Fence(13.2f); }, {-50.2f, 19}, 90},
    {"field fence", nullptr, {-44, 33.5f}, 20},
    {"field fence", nullptr, {38.5f, 8}, 90},
    {"field fence", nullptr, {38.5f, 21.6f}, 90},
    {"field fence", nullptr, {38.5f, -6}, 90},
    {"sheep", Sheep, {-41, 20}, 30},
    {"sheep", nullptr, {-43.5f, 21.5f}, 110},
    {"sheep", nullptr, {-40, 24}, 200, 0.9f},
    {"sheep", nullptr, {-45, 18}, 290, 0.75f},
    {"sheep", nullptr, {-42.4f, 26.5f}, 70},
    {"sheep", nullptr, {42, 2}, 20},
    {"sheep", nullptr, {44, 4}, 160, 0.8f},
    {"ruined tower", RuinedTower, {-41, 56}, 20, 1.1f},
    {"ruined tower", nullptr, {40, 50}, 130},
    {"broken cart", BrokenCart, {-32, 41}, 130, 1.2f},
    {"broken cart", nullptr, {36, 33}, 30, 1.2f},
    {"stakes", Stakes, {-34, 51}, 10, 1.2f},
    {"stakes", nullptr, {-39.5f, 47}, -24, 1.2f},
    {"stakes", nullptr, {34, 56}, -10, 1.2f},
    {"stakes", nullptr, {40, 59}, 10, 1.2f},
    {"rift", PortalHorns, {0, 97}, 0, 3.8f, AddPortalLight},
    {"Drask tent", Tent, {-22, 91}, 20, 1.3f},
    {"Drask tent", nullptr, {-31, 85}, 60, 1.5f},
    {"Drask tent", nullptr, {-38, 75}, 100, 1.2f},
    {"Drask tent", nullptr, {21, 92}, -20, 1.3f},
    {"Drask tent", nullptr, {33, 87}, -50, 1.5f},
    {"Drask tent", nullptr, {39, 77}, -90, 1.2f},
    {"Drask banner", DraskBanner, {-13, 88}, 0, 1.3f},
    {"Drask banner", nullptr, {13, 88}, 0, 1.3f},
    {"Drask banner", nullptr, {-34, 66}, 20, 1.2f},
    {"Drask banner", nullptr, {35, 67}, -20, 1.2f},
    {"Drask fire", Fire, {-29, 78}, 0, 1.5f},
    {"Drask fire", nullptr, {31, 79}, 0, 1.5f},
};

// Only places the object: the caller adds its model.
Object& AddLandmark(Object& land, const Landmark& landmark) {
  Object& object = land.AddChild(landmark.name);
  object.SetLocalPosition(
      {landmark.position.x, LandHeight(landmark.position.x, landmark.position.y), landmark.position.y});
  object.SetLocalRotation(glm::angleAxis(glm::radians(landmark.yaw), glm::vec3(0, 1, 0)));
  object.SetLocalScale(landmark.size);
  return object;
}

}  // namespace

void BuildLandmarks(Object& land, Seasons& seasons) {
  for (const Landmark& landmark : kLandmarks) {
    Object& object = AddLandmark(land, landmark);
    object.Add<Model>(MeshLibrary::Declare(landmark.name, landmark.shape));
    if (landmark.addDetails) landmark.addDetails(object);
  }
  for (int i = 0; i < 7; ++i) {
    const float angle = i * 0.9f;
    AddLandmark(land, {"standing stone",
                       nullptr,
                       {-62 + 4 * std::cos(angle), -4 + 4 * std::sin(angle)},
                       -glm::degrees(angle)})
        .Add<Model>(MeshLibrary::Declare(fmt::format("standing stone {}", i % 3),
                                         [i] { return StandingStone(i % 3); }));
  }
  constexpr Landmark kFarmFields[] = {{"wheat", nullptr, {-57, 22}, 6},
                                      {"soil", nullptr, {-66, 8}, -8},
                                      {"wheat", nullptr, {46, 14}, 0},
                                      {"soil", nullptr, {58, 13}, 0},
                                      {"wheat", nullptr, {58, -4}, 0}};
  for (const Landmark& field : kFarmFields) {
    const bool isWheat = std::string_view(field.name) == "wheat";
    seasons.Add(AddLandmark(land, field), field.name,
                [isWheat](Season season) { return FarmField(season, isWheat); });
  }
}

}  // namespace content
