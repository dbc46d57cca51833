#include "game/roster/Decks.h"

#include "engine/storage/Log.h"
#include "engine/ui/Dropdown.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/core/GameSignals.h"
#include "game/core/LocalPreferences.h"
#include "game/roster/CastleDeck.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

// The three decks of one kind, and the preference key under which the chosen one is stored.
struct DeckGroup {
  const char* key;
  int firstDeck;
  const char* warning;
};
constexpr int kGroupSize = 3;
constexpr DeckGroup kCastle{"CurrentDeck", 0, ""};
// The warnings mean "No such dungeon deck: " and "No such town deck: ".
constexpr DeckGroup kDungeon{"DungeonDeckIdx", 3, "던전덱 idx가 잘못되었습니다: "};
constexpr DeckGroup kTown{"TdDeckIdx", 6, "타운덱 idx가 잘못되었습니다: "};

bool Contains(const DeckGroup& group, int deckIdx) {
  return deckIdx >= group.firstDeck && deckIdx < group.firstDeck + kGroupSize;
}

int ReadDeck(const DeckGroup& group) {
  const int deckIdx = LocalPreferences().GetInt(group.key, group.firstDeck);
  return Contains(group, deckIdx) ? deckIdx : group.firstDeck;
}

bool Choose(const DeckGroup& group, int& chosenDeck, int deckIdx) {
  if (!Contains(group, deckIdx)) {
    Log("{}{}", group.warning, deckIdx);
    return false;
  }
  chosenDeck = deckIdx;
  LocalPreferences().SetInt(group.key, deckIdx);
  return true;
}

void AnnounceDeckChange() {
  GameSignals::Instance().heroesChanged.Call();
  SoundManager::Instance()->SChangeDeck();
}

}  // namespace

void Decks::ReadDecks() {
  currentDeck = ReadDeck(kCastle);
  dungeonDeckIdx = ReadDeck(kDungeon);
  tdDeckIdx = ReadDeck(kTown);
}

void Decks::SelectDeck() {
  if (deckDropDown) deckDropDown->SetValue(currentDeck);
}

void Decks::ChangeDropDownVal(int deckIdx) {
  currentDeck = deckIdx;
  SelectDeck();
}

void Decks::ChangeDeck(int deckIdx) {
  if (!Contains(kCastle, deckIdx)) return;
  ChangeDropDownVal(deckIdx);
  LocalPreferences().SetInt(kCastle.key, currentDeck);
  CastleDeck::Instance().ResetHeroes();
  CastleDeck::Instance().ResetTowers();
  GameSignals::Instance().deployedHeroesChanged.Call();
  CombatPower::Instance().PostCalCombatPowFTroop();
  SoundManager::Instance()->SChangeDeck();
}

void Decks::ChangeDungeonDeck(int deckIdx) {
  if (Choose(kDungeon, dungeonDeckIdx, deckIdx)) AnnounceDeckChange();
}

void Decks::ChangeTdDeck(int deckIdx) {
  if (Choose(kTown, tdDeckIdx, deckIdx)) AnnounceDeckChange();
}

}  // namespace drask
