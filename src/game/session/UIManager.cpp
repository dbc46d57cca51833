#include "game/session/UIManager.h"

#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleManager.h"
#include "game/core/GameSignals.h"
#include "game/modes/BattlePanels.h"
#include "game/roster/TroopLayout.h"
#include "game/session/OptionPanel.h"
#include "game/skills/SkillPanels.h"
#include "game/stats/StatLevels.h"
#include "game/town/OfflinePanel.h"
#include "game/town/TownBuildings.h"
#include "game/town/TownPanels.h"
#include "game/ui/Dialogs.h"
#include "game/ui/Hud.h"
#include "game/ui/InterfaceRoutine.h"
#include "game/ui/TranslatedText.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

void UIManager::OnCreate() {
  SkillPanels::Instance().SkillMaskOff();
  Hud::Instance().FollowSignals(object);
  GameSignals& signals = GameSignals::Instance();
  signals.buildingPurchaseRequested.Add(object,
                                        [](int building) { TownPanels::Instance().OfferBuilding(building); });
  signals.errorMessage.Add(object,
                           [](const char* message) { Dialogs::Instance().PopOkPanel("Error", message); });
}

void UIManager::OnStart() {
  Hud& hud = Hud::Instance();
  OptionControls& options = OptionControls::Instance();
  GameSignals& signals = GameSignals::Instance();
  signals.cannotPay.Add(object, [](const Price& price, ShortageNotice notice) {
    Dialogs::Instance().SayWhatIsMissing(price.currency, notice);
  });
  InitUIButtons();
  CastleManager::Instance()->calculateCastleStat();
  hud.InitUserLevel();
  StatLevels::Instance().InitStatPoint();
  options.ShowOptionStates();

  ShowView(View::Castle);
  ShowUnlocked();
  signals.upgradesChanged.Add(object, ShowUnlockedObjects);
  signals.playerLeftBattle.Add(object, [] {
    Hide(OptionControls::Instance().OptionPanel);
    BattlePanels::Instance().CloseResults();
    Dialogs::Instance().HideBanners();
  });
  hud.ShowMoney();
  hud.UpdateDifficultySlider();
  TroopLayout::Instance().InitFrontTroop();
  options.ShowLanguage();
  OfflinePanel::Instance().OfferOfflineIncome();
}

void UIManager::ShowUnlocked() {
  ShowUnlockedObjects();
  SkillPanels::Instance().UpdateAutoSkillButton();
}

void UIManager::ShowHud(bool on) {
  const Hud& hud = Hud::Instance();
  const SkillPanels& skills = SkillPanels::Instance();
  EnemySpawner& spawner = EnemySpawner::Instance();
  for (const Button* button :
       {hud.HpPotionBtn.Get(), hud.MpPotionBtn.Get(), hud.HealBtn.Get(), skills.AutoSkillBtn.Get(),
        hud.OptionBtn.Get(), hud.CommandHold.Get(), hud.PlaySpeed1.Get(), hud.ViewBtn1.Get()})
    Show(button, on);
  for (Object* group :
       {spawner.WaveProgress.Get(), spawner.EnemyLv.Get(), hud.WaveNumBack.Get(), hud.Health.Get(),
        hud.Mana.Get(), hud.UserLevel.Get(), skills.SkillIconContainer.Get()})
    Show(group, on);
  Show(hud.CanvasFirst, on);
  if (hud.HPBarCanvas) hud.HPBarCanvas->SetEnabled(on);
}

void UIManager::WriteTexts() {
  std::vector<TranslatedText*> captions;
  World::Current().Root().CollectInChildren(captions);
  for (TranslatedText* caption : captions) caption->UpdateText();
  TownBuildings::Instance().NameBuildings();
  OptionControls::Instance().ShowLanguage();
  Hud::Instance().ShowMoney();
  Hud::Instance().ChangeWaveNum();  // writes the chosen day, which may be earlier than the current one
  OptionControls::Instance().InitOptionPanel();
  GameSignals::Instance().languageChanged.Call();
}

RoutineHandle RunInterfaceRoutine(Routine routine, const Tag& tag) {
  return Routines::Run(std::move(routine), {.tag = tag, .owner = UIManager::Instance()->object});
}

}  // namespace drask
