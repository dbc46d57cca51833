#include "game/roster/Parties.h"

#include "game/core/Formations.h"
#include "game/roster/Decks.h"
#include "game/roster/TroopManager.h"

namespace drask {

namespace {

// Their gifts would spoil a dungeon.
bool IsBarredFromDungeons(const HeroData& hero) { return hero.heroIdx == 31 || hero.heroIdx == 56; }

}  // namespace

UnitStats Party::StatsOf(int heroIdx) const { return Troops().StatCopy(heroIdx, deck(), entry()); }

bool Party::HasRoom() const {
  int taken = 0;
  bool isAnyoneLeft = false;
  for (const HeroData& hero : Troops().heroDatas)
    if (hero.placedIdx[deck()] != -1) ++taken;
    else isAnyoneLeft |= lists(hero) && !bars(hero);
  return isAnyoneLeft && taken < places;
}

const Party kCastleParty{.deck = [] { return Decks::Instance().currentDeck; },
                         .entry = [] { return Troops().HeroPositionNum; },
                         .arrange = [](int heroIdx) { Troops().UpdateHeroPlacement(heroIdx); },
                         .release = [](int) { Troops().UnarrangeHero(); }};

const Party kDungeonParty{.deck = [] { return Decks::Instance().dungeonDeckIdx; },
                          .entry = [] { return Troops().SelectedDungeonEntryIdx; },
                          .arrange = [](int heroIdx) { Troops().ArrangeDungeonHero(heroIdx); },
                          .release = [](int heroIdx) { Troops().UnarrangeDungeonHero(heroIdx); },
                          .places = kDungeonSlots,
                          .firstDeck = 3,
                          .choosePlace = [](int entry) { Troops().SelectedDungeonEntryIdx = entry; },
                          .changeDeck = [](int deckIdx) { Decks::Instance().ChangeDungeonDeck(deckIdx); },
                          .lists = [](const HeroData& hero) { return hero.isHave; },
                          .bars = IsBarredFromDungeons};

const Party kTownParty{.deck = [] { return Decks::Instance().tdDeckIdx; },
                       .entry = [] { return Troops().SelectedTdEntryIdx; },
                       .arrange = [](int heroIdx) { Troops().ArrangeTdHero(heroIdx); },
                       .release = [](int heroIdx) { Troops().UnarrangeTdHero(heroIdx); },
                       .places = kTownSlots,
                       .firstDeck = 6,
                       .choosePlace = [](int entry) { Troops().SelectedTdEntryIdx = entry; },
                       .changeDeck = [](int deckIdx) { Decks::Instance().ChangeTdDeck(deckIdx); },
                       .lists = [](const HeroData& hero) { return hero.isHave && hero.rareness == 0; },
                       .bars = [](const HeroData&) { return false; }};

}  // namespace drask
