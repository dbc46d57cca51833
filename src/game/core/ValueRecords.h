// The entries of the save record's lists: one for each hero kind, tower kind, item and town building. An
// entry is copied by value, but its SharedLists are shared between the copies; to change a plain value, write
// into the list's own entry.
#pragma once

#include "game/core/SharedList.h"

namespace drask {

constexpr int kDecks = 9;  // three for the castle, then three for dungeons, then three for town defense
constexpr int kTowerKinds = 11;
constexpr int kTownBuildings = 10;
constexpr int kStoneKinds = 6, kStoneGrades = 7;
constexpr int kRelicRareness = 4;  // ItemData::rareness of every relic; other equipment has 0 to 3

// The slot in which a hero wears an item.
enum ItemSlot { kWeaponSlot, kAccessorySlot, kStoneSlot };

struct HeroData {
  int heroIdx = 0;   // the hero kind; equals the entry's position in its list
  int heroType = 0;  // 0 tanker, 1 archer, 2 mage
  bool isHave = false;
  int level = 1;
  int star = 1;                       // 1 to 7
  int rareness = 0;                   // 0 normal, 1 unique, 2 legendary, 3 mythic
  SharedList<int> items{-1, -1, -1};  // itemIdx of his weapon, accessory and guardian stone; -1: none
  SharedList<int> skills;             // one or two rows of the skill table
  SharedList<int> placedIdx{-1, -1, -1, -1, -1, -1, -1, -1, -1};  // the hero's slot in each deck, or -1
  int amountCard = 0;  // cards of this hero, spent to summon him and to raise his stars
  int mode = 0;        // saved, but without effect

  bool operator==(const HeroData&) const = default;
};

struct TowerData {
  int towerIdx = 0;  // the tower kind; equals the entry's position in its list
  bool isHave = false;
  int mithrilPrice = 0, gemPrice = 0;  // one of them is 0
  int level = 1;
  // The tower's slot in each of the three castle decks, or -1. The fourth entry is unused.
  SharedList<int> placedIdx{-1, -1, -1, -1};
  int mode = 0;  // 1 shoots at bosses first

  bool operator==(const TowerData&) const = default;
};

// An item, a relic or a guardian stone. Entries of the option lists with the same index belong together.
struct ItemData {
  int itemType = 0;   // the hero's slot: 0 weapon, 1 accessory, 2 guardian stone
  int itemClass = 0;  // the kind of item: see ItemTables.h
  int itemIdx = 0;    // the item's number, unique in its list
  bool isNew = false;
  int heroType = 999;  // of the heroes who can wear it; 999 for all
  int imageIdx = 0;
  int itemLevel = 1;
  bool isHave = false;
  int heroIdx = -1;  // the hero who wears it; -1 for none
  int rareness = 0;
  SharedList<int> optionTypes{-1, -1, -1};  // -1 for no option
  SharedList<float> optionValues{0, 0, 0};
  SharedList<float> optionBonusValues{0, 0, 0};  // added to optionValues; they grow with itemLevel
  SharedList<int> optionUnits{0, 0, 0};          // of the values: 0 plain numbers, 1 percent

  bool operator==(const ItemData&) const = default;
};

struct BuildingData {
  int buildingIdx = 0;  // equals the entry's position in its list
  bool isHave = false;
  int level = 1;
  int cost = 0;  // in mithril; also the base of its upgrade prices

  bool operator==(const BuildingData&) const = default;
};

}  // namespace drask
