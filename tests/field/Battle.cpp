/*
 * Builds scenes for looking at the models and for measuring drawing speed: a battle before a
 * castle, that battle with more enemies or with buildings, and stepped displays of figures.
 * BuildUnitScene chooses by group name: two names go to helpers that call BuildBattle first and
 * add to its scene, while the rest get a display with its own sun and camera. Scenery and figures
 * are placed by fixed formulas instead of random numbers, so the layout repeats on each run.
 * HillAt ties the ground to what stands on it.
 */
#include "content/buildings/Blocks.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/units/SoldierGear.h"
#include "content/units/UnitTemplates.h"
#include "engine/look/Camera.h"
#include "engine/look/Particles.h"
#include "field/Field.h"

namespace field {
namespace {

using namespace engine;
using namespace content;

Object& AddObject(Object& parent, std::string_view name, glm::vec3 position, float yaw = 0) {
  Object& object = parent.AddChild(std::string(name));
  object.SetLocalPosition(position);
  object.SetLocalRotation(glm::angleAxis(glm::radians(yaw), glm::vec3(0, 1, 0)));
  return object;
}

// The lambda holds its own copy of the shape, so the mesh can still be made after the caller's
// temporary is gone.
void AddModel(Object& parent, std::string_view name, const Shape& shape, glm::vec3 position = {},
              float yaw = 0) {
  AddObject(parent, name, position, yaw)
      .Add<Model>(MeshLibrary::Declare(fmt::format("field {}", name), [shape] { return shape; }));
}

// Height is exactly 0 for x from -24 to 24 and z from -36 to 24, because out is 0 there and
// cancels both slope and ripple; things placed at y 0 rely on this. Beyond, the ground rises with
// the square of the distance until the wavy crest, between 5 and 21, caps it. At x 44, z -6 the
// distance is 20, so out is 1 and the rise is 2.2 before the ripple.
float HillAt(float x, float z) {
  const glm::vec2 beyond = glm::max(glm::abs(glm::vec2(x, z + 6)) - glm::vec2(24, 30), 0.0f);
  const float out = glm::length(beyond) / 20;
  const float crest = 13 + 5 * std::sin(x * 0.09f) + 3 * std::sin(x * 0.23f + z * 0.05f);
  return std::min(out * out * 2.2f, crest) +
         std::sin(x * 0.21f) * std::cos(z * 0.17f) * 0.35f * std::min(1.0f, out * 4);
}

Shape Ground() {
  const Colour grass(0x87a94f), meadow(0x9dba5a), hill(0x7a9a52);
  return Terrain({-80, -90}, {80, 90}, 90, HillAt)
      .PaintBy([&](glm::vec3 position, glm::vec3) {
        // The product of the sines lies between -1 and 1 and is shifted to 0 to 1 for mixing. The
        // hill colour takes over fully from a height of about 3.3.
        const float patch = std::sin(position.x * 0.33f + 1) * std::sin(position.z * 0.29f);
        return grass.Mix(meadow, patch * 0.5f + 0.5f).Mix(hill, std::clamp(position.y * 0.3f, 0.0f, 1.0f));
      })
      .VaryBrightness(0.025f);
}

Shape Road() {
  std::vector<glm::vec2> path;
  for (float z = 14; z > -80; z -= 2.5f) path.push_back({std::sin((z - 14) * 0.09f) * 2.6f, z});
  return Strip(path, 7, 0.02f).Paint(Colour(0xb7a06a)) +
         Strip(path, 5.6f, 0.05f).Paint(Colour(0xd6ba84)).VaryBrightness(0.03f);
}

Shape Castle() {
  const Style style;
  // Member calls bind tighter than +, so only the door is mirrored, not the gatehouse. Paired
  // parts are moved off centre before mirroring, so that the copy lands on the other side.
  Shape castle = GateHouse(style, 7, 6.2f) +
                 GateDoor(style, 1.45f, 3.4f).Turn({0, 62, 0}).Move({-1.46f, 0, 0.6f}).AddMirrorImage();
  castle += RoundTower(style, 1.9f, 7).Move({-5.1f, 0, 0}).AddMirrorImage();
  castle += Wall(style, 8, 4.4f).Move({-10.4f, 0, 0.2f}).AddMirrorImage();
  castle += SquareTower(style, 3.4f, 6.2f).Move({-15.6f, 0, 0}).AddMirrorImage();
  // BuildBattle turns the castle by 180 degrees at z 12, so this ends up at z 21, behind the gate
  // as seen from the field.
  castle += MainBuilding(style, 9, 9).Move({0, 0, -9});
  castle += RoundTower(style, 1.6f, 11).Move({-5.2f, 0, -8}).AddMirrorImage();
  castle += House(style, {4, 5, 4}, 2).Turn({0, 20, 0}).Move({-11, 0, -7});
  castle += House(style, {4.4f, 5.4f, 4}, 5).Turn({0, -30, 0}).Move({11.5f, 0, -6.5f});
  return castle;
}

Shape Green() {
  Shape green;
  for (int i = 0; i < 70; ++i) {
    // The uneven turn of 2.399 radians keeps the trees from lining up in spokes. Tree 1 has out 34
    // and lands near x -25, z 21.
    const float angle = i * 2.399f, out = 27 + (i * 37 % 30);
    const glm::vec2 position(std::cos(angle) * out, std::sin(angle) * out * 1.1f - 4);
    // Leaves the middle open for the road and the area around the castle free of trees.
    if (std::abs(position.x) < 5 || (position.y > 8 && std::abs(position.x) < 20)) continue;
    green += (i % 3 ? Pine(i) : RoundTree(i))
                 .Scale(1.1f)
                 .Move({position.x, HillAt(position.x, position.y) - 0.1f, position.y});
  }
  for (int i = 0; i < 90; ++i) {  // the woods behind the castle
    const glm::vec2 position((i * 53 % 131) - 65.0f, 34 + (i * 29 % 43));
    green += Pine(i).Scale(1.3f).Move({position.x, HillAt(position.x, position.y) - 0.2f, position.y});
  }
  // These spots span x -23 to 23 and z -30 to 10, inside the flat part of HillAt, so y can be 0.
  for (int i = 0; i < 120; ++i) {
    const glm::vec2 position((i * 61 % 47) - 23.0f, (i * 97 % 41) - 30.0f);
    if (std::abs(position.x) < 4) continue;
    green += (i % 9 == 0   ? Boulder(i, 0.5f)
              : i % 5 == 0 ? Bush(i)
                           : Grass(i))
                 .Move({position.x, 0, position.y});
  }
  return green;
}

// The kinds are unchecked indexes into looks, and the list must not be empty because its size is a
// divisor. Stepping by 5 through 13 kinds uses each before repeating: the front row starts with
// entries 0, 5, 10, 2, 7.
void AddCrowd(Object& parent, std::span<const FigureLook> looks, std::initializer_list<int> kinds,
              glm::vec3 position, float yaw, int rows, float gap) {
  int number = 0;
  for (int row = 0; row < rows; ++row)
    for (int column = 0; column < 9; ++column, ++number) {
      const int kind = kinds.begin()[(number * 5 + row) % kinds.size()];
      const float jitter = std::sin(number * 12.9f) * 0.35f;
      Figure& figure = BuildFigure(
          AddObject(parent, "figure",
                    position + glm::vec3((column - 4) * gap + jitter, 0, row * gap * 1.1f + jitter),
                    yaw + jitter * 30),
          looks[kind]);
      figure.appearance.outline = looks[kind].body == content::Body::Dragon;
      figure.appearance.outlineColour = Colour(0xff5a44);
      constexpr const char* states[] = {"Idle", "Move", "AttackA"};
      // Nine columns divide evenly by three, so number alone would give a whole column the same
      // state; adding row shifts it.
      figure.Play(states[(number + row) % 3]);
    }
}

// The battle with 300 more enemies, to measure how fast it is drawn.
void BuildCrowd(Object& root) {
  BuildBattle(root);
  // Twelve rows of 25 reach x 20.4 and z -34.9, still on flat ground. The step of 7 visits 24
  // looks before repeating, so EnemyLooks must hold at least that many.
  for (int i = 0; i < 300; ++i) {
    Figure& figure = BuildFigure(AddObject(root, "enemy", {(i % 25 - 12) * 1.7f, 0, -14 - (i / 25) * 1.9f}),
                                 EnemyLooks()[i * 7 % 24]);
    figure.Play(i % 3 ? "Move" : "AttackA");
  }
}

void BuildDraskBuildings(Object& root) {
  BuildBattle(root);
  // Relies on the enumerators running from 0 without gaps, with Count last.
  for (int i = 0; i < static_cast<int>(EnemyBuilding::Count); ++i)
    root.world.pool.Spawn(EnemyBuildingTemplate(static_cast<EnemyBuilding>(i)), &root, [&](Object& building) {
      building.SetPosition({(i - 1) * 10, 0, -4});
    });
}

}  // namespace

void BuildBattle(Object& root) {
  using namespace drask::enemy;
  AddModel(root, "ground", Ground());
  AddModel(root, "road", Road());
  AddModel(root, "castle", Castle(), {0, 0, 12}, 180);
  AddModel(root, "green", Green());
  AddCrowd(root, HeroLooks(), {7, 14, 4, 18, 20, 30, 35, 53, 58, 61, 37, 75, 82}, {0, 0, 1.5f}, 180, 2, 2.1f);
  AddCrowd(root, EnemyLooks(),
           {Conster, Conster, Crank, Happo, Rassu, RedMetalon, GreenMetalon, BanditSpearman, Makinto,
            FanaticArcher, FanaticShieldman, FanaticMage, Conster},
           {0, 0, -13}, 0, 3, 2.2f);
  AddCrowd(root, EnemyLooks(), {RedDragon, BlueDragon}, {0, 2.2f, -16}, 0, 1, 5.5f);

  // Static, so both braziers share one effect that outlives this call.
  static const ParticleEffect fire{"fire",
                                   {{.shape = ParticleShape::Puff,
                                     .from = Colour(0xffb340, 0.9f),
                                     .to = Colour(0xff3a10, 0),
                                     .sizeFrom = 0.34f,
                                     .sizeTo = 0.08f,
                                     .rate = 30,
                                     .emitSeconds = 0,  // runs until it is stopped
                                     .life = 0.8f,
                                     .speed = 1.1f,
                                     .spread = 25,
                                     .acceleration = {0, 1.2f, 0},
                                     .radius = 0.2f},
                                    {.shape = ParticleShape::Disc,
                                     .from = Colour(0xffe07a),
                                     .to = Colour(0xff7a20, 0),
                                     .sizeFrom = 0.05f,
                                     .sizeTo = 0.02f,
                                     .rate = 8,
                                     .emitSeconds = 0,
                                     .life = 1.3f,
                                     .speed = 1.8f,
                                     .spread = 30,
                                     .acceleration = {0, 0.5f, 0}}}};
  for (float x : {-3.6f, 3.6f}) {
    AddModel(root, "brazier",
             Cylinder(0.12f, 1.1f, 5).Paint(Colour(0x4a4048)) +
                 Cylinder(0.2f, 0.3f, 7, 1.7f).Move({0, 1.1f, 0}).Paint(Colour(0x4a4048)),
             {x, 0, 8});
    // The bowl's rim is at 1.1 + 0.3 = 1.4, so the flames start just above it.
    AddObject(root, "fire", {x, 1.45f, 8}).Add<Particles>(fire);
  }

  root.AddChild("sun").Add<Sunlight>();
  Object& eye = AddObject(root, "camera", {-21, 9.5f, -31});
  eye.LookAt({5.5f, 3.2f, 1});
  eye.Add<Camera>().fieldOfView = 42;
}

// Every kind of soldier, at every stage of its gear.
static std::vector<FigureLook> SoldierLooks() {
  std::vector<FigureLook> looks;
  // Gives 85 looks ordered by kind, so the 17 columns in BuildUnitScene show one kind per row.
  for (int kind = 0; kind < 5; ++kind)
    for (uint8_t stage = 0; stage < 17; ++stage) {
      const auto small = static_cast<uint8_t>(stage / 2);
      looks.push_back(SoldierLook(static_cast<Soldier>(kind), {stage, stage, small, small, small}));
    }
  return looks;
}

// The soldiers are kept in a static because the returned span only points at them. An unknown
// group falls back to the heroes.
static std::span<const FigureLook> LooksOf(std::string_view group) {
  static const std::vector<FigureLook> soldiers = SoldierLooks();
  return group == "soldiers"  ? soldiers
         : group == "enemies" ? EnemyLooks()
         : group == "bosses"  ? BossLooks()
         : group == "animals" ? AnimalLooks()
         : group == "guards"  ? TownPeopleLooks()
                              : HeroLooks();
}

void BuildUnitScene(Object& root, std::string_view group, size_t from) {
  // Both names must be caught before LooksOf, which would treat them as heroes.
  if (group == "crowd") return BuildCrowd(root);
  if (group == "buildings") return BuildDraskBuildings(root);
  auto looks = LooksOf(group);
  // A valid from selects a close-up of up to 14 looks starting there, even when it is 0; a value
  // past the end shows the whole group.
  const bool isClose = from < looks.size();
  if (isClose) looks = looks.subspan(from, std::min<size_t>(looks.size() - from, 14));
  const float gap = group == "bosses" ? 4.6f : group == "enemies" ? 2.8f : 1.9f, step = gap * 1.72f;
  const int columns = isClose ? 7 : group == "soldiers" || group == "heroes" ? 17 : 10;
  // Rounds up so a partly filled last row counts.
  const int rows = (static_cast<int>(looks.size()) + columns - 1) / columns;
  // As for a photograph: each row stands a step higher than the one before it.
  const float width = gap * static_cast<float>(columns), height = step * static_cast<float>(rows);
  for (int row = 0; row < rows; ++row) {
    // Row 0 is the highest, so the looks read from top to bottom in list order.
    const float up = step * static_cast<float>(rows - 1 - row);
    AddModel(root, fmt::format("step {}", row), Box({width, 0.2f, gap}).Paint(Colour(0x8c9a5c)),
             {0, up - 0.2f, 0});
    AddModel(root, fmt::format("back {}", row), Box({width, step, 0.2f}).Paint(Colour(0x93ad5a)),
             {0, up, gap * 0.6f});
    for (int column = 0; column < columns; ++column)
      if (const size_t i = row * columns + column; i < looks.size())
        BuildFigure(AddObject(root, looks[i].name, {(column - (columns - 1) / 2.0f) * gap, up, 0}, 200),
                    looks[i]);
  }
  root.AddChild("sun").Add<Sunlight>();
  constexpr float kView = 12;  // degrees
  // Distance at which half the display fills half the view angle, plus 3 percent margin. The width
  // is scaled by 9/16 to compare it with the height in a 16:9 picture. Two close-up rows of heroes
  // are 13.3 wide and about 6.5 high; the width counts as 7.5 and wins, giving about 36.7.
  const float away = std::max(height, width * 9 / 16) / 2 / std::tan(glm::radians(kView / 2)) * 1.03f;
  const glm::vec3 middle(0, height / 2, 0);
  Object& eye = AddObject(root, "camera", middle + glm::vec3(0, away * 0.16f, -away));
  eye.LookAt(middle);
  eye.Add<Camera>().fieldOfView = kView;
}

}  // namespace field
