#include "content/castle/CastleShape.h"
#include "content/town/TownShapes.h"
#include "content/valley/Land.h"
#include "engine/look/Camera.h"
#include "engine/look/Drawable.h"
#include "field/Field.h"

namespace field {

using namespace engine;

void BuildValley(Object& root, bool isTown) {
  content::BuildCastleValley(root);
  const auto add = [&](std::string name, glm::vec3 position, float yaw, MeshLibrary::ShapeMaker makeShape) {
    Object& object = root.AddChild(name);
    object.SetPosition(position);
    object.SetRotation(glm::angleAxis(glm::radians(yaw), glm::vec3(0, 1, 0)));
    object.Add<Model>(MeshLibrary::Declare("valley " + name, std::move(makeShape)));
  };
  if (!isTown)
    for (int part : {16, 17, 30})
      add(fmt::format("castle {}", part), {0, 0, 0}, 0, [part] { return content::CastlePartShape(part); });
  for (int i = 0; i < 30; ++i) {
    const int building = i % 10, level = i / 10 + 1;
    add(fmt::format("building {}", i),
        {(building % 5 - 2) * 11.0f, 0, -40 - (building / 5) * 13.0f - (level - 1) * 26}, 0,
        [=] { return content::TownBuildingOf(building).buildShape(level); });
  }
  Object& eye = root.AddChild("camera");
  eye.SetPosition(isTown ? glm::vec3(0, 26, -12) : glm::vec3(-26, 17, 46));
  eye.LookAt(isTown ? glm::vec3(0, 0, -52) : glm::vec3(0, 5, -4));
  eye.Add<Camera>().fieldOfView = 40;
}

}  // namespace field
