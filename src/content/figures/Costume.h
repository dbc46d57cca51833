// The costume chest: every piece that a figure can wear or hold, modelled around its joint.
#pragma once

#include "content/figures/FigureLook.h"

namespace content {

engine::Shape BodyShape(const FigureLook& look);
engine::Shape HeadShape(const FigureLook& look);
engine::Shape WeaponShape(const FigureLook& look);
engine::Shape OffhandShape(const FigureLook& look);
engine::Shape BackShape(const FigureLook& look);
engine::Shape MountShape(const FigureLook& look);

}  // namespace content
