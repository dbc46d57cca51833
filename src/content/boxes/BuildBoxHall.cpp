#include "content/boxes/BuildBoxHall.h"

#include "content/boxes/ChestShapes.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "engine/look/MeshMaker.h"
#include "engine/look/Particles.h"
#include "engine/ui/Selectable.h"
#include "game/ui/CamShake.h"
#include "game/ui/CardList.h"

namespace content {
namespace {

using namespace engine;

// Far from the battlefield, so that no camera shows both.
constexpr glm::vec3 kHallPosition{900, 0, -900};
constexpr float kBoxSpacing = 3.7f;
// The pedestal is for the hero that HeroCardsPanel or FusionPanel shows.
constexpr glm::vec3 kPedestalPosition{34, 0, 1};

ParticleEffect OpeningEffect(Colour light, int sparks, float speed) {
  return {"box light",
          {{.shape = ParticleShape::Spot,
            .from = light.WithAlpha(0.85f),
            .to = light.WithAlpha(0),
            .sizeFrom = 1,
            .sizeTo = 9,
            .burst = 1,
            .life = 0.7f,
            .speed = 0},
           {.shape = ParticleShape::Ring,
            .from = light.Lighter(0.4f).WithAlpha(0.4f),
            .to = light.WithAlpha(0),
            .sizeFrom = 0.5f,
            .sizeTo = 5,
            .burst = 1,
            .life = 0.55f,
            .speed = 0},
           {.shape = ParticleShape::Star,
            .from = light.Lighter(0.5f),
            .to = light.WithAlpha(0),
            .sizeFrom = 0.3f,
            .burst = sparks,
            .life = 1.3f,
            .speed = speed,
            .spread = 60,
            .acceleration = {0, -5, 0},
            .radius = 0.5f},
           {.shape = ParticleShape::Spot,
            .from = light.WithAlpha(0.7f),
            .to = light.WithAlpha(0),
            .sizeFrom = 0.22f,
            .rate = static_cast<float>(sparks),
            .emitSeconds = 2.5f,
            .life = 1.1f,
            .speed = 1.8f,
            .spread = 14,
            .acceleration = {0, 0.8f, 0},
            .radius = 0.6f,
            .velocityStretch = 0.12f}}};
}

const std::array<ParticleEffect, 4>& OpeningEffects() {
  static const std::array<ParticleEffect, 4> bursts{
      OpeningEffect(Colour(0xdfe8d8), 18, 4), OpeningEffect(Colour(0x56a8ff), 34, 5.5f),
      OpeningEffect(Colour(0xc46cff), 60, 7), OpeningEffect(Colour(0xff8a5c), 90, 8)};
  return bursts;
}

// The effect with which a hero or an item appears. Rarer ones have more light, and from `rareness` 2 on also
// a pillar of light.
ParticleEffect RevealEffect(int rareness, Colour light) {
  const float force = 1 + 0.45f * static_cast<float>(rareness);
  ParticleEffect arrival{"hero arrives",
                         {{.shape = ParticleShape::Ring,
                           .from = light.WithAlpha(0.7f),
                           .to = light.WithAlpha(0),
                           .sizeFrom = 0.4f,
                           .sizeTo = 2.4f * force,
                           .burst = 1,
                           .life = 0.45f,
                           .speed = 0,
                           .height = 0.8f},
                          {.shape = ParticleShape::Spot,
                           .from = light.Lighter(0.3f),
                           .to = light.WithAlpha(0),
                           .sizeFrom = 0.2f,
                           .burst = 26 + 20 * rareness,
                           .life = 0.7f * force,
                           .speed = 3 * force,
                           .spread = 70,
                           .radius = 0.6f,
                           .height = 0.2f}}};
  if (rareness < 2) return arrival;
  arrival.emitters.push_back({.shape = ParticleShape::Spot,
                              .from = light.WithAlpha(0.55f),
                              .to = light.WithAlpha(0),
                              .sizeFrom = 0.34f,
                              .rate = 46,
                              .emitSeconds = 1.1f,
                              .life = 0.8f,
                              .speed = 5,
                              .spread = 3,
                              .acceleration = {0, 0, 0},
                              .radius = 0.8f,
                              .velocityStretch = 0.22f});
  arrival.emitters.push_back({.shape = ParticleShape::Star,
                              .from = light.Lighter(0.5f),
                              .to = light.WithAlpha(0),
                              .sizeFrom = 0.36f,
                              .burst = 24,
                              .life = 1.5f,
                              .speed = 4,
                              .spread = 80,
                              .acceleration = {0, -2, 0},
                              .radius = 0.5f,
                              .height = 1});
  return arrival;
}

const std::array<ParticleEffect, 4>& RevealEffects() {
  static const std::array<ParticleEffect, 4> revealEffects{
      RevealEffect(0, Colour(0xfff2c0)), RevealEffect(1, Colour(0x6cb4ff)), RevealEffect(2, Colour(0xc46cff)),
      RevealEffect(3, Colour(0xff8a5c))};
  return revealEffects;
}

// Rays that escape through the lid's gap.
const ParticleEffect& RaysOfLight() {
  static const ParticleEffect effect{"box unrest",
                                     {{.shape = ParticleShape::Spot,
                                       .from = Colour(0xfff0b0, 0.8f),
                                       .to = Colour(0xffb040, 0),
                                       .sizeFrom = 0.16f,
                                       .rate = 34,
                                       .emitSeconds = 0,  // runs until it is stopped
                                       .life = 0.7f,
                                       .speed = 2.6f,
                                       .spread = 62,
                                       .acceleration = {0, 1.5f, 0},
                                       .radius = 0.85f,
                                       .velocityStretch = 0.1f},
                                      {.shape = ParticleShape::Spot,
                                       .from = Colour(0xffd070, 0.3f),
                                       .to = Colour(0xffa030, 0),
                                       .sizeFrom = 2,
                                       .sizeTo = 4.5f,
                                       .rate = 6,
                                       .emitSeconds = 0,
                                       .life = 0.6f,
                                       .speed = 0,
                                       .acceleration = {0, 0, 0}}}};
  return effect;
}

Object& AddChildAt(Object& parent, std::string name, glm::vec3 position) {
  Object& object = parent.AddChild(std::move(name));
  object.SetLocalPosition(position);
  return object;
}

Object& AddMesh(Object& parent, const std::string& name, MeshLibrary::ShapeMaker shape,
                glm::vec3 position = {}, bool isMoving = false) {
  Object& object = AddChildAt(parent, name, position);
  object.Add<Model>(MeshLibrary::Declare("box hall " + name, std::move(shape)), isMoving);
  return object;
}

Object& AddCameraPose(Object& parent, glm::vec3 cameraPosition, glm::vec3 focus) {
  Object& cameraPose = AddChildAt(parent, "View", cameraPosition);
  cameraPose.LookAt(parent.Position() + focus);
  return cameraPose;
}

Particles& AddEffect(Object& hall, const ParticleEffect& effect) {
  auto& particles = AddChildAt(hall, "Light", {}).Add<Particles>(effect);
  particles.playsOnEnable = false;
  return particles;
}

void AddChest(Object& hall, drask::BoxHall::Chest& chest, int kind) {
  Object& boxObject = AddChildAt(hall, fmt::format("Box {}", kind), {(2 - kind) * kBoxSpacing, 0, 0});
  Object& body = AddMesh(
      boxObject, fmt::format("chest {}", kind), [=] { return ChestShape(kind); }, {0, 0.35f, 0},
      /*isMoving=*/true);
  body.Add<Selectable>();
  chest.body = body;
  chest.lid = AddMesh(
      body, fmt::format("lid {}", kind), [=] { return LidShape(kind); }, kLidHinge, /*isMoving=*/true);
  chest.glow = AddMesh(body, "glow", GlowShape, {0, kLidHinge.y - 0.05f, 0});
  chest.glow->SetActive(false);
  chest.heroAnchor = AddChildAt(boxObject, "Stand", {1.75f, 0, 1.1f});
  chest.heroAnchor->SetLocalScale(0.84f);  // so that the hero's horns, crown and staff fit in the picture
  chest.view = AddCameraPose(boxObject, {-0.5f, 2.3f, 7.6f}, {-0.6f, 0.72f, 0.4f});
  chest.viewWithSpaceForResults = AddCameraPose(boxObject, {-1.5f, 2.6f, 9.2f}, {-1.6f, 0.55f, 0.4f});
  chest.raysOfLight = AddEffect(boxObject, RaysOfLight());
  chest.raysOfLight->object->SetLocalPosition({0, 0.35f + kLidHinge.y, 0.3f});
}

}  // namespace

drask::BoxHall& BuildBoxHall(Object& root) {
  Object& hallObject = AddChildAt(root, "BoxHall", kHallPosition);
  auto& hall = hallObject.Add<drask::BoxHall>();
  Object& room = AddMesh(hallObject, "room", RoomShape);
  room.SetActive(false);
  hall.room = room;
  for (int kind = 0; kind < drask::kBoxKinds; ++kind) AddChest(hallObject, hall.chests[kind], kind);
  hall.overview = AddCameraPose(hallObject, {0, 4.6f, 15.2f}, {0, 1.5f, 0});
  Object& pedestal = AddMesh(hallObject, "pedestal", PedestalShape, kPedestalPosition);
  hall.pedestal = AddChildAt(pedestal, "Top", {0, kPedestalHeight, 0});
  hall.pedestalView = AddCameraPose(pedestal, {-3.7f, 2.5f, 11.2f}, {-3.7f, 1.85f, 0});

  for (int rareness = 0; rareness < 4; ++rareness)
    hall.bursts[rareness] = AddEffect(hallObject, OpeningEffects()[rareness]);
  for (int rareness = 0; rareness < 4; ++rareness)
    hall.revealEffects[rareness] = AddEffect(hallObject, RevealEffects()[rareness]);
  hall.buildHero = [](Object& parent, int hero) {
    const FigureLook& look = HeroLooks()[static_cast<size_t>(hero)];
    Object& figure = parent.AddChild("Figure");
    BuildFigure(figure, look).Play("Skill");
    // Tall heroes and riders are shown smaller, so that their heads stay below the name.
    constexpr float kMaxHeight = 1.2f, kRiderHeightFactor = 1.28f;
    figure.SetLocalScale(
        std::min(1.0f, kMaxHeight / (look.size * (look.mount == Mount::None ? 1 : kRiderHeightFactor))));
  };

  Object& cameraObject = AddChildAt(hallObject, "BoxCamera", {});
  auto& camera = cameraObject.Add<Camera>();
  camera.hasSky = false;
  camera.clearColour = Colour(0x1b1428);
  // Shadows aren't needed beyond the room's back wall; the shorter their range, the sharper their edges.
  constexpr float kWallDistance = 32;
  camera.sceneLightOverride =
      Daylight{.toSun = {0.45f, 0.72f, 0.6f}, .fogStart = 90, .fogEnd = 330, .shadowRange = kWallDistance};
  camera.SetEnabled(false);
  cameraObject.Add<drask::BoxCamShake>();
  hall.camera = camera;
  cameraObject.SetPosition(hall.overview->Position());
  cameraObject.SetRotation(hall.overview->Rotation());
  MeshMaker::Instance()->MakeAllIn(hallObject);
  return hall;
}

}  // namespace content
