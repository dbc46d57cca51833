#include "engine/physics/Physics.h"

namespace engine {

struct PhysicsSpace::Grid {};

PhysicsSpace::PhysicsSpace(World& world) : world_(world) {}
PhysicsSpace::~PhysicsSpace() = default;
void PhysicsSpace::Step(float seconds) {}

}  // namespace engine
