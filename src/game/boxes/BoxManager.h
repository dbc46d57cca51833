// The player's unopened boxes of hero cards and items, and the market's offer of a certain hero's cards.
#pragma once

#include "engine/object/World.h"

namespace drask {

class BoxManager : public engine::Component {
 public:
  static BoxManager* Instance() { return engine::World::Single<BoxManager>("BoxManager"); }

  int numNormalBox = 0, numUniqueBox = 0, numLegendBox = 0;
  int numWeaponBox = 0, numLweaponBox = 0;  // item boxes
  bool isOpening = false;
  bool canClaimLuckybox = false;

  int purchaseStep = 0, candidateHeroIdx1 = 0, candidateHeroIdx2 = 0, RandomTypeDirect = 0;
  bool isStartDirectHeroPurchase = false;

  engine::Ref<engine::Object> BoxAlert;  // the badge on the box button
  void AlertBoxOpenChecker();
};

}  // namespace drask
