// The panel that opens boxes: the player picks one of five kinds of boxes, the box rattles, and its cards
// turn one by one while their heroes appear beside it. A tap skips to the next step. The player owns the
// contents before the first card turns, so nothing is lost if the game is closed meanwhile.
#pragma once

#include "engine/ui/Slider.h"
#include "game/boxes/BoxManager.h"
#include "game/items/ItemDetails.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

// One card of an opened box: its back, and after a turn its face.
class BoxCard : public engine::Component {
 public:
  // Set by the builder.
  engine::Object *back = nullptr, *front = nullptr;
  engine::Image *backFrame = nullptr, *backIcon = nullptr;  // show how rare the card is
  Card* face = nullptr;
  engine::Label* name = nullptr;
  engine::Button* button = nullptr;
  ItemOptionIcons options;
  std::array<engine::Placement, 2> picturePlacements{};  // a hero's, and an item's above its options

  // Shows the card face down. For an item, its face also shows the options.
  void Deal(const CardFace& cardFace, std::string_view title, const ItemData* item = nullptr);
  void Turn(bool atOnce = false);
  bool IsTurned() const { return isTurned_; }

  void OnFrame() override;

 private:
  void ShowSide(bool isFront);
  float turnProgress_ = 1;  // 0 when the turn begins, 1 at its end
  float width_ = 0;
  bool isTurned_ = false;
};

// The cards of a hero box show three heroes and one item, those of an item box four items.
static_assert(kItemsOfItemBox == kHeroPicks + 1,
              "Hero boxes and item boxes must contain equally many cards.");

class BoxPanel : public Panel {
 public:
  static constexpr int kBoxesAtOnce = 10;

  struct Offer {  // the widgets of one kind of box
    engine::Label *name = nullptr, *count = nullptr, *odds = nullptr;
    engine::Button *open = nullptr, *buy = nullptr,
                   *openTen = nullptr;  // `buy` shows if the player has no such box
  };
  struct Row {  // one of ten boxes
    std::array<Card*, kHeroPicks + 1> cards{};
    std::array<ItemOptionIcons, kHeroPicks + 1> options;  // an item's options, below its card
  };

  // Set by the builder.
  std::array<Offer, kBoxKinds> offers;
  engine::Object* choicePage = nullptr;
  engine::Button* skipStepBtn = nullptr;  // covers the screen during an opening
  engine::Button* turnAllBtn = nullptr;   // turns all cards of a single box at once
  std::array<BoxCard*, kHeroPicks + 1> cards{};
  engine::Object *cardRow = nullptr, *caption = nullptr, *list = nullptr;
  std::vector<Row> rows;
  // The positions of the caption and the item's picture: for one box, and beside the list of ten.
  std::array<engine::Placement, 2> captionPlacements{}, itemPicturePlacements{};
  engine::Label *captionTitle = nullptr, *captionText = nullptr, *cardCount = nullptr;
  engine::Image* itemPicture = nullptr;  // shown in the place of a hero
  engine::Slider* cardBar = nullptr;     // the player's cards of the hero, as a fraction of CardsNeeded
  engine::Button *againBtn = nullptr, *doneBtn = nullptr, *oddsBtn = nullptr;

  void OpenBox(int kind, int boxCount = 1);
  void SkipStep();  // goes to the next step at once
  void TurnAll();   // turns all cards at once
  void BackToChoice();

  void Refresh() override;
  void Back() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

 private:
  enum class Phase : uint8_t { Choosing, Rattling, Turning, Showing };
  void Enter(Phase phase);
  void AskToBuy(int kind);
  void Unpack();
  void DealCards();
  void DealRows();
  void TurnNext();
  void Present(int box, int card);  // shows the card's hero or item beside the box
  void PresentRarest();
  int RarenessOf(int box, int card) const;
  bool IsShown(int box, int card) const;
  void SaveOnLeaving();

  Phase phase_ = Phase::Choosing;
  float time_ = 0;                                   // in this phase, or since the last card turned
  int kind_ = 0, boxCount_ = 1, nextCardOrRow_ = 0;  // ten boxes appear row by row
  std::vector<OpenedBox> opened_;
  double savedAt_ = -1e9;
};

}  // namespace drask
