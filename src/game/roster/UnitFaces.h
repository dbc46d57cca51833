// How heroes, towers and souls look on the cards of the decks, the parties and the bag.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/ui/CardList.h"

namespace drask {

CardFace CardFaceOf(const HeroData& hero);
CardFace CardFaceOf(const TowerData& tower);
CardFace CardFaceOfSoul(int soul);
CardFace CardFaceOfFreeSlot(bool isPulsing);  // a slot pulses if the player should fill it next
engine::Picture PictureOfSoul(int soul);      // a super soul has a different picture

const char* PictureOfHeroType(int heroType);  // tanker, archer, mage

}  // namespace drask
