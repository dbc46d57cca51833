// The three parties that the player fills with heroes: the castle's deck, the dungeon's party and the town's.
// The panels with a hero's details and items serve all three.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/stats/UnitStats.h"

namespace drask {

struct Party {
  int (*deck)();          // the index of the deck in use
  int (*selectedSlot)();  // the index of the slot that is being filled
  void (*placeHero)(int heroIdx);
  void (*removeHero)(int heroIdx);

  // Only for parties with a PartyPanel: the castle's deck is filled in DeckPanel.
  int slotCount = 0, firstDeck = 0;  // firstDeck: the index of the first of the party's three decks
  void (*chooseSlot)(int slot) = nullptr;
  void (*changeDeck)(int deckIdx) = nullptr;
  bool (*isInSelectionList)(const HeroData& hero) = nullptr;  // shown in the list of heroes to choose from
  bool (*isLocked)(const HeroData& hero) = nullptr;           // listed, but locked

  // Whether the hero is in the slot that is being filled.
  bool IsInSelectedSlot(const HeroData& hero) const { return hero.placedIdx[deck()] == selectedSlot(); }
  UnitStats StatsOf(int heroIdx) const;  // the hero's stats in a battle, if he stood in that slot
  bool HasRoom() const;                  // a slot is free, and an owned hero could fill it
};

extern const Party kCastleParty, kDungeonParty, kTownParty;

}  // namespace drask
