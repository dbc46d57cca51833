#include "game/session/UIManager.h"

#include "game/battle/waves/EnemySpawner.h"
#include "game/castle/CastleManager.h"
#include "game/core/News.h"
#include "game/town/TownBuildings.h"
#include "game/ui/TranslatedText.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

void UIManager::OnCreate() {
  SkillMaskOff();
  FollowNews(object);
  News::Instance().buildingWanted.Add(object, [this](int building) { OfferBuilding(building); });
  News::Instance().trouble.Add(object, [this](const char* what) { PopOkPanel("Error", what); });
}

void UIManager::OnStart() {
  News::Instance().missing.Add(
      object, [this](const Price& price, Missing answer) { SayWhatIsMissing(price.currency, answer); });
  InitUIButtons();
  CastleManager::Instance()->calculateCastleStat();
  InitUserLevel();
  InitStatPoint();
  ShowOptions();

  ShowView(View::Castle);
  ShowWhatIsOpen();
  News::Instance().upgrades.Add(object, ShowNewlyOpen);
  News::Instance().battleLeft.Add(object, [this] { Hide(OptionPanel), CloseResults(), HideBanners(); });
  ShowMoney();
  UpdateDifficultySlider();
  InitFrontTroop();
  ShowLanguage();
  OfferOfflineIncome();
}

void UIManager::ShowWhatIsOpen() {
  ShowNewlyOpen();
  ShowAutoSkill();
}

void UIManager::ShowHud(bool on) {
  EnemySpawner& spawner = EnemySpawner::Instance();
  for (const Button* button : {HpPotionBtn.Get(), MpPotionBtn.Get(), HealBtn.Get(), AutoSkillBtn.Get(),
                               OptionBtn.Get(), CommandHold.Get(), PlaySpeed1.Get(), ViewBtn1.Get()})
    Show(button, on);
  for (Object* group : {spawner.WaveProgress.Get(), spawner.EnemyLv.Get(), WaveNumBack.Get(), Health.Get(),
                        Mana.Get(), UserLevel.Get(), SkillIconContainer.Get()})
    Show(group, on);
  Show(CanvasFirst, on);
  if (HPBarCanvas) HPBarCanvas->SetEnabled(on);
}

void UIManager::WriteTexts() {
  std::vector<TranslatedText*> captions;
  World::Current().Root().CollectInChildren(captions);
  for (TranslatedText* caption : captions) caption->Write();
  TownBuildings::Instance().NameBuildings();
  ShowLanguage();
  ShowMoney();
  ChangeWaveNum();  // an older day may be chosen
  InitOptionPanel();
  News::Instance().language.Call();
}

RoutineHandle RunWithInterface(Routine routine, const Tag& tag) {
  return Routines::Run(std::move(routine), {.tag = tag, .owner = UIManager::Instance()->object});
}

// `Instance()` of the base classes.
StatLevels& StatLevels::Instance() { return *UIManager::Instance(); }
GuildLevels& GuildLevels::Instance() { return *UIManager::Instance(); }
Hud& Hud::Instance() { return *UIManager::Instance(); }
Dialogs& Dialogs::Instance() { return *UIManager::Instance(); }
OptionPanelRoom& OptionPanelRoom::Instance() { return *UIManager::Instance(); }
OfflinePanel& OfflinePanel::Instance() { return *UIManager::Instance(); }
SkillPanels& SkillPanels::Instance() { return *UIManager::Instance(); }
NewcomerPanels& NewcomerPanels::Instance() { return *UIManager::Instance(); }
PowerDisplay& PowerDisplay::Instance() { return *UIManager::Instance(); }
Hints& Hints::Instance() { return *UIManager::Instance(); }
ViewChanges& ViewChanges::Instance() { return *UIManager::Instance(); }
CameraViews& CameraViews::Instance() { return *UIManager::Instance(); }
BattlePanels& BattlePanels::Instance() { return *UIManager::Instance(); }
TownPanels& TownPanels::Instance() { return *UIManager::Instance(); }
TroopLayout& TroopLayout::Instance() { return *UIManager::Instance(); }

}  // namespace drask
