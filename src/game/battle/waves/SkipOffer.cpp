#include "game/battle/waves/SkipOffer.h"

#include "game/battle/modes/DayDefense.h"
#include "game/battle/waves/WaveManager.h"
#include "game/core/GameManager.h"
#include "game/core/Price.h"
#include "game/services/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/UIManager.h"
#include "game/ui/Views.h"

namespace drask {

using namespace engine;

namespace {

struct Offer {
  int gems;
  int days;
};
constexpr Offer kOffers[] = {{25, 5}, {45, 10}, {80, 20}};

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
  if (i < 0 || i >= static_cast<int>(std::size(kOffers)) || WaveManager::Instance()->Running()) return;
  if (!Pay({Currency::Gem, kOffers[i].gems})) return;
  GameManager* game = GameManager::Instance();
  const int day = game->GetDay() + kOffers[i].days;
  game->SetDayWithUIUpdate(day);
  UIManager::Instance()->UpdateDifficultySlider();
  WaveManager::Instance()->Prepare<DayDefense>(day, DayDefense::Terms{.skipDay = kOffers[i].days}).Start();
}

void SkipOffer::DefenseModeSwitch() {
  WaveManager* wave = WaveManager::Instance();
  UIManager* ui = UIManager::Instance();
  const bool toInfinity = !wave->isInfinityButtonMode;
  wave->isInfinityButtonMode = toInfinity;
  if (toInfinity) GameManager::Instance()->SetInfinityDay(0);
  ShowView(View::Castle);
  ui->EnableStartButtons();

  const Tag flash = "DTC";
  Routines::Kill(flash);
  Hide(ui->DefenseModeTitle, ui->InfinityModeTitle);
  Label* title = toInfinity ? ui->InfinityModeTitleText : ui->DefenseModeTitleText;
  if (title)
    title->SetText(toInfinity ? Lang::Get().DefenseModeTitleInfinity()
                              : Lang::Get().DefenseModeTitleNormal());
  Routines::Run(DefenseTitleChange(toInfinity ? ui->InfinityModeTitle : ui->DefenseModeTitle),
                {.tag = flash});
}

Routine SkipOffer::DefenseTitleChange(Ref<Object> title) {
  Show(title);
  co_await Seconds(1.5f);
  Hide(title);
}

}  // namespace drask
