#include "game/offers/MithrilOffer.h"

#include "engine/object/Show.h"
#include "game/battle/Battles.h"
#include "game/core/PlayerProgress.h"
#include "game/core/Wallet.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/Panel.h"
#include "game/ui/Purchase.h"
#include "game/ui/ScreenFade.h"

namespace drask {

using namespace engine;

namespace {

constexpr int kDaysBetweenOffers = 50;
constexpr int kFirstDay = 500;
constexpr float kIdleSeconds = 0.8f;
// The usual amount of mithril for the price of each pack, times 100. Divided by PackSize, it gives the
// reduced price in percent.
constexpr int64_t kUsualMithrilTimes100[] = {40'050'000, 111'600'000};

// Whether no battle runs and no panel would cover the offer.
bool CanShowOffer() {
  return !Battles::Instance().Running() && !ScreenFade::Instance()->IsCovering() &&
         !PanelStack::Instance()->IsAnythingOpen();
}

}  // namespace

int64_t MithrilOffer::PackSize(int index) const {
  return static_cast<int64_t>(DiscountMithrilTerm) * PlayerProgress::Instance().GetDay() *
         (index == 0 ? 1 : 4);
}

bool MithrilOffer::IsDue() const {
  return !HasPurchasedInStoreToday() && PlayerProgress::Instance().GetDay() >= lastMithPromoDay &&
         lastMithPromoDay >= kFirstDay;
}

void MithrilOffer::MithDiscountEventDelay() {
  if (!MithrilEvent || !IsDue()) return;
  if (!isMithrilPromoSet) {
    isMithrilPromoSet = true;
    Button* buttons[] = {mePurchaseBtn1, mePurchaseBtn2};
    for (int i = 0; i < 2; ++i)
      if (buttons[i])
        buttons[i]->Bind([this, i] {
          const std::string name = fmt::format("{} {}", GroupedNumber(PackSize(i)), Lang::Get().Mithril());
          OfferFreeStoreProduct({name, [this, i] { BuyMithrilPromoComplete(i); }, {"mithrilOffer"}});
        });
    if (meCloseBtn)
      meCloseBtn->Bind([this] {
        SoundManager::Instance()->SPlayUI();
        Hide(MithrilEvent);
      });
  }
  Routines::RunUnlessRunning(offerRoutine_, MithDiscountEvent());
}

Routine MithrilOffer::MithDiscountEvent() {
  // Waits a moment after the last panel: a double press of Escape would close the offer unseen.
  for (float idleSeconds = 0; idleSeconds < kIdleSeconds;
       idleSeconds = CanShowOffer() ? idleSeconds + World::Current().clock.realDelta : 0)
    co_await NextFrame();
  if (!IsDue()) co_return;  // meanwhile the player has taken a product in the store, or loaded an older save
  lastMithPromoDay = PlayerProgress::Instance().GetDay() + kDaysBetweenOffers;
  Show(MithrilEvent);
  const Lang& lang = Lang::Get();
  const auto setText = [](const Ref<Label>& label, std::string_view text) {
    if (label) label->SetText(text);
  };
  const Ref<Label>* amounts[] = {&meAmount1, &meAmount2};
  const Ref<Label>* discounts[] = {&meDiscountValue1, &meDiscountValue2};
  const Ref<Label>* captions[] = {&meDiscount1, &meDiscount2};
  const Ref<Label>* prices[] = {&mePrice1, &mePrice2};
  for (int i = 0; i < 2; ++i) {
    setText(*amounts[i], GroupedNumber(PackSize(i)));
    setText(*discounts[i],
            fmt::format("{}%", 100 - std::max<int64_t>(kUsualMithrilTimes100[i] / PackSize(i), 1)));
    setText(*captions[i], lang.Discount());
    setText(*prices[i], PriceTextOfStoreProducts());
  }
  setText(meCloseText, lang.Close());
  setText(mePromoCopy, lang.PromotionDes());
  setText(meTitle, lang.SpecialPromotion());
}

void MithrilOffer::BuyMithrilPromoComplete(int index) {
  if (index < 0 || index > 1) return;
  Wallet::Instance().EarnMithril2(PackSize(index));
  Hide(MithrilEvent);
}

}  // namespace drask
