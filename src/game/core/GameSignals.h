// Signals for changes of what the player has and does. Code that makes a change calls its signal and knows
// no panel, label or tutorial lesson; listeners pass their object, and are removed with it.
#pragma once

#include "engine/object/World.h"
#include "engine/ui/Signal.h"
#include "game/core/Price.h"

namespace drask {

// The player's actions that quests count.
enum class QuestAction : uint8_t {
  WonDay,
  RanInfinity,                   // finished a run in the infinity mode
  ReachedCheckpointOrHighScore,  // in the infinity mode
  WonTownDay,                    // in battle or by a sweep
  ClearedDungeon,                // finished a run through a dungeon
  OpenedFloor,                   // of a dungeon, for the first time
  FinishedRaid,                  // won a battle of StageKind::Raid or StageKind::Event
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
  static GameSignals& Instance() { return *engine::World::Single<GameSignals>("GameSignals"); }

  engine::Signal<> balancesChanged;         // any currency, ticket or energy
  engine::Signal<Currency> currencyEarned;  // mithril, gems or mythic stones, to play their sound
  engine::Signal<int> energyDecreased;      // with the energy that the player had before
  engine::Signal<> dayToDefendChanged;
  engine::Signal<> experienceChanged;  // of the player
  engine::Signal<> playerLevelUp;
  engine::Signal<QuestAction, int> questActionDone;  // with the count, or the amount spent
  engine::Signal<> heroesChanged;                    // owned, levels, stars, cards, decks
  engine::Signal<> deployedHeroesChanged;  // which heroes or souls stand at the castle or fight in a party
  engine::Signal<> towersChanged;
  engine::Signal<> soulsChanged;
  engine::Signal<> itemsChanged;  // equipment, relics and stones: which are owned or worn, and their levels
  engine::Signal<> boxesChanged;
  // After a purchase, and at midnight: the store gives one free product a day.
  engine::Signal<> storeOffersChanged;
  engine::Signal<> questsOrDailyRewardChanged;  // progress, and what can be claimed
  engine::Signal<int> statLevelsChanged;        // bought or reset; with the PlayerStat::AffectedPart flags
  engine::Signal<int> upgradeNeedsBuilding;     // an upgrade was refused: the player lacks this building
  engine::Signal<> castleHpEmpty;
  engine::Signal<Ad> adChosen;  // the player wants to watch this advertisement
  engine::Signal<int> buildingPurchaseRequested;
  engine::Signal<> boxOpened;
  engine::Signal<> languageChanged;
  engine::Signal<const char*> errorMessage;  // for the player
  engine::Signal<> upgradesChanged;          // castle, troops, town, player level and stat points
  engine::Signal<> decksEmptied;             // all decks; the heroes' items were taken off, too
  engine::Signal<> signedIn;                 // to the games service
  engine::Signal<int> dayBegins, dayWon;     // with the day's number
  // The player took the reward for a day's first win, and watched no advertisement to double it.
  engine::Signal<> wonDayRewardTakenWithoutAd;
  engine::Signal<> lastEnemyDied;        // the battle's last enemy
  engine::Signal<> playerLeftBattle;     // won, lost or given up
  engine::Signal<> returnedAfterDefeat;  // back in the castle view after the castle's defense was lost
  // With the price, and how to tell the player.
  engine::Signal<const Price&, ShortageNotice> cannotPay;
};

}  // namespace drask
