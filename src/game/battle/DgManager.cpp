#include "game/battle/DgManager.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/ShowText.h"
#include "game/core/Wallet.h"

namespace drask {

void DgManager::OnCreate() {
  GameSignals::Instance().balancesChanged.Add(object, [this] { UpdateTicketText(); });
}

void DgManager::CheckTicketTime() {
  const std::tm now = engine::World::Current().clock.LocalTime();
  const std::string today = fmt::format("{:04}{:02}{:02}", now.tm_year + 1900, now.tm_mon + 1, now.tm_mday);
  if (today != std::exchange(ticketClaimDate, today)) Wallet::Instance().SetTicket(kTicketsPerDay);
  UpdateTicketText();
}

void DgManager::UpdateTicketText() {
  const Wallet& wallet = Wallet::Instance();
  const int tickets = wallet.dungeonTicket, extra = wallet.dungeonTicketExtra;
  ShowText(NumBonusDgTicket, std::to_string(wallet.bonusDungeonTicket));
  ShowText(TicketText, extra > 0 ? fmt::format("{}<color=#76FF00> + {}</color>", tickets, extra)
                                 : fmt::format("{} / {}", tickets, kTicketsPerDay));
  engine::Show(TicketTimeText, tickets == 0);
  const std::tm now = engine::World::Current().clock.LocalTime();
  const int minutes = 24 * 60 - (now.tm_hour * 60 + now.tm_min);
  ShowText(TicketTimeText, fmt::format("{}h {}m", minutes / 60, minutes % 60));
}

}  // namespace drask
