// The player's unopened boxes of hero cards and items. A box is opened in one step: it leaves the stock, its
// cards and items are the player's, and the game is saved. Only then do panels show the contents.
#pragma once

#include "engine/object/World.h"
#include "game/boxes/BoxContents.h"
#include "game/core/BoxStock.h"

namespace drask {

struct OpenedBox {
  std::vector<HeroPick> heroes;
  std::vector<ItemData> items;
};

class BoxManager : public engine::Component, public BoxStock {
 public:
  static BoxManager* Instance() { return engine::World::Single<BoxManager>("BoxManager"); }

  bool isOpening = false;  // the panel shows how a box is opened, or what was in it
  bool canClaimLuckybox = false;

  // State of the market's offer of one legendary hero's cards; see CardOffer.
  int purchaseStep = 0, candidateHeroIdx1 = 0, candidateHeroIdx2 = 0, RandomTypeDirect = 0;
  bool isStartDirectHeroPurchase = false;

  int NumOf(int kind) const;
  void GetBox(int kind, int boxes);  // adds unopened boxes to the stock
  // Opens the boxes. Returns an empty list and changes nothing if the player has too few boxes, or if no hero
  // is left whose cards a box could contain.
  std::vector<OpenedBox> OpenBoxes(int kind, int boxes);
  bool HasPossibleContents(int kind) const;  // false if no hero is left whose cards such a box could contain
  // The same, but shows a message if it is false: the box can be neither opened nor bought now.
  bool CheckPossibleContents(int kind) const;

  // Whether the boxes' button shows a red dot: only unique and legendary boxes of hero cards cause one.
  bool HasBoxAlert() const { return numUniqueBox > 0 || numLegendBox > 0; }
};

}  // namespace drask
