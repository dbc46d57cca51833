#include "game/quests/QuestPanel.h"

#include "engine/object/Show.h"
#include "engine/ui/Kit.h"
#include "game/core/News.h"
#include "game/core/NumberFormats.h"
#include "game/items/ItemTexts.h"
#include "game/quests/QuestManager.h"
#include "game/services/OutsideHooks.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/CardList.h"

namespace drask {

using namespace engine;

namespace {

bool OwnsPass() { return OutsideHooks::Instance().isQuestPass; }

std::string NumberOf(int quest, int64_t value) {
  return CountsMithril(quest) ? NumberFormats::DisplayMithrilFormat(static_cast<float>(value))
                              : std::to_string(value);
}

std::string AmountText(const Reward& reward, int times) {
  const int64_t amount = times * reward.amount;
  return reward.good == Good::Mithril ? NumberFormats::DisplayCurrency(amount) : std::to_string(amount);
}

}  // namespace

void QuestPanel::OnCreate() {
  Panel::OnCreate();
  News& news = News::Instance();
  for (Signal<>* signal : {&news.quests, &news.upgrades, &news.souls, &news.day}) Follow(*signal);
  list->SetAdapter({.count = [this] { return static_cast<int>(lines_.size()); },
                    .make = makeRow,
                    .bind = [this](Object& cell, int index) { ShowLine(cell, lines_[index]); }});
  for (int tab = 0; tab < kQuestTabs; ++tab)
    categories[tab].button->Bind([this, tab] {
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
  claimedLines_.clear();
  tab_ = QuestTab::Daily;
  chosen_ = 0;
  claimedBy_ = nullptr;
  Hide(flight);
  Panel::OnEnable();
  list->ShowItem(0);
}

void QuestPanel::OnFrame() {
  Panel::OnFrame();
  if (remainTimeText->object->IsActive()) remainTimeText->SetText(untilNewQuests());
}

// Selects the first quest that isn't claimed, and scrolls to it.
void QuestPanel::ShowTab(QuestTab tab) {
  tab_ = tab;
  ListLines();
  auto next = std::ranges::find(lines_, false, &Line::isClaimed);
  if (next == lines_.end()) next = lines_.begin();
  const auto index = static_cast<int>(next - lines_.begin());
  Choose(lines_.empty() ? chosen_ : next->quest);
  list->ShowItem(0);
  list->ShowItem(index);
}

void QuestPanel::Choose(int quest) {
  chosen_ = quest;
  claimedBy_ = nullptr;
  Refresh();
}

void QuestPanel::Claim(Button& pressed) {
  SoundManager::Instance()->SPlayUI();
  const QuestStatus step = shown_;
  if (!QuestManager::Instance()->Claim(chosen_)) return Refresh();
  claimedBy_ = &pressed;
  if (TabOf(chosen_) != QuestTab::Daily) claimedLines_.push_back({chosen_, step.step, true});
  Refresh();
  Start(Receive(OwnsPass() ? 2 : 1));
}

// Claimed steps are listed above their quest. A finished quest is removed; a daily one stays, with a tick.
void QuestPanel::ListLines() {
  lines_.clear();
  for (int quest = 0; quest < QuestCount(); ++quest) {
    if (TabOf(quest) != tab_) continue;
    std::ranges::copy_if(claimedLines_, std::back_inserter(lines_),
                         [quest](const Line& line) { return line.quest == quest; });
    const QuestStatus status = StatusOf(quest);
    if (tab_ == QuestTab::Daily || status.state != QuestState::Finished)
      lines_.push_back({quest, status.step, status.state == QuestState::Finished});
  }
}

void QuestPanel::Refresh() {
  ListLines();
  for (int tab = 0; tab < kQuestTabs; ++tab)
    Show(categories[tab].dot, QuestManager::HasRewardToClaim(static_cast<QuestTab>(tab)));
  categories[static_cast<size_t>(tab_)].button->Select();
  Show(emptyLabel, lines_.empty());
  Show(remainTimeText, tab_ == QuestTab::Daily && std::ranges::all_of(lines_, &Line::isClaimed));

  // The step that was just claimed stays on the right until the quest's step changes again.
  const QuestStatus now = StatusOf(chosen_);
  if (!claimedBy_ || now.step != shown_.step + 1) {
    claimedBy_ = nullptr;
    shown_ = now;
  }
  // After the last step of the last quest, there is nothing to show on the right.
  const bool isOver = !claimedBy_ && tab_ != QuestTab::Daily && shown_.state == QuestState::Finished;
  Show(pane, !lines_.empty() && !isOver);
  list->DataChanged();
  ShowQuest();
  ShowButtons();
}

void QuestPanel::ShowLine(Object& cell, const Line& line) {
  constexpr Colour kClaimedColour(0x8b8498);
  QuestRow& row = *cell.Get<QuestRow>();
  const bool isDaily = TabOf(line.quest) == QuestTab::Daily;
  const bool isCopy = line.isClaimed && !isDaily;
  const bool isChosen = line.quest == chosen_ && (isDaily || line.step == shown_.step);
  const QuestStatus status = StatusOf(line.quest);
  row.name->SetText(QuestName(line.quest, line.step));
  row.name->SetColour(line.isClaimed ? kClaimedColour : kit::hue::Cream);
  BoxStyle box = row.frame->Box();
  box.borderColour = isChosen ? kChosenHue : kPlainHue;
  box.border = isChosen ? 4.0f : 2.0f;
  row.frame->SetBox(box);
  Show(row.tick, line.isClaimed);
  Show(row.picture, !line.isClaimed);
  row.picture->SetSprite(PictureOf(status.reward));
  row.picture->SetColour(HueOf(status.reward));
  Show(row.dot, !line.isClaimed && status.state == QuestState::Ready);
  row.button->SetInteractable(!isCopy);
  row.button->Bind([this, quest = line.quest] {
    SoundManager::Instance()->SPlayUI();
    Choose(quest);
  });
}

void QuestPanel::ShowQuest() {
  // The reward of a daily quest that was claimed earlier is shown as 0.
  const int times = claimedBy_ || shown_.state != QuestState::Finished ? 1 : 0;
  QuestTitle->SetText(QuestTask(chosen_, shown_.step));
  ProgressValue->SetText(
      fmt::format("{} / {}", NumberOf(chosen_, shown_.reached), NumberOf(chosen_, shown_.goal)));
  ProgressSlider->SetValue(shown_.Share());
  reward->Show(FaceOf(shown_.reward));
  RewardAmount->SetText(AmountText(shown_.reward, times));
  qRewardAmount->SetText(AmountText(shown_.reward, 2 * times));
}

void QuestPanel::ShowButtons() {
  const Lang& lang = Lang::Get();
  const bool isFinished = !claimedBy_ && shown_.state == QuestState::Finished;
  const auto show = [&](Button& button, const std::string& caption) {
    kit::LabelOf(button)->SetText(isFinished || claimedBy_ == &button ? lang.ClaimComplete() : caption);
    button.SetInteractable(!claimedBy_ && shown_.state == QuestState::Ready);
  };
  show(*ClaimButton, lang.Claim2());
  show(*qpClaimButton, lang.Claim2() + " X2");
  Show(ClaimButton, !OwnsPass());
  Show(single, !OwnsPass());
}

Routine QuestPanel::Receive(int times) {
  constexpr float kSeconds = 0.55f, kHeight = 210;
  SoundManager::Instance()->QuestClear();
  flight->SetSprite(reward->picture->Sprite());
  flight->SetColour(reward->picture->GetColour());
  Widget& widget = Widget::Of(*flight->object);
  for (int i = 0; i < times; ++i) {
    const double start = World::Current().clock.realNow;
    for (float share = 0; share < 1;
         share = static_cast<float>(World::Current().clock.realNow - start) / kSeconds) {
      widget.SetOffset({0, kHeight * share * (2 - share)});
      widget.SetZoom(1.5f - 0.5f * share);
      widget.SetAlpha(1 - share * share);
      Show(flight);
      co_await NextFrame();
    }
  }
  Hide(flight);
}

}  // namespace drask
