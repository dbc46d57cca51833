#include "game/session/OptionPanel.h"

#include "engine/look/Screen.h"
#include "engine/object/Show.h"
#include "engine/services/Services.h"
#include "game/battle/Battles.h"
#include "game/core/GameFlow.h"
#include "game/core/Options.h"
#include "game/core/ShowText.h"
#include "game/core/Unlocks.h"
#include "game/services/OnlineServices.h"
#include "game/session/DataController.h"
#include "game/session/UIManager.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/CamShake.h"
#include "game/ui/Dialogs.h"
#include "game/ui/PlaySpeed.h"
#include "game/ui/ShowOnOffState.h"

namespace drask {

using namespace engine;

namespace {

constexpr TextRef kLeft{"JoystickLeft"}, kRight{"JoystickRight"};

constexpr std::array kLanguageCodes{"EN", "KR", "ES", "IT", "JP", "CH", "DE", "CHT"};
static_assert(kLanguageCodes.size() == static_cast<size_t>(LangId::Count));

// Shows the current state of a display option.
void ShowDisplayOption(int isOn, bool& shownState, Button* button, Label* label) {
  shownState = isOn != 0;
  ShowOnOffState(button, label, shownState);
}

}  // namespace

void OptionControls::RerenderIconDmgDis() {
  ShowDisplayOption(Options::Instance().isDmgDisplay, boolDmgDisplay, DamageDisplayBtn,
                    DamageDisplayOnOffText);
}

void OptionControls::RerenderIconCoinEff() {
  ShowDisplayOption(Options::Instance().isCoinEff, boolCoinEff, CoinEffBtn, CoinEffOnOffText);
}

void OptionControls::RerenderIconHealthGauge() {
  ShowDisplayOption(Options::Instance().isHealthGauge, boolHealthGauge, HealthGaugeBtn, HealthGaugeOnOffText);
}

void OptionControls::RerenderIcon30FPS() {
  Screen::frameCap = Options::Instance().is30FPS == 1 ? 30 : 60;
  bool30FPS = Options::Instance().is30FPS != 0;
  ShowText(FPStext, bool30FPS ? "30FPS" : "60FPS");
}

void OptionControls::ShowOptionStates() {
  const Options& options = Options::Instance();
  ShowOnOffState(SoundOnOff, SoundOnOffText, options.isSoundOn != 0);
  ShowOnOffState(BGMOnOff, BGMOnOffText, options.isBGMOn != 0);
  ShowOnOffState(ShakeOnOff, CamShake::Instance()->ShakeOnOffText, options.isShakeOption == 1);
  ShowOnOffState(AutoSaveOnOff, AutoSaveOnOffText, OnlineServices::Instance().autoCloudSave == 1);
  RerenderIconDmgDis();
  RerenderIconCoinEff();
  RerenderIconHealthGauge();
  RerenderIcon30FPS();
  ShowText(LRtxt, SkillPanels::Instance().isJsRight ? kRight() : kLeft());
  Show(JoystickLRBtn, IsFeatureOpen(Feature::TownDefense));  // the first mode with a joystick
}

void OptionControls::DamageDisplayOnOff() {
  Options::Instance().isDmgDisplay = !boolDmgDisplay;
  RerenderIconDmgDis();
}

void OptionControls::CoinEffOnOff() {
  Options::Instance().isCoinEff = !boolCoinEff;
  RerenderIconCoinEff();
}

void OptionControls::HealthGaugeOnOff() {
  Options::Instance().isHealthGauge = !boolHealthGauge;
  RerenderIconHealthGauge();
}

void OptionControls::FPScontroller() {
  Options::Instance().is30FPS = !bool30FPS;
  RerenderIcon30FPS();
}

void OptionControls::ToggleAutoSave() {
  OnlineServices& onlineServices = OnlineServices::Instance();
  onlineServices.SetAutoSave(onlineServices.autoCloudSave == 1 ? 0 : 1);
  ShowOptionStates();
  const Lang& lang = Lang::Get();
  Dialogs& dialogs = Dialogs::Instance();
  if (onlineServices.autoCloudSave == 1)
    dialogs.PopOkPanel(lang.EnabledAutoSave(), lang.EnabledAutoSaveContent());
  else dialogs.PopOkPanel(lang.DisabledAutoSave(), lang.DisabledAutoSaveContent());
}

void OptionControls::JoystickSwitch() {
  SkillPanels& panels = SkillPanels::Instance();
  panels.isJsRight = !panels.isJsRight;
  ShowText(LRtxt, panels.isJsRight ? kRight() : kLeft());
  if (Battles::Instance().field().hasJoystick) panels.SwitchJoystick(panels.isJsRight);
}

void OptionControls::InitOptionPanel() {
  SoundManager::Instance()->ReRenderIcon();
  SoundManager::Instance()->ReRenderIcon_BGM();
  CamShake::Instance()->ReRenderIcon_Shake();
  ShowOptionStates();

  const GameFlow& flow = GameFlow::Instance();
  const bool isCastle = flow.isCastleMode(), isFight = flow.shownView == View::Battle;
  Show(LoadButton, isCastle);
  Show(LoadButton2, isCastle);
  Show(RestoreTip2, isCastle);
  Show(SaveButton, isCastle);
  Show(RestoreTip, !isCastle);
  Show(WaveQuitBtn, isFight);
  Show(WatchIntroBtn, !isFight);  // the battle would go on during the story
}

void OptionControls::OpenOptions() {
  InitOptionPanel();
  Clock& clock = World::Current().clock;
  if (!OptionPanel->IsActive()) wasPaused_ = clock.Scale() == 0;
  Show(OptionPanel);
  clock.SetScale(0);
  if (IsFeatureOpen(Feature::CloudBackup) && !GameFlow::Instance().isGaming)
    DataController::Instance()->SaveCloudBackup();
}

void OptionControls::CloseOptions() {
  Hide(OptionPanel);
  if (GameFlow::Instance().shownView != View::Battle) return World::Current().clock.SetScale(1);
  if (!wasPaused_) PlaySpeed::Instance().KeepTimeScaler();
}

void OptionControls::Graphics() { Show(GraphicsPanel); }

void OptionControls::GoHomepage() { OpenInBrowser(Lang::Get().CommunityURL()); }

void OptionControls::ShowLanguage() {
  if (LanguageFlag) LanguageFlag->SetSprite(LangThumnails[static_cast<size_t>(Lang::Get().Id())]);
  for (size_t id = 0; id < LanguageBtns.size(); ++id)
    Show(LanguageBtns[id], Lang::HasTexts(static_cast<LangId>(id)));
}

void OptionControls::LanguageSetting(int language) {
  if (language < 0 || language >= static_cast<int>(kLanguageCodes.size())) language = 0;
  Lang::changeLang(kLanguageCodes[language]);
  Hide(LanguagePanel);
  UIManager::Instance()->WriteTexts();
  Dialogs::Instance().PopOkPanel(Lang::Get().LangNotice(), Lang::Get().LangNoticeContent());
}

}  // namespace drask
