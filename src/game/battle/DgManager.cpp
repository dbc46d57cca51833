#include "game/battle/DgManager.h"

#include "game/core/News.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"

namespace drask {

void DgManager::OnCreate() {
  News::Instance().balances.Add(
      object, [this] { ShowText(NumBonusDgTicket, std::to_string(Wallet::Instance().bonusDungeonTicket)); });
}

bool DgManager::UseTicket(int value) {
  Wallet& wallet = Wallet::Instance();
  if (dgStage >= 0 && dgStage < kDungeons) wallet.checkDgFloor = FloorOf(dgStage);
  if (!wallet.UseTicket(value)) return false;
  UpdateTicketText();
  return true;
}

void DgManager::UpdateTicketText() {
  Wallet& wallet = Wallet::Instance();
  std::string text = std::to_string(wallet.dungeonTicket);
  if (wallet.dungeonTicketExtra > 0)
    text += fmt::format("<color=#76FF00> + {}</color>", wallet.dungeonTicketExtra);
  if (wallet.dungeonTicket == 0) {
    const std::tm now = engine::World::Current().clock.LocalTime();
    const int minutes = 24 * 60 - (now.tm_hour * 60 + now.tm_min);
    text += fmt::format(" {}h {}m", minutes / 60, minutes % 60);
  }
  ShowText(TicketText, text);
}

}  // namespace drask
