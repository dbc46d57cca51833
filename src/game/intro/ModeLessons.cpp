// The lessons on quests and on battles away from the castle. Dialogs and tips are given by the numbers of
// their texts.
#include "engine/ui/Joystick.h"
#include "game/battle/Battles.h"
#include "game/battle/DgManager.h"
#include "game/battle/TdManager.h"
#include "game/battle/units/FieldUnits.h"
#include "game/core/Unlocks.h"
#include "game/intro/DialogManager.h"
#include "game/intro/TutorialManager.h"
#include "game/modes/DungeonPanel.h"
#include "game/modes/PortalPanel.h"
#include "game/modes/TownDefensePanel.h"
#include "game/modes/WorldMapPanel.h"
#include "game/quests/QuestManager.h"
#include "game/roster/PartyPanel.h"
#include "game/stages/StageProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/Hud.h"
#include "game/views/PortalCameraFlight.h"

namespace drask {

using namespace engine;

namespace {

Object* GoTownButton() { return Hud::Instance().GoTownBtn->object; }

LessonTip::TargetLocator TargetOn(Object* object) {
  return WidgetTarget([object] { return object; });
}
// The target is the whole card on which a widget stands.
LessonTip::TargetLocator TargetOnCardOf(const Component* part) { return TargetOn(part->object->Parent()); }

// The statue that the dialog's current line is about: the one in the town's centre, or one that stands alone.
std::optional<LessonTip::Spot> StatueSpot() {
  constexpr int kCentreStatue = 0, kLoneStatue = 3;
  const int statue = DialogManager::Instance()->line == 1 ? kCentreStatue : kLoneStatue;
  return WorldTarget(*TdManager::Instance()->statueCam[statue]->Parent(), /*offset=*/{0, 2.5f, 0},
                     /*size=*/{110, 170})();
}

std::optional<LessonTip::Spot> JoystickSpot() {
  const auto& stick = FieldUnits::Instance().floatingJoystick;
  if (!stick || !stick->IsActiveAndEnabled()) return std::nullopt;
  return LessonTip::Spot{stick->RestingArea(), stick->object};
}

bool HasWonADungeon() {
  constexpr std::array kKinds{StageKind::Crypt, StageKind::Desert, StageKind::Trial, StageKind::Fortress};
  return std::ranges::any_of(kKinds, [](StageKind kind) { return Progress().IsWon({kind, 1}); });
}

constexpr TextRef kJoystickHint{"LeadHeroes"};

}  // namespace

Routine TutorialManager::QuestTuto() {
  if (QuestManager::HasRewardToClaim()) co_await GuideToPress(52, EdgeButtonNamed("QuestEntry"));
}

// After a crash, the progress that unlocked conquests may be lost: in that case the lesson is skipped. The
// same holds for town defense.
Routine TutorialManager::ConquerTuto() {
  if (!IsFeatureOpen(Feature::Conquest)) co_return;
  co_await Say(7);
  std::vector<GuideStep> steps{
      ButtonStep(21, GoTownButton),
      {22, WorldTarget(*PortalCameraFlight::Instance()->portal, /*offset=*/{0, 2, 0}, /*size=*/{190, 190}),
       TapPortal}};
  co_await GuideThrough(std::move(steps));
}

// Plays a dialog while the lesson's hand icon points at its subject.
Routine TutorialManager::SayAbout(int dialog, LessonTip::TargetLocator target) {
  const RoutineHandle talk = DialogManager::Instance()->DialogStarter(dialog, DialogManager::kLesson);
  StopHint();
  TutorialCanvasNoMask->Point("", std::move(target));
  while (talk.IsRunning()) co_await NextFrame();
  TutorialCanvasNoMask->Hide();
}

Routine TutorialManager::TdTuto() {
  if (!IsFeatureOpen(Feature::TownDefense)) co_return;
  co_await Say(26);
  const auto isInTown = [] { return IsIdleIn(View::Town); };
  std::vector<GuideStep> stepsToPanel{ButtonStep(37, GoTownButton)};
  while (!isInTown()) co_await GuideThrough(stepsToPanel, isInTown);
  co_await SayAbout(27, StatueSpot);
  stepsToPanel.push_back(ButtonStep(38, EdgeButtonNamed("TownDefenseEntry")));
  const TownDefensePanel& panel = *PanelOf<TownDefensePanel>();
  co_await GuideTo(stepsToPanel, 39, TargetOnCardOf(panel.CurrentTdNumTxt));
  co_await GuideTo(stepsToPanel, 40, TargetOnCardOf(panel.guards[0].upgradeButton));
  co_await GuideTo(stepsToPanel, 41, TargetOnCardOf(panel.mithril));
  co_await GuideTo(stepsToPanel, 42, TargetOn(panel.TdSweepBtn->object));
  co_await ShowParty(stepsToPanel, 43, *panel.party);
}

// Explains where the player chooses a party, and how many heroes it can have.
Routine TutorialManager::ShowParty(std::vector<GuideStep> steps, int tipNumber, const PartyRow& party) {
  PartyPanel& panel = *party.panel;
  steps.push_back({tipNumber, TargetOn(party.object), [&panel] { panel.OpenAtSlot(0); }});
  co_await GuideTo(std::move(steps), tipNumber + 1, TargetOn(panel.row->object));
}

void TutorialManager::JoystickTuto() {
  const Battlefield::Party party = Battles::Instance().field().party;
  if (party == Battlefield::Party::DungeonHeroes && !hasMovedParty_ && !HasWonADungeon())
    Start(ShowJoystickHint());
  if (party != Battlefield::Party::TownDefenders || isTdTutoShow != 1) return;
  isTdTutoShow = 2;
  ShowHint(Lang::Get().TutorialTooltip(45), JoystickSpot, /*delay=*/0, /*seconds=*/3);
}

// Shows a hint at the joystick until the player moves the party.
Routine TutorialManager::ShowJoystickHint() {
  constexpr float kHintDelay = 1;  // seconds: no hint for players who have moved by then
  ShowHint(kJoystickHint(), JoystickSpot, kHintDelay);
  const RoutineHandle hint = hint_;
  const auto& stick = FieldUnits::Instance().floatingJoystick;
  while (hint.IsRunning() && stick && stick->Direction() == glm::vec2(0)) co_await NextFrame();
  hasMovedParty_ = stick && stick->Direction() != glm::vec2(0);
  StopHint(hint);
}

Routine TutorialManager::DungeonTutoPhase1() {
  co_await NextFrame();  // after a town defense, that mode's panel opens first
  co_await UntilIdleIn(View::Town);
  co_await Say(24);
}

Routine TutorialManager::DungeonTutoPhase2() {
  co_await NextFrame();  // the map first selects the next stage
  WorldMapPanel& map = *PanelOf<WorldMapPanel>();
  map.pages[WorldMapPanel::Continent].tab->Click();  // whichever page was open last
  const MapMarker& marker = *map.MarkerOf({StageKind::Crypt, 1});
  map.HighlightMarker(marker);
  const std::vector<GuideStep> stepsToPanel{ButtonStep(31, [&marker] { return marker.object; })};
  const DungeonPanel& panel = *PanelOf<DungeonPanel>();
  co_await GuideTo(stepsToPanel, 32, TargetOnCardOf(panel.floors[0]));
  co_await GuideTo(stepsToPanel, 33, [&panel]() -> std::optional<LessonTip::Spot> {
    const Area first = Widget::Of(*panel.drops.front().container).Bounds();
    const Area last = Widget::Of(*panel.drops.back().container).Bounds();
    return LessonTip::Spot{{glm::min(first.min, last.min), glm::max(first.max, last.max)}, panel.object};
  });
  co_await GuideTo(stepsToPanel, 34, TargetOnCardOf(DgManager::Instance()->TicketText.Get()));
  co_await ShowParty(stepsToPanel, 35, *panel.party);
}

}  // namespace drask
