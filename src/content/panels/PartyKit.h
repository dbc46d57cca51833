// The party of a mode: the row of its slots for the mode's own panel, and the panel that chooses its heroes.
#pragma once

#include "engine/ui/Kit.h"
#include "game/roster/Parties.h"

namespace drask {

class PartyPanel;
class PartyRow;

inline constexpr glm::vec2 kPartyCardSize{80, 92};
inline constexpr float kPartyStep = 88;

PartyPanel& BuildPartyPanel(engine::Object& canvas, const char* name, const Party& party);
// The party's slots in a row, kPartyStep apart, from the upper left corner of `placement`. A tap on a slot
// opens `panel` for it. Call the row's Refresh whenever it is shown.
PartyRow& BuildPartyRow(engine::Object& parent, const engine::Placement& placement, PartyPanel& panel);

}  // namespace drask
