#include "Parade.h"

#include "Frame.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "content/units/EnemyRoles.h"
#include "content/units/EnemyRows.h"
#include "content/units/SoldierGear.h"
#include "content/units/UnitTemplates.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"
#include "game/core/ValueRecords.h"

namespace drask {

using namespace engine;

namespace {

std::vector<content::FigureLook> SoldierLooks() {
  std::vector<content::FigureLook> looks;
  for (int kind = 0; kind < 5; ++kind)
    for (uint8_t model = 0; model < 12; ++model) {
      TroopGear gear;
      gear.fill(model);
      looks.push_back(content::SoldierLook(static_cast<content::Soldier>(kind), gear));
    }
  return looks;
}

// All roles of the first five kinds of enemies.
std::vector<content::FigureLook> RoleLooks() {
  std::vector<content::FigureLook> looks;
  for (int kind : {0, 1, 2, 3, 4})
    for (int role = 0; role < content::kEnemyRoles; ++role)
      looks.push_back(content::EnemyLookOf(kind, static_cast<content::EnemyRole>(role)));
  return looks;
}

std::vector<content::FigureLook> LooksOf(const std::string& group) {
  const auto copy = [](auto looks) { return std::vector<content::FigureLook>(looks.begin(), looks.end()); };
  if (group == "soldiers") return SoldierLooks();
  if (group == "roles") return RoleLooks();
  if (group == "kings") return copy(content::BossLooks());
  if (group == "dungeons") return copy(content::DungeonMonsterLooks());
  if (group == "giants") return copy(content::StageBossLooks());
  return copy(group == "enemies" ? content::EnemyLooks() : content::HeroLooks());
}

}  // namespace

int TakeParade(const std::string& file, const std::string& group, const std::string& state, float seconds) {
  World world;
  App app(world, {.title = "Parade", .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false});
  const bool areTowers = group == "towers";
  const auto looks = areTowers ? std::vector<content::FigureLook>() : LooksOf(group);
  const int count = areTowers ? kTowerKinds : static_cast<int>(looks.size());
  const bool areLarge = group == "kings" || group == "giants" || areTowers;
  const float spacing = areLarge                                                        ? 6.5f
                        : group == "enemies" || group == "roles" || group == "dungeons" ? 3.8f
                                                                                        : 2.9f;
  const int columns = group == "roles"                 ? content::kEnemyRoles
                      : group == "giants"              ? 5
                      : group == "enemies" || areLarge ? 8
                                                       : 12;
  Object& scene = world.Root();
  // The same side is lit as in a battle.
  scene.AddChild("Sun").Add<Sunlight>().light.toSun = {0.75f, 0.72f, 0.07f};
  Object& ground = scene.AddChild("Ground");
  ground.Add<Model>(MeshLibrary::Declare("parade ground", [] {
    return Box({200, 0.2f, 200}).Move({0, -0.2f, 0}).Paint(Colour(0x7da04e));
  }));
  std::vector<Figure*> figures;
  for (int i = 0; i < count; ++i) {
    Object& object = scene.AddChild("Figure");
    const int row = i / columns, column = i % columns;
    object.SetPosition({((columns - 1) / 2.0f - static_cast<float>(column)) * spacing, 0,
                        static_cast<float>(row) * spacing * 1.35f});
    object.LookAt(object.Position() + glm::vec3(0.7f, 0, 0.7f));
    if (areTowers) object.Add<Model>(content::TowerModel(i));
    else figures.push_back(&content::BuildFigure(object, looks[i]));
  }
  const float rows = std::ceil(static_cast<float>(count) / columns);
  const float middle = (rows - 1) * spacing * 1.35f / 2;
  Object& cameraObject = scene.AddChild("Eye");
  Camera& camera = cameraObject.Add<Camera>();
  camera.fieldOfView = 34;
  const float distance = 0.9f * spacing * columns + middle;  // far enough to show the whole front row
  cameraObject.SetPosition({0, distance * 0.62f, middle + distance * 0.78f});
  cameraObject.LookAt({0, 0.8f, middle});
  app.Frame(kFrame);
  for (Figure* figure : figures) figure->Play(state);
  for (float elapsed = 0; elapsed < seconds; elapsed += kFrame) app.Frame(kFrame);
  return app.SavePicture(file) ? 0 : 1;
}

}  // namespace drask
