#include "game/roster/PartyPanel.h"

#include "engine/object/Show.h"
#include "game/core/GameSignals.h"
#include "game/core/Roster.h"
#include "game/roster/SetHeroDetail.h"
#include "game/roster/UnitFaces.h"
#include "game/sound/SoundManager.h"
#include "game/text/Lang.h"
#include "game/ui/DespawnUpgradeBtn.h"
#include "game/ui/Dialogs.h"

namespace drask {

using namespace engine;

namespace {

const SharedList<HeroData>& Heroes() { return Roster::Instance().heroDatas; }

}  // namespace

int HeroInSlot(const Party& party, int slot) {
  const auto& heroes = Heroes().Items();
  const int deck = party.deck();
  const auto occupant =
      std::ranges::find_if(heroes, [&](const HeroData& hero) { return hero.placedIdx[deck] == slot; });
  return occupant == heroes.end() ? -1 : occupant->heroIdx;
}

// ---- The slots

void PartyRow::OnCreate() {
  for (size_t slot = 0; slot < cards.size(); ++slot)
    cards[slot]->button->Bind([this, slot] {
      SoundManager::Instance()->SPlayUI();
      panel->OpenAtSlot(static_cast<int>(slot));
    });
}

// Free slots pulse only when the selected slot is filled: then the player must tap another slot for the
// next hero.
void PartyRow::Refresh(int selectedSlot) {
  const bool isSelectedSlotFilled = selectedSlot == -1 || HeroInSlot(*party, selectedSlot) != -1;
  const CardFace freeSlotFace = CardFaceOfFreeSlot(isSelectedSlotFilled && party->HasRoom());
  for (size_t slot = 0; slot < cards.size(); ++slot) {
    const int occupant = HeroInSlot(*party, static_cast<int>(slot));
    cards[slot]->Show(occupant == -1 ? freeSlotFace : CardFaceOf(Heroes()[occupant]),
                      static_cast<int>(slot) == selectedSlot);
  }
}

// ---- The panel

void PartyPanel::OnCreate() {
  Panel::OnCreate();
  RefreshAfter(GameSignals::Instance().heroesChanged);
  RefreshAfter(GameSignals::Instance().itemsChanged);
  for (size_t i = 0; i < deckButtons.size(); ++i)
    deckButtons[i]->Bind([this, i] { ChangeTag(party->firstDeck + static_cast<int>(i)); });
  heroes->items = [this] { return Candidates(); };
  heroes->face = [this](int hero) { return CardFaceOfCandidate(hero); };
  heroes->onChoose = [this](int hero) {
    if (!party->isLocked(Heroes()[hero])) return ShowHero(hero);
    heroes->Choose(heroDetail->Hero());  // back from the locked hero, whom the tap has selected
    Dialogs::Instance().AlertTextShow(Lang::Get().BlockedInDungeon());
  };
  heroes->emptyText = [] { return Lang::Get().SummonHero(); };
}

void PartyPanel::OpenAtSlot(int slot) {
  Hide(tenLevelButton);
  party->chooseSlot(slot);
  if (!IsOpen()) Open();
  Dialogs::Instance().EndAlert();  // the alert about an empty party would cover the slots
  SelectSlot(slot);
}

void PartyPanel::SelectSlot(int slot) {
  party->chooseSlot(slot);
  ShowHero(HeroInSlot(*party, slot));
}

void PartyPanel::ChangeTag(int deckIdx) {
  party->changeDeck(deckIdx);
  SelectSlot(0);
}

void PartyPanel::ShowHero(int heroIdx) {
  if (heroIdx != heroDetail->Hero()) Hide(tenLevelButton);  // it would buy levels for the previous hero
  if (heroIdx == -1) heroDetail->ResetDetailPanel(/*hasHero=*/false);
  else heroDetail->UpdateDetailPanel(heroIdx);
  heroes->Choose(heroIdx);
  Refresh();
}

void PartyPanel::Refresh() {
  // The hero may have been used up in a fusion: the player can reach the fusion panel from here.
  if (heroDetail->Hero() != -1 && !Heroes()[heroDetail->Hero()].isHave) return ShowHero(-1);
  row->Refresh(party->selectedSlot());
  Show(advice, party->HasRoom());
  deckButtons[party->deck() - party->firstDeck]->Select();
  heroes->DataChanged();
  if (heroDetail->Hero() == -1) heroDetail->ResetDetailPanel(/*hasHero=*/false);
  else heroDetail->UpdateDetailPanel2(heroDetail->Hero());
}

std::vector<int> PartyPanel::Candidates() const {
  std::vector<int> candidates;
  for (const HeroData& hero : Heroes())
    if (party->isInSelectionList(hero)) candidates.push_back(hero.heroIdx);
  std::ranges::stable_sort(candidates, std::greater(), [](int hero) { return Heroes()[hero].rareness; });
  return candidates;
}

CardFace PartyPanel::CardFaceOfCandidate(int heroIdx) const {
  const HeroData& hero = Heroes()[heroIdx];
  CardFace face = CardFaceOf(hero);
  if (party->isLocked(hero)) face.mark = CardFace::Mark::Locked, face.isDim = true;
  else if (hero.placedIdx[party->deck()] != -1) face.mark = CardFace::Mark::Ticked;
  return face;
}

}  // namespace drask
