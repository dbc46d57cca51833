#include "engine/look/DrawList.h"

namespace engine {
namespace {

uint8_t ToByte(float value) { return static_cast<uint8_t>(std::clamp(value, 0.0f, 1.0f) * 255 + 0.5f); }

}  // namespace

void DrawList::Clear() {
  joints.clear();
  for (Instances* list : {&meshes, &farMeshes, &outlined, &farOutlined})
    for (auto& instances : *list) instances.clear();
  particles.clear();
  ribbons.clear();
}

uint32_t DrawList::AddJoints(std::span<const JointRows> rows) {
  const uint32_t first = joints.size();
  joints.insert(joints.end(), rows.begin(), rows.end());
  return first;
}

void DrawList::AddMesh(MeshId mesh, uint32_t firstJoint, const Appearance& appearance, bool isFar) {
  if (mesh == 0 || appearance.tint.a == 0) return;
  if (meshes.size() <= mesh)
    for (Instances* list : {&meshes, &farMeshes, &outlined, &farOutlined}) list->resize(mesh + 1);
  MeshInstance instance{firstJoint,
                        appearance.tint,
                        {ToByte(appearance.freeze), ToByte(appearance.poison), ToByte(appearance.armorBreak),
                         ToByte(appearance.flash)},
                        appearance.rimLight};
  (isFar ? farMeshes : meshes)[mesh].push_back(instance);
  if (!appearance.outline) return;
  instance.tint = appearance.outlineColour;
  (isFar ? farOutlined : outlined)[mesh].push_back(instance);
}

bool DrawList::IsFar(const glm::vec3& position, float radius, float minScreenFraction) const {
  const float depth = (camera.projection * (camera.view * glm::vec4(position, 1))).w;
  return radius * camera.projection[1][1] < minScreenFraction * std::max(depth, 0.001f);
}

}  // namespace engine
