#include "LandSteps.h"

#include <chrono>

#include "StageTrial.h"
#include "content/lands/Lands.h"
#include "content/lands/WorldMap.h"
#include "engine/look/Drawable.h"
#include "engine/ui/Image.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EnemySpawner.h"
#include "game/modes/Fields.h"
#include "game/ui/CameraViews.h"

namespace drask {

using namespace engine;

namespace {

double MillisecondsFor(const std::function<void()>& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Builds the meshes that the first frame would build.
void MakeMeshes(Object& object) {
  if (auto* model = object.Get<Model>()) MeshLibrary::Get(model->mesh), MeshLibrary::GetFar(model->mesh);
  for (Object* child : object.Children()) MakeMeshes(*child);
}

void HideHomeAndEnemies(CameraViews& views) {
  for (Object* part : {views.ground_town.Get(), views.CastleTotal.Get(), views.TownTotal.Get()})
    if (part) part->SetActive(false);
  if (Object* wallSoldiers = World::Current().FindByName("CastleTroopContainer"))
    wallSoldiers->SetActive(false);
  for (Object* enemy : EnemySpawner::Instance().EnemyContainer->Children()) enemy->SetActive(false);
}

void AddDots(Object& map, std::span<const glm::vec2> positions, Colour colour) {
  constexpr float kSize = 40;
  for (const glm::vec2& position : positions) {
    Object& dot = map.AddChild("Dot");
    dot.Add<Widget>(place::At(place::BottomLeft, position - kSize / 2, glm::vec2(kSize)));
    dot.Add<Image>(BoxStyle{.top = colour.Lighter(0.2f),
                            .bottom = colour,
                            .corner = kSize / 2,
                            .border = 3,
                            .borderColour = Colour(0x2a1d14)});
  }
}

}  // namespace

bool ShowLand(const std::string& kind, int stage, float armyZ) {
  const auto stageKind = StageKindNamed(kind);
  if (!stageKind) return false;
  World& world = World::Current();
  CameraViews& views = CameraViews::Instance();
  HideHomeAndEnemies(views);
  static Ref<Object> scenery;
  world.pool.Despawn(scenery);

  const content::Land land = content::LandOf({*stageKind, stage});
  const double buildTime = MillisecondsFor([&] { scenery = world.pool.Spawn(*land.scenery); });
  const double meshTime = MillisecondsFor([&] { MakeMeshes(*scenery); });
  fmt::print("{} {}: built in {:.0f} ms, its meshes in {:.0f} ms, {} things.\n", kind, stage, buildTime,
             meshTime, scenery->ChildCount());
  if (!world.navigation->Build(land.ground)) fmt::print("Nobody can walk there.\n");
  for (const content::PlacedEnemyBuilding& site : land.enemyBuildings)
    world.pool.Spawn(content::EnemyBuildingTemplate(site.kind), EnemySpawner::Instance().EnemyContainer,
                     [&](Object& building) { building.SetPosition(site.position); });

  const Battlefield::CameraSettings& settings =
      kind == "raid" || kind == "event" ? fields::kRaidCamera : fields::kMarchCamera;
  Camera& camera = *views.MainCamera;
  camera.fieldOfView = 45;
  camera.object->SetPosition(glm::vec3(0, 0, armyZ) + settings.position);
  camera.object->LookAt(glm::vec3(0, 0, armyZ) + settings.target);
  return true;
}

bool ShowMap(const std::string& name) {
  const bool isContinent = name == "continent";
  if (!isContinent && name != "sieges") return false;
  constexpr float kZoom = 0.7f;
  Object& page = World::Current().Root().AddChild("MapTrial");
  page.Add<Canvas>(99);
  Object& ground = page.AddChild("Ground");
  ground.Add<Widget>(Placement{{0, 0}, {0, 0}, {0, 0}, {10, 45}, content::kMapSize}).SetZoom(kZoom);
  Object& map = isContinent ? content::AddContinentMap(ground) : content::AddSiegeMap(ground);
  if (isContinent) {
    AddDots(map, content::ConquestPositions(), Colour(0xd04a3a));
    AddDots(map, content::RaidPositions(), Colour(0x7a4ac0));
    AddDots(map, content::EventPositions(), Colour(0xf0b030));
    AddDots(map, content::DungeonPositions(), Colour(0x3a8ad0));
  } else {
    AddDots(map, content::SiegePositions(), Colour(0xd04a3a));
  }
  return true;
}

}  // namespace drask
