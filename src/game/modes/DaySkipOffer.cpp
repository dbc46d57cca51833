#include "game/modes/DaySkipOffer.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Price.h"
#include "game/modes/DayDefense.h"
#include "game/roster/DeckPanel.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"

namespace drask {

using namespace engine;

void DaySkipOffer::BindSkipButtons() {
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

void DaySkipOffer::HideSkipOffer() { Hide(WaveSkipPanel, WaveSkipBlockPanel); }

void DaySkipOffer::WaveSkipFunc() {
  if (IsDeckPanelOpen()) return;
  Show(WaveSkipPanel);
  Show(WaveSkipBlockPanel);
  const Lang& lang = Lang::Get();
  if (SkipDayTitleText) SkipDayTitleText->SetText(fmt::format("{}: {}", lang.SurvivalDayText(), lang.Skip()));
  Label* dayLabels[] = {Day1, Day2, Day3};
  for (size_t i = 0; i < std::size(dayLabels); ++i)
    if (dayLabels[i]) dayLabels[i]->SetText(fmt::format("{} {}", kOffers[i].days, lang.DayText()));
}

void DaySkipOffer::SkipFunc(int i) {
  if (i < 0 || i >= static_cast<int>(std::size(kOffers)) || Battles::Instance().Running()) return;
  if (!Pay({Currency::Gem, kOffers[i].gems})) return;
  PlayerProgress& playerProgress = PlayerProgress::Instance();
  const int day = playerProgress.GetDay() + kOffers[i].days;
  playerProgress.SetDayWithUIUpdate(day);
  Battles::Instance().Prepare<DayDefense>(day, DayDefense::StartOptions{.skipDay = kOffers[i].days}).Start();
}

}  // namespace drask
