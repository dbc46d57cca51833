#include "DungeonTour.h"

#include "Frame.h"
#include "content/dungeons/Levels.h"
#include "content/figures/BuildFigure.h"
#include "content/figures/Looks.h"
#include "engine/app/App.h"
#include "engine/look/Camera.h"

namespace drask {

using namespace engine;

int TakeDungeonPicture(const std::string& file, const std::string& dungeon, int floor, int level,
                       int groupNumber) {
  constexpr std::string_view kNames[] = {"crypt", "desert", "trial", "fortress", "bonus"};
  constexpr int kParty[] = {0, 5, 20, 43, 12};
  const auto kind = std::ranges::find(kNames, dungeon) - std::begin(kNames);
  if (kind == std::ssize(kNames)) return 2;

  World world;
  App app(world, {.title = "Dungeon", .isFine = !std::getenv("PLAYTEST_PLAIN"), .vsync = false});
  const Template& mapTemplate = content::DungeonMap(static_cast<content::Dungeon>(kind), floor - 1, level);
  Object& map = world.pool.Spawn(mapTemplate, &world.Root(),
                                 [](Object& root) { root.SetPosition(content::kDungeonPosition); });
  const Object& entries = *map.Child(0);
  glm::vec3 middle = entries.Child(1)->Position();
  const glm::vec3 entry = (middle + entries.Child(2)->Position()) / 2.0f;
  middle = groupNumber > 0   ? map.Child(1)->Child(groupNumber - 1)->Position() - glm::vec3(0, 0, 7)
           : groupNumber < 0 ? map.Child(2)->Child(0)->Position() - glm::vec3(0, 0, 6)
                             : entry;
  for (size_t i = 0; i < entries.ChildCount(); ++i) {
    Object& hero = world.Root().AddChild("Hero");
    hero.SetPosition(entries.Child(i)->Position() - entry + middle);
    content::BuildFigure(hero, content::HeroLooks()[static_cast<size_t>(kParty[i])]);
  }
  const Camera& anchor = *map.Child(3)->Get<Camera>();
  Object& eye = world.Root().AddChild("Eye");
  Camera& camera = eye.Add<Camera>();
  camera.isOrthographic = anchor.isOrthographic;
  camera.orthographicSize = anchor.orthographicSize;
  camera.fieldOfView = anchor.fieldOfView;
  camera.hasSky = false;
  camera.clearColour = anchor.clearColour;
  camera.ownLight = anchor.ownLight;
  eye.SetPosition({middle.x, map.Child(3)->Position().y, middle.z - 36});
  eye.SetRotation(map.Child(3)->Rotation());
  for (float at = 0; at < 1; at += kFrame) app.Frame(kFrame);
  return app.SavePicture(file) ? 0 : 1;
}

}  // namespace drask
