// A portal from one land into another: light that whirls between two horns of black rock. Portals stand in
// the town, behind an army that has just arrived, and where the Drask appear.
#pragma once

#include "engine/look/Shape.h"
#include "engine/object/Object.h"

namespace content {

engine::Shape PortalHorns();
void AddPortalLight(engine::Object& horns);
// Adds horns and light to the object.
void BuildPortal(engine::Object& object);

}  // namespace content
