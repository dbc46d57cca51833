// Makes meshes before they are first drawn: a large one would hold up that picture.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/object/World.h"
#include "engine/routine/Worker.h"

namespace engine {

class MeshMaker : public Component {
 public:
  static MeshMaker* Instance() { return World::Single<MeshMaker>("MeshMaker"); }

  // In their order; none where nobody looks on.
  void Make(std::span<const MeshId> meshes);
  void MakeAllIn(const Object& place);

 private:
  Worker worker_;
};

}  // namespace engine
