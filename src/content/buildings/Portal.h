// The way from one land into another: light that whirls between two horns of black rock. The same stands in
// the town, behind an army that has just arrived, and wherever the Drask come from.
#pragma once

#include "engine/look/Shape.h"
#include "engine/object/Object.h"

namespace content {

engine::Shape PortalHorns();
void LightPortal(engine::Object& horns);
// Horns and light on one object.
void BuildPortal(engine::Object& object);

}  // namespace content
