// Signals for every change of what the player has and does. Code that makes a change calls its signal and
// knows no panel, label or lesson; listeners pass their object, and are removed with it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/Price.h"

namespace drask {

// What the quests count.
enum class Deed : uint8_t {
  WonDay,
  RanInfinity,
  ReachedStage,    // farther than ever in the infinity mode
  WonTownDay,      // or swept; told once the day counts as won
  ClearedDungeon,  // a run, to its end
  OpenedFloor,     // of a dungeon, for the first time
  HuntedRaid,      // a raid won, or an event whose time ran out
  SpentMithril,
  SpentGems,
  RaisedItem,
  FusedItem
};

// The advertisements that a player may choose to watch.
enum class Ad : uint8_t {
  Offline,
  Victory,
  Victory2,
  Gameover,
  Luckybox,
  Energy,
  Infinity,
  Dungeon,
  TdRewarded,
  TdSweep,
  Damage,
  Mithril,
  Seige,
  RandomGem,
  Count
};

class News : public engine::Component {
 public:
  static News& Instance() { return *engine::World::Single<News>("News"); }

  engine::Signal<> balances;        // any currency, ticket or energy
  engine::Signal<Currency> income;  // worth a sound
  engine::Signal<int> energySpent;  // how much there was before
  engine::Signal<> day;             // another one is to be defended next
  engine::Signal<> experience;
  engine::Signal<> levelUp;         // the player's own
  engine::Signal<Deed, int> deeds;  // and how often, or how much
  engine::Signal<> heroes;          // owned, levels, stars, cards, decks
  engine::Signal<> team;            // who stands on the field for the castle
  engine::Signal<> towers;
  engine::Signal<> souls;
  engine::Signal<> items;  // equipment, relics and stones: owned, worn, grown
  engine::Signal<> boxes;
  engine::Signal<> gift;  // of the day: the player has chosen his, or midnight brings new ones
  engine::Signal<> quests;
  engine::Signal<int> statLevels;      // bought with stat points: AccountStat::Reach
  engine::Signal<int> buildingNeeded;  // for an upgrade
  engine::Signal<> wallsBroken;        // the castle has no hit point left
  engine::Signal<Ad> adChosen;         // to be watched, for what it promises
  engine::Signal<int> buildingWanted;  // the player would buy it
  engine::Signal<> boxOpened;
  engine::Signal<> language;                      // the player reads another one
  engine::Signal<const char*> trouble;            // that the player must hear of
  engine::Signal<> upgrades;                      // castle, troops, town, player level and stat points
  engine::Signal<> placementsReset;               // every deck is empty
  engine::Signal<> signedIn;                      // to the games service
  engine::Signal<int> dayBegins, dayWon;          // the day that is played
  engine::Signal<> rewardTaken;                   // a new day's, without an advertisement
  engine::Signal<> lastEnemyFell;                 // of a battle: nobody else comes
  engine::Signal<> battleLeft;                    // won, lost or given up
  engine::Signal<> castleFell;                    // and stands again
  engine::Signal<const Price&, Missing> missing;  // somebody cannot pay
};

}  // namespace drask
