#include "game/modes/TownDefensePanel.h"

#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/Wallet.h"
#include "game/items/ItemTables.h"
#include "game/items/ItemTexts.h"
#include "game/market/MarketPanel.h"
#include "game/modes/TownDefense.h"
#include "game/roster/PartyPanel.h"
#include "game/sound/SoundManager.h"
#include "game/stages/Stage.h"
#include "game/stages/StageProgress.h"
#include "game/stages/StageRewards.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

// The highest day that the player may choose, counted from 0. `lastTnum` is one too high once all days are
// won.
int LastOpenDayIndex() { return std::min(Progress().lastTnum, StageCount(StageKind::Town) - 1); }

std::optional<Price> PriceOfTenForGuard(int kind) {
  const TdManager& town = TownGuardsAndStatues();
  if (town.GuardLevel(kind) + kLevelsAtOnce > TdManager::kMaxGuardLevel) return {};
  return town.GuardPrice(kind, kLevelsAtOnce);
}

}  // namespace

void TownDefensePanel::OnCreate() {
  Panel::OnCreate();
  GameSignals& signals = GameSignals::Instance();
  for (Signal<>* signal : {&signals.heroesChanged, &signals.balancesChanged, &signals.upgradesChanged})
    RefreshAfter(*signal);
  const auto bindWithSound = [](Button* button, std::function<void()> action) {
    button->Bind([action = std::move(action)] {
      SoundManager::Instance()->SPlayUI();
      action();
    });
  };
  bindWithSound(TDstartBtn, [] { TownDefense::TDefenseStart(); });
  bindWithSound(TdSweepBtn, [] { TownSweep::SweepFunc(); });
  bindWithSound(TdSweepAdBtn, [] { TownSweep::SweepFuncAd(); });
  bindWithSound(LockBtn, [this] { LockTdNum(); });
  bindWithSound(BuySweepTicketBtn, [] { PanelOf<MarketPanel>()->OpenFor(Currency::SweepTicket); });
  for (const DayButton& dayButton : dayButtons)
    bindWithSound(dayButton.button, [this, days = dayButton.days] { ChangeDayBy(days); });
  for (int kind = 0; kind < kGuardKinds; ++kind)
    bindWithSound(guards[static_cast<size_t>(kind)].upgradeButton, [this, kind] { UpgradeGuard(kind); });
  OnIntroToggle->onChanged.Add([](bool isOn) { Progress().OnIntroTd = isOn; });
}

void TownDefensePanel::ChangeDayBy(int days) {
  const Lang& lang = Lang::Get();
  const int dayIndex = Progress().currentTnum + days;
  if (dayIndex < 0) return Dialogs::Instance().AlertTextShow(lang.MinValue());
  if (dayIndex > LastOpenDayIndex()) return Dialogs::Instance().AlertTextShow(lang.MaxValue());
  Progress().currentTnum = dayIndex;
  Refresh();
}

void TownDefensePanel::LockTdNum() {
  Progress().isTdNumLock = !Progress().isTdNumLock;
  Refresh();
}

// ---- Guards

void TownDefensePanel::UpgradeGuard(int kind) {
  if (!TownGuardsAndStatues().TdGuardUp(kind)) return;
  guards[static_cast<size_t>(kind)].tenLevelsOffer.ShowAfterQuickPurchases(
      [kind] { return PriceOfTenForGuard(kind); }, [this, kind] { UpgradeGuardTenLevels(kind); });
}

void TownDefensePanel::UpgradeGuardTenLevels(int kind) {
  if (!TownGuardsAndStatues().TdGuardUp(kind, kLevelsAtOnce)) return;
  guards[static_cast<size_t>(kind)].tenLevelsOffer.OfferTenAgain(
      [kind] { return PriceOfTenForGuard(kind); }, [this, kind] { UpgradeGuardTenLevels(kind); });
}

void TownDefensePanel::ShowGuard(int kind) {
  const Guard& guard = guards[static_cast<size_t>(kind)];
  const int level = TownGuardsAndStatues().GuardLevel(kind);
  const bool isMaxLevel = level >= TdManager::kMaxGuardLevel;
  guard.level->SetText(isMaxLevel ? Lang::Get().Max() : fmt::format("Lv. {}", level));
  guard.cost->SetText(
      isMaxLevel ? Lang::Get().Max()
                 : NumberFormats::DisplayNumberShort(TownGuardsAndStatues().GuardPrice(kind).amount));
}

// ---- Display

void TownDefensePanel::ShowReward(int day) {
  const Stage stage = StageOf({StageKind::Town, day});
  // A won battle pays the mithril of the day that the game then selects: usually the next one.
  mithril->SetText(GroupedNumber(TownMithril(Progress().TownDayIndexAfterWin())));
  const int kind = stage.randomRewards.front().reward.which;
  stoneStat->SetText(StoneOptionTitle(kind));
  for (size_t i = 0; i < stones.size(); ++i) {
    const RandomReward& randomReward = stage.randomRewards[stones.size() - 1 - i];
    stones[i].card->Show(CardFaceOfStone(kind, randomReward.reward.rareness));
    stones[i].value->SetText("+" + StoneOptionValue(kind, randomReward.reward.rareness));
    stones[i].chance->SetText(fmt::format("{:g}%", randomReward.percent));
  }
}

void TownDefensePanel::Refresh() {
  const int day = Progress().currentTnum + 1;
  CurrentTdNumTxt->SetText(std::to_string(day));
  LastTdNumTxt->SetText(fmt::format("{} {}", Lang::Get().Max(), LastOpenDayIndex() + 1));
  LockBtn->object->FindChild("Icon")->Get<Image>()->SetSprite(Progress().isTdNumLock ? "padlock"
                                                                                     : "padlock-open");
  OnIntroToggle->SetOn(Progress().OnIntroTd != 0);
  NumSweepTicket->SetText(std::to_string(Wallet::Instance().sweepTicket));
  ShowReward(day);
  party->Refresh();
  for (int kind = 0; kind < kGuardKinds; ++kind) ShowGuard(kind);
}

}  // namespace drask
