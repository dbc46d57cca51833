// The joints that every figure shares, from a spearman to a dragon, and their positions on a body.
#pragma once

#include <array>
#include <glm/glm.hpp>

namespace engine {

// Right and left are the figure's own. A figure faces along +z.
enum class Joint : uint8_t {
  Root,
  Hips,
  Chest,
  Head,
  ArmL,
  ArmR,
  HandL,
  HandR,
  LegL,
  LegR,
  Cape,
  WingL,
  WingR,
  Tail,
  // The four-legged part: a horse under its rider, or an animal by itself.
  Beast,
  BeastHead,
  BeastLegFL,
  BeastLegFR,
  BeastLegBL,
  BeastLegBR,
  Count
};
inline constexpr int kJoints = static_cast<int>(Joint::Count);

// The parent of each joint.
constexpr Joint ParentOf(Joint joint) {
  switch (joint) {
    case Joint::Hips:
      return Joint::Beast;
    case Joint::Chest:
    case Joint::LegL:
    case Joint::LegR:
    case Joint::Tail:
      return Joint::Hips;
    case Joint::Head:
    case Joint::ArmL:
    case Joint::ArmR:
    case Joint::Cape:
    case Joint::WingL:
    case Joint::WingR:
      return Joint::Chest;
    case Joint::HandL:
      return Joint::ArmL;
    case Joint::HandR:
      return Joint::ArmR;
    case Joint::BeastHead:
    case Joint::BeastLegFL:
    case Joint::BeastLegFR:
    case Joint::BeastLegBL:
    case Joint::BeastLegBR:
      return Joint::Beast;
    default:
      return Joint::Root;
  }
}

// The position of each joint relative to its parent in the rest pose. The joint is the origin of its part's
// mesh.
struct Skeleton {
  std::array<glm::vec3, kJoints> positions{};

  glm::vec3& operator[](Joint joint) { return positions[static_cast<size_t>(joint)]; }
  const glm::vec3& operator[](Joint joint) const { return positions[static_cast<size_t>(joint)]; }

  // A broadly built adult, about 1.8 units tall. `bulk` is a factor on the distance between the limbs, `legs`
  // on the length of the legs.
  static Skeleton Human(float bulk = 1, float legs = 1);
  // The same body, on a four-legged mount whose back is at this height.
  static Skeleton Rider(float backHeight = 1.15f, float bulk = 1);
  // A four-legged animal without a rider: it uses only the Beast joints and the tail.
  static Skeleton Beast(float backHeight = 0.7f, float length = 1.1f, float width = 0.36f);
  // A winged body that hangs in the air at `height`: neck, wings, claws and tail.
  static Skeleton Winged(float height = 1.6f);
};

}  // namespace engine
