#include "game/modes/Expedition.h"

#include "game/battle/Battles.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/SaveGame.h"
#include "game/modes/ConquestBattle.h"
#include "game/modes/DungeonBattle.h"
#include "game/modes/EventBattle.h"
#include "game/modes/RaidBattle.h"
#include "game/modes/SiegeBattle.h"
#include "game/roster/SideParties.h"
#include "game/stages/Stage.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Panel.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {
namespace {

template <class T>
void Prepare(StageId stage) {
  Battles::Instance().Prepare<T>(stage);
}

// By stage kind. Kinds after the last row are entered by other functions.
constexpr void (*kPrepareFunctions[])(StageId) = {
    Prepare<ConquestBattle>, Prepare<RaidBattle>,    Prepare<EventBattle>,
    Prepare<SiegeBattle>,    Prepare<DungeonBattle>, Prepare<DungeonBattle>,
    Prepare<DungeonBattle>,  Prepare<DungeonBattle>, Prepare<DungeonBattle>};

auto PrepareFunctionOf(StageKind kind) {
  const auto row = static_cast<size_t>(kind);
  return row < std::size(kPrepareFunctions) ? kPrepareFunctions[row] : nullptr;
}

}  // namespace

bool HasRequiredParty(StageKind kind) {
  const SideParties& parties = SideParties::Instance();
  if (kind == StageKind::Town) return parties.CheckTdHeroArranged();
  if (IsDungeon(kind)) return parties.CheckDgHeroArranged();
  return kind != StageKind::Event ||
         std::ranges::any_of(FieldUnits::Instance().heroTroop, [](const auto& hero) { return bool(hero); });
}

void PrepareStage(StageId stage) {
  if (const auto prepare = PrepareFunctionOf(stage.kind)) prepare(stage);
}

void BeginStage(StageId stage) {
  PortalCameraFlight& flight = *PortalCameraFlight::Instance();
  if (flight.IsFlying() || Battles::Instance().Running() || !PrepareFunctionOf(stage.kind)) return;
  if (!HasRequiredParty(stage.kind)) return Dialogs::Instance().AlertTextShow(Lang::Get().AlertHeroArrange());
  // Dungeons aren't checked with IsOpen: after an older save was restored, the chosen floor may be locked
  // again, but can still be entered.
  if ((!IsDungeon(stage.kind) && !IsOpen(stage)) || !PayEntry(stage)) return;
  SaveLocally();  // the price stays paid if the player quits now
  flight.Fly(stage.kind, [stage, panels = PanelStack::Instance()->CloseAndList()] {
    PrepareStage(stage);
    Battles::Instance().Running()->panelsBefore = panels;
  });
}

}  // namespace drask
