// The panel in which the player chooses the heroes of a party, for the dungeons or for the town. It shows the
// party's slots, below them the heroes for the selected slot, and the details of the selected hero. Each
// party has three decks.
#pragma once

#include "game/roster/Parties.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class DespawnUpgradeBtn;
class PartyPanel;
class SetHeroDetail;

// The slots of a party as a row of cards. The panel of the dungeons or the town has such a row, too: there, a
// tap on a slot opens PartyPanel.
class PartyRow : public engine::Component {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  engine::Ref<PartyPanel> panel;  // opened by a tap on a slot, with that slot selected
  std::vector<Card*> cards;

  void Refresh(int selectedSlot = -1);
  void OnCreate() override;
};

class PartyPanel : public Panel {
 public:
  // Set by the builder.
  const Party* party = nullptr;
  PartyRow* row = nullptr;
  engine::Label* advice = nullptr;  // shown while a free slot can be filled
  CardList* heroes = nullptr;
  SetHeroDetail* heroDetail = nullptr;
  DespawnUpgradeBtn* tenLevelButton = nullptr;  // buys ten levels at once
  std::array<engine::Button*, 3> deckButtons{};

  void OpenAtSlot(int slot);    // opens the panel with this slot selected
  void SelectSlot(int slot);    // selects a slot, and shows the hero in it
  void ChangeTag(int deckIdx);  // changes to another deck, and selects its first slot
  void ShowHero(int heroIdx);   // -1: none

  void Refresh() override;
  void OnCreate() override;

 private:
  std::vector<int> Candidates() const;  // heroes for the party, the rarest first
  CardFace CardFaceOfCandidate(int heroIdx) const;
};

// The hero in a slot of the chosen deck; -1 for none.
int HeroInSlot(const Party& party, int slot);

}  // namespace drask
