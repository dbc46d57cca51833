#include "content/scenes/StoryPictures.h"

#include <numbers>

#include "content/castle/BuildCastle.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/valley/Land.h"
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "engine/look/Particles.h"
#include "engine/object/World.h"
#include "game/core/DraskNames.h"

namespace content {

using namespace engine;

namespace {

// Moves an object slowly back and forth, so that it never leaves the picture however long the player reads.
// For the camera, the ships and the enemies.
class Drift : public Component {
 public:
  explicit Drift(glm::vec3 velocity) : velocity_(velocity) {}
  void OnFrame() override {
    // The object first turns back after 39 seconds, at the sine's first peak.
    constexpr float kSecondsPerRadian = 25;
    const float before = std::sin(elapsed_ / kSecondsPerRadian);
    elapsed_ += object->world.clock.delta;
    object->SetLocalPosition(object->LocalPosition() + velocity_ * kSecondsPerRadian *
                                                           (std::sin(elapsed_ / kSecondsPerRadian) - before));
  }

 private:
  glm::vec3 velocity_;
  float elapsed_ = 0;
};

// The figure walks for some seconds and jumps back to its first position. Several figures look like an
// endless stream of people.
class RepeatedWalk : public Component {
 public:
  RepeatedWalk(glm::vec3 velocity, float seconds) : velocity_(velocity), seconds_(seconds) {}
  void OnFrame() override {
    const float delta = object->world.clock.delta;
    object->SetLocalPosition(object->LocalPosition() + velocity_ * delta);
    if ((elapsed_ += delta) < seconds_) return;
    object->SetLocalPosition(object->LocalPosition() - velocity_ * elapsed_);
    elapsed_ = 0;
  }

 private:
  glm::vec3 velocity_;
  float seconds_, elapsed_ = 0;
};

// Plays an animation state when the figure appears.
class StatePlayer : public Component {
 public:
  explicit StatePlayer(const char* state) : state_(state) {}
  // A figure that plays "Die" lies on the ground from the start.
  void OnEnable() override { object->Get<Figure>()->Play(state_, state_ == Tag("Die") ? 1 : 0); }

