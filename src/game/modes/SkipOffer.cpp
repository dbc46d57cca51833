#include "game/modes/SkipOffer.h"

#include "game/battle/Battles.h"
#include "game/core/Levels.h"
#include "game/core/Price.h"
#include "game/modes/DayDefense.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Hud.h"
#include "game/ui/ModeScreens.h"
#include "game/views/ViewChanges.h"
#include "game/views/Views.h"

namespace drask {

using namespace engine;

namespace {

const Tag kTitleFlash{"DTC"};

}  // namespace

void SkipOffer::BindSkipButtons() {
  const std::pair<Button*, std::function<void()>> actions[] = {
      {WaveSkipBtn, [this] { WaveSkipFunc(); }},    {Skip1Btn, [this] { SkipFunc(0); }},
      {Skip2Btn, [this] { SkipFunc(1); }},          {Skip3Btn, [this] { SkipFunc(2); }},
      {SkipCancelBtn, [this] { HideSkipOffer(); }},
  };
  for (const auto& [button, action] : actions) {
    if (!button) continue;
    button->Bind([action] {
      action();
      SoundManager::Instance()->SPlayUI();
    });
  }
}

void SkipOffer::HideSkipOffer() { Hide(WaveSkipPanel, WaveSkipBlockPanel); }

void SkipOffer::WaveSkipFunc() {
  Show(WaveSkipPanel);
  Show(WaveSkipBlockPanel);
  const Lang& lang = Lang::Get();
  if (SkipDayTitleText) SkipDayTitleText->SetText(fmt::format("{} {}", lang.SurvivalDayText(), lang.Skip()));
  Label* days[] = {Day1, Day2, Day3};
  for (size_t i = 0; i < std::size(days); ++i)
    if (days[i]) days[i]->SetText(fmt::format("{} {}", kOffers[i].days, lang.DayText()));
}

void SkipOffer::SkipFunc(int i) {
  if (i < 0 || i >= static_cast<int>(std::size(kOffers)) || Battles::Instance().Running()) return;
  if (!Pay({Currency::Gem, kOffers[i].gems})) return;
  Levels& levels = Levels::Instance();
  const int day = levels.GetDay() + kOffers[i].days;
  levels.SetDayWithUIUpdate(day);
  Hud::Instance().UpdateDifficultySlider();
  Battles::Instance().Prepare<DayDefense>(day, DayDefense::Terms{.skipDay = kOffers[i].days}).Start();
}

void SkipOffer::DefenseModeSwitch() {
  Battles& battles = Battles::Instance();
  ModeScreens& screens = ModeScreens::Instance();
  const bool toInfinity = !battles.isInfinityButtonMode;
  battles.isInfinityButtonMode = toInfinity;
  if (toInfinity) Hud::Instance().SetInfinityDay(0);
  ShowView(View::Castle);
  ViewChanges::Instance().EnableStartButtons();

  HideModeTitle();
  Label* title = toInfinity ? screens.InfinityModeTitleText : screens.DefenseModeTitleText;
  if (title)
    title->SetText(toInfinity ? Lang::Get().DefenseModeTitleInfinity()
                              : Lang::Get().DefenseModeTitleNormal());
  Routines::Run(DefenseTitleChange(toInfinity ? screens.InfinityModeTitle : screens.DefenseModeTitle),
                {.tag = kTitleFlash});
}

void SkipOffer::HideModeTitle() {
  Routines::Kill(kTitleFlash);
  Hide(ModeScreens::Instance().DefenseModeTitle, ModeScreens::Instance().InfinityModeTitle);
}

Routine SkipOffer::DefenseTitleChange(Ref<Object> title) {
  Show(title);
  co_await Seconds(1.5f);
  Hide(title);
}

}  // namespace drask
