/*
 * Writes the ticket label: the regular tickets, any extra ones in colour, and the time left until
 * local midnight when the regular ones are used up.
 */
#include "game/battle/modes/DgManager.h"

#include "game/core/ShowText.h"
#include "game/core/Wallet.h"

namespace drask {

void DgManager::UpdateTicketText() {
  Wallet& wallet = Wallet::Instance();
  std::string text = std::to_string(wallet.dungeonTicket);
  if (wallet.dungeonTicketExtra > 0)
    text += fmt::format("<color=#76FF00> + {}</color>", wallet.dungeonTicketExtra);
  if (wallet.dungeonTicket == 0) {
    const std::tm now = engine::World::Current().clock.LocalTime();
    // At 21:15 this is 1440 - 1275 = 165, shown as 2h 45m.
    const int minutes = 24 * 60 - (now.tm_hour * 60 + now.tm_min);
    text += fmt::format(" {}h {}m", minutes / 60, minutes % 60);
  }
  ShowText(TicketText, text);
}

}  // namespace drask
