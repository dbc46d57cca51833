#include "game/roster/Decks.h"

#include "engine/storage/Log.h"
#include "engine/ui/Dropdown.h"
#include "game/battle/defenders/CombatPower.h"
#include "game/core/LocalPreferences.h"
#include "game/core/News.h"
#include "game/roster/CastleDeck.h"
#include "game/sound/SoundManager.h"

namespace drask {

using namespace engine;

namespace {

// The three decks of one kind, and the preference key under which the chosen one is stored.
struct DeckGroup {
  const char* key;
  int first;
  const char* warning;
};
constexpr int kGroupSize = 3;
constexpr DeckGroup kCastle{"CurrentDeck", 0, ""};
// "No such dungeon deck: ", "No such town deck: "
constexpr DeckGroup kDungeon{"DungeonDeckIdx", 3, "던전덱 idx가 잘못되었습니다: "};
constexpr DeckGroup kTown{"TdDeckIdx", 6, "타운덱 idx가 잘못되었습니다: "};

bool Holds(const DeckGroup& group, int deckIdx) {
  return deckIdx >= group.first && deckIdx < group.first + kGroupSize;
}

int ReadDeck(const DeckGroup& group) {
  const int deckIdx = LocalPreferences().GetInt(group.key, group.first);
  return Holds(group, deckIdx) ? deckIdx : group.first;
}

bool Choose(const DeckGroup& group, int& chosen, int deckIdx) {
  if (!Holds(group, deckIdx)) {
    Log("{}{}", group.warning, deckIdx);
    return false;
  }
  chosen = deckIdx;
  LocalPreferences().SetInt(group.key, deckIdx);
  return true;
}

void AnnounceParty() {
  News::Instance().heroes.Call();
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
  if (!Holds(kCastle, deckIdx)) return;
  ChangeDropDownVal(deckIdx);
  LocalPreferences().SetInt(kCastle.key, currentDeck);
  CastleDeck::Instance().ResetHeroes();
  CastleDeck::Instance().ResetTowers();
  News::Instance().team.Call();
  CombatPower::Instance().PostCalCombatPowFTroop();
  SoundManager::Instance()->SChangeDeck();
}

void Decks::ChangeDungeonDeck(int deckIdx) {
  if (Choose(kDungeon, dungeonDeckIdx, deckIdx)) AnnounceParty();
}

void Decks::ChangeTdDeck(int deckIdx) {
  if (Choose(kTown, tdDeckIdx, deckIdx)) AnnounceParty();
}

}  // namespace drask
