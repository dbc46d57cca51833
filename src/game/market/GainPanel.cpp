#include "game/market/GainPanel.h"

#include "engine/object/Show.h"
#include "game/items/ItemTexts.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

constexpr glm::vec2 kCardDistance{128, 152};
constexpr float kZoomOfFew = 1.5f;  // for up to three cards
constexpr float kOffsetUp = 24, kOffsetUpWithOptions = 56;

}  // namespace

void GainPanel::OnCreate() {
  Panel::OnCreate();
  ok->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Back();
  });
}

// Centres the cards, in two rows if one is too short.
void GainPanel::ShowAll(std::string_view newTitle, std::span<const Reward> gains) {
  title->SetText(newTitle);
  const size_t count = std::min(gains.size(), kMaxCards);
  notShown_.assign(gains.begin() + count, gains.end());
  const size_t rows = count > kMaxCards / 2 ? 2 : 1, inRow = (count + rows - 1) / rows;
  const bool hasOptions =
      std::ranges::any_of(gains, [](const Reward& gain) { return gain.generatedItem != nullptr; });
  const float zoom = count <= 3 && !hasOptions ? kZoomOfFew : 1;
  for (size_t i = 0; i < slots.size(); ++i) {
    Show(slots[i].container, i < count);
    if (i >= count) continue;
    const size_t row = i / inRow, rowLength = std::min(inRow, count - row * inRow);
    const glm::vec2 steps{static_cast<float>(i % inRow) - static_cast<float>(rowLength - 1) / 2,
                          static_cast<float>(rows - 1) / 2 - static_cast<float>(row)};
    Widget& widget = Widget::Of(*slots[i].container);
    widget.SetPosition(steps * kCardDistance * zoom +
                       glm::vec2(0, hasOptions ? kOffsetUpWithOptions : kOffsetUp));
    widget.SetZoom(zoom);
    slots[i].card->Show(FaceOfGain(gains[i]));
    slots[i].name->SetText(CountedNameOf(gains[i]));
    ShowOptions(slots[i].options, gains[i].generatedItem.get());
  }
  Open();
  SoundManager::Instance()->SBoxResultOpen();
}

void GainPanel::Back() {
  if (notShown_.empty()) return Panel::Back();
  Close();  // the second half of a double click must not skip the next cards
  ShowAll(std::string(title->Text()), std::exchange(notShown_, {}));
}

// Stops the sound that plays until the gain is shown.
void GainPanel::OnDisable() {
  Panel::OnDisable();
  if (std::exchange(isCovered_, false)) SoundManager::Instance()->StopExf2();
}

void GainPanel::Surprise(std::string_view newTitle, const Reward& gain) {
  ShowAll(newTitle, {&gain, 1});
  slots[0].card->Show({.picture = "uncertainty", .hue = kPlainHue, .isSilhouette = true});
  slots[0].name->SetText("");
  Start(Uncover(std::string(newTitle), gain));
}

Routine GainPanel::Uncover(std::string newTitle, Reward gain) {
  constexpr float kReadySeconds = 1.2f, kSilenceSeconds = 0.1f;
  SoundManager& sound = *SoundManager::Instance();
  isCovered_ = true;
  sound.LuckyReadySound();
  co_await RealSeconds(kReadySeconds);
  sound.StopExf2();
  isCovered_ = false;
  co_await RealSeconds(kSilenceSeconds);
  sound.ExplosionSound();
  ShowAll(newTitle, {&gain, 1});
}

void ShowSurprise(std::string_view title, const Reward& gain) {
  GainPanel* panel = PanelOf<GainPanel>();
  if (!panel) return ShowGains(title, {&gain, 1});
  panel->Surprise(title, gain);
}

void ShowGains(std::string_view title, std::span<const Reward> gains) {
  GainPanel* panel = PanelOf<GainPanel>();
  if (panel && !gains.empty()) return panel->ShowAll(title, gains);
  const Lang& lang = Lang::Get();
  Dialogs::Instance().PopOkPanel(lang.PurchaseSuccessTitle(), lang.PurchaseSuccessContent(title));
}

}  // namespace drask
