#include "content/dungeons/Levels.h"

#include "content/boxes/ChestShapes.h"
#include "content/dungeons/DungeonLevelShapes.h"
#include "content/dungeons/Plans.h"
#include "engine/animation/Tween.h"
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "engine/object/World.h"
#include "game/core/GameSignals.h"
#include "game/sound/SoundManager.h"
#include "game/stages/StageTables.h"

namespace content {
namespace {

using namespace engine;

struct Level {
  GroundPlan::Rows rows;
  int planIndex;  // which of the dungeon's plans `rows` is
  DungeonStyleId styleId;
  bool isMirrored;
  bool hasGate = false;  // true: to win, the party has to kill all enemies and reach the exit
};

// In the crypt and in the desert, each floor is a stage with three battles, and each battle has its own
// level. Two floors use all six plans, one after the other. The next two floors begin one plan later, and so
// on. The style changes every five floors.
Level LevelOfCryptOrDesert(GroundPlan::Rows (*plan)(int), DungeonStyleId firstStyle, int floor,
                           int battleInStage) {
  constexpr int kFloorsPerStyle = 5, kStyleCount = 4;
  static_assert(std::ranges::max(drask::kDungeonFloors) <= kStyleCount * kFloorsPerStyle);
  const int planIndex = (3 * floor + battleInStage - 1 + floor / 2) % kCryptOrDesertPlanCount;
  return {plan(planIndex), planIndex,
          static_cast<DungeonStyleId>(static_cast<int>(firstStyle) + floor / kFloorsPerStyle),
          (floor + battleInStage) % 2 == 0, true};
}

Level LevelOf(Dungeon dungeon, int floor, int battleInStage) {
  switch (dungeon) {
    case Dungeon::Crypt:
      return LevelOfCryptOrDesert(CryptPlan, DungeonStyleId::Tomb, floor, battleInStage);
    case Dungeon::Desert:
      return LevelOfCryptOrDesert(DesertPlan, DungeonStyleId::BuriedTemple, floor, battleInStage);
    case Dungeon::Trial:
      return {ArenaPlan(), 0, DungeonStyleId::Trial, false};
    case Dungeon::Fortress:
      return {ThronePlan(), 0, DungeonStyleId::Fortress, false};
    default:
      return {TreasurePlan(), 0, floor == 0 ? DungeonStyleId::MithrilVault : DungeonStyleId::GemCave,
              floor > 0};
  }
}

const ParticleEffect& LampFire(const DungeonStyle& style) {
  static std::map<std::string_view, ParticleEffect> fires;
  ParticleEffect& fire = fires[style.name];
  if (fire.emitters.empty())
    fire = {"lamp fire",
            {{.shape = ParticleShape::Spot,
              .from = style.light.WithAlpha(0.8f),
              .to = style.light.WithAlpha(0),
              .sizeFrom = 0.3f,
              .rate = 5,
              .emitSeconds = 0,  // runs until it is stopped
              .life = 0.8f,
              .speed = 1.3f,
              .spread = 16,
              .acceleration = {0, 1, 0},
              .radius = 0.14f},
             {.shape = ParticleShape::Spot,
              .from = style.light.WithAlpha(0.3f),
              .to = style.light.WithAlpha(0),
              .sizeFrom = 3.6f,
              .sizeTo = 4.6f,
              .rate = 2.5f,
              .emitSeconds = 0,
              .life = 0.9f,
              .speed = 0,
              .acceleration = {0, 0, 0}}}};
  return fire;
}

Object& AddMarker(Object& parent, const glm::vec3& position) {
  Object& marker = parent.AddChild("Mark");
  marker.SetLocalPosition(position);
  return marker;
}

void AddMarkers(Object& map, const GroundPlan& plan) {
  constexpr glm::vec3 kStartOffsets[] = {
      {0, 0, 2.4f}, {-2.6f, 0, 0.6f}, {2.6f, 0, 0.6f}, {-1.6f, 0, -2.2f}, {1.6f, 0, -2.2f}};
  Object& entries = map.AddChild("Entries");
  for (const glm::vec3& offset : kStartOffsets) AddMarker(entries, plan.entry + offset);
  Object& spawns = map.AddChild("Spawns");
  for (const glm::vec3& position : plan.spawns) AddMarker(spawns, position);
  AddMarker(map.AddChild("Exit"), plan.exit);
}

// The camera behind and above the party. Battles don't use its position, direction and field of view: those
// are for test pictures of the map.
void AddCamera(Object& map, const GroundPlan& plan, const DungeonStyle& style, bool isOrthographic) {
  constexpr glm::vec3 kCameraOffset{0, 31, -36}, kFocusOffset{0, 0, 7};
  Object& cameraObject = map.AddChild("Eye");
  cameraObject.SetLocalPosition(plan.entry + kCameraOffset);
  cameraObject.LookAt(map.Position() + plan.entry + kFocusOffset);
  auto& camera = cameraObject.Add<Camera>();
  camera.SetEnabled(false);
  camera.isOrthographic = isOrthographic;
  camera.orthographicSize = 23;
  camera.fieldOfView = 45;
  camera.hasSky = false;
  camera.clearColour = style.ambientLight.horizon;
  camera.sceneLightOverride = style.ambientLight;
}

// The gate at the exit: dark and shut until the last enemy falls, then its doors swing towards the party.
class Gate : public Component {
 public:
  std::array<Model*, 2> doors{};
  Model* stairs = nullptr;

