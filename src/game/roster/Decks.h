// The chosen decks. A deck tells which unit is in which slot. Decks 0 to 2 are for the castle, 3 to 5 for the
// dungeons, 6 to 8 for the town defense.
#pragma once

#include "engine/object/World.h"

namespace engine {
class Dropdown;
}  // namespace engine

namespace drask {

class Decks {
 public:
  static Decks& Instance() { return engine::World::Value<Decks>(); }

  int currentDeck = 0, dungeonDeckIdx = 3, tdDeckIdx = 6;
  engine::Ref<engine::Dropdown> deckDropDown;

  void SelectDeck();                    // shows the chosen castle deck in the drop-down
  void ChangeDropDownVal(int deckIdx);  // selects it in the drop-down, which calls ChangeDeck after a change
  void ChangeDeck(int deckIdx);         // the castle's deck; also spawns its units
  void ChangeDungeonDeck(int deckIdx);
  void ChangeTdDeck(int deckIdx);
  void ReadDecks();  // loads the stored choices
};

}  // namespace drask
