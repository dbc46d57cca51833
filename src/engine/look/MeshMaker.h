// Makes meshes on another thread before they are first drawn, because making a large one would delay the
// frame.
#pragma once

#include "engine/look/Mesh.h"
#include "engine/object/World.h"
#include "engine/routine/Worker.h"

namespace engine {

class MeshMaker : public Component {
 public:
  static MeshMaker* Instance() { return World::Single<MeshMaker>("MeshMaker"); }

  // Makes the meshes in the given order. Does nothing without a window.
  void Make(std::span<const MeshId> meshes);
  void MakeAllIn(const Object& parent);

 private:
  Worker worker_;
};

}  // namespace engine
