// The collection of hero cards: all heroes, but of the mythic ones only those that the player owns. The
// selected hero stands on a pedestal in the hall of the boxes. The panel offers his next step: to be
// summoned, or to get a star.
#pragma once

#include "engine/ui/Slider.h"
#include "game/boxes/HeroDescription.h"
#include "game/core/Price.h"
#include "game/ui/CardList.h"
#include "game/ui/DoubleClick.h"
#include "game/ui/Panel.h"

namespace drask {

// A cell of the collection. The bar behind the number of cards shows the progress to the hero's next step.
class HeroCardCell : public engine::Component {
 public:
  engine::Slider* bar = nullptr;
};

class HeroCardsPanel : public Panel {
 public:
  // Set by the builder.
  CardList* list = nullptr;
  HeroDescription* description = nullptr;
  engine::Button *UpgradeStarBtn = nullptr, *BuyJokerBtn = nullptr, *FusionPanelBtn = nullptr,
                 *ArrangeBtn = nullptr;
  // CombineText and CombineValue are the caption and the price on UpgradeStarBtn.
  engine::Label *CombineText = nullptr, *CombineValue = nullptr, *LackCardText = nullptr,
                *JokerAmount = nullptr;
  engine::Label *cardCount = nullptr,
                *requiredTroopLevel = nullptr;  // replaces the price while the front troop's level is too low
  engine::Label* warning = nullptr;             // says that the hero can't be placed yet
  engine::Image* currency = nullptr;
  engine::Slider* cardBar = nullptr;

  void ShowHero(int hero);
  void OpenForHero(int hero);  // first closes the open panels; `Back` opens them again
  Price NextPrice() const;
  bool NeedsStrongerSoldiers() const;
  // Whether any hero can get a star, or be summoned and placed, without joker cards.
  static bool IsAnyHeroReady();

  void Refresh() override;
  void Back() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowNextStep(const HeroData& hero);
  void ConfirmNextStep();
  void TryNextStep();  // takes the step, or tells the player what is missing
  void OpenDeckForHero();

  int hero_ = 0;
  std::vector<engine::Ref<Panel>> panelsToReopen_;
  DoubleClickBlocker doubleClickBlocker_;  // a double click must not summon the hero and raise his stars, too
  bool haveStarsChanged_ = false;          // the heroes at the castle still show their old stars
};

}  // namespace drask
