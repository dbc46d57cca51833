#include "DungeonPicture.h"

#include "Frame.h"
#include "content/dungeons/Levels.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"

namespace drask {

using namespace engine;

int TakeDungeonPicture(const std::string& file, const std::string& dungeon, int floor, int battleInStage,
                       int partyPlace) {
  constexpr std::string_view kNames[] = {"crypt", "desert", "trial", "fortress", "bonus"};
  constexpr int kHeroes[] = {0, 5, 20, 43, 12};
  const auto kind = std::ranges::find(kNames, dungeon) - std::begin(kNames);
  if (kind == std::ssize(kNames)) return 2;

  World world;
  App app(world, {.title = "Dungeon", .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false});
  const Template& mapTemplate =
      content::DungeonMap(static_cast<content::Dungeon>(kind), floor - 1, battleInStage);
  Object& map = world.pool.Spawn(mapTemplate, &world.Root(),
                                 [](Object& root) { root.SetPosition(content::kDungeonPosition); });
  // The map's children: the party's start markers, the enemies' spawn points, the exit, and the camera. The
  // second and the third start marker are on either side of the entry.
  const Object& startMarkers = *map.Child(0);
  glm::vec3 partyPosition = startMarkers.Child(1)->Position();
  const glm::vec3 entryPosition = (partyPosition + startMarkers.Child(2)->Position()) / 2.0f;
  partyPosition = partyPlace > 0   ? map.Child(1)->Child(partyPlace - 1)->Position() - glm::vec3(0, 0, 7)
                  : partyPlace < 0 ? map.Child(2)->Child(0)->Position() - glm::vec3(0, 0, 6)
                                   : entryPosition;
  for (size_t i = 0; i < startMarkers.ChildCount(); ++i) {
    Object& hero = world.Root().AddChild("Hero");
    hero.SetPosition(startMarkers.Child(i)->Position() - entryPosition + partyPosition);
    content::BuildFigure(hero, content::HeroLooks()[static_cast<size_t>(kHeroes[i])]);
  }
  const Camera& cameraSettings = *map.Child(3)->Get<Camera>();
  Object& cameraObject = world.Root().AddChild("Eye");
  Camera& camera = cameraObject.Add<Camera>();
  camera.isOrthographic = cameraSettings.isOrthographic;
  camera.orthographicSize = cameraSettings.orthographicSize;
  camera.fieldOfView = cameraSettings.fieldOfView;
  camera.hasSky = false;
  camera.clearColour = cameraSettings.clearColour;
  camera.sceneLightOverride = cameraSettings.sceneLightOverride;
  cameraObject.SetPosition({partyPosition.x, map.Child(3)->Position().y, partyPosition.z - 36});
  cameraObject.SetRotation(map.Child(3)->Rotation());
  for (float elapsed = 0; elapsed < 1; elapsed += kFrame) app.Frame(kFrame);
  return app.SavePicture(file) ? 0 : 1;
}

}  // namespace drask
