// The party of a mode: the row of its places for the mode's own sheet, and the panel that lines it up.
#pragma once

#include "engine/ui/Kit.h"
#include "game/roster/Parties.h"

namespace drask {

class PartyPanel;
class PartyRow;

inline constexpr glm::vec2 kPartyCard{80, 92};
inline constexpr float kPartyStep = 88;

PartyPanel& BuildPartyPanel(engine::Object& canvas, const char* name, const Party& party);
// The party's places side by side from the upper left corner of `where`, kPartyStep apart. A tap on one opens
// the panel there; whoever shows the row calls its Refresh.
PartyRow& BuildPartyRow(engine::Object& parent, const engine::Placement& where, PartyPanel& panel);

}  // namespace drask
