#include "game/ui/Purchase.h"

#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/core/PlayerProgress.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"
#include "game/text/TextRef.h"
#include "game/ui/Dialogs.h"

namespace drask {
namespace {

constexpr TextRef kBackTomorrow{"BackTomorrow"}, kGiftOfToday{"GiftOfToday"}, kAskTakeFree{"AskTakeFree"};
constexpr const char* kTodaysProductKey = "TakenFromStore";  // stored: the date, then that day's product

const engine::Store& TheStore() { return engine::World::Current().services->store; }

std::string Today() {
  const std::tm day = engine::World::Current().clock.LocalTime();
  return fmt::format("{}-{:02}-{:02};", day.tm_year + 1900, day.tm_mon + 1, day.tm_mday);
}

// Only the same date counts as today: after the clock was set back, a product is available at once.
std::string IdOfTodaysProduct() {
  const std::string storedProduct = LocalPreferences().GetText(kTodaysProductKey), today = Today();
  return storedProduct.starts_with(today) ? storedProduct.substr(today.size()) : std::string();
}

std::string QuestionFor(const std::string& itemName) {
  const std::string& price = TheStore().priceText;
  if (price.empty()) return FillPattern(kAskTakeFree(), {{"item", itemName}});
  return Lang::Get().AskPurchaseItem(itemName, price);
}

}  // namespace

bool HasPurchasedInStoreToday() {
  return TheStore().allowsOnlyOneProductADay && !IdOfTodaysProduct().empty();
}

bool ProductAvailability::WasTakenToday() const {
  return TheStore().allowsOnlyOneProductADay && !idInStore.empty() && IdOfTodaysProduct() == idInStore;
}

bool ProductAvailability::MustWaitUntilTomorrow() const {
  return HasPurchasedInStoreToday() && !idInStore.empty() && !(canBeTakenAgainToday && WasTakenToday());
}

bool ProductAvailability::IsTooEarly() const {
  return TheStore().allowsOnlyOneProductADay && PlayerProgress::Instance().GetDay() < fromDay;
}

std::string ProductAvailability::WaitText() const {
  if (IsTooEarly()) return DayNumberText(fromDay);
  return MustWaitUntilTomorrow() ? kBackTomorrow() : std::string();
}

// If the player answers after midnight, the product counts for the day of the question.
void OfferFreeStoreProduct(Product product) {
  if (!product.availability.IsAvailableNow())
    return Dialogs::Instance().AlertTextShow(product.availability.WaitText());
  std::string question = QuestionFor(product.name);
  if (TheStore().allowsOnlyOneProductADay && !product.availability.idInStore.empty() &&
      !product.availability.WasTakenToday())
    question += "\n" + kGiftOfToday();
  TheStore().Buy(question, [product = std::move(product), today = Today()] {
    if (!product.availability.idInStore.empty())
      LocalPreferences().SetText(kTodaysProductKey, today + product.availability.idInStore);
    product.grant();
    product.save();
    GameSignals::Instance().storeOffersChanged.Call();
  });
}

const std::string& PriceTextOfStoreProducts() {
  const std::string& price = TheStore().priceText;
  return price.empty() ? Lang::Get().Free() : price;
}

}  // namespace drask
