#include "content/land/Landmarks.h"

#include "content/buildings/Blocks.h"
#include "content/land/Terrain.h"
#include "engine/look/Particles.h"
#include "engine/object/World.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kTimber(0x7a5635), kStraw(0xe2bd5c), kPlaster(0xf0e4c8), kStone(0xa9a393), kRoof(0xb2533a);
constexpr Colour kCharred(0x3c333d), kHide(0x5b4060), kBone(0xcfc4b0), kRift(0xa45cff);

// ---- The mill and the farms

Shape MillTower() {
  Shape mill = Cylinder(2.9f, 1.6f, 8, 0.94f).Paint(kStone).Speckle(0.05f) +
               Cylinder(2.6f, 6.4f, 8, 0.72f).Move({0, 1.6f, 0}).Paint(kPlaster) +
               Cylinder(2.3f, 0.3f, 8).Move({0, 7.8f, 0}).Paint(kTimber) +
               Cone(2.35f, 2.6f, 8).Move({0, 8.1f, 0}).Paint(kRoof).Speckle(0.05f);
  mill += Box({1.2f, 2.1f, 0.3f}).Move({0, 0, 2.75f}).Paint(kTimber);
  for (float height : {3.6f, 5.8f})
    mill +=
        Box({0.7f, 0.9f, 0.2f}).Move({0, height, 2.62f - height * 0.1f}).Paint(Colour(0xffd77a)).Glow(0.6f);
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

class Sails : public Component {
 public:
  void OnFrame() override {
    constexpr double kTurnSeconds = 16;
    const auto share = static_cast<float>(std::fmod(object->world.clock.now / kTurnSeconds, 1));
    object->SetLocalRotation(glm::angleAxis(-share * glm::two_pi<float>(), glm::vec3(0, 0, 1)));
  }
};

const ParticleEffect kChimneySmoke{"chimney smoke",
                                   {{.shape = ParticleShape::Puff,
                                     .from = Colour(0xe8e6e0, 0.55f),
                                     .to = Colour(0xf2f2f0, 0),
                                     .sizeFrom = 0.25f,
                                     .sizeTo = 0.9f,
                                     .rate = 1.6f,
                                     .seconds = 0,
                                     .life = 5,
                                     .speed = 0.7f,
                                     .spread = 14,
                                     .pull = {0.12f, 0.05f, 0},
                                     .adds = false}}};

Shape Bridge() {
  constexpr int kPlanks = 11;
  constexpr float kLength = 6.6f;
  Shape bridge;
  for (int i = 0; i < kPlanks; ++i) {
    const float share = (i + 0.5f) / kPlanks * 2 - 1, rise = 0.75f * (1 - share * share);
    bridge += Box({kLength / kPlanks * 0.92f, 0.16f, 2.5f})
                  .Turn({0, 0, -share * 18})
                  .Move({share * kLength / 2, 0.1f + rise, 0})
                  .Paint(i % 2 ? kTimber.Lighter(0.16f) : kTimber.Lighter(0.08f));
    if (i % 3 == 2 || i == 0)
      for (float side : {-1.2f, 1.2f})
        bridge += Box({0.15f, 0.95f, 0.15f}).Move({share * kLength / 2, 0.1f + rise, side}).Paint(kTimber);
  }
  for (float side : {-1.2f, 1.2f})
    for (float way : {-1.0f, 1.0f})
      bridge += Box({kLength / 2, 0.1f, 0.1f})
                    .Turn({0, 0, -way * 9})
                    .Move({way * kLength / 4, 1.25f, side})
                    .Paint(kTimber.Lighter(0.1f));
  return bridge;
}

Shape Lantern() {
  return Box({0.16f, 2.4f, 0.16f}).Paint(kTimber) +
         Box({0.36f, 0.44f, 0.36f}).Move({0, 2.1f, 0}).Paint(Colour(0xffd77a)).Glow() +
         Cone(0.34f, 0.26f, 4).Move({0, 2.54f, 0}).Paint(kRoof);
}

// Furrows, and on them what the season lets grow.
Shape Acre(Season season, bool isWheat) {
  constexpr float kWide = 10, kLong = 13, kFurrow = 1.05f;
  constexpr Colour kSoil(0x8f6a45), kSprout(0x93b84e);
  Shape acre = Box({kWide + 0.8f, 0.05f, kLong + 0.8f}).Paint(kSoil.Darker(0.1f));
  const bool isRipe = isWheat && season == Season::Summer, isStubble = isWheat && season == Season::Autumn;
  for (float x = -kWide / 2 + 0.5f; x < kWide / 2; x += kFurrow) {
    const float tall = isRipe ? 0.95f : isStubble ? 0.3f : isWheat ? 0.4f : 0.2f;
    const Colour colour = isRipe || isStubble        ? kStraw
                          : season == Season::Winter ? Colour(0xeef2f5)
                          : isWheat                  ? kSprout
                                                     : kSoil.Lighter(0.12f);
    acre += Box({0.62f, tall, kLong}).Taper(0.7f).Move({x, 0, 0}).Paint(colour);
  }
  return acre;
}

Shape HayBale() {
  return Cylinder(0.85f, 1.3f, 9).Turn({0, 0, 90}).Move({0.65f, 0.85f, 0}).Paint(kStraw).Speckle(0.06f);
}

Shape Sheep() {
  Shape sheep = Rock(0.5f, 5).Scale({0.85f, 0.85f, 1.2f}).Move({0, 0.45f, 0}).Paint(Colour(0xf4efe4)) +
                Box({0.3f, 0.36f, 0.4f}).Move({0, 0.75f, 0.66f}).Paint(kCharred);
  for (float x : {-0.22f, 0.22f})
    for (float z : {-0.3f, 0.3f}) sheep += Box({0.12f, 0.45f, 0.12f}).Move({x, 0, z}).Paint(kCharred);
  return sheep;
}

Shape StandingStone(int seed) {
  return Box({0.9f, 2.3f + Chance(seed), 0.6f})
      .Taper(0.72f)
      .Turn({Chance(seed + 5) * 12 - 6, 0, Chance(seed + 9) * 14 - 7})
      .Paint(kStone)
      .PaintTop(Colour(0x9aa86a))
      .Speckle(0.06f);
}

// ---- What the Drask have left of the border

Shape RuinedTower() {
  Shape tower = Cylinder(2.7f, 0.7f, 9, 0.95f).Paint(kStone.Darker(0.2f));
  for (int i = 0; i < 9; ++i) {
    const float tall = 2.2f + 5.2f * std::pow(Chance(i + 61), 1.4f);
    tower += Box({1.85f, tall, 0.6f})
                 .Move({0, 0, 2.25f})
                 .Turn({0, i * 40.0f, 0})
                 .Paint(i % 2 ? kStone : kStone.Darker(0.07f));
  }
  for (int i = 0; i < 8; ++i)
    tower +=
        Box(glm::vec3(0.5f + Chance(i) * 0.5f))
            .Turn({Chance(i + 3) * 50, Chance(i + 4) * 90, 0})
            .Move({std::sin(i * 0.8f) * (3.4f + Chance(i + 5)), 0, std::cos(i * 0.8f) * (3.4f + Chance(i))})
            .Paint(kStone.Darker(0.1f));
  return tower += Box({0.24f, 4.4f, 0.24f}).Turn({0, 0, 38}).Move({1.4f, 0, 0}).Paint(kCharred);
}

Shape Wheel() {
  Shape wheel = Ring(0.62f, 0.13f, 10).Turn({0, 0, 90});
  for (int i = 0; i < 3; ++i) wheel += Box({0.08f, 1.2f, 0.1f}).Move({0, -0.6f, 0}).Turn({i * 60.0f, 0, 0});
  return wheel.Paint(kTimber.Darker(0.15f));
}

Shape BrokenCart() {
  Shape cart = Box({1.7f, 0.14f, 3}).Paint(kTimber.Lighter(0.1f));
  for (float side : {-0.8f, 0.8f}) cart += Box({0.12f, 0.6f, 3}).Move({side, 0.1f, 0}).Paint(kTimber);
  cart += Box({0.1f, 0.1f, 2.6f}).Move({0.3f, 0.1f, 2.6f}).Paint(kTimber);
  cart.Turn({0, 0, 19}).Move({0, 0.45f, 0});
  cart += Wheel().Move({1, 0.7f, -0.4f}) + Wheel().Turn({0, 0, 84}).Move({-1.9f, 0.1f, 0.9f});
  return cart + Crate().Turn({0, 25, 0}).Move({-1.8f, 0, -1.2f}) +
         Barrel().Turn({90, 0, 60}).Move({2.2f, 0.3f, 1.4f});
}

Shape Stakes() {
  Shape row;
  for (int i = 0; i < 7; ++i)
    row += (Cylinder(0.13f, 1.7f, 5) + Cone(0.13f, 0.4f, 5).Move({0, 1.7f, 0}))
               .Turn({38 + Chance(i) * 14, Chance(i + 5) * 20 - 10, 0})
               .Move({i * 0.75f - 2.3f, 0, 0});
  return (row += Box({5.4f, 0.2f, 0.2f}).Move({0, 0.6f, 0.5f})).Paint(kTimber.Darker(0.2f));
}

// ---- The camp

Shape Tent() {
  Shape tent = Cone(2.7f, 3.5f, 6).Paint(kHide).Speckle(0.06f) +
               Cylinder(2.74f, 0.35f, 6, 0.96f).Paint(kHide.Darker(0.35f)) +
               Box({1, 1.7f, 0.3f}).Taper(0.35f).Move({0, 0, 1.95f}).Turn({0, 30, 0}).Paint(kCharred);
  for (int i = 0; i < 3; ++i)
    tent += Box({0.11f, 1.1f, 0.11f}).Turn({18, i * 120.0f, 0}).Move({0, 3.2f, 0}).Paint(kBone);
  return tent;
}

Shape DraskBanner() {
  const glm::vec2 cloth[] = {{-0.7f, 0},  {-0.7f, -2.6f}, {-0.25f, -2}, {0, -3},
                             {0.25f, -2}, {0.7f, -2.6f},  {0.7f, 0}};
  return Box({0.16f, 5.4f, 0.16f}).Paint(kCharred) +
         Box({1.9f, 0.14f, 0.14f}).Move({0, 4.9f, 0}).Paint(kBone) +
         Plate(cloth, 0.06f).Move({0, 4.9f, -0.14f}).Paint(Colour(0x7d2f63)) +
         Ball(0.26f, 5, 3).Move({0, 4, -0.2f}).Paint(kRift).Glow();
}

Shape Fire() {
  Shape fire = Cone(0.5f, 1.5f, 5).Paint(Colour(0xff9a3c)).Glow() +
               Cone(0.26f, 0.9f, 5).Move({0.3f, 0, 0.2f}).Paint(Colour(0xffe07a)).Glow();
  for (int i = 0; i < 6; ++i)
    fire += Box({0.4f, 0.3f, 0.4f}).Move({0.8f, 0, 0}).Turn({0, i * 60.0f, 0}).Paint(kCharred);
  return fire;
}

// The torn place in the air out of which they come, between two claws of black rock.
Shape Rift() {
  constexpr int kSpikes = 9;
  constexpr float kRadius = 8;
  Shape rift;
  for (int i = 0; i < kSpikes; ++i) {
    const float share = i / (kSpikes - 1.0f), turn = -112 + 224 * share;
    rift += Cone(1.9f - std::abs(share - 0.5f), 5.5f, 5)
                .Turn({0, 0, 26 * (i % 2 ? 1.0f : -1.0f)})
                .Move({0, kRadius - 1.2f, 0})
                .Turn({0, 0, -turn})
                .Move({0, kRadius * 0.55f, 0})
                .Paint(i % 2 ? kCharred : kCharred.Lighter(0.1f));
  }
  const auto disc = [](float radius, float forward, Colour colour, int turn) {
    return Cylinder(radius, 0.2f, 11)
        .Turn({90, 0, 0})
        .Turn({0, 0, static_cast<float>(turn)})
        .Scale({0.92f, 1.05f, 1})
        .Move({0, kRadius * 0.6f, -forward})
        .Paint(colour)
        .Glow();
  };
  return rift + disc(7.2f, 0, Colour(0x5a2a9c), 0) + disc(5.6f, 0.2f, Colour(0x8a44e0), 17) +
         disc(3.7f, 0.4f, Colour(0xc07cff), 5) + disc(1.7f, 0.6f, Colour(0xf2dcff), 30);
}

// ---- Where it all stands

struct Landmark {
  const char* name;
  Shape (*shape)();  // none: the first one of the name has it
  glm::vec2 at;
  float turn = 0, size = 1;
  void (*furnish)(Object& thing) = nullptr;  // adds what moves
};

void AddSails(Object& mill) {
  Object& sails = mill.AddChild("Sails");
  sails.SetLocalPosition({0, 7.5f, 3});
  sails.Add<Model>(MeshLibrary::Declare("mill sails", MillSails), true);
  sails.Add<Sails>();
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
       return House({}, {4.4f, 4.6f, 5}, 3);
     },
     {-52, 3},
     50,
     1,
     AddSmoke},
    {"barn",
     [] {
       return House({.roof = Colour(0x9c5a38)}, {6, 5.4f, 8}, 5);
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
    {"rift", Rift, {0, 97}},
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

Object& PutUp(Object& land, const Landmark& landmark) {
  Object& thing = land.AddChild(landmark.name);
  thing.SetLocalPosition({landmark.at.x, LandHeight(landmark.at.x, landmark.at.y), landmark.at.y});
  thing.SetLocalRotation(glm::angleAxis(glm::radians(landmark.turn), glm::vec3(0, 1, 0)));
  thing.SetLocalScale(landmark.size);
  return thing;
}

}  // namespace

void BuildLandmarks(Object& land, Seasons& seasons) {
  for (const Landmark& landmark : kLandmarks) {
    Object& thing = PutUp(land, landmark);
    thing.Add<Model>(MeshLibrary::Declare(landmark.name, landmark.shape));
    if (landmark.furnish) landmark.furnish(thing);
  }
  for (int i = 0; i < 7; ++i) {
    const float turn = i * 0.9f;
    PutUp(
        land,
        {"standing stone", nullptr, {-62 + 4 * std::cos(turn), -4 + 4 * std::sin(turn)}, -glm::degrees(turn)})
        .Add<Model>(MeshLibrary::Declare(fmt::format("standing stone {}", i % 3),
                                         [i] { return StandingStone(i % 3); }));
  }
  constexpr Landmark kAcres[] = {{"wheat", nullptr, {-57, 22}, 6},
                                 {"soil", nullptr, {-66, 8}, -8},
                                 {"wheat", nullptr, {46, 14}, 0},
                                 {"soil", nullptr, {58, 13}, 0},
                                 {"wheat", nullptr, {58, -4}, 0}};
  for (const Landmark& acre : kAcres) {
    const bool isWheat = std::string_view(acre.name) == "wheat";
    seasons.Add(PutUp(land, acre), acre.name, [isWheat](Season season) { return Acre(season, isWheat); });
  }
}

}  // namespace content
