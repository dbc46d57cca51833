#include "game/offers/MithrilOffer.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/core/Levels.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Panel.h"
#include "game/ui/Purchase.h"
#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kDaysBetween = 50;
constexpr int kFirstDay = 500;
constexpr float kCalmSeconds = 0.8f;
// Divided by a pack's mithril: its price in percent of the market's. The panel shows the difference as
// discount.
constexpr int64_t kMarketWorth[] = {40'050'000, 111'600'000};

// No battle runs, and no panel would cover the offer.
bool IsFree() {
  return !Battles::Instance().Running() && !ScreenFade::Instance()->IsCovering() &&
         !PanelStack::Instance()->IsAnythingOpen();
}

}  // namespace

int64_t MithrilOffer::PackSize(int index) const {
  return static_cast<int64_t>(DiscountMithrilTerm) * Levels::Instance().GetDay() * (index == 0 ? 1 : 4);
}

bool MithrilOffer::IsDue() const {
  return !IsGiftChosen() && Levels::Instance().GetDay() >= lastMithPromoDay && lastMithPromoDay >= kFirstDay;
}

void MithrilOffer::MithDiscountEventDelay() {
  if (!MithrilEvent || !IsDue()) return;  // not shown, so the offer stays due
  if (!isMithrilPromoSet) {
    isMithrilPromoSet = true;
    Button* buttons[] = {mePurchaseBtn1, mePurchaseBtn2};
    for (int i = 0; i < 2; ++i)
      if (buttons[i])
        buttons[i]->Bind([this, i] {
          const std::string name = fmt::format("{} {}", GroupedNumber(PackSize(i)), Lang::Get().Mithril());
          Purchase({name, [this, i] { BuyMithrilPromoComplete(i); }, {"mithrilOffer"}});
        });
    if (meCloseBtn)
      meCloseBtn->Bind([this] {
        SoundManager::Instance()->SPlayUI();
        Hide(MithrilEvent);
      });
  }
  Routines::Keep(offering_, MithDiscountEvent());
}

Routine MithrilOffer::MithDiscountEvent() {
  // Waits a moment after the last panel: a double press of Escape would close the offer unseen.
  for (float calm = 0; calm < kCalmSeconds; calm = IsFree() ? calm + World::Current().clock.realDelta : 0)
    co_await NextFrame();
  if (!IsDue()) co_return;  // the player has chosen another gift, or restored a save
  lastMithPromoDay = Levels::Instance().GetDay() + kDaysBetween;
  Show(MithrilEvent);
  const Lang& lang = Lang::Get();
  const auto write = [](const Ref<Label>& label, std::string_view text) {
    if (label) label->SetText(text);
  };
  const Ref<Label>* amounts[] = {&meAmount1, &meAmount2};
  const Ref<Label>* shares[] = {&meDiscountValue1, &meDiscountValue2};
  const Ref<Label>* names[] = {&meDiscount1, &meDiscount2};
  const Ref<Label>* prices[] = {&mePrice1, &mePrice2};
  for (int i = 0; i < 2; ++i) {
    write(*amounts[i], GroupedNumber(PackSize(i)));
    write(*shares[i], fmt::format("{}%", 100 - std::max<int64_t>(kMarketWorth[i] / PackSize(i), 1)));
    write(*names[i], lang.Discount());
    write(*prices[i], StorePrice());
  }
  write(meCloseText, lang.Close());
  write(mePromoCopy, lang.PromotionDes());
  write(meTitle, lang.SpecialPromotion());
}

void MithrilOffer::BuyMithrilPromoComplete(int index) {
  if (index < 0 || index > 1) return;
  Wallet::Instance().EarnMithril2(PackSize(index));
  Hide(MithrilEvent);
}

}  // namespace drask
