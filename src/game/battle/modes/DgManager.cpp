#include "game/battle/modes/DgManager.h"

#include "game/core/GameManager.h"
#include "game/core/ShowText.h"

namespace drask {

void DgManager::UpdateTicketText() {
  const GameManager* game = GameManager::Instance();
  std::string text = std::to_string(game->dungeonTicket);
  if (game->dungeonTicketExtra > 0)
    text += fmt::format("<color=#76FF00> + {}</color>", game->dungeonTicketExtra);
  if (game->dungeonTicket == 0) {
    const std::tm now = engine::World::Current().clock.LocalTime();
    const int minutes = 24 * 60 - (now.tm_hour * 60 + now.tm_min);
    text += fmt::format(" {}h {}m", minutes / 60, minutes % 60);
  }
  ShowText(TicketText, text);
}

}  // namespace drask
