#include "game/roster/PartyPanel.h"

#include "engine/object/Show.h"
#include "game/core/News.h"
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

int HeroInSlot(const Party& party, int entry) {
  const auto& heroes = Heroes().Items();
  const int deck = party.deck();
  const auto holder =
      std::ranges::find_if(heroes, [&](const HeroData& hero) { return hero.placedIdx[deck] == entry; });
  return holder == heroes.end() ? -1 : holder->heroIdx;
}

// ---- The slots

void PartyRow::OnCreate() {
  for (size_t entry = 0; entry < cards.size(); ++entry)
    cards[entry]->button->Bind([this, entry] {
      SoundManager::Instance()->SPlayUI();
      panel->OpenAt(static_cast<int>(entry));
    });
}

// Free slots pulse only when the marked one is filled: then another must be tapped for the next hero.
void PartyRow::Refresh(int marked) {
  const bool isFilled = marked == -1 || HeroInSlot(*party, marked) != -1;
  const CardFace free = FaceOfFreeSlot(isFilled && party->HasRoom());
  for (size_t entry = 0; entry < cards.size(); ++entry) {
    const int holder = HeroInSlot(*party, static_cast<int>(entry));
    cards[entry]->Show(holder == -1 ? free : FaceOf(Heroes()[holder]), static_cast<int>(entry) == marked);
  }
}

// ---- The panel

void PartyPanel::OnCreate() {
  Panel::OnCreate();
  Follow(News::Instance().heroes);
  Follow(News::Instance().items);
  for (size_t i = 0; i < deckButtons.size(); ++i)
    deckButtons[i]->Bind([this, i] { ChangeTag(party->firstDeck + static_cast<int>(i)); });
  heroes->items = [this] { return Candidates(); };
  heroes->face = [this](int hero) { return FaceOfCandidate(hero); };
  heroes->onChoose = [this](int hero) {
    if (!party->isLocked(Heroes()[hero])) return ShowHero(hero);
    heroes->Choose(heroDetail->Hero());
    Dialogs::Instance().AlertTextShow(Lang::Get().BlockedInDungeon());
  };
  heroes->emptyText = [] { return Lang::Get().SummonHero(); };
}

void PartyPanel::OpenAt(int entry) {
  Hide(tenLevelButton);
  party->chooseSlot(entry);
  if (!IsOpen()) Open();
  Dialogs::Instance().EndAlert();  // the alert about an empty party would cover the slots
  SelectEntry(entry);
}

void PartyPanel::SelectEntry(int entry) {
  party->chooseSlot(entry);
  ShowHero(HeroInSlot(*party, entry));
}

void PartyPanel::ChangeTag(int deckIdx) {
  party->changeDeck(deckIdx);
  SelectEntry(0);
}

void PartyPanel::ShowHero(int heroIdx) {
  if (heroIdx != heroDetail->Hero()) Hide(tenLevelButton);  // it still sells levels of the previous hero
  if (heroIdx == -1) heroDetail->ResetDetailPanel(false);
  else heroDetail->UpdateDetailPanel(heroIdx);
  heroes->Choose(heroIdx);
  Refresh();
}

void PartyPanel::Refresh() {
  // The hero was used up in a fusion, on the panel of hero cards that opens from here.
  if (heroDetail->Hero() != -1 && !Heroes()[heroDetail->Hero()].isHave) return ShowHero(-1);
  row->Refresh(party->entry());
  Show(advice, party->HasRoom());
  deckButtons[party->deck() - party->firstDeck]->Select();
  heroes->DataChanged();
  if (heroDetail->Hero() == -1) heroDetail->ResetDetailPanel(false);
  else heroDetail->UpdateDetailPanel2(heroDetail->Hero());
}

std::vector<int> PartyPanel::Candidates() const {
  std::vector<int> shown;
  for (const HeroData& hero : Heroes())
    if (party->isListed(hero)) shown.push_back(hero.heroIdx);
  std::ranges::stable_sort(shown, std::greater(), [](int hero) { return Heroes()[hero].rareness; });
  return shown;
}

CardFace PartyPanel::FaceOfCandidate(int heroIdx) const {
  const HeroData& hero = Heroes()[heroIdx];
  CardFace face = FaceOf(hero);
  if (party->isLocked(hero)) face.mark = CardFace::Mark::Locked, face.isDim = true;
  else if (hero.placedIdx[party->deck()] != -1) face.mark = CardFace::Mark::Done;
  return face;
}

}  // namespace drask
