#include "game/roster/Parties.h"

#include "game/battle/defenders/HeroInfo.h"
#include "game/battle/units/StatController.h"
#include "game/core/Formations.h"
#include "game/roster/Decks.h"
#include "game/roster/TroopManager.h"

namespace drask {

namespace {

bool IsHero(const FieldUnits::Unit& unit, int heroIdx) {
  const auto* info = unit ? unit->Get<HeroInfo>() : nullptr;
  return info && info->m_heroIdx == heroIdx;
}

// The hero on the place itself, else the one who is tried there.
UnitStats StatsAtTheCastle(int heroIdx) {
  const TroopManager& troops = Troops();
  for (const auto& unit : {troops.heroTroop[troops.HeroPositionNum], troops.TempHeroTroop}) {
    if (!IsHero(unit, heroIdx)) continue;
    auto* stat = unit->Get<StatController>();
    stat->statControllerUpdate();
    return *stat;
  }
  return Troops().StatCopy(heroIdx);
}

// Their gifts would spoil a dungeon.
bool IsBarredFromDungeons(const HeroData& hero) { return hero.heroIdx == 31 || hero.heroIdx == 56; }

UnitStats StatsOfACopy(int heroIdx) { return Troops().StatCopy(heroIdx); }

}  // namespace

const Party kCastleParty{.deck = [] { return Decks::Instance().currentDeck; },
                         .entry = [] { return Troops().HeroPositionNum; },
                         .arrange = [](int heroIdx) { Troops().UpdateHeroPlacement(heroIdx); },
                         .release = [](int) { Troops().UnarrangeHero(); },
                         .stats = StatsAtTheCastle};

const Party kDungeonParty{.deck = [] { return Decks::Instance().dungeonDeckIdx; },
                          .entry = [] { return Troops().SelectedDungeonEntryIdx; },
                          .arrange = [](int heroIdx) { Troops().ArrangeDungeonHero(heroIdx); },
                          .release = [](int heroIdx) { Troops().UnarrangeDungeonHero(heroIdx); },
                          .stats = StatsOfACopy,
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
                       .stats = StatsOfACopy,
                       .places = kTownSlots,
                       .firstDeck = 6,
                       .choosePlace = [](int entry) { Troops().SelectedTdEntryIdx = entry; },
                       .changeDeck = [](int deckIdx) { Decks::Instance().ChangeTdDeck(deckIdx); },
                       .lists = [](const HeroData& hero) { return hero.isHave && hero.rareness == 0; },
                       .bars = [](const HeroData&) { return false; }};

}  // namespace drask
