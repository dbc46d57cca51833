#include "content/dungeons/Levels.h"

#include "content/boxes/ChestShapes.h"
#include "content/dungeons/DungeonRoom.h"
#include "content/dungeons/Plans.h"
#include "engine/look/Camera.h"
#include "engine/look/Visible.h"
#include "engine/object/World.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace engine;

struct Level {
  GroundPlan::Rows rows;
  int plan;  // among those of its look
  DungeonPlace place;
  bool isMirrored;
};

// Three levels a floor take the six plans in turn; the look changes every fifth floor.
Level DeepLevel(GroundPlan::Rows (*plan)(int), DungeonPlace first, int floor, int level) {
  constexpr int kFloorsALook = 5, kLooks = 4;
  static_assert(std::ranges::max(drask::kDungeonFloors) <= kLooks * kFloorsALook);
  const int number = (3 * floor + level - 1 + floor / 2) % kPlansADungeon;
  return {plan(number), number, static_cast<DungeonPlace>(static_cast<int>(first) + floor / kFloorsALook),
          (floor + level) % 2 == 0};
}

Level LevelOf(Dungeon dungeon, int floor, int level) {
  switch (dungeon) {
    case Dungeon::Crypt:
      return DeepLevel(CryptPlan, DungeonPlace::Tomb, floor, level);
    case Dungeon::Desert:
      return DeepLevel(DesertPlan, DungeonPlace::BuriedTemple, floor, level);
    case Dungeon::Trial:
      return {ArenaPlan(), 0, DungeonPlace::Trial, false};
    case Dungeon::Fortress:
      return {ThronePlan(), 0, DungeonPlace::Fortress, false};
    default:
      return {TreasurePlan(), 0, floor == 0 ? DungeonPlace::MithrilVault : DungeonPlace::GemCave, floor > 0};
  }
}

const ParticleEffect& LampFire(const DungeonLook& look) {
  static std::map<std::string_view, ParticleEffect> fires;
  ParticleEffect& fire = fires[look.name];
  if (fire.emitters.empty())
    fire = {"lamp fire",
            {{.shape = ParticleShape::Spot,
              .from = look.light.WithAlpha(0.8f),
              .to = look.light.WithAlpha(0),
              .sizeFrom = 0.3f,
              .rate = 5,
              .seconds = 0,
              .life = 0.8f,
              .speed = 1.3f,
              .spread = 16,
              .pull = {0, 1, 0},
              .radius = 0.14f},
             {.shape = ParticleShape::Spot,
              .from = look.light.WithAlpha(0.3f),
              .to = look.light.WithAlpha(0),
              .sizeFrom = 3.6f,
              .sizeTo = 4.6f,
              .rate = 2.5f,
              .seconds = 0,
              .life = 0.9f,
              .speed = 0,
              .pull = {0, 0, 0}}}};
  return fire;
}

Object& Mark(Object& parent, const glm::vec3& at) {
  Object& mark = parent.AddChild("Mark");
  mark.SetLocalPosition(at);
  return mark;
}

void AddMarks(Object& map, const GroundPlan& plan) {
  constexpr glm::vec3 kWedge[] = {
      {0, 0, 2.4f}, {-2.6f, 0, 0.6f}, {2.6f, 0, 0.6f}, {-1.6f, 0, -2.2f}, {1.6f, 0, -2.2f}};
  Object& entries = map.AddChild("Entries");
  for (const glm::vec3& place : kWedge) Mark(entries, plan.entry + place);
  Object& spawns = map.AddChild("Spawns");
  for (const glm::vec3& place : plan.spawns) Mark(spawns, place);
  Mark(map.AddChild("Way on"), plan.exit);
}

// Behind the party and above it; only its height and its direction count.
void AddEye(Object& map, const GroundPlan& plan, const DungeonLook& look, bool isFlat) {
  constexpr glm::vec3 kEye{0, 31, -36}, kAhead{0, 0, 7};
  Object& eye = map.AddChild("Eye");
  eye.SetLocalPosition(plan.entry + kEye);
  eye.LookAt(map.Position() + plan.entry + kAhead);
  auto& camera = eye.Add<Camera>();
  camera.SetEnabled(false);
  camera.isOrthographic = isFlat;
  camera.orthographicSize = 23;
  camera.fieldOfView = 45;
  camera.hasSky = false;
  camera.clear = look.air.horizon;
  camera.lamps = look.air;
}

void BuildMap(Object& map, const Level& level, bool isFlat) {
  const GroundPlan plan(level.rows, level.isMirrored);
  const DungeonLook& look = LookOf(level.place);
  AddMarks(map, plan);
  AddEye(map, plan, look, isFlat);
  map.Add<WalkableGround>().boxes = plan.Ground();

  using Part = Shape (DungeonRoom::*)() const;
  const auto add = [&](std::string_view name, Part part) {
    map.AddChild(std::string(name))
        .Add<Model>(MeshLibrary::Declare(
            fmt::format("{} {} {} {}", look.name, name, level.plan, level.isMirrored), [=] {
              return (DungeonRoom(GroundPlan(level.rows, level.isMirrored), LookOf(level.place)).*part)();
            }));
  };
  add("ground", &DungeonRoom::Ground);
  add("masonry", &DungeonRoom::Masonry);
  add("things", &DungeonRoom::Things);
  Object& lamps = map.AddChild("Lamps");
  const DungeonRoom room(plan, look);
  for (const DungeonRoom::Lamp& lamp : room.Lamps())
    if (lamp.hasFlame) Mark(lamps, lamp.at + glm::vec3(0, 0.5f, 0)).Add<Particles>(LampFire(look));
}

std::vector<Template> MakeMaps(Dungeon dungeon) {
  std::vector<Template> maps;
  for (int floor = 0; floor < drask::kDungeonFloors[static_cast<size_t>(dungeon)]; ++floor)
    for (int level = 1; level <= LevelsOf(dungeon); ++level)
      maps.push_back(
          {fmt::format("dungeon {} {}-{}", static_cast<int>(dungeon), floor + 1, level),
           [=](Object& map) { BuildMap(map, LevelOf(dungeon, floor, level), dungeon == Dungeon::Crypt); }});
  return maps;
}

}  // namespace

const Template& DungeonMap(Dungeon dungeon, int floor, int level) {
  static const std::array maps{MakeMaps(Dungeon::Crypt), MakeMaps(Dungeon::Desert), MakeMaps(Dungeon::Trial),
                               MakeMaps(Dungeon::Fortress), MakeMaps(Dungeon::Bonus)};
  return maps[static_cast<size_t>(dungeon)][static_cast<size_t>(floor * LevelsOf(dungeon) + level - 1)];
}

const Template& TreasureChest() {
  constexpr int kLegend = 2;
  static const Template chest{"treasure chest", [](Object& box) {
                                box.Add<Model>(MeshLibrary::Declare("treasure chest", [] {
                                  return ChestShape(kLegend) + LidShape(kLegend).Move(kLidHinge);
                                }));
                              }};
  return chest;
}

std::vector<NavBox> GroundOf(const Template& map, const glm::vec3& place) {
  std::vector<NavBox> boxes = World::Current().pool.Prototype(map).Get<WalkableGround>()->boxes;
  for (NavBox& box : boxes) box.low += place, box.high += place;
  return boxes;
}

}  // namespace content
