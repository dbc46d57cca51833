// The option panel with its switches, and the choice of language.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/ui/SceneRefs.h"

namespace drask {

class OptionControls : public SceneRefs<OptionControls> {
 public:
  static OptionControls& Instance() { return engine::World::Value<OptionControls>(); }

  // The three display switches and the frame rate.
  void DamageDisplayOnOff();
  void CoinEffOnOff();
  void HealthGaugeOnOff();
  void FPScontroller();
  void ShowOptionStates();  // updates all switches
  void InitOptionPanel();   // the same, and shows the buttons that the current view allows
  void RerenderIconDmgDis();
  void RerenderIconCoinEff();
  void RerenderIconHealthGauge();
  void RerenderIcon30FPS();
  // The states that these switches show.
  static inline bool boolDmgDisplay = false, boolCoinEff = false, boolHealthGauge = false, bool30FPS = false;

  void ToggleAutoSave();
  void JoystickSwitch();

  void OpenOptions();  // the game is paused while the panel is open
  void CloseOptions();
  void Graphics();
  void GoHomepage();
  void LanguageSetting(int language);
  void ShowLanguage();  // the flag, and a button for every language that has texts

  SceneRef<engine::Object> OptionPanel{this, "OptionPanel"}, LanguagePanel{this, "LanguagePanel"},
      GraphicsPanel{this, "GraphicsPanel"};
  SceneRef<engine::Button> OptionCloseBtn{this, "OptionCloseBtn"}, LanguageCloseBtn{this, "LanguageCloseBtn"},
      GraphicsCloseBtn{this, "GraphicsCloseBtn"};
  SceneRef<engine::Button> SoundOnOff{this, "SoundOnOff"}, BGMOnOff{this, "BGMOnOff"},
      ShakeOnOff{this, "ShakeOnOff"}, LanguageBtn{this, "LanguageBtn"}, GraphicsBtn{this, "GraphicsBtn"},
      JoystickLRBtn{this, "JoystickLRBtn"}, HomepageBtn{this, "HomepageBtn"},
      WaveQuitBtn{this, "WaveQuitBtn"};
  SceneRef<engine::Button> DamageDisplayBtn{this, "DamageDisplayBtn"}, CoinEffBtn{this, "CoinEffBtn"},
      HealthGaugeBtn{this, "HealthGaugeBtn"}, FPScontBtn{this, "FPScontBtn"};
  SceneRef<engine::Label> VersionText{this, "VersionText"}, SoundOnOffText{this, "SoundOnOffText"},
      BGMOnOffText{this, "BGMOnOffText"}, AutoSaveOnOffText{this, "AutoSaveOnOffText"},
      DamageDisplayOnOffText{this, "DamageDisplayOnOffText"}, CoinEffOnOffText{this, "CoinEffOnOffText"},
      HealthGaugeOnOffText{this, "HealthGaugeOnOffText"}, FPStext{this, "FPStext"}, LRtxt{this, "LRtxt"};
  // Saving to the player's cloud, and loading from it: LoadButton loads the main slot, LoadButton2 the
  // backup.
  SceneRef<engine::Button> AutoSaveOnOff{this, "AutoSaveOnOff"}, SaveButton{this, "SaveButton"},
      LoadButton{this, "LoadButton"}, LoadButton2{this, "LoadButton2"};
  // The first tells in which view the load buttons are shown, the second when to use LoadButton2.
  SceneRef<engine::Label> RestoreTip{this, "RestoreTip"}, RestoreTip2{this, "RestoreTip2"};
  SceneRef<engine::Image> LanguageFlag{this, "LanguageFlag"};
  std::vector<engine::Picture> LangThumnails;             // flags, by language number
  std::vector<engine::Ref<engine::Button>> LanguageBtns;  // by language number

  SceneRef<engine::Button> WatchIntroBtn{this, "WatchIntroBtn"}, NoticeBtn{this, "NoticeBtn"},
      LeaderboardBtn{this, "LeaderboardBtn"};

 private:
  bool wasPaused_ = false;  // the tutorial had already paused the battle when the panel opened
};

}  // namespace drask
