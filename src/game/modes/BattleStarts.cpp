#include "game/modes/BattleStarts.h"

#include <ranges>

#include "game/battle/Battles.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameFlow.h"
#include "game/core/PlayerProgress.h"
#include "game/modes/DayDefense.h"
#include "game/modes/Expedition.h"
#include "game/roster/CastleDeck.h"
#include "game/roster/DeckPanel.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"

namespace drask {
namespace {

// Whether the player has no units at all on the first days; a troop of level 1 has no soldiers yet. The
// castle can't be lost on these days, so the battle would never end.
bool IsUndefended() {
  const auto isOccupied = [&](int slot) { return CastleDeck::Instance().UnitOn(slot) != nullptr; };
  const PlayerProgress& playerProgress = PlayerProgress::Instance();
  return playerProgress.GetDay() <= CastleHpMpController::kSafeDays && playerProgress.castleTroopLevel <= 1 &&
         playerProgress.frontTroopLevel <= 1 &&
         std::ranges::none_of(std::views::iota(0, kHeroAndTowerSlots), isOccupied);
}

// Prepares the last stage that the player entered, if it is of this kind, else the first of the kind.
void PrepareStageOfKind(StageKind kind) {
  const StageId lastEnteredStage = StageProgress::Instance()->lastEnteredStage;
  PrepareStage(lastEnteredStage.kind == kind ? lastEnteredStage : StageId{kind, 1});
}

}  // namespace

void BattleStarts::WaveStart() {
  Battles& battles = Battles::Instance();
  if (Battle* battle = battles.Running()) {
    if (battle->isWaiting) battle->Start();
    return;
  }
  if (IsDeckPanelOpen()) return;
  if (IsUndefended()) return Dialogs::Instance().AlertTextShow(Lang::Get().TutorialTooltip(0).value_or(""));
  battles.Prepare<DayDefense>(static_cast<int>(Hud::Instance().DifficultySlider->Value())).Start();
}

void BattleStarts::RepeatStart() {
  Battles& battles = Battles::Instance();
  if (!battles.Running() && !IsDeckPanelOpen())
    battles
        .Prepare<DayDefense>(PlayerProgress::Instance().GetDay() - 1,
                             DayDefense::StartOptions{.isRepeatPlay = true})
        .Start();
}

void BattleStarts::GameController(std::string_view gameStat) {
  static const std::map<std::string_view, void (*)()> kCommands = {
      {"Restart", [] { Battles::Instance().Restart(); }},
      {"GameOver", [] { Battles::Instance().GameOver(); }},
      {"DefenseMode", [] { GameFlow::Instance().DefenseMode(); }},
      {"TownMode", [] { GameFlow::Instance().TownMode(); }},
      {"ConquerMode", [] { Instance().ConquerMode(); }},
      {"RaidMode", [] { Instance().RaidMode(); }},
      {"EventMode", [] { Instance().EventMode(); }},
      {"SeigeMode", [] { Instance().SeigeMode(); }}};
  if (const auto command = kCommands.find(gameStat); command != kCommands.end()) command->second();
}

void BattleStarts::ConquerMode() { PrepareStageOfKind(StageKind::Conquest); }
void BattleStarts::RaidMode() { PrepareStageOfKind(StageKind::Raid); }
void BattleStarts::EventMode() { PrepareStageOfKind(StageKind::Event); }
void BattleStarts::SeigeMode() { PrepareStageOfKind(StageKind::Siege); }

}  // namespace drask
