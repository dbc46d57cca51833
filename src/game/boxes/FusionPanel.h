// The panel that fuses three heroes at seven stars into a mythic one: lists the mythic heroes, the three
// heroes that each needs, and the price in mythic stones.
#pragma once

#include "engine/ui/Slider.h"
#include "game/boxes/HeroCards.h"
#include "game/boxes/HeroDescription.h"
#include "game/core/Price.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class FusionPanel : public Panel {
 public:
  struct Ingredient {
    Card* card = nullptr;
    engine::Label* name = nullptr;
  };

  // Set by the builder.
  CardList* list = nullptr;
  HeroDescription* description = nullptr;
  std::array<Ingredient, 3> ingredients;
  engine::Slider* FusionSlider = nullptr;  // shows how many of the three heroes are ready
  // GoMsMarket leads to the mythic stones in the market. HaveText replaces FusionBtn once the player has the
  // hero.
  engine::Button *FusionBtn = nullptr, *GoMsMarket = nullptr;
  engine::Label *FusionPrice = nullptr, *MythicStoneAmount = nullptr, *HaveText = nullptr;

  void ShowHero(int hero);
  Price HeroPrice() const;  // of the fusion that makes the shown hero
  bool IsReady() const;     // all three are at seven stars

  void Refresh() override;
  void Back() override;  // to the hero cards
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Fuse();
  static engine::Routine ShowMessageLater(int hero);

  int shownHero_ = Fusions().front().hero;
};

}  // namespace drask
