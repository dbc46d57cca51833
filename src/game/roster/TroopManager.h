// The player's heroes and towers, their decks, and everyone who stands on the field for the castle.
#pragma once

#include "engine/object/World.h"
#include "game/core/ValueRecords.h"

namespace drask {

class TroopManager : public engine::Component {
 public:
  static TroopManager* Instance() { return engine::World::Single<TroopManager>("TroopManager"); }

  SharedList<HeroData> heroDatas;    // every hero kind, owned or not, at the position of its heroIdx
  SharedList<TowerData> towerDatas;  // every tower kind, likewise

  // Parents of the units on the field.
  engine::Ref<engine::Object> HeroContainer, TowerContainer, TroopContainer, CastleTroopContainer,
      TownGuardContainer, EvacuationContainer;

  int frontTroopCase = 0;  // 0 the home field, 1 the away field
  int FormType = 0;        // the chosen formation
  int checkedPlaceIdx = 0;
  int typeArrow = 0;       // the archers' arrow tier

  bool isGetSoul1 = false, isGetSoul2 = false, isGetSoul3 = false, isGetSoul4 = false;
  std::array<bool, 3> isGetSSoul{};
  bool isGetSImpling = false;
  int NumSevenNormal = 0, NumSevenUnique = 0, NumSevenLegendary = 0, NumSevenMythic = 0;
};

}  // namespace drask
