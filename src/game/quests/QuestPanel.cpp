#include "game/quests/QuestPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/items/ItemTexts.h"
#include "game/quests/QuestManager.h"
#include "game/services/OnlineServices.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CardList.h"

namespace drask {

using namespace engine;

namespace {

bool OwnsPass() { return OnlineServices::Instance().isQuestPass; }

std::string ProgressText(int quest, int64_t value) {
  return CountsMithril(quest) ? NumberFormats::DisplayMithrilFormat(static_cast<float>(value))
                              : std::to_string(value);
}

std::string AmountText(const Reward& reward, int times) {
  const int64_t amount = times * reward.amount;
  return reward.kind == RewardKind::Mithril ? NumberFormats::DisplayCurrency(amount) : std::to_string(amount);
}

}  // namespace

void QuestPanel::OnCreate() {
  Panel::OnCreate();
  GameSignals& signals = GameSignals::Instance();
  for (Signal<>* signal : {&signals.questsOrDailyRewardChanged, &signals.upgradesChanged,
                           &signals.soulsChanged, &signals.dayToDefendChanged})
    RefreshAfter(*signal);
  list->SetAdapter({.count = [this] { return static_cast<int>(rows_.size()); },
                    .make = makeRow,
                    .bind = [this](Object& cell, int index) { ShowRow(cell, rows_[index]); }});
  for (int tab = 0; tab < kQuestTabs; ++tab)
    tabs[tab].button->Bind([this, tab] {
      SoundManager::Instance()->SPlayUI();
      ShowTab(static_cast<QuestTab>(tab));
    });
  ClaimButton->Bind([this] { Claim(*ClaimButton); });
  qpClaimButton->Bind([this] {
    if (OwnsPass()) return Claim(*qpClaimButton);
    SoundManager::Instance()->SPlayUI();
    offerPass();
  });
}

// The panel always opens with the first daily quest and without the steps that were claimed earlier.
void QuestPanel::OnEnable() {
  claimedRows_.clear();
  tab_ = QuestTab::Daily;
  chosenQuest_ = 0;
  pressedClaimButton_ = nullptr;
  Hide(flyingIcon);
  Panel::OnEnable();
  list->ShowItem(0);
}

void QuestPanel::OnFrame() {
  Panel::OnFrame();
  if (remainTimeText->object->IsActive()) remainTimeText->SetText(newQuestsText());
}

// Selects the first quest that isn't claimed, and scrolls down from the top until it is visible.
void QuestPanel::ShowTab(QuestTab tab) {
  tab_ = tab;
  ListRows();
  auto firstUnclaimed = std::ranges::find(rows_, false, &RowData::isClaimed);
  if (firstUnclaimed == rows_.end()) firstUnclaimed = rows_.begin();
  const auto index = static_cast<int>(firstUnclaimed - rows_.begin());
  Choose(rows_.empty() ? chosenQuest_ : firstUnclaimed->quest);
  list->ShowItem(0);
  list->ShowItem(index);
}

void QuestPanel::Choose(int quest) {
  chosenQuest_ = quest;
  pressedClaimButton_ = nullptr;
  Refresh();
}

void QuestPanel::Claim(Button& button) {
  SoundManager::Instance()->SPlayUI();
  const QuestStatus claimedStatus = shownStatus_;
  if (!QuestManager::Instance()->Claim(chosenQuest_)) return Refresh();
  pressedClaimButton_ = &button;
  if (TabOf(chosenQuest_) != QuestTab::Daily)
    claimedRows_.push_back({chosenQuest_, claimedStatus.step, true});
  Refresh();
  Start(AnimateFlyingIcon(OwnsPass() ? 2 : 1));
}

// Claimed steps are listed above their quest. A finished quest is removed; a daily one stays, with a check
// mark.
void QuestPanel::ListRows() {
  rows_.clear();
  for (int quest = 0; quest < QuestCount(); ++quest) {
    if (TabOf(quest) != tab_) continue;
    std::ranges::copy_if(claimedRows_, std::back_inserter(rows_),
                         [quest](const RowData& data) { return data.quest == quest; });
    const QuestStatus status = StatusOf(quest);
    if (tab_ == QuestTab::Daily || status.state != QuestState::Finished)
      rows_.push_back({quest, status.step, status.state == QuestState::Finished});
  }
}

void QuestPanel::Refresh() {
  ListRows();
  for (int tab = 0; tab < kQuestTabs; ++tab)
    Show(tabs[tab].dot, QuestManager::HasRewardToClaim(static_cast<QuestTab>(tab)));
  tabs[static_cast<size_t>(tab_)].button->Select();
  Show(emptyLabel, rows_.empty());
  Show(remainTimeText, tab_ == QuestTab::Daily && std::ranges::all_of(rows_, &RowData::isClaimed));

  // Claim() raises the quest's step by 1. The claimed step is still shown on the right, until the player
  // chooses a quest or the step changes once more.
  const QuestStatus status = StatusOf(chosenQuest_);
  if (!pressedClaimButton_ || status.step != shownStatus_.step + 1) {
    pressedClaimButton_ = nullptr;
    shownStatus_ = status;
  }
  // After the last step of the last quest, there is nothing to show on the right.
  const bool isAllClaimed =
      !pressedClaimButton_ && tab_ != QuestTab::Daily && shownStatus_.state == QuestState::Finished;
  Show(questDetails, !rows_.empty() && !isAllClaimed);
  list->DataChanged();
  ShowQuest();
  ShowButtons();
}

void QuestPanel::ShowRow(Object& cell, const RowData& data) {
  constexpr Colour kClaimedColour(0x8b8498);
  QuestRow& row = *cell.Get<QuestRow>();
  const bool isDaily = TabOf(data.quest) == QuestTab::Daily;
  const bool isClaimedStep = data.isClaimed && !isDaily;
  const bool isChosen = data.quest == chosenQuest_ && (isDaily || data.step == shownStatus_.step);
  const QuestStatus status = StatusOf(data.quest);
  row.name->SetText(QuestName(data.quest, data.step));
  row.name->SetColour(data.isClaimed ? kClaimedColour : kit::palette::Cream);
  BoxStyle box = row.frame->Box();
  box.borderColour = isChosen ? kChosenColour : kDefaultBorderColour;
  box.border = isChosen ? 4.0f : 2.0f;
  row.frame->SetBox(box);
  Show(row.checkMark, data.isClaimed);
  Show(row.picture, !data.isClaimed);
  row.picture->SetSprite(PictureOf(status.reward));
  row.picture->SetColour(ColourOf(status.reward));
  Show(row.dot, !data.isClaimed && status.state == QuestState::Ready);
  row.button->SetInteractable(!isClaimedStep);
  row.button->Bind([this, quest = data.quest] {
    SoundManager::Instance()->SPlayUI();
    Choose(quest);
  });
}

void QuestPanel::ShowQuest() {
  // The reward of a daily quest that was claimed earlier is shown as 0.
  const int times = pressedClaimButton_ || shownStatus_.state != QuestState::Finished ? 1 : 0;
  QuestTitle->SetText(QuestTask(chosenQuest_, shownStatus_.step));
  ProgressValue->SetText(fmt::format("{} / {}", ProgressText(chosenQuest_, shownStatus_.currentValue),
                                     ProgressText(chosenQuest_, shownStatus_.goal)));
  ProgressSlider->SetValue(shownStatus_.BarFraction());
  reward->Show(CardFaceOf(shownStatus_.reward));
  RewardAmount->SetText(AmountText(shownStatus_.reward, times));
  qRewardAmount->SetText(AmountText(shownStatus_.reward, 2 * times));
}

void QuestPanel::ShowButtons() {
  const Lang& lang = Lang::Get();
  const bool isFinished = !pressedClaimButton_ && shownStatus_.state == QuestState::Finished;
  const auto show = [&](Button& button, const std::string& caption) {
    kit::LabelOf(button)->SetText(isFinished || pressedClaimButton_ == &button ? lang.ClaimComplete()
                                                                               : caption);
    button.SetInteractable(!pressedClaimButton_ && shownStatus_.state == QuestState::Ready);
  };
  show(*ClaimButton, lang.Claim2());
  show(*qpClaimButton, lang.Claim2() + " X2");
  Show(ClaimButton, !OwnsPass());
  Show(singleReward, !OwnsPass());
}

Routine QuestPanel::AnimateFlyingIcon(int times) {
  constexpr float kSeconds = 0.55f, kHeight = 210;
  SoundManager::Instance()->QuestClear();
  flyingIcon->SetSprite(reward->picture->Sprite());
  flyingIcon->SetColour(reward->picture->GetColour());
  Widget& widget = Widget::Of(*flyingIcon->object);
  for (int i = 0; i < times; ++i) {
    const double start = World::Current().clock.realNow;
    for (float progress = 0; progress < 1;
         progress = static_cast<float>(World::Current().clock.realNow - start) / kSeconds) {
      widget.SetAnimationOffset({0, kHeight * progress * (2 - progress)});
      widget.SetZoom(1.5f - 0.5f * progress);
      widget.SetAlpha(1 - progress * progress);
      Show(flyingIcon);
      co_await NextFrame();
    }
  }
  Hide(flyingIcon);
}

}  // namespace drask
