// The castle's models, built from its level: wood first, then stone, wings to both sides, great towers,
// marble, and at last hovering crystals and rings of light.
#pragma once

#include "content/buildings/Blocks.h"

namespace content {

// Heights on which defenders stand. They are the same at every level: the castle grows around them.
constexpr float kWallTop = 4.2f;     // walkway of the main wall and of both wings
constexpr float kTerraceTop = 6.6f;  // above and behind the gate

constexpr int kFirstTowersLevel = 16;  // the castle's level at which it gets stone towers

// One of the castle's 144 numbered parts. A part is
// - a piece of ground,
// - or a model of the whole castle, which replaces all earlier parts except the ground,
// - or an addition to the last such model: an ornament, a wing, a crystal.
Shape CastlePartShape(int part);
// CastlePartShape leaves the ornaments out of its models of the whole castle. These are the ones that belong
// to the latest such model and that no later part, up to `newestPart`, has replaced.
Shape OlderOrnamentsShape(int newestPart);
// The buildings behind the castle, in six variants: 0 to 5.
Shape BackCastleShape(int variant);
// While the castle is small: the palisade at its west side (-x) or at its east side (+x).
Shape BarrierShape(bool isWest);
// One of the gate's two doors, from its hinge at the origin towards +x. The other has the same shape,
// turned by half a revolution.
Shape CastleDoorShape(int level);

}  // namespace content
