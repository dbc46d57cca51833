// The details of one hero: his name, stats, skills and items, and the button that puts him into the party or
// takes him out. The castle, the dungeons and the town each have such a panel.
#pragma once

#include "engine/ui/Slider.h"
#include "game/roster/DetailPanel.h"
#include "game/roster/Parties.h"
#include "game/ui/CardList.h"

namespace drask {

class SetHeroDetail : public DetailPanel {
 public:
  struct Plate {
    engine::Image* plate = nullptr;
    engine::Label* text = nullptr;
  };
  struct SkillWidgets {
    engine::Object* row = nullptr;
    engine::Image* icon = nullptr;
    engine::Label *name = nullptr, *description = nullptr;
  };

  // Set by the builder.
  const Party* party = &kCastleParty;
  Plate Rareness, Class;
  engine::Label* stars = nullptr;
  engine::Slider* AmountBar = nullptr;  // cards towards the next star
  engine::Label* amount = nullptr;
  engine::Object* cardsFull = nullptr;  // shown when there are enough cards
  engine::Button* cards = nullptr;      // opens the panel that turns the hero's cards into stars
  std::array<SkillWidgets, 2> skills;
  engine::Object* skillArea = nullptr;  // the area that both skills share
  std::array<Card*, 3> items{};         // weapon, accessory, guardian stone
  engine::Object* content = nullptr;    // hidden while no hero is chosen
  engine::Label* EmptyText = nullptr;

  int Hero() const { return hero_; }  // -1 for none
  // Shows the hero, and highlights the numbers that bonuses raise.
  void UpdateDetailPanel(int heroIdx);
  // Updates the details of the hero who is shown already. In the castle's panel, this also highlights the
  // critical chance, but not the hit points if the bonus is only 1.
  void UpdateDetailPanel2(int heroIdx);
  void ResetDetailPanel(bool hasHero);  // shows the details, or hides them if no hero is chosen

  void OnCreate() override;

 private:
  // The hit points are highlighted if bonuses other than those from items add at least
  // `minHighlightedHpBonus`.
  void Fill(int heroIdx, uint64_t minHighlightedHpBonus, bool highlightsCriticalChance);
  void ShowNameAndClass(const HeroData& hero);
  void ShowSkills(const HeroData& hero);
  void LayOutSkills();
  void ShowCards(const HeroData& hero);
  void ShowItems(const HeroData& hero);
  void ShowLevel(const HeroData& hero);
  void ShowStats(uint64_t minHighlightedHpBonus, bool highlightsCriticalChance);
  void PlaceOrRemoveHero();
  void OpenCardsPanel();
  void LevelUp();

  int hero_ = -1;
};

}  // namespace drask
