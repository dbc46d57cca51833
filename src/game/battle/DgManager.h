// The dungeons' tickets: three a day, and how the sheet shows them.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class DgManager : public engine::Component {
 public:
  static DgManager* Instance() { return engine::World::Single<DgManager>("DgPanel"); }

  static constexpr int kTicketsADay = 3;
  std::string ticketClaimDate;  // "yyyyMMdd" of the last refill

  // Hands out the day's tickets, once a day; those of the day before are gone.
  void CheckTicketTime();

  const engine::Template* DgBoxPrefab = nullptr;  // the chest at a floor's end

  engine::Ref<engine::Label> NumBonusDgTicket, TicketText;
  engine::Ref<engine::Label> TicketTimeText;  // until the next ones
  void UpdateTicketText();

  void OnCreate() override;
};

}  // namespace drask
