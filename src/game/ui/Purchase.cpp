#include "game/ui/Purchase.h"

#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "game/core/GameSignals.h"
#include "game/core/Levels.h"
#include "game/core/LocalPreferences.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

constexpr TextRef kBackTomorrow{"BackTomorrow"}, kGiftOfToday{"GiftOfToday"}, kAskTakeFree{"AskTakeFree"};
constexpr const char* kTakenGift = "TakenFromStore";  // the date, then the gift of that day

const engine::Store& TheStore() { return engine::World::Current().services->store; }

std::string Today() {
  const std::tm day = engine::World::Current().clock.LocalTime();
  return fmt::format("{}-{:02}-{:02};", day.tm_year + 1900, day.tm_mon + 1, day.tm_mday);
}

// Only the same date counts as today: after the clock was set back, a gift is available at once.
std::string TodaysGift() {
  const std::string storedGift = LocalPreferences().GetText(kTakenGift), today = Today();
  return storedGift.starts_with(today) ? storedGift.substr(today.size()) : std::string();
}

std::string QuestionFor(const std::string& itemName) {
  const std::string& price = TheStore().priceText;
  if (price.empty()) return FillPattern(kAskTakeFree(), {{"item", itemName}});
  return Lang::Get().AskPurchaseItem(itemName, price);
}

}  // namespace

bool IsGiftChosen() { return TheStore().limitsFreeItems && !TodaysGift().empty(); }

bool GiftLimit::IsChosen() const {
  return TheStore().limitsFreeItems && !giftId.empty() && TodaysGift() == giftId;
}

bool GiftLimit::IsUsedUpToday() const {
  return IsGiftChosen() && !giftId.empty() && !(canBeChosenAgain && IsChosen());
}

bool GiftLimit::IsTooEarly() const {
  return TheStore().limitsFreeItems && Levels::Instance().GetDay() < fromDay;
}

std::string GiftLimit::WaitText() const {
  if (IsTooEarly()) return DayName(fromDay);
  return IsUsedUpToday() ? kBackTomorrow() : std::string();
}

// If the player answers after midnight, the gift counts for the day of the question.
void Purchase(Product product) {
  if (!product.giftLimit.IsGiftAvailable())
    return Dialogs::Instance().AlertTextShow(product.giftLimit.WaitText());
  std::string question = QuestionFor(product.name);
  if (TheStore().limitsFreeItems && !product.giftLimit.giftId.empty() && !product.giftLimit.IsChosen())
    question += "\n" + kGiftOfToday();
  TheStore().Buy(question, [product = std::move(product), today = Today()] {
    if (!product.giftLimit.giftId.empty())
      LocalPreferences().SetText(kTakenGift, today + product.giftLimit.giftId);
    product.grant();
    product.save();
    GameSignals::Instance().storeGift.Call();
  });
}

const std::string& StorePrice() {
  const std::string& price = TheStore().priceText;
  return price.empty() ? Lang::Get().Free() : price;
}

}  // namespace drask
