#include "game/roster/DeckButton.h"

#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/items/BagPanel.h"  // upwards: knows what a hero could wear
#include "game/roster/CastleDeck.h"

namespace drask {

namespace {

bool HasItemForDeck() {
  const CastleDeck& deck = CastleDeck::Instance();
  // Item type 0 is a weapon, 1 an accessory.
  return std::ranges::any_of(Roster::Instance().heroDatas.Items(), [&](const HeroData& hero) {
    return hero.isHave && deck.IsInDeck(hero) &&
           (BagPanel::CanFillItemSlot(hero.heroIdx, 0) || BagPanel::CanFillItemSlot(hero.heroIdx, 1));
  });
}

}  // namespace

void DeckButton::OnCreate() {
  for (engine::Signal<>* signal :
       {&GameSignals::Instance().itemsChanged, &GameSignals::Instance().heroesChanged,
        &GameSignals::Instance().deployedHeroesChanged})
    signal->Add(object, [this] { mustCheckItems_ = true; });
}

void DeckButton::OnFrame() {
  if (std::exchange(mustCheckItems_, false)) hasItemForHero_ = HasItemForDeck();
  CastleDeck& castleDeck = CastleDeck::Instance();
  bool canFillAny = false, isUseful = false;
  for (int slot = 0; slot < kHeroAndTowerSlots; slot++) {
    canFillAny |= castleDeck.CanFillSlot(slot);
    isUseful |= canFillAny || castleDeck.UnitOn(slot);
  }
  for (int soul = 0; soul < kSouls; soul++) isUseful |= castleDeck.HasSoul(soul);
  button->SetActive(isUseful);
  newsDot->SetActive(canFillAny || hasItemForHero_);
}

}  // namespace drask
