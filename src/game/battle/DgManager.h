// The dungeon tickets, three a day, and their labels on the dungeon's panel.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class DgManager : public engine::Component {
 public:
  static DgManager* Instance() { return engine::World::Single<DgManager>("DgPanel"); }

  static constexpr int kTicketsPerDay = 3;
  std::string ticketClaimDate;  // "yyyyMMdd" of the last refill

  // Sets the tickets to three once a day; unused ones are lost.
  void CheckTicketTime();

  const engine::Template* DgBoxPrefab = nullptr;  // the chest at the end of a crypt floor

  engine::Ref<engine::Label> NumBonusDgTicket,  // the golden tickets, for the crypt's bonus floors
      TicketText;                               // the day's tickets and the extra ones
  engine::Ref<engine::Label> TicketTimeText;    // time until the next tickets
  void UpdateTicketText();

  void OnCreate() override;
};

}  // namespace drask
