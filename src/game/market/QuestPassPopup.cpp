#include "game/market/QuestPassPopup.h"

#include "game/core/GameSignals.h"
#include "game/market/Wares.h"
#include "game/sound/SoundManager.h"

namespace drask {

void QuestPassPopup::OnCreate() {
  Panel::OnCreate();
  Follow(GameSignals::Instance().storeGift);
  buyBtn->Bind([this] {
    SoundManager::Instance()->SPlayUI();
    Close();
    BuyProduct(ProductId::QuestPass);
  });
}

void QuestPassPopup::Refresh() {
  const GiftLimit giftLimit = GiftLimitOf(ProductOf(ProductId::QuestPass));
  QuestPassItemPrice2->SetText(giftLimit.IsGiftAvailable() ? StorePrice() : giftLimit.WaitText());
  buyBtn->SetInteractable(giftLimit.IsGiftAvailable());
}

}  // namespace drask