 private:
  Tag state_;
};

struct CameraShot {
  glm::vec3 eye, focus, drift;
  Daylight light;
};

// The camera drifts only sideways: if it came closer or rose, the text would hide the people.
void AddCamera(Object& scene, const CameraShot& shot) {
  Object& camera = scene.AddChild("Eye");
  camera.Add<Camera>().sceneLightOverride = shot.light;
  camera.SetPosition(shot.eye);
  camera.LookAt(shot.focus);
  camera.Add<Drift>(shot.drift);
}

Object& Put(Object& scene, const FigureLook& look, glm::vec3 position, glm::vec3 towards,
            const char* state = "Idle") {
  Object& figure = scene.AddChild("Figure");
  BuildFigure(figure, look);
  figure.Add<StatePlayer>(state);
  figure.SetPosition(position);
  figure.LookAt({towards.x, position.y, towards.z});
  return figure;
}

void AddCastle(Object& scene, const drask::CastleLook& look) {
  BuildCastleModel(scene.AddChild("Castle"), look);
}

const FigureLook& HeroLook(int number) { return HeroLooks()[static_cast<size_t>(number)]; }
// 0: archer, 1: mage, 2: miner, 3: villager.
const FigureLook& TownPersonLook(int number) { return TownPeopleLooks()[static_cast<size_t>(number)]; }

// ---- The long peace

const ParticleEffect& Snore() {
  static const ParticleEffect snore{"snore",
                                    {{.shape = ParticleShape::Ring,
                                      .from = Colour(0xffffff, 0.9f),
                                      .to = Colour(0xffffff, 0),
                                      .sizeFrom = 0.12f,
                                      .sizeTo = 0.5f,
                                      .rate = 1.2f,
                                      .emitSeconds = 0,  // runs until it is stopped
                                      .life = 2,
                                      .speed = 0.6f,
                                      .spread = 12,
                                      .acceleration = {0, 0.2f, 0},
                                      .height = 0.5f,
                                      .isAdditive = false}}};
  return snore;
}

Daylight Noon() { return {.toSun = {0.45f, 0.72f, 0.6f}, .fogStart = 90, .fogEnd = 330, .shadowRange = 95}; }

void BuildPeace(Object& scene) {
  static const drask::CastleLook castle = drask::CastleLookAt(160);  // the castle's level
  AddCastle(scene, castle);
  FigureLook sleeperLook = TownPersonLook(0);
  sleeperLook.face = Face::Asleep;
  Object& sleeper = Put(scene, sleeperLook, {3.4f, 0, 19}, {-4, 0, 22}, "Die");
  Object& snore = sleeper.AddChild("Snore");
  snore.SetLocalPosition({0, 0, -2.8f});  // at the head of the lying sleeper
  snore.Add<Particles>(Snore());
  Put(scene, TownPersonLook(1), {-2.6f, 0, 20}, {2, 0, 30});
  Put(scene, TownPersonLook(3), {-5.4f, 0, 17.5f}, {-2.6f, 0, 20});
  Put(scene, TownPersonLook(3), {7.6f, 0, 15}, {5, 0, 20});
  const auto animals = AnimalLooks();
  const glm::vec3 flock[] = {
      {0.6f, 0, 23}, {6.2f, 0, 22.6f}, {2.4f, 0, 19.6f}, {0.4f, 0, 17.5f}, {-7.6f, 0, 21.5f}};
  for (const glm::vec3& position : flock)
    Put(scene, animals[0], position, position + glm::vec3(1, 0, position.x), "Graze");
  Put(scene, animals[2], {-1, 0, 24.6f}, {3, 0, 25}, "Graze");
  AddCamera(scene, {{5.5f, 6.4f, 39}, {0.5f, -1.6f, 12}, {-0.12f, 0, 0}, Noon()});
}

// ---- The sky goes dark

Shape DraskShip() {
  const Colour hull(0x2e2638), edge(0x4a3c5c), light(0xc77bff);
  constexpr glm::vec2 kHull[] = {{0.01f, -1.1f}, {2.4f, -0.7f}, {6.4f, 0},    {5.6f, 0.5f},
                                 {2.6f, 1},      {1.6f, 2.1f},  {0.01f, 2.5f}};
  Shape ship = SolidOfRevolution(kHull, 12).Paint(hull).VaryBrightness(0.05f) +
               Ring(6.2f, 0.28f, 18).Paint(edge) +
               Cylinder(1.5f, 0.3f, 10).Move({0, -1.35f, 0}).Paint(light).Glow();
  for (int i = 0; i < 9; ++i) {
    const float angle = static_cast<float>(i) * 2 * std::numbers::pi_v<float> / 9;
    const glm::vec3 direction{std::sin(angle), 0, std::cos(angle)};
    ship += Ball(0.22f, 5, 4).Move(direction * 4.4f + glm::vec3(0, -0.5f, 0)).Paint(light).Glow();
    if (i % 3 == 0) ship += Cone(0.5f, 3.4f, 5).Turn({180, 0, 0}).Move(direction * 5.0f).Paint(edge);
  }
  return ship;
}

const ParticleEffect& BurningLand() {
  static const ParticleEffect blaze{"burning land",
                                    {{.shape = ParticleShape::Puff,
                                      .from = Colour(0x3a3038, 0.75f),
                                      .to = Colour(0x5a4a50, 0),
                                      .sizeFrom = 2.2f,
                                      .sizeTo = 7,
                                      .rate = 3.5f,
                                      .emitSeconds = 0,
                                      .life = 6,
                                      .speed = 2.6f,
                                      .spread = 14,
                                      .acceleration = {0.3f, 0.1f, 0},
                                      .radius = 1.2f,
                                      .isAdditive = false},
                                     {.shape = ParticleShape::Flame,
                                      .from = Colour(0xff9a3a, 0.9f),
                                      .to = Colour(0xff4a1a, 0),
                                      .sizeFrom = 0.9f,
                                      .sizeTo = 0.35f,
                                      .rate = 26,
                                      .emitSeconds = 0,
                                      .life = 0.9f,
                                      .speed = 2.4f,
                                      .spread = 12,
                                      .acceleration = {0, 1, 0},
                                      .radius = 1.8f,
                                      .height = 0.8f,
                                      .velocityStretch = 0.4f,
                                      .isAdditive = false}}};
  return blaze;
}

void AddFire(Object& scene, glm::vec3 position) {
  Object& fire = scene.AddChild("Fire");
  fire.SetPosition(position);
  fire.Add<Particles>(BurningLand());
}

Daylight Eclipse() {
  return {.toSun = {-0.3f, 0.5f, -0.7f},
          .sun = Colour(0xc08aff),
          .sky = Colour(0x6a5a98),
          .ground = Colour(0x4a3a52),
          .skyTop = Colour(0x1a1430),
          .horizon = Colour(0x8a4a7a),
          .fogStart = 50,
          .fogEnd = 210};
}

void BuildInvasion(Object& scene) {
  static const drask::CastleLook castle = drask::CastleLookAt(160);  // the castle's level
  AddCastle(scene, castle);
  struct ShipPlacement {
    glm::vec3 position;
    float size;
  };
  constexpr ShipPlacement kFleet[] = {{{4, 19, -14}, 1.5f},   {{-17, 17, -4}, 0.8f},  {{21, 23, -22}, 1.1f},
                                      {{-30, 27, -40}, 1.6f}, {{36, 20, -30}, 0.9f},  {{-6, 34, -50}, 1.8f},
                                      {{48, 40, -70}, 2.2f},  {{-56, 38, -70}, 2.2f}, {{16, 14, 6}, 0.5f}};
  for (const ShipPlacement& placement : kFleet) {
    Object& ship = scene.AddChild("Ship");
    ship.SetPosition(placement.position);
    ship.SetLocalScale(placement.size);
    ship.Add<Model>(MeshLibrary::Declare("Drask ship", DraskShip), /*isMoving=*/true);
    ship.Add<Drift>(glm::vec3(0.3f, -0.05f, 0.5f) / placement.size);
  }
  constexpr glm::vec3 kHorde[] = {{-6, 0, 17}, {-2.5f, 0, 14}, {1, 0, 17.5f}, {4.5f, 0, 14.5f},
                                  {8, 0, 17},  {-9, 0, 13.5f}, {11, 0, 13}};
  using namespace drask::enemy;
  constexpr int kKinds[] = {Happo, Conster, Makinto, Fat, Rassu, Conster, Salum};
  for (size_t i = 0; i < std::size(kHorde); ++i)
    Put(scene, EnemyLooks()[static_cast<size_t>(kKinds[i])], kHorde[i], {0, 0, 0}, "Move")
        .Add<Drift>(glm::vec3(0, 0, -0.15f));
  AddFire(scene, {-14, 0, 4});
  AddFire(scene, {17, 0, 2});
  AddCamera(scene, {{2, 7.5f, 54}, {1, 1, 0}, {0.12f, 0, 0}, Eclipse()});
}

// ---- The last castle

Daylight Dusk() {
  return {.toSun = {-0.6f, 0.3f, 0.45f},
          .sun = Colour(0xffa066),
          .sky = Colour(0x8a78b8),
          .ground = Colour(0x6a4a52),
          .skyTop = Colour(0x35285c),
          .horizon = Colour(0xf09a66),
          .fogStart = 55,
          .fogEnd = 200};
}

void BuildRefuge(Object& scene) {
  static const drask::CastleLook castle = drask::CastleLookAt(700);  // the castle's level
  AddCastle(scene, castle);
  // Refugees on the road to the gate.
  const FigureLook* people[] = {&TownPersonLook(3), &TownPersonLook(2), &TownPersonLook(3),
                                &TownPersonLook(1), &TownPersonLook(3)};
  for (int i = 0; i < 14; ++i) {
    const float z = 14 + static_cast<float>(i) * 1.9f;
    const float x = std::sin(static_cast<float>(i) * 2.4f) * 1.9f;
    Put(scene, *people[i % 5], {x, 0, z}, {0, 0, 0}, "Move").Add<RepeatedWalk>(glm::vec3(0, 0, -0.95f), 6);
  }
  // Armed heroes beside the road.
  Put(scene, HeroLook(0), {-5.2f, 0, 20}, {0, 0, 30});
  Put(scene, HeroLook(7), {5.6f, 0, 21}, {0, 0, 30});
  Put(scene, HeroLook(43), {-6.6f, 0, 15}, {0, 0, 30});
  Put(scene, HeroLook(50), {6.8f, 0, 16}, {0, 0, 30});
  AddCamera(scene, {{9, 12, 61}, {0, -4, 0}, {-0.14f, 0, 0}, Dusk()});
}

}  // namespace

std::array<Object*, 3> BuildStoryPictures(Object& root) {
  constexpr void (*kBuilders[])(Object&) = {BuildPeace, BuildInvasion, BuildRefuge};
  std::array<Object*, 3> scenes{};
  for (size_t i = 0; i < scenes.size(); ++i) {
    scenes[i] = &root.AddChild(fmt::format("Picture {}", i));
    kBuilders[i](*scenes[i]);
    scenes[i]->SetActive(false);
  }
  BuildCastleValley(root.AddChild("Davaza"));  // the land of the story, in all three pictures
  return scenes;
}

}  // namespace content
