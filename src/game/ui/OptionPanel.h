// The option panel with its switches, the choice of language, and the day selector.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/FieldList.h"

namespace drask {

class OptionPanelRoom : public virtual FieldList {
 public:
  // The three display switches and the frame rate.
  void DamageDisplayOnOff();
  void CoinEffOnOff();
  void HealthGaugeOnOff();
  void FPScontroller();
  void RerenderIconDmgDis();
  void RerenderIconCoinEff();
  void RerenderIconHealthGauge();
  void RerenderIcon30FPS();
  static inline bool boolDmgDisplay = false, boolCoinEff = false, boolHealthGauge = false, bool30FPS = false;

  void JoystickSwitch();
  bool isJsRight = false;  // the stick lies on the right

  void UpdateDifficultySlider();  // back to the current day
  void ChangeWaveNum();
  void ChangeWaveNumPlus();
  void ChangeWaveNumMinus();
  void TimeJumpFunc();

  void OpenOptions();   // the game stands still while the panel is open
  void CloseOptions();
  void Graphics();
  void WatchIntro();
  void GoHomepage();
  void LanguageSetting(int language);
  bool isOptionIntro = false;

  Field<engine::Object> OptionPanel{this, "OptionPanel"}, LanguagePanel{this, "LanguagePanel"};
  Field<engine::Button> OptionCloseBtn{this, "OptionCloseBtn"}, LanguageCloseBtn{this, "LanguageCloseBtn"},
      SoundOnOff{this, "SoundOnOff"}, BGMOnOff{this, "BGMOnOff"}, ShakeOnOff{this, "ShakeOnOff"},
      LanguageBtn{this, "LanguageBtn"}, JoystickLRBtn{this, "JoystickLRBtn"}, FPScontBtn{this, "FPScontBtn"},
      DamageDisplayBtn{this, "DamageDisplayBtn"}, CoinEffBtn{this, "CoinEffBtn"},
      HealthGaugeBtn{this, "HealthGaugeBtn"}, WaveQuitBtn{this, "WaveQuitBtn"};
  Field<engine::Label> OptionTitle{this, "OptionTitle"}, VersionText{this, "VersionText"},
      DamageDisplayOnOffText{this, "DamageDisplayOnOffText"}, CoinEffOnOffText{this, "CoinEffOnOffText"},
      HealthGaugeOnOffText{this, "HealthGaugeOnOffText"}, FPStext{this, "FPStext"}, LRtxt{this, "LRtxt"};
  Field<engine::Image> LanguageFlag{this, "LanguageFlag"};
  std::array<engine::Picture, 8> LangThumnails;           // flags, by language number
  std::array<engine::Ref<engine::Button>, 8> LanguageBtns;  // by language number

  // Shown from later screens on.
  engine::Ref<engine::Object> GraphicsPanel;
  engine::Ref<engine::Button> GraphicsCloseBtn, GraphicsBtn, WatchIntroBtn, HomepageBtn, LeaderboardBtn, AutoSaveOnOff,
      LoadButton, LoadButton2, SaveButton;
  engine::Ref<engine::Label> RestoreTip, RestoreTip2, SaveBtnText, AutosaveText;
};

}  // namespace drask
