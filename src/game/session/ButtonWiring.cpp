#include "game/session/ButtonWiring.h"

#include "game/battle/Battles.h"
#include "game/battle/defenders/TroopOrders.h"
#include "game/battle/units/FieldUnits.h"
#include "game/castle/CastleManager.h"
#include "game/roster/LineUp.h"
#include "game/session/DataController.h"
#include "game/session/NoticePanel.h"
#include "game/session/RankingPanel.h"
#include "game/session/UIManager.h"
#include "game/sound/SoundManager.h"
#include "game/ui/CamShake.h"
#include "game/ui/DoubleClick.h"
#include "game/ui/PlaySpeed.h"

namespace drask {

using namespace engine;

namespace {

enum class Click { None, Before, After };  // the common sound; none where the action has its own

struct Binding {
  Button* button;
  std::function<void()> action;
  Click click = Click::Before;
};

void Bind(const std::vector<Binding>& bindings) {
  for (const Binding& binding : bindings) {
    if (!binding.button) continue;
    binding.button->AddListener([binding] {
      if (binding.click == Click::Before) SoundManager::Instance()->SPlayUI();
      binding.action();
      if (binding.click == Click::After) SoundManager::Instance()->SPlayUI();
    });
  }
}

std::vector<Binding> OptionsAndPotions(UIManager& ui) {
  CastleManager* castle = CastleManager::Instance();
  return {
      {ui.TimeJumpBtn,
       [&, clicks = std::make_shared<DoubleClick>()] {
         if (clicks->Accept(0)) ui.TimeJumpFunc();  // opens the slider, or closes it
       }},
      {ui.HpPotionBtn, [castle] { castle->hmController->UseHpPotion(), castle->CastleHPbar(); }},
      {ui.MpPotionBtn, [castle] { castle->hmController->UseMpPotion(), castle->CastleMPbar(); }},
      {ui.HealBtn, [] { FieldUnits::Instance().UseHealUnitPotion(); }},
      {ui.OptionBtn, [&] { ui.OpenOptions(); }},
      {ui.OptionCloseBtn, [&] { ui.CloseOptions(); }},
      {ui.LanguageBtn, [&] { Show(ui.LanguagePanel); }},
      {ui.SoundOnOff, [&] { SoundManager::Instance()->SoundToggle(), ui.ShowOptions(); }},
      {ui.BGMOnOff, [&] { SoundManager::Instance()->BGMToggle(), ui.ShowOptions(); }},
      {ui.ShakeOnOff, [&] { CamShake::Instance()->ShakeToggle(), ui.ShowOptions(); }},
      {ui.JoystickLRBtn, [&] { ui.JoystickSwitch(); }},
      {ui.FPScontBtn, [&] { ui.FPScontroller(); }},
      {ui.DamageDisplayBtn, [&] { ui.DamageDisplayOnOff(); }},
      {ui.CoinEffBtn, [&] { ui.CoinEffOnOff(); }},
      {ui.HealthGaugeBtn, [&] { ui.HealthGaugeOnOff(); }},
      {ui.GraphicsBtn, [&] { ui.Graphics(); }},
      {ui.HomepageBtn, [&] { ui.GoHomepage(); }},
      {ui.NoticeBtn, [] { PanelOf<NoticePanel>()->Open(); }},
      {ui.LeaderboardBtn, [] { ShowLeaderboardUI(); }},
      {ui.WaveQuitBtn, [] { Battles::Instance().QuitWave(); }, Click::None},
  };
}

std::vector<Binding> StartButtons(UIManager& ui) {
  std::vector<Binding> bindings{
      {ui.AutoSaveOnOff, [&] { ui.ToggleAutoSave(); }},
      {ui.PlaySpeed1, [] { PlaySpeed::Instance().TimeScaler(); }},
  };
  for (int language = 0; language < static_cast<int>(ui.LanguageBtns.size()); ++language)
    bindings.push_back({ui.LanguageBtns[language], [&ui, language] { ui.LanguageSetting(language); }});
  return bindings;
}

std::vector<Binding> ViewsAndOrders(UIManager& ui) {
  return {
      {ui.CommandGo, [] { TroopOrders::Instance().CommandTanker(1); }, Click::None},
      {ui.CommandBack, [] { TroopOrders::Instance().CommandTanker(2); }, Click::None},
      {ui.CommandHold, [] { TroopOrders::Instance().CommandHold(); }, Click::None},
      {ui.GoTownBtn, [&] { ui.MoveToTown(); }, Click::After},
      {ui.GoCastleBtn,
       [&] {
         PanelStack::Instance()->CloseAll();  // one that opens just now would lead back into the town
         ui.MoveToCastleDirectForPanel(CastleManager::Instance()->castleCameraLevel);
       },
       Click::After},
      {ui.ViewBtn1, [&] { ui.ToggleView(); }},
      {ui.LineUpBtn, [] { PanelOf<LineUp>()->Open(); }},
  };
}

std::vector<Binding> AutoSkill(UIManager& ui) {
  return {{ui.AutoSkillBtn, [&] { ui.ToggleAutoSkill(); }, Click::None}};
}

std::vector<Binding> CloudSave(UIManager& ui) {
  DataController* data = DataController::Instance();
  return {
      {ui.LoadButton, [data] { data->AskLoadFromCloud(); }, Click::None},
      {ui.SaveButton, [data] { data->SaveToCloud(); }, Click::None},
      {ui.LoadButton2, [data] { data->AskLoadFromCloud2(); }, Click::None},
  };
}

}  // namespace

void ButtonWiring::InitUIButtons() {
  Routines::Keep(_initButtonHandle, _initButtons(), {.owner = UIManager::Instance()->object});
}

// A batch a frame, so that the start does not stutter; a button answers from its frame on.
Routine ButtonWiring::_initButtons() {
  struct Batch {
    int frame;
    std::vector<Binding> (*bindings)(UIManager& ui);
  };
  constexpr Batch kBatches[] = {
      {1, OptionsAndPotions}, {2, StartButtons}, {6, ViewsAndOrders}, {9, AutoSkill}, {10, CloudSave}};
  int frame = 0;
  for (const Batch& batch : kBatches) {
    for (; frame < batch.frame; ++frame) co_await NextFrame();
    Bind(batch.bindings(*UIManager::Instance()));
  }
}

}  // namespace drask
