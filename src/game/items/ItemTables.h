// Every kind of equipment, relic and guardian stone: what its options (its bonuses) may be, how they grow
// with its level and what it looks like. The generators, the smith, the item panels and the drops all read
// these tables.
#pragma once

#include <array>
#include <span>

#include "game/core/ValueRecords.h"

namespace drask {

inline constexpr int kAnyHero = 999;  // an item's heroType when every hero can wear it
// Weapons and accessories whose itemClass is below this number are legacy items, which only older save
// records contain. Their itemClass is the type of the heroes who can wear them.
inline constexpr int kLegacyClassLimit = 100;
inline constexpr int kFirstRelic = 1000, kRelics = 25;
inline constexpr int kMythicRareness = 3;
inline constexpr int kOptionKinds = 22;

struct Range {  // both ends included
  int low = 0, high = 0;
};

// An option, and the range of its random value for each rareness: normal, unique, legendary, mythic.
struct OptionRoll {
  int option;
  std::array<Range, 4> values;
};

struct ItemKind {
  int itemClass;
  const OptionRoll& mainOption;
  OptionRoll secondOption;
  const char* picture;

  int Slot() const { return itemClass < 500 ? kWeaponSlot : kAccessorySlot; }
};

struct RelicKind {
  struct Option {
    int option;
    Range value;
  };
  int itemClass;
  int slot;
  int heroType;
  const char* picture;
  std::array<Option, 3> options;
};

struct StoneKind {
  int option;
  int (*value)(int grade);
  const char* picture;
};

// An option of the legacy items. If `low` is 0, the value is always `high`, a plain number. Otherwise it is a
// random percentage from `low` to `high`.
struct LegacyOption {
  int low, high;
  float perLevel;
  const char* picture;
};

std::span<const ItemKind> ItemKinds();  // in the order of their classes
std::span<const RelicKind> RelicKinds();
const ItemKind* FindItemKind(int itemClass);
const RelicKind* FindRelicKind(int itemClass);
const StoneKind& StoneKindOf(int kind);

// What the third option of a legendary or mythic item may be.
std::span<const int> ThirdOptions(int itemType, int itemClass);
Range ThirdOptionRange(int rareness, int option);  // for legendary and mythic

std::span<const LegacyOption> LegacyOptions(int itemType, int itemClass);  // empty for other classes
const char* LegacyItemPicture(int itemType, int itemClass);

// What one level adds to an option. `optionIndex` is 0 for the main option, else 1 or 2.
float ItemOptionTerm(int rareness, int option, int optionIndex);
int GetOptionUnit(int option);  // 1: its values are in percent; 0: they are plain numbers
const char* OptionPicture(int option);

// The heroes who can wear equipment of a class: 0 tankers, 1 archers, 2 mages, 999 all. -1 for the classes of
// relics and legacy items, and for unknown ones.
int HeroTypeOf(int itemClass);

// A random weapon class if `itemType` is kWeaponSlot, otherwise a random accessory class. All classes have
// the same chance.
int GetRandomItemClass(int itemType);

}  // namespace drask
