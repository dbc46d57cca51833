// What has happened to the player's things, told to whoever shows or counts them. The one who changes a thing
// calls its signal and knows no panel, label or lesson; listeners pass their object, so that they fall silent
// with it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/Price.h"

namespace drask {

class News : public engine::Component {
 public:
  static News& Instance() { return *engine::World::Single<News>("News"); }

  engine::Signal<> balances;  // any currency, ticket or energy
  engine::Signal<> heroes;    // owned, levels, stars, cards, decks
  engine::Signal<> towers;
  engine::Signal<> souls;
  engine::Signal<> items;  // equipment, relics and stones: owned, worn, grown
  engine::Signal<> boxes;
  engine::Signal<> quests;
  engine::Signal<> upgrades;                      // castle, troops, town, player level and stat points
  engine::Signal<> placementsReset;               // every deck is empty
  engine::Signal<> signedIn;                      // to the games service
  engine::Signal<int> dayBegins, dayWon;          // the day that is played
  engine::Signal<> rewardTaken;                   // a won day's, without an advertisement
  engine::Signal<> battleLeft;                    // won, lost or given up
  engine::Signal<> castleFell;                    // and stands again
  engine::Signal<const Price&, Missing> missing;  // somebody cannot pay
};

}  // namespace drask
