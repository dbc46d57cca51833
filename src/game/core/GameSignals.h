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
  RanInfinity,     // finished a run in the infinity mode
  ReachedStage,    // a checkpoint or a new record in the infinity mode
  WonTownDay,      // in battle or with a sweep ticket; sent after the day has been counted as won
  ClearedDungeon,  // finished a run through a dungeon
  OpenedFloor,     // of a dungeon, for the first time
  FinishedRaid,    // a raid won, or an event whose time ran out
  SpentMithril,
  SpentGems,
  UpgradedItem,  // an item's level was raised at the smith
  FusedItem
};

// The advertisements that a player may choose to watch. AdMediationHelper.h tells what each one pays.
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

class GameSignals : public engine::Component {
 public:
  static GameSignals& Instance() { return *engine::World::Single<GameSignals>("News"); }

  // A signal that is named after a thing, such as `heroes`, tells that something about it has changed.
  engine::Signal<> balances;        // any currency, ticket or energy
  engine::Signal<Currency> income;  // earned currency, to play its sound
  engine::Signal<int> energySpent;  // with the energy that the player had before
  engine::Signal<> day;             // the next day to defend has changed
  engine::Signal<> experience;
  engine::Signal<> levelUp;         // of the player
  engine::Signal<Deed, int> deeds;  // with their count or amount
  engine::Signal<> heroes;          // owned, levels, stars, cards, decks
  engine::Signal<> team;            // the player's units on the field have changed
  engine::Signal<> towers;
  engine::Signal<> souls;
  engine::Signal<> items;  // equipment, relics and stones: which are owned or worn, and their levels
  engine::Signal<> boxes;
  engine::Signal<> storeGift;  // the player has chosen today's free gift, or may choose again after midnight
  engine::Signal<> quests;     // also when the daily reward can be claimed
  engine::Signal<int> statLevels;      // stat points were spent; with the AccountStat::AffectedPart flags
  engine::Signal<int> buildingNeeded;  // an upgrade was refused, because the player lacks this building
  engine::Signal<> castleHpEmpty;      // the battle is lost
  engine::Signal<Ad> adChosen;         // the player wants to watch this advertisement
  engine::Signal<int> buildingWanted;  // the player asks to buy this building
  engine::Signal<> boxOpened;
  engine::Signal<> language;                 // has been changed
  engine::Signal<const char*> errorMessage;  // for the player
  engine::Signal<> upgrades;                 // castle, troops, town, player level and stat points
  engine::Signal<> placementsReset;          // all decks have been emptied
  engine::Signal<> signedIn;                 // to the games service
  engine::Signal<int> dayBegins, dayWon;     // with the day's number
  // The player took the reward of a day's first win, and watched no advertisement to double it.
  engine::Signal<> rewardTaken;
  engine::Signal<> lastEnemyDied;  // the battle's last enemy
  engine::Signal<> battleLeft;     // won, lost or given up
  engine::Signal<> castleFell;     // the player has left a battle at the castle that was lost
  engine::Signal<const Price&, ShortageNotice> cannotPay;  // with the price, and how to tell the player
};

}  // namespace drask
