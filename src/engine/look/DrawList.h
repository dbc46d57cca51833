// What one camera sees in one frame, in the form that the graphics card takes: the instances of each mesh,
// particles, ribbons and the light. It is filled anew every frame, in the same memory.
#pragma once

#include "engine/look/Mesh.h"

namespace engine {

// How an instance differs from its mesh.
struct Appearance {
  Colour tint;                   // multiplies the mesh's colours; its alpha fades the instance out
  Colour rimLight{0x000000, 0};  // light along the edges; heroes with many stars have a special one
  // How strongly a unit is coloured because it is frozen, poisoned or has lost armor, 0 … 1.
  float freeze = 0, poison = 0, armorBreak = 0;
  float flash = 0;  // towards white, for a moment, when struck
  bool outline = false;
  Colour outlineColour{0xffefa0};  // a lower alpha gives a thinner outline
};

struct MeshInstance {
  uint32_t firstJoint;  // index into DrawList::joints
  Colour tint;
  std::array<uint8_t, 4> statusEffects;  // strengths of freeze, poison, armor break and flash
  Colour rimLight;
};

// An affine transform as the graphics card reads it: three rows.
struct JointRows {
  std::array<glm::vec4, 3> rows;
};

inline JointRows ToRows(const glm::mat4& m) {
  const glm::mat4 t = glm::transpose(m);
  return {{t[0], t[1], t[2]}};
}

// Faces the camera; only a ParticleShape::Wave lies on the ground.
struct ParticleSprite {
  glm::vec3 position;
  float size;
  glm::vec3 stretch;  // drawn out along this vector: sparks and rain
  Colour colour;
  uint8_t shape;     // ParticleShape
  uint8_t additive;  // 1: additive blending, 0: alpha blending
};

struct RibbonPoint {
  glm::vec3 position;
  Colour colour;
};

struct CameraView {
  glm::mat4 view{1}, projection{1};
  glm::vec3 position{0};
  bool hasSky = true;
  Colour clearColour{0x000000};
  // The part of the window that the picture fills, in fractions from the lower left corner.
  glm::vec4 viewport{0, 0, 1, 1};
};

// The light of a scene: one sun, the sky's soft light, and the fog that far things fade into.
struct Daylight {
  glm::vec3 toSun{0.42f, 0.72f, -0.62f};
  Colour sun{0xfff0d2}, sky{0x8fb4dc}, ground{0x8a7a5c};  // the light from the sun, from above, from below
  float sunPower = 1.3f, skyPower = 0.62f;
  Colour skyTop{0x4f93cf}, horizon{0xcfe3ea};  // the visible sky
  float fogStart = 60, fogEnd = 220;
  bool isFogAroundViewCentre = false;  // the fog's distance counts from the point that the camera looks at
  float viewCentreLight = 0;  // light around that point, relative to the sun; needs isFogAroundViewCentre
  float snow = 0;             // 0 … 1, on buildings and trees; the ground has its own colours
  float cloudShadows = 0;     // how dark the shadows are that drift over the land
  float shadowRange = 60;     // how far from the camera there are shadows; 0: none
};

struct DrawList {
  CameraView camera;
  Daylight light;
  float wind = 0;  // the distance that the air has moved
  std::vector<JointRows> joints;
  // By MeshId. `farMeshes` and `farOutlined` are drawn with fewer triangles.
  using Instances = std::vector<std::vector<MeshInstance>>;
  Instances meshes, farMeshes, outlined, farOutlined;
  std::vector<ParticleSprite> particles;
  std::vector<RibbonPoint> ribbons;  // three points for each triangle

  void Clear();
  // Adds joints and gives the index of the first.
  uint32_t AddJoints(std::span<const JointRows> rows);
  void AddMesh(MeshId mesh, uint32_t firstJoint, const Appearance& appearance, bool isFar = false);
  // Whether an object of this radius covers less than `minScreenFraction` of the picture's height.
  bool IsFar(const glm::vec3& position, float radius, float minScreenFraction) const;

  // Objects that cover less than these fractions of the picture's height are drawn with fewer triangles. With
  // slow drivers these limits are higher, above all for figures, since there are so many.
  float minScreenFractionForDetail = 0.05f, minScreenFractionForFigureDetail = 0.05f;
};

}  // namespace engine
