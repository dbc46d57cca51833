// Connects the buttons to their actions, in several batches after the start.
#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/roster/LineUp.h"
#include "game/session/DataController.h"
#include "game/session/NoticePanel.h"
#include "game/session/OptionPanel.h"
#include "game/session/RankingPanel.h"
#include "game/session/UIManager.h"
#include "game/skills/SkillPanels.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"
#include "game/ui/DoubleClick.h"
#include "game/ui/Hud.h"
#include "game/ui/PlaySpeed.h"
#include "game/views/ViewChanges.h"

namespace drask {

using namespace engine;

namespace {

// When the usual click sound is played. For IfActionIsSilent, Interface::RunPressWithSound plays it.
enum class ClickSound { IfActionIsSilent, Before, After };

struct Binding {
  Button* button;
  std::function<void()> action;
  ClickSound clickSound = ClickSound::Before;
};

void Bind(const std::vector<Binding>& bindings) {
  for (const Binding& binding : bindings) {
    if (!binding.button) continue;
    binding.button->AddListener([binding] {
      if (binding.clickSound == ClickSound::Before) SoundManager::Instance()->SPlayUI();
      binding.action();
      if (binding.clickSound == ClickSound::After) SoundManager::Instance()->SPlayUI();
    });
  }
}

std::vector<Binding> OptionsAndPotions() {
  Hud& hud = Hud::Instance();
  OptionControls& options = OptionControls::Instance();
  CastleManager* castle = CastleManager::Instance();
  return {
      {hud.TimeJumpBtn,
       [&, doubleClickBlocker = std::make_shared<DoubleClickBlocker>()] {
         // Shows or hides the slider that selects the day: a double click must not do both.
         if (doubleClickBlocker->AcceptsClick(/*item=*/0)) hud.TimeJumpFunc();
       }},
      {hud.HpPotionBtn, [castle] { castle->hmController->UseHpPotion(), castle->CastleHPbar(); }},
      {hud.MpPotionBtn, [castle] { castle->hmController->UseMpPotion(), castle->CastleMPbar(); }},
      {hud.HealBtn, [] { FieldUnits::Instance().UseHealUnitPotion(); }},
      {hud.OptionBtn, [&] { options.OpenOptions(); }},
      {options.OptionCloseBtn, [&] { options.CloseOptions(); }},
      {options.LanguageBtn, [&] { Show(options.LanguagePanel); }},
      {options.SoundOnOff, [&] { SoundManager::Instance()->SoundToggle(), options.ShowOptionStates(); }},
      {options.BGMOnOff, [&] { SoundManager::Instance()->BGMToggle(), options.ShowOptionStates(); }},
      {options.ShakeOnOff, [&] { CamShake::Instance()->ShakeToggle(), options.ShowOptionStates(); }},
      {options.JoystickLRBtn, [&] { options.JoystickSwitch(); }},
      {options.FPScontBtn, [&] { options.FPScontroller(); }},
      {options.DamageDisplayBtn, [&] { options.DamageDisplayOnOff(); }},
      {options.CoinEffBtn, [&] { options.CoinEffOnOff(); }},
      {options.HealthGaugeBtn, [&] { options.HealthGaugeOnOff(); }},
      {options.GraphicsBtn, [&] { options.Graphics(); }},
      {options.HomepageBtn, [&] { options.GoHomepage(); }},
      {options.NoticeBtn, [] { PanelOf<NoticePanel>()->Open(); }},
      {options.LeaderboardBtn, [] { ShowLeaderboardUI(); }},
      {options.WaveQuitBtn, [] { Battles::Instance().QuitWave(); }, ClickSound::IfActionIsSilent},
  };
}

std::vector<Binding> SpeedAndLanguages() {
  Hud& hud = Hud::Instance();
  OptionControls& options = OptionControls::Instance();
  std::vector<Binding> bindings{
      {options.AutoSaveOnOff, [&] { options.ToggleAutoSave(); }},
      {hud.PlaySpeed1, [] { PlaySpeed::Instance().TimeScaler(); }},
  };
  for (int language = 0; language < static_cast<int>(options.LanguageBtns.size()); ++language)
    bindings.push_back(
        {options.LanguageBtns[language], [&options, language] { options.LanguageSetting(language); }});
  return bindings;
}

std::vector<Binding> ViewsAndOrders() {
  Hud& hud = Hud::Instance();
  return {
      {hud.CommandGo, [] { TroopOrders::Instance().CommandTanker(TroopOrder::Go); },
       ClickSound::IfActionIsSilent},
      {hud.CommandBack, [] { TroopOrders::Instance().CommandTanker(TroopOrder::Back); },
       ClickSound::IfActionIsSilent},
      {hud.CommandHold, [] { TroopOrders::Instance().CommandHold(); }, ClickSound::IfActionIsSilent},
      {hud.GoTownBtn, [&] { ViewChanges::Instance().MoveToTown(); }, ClickSound::After},
      {hud.GoCastleBtn,
       [&] {
         // A building's panel may just be opening. It must not stay open in the castle view: its close button
         // moves the camera to the town.
         PanelStack::Instance()->CloseAll();
         ViewChanges::Instance().MoveToCastleDirectForPanel(CastleManager::Instance()->castleCameraLevel);
       },
       ClickSound::After},
      {hud.ViewBtn1, [&] { ViewChanges::Instance().ToggleView(); }},
      {hud.LineUpBtn, [] { PanelOf<LineUp>()->Open(); }},
  };
}

std::vector<Binding> AutoSkill() {
  SkillPanels& skills = SkillPanels::Instance();
  return {{skills.AutoSkillBtn, [&] { skills.ToggleAutoSkill(); }, ClickSound::IfActionIsSilent}};
}

std::vector<Binding> CloudSave() {
  const OptionControls& options = OptionControls::Instance();
  DataController* data = DataController::Instance();
  return {
      {options.LoadButton, [data] { data->AskLoadFromCloud(); }, ClickSound::IfActionIsSilent},
      {options.SaveButton, [data] { data->SaveToCloud(); }, ClickSound::IfActionIsSilent},
      {options.LoadButton2, [data] { data->AskLoadFromCloud2(); }, ClickSound::IfActionIsSilent},
  };
}

}  // namespace

void UIManager::InitUIButtons() {
  Routines::RunUnlessRunning(_initButtonHandle, _initButtons(), {.owner = object});
}

// Connects the buttons over several frames, so that the start doesn't stutter.
Routine UIManager::_initButtons() {
  struct Batch {
    int frame;
    std::vector<Binding> (*bindings)();
  };
  constexpr Batch kBatches[] = {
      {1, OptionsAndPotions}, {2, SpeedAndLanguages}, {6, ViewsAndOrders}, {9, AutoSkill}, {10, CloudSave}};
  int frame = 0;
  for (const Batch& batch : kBatches) {
    for (; frame < batch.frame; ++frame) co_await NextFrame();
    Bind(batch.bindings());
  }
}

}  // namespace drask
