#include "game/market/ReceivedRewardsPanel.h"

#include "engine/object/Show.h"
#include "game/items/ItemTexts.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kCardDistance{128, 152};
constexpr float kZoomForFewCards = 1.5f;  // for up to three cards, if no item options are shown
constexpr float kCardOffset = 24, kCardOffsetWithItemOptions = 56;

}  // namespace

void ReceivedRewardsPanel::OnCreate() {
  Panel::OnCreate();
  ok->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Back();
  });
}

// Centres the cards, in two rows if there are too many for one.
void ReceivedRewardsPanel::ShowAll(std::string_view titleText, std::span<const Reward> rewards) {
  title->SetText(titleText);
  const size_t count = std::min(rewards.size(), kMaxCards);
  remainingRewards_.assign(rewards.begin() + count, rewards.end());
  const size_t rows = count > kMaxCards / 2 ? 2 : 1, cardsPerRow = (count + rows - 1) / rows;
  const bool showsItemOptions =
      std::ranges::any_of(rewards, [](const Reward& reward) { return reward.generatedItem != nullptr; });
  const float zoom = count <= 3 && !showsItemOptions ? kZoomForFewCards : 1;
  for (size_t i = 0; i < slots.size(); ++i) {
    Show(slots[i].container, i < count);
    if (i >= count) continue;
    const size_t row = i / cardsPerRow, rowLength = std::min(cardsPerRow, count - row * cardsPerRow);
    const glm::vec2 gridOffset{static_cast<float>(i % cardsPerRow) - static_cast<float>(rowLength - 1) / 2,
                               static_cast<float>(rows - 1) / 2 - static_cast<float>(row)};
    Widget& widget = Widget::Of(*slots[i].container);
    widget.SetPosition(gridOffset * kCardDistance * zoom +
                       glm::vec2(0, showsItemOptions ? kCardOffsetWithItemOptions : kCardOffset));
    widget.SetZoom(zoom);
    slots[i].card->Show(CardFaceWithAmount(rewards[i]));
    slots[i].name->SetText(SingularOrPluralNameOf(rewards[i]));
    ShowOptionIcons(slots[i].options, rewards[i].generatedItem.get());
  }
  Open();
  SoundManager::Instance()->SBoxResultOpen();
}

void ReceivedRewardsPanel::Back() {
  if (remainingRewards_.empty()) return Panel::Back();
  // Closed and opened again, because the second press of a double click is ignored on a button that has just
  // appeared: so it can't skip any cards.
  Close();
  ShowAll(std::string(title->Text()), std::exchange(remainingRewards_, {}));
}

// Stops the sound that accompanies the question mark.
void ReceivedRewardsPanel::OnDisable() {
  Panel::OnDisable();
  if (std::exchange(isQuestionMarkShown_, false)) SoundManager::Instance()->StopExf2();
}

void ReceivedRewardsPanel::ShowAfterQuestionMark(std::string_view titleText, const Reward& reward) {
  ShowAll(titleText, {&reward, 1});
  slots[0].card->Show(
      {.picture = "uncertainty", .frameColour = kDefaultBorderColour, .isSingleColourIcon = true});
  slots[0].name->SetText("");
  Start(RevealReward(std::string(titleText), reward));
}

Routine ReceivedRewardsPanel::RevealReward(std::string titleText, Reward reward) {
  constexpr float kQuestionMarkSeconds = 1.2f, kSilenceSeconds = 0.1f;
  SoundManager& sound = *SoundManager::Instance();
  isQuestionMarkShown_ = true;
  sound.LuckyReadySound();
  co_await RealSeconds(kQuestionMarkSeconds);
  sound.StopExf2();
  isQuestionMarkShown_ = false;
  co_await RealSeconds(kSilenceSeconds);
  sound.ExplosionSound();
  ShowAll(titleText, {&reward, 1});
}

void ShowSurprise(std::string_view title, const Reward& reward) {
  ReceivedRewardsPanel* panel = PanelOf<ReceivedRewardsPanel>();
  if (!panel) return ShowReceivedRewards(title, {&reward, 1});
  panel->ShowAfterQuestionMark(title, reward);
}

void ShowReceivedRewards(std::string_view title, std::span<const Reward> rewards) {
  ReceivedRewardsPanel* panel = PanelOf<ReceivedRewardsPanel>();
  if (panel && !rewards.empty()) return panel->ShowAll(title, rewards);
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkPanel(lang.PurchaseSuccessTitle(), lang.PurchaseSuccessContent(title));
}

}  // namespace drask
