// Texts, colours and pictures of items and stones, for every panel that shows them.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/items/Reward.h"
#include "game/ui/CardList.h"

namespace drask {

std::string NameOf(const ItemData& item);
std::string DescriptionOf(const ItemData& item);
std::string GetRareness(int rareness);  // empty for an unknown one
std::string GetClass(int heroType);     // 999: for all classes
std::string GetStoneGrade(int grade);   // "D" to "SSS"

std::string StoneOptionTitle(int kind);             // the stat that stones of this kind raise
std::string StoneOptionValue(int kind, int grade);  // how much they raise it: "10%"

engine::Colour RareColor(int rareness);
engine::Colour StoneRareColor(int grade);
engine::Colour ClassColor(int heroType);
engine::Colour StoneColour(int kind);

// The texts of one item option; empty if the item has none at this index.
struct OptionText {
  engine::Picture picture;
  std::string name;
  std::string value;       // "12.5(+2.5)%": the sum, and in brackets the part of it that levels add
  std::string shortValue;  // the sum alone: "12.5%"
};
OptionText OptionOf(const ItemData& item, int optionIndex);

// Only for legacy items, which only older save records contain.
engine::Picture GetOptionOldIcon(int itemType, int itemClass, int optionType);
std::string GetOptionName(int itemType, int itemClass, int optionType);

// The texts of OptionText::value and shortValue; empty if the option's value is -1.
std::string GetOptionDetail(float optionValue, float bonusValue, int optionUnit);
std::string GetOptionDetailShort(float optionValue, float bonusValue, int optionUnit);

// An item's card: the picture shows its kind, the frame its rareness, the badge the hero class that can wear
// it, and the text at the bottom shows the item's level or grade.
CardFace CardFaceOf(const ItemData& item);
CardFace CardFaceOfKind(int itemClass, int rareness);  // itemClass: the kind of item, not the hero class
CardFace CardFaceOfStone(int kind, int grade);
CardFace CardFaceOf(const Reward& reward);
CardFace CardFaceWithAmount(const Reward& reward);  // with the reward's amount
std::string AmountOf(const Reward& reward);         // "550", "3 days"

}  // namespace drask
