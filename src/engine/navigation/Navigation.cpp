#include "engine/navigation/Navigation.h"

namespace engine {

struct NavField::Crowd {};

NavField::NavField(World& world) : world_(world) {}
NavField::~NavField() = default;
void NavField::Step(float seconds) {}

}  // namespace engine
