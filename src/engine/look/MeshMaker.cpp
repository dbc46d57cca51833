#include "engine/look/MeshMaker.h"

#include "engine/look/Drawable.h"

namespace engine {

void MeshMaker::Make(std::span<const MeshId> meshes) {
  if (!object->world.renderLists.isWorldDrawn) return;
  for (const MeshId mesh : meshes)
    worker_.Add([make = MeshLibrary::Maker(mesh)] {
      make();
      return false;  // nothing is left to do
    });
}

void MeshMaker::MakeAllIn(const Object& parent) {
  std::vector<Model*> models;
  parent.CollectInChildren(models);
  std::vector<MeshId> meshes;
  for (const Model* model : models) meshes.push_back(model->mesh);
  Make(meshes);
}

}  // namespace engine
