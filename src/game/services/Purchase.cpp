#include "game/services/Purchase.h"

#include "engine/object/World.h"
#include "engine/services/Services.h"
#include "game/core/SaveGame.h"
#include "game/text/Lang.h"

namespace drask {
namespace {

const engine::Store& TheStore() { return engine::World::Current().services->store; }

}  // namespace

void Purchase(Product product) {
  TheStore().Buy(Lang::Get().AskPurchaseItem(product.name, StorePrice()), [grant = std::move(product.grant)] {
    grant();
    SaveGame();
  });
}

const std::string& StorePrice() { return TheStore().priceText; }

}  // namespace drask
