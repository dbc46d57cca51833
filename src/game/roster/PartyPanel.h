// The panel that fills the dungeons' or the town's party: its slots above, the heroes for the marked one
// below, and beside them the details of the selected hero. Each party has three decks to choose from.
#pragma once

#include "game/roster/Parties.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class DespawnUpgradeBtn;
class PartyPanel;
class SetHeroDetail;

// The slots of a party as a row of cards. The mode's own panel has one, too, where a tap on a slot opens
// this panel.
class PartyRow : public engine::Component {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  engine::Ref<PartyPanel> panel;  // opened by a tap, at that slot
  std::vector<Card*> cards;

  void Refresh(int marked = -1);
  void OnCreate() override;
};

class PartyPanel : public Panel {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  PartyRow* row = nullptr;
  engine::Label* advice = nullptr;  // shown while a slot is free
  CardList* heroes = nullptr;
  SetHeroDetail* heroDetail = nullptr;
  DespawnUpgradeBtn* tenLevelButton = nullptr;  // buys ten levels at once
  std::array<engine::Button*, 3> deckButtons{};

  void OpenAt(int entry);       // opens the panel with this slot selected
  void SelectEntry(int entry);  // selects a slot, and shows the hero in it
  void ChangeTag(int deckIdx);
  void ShowHero(int heroIdx);  // -1: none

  void Refresh() override;
  void OnCreate() override;

 private:
  std::vector<int> Candidates() const;  // heroes for the party, the rarest first
  CardFace FaceOfCandidate(int heroIdx) const;
};

// The hero in a slot of the chosen deck; -1 for none.
int HeroInSlot(const Party& party, int entry);

}  // namespace drask