  void OnEnable() override {
    drask::GameSignals::Instance().lastEnemyDied.Add(object, [this] { Start(Open()); });
  }

  void Show(float openFraction) const {
    constexpr float kAngle = 118,
                    kExtraDoorWidthWhenShut = 0.03f;  // a fraction of each door's width, to narrow the gap
    constexpr Colour kDoorsShut{0x857d80}, kStairsShut{0x120e14};
    for (size_t side = 0; side < doors.size(); ++side) {
      const float angle = glm::radians(side == 0 ? kAngle * openFraction : 180 - kAngle * openFraction);
      doors[side]->object->SetLocalRotation(glm::angleAxis(angle, glm::vec3(0, 1, 0)));
      doors[side]->object->SetLocalScale({1 + kExtraDoorWidthWhenShut * (1 - openFraction), 1, 1});
      doors[side]->appearance.tint = kDoorsShut.Mix(colours::White, openFraction);
    }
    stairs->appearance.tint = kStairsShut.Mix(colours::White, openFraction);
  }

 private:
  Routine Open() {
    constexpr float kSeconds = 1;
    drask::SoundManager& sound = *drask::SoundManager::Instance();
    sound.SbasicUI(sound.VaultPanel, /*volume=*/1);
    for (float time = 0; time < kSeconds; time += object->world.clock.delta) {
      Show(Eased(Ease::InOut, time / kSeconds));
      co_await NextFrame();
    }
    Show(1);
  }
};

using PartBuilder = Shape (DungeonLevelShapes::*)() const;

Model& AddPart(Object& parent, const Level& level, std::string_view name, PartBuilder part) {
  const auto build = [=] {
    const GroundPlan plan(level.rows, level.isMirrored);
    return (DungeonLevelShapes(plan, DungeonStyleOf(level.styleId), level.hasGate).*part)();
  };
  const std::string mesh =
      fmt::format("{} {} {} {}", DungeonStyleOf(level.styleId).name, name, level.planIndex, level.isMirrored);
  return parent.AddChild(std::string(name)).Add<Model>(MeshLibrary::Declare(mesh, build));
}

void BuildGate(Object& object, const Level& level) {
  AddPart(object, level, "gate frame", &DungeonLevelShapes::GateFrame);
  auto& gate = object.Add<Gate>();
  gate.stairs = &AddPart(object, level, "gate stairs", &DungeonLevelShapes::GateStairs);
  for (Model*& door : gate.doors) door = &AddPart(object, level, "gate wing", &DungeonLevelShapes::GateDoor);
  gate.doors[0]->object->SetLocalPosition(DungeonLevelShapes::kLeftHinge);
  gate.doors[1]->object->SetLocalPosition(DungeonLevelShapes::kLeftHinge * glm::vec3(-1, 1, 1));
  gate.Show(0);
}

void BuildMap(Object& map, const Level& level, bool isOrthographic) {
  const GroundPlan plan(level.rows, level.isMirrored);
  const DungeonStyle& style = DungeonStyleOf(level.styleId);
  AddMarkers(map, plan);
  AddCamera(map, plan, style, isOrthographic);
  std::vector<NavBox>& ground = map.Add<WalkableGround>().boxes = plan.NavigationBoxes();

  AddPart(map, level, "ground", &DungeonLevelShapes::Ground);
  AddPart(map, level, "masonry", &DungeonLevelShapes::RockAndWalls);
  AddPart(map, level, "things", &DungeonLevelShapes::Props);
  const DungeonLevelShapes levelShapes(plan, style, level.hasGate);
  if (level.hasGate) {
    Object& gate = map.AddChild("Gate");
    gate.SetLocalPosition(levelShapes.GatePosition());
    BuildGate(gate, level);
    constexpr glm::vec3 kLowCorner{-2.6f, 0, 0.4f}, kHighCorner{2.6f, 4, 1.3f};
    ground.push_back({levelShapes.GatePosition() + kLowCorner, levelShapes.GatePosition() + kHighCorner,
                      false});  // units can't walk through it
  }
  Object& lamps = map.AddChild("Lamps");
  for (const DungeonLevelShapes::Lamp& lamp : levelShapes.Lamps())
    if (lamp.hasFlame)
      AddMarker(lamps, lamp.position + glm::vec3(0, 0.5f, 0)).Add<Particles>(LampFire(style));
}

std::vector<Template> MakeMaps(Dungeon dungeon) {
  std::vector<Template> maps;
  for (int floor = 0; floor < drask::kDungeonFloors[static_cast<size_t>(dungeon)]; ++floor)
    for (int battleInStage = 1; battleInStage <= BattlesPerFloor(dungeon); ++battleInStage)
      maps.push_back({fmt::format("dungeon {} {}-{}", static_cast<int>(dungeon), floor + 1, battleInStage),
                      [=](Object& map) {
                        BuildMap(map, LevelOf(dungeon, floor, battleInStage), dungeon == Dungeon::Crypt);
                      }});
  return maps;
}

}  // namespace

const Template& DungeonMap(Dungeon dungeon, int floor, int battleInStage) {
  static const std::array maps{MakeMaps(Dungeon::Crypt), MakeMaps(Dungeon::Desert), MakeMaps(Dungeon::Trial),
                               MakeMaps(Dungeon::Fortress), MakeMaps(Dungeon::Bonus)};
  return maps[static_cast<size_t>(dungeon)]
             [static_cast<size_t>(floor * BattlesPerFloor(dungeon) + battleInStage - 1)];
}

const Template& TreasureChest() {
  constexpr int kLegendBox = 2;
  static const Template chest{"treasure chest", [](Object& box) {
                                box.Add<Model>(MeshLibrary::Declare("treasure chest", [] {
                                  return ChestShape(kLegendBox) + LidShape(kLegendBox).Move(kLidHinge);
                                }));
                              }};
  return chest;
}

std::vector<NavBox> GroundOf(const Template& map, const glm::vec3& position) {
  std::vector<NavBox> boxes = World::Current().pool.Prototype(map).Get<WalkableGround>()->boxes;
  for (NavBox& box : boxes) box.low += position, box.high += position;
  return boxes;
}

}  // namespace content
