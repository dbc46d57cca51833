#include "content/town/BuildTown.h"

#include "content/buildings/Blocks.h"
#include "content/buildings/Portal.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/town/Garrison.h"
#include "content/town/TownShapes.h"
#include "content/units/UnitMotion.h"
#include "engine/look/MeshMaker.h"
#include "engine/look/Particles.h"
#include "engine/look/WorldText.h"
#include "engine/navigation/Navigation.h"
#include "engine/physics/Physics.h"
#include "engine/ui/Selectable.h"
#include "game/battle/Battles.h"
#include "game/battle/units/Animals.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/OwnedBuildings.h"
#include "game/modes/PortalPanel.h"
#include "game/town/AdEnergyHandler.h"
#include "game/town/BuildingInfo.h"
#include "game/town/GetPriceBuilding.h"
#include "game/ui/CameraViews.h"
#include "game/ui/TranslatedText.h"
#include "game/views/PortalCameraFlight.h"
#include "game/views/Views.h"

namespace content {
namespace {

using namespace engine;

constexpr Colour kNameColour{0xfff6e0};
constexpr float kMaxNameWidth = 9;  // in letter heights; longer names take two lines

const ParticleEffect kConstructionDust{"raising a house",
                                       {{.shape = ParticleShape::Puff,
                                         .from = Colour(0xe8dcc0, 0.85f),
                                         .to = Colour(0xe8dcc0, 0),
                                         .sizeFrom = 0.6f,
                                         .sizeTo = 1.7f,
                                         .rate = 26,
                                         .emitSeconds = 1.1f,
                                         .life = 0.9f,
                                         .speed = 2.4f,
                                         .spread = 80,
                                         .acceleration = {0, 0.5f, 0},
                                         .drag = 1,
                                         .radius = 2.4f,
                                         .isAdditive = false},
                                        {.shape = ParticleShape::Star,
                                         .from = Colour(0xffe08a),
                                         .to = Colour(0xffb02a, 0),
                                         .sizeFrom = 0.34f,
                                         .burst = 16,
                                         .delay = 1,
                                         .life = 0.9f,
                                         .speed = 5,
                                         .spread = 50,
                                         .radius = 2}}};

// Pieces of mithril or gems that fly out of the mine when it pays.
ParticleEffect PayEffect(std::string_view name, Colour colour) {
  return {name,
          {{.shape = ParticleShape::Shard,
            .from = colour,
            .to = colour.WithAlpha(0),
            .sizeFrom = 0.5f,
            .sizeTo = 0.3f,
            .burst = 9,
            .life = 1.1f,
            .speed = 6,
            .spread = 26,
            .acceleration = {0, -7, 0},
            .radius = 0.6f,
            .isAdditive = false}}};
}
const ParticleEffect kMithrilPayEffect = PayEffect("the mine pays mithril", Colour(0x8fd4f5)),
                     kGemPayEffect = PayEffect("the mine pays gems", Colour(0xff8fc4));

Object& Add(Object& parent, std::string name, glm::vec3 position = {}, float yaw = 0) {
  Object& object = parent.AddChild(std::move(name));
  object.SetLocalPosition(position);
  object.SetLocalRotation(glm::angleAxis(glm::radians(yaw), glm::vec3(0, 1, 0)));
  return object;
}

Object& AddModel(Object& parent, std::string name, MeshLibrary::ShapeMaker shape, glm::vec3 position = {},
                 float yaw = 0) {
  Object& object = Add(parent, name, position, yaw);
  object.Add<Model>(MeshLibrary::Declare("town " + name, std::move(shape)));
  return object;
}

void AddTouchBox(Object& object, glm::vec3 size) { object.Add<Collider>().AsBox(size, {0, size.y / 2, 0}); }

void MakeTappable(Object& object, glm::vec3 size) {
  AddTouchBox(object, size);
  object.Add<Selectable>();
}

// The camera's pose while the building's panel is open. The building is on the left of the picture.
Object& AddView(Object& building, float height) {
  const float distanceFactor = 0.45f + 0.55f * height / 6;
  const glm::vec3 focus = building.Position() + glm::vec3(-5.4f * distanceFactor, 0.42f * height - 0.9f, 0);
  Object& view = building.AddChild("View");
  view.SetPosition(focus + glm::vec3(0, 6.5f, 16) * distanceFactor);
  view.LookAt(focus);
  return view;
}

// A name in the world, for the view of the whole town.
void AddNamePlate(Object& parent, const glm::vec3& position, float size, drask::TranslatedText::Text name) {
  Object& plate = Add(parent, "Name", position);
  auto& text = plate.Add<WorldText>("", size);
  text.colour = kNameColour;
  text.hasBackground = true;
  text.maxWidth = kMaxNameWidth;
  plate.Add<drask::TranslatedText>(std::move(name));
  drask::AddVisibilityRule({&plate, drask::in_view::Town});
  drask::CameraViews::Instance().hiddenInCloseUps.push_back(&plate);
}

// BuildingInfo relies on the children's order: the site with its sign, an empty object, one model for each
// level, the construction effects.
Object& AddBuilding(Object& town, int number) {
  // Touch boxes. They are no larger than the building looks, or they would take taps on objects behind it.
  constexpr glm::vec3 kSite{5, 2.4f, 4.4f}, kHouse{4.6f, 4.2f, 3.6f};
  const TownBuilding& data = TownBuildingOf(number);
  Object& building =
      Add(town, fmt::format("Building {}", number), {data.position.x, 0, data.position.y}, data.yaw);
  Object& site = AddModel(building, fmt::format("site {}", number), [=] { return SiteShape(number); });
  AddTouchBox(site, kSite);
  // Signs farther from the camera are larger.
  const float sizeFactor = 1 + 0.012f * (-40 - data.position.y);
  const auto addText = [&](const char* name, float height, float size, Colour colour) {
    auto& text = Add(site, name, {0, height, 2.3f}).Add<WorldText>("", size * sizeFactor);
    text.colour = colour;
    text.hasBackground = true;
    text.maxWidth = kMaxNameWidth;
    return &text;
  };
  WorldText* name = addText("Name", 2.2f + 0.75f * sizeFactor, 0.8f, kNameColour);
  WorldText* price = addText("Price", 1.4f, 0.9f, Colour(0xffd76a));
  Add(building, "Ground");  // shows nothing, but must be child 1 (see BuildingInfo)
  for (int level = 1; level <= data.levels; ++level) {
    Object& model = AddModel(building, fmt::format("building {} {}", number, level),
                             [=] { return TownBuildingOf(number).buildShape(level); });
    AddTouchBox(model, kHouse);
    AddNamePlate(model, {0, 0.6f, 3.2f}, 0.7f * sizeFactor,
                 [=](const drask::Lang& lang) { return lang.BuildingName(number); });
    model.SetActive(false);
  }
  // The construction effects: clouds of dust, and stars.
  for (int i = 0; i < data.upgradeEffectCount; ++i) {
    Object& effect = Add(building, "construction effects", {0, 0.4f + i * 2.5f, 0});
    effect.Add<Particles>(kConstructionDust);
    effect.SetActive(false);
  }
  Object& alert = Add(building, "Alert", {0, 4.6f, 0});
  alert.Add<WorldText>("!", 2.4f).colour = Colour(0xff6a4a);
  alert.SetActive(false);
  // The first construction effect is child `levels + 2`.
  auto& info = building.Add<drask::BuildingInfo>(data.levels, data.levels + 2, data.upgradeEffectCount);
  info.alert = &alert;
  info.cameraAnchor = &AddView(building, data.closeUpHeight);
  building.Add<drask::GetPriceBuilding>(name, price);
  building.Add<Selectable>();
  return building;
}

Particles& AddPayEffect(Object& mine, const ParticleEffect& effect) {
  auto& particles = Add(mine, std::string(effect.name), {0, 2.6f, 1.6f}).Add<Particles>(effect);
  particles.playsOnEnable = false;
  return particles;
}

// The townsfolk's own cottages, and lanterns along the avenue.
Shape Cottages() {
  // x, z, and the rotation in degrees.
  constexpr glm::vec3 cottages[] = {
      {10, -85, 8}, {20, -88, -12}, {36, -76, -40}, {38, -45, -80}, {32, -90, -20}};
  Shape cottageShapes;
  for (int i = 0; i < 5; ++i)
    for (float side : {-1.0f, 1.0f}) {
      const Style style{.roof = i % 2 ? Colour(0xb5583a) : Colour(0x9a6a44)};
      cottageShapes += House(style, {3.6f, 3.8f + i % 3 * 0.5f, 3.2f}, i + 3)
                           .Turn({0, cottages[i].z * side, 0})
                           .Move({cottages[i].x * side, 0, cottages[i].y});
    }
  for (float z = -38; z > -82; z -= 8.5f) {
    if (std::abs(z + 57) < 8) continue;  // the fountain is there
    cottageShapes += (Box({0.16f, 2.2f, 0.16f}).Paint(Colour(0x4a3426)) + Lamp({}).Move({0, 2.1f, 0}))
                         .Move({-3.6f, 0, z})
                         .AddMirrorImage();
  }
  return cottageShapes;
}

const AnimatorPlan& AnimalMotion() {
  static const AnimatorPlan plan{.bools = {"Run", "Idle1", "Idle2"},
                                 .states = {{.name = "Idle", .length = 2.4f, .loops = true},
                                            {.name = "Run", .length = 0.5f, .loops = true},
                                            {.name = "Graze", .length = 2, .loops = true}},
                                 .transitions = {{"", "Run", "Run"},
                                                 {"Run", "Idle", "Run", false},
                                                 {"Idle", "Graze", "Idle2"},
                                                 {"Graze", "Idle", "Idle2", false}}};
  return plan;
}

template <class Behaviour>
drask::Animal& AddBehaviour(Object& animal) {
  return animal.Add<Behaviour>();
}

struct AnimalRow {
  drask::Animal& (*addBehaviour)(Object& animal);
  int lookIndex;  // in AnimalLooks
  glm::vec2 position;
  float roamRadius, speed;
};
constexpr AnimalRow kAnimals[] = {
    {AddBehaviour<drask::Horse>, 0, {-31, -43}, 4, 1},
    {AddBehaviour<drask::Horse>, 0, {-29, -42}, 4, 1},
    {AddBehaviour<drask::Horse>, 0, {-27, -43}, 4, 1},
    {AddBehaviour<drask::Horse>, 1, {36, -70}, 3, 2.4f},
    {AddBehaviour<drask::Horse>, 1, {42.5f, -69}, 4, 2.4f},
    {AddBehaviour<drask::ChickenRun>, 2, {11, -53.5f}, 2.5f, 1.2f},
    {AddBehaviour<drask::ChickenRun2>, 2, {11.5f, -53}, 2.5f, 1.2f},
    {AddBehaviour<drask::ChickenRun>, 2, {-10.2f, -58}, 2.5f, 1.2f},
    {AddBehaviour<drask::Horse>, 3, {12, -32}, 3.5f, 2},
};
constexpr glm::vec2 kVillagers[] = {{-10, -38}, {-17, -37}, {-8, -49}, {10, -57.5f}, {-7, -56}, {18, -41}};

void AddPeopleAndAnimals(Object& people) {
  for (const AnimalRow& row : kAnimals) {
    const FigureLook& look = AnimalLooks()[row.lookIndex];
    Object& animal = Add(people, std::string(look.name), {row.position.x, 0, row.position.y});
    BuildFigure(animal, look);
    animal.Add<Animator>(AnimalMotion());
    drask::Animal& behaviour = row.addBehaviour(animal);
    behaviour.center = animal.Position();
    behaviour.randomMinX = behaviour.randomMinZ = -row.roamRadius;
    behaviour.randomMaxX = behaviour.randomMaxZ = row.roamRadius;
    behaviour.speed = row.speed;
  }
  for (size_t i = 0; i < std::size(kVillagers); ++i) {
    Object& villager = Add(people, "Villager", {kVillagers[i].x, 0, kVillagers[i].y}, 40.0f * i);
    BuildFigure(villager, TownPeopleLooks()[i % 2 ? 3 : 2]);
    villager.Add<Animator>(FighterMotion());
    villager.Add<NavAgent>().SetEnabled(false);  // enabled when the villagers flee from an attack
  }
}

// The camera enters the town's portal and comes out of another one, behind the army in the other land.
void AddPortalCameras(Object& root, Object& portal) {
  drask::PortalCameraFlight& flight = *drask::PortalCameraFlight::Instance();
  const auto addPose = [&](const char* name, const glm::vec3& position, const glm::vec3& focus) {
    Object& anchor = root.AddChild(name);
    anchor.SetPosition(position);
    anchor.LookAt(focus);
    return &anchor;
  };
  const glm::vec3 middle = portal.Position() + glm::vec3(0, 2.3f, 0);
  flight.entranceCameraAnchor =
      addPose("PortalZoomCam", middle + portal.Rotation() * glm::vec3(0, 0, 1.2f), middle);
  flight.portal = &portal;
  flight.portalCameraAnchor =
      addPose("PortalViewCam", middle + glm::vec3(-1, 1.8f, 10), middle + glm::vec3(-2.8f, 0, 0));
  constexpr glm::vec3 kExit{0, 0, -16};
  flight.exitCameraAnchor = addPose("PortalOutCam", kExit + glm::vec3(0, 3, 1.5f), {0, 2, 30});
  // Rotated, so that the portal's light is still visible when the camera has moved beside the army.
  flight.exit = &Add(root, "Exit", kExit, 55);
  BuildPortal(*flight.exit);
  flight.exit->SetActive(false);
}

}  // namespace

void BuildTown(Object& root) {
  drask::CameraViews& views = drask::CameraViews::Instance();
  Object& town = root.AddChild("Town");
  auto& buildings = drask::OwnedBuildings::Instance().Buildings;
  for (int i = 0; i < drask::kTownBuildings; ++i) buildings[i] = AddBuilding(town, i);
  Object& mine = *buildings[drask::building::Mine];
  auto& energyHandler = *drask::AdEnergyHandler::Instance();
  energyHandler.MiningM = AddPayEffect(mine, kMithrilPayEffect);
  energyHandler.MiningD = AddPayEffect(mine, kGemPayEffect);
  AddModel(town, "fountain", FountainShape, {0, 0, -57});
  AddModel(town, "cottages", Cottages);
  AddModel(town, "decoration", TownDecorationShape);

  Object& portal = Add(town, "Portal", {-8, 0, -78}, 8);
  BuildPortal(portal);
  MakeTappable(portal, {5, 4.5f, 2.5f});
  AddNamePlate(portal, {0, 5.6f, 0}, 1.1f, &drask::Lang::ConquerMode);
  AddPortalCameras(root, portal);
  Object& mage = Add(town, "PortalMage", {-3.6f, 0, -76.5f}, -12);
  BuildFigure(mage, TownPeopleLooks()[1]);
  MakeTappable(mage, {1.6f, 2.4f, 1.6f});
  portal.Get<Selectable>()->onSelect.Add(drask::TapPortal);
  mage.Get<Selectable>()->onSelect.Add(drask::TapPortalMage);
  Object& sign = AddModel(town, "event sign", EventSignShape, {8.5f, 0, -75}, -10);
  MakeTappable(sign, {3, 3, 1.2f});  // has no listener: it only blocks taps on objects behind it

  Object& people = town.AddChild("People");
  AddPeopleAndAnimals(people);
  drask::FieldUnits::Instance().EvacuationContainer = people;
  BuildGarrison(town);
  Object& townCamera = root.AddChild("TownBasicCam");
  townCamera.SetPosition({0, 33, -2.5f});
  townCamera.LookAt({0, 0, -54});

  MeshMaker::Instance()->MakeAllIn(town);
  views.TownTotal = town;
  views.TownPeople = people;
  using namespace drask;
  // Hidden while the town itself is defended.
  AddVisibilityRule({portal, in_view::Everywhere, Feature::Conquest,
                     [] { return Battles::Instance().field().party != Battlefield::Party::TownDefenders; }});
  AddVisibilityRule({mage, in_view::Town});
  AddVisibilityRule({sign, in_view::Town});
  views.hiddenInCloseUps.push_back(sign);
  views.TownBasicCam = townCamera;
}

}  // namespace content
