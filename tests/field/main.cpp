// test_field SCENE [picture.png [number of the first of fourteen figures]]
// SCENE: battle valley town portraits heroes soldiers enemies bosses animals guards buildings crowd
#include "engine/app/App.h"
#include "field/Field.h"

int main(int count, char** arguments) {
  const std::string scene = count > 1 ? arguments[1] : "battle";
  const bool isPicture = count > 2;
  engine::World world;
  engine::App app(world, {.title = "Test field", .size = {1600, 900}, .isFine = isPicture});
  world.Build([&](engine::Object& root) {
    if (scene == "portraits") return field::BuildPortraits(root);
    if (scene == "valley" || scene == "town") return field::BuildValley(root, scene == "town");
    if (scene != "battle")
      return field::BuildUnitScene(root, scene, count > 3 ? std::stoul(arguments[3]) : SIZE_MAX);
    field::BuildBattle(root);
    field::BuildPanel(root);
  });
  if (!isPicture) return app.Run(), 0;
  for (int frame = 0; frame < 20; ++frame) app.Frame(1 / 20.0f);
  return app.SavePicture(arguments[2]) ? 0 : 1;
}
