// The collection of hero cards: everybody whom the player can win, one of them in person on the dais, and
// what his cards are good for.
#pragma once

#include "engine/ui/Slider.h"
#include "game/boxes/HeroSheet.h"
#include "game/core/Price.h"
#include "game/ui/CardList.h"
#include "game/ui/DoubleClick.h"
#include "game/ui/Panel.h"

namespace drask {

// A cell of the collection: behind the number of his cards stands how near they bring his next step.
class HeroCardCell : public engine::Component {
 public:
  engine::Slider* bar = nullptr;
};

class HeroCardsPanel : public Panel {
 public:
  // Set by the builder.
  CardList* list = nullptr;
  HeroSheet* sheet = nullptr;
  engine::Button *UpgradeStarBtn = nullptr, *BuyJokerBtn = nullptr, *FusionPanelBtn = nullptr,
                 *ArrangeBtn = nullptr;
  engine::Label *CombineText = nullptr, *CombineValue = nullptr, *LackCardText = nullptr,
                *JokerAmount = nullptr;
  engine::Label *cards = nullptr,
                *condition = nullptr;  // in the price's place, for a summon that has to wait
  engine::Label* warning = nullptr;    // that he would stand nowhere
  engine::Image* currency = nullptr;
  engine::Slider* cardBar = nullptr;

  void ShowHero(int hero);
  void Visit(int hero);  // from any sheet, which opens again when the player leaves
  Price NextPrice() const;
  bool MustWait() const;        // for stronger soldiers, before his summon
  static bool IsAnyoneReady();  // for his summon, or for a star

  void Refresh() override;
  void Back() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowNextStep(const HeroData& hero);
  void AskToRaise();
  void Raise();
  void Arrange();

  int hero_ = 0;
  std::vector<engine::Ref<Panel>> cameFrom_;
  DoubleClick clicks_;       // on what summons him, and then raises him
  bool hasChanged_ = false;  // the heroes on the field still wear their old stars
};

}  // namespace drask
