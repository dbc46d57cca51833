#include "game/ui/Dialogs.h"

#include "engine/ui/Kit.h"
#include "game/core/ShowText.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/text/TextRef.h"
#include "game/ui/InterfaceRoutine.h"
#include "game/ui/TimeToRead.h"

namespace drask {

using namespace engine;

namespace {

constexpr float kToastSeconds = 1.5f, kBannerDelay = 1.5f;
const Tag kBanner{"banner"}, kAlert{"alertTextShow"};
constexpr TextRef kWhereToFindBonusTickets{"GoldenTicketsAreFound"};

void Bind(Button* button, std::string_view text, std::function<void()> action) {
  if (!button) return;
  ShowText(button->object->GetInChildren<Label>(), text);
  button->Bind(std::move(action));
}

void PlayOkSound() {
  SoundManager* sound = SoundManager::Instance();
  sound->SbasicUI(sound->UpgradeSkill, 1);
}

// In real time, so that a toast also disappears while the game is paused.
Routine Toast(Ref<Object> panel, Ref<Label> label, std::string contents) {
  ShowText(label, contents);
  Show(panel);
  co_await RealSeconds(SecondsToRead(contents, kToastSeconds));
  Hide(panel);
}

Routine DelayedToast(Ref<Object> panel, Ref<Label> label, std::string contents, int fontSize) {
  co_await Seconds(0.5f);
  if (label) label->SetSize(static_cast<float>(fontSize) * kFontSizeScale);
  co_await Toast(panel, label, std::move(contents));
}

// Unlike a toast, a banner doesn't disappear while the game is paused.
Routine Banner(Ref<Label> label, std::string contents, float duration, int fontSize) {
  co_await Seconds(kBannerDelay);
  if (label) label->SetSize(static_cast<float>(fontSize) * kFontSizeScale);
  ShowText(label, contents);
  Show(label);
  co_await RealSecondsWhileNotPaused(SecondsToRead(contents, duration));
  Hide(label);
}

void RunBanner(Label* label, std::string_view contents, float duration, int fontSize) {
  RunInterfaceRoutine(Banner(label, std::string(contents), duration, fontSize), kBanner);
}

}  // namespace

void Dialogs::Ask(std::string_view title, std::string_view content, OkCancelDelegate ok,
                  OkCancelDelegate cancel) {
  if (!OkCancelDialog) return;
  ShowText(OkCancelDialog->title, title);
  ShowText(OkCancelDialog->content, content);
  Bind(OkCancelDialog->cancel, Lang::Get().Cancel(), std::move(cancel));
  Bind(OkCancelDialog->ok, Lang::Get().OK(), std::move(ok));
  Show(OkCancelDialog);
}

void Dialogs::PopOkCancelPanel(std::string_view title, std::string_view content, OkCancelDelegate ok) {
  const auto confirm = [this, ok = std::move(ok)] {
    ok();
    Hide(OkCancelDialog);
    PlayOkSound();
  };
  Ask(title.empty() ? Lang::Get().Notification() : title, content, confirm, [this] { Hide(OkCancelDialog); });
}

void Dialogs::PopOkCancelPanel(std::string_view title, std::string_view content, OkCancelDelegate ok,
                               OkCancelDelegate cancel, bool dimeOff) {
  const auto runAndClose = [this](OkCancelDelegate call) {
    return [this, call = std::move(call)] {
      call();
      Hide(OkCancelDialog);
      SoundManager::Instance()->SPlayUI();
    };
  };
  Ask(title.empty() ? Lang::Get().Notification() : title, content, runAndClose(std::move(ok)),
      runAndClose(std::move(cancel)));
  if (OkCancelDialog) Show(OkCancelDialog->shade, !dimeOff);
}

void Dialogs::SimplePanel(std::string_view title, std::string_view content, OkCancelDelegate ok,
                          OkCancelDelegate cancel) {
  const auto confirm = [this, ok = std::move(ok)] {
    Hide(OkCancelDialog);
    PlayOkSound();
    ok();
  };
  const auto refuse = [this, cancel = std::move(cancel)] {
    Hide(OkCancelDialog);
    cancel();
  };
  Ask(title, content, confirm, refuse);
}

void Dialogs::PopOkPanel(std::string_view title, std::string_view content) {
  if (!OkDialog) return;
  ShowText(OkDialog->title, title);
  ShowText(OkDialog->content, content);
  Bind(OkDialog->ok, Lang::Get().OK(), [this] { Hide(OkDialog); });
  Show(OkDialog);
}

void Dialogs::PopOkPanelImg(std::string_view title, std::string_view content, int amount, Picture img,
                            OkCancelDelegate ok) {
  if (!OkDialogImg) return;
  ShowText(OkDialogImg->title, title);
  ShowText(OkDialogImg->content, content);
  if (Image* picture = OkDialogImg->picture)
    picture->SetSprite(img), picture->SetSilhouette(true), picture->SetColour(kit::palette::Gold);
  Show(OkDialogImg->amountFrame, amount != 0);
  ShowText(OkDialogImg->amount, fmt::format("x {}", amount));
  Bind(OkDialogImg->ok, Lang::Get().OK(), [this, ok = std::move(ok)] {
    if (ok) ok();
    Hide(OkDialogImg);
  });
  Show(OkDialogImg);
}

void Dialogs::PopPortrait(std::string_view title, std::string_view content, Picture portrait) {
  PopOkPanelImg(title, content, 0, portrait);
  if (Image* picture = OkDialogImg ? OkDialogImg->picture : nullptr)
    picture->SetSilhouette(false), picture->SetColour(colours::White);
}

void Dialogs::PopAdLoadErrorDialog() { PopOkPanel(Lang::Get().NoAd(), Lang::Get().Sorry()); }

void Dialogs::SayWhatIsMissing(Currency currency, ShortageNotice notice) {
  struct Row {
    TextRef title, content;
  };
  // In the order of Currency.
  static constexpr Row kRows[] = {{&Lang::NotEnoughMithrilTitle, &Lang::NotEnoughMithrilContent},
                                  {&Lang::NotEnoughGemTitle, &Lang::NotEnoughGemContent},
                                  {&Lang::NotEnoughMythicStoneTitle, &Lang::NotEnoughMythicStoneContent},
                                  {&Lang::LackCards, &Lang::LackCards},
                                  {&Lang::SweepingTicket, &Lang::NotEnoughSweepContents},
                                  {&Lang::NotEnoughEnergyTitle, &Lang::NotEnoughEnergyContent},
                                  {&Lang::NotEnoughTicketTitle, &Lang::NotEnoughTicketContent},
                                  {&Lang::GoldDgTicket, &Lang::NotEnoughBonusTicketContent}};
  if (notice == ShortageNotice::Silent) return;
  if (currency == Currency::BonusTicket && !shouldSuggestMarket(currency))
    return AlertTextShow(kWhereToFindBonusTickets());
  const auto& [title, content] = kRows[static_cast<size_t>(currency)];
  if (notice == ShortageNotice::Toast || !shouldSuggestMarket(currency)) return AlertTextShow(title());
  PopOkCancelPanel(notice == ShortageNotice::MarketSuggestion ? Lang::Get().Store() : title(), content(),
                   [this, currency] { goToMarket(currency); });
}

void Dialogs::AlertTextShow(std::string_view contents) {
  Routines::Kill(kAlert);
  RunInterfaceRoutine(Toast(AlertObject, AlertText, std::string(contents)), kAlert);
  SoundManager* sound = SoundManager::Instance();
  sound->SbasicUI(sound->Alert, 0.5f);
}

void Dialogs::EndAlert() {
  Routines::Kill(kAlert);
  Hide(AlertObject);
}

void Dialogs::AlertTitleShow(std::string_view contents, int fontSize) {
  RunInterfaceRoutine(DelayedToast(AlertObject, AlertText, std::string(contents), fontSize));
}

void Dialogs::InfoAlertTextShow(std::string_view contents, float duration, int fontSize) {
  RunBanner(InfoAlertText, contents, duration, fontSize);
}

void Dialogs::InfoAlertInfiTextShow(std::string_view contents, float duration, int fontSize) {
  RunBanner(InfoAlertInfiText, contents, duration, fontSize);
}

void Dialogs::InfoAlertConquerTextShow(std::string_view contents, float duration, int fontSize) {
  RunBanner(InfoAlertConquerText, contents, duration, fontSize);
}

void Dialogs::InfoAlertDgTextShow(std::string_view contents, float duration, int fontSize) {
  RunBanner(InfoAlertDgText, contents, duration, fontSize);
}

void Dialogs::HideBanners() {
  Routines::Kill(kBanner);
  Hide(InfoAlertText, InfoAlertInfiText, InfoAlertConquerText, InfoAlertDgText);
}

}  // namespace drask
