#include "game/modes/AwayBattle.h"

#include "game/battle/defenders/FieldDuty.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/enemies/EnemyHpController.h"
#include "game/battle/units/FieldUnits.h"
#include "game/battle/waves/EventEarnings.h"
#include "game/core/GameSignals.h"
#include "game/core/UnitNames.h"
#include "game/modes/AwayBattleScreen.h"
#include "game/modes/BattlePanels.h"
#include "game/modes/BossHud.h"
#include "game/roster/SideParties.h"
#include "game/roster/TroopLayout.h"
#include "game/skills/SkillPanels.h"
#include "game/stages/StageProgress.h"
#include "game/troops/CastleTroop.h"
#include "game/ui/Hud.h"
#include "game/ui/Panel.h"
#include "game/views/ViewChanges.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

void AwayBattle::OnCreate() { panelsBefore = PanelStack::Instance()->CloseAndList(); }

void AwayBattle::SetUpField() {
  isWaiting = true;
  const Hud& hud = Hud::Instance();
  for (Button* orderButton : {hud.CommandGo.Get(), hud.CommandBack.Get(), hud.CommandHold.Get()})
    if (orderButton) orderButton->SetInteractable(false);  // no orders before the start
  ShowView(View::Battle);
  // Hides the skills until the battle starts: the start button is in their place.
  SkillPanels::Instance().SkillPanelSet(0);
  ViewChanges::Instance().TrackPartyWithCamera();
}

void AwayBattle::OnCameraArrived() { ShowUntilEnd(AwayBattleScreen::Instance()->start); }

void AwayBattle::ShowBattleInterface() {
  Hide(AwayBattleScreen::Instance()->start);
  SkillPanels& controls = SkillPanels::Instance();
  controls.SkillPanelSet(1);
  if (field.hasJoystick) controls.SwitchJoystick(controls.isJsRight);
  if (state != State::Raid && state != State::Event) return;
  const BossHud& bossHud = *BossHud::Instance();
  ShowUntilEnd(bossHud.root);
  StartClock(bossHud.RaidTime);
}

void AwayBattle::StartFight() { Run(GameOverCheck(), "conquerGameOverCheck"); }

Routine AwayBattle::GameOverCheck() {
  constexpr float kFirstCheck = 4, kCheckInterval = 1;
  co_await Seconds(kFirstCheck);
  while (!IsOver()) {
    if (IsLost()) GameOver();
    co_await Seconds(kCheckInterval);
  }
}

bool AwayBattle::IsLost() const {
  const FieldUnits& units = FieldUnits::Instance();
  const auto hasAny = [](const Object* container, const auto& isCandidate) {
    return container && std::ranges::any_of(container->Children(), [&](const Object* unit) {
             return unit->IsActive() && isCandidate(*unit);
           });
  };
  if (field.hasSoldiers && hasAny(units.TroopContainer, [](const Object&) { return true; })) return false;
  return !hasAny(units.PartyContainer(),
                 [](const Object& unit) { return unit.tag == UnitNames::TAG_TANKER_HERO; });
}

// Raids and events show their boss's hit points at the top of the screen.
void AwayBattle::OnEnemyHpChanged(const EnemyHpController& enemy) {
  const bool isEvent = state == State::Event;
  if (!isEvent && !(state == State::Raid && enemy.object->tag == UnitNames::TAG_BOSS_ENEMY)) return;
  BossHud::Instance()->ShowHealth(enemy);
  if (isEvent)
    EventEarnings::Instance().UpdateEventEarnings(enemy.totalHp - enemy.currentHp,
                                                  StageProgress::Instance()->lastEnteredStage.number,
                                                  enemy.object->Position());
}

void AwayBattle::OnLost() { SkillPanels::Instance().HideAll(); }

void AwayBattle::ShowDefeat() {
  BattlePanels::Instance().OpenDefeat();
  if (field.party != Battlefield::Party::TownDefenders) Show(Hud::Instance().GoTownBtn);
}

void AwayBattle::RestoreAfterBattle() {
  SkillPanels::Instance().SwitchJoystick(1);  // moves the skills back to the left
  for (const Ref<Object>& hero : TroopOrders::Instance().TempCastleHeroes)
    if (hero) ReturnToTheWall(*hero);

  if (field.party == Battlefield::Party::TownDefenders) {
    ReturnFromTownDefense();
  } else {
    ViewChanges::Instance().MoveToTownDirect();
    // The panels that open again hide the town's buttons.
    if (Animator* layout = Hud::Instance().CanvasDefaultUIAnim) layout->SetBool("box", !panelsBefore.empty());
  }
  TroopLayout::Instance().convertingFrontTroops();
  if (field.party != Battlefield::Party::CastleArmy) RestoreCastleHeroes();
  TroopOrders::Instance().CallResetPositionTroop();
  PanelStack::Reopen(panelsBefore);
}

// Called after a dungeon or the town's defense, where the castle's heroes don't fight.
void AwayBattle::RestoreCastleHeroes() {
  GameSignals::Instance().deployedHeroesChanged.Call();
  // After the battle, the units neither move nor fight.
  FieldUnits::Instance().ToggleHeroesScript(false);
  CastleTroop::Instance().ToggleHeroBaseScript(false);
}

void AwayBattle::ReturnFromTownDefense() {
  ViewChanges::Instance().MoveToTown();
  SideParties::Instance().DespawnTownGuarder();
  SideParties::Instance().DespawnTownHeroes();
}

}  // namespace drask
