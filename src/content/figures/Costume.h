// The parts of figures: bodies, heads, and all that they wear or hold, each modelled around its joint.
#pragma once

#include "content/figures/FigureLook.h"

namespace content {

constexpr Colour kHorn{0xe6dcc0};  // of most horns, teeth and claws

engine::Shape BodyShape(const FigureLook& look);
engine::Shape HeadShape(const FigureLook& look);
engine::Shape WeaponShape(const FigureLook& look);
engine::Shape OffhandShape(const FigureLook& look);
engine::Shape BackShape(const FigureLook& look);
engine::Shape MountShape(const FigureLook& look);
engine::Shape CrystalCluster(Colour colour);  // for figures with Back::Crystals

// AnimalOrMachineShape includes the head and the limbs; HeadShape isn't used for these figures.
constexpr bool IsAnimalOrMachine(const FigureLook& look) { return look.body >= Body::Beetle; }
engine::Shape AnimalOrMachineShape(const FigureLook& look);
engine::Skeleton AnimalOrMachineSkeleton(const FigureLook& look);

}  // namespace content
