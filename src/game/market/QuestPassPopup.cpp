#include "game/market/QuestPassPopup.h"

#include "game/core/GameSignals.h"
#include "game/market/Wares.h"
#include "game/sound/SoundManager.h"

namespace drask {

void QuestPassPopup::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().storeOffersChanged);
  buyBtn->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Close();
    BuyProduct(ProductId::QuestPass);
  });
}

void QuestPassPopup::Refresh() {
  const ProductAvailability availability = AvailabilityOf(ProductOf(ProductId::QuestPass));
  QuestPassItemPrice2->SetText(availability.IsAvailableNow() ? PriceTextOfStoreProducts()
                                                             : availability.WaitText());
  buyBtn->SetInteractable(availability.IsAvailableNow());
}

}  // namespace drask
