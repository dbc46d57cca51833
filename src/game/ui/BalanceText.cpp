#include "game/ui/BalanceText.h"

#include "engine/ui/Label.h"
#include "game/core/GameSignals.h"
#include "game/core/NumberFormats.h"
#include "game/core/Wallet.h"

namespace drask {

void BalanceText::OnCreate() {
  GameSignals::Instance().balancesChanged.Add(object, [this] { ShowBalance(); });
}

void BalanceText::ShowBalance() {
  if (!object->IsActive()) return;
  const Wallet& wallet = Wallet::Instance();
  const float amount = currency_ == Currency::Mithril ? wallet.mithril : static_cast<float>(wallet.gem);
  object->Get<engine::Label>()->SetText(NumberFormats::DisplayMithrilFormat(amount));
}

}  // namespace drask
