#include "game/roster/Parties.h"

#include "game/core/Formations.h"
#include "game/core/Roster.h"
#include "game/roster/Arrangement.h"
#include "game/roster/Decks.h"
#include "game/roster/SideParties.h"

namespace drask {

namespace {

// These two heroes can't join a dungeon party, because of their skills.
bool IsExcludedFromDungeons(const HeroData& hero) { return hero.heroIdx == 31 || hero.heroIdx == 56; }

}  // namespace

UnitStats Party::StatsOf(int heroIdx) const {
  return SideParties::Instance().StatsInSlot(heroIdx, deck(), selectedSlot());
}

bool Party::HasRoom() const {
  int usedSlots = 0;
  bool hasCandidate = false;
  for (const HeroData& hero : Roster::Instance().heroDatas)
    if (hero.placedIdx[deck()] != -1) ++usedSlots;
    else hasCandidate |= isInSelectionList(hero) && !isLocked(hero);
  return hasCandidate && usedSlots < slotCount;
}

const Party kCastleParty{
    .deck = [] { return Decks::Instance().currentDeck; },
    .selectedSlot = [] { return Arrangement::Instance().HeroPositionNum; },
    .placeHero = [](int heroIdx) { Arrangement::Instance().UpdateHeroPlacement(heroIdx); },
    .removeHero = [](int) { Arrangement::Instance().UnarrangeHero(); }};

const Party kDungeonParty{
    .deck = [] { return Decks::Instance().dungeonDeckIdx; },
    .selectedSlot = [] { return SideParties::Instance().SelectedDungeonEntryIdx; },
    .placeHero = [](int heroIdx) { SideParties::Instance().ArrangeDungeonHero(heroIdx); },
    .removeHero = [](int heroIdx) { SideParties::Instance().UnarrangeDungeonHero(heroIdx); },
    .slotCount = kDungeonSlots,
    .firstDeck = 3,
    .chooseSlot = [](int slot) { SideParties::Instance().SelectedDungeonEntryIdx = slot; },
    .changeDeck = [](int deckIdx) { Decks::Instance().ChangeDungeonDeck(deckIdx); },
    .isInSelectionList = [](const HeroData& hero) { return hero.isHave; },
    .isLocked = IsExcludedFromDungeons};

// Only heroes of the lowest rareness can defend the town.
const Party kTownParty{
    .deck = [] { return Decks::Instance().tdDeckIdx; },
    .selectedSlot = [] { return SideParties::Instance().SelectedTdEntryIdx; },
    .placeHero = [](int heroIdx) { SideParties::Instance().ArrangeTdHero(heroIdx); },
    .removeHero = [](int heroIdx) { SideParties::Instance().UnarrangeTdHero(heroIdx); },
    .slotCount = kTownSlots,
    .firstDeck = 6,
    .chooseSlot = [](int slot) { SideParties::Instance().SelectedTdEntryIdx = slot; },
    .changeDeck = [](int deckIdx) { Decks::Instance().ChangeTdDeck(deckIdx); },
    .isInSelectionList = [](const HeroData& hero) { return hero.isHave && hero.rareness == 0; },
    .isLocked = [](const HeroData&) { return false; }};

}  // namespace drask
