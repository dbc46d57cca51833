// Lines up the small party that goes into the dungeons, or the one that holds the town: its places above, who
// could take the marked one below, and beside them the sheet of the hero who is looked at. Each party has
// three decks to choose from.
#pragma once

#include "game/roster/Parties.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class DespawnUpgradeBtn;
class PartyPanel;
class SetHeroDetail;

// The places of a party as a row of cards. It also stands on the sheet of the mode, where a tap on a place
// opens the panel.
class PartyRow : public engine::Component {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  engine::Ref<PartyPanel> panel;  // opened by a tap, at that place
  std::vector<Card*> cards;

  void Refresh(int marked = -1);
  void OnCreate() override;
};

class PartyPanel : public Panel {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  PartyRow* row = nullptr;
  engine::Label* advice = nullptr;  // while a place is free
  CardList* heroes = nullptr;
  SetHeroDetail* sheet = nullptr;
  DespawnUpgradeBtn* tenfold = nullptr;
  std::array<engine::Button*, 3> tags{};  // the decks

  void OpenAt(int entry);       // an open one turns to that place
  void SelectEntry(int entry);  // and whoever holds it
  void ChangeTag(int deckIdx);
  void ShowHero(int heroIdx);  // -1: nobody

  void Refresh() override;
  void OnCreate() override;

 private:
  std::vector<int> Candidates() const;  // the finest first
  CardFace FaceOfCandidate(int heroIdx) const;
};

// Who holds a place in the chosen deck; -1 for nobody.
int HolderOf(const Party& party, int entry);

}  // namespace drask
