// The four dungeons: how deep each is open, the floor chosen in it, and the tickets of the day.
#pragma once

#include "engine/object/World.h"
#include "game/battle/DungeonMaps.h"

namespace engine {
class Label;
}  // namespace engine

namespace drask {

class DgManager : public engine::Component, public DungeonMaps {
 public:
  static DgManager* Instance() { return engine::World::Single<DgManager>("DgPanel"); }

  std::string ticketClaimDate;  // "yyyyMMdd" of the last refill
  int clearedDg = 0, clearedDg2 = 0, clearedDgInfi = 0, clearedDgCommander = 0;  // highest open floors
  static constexpr int kDungeons = 4;
  int dgStage = 0;                                            // the dungeon in play, 0 to 3
  int dgFloor = 0, dgFloor2 = 0, dgFloor3 = 0, dgFloor4 = 0;  // the floor chosen in each

  int FloorOf(int dungeon) const { return std::array{dgFloor, dgFloor2, dgFloor3, dgFloor4}[dungeon]; }

  engine::Ref<engine::Label> NumBonusDgTicket, TicketText;
  void UpdateTicketText();
  bool UseTicket(int value);  // enters the floor that is chosen

  void OnCreate() override;
};

}  // namespace drask
