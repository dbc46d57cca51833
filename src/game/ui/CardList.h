// Shows heroes, items or other things as cards in a grid, with tabs that filter them. A panel supplies the
// entries, and is told which one was chosen. The panel itself shows the details beside the grid.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"

namespace engine {
class Pulse;
}

namespace drask {

// The colour of a rarity: 0 normal, 1 unique, 2 legendary, 3 mythic.
engine::Colour ColourOfRareness(int rareness);
inline constexpr float kTabHeight = 44;
inline constexpr engine::Colour kDefaultBorderColour{0x7d6ca3}, kChosenColour{0xfff0a0},
    kNoColour{0x000000, 0};
inline constexpr engine::Colour kCardTop{0x5a4d78}, kCardBottom{0x3b3156};

// Up to five stars are drawn one by one, more as a number.
std::string StarText(int count);

// What one card shows.
struct CardFace {
  // Ticked: complete, owned or in use, such as a hero in the party. New: a star icon on a new hero, and on
  // what the player can do next.
  enum class Mark : uint8_t { None, Ticked, Locked, Plus, New };  // Plus: on a slot that can be filled

  engine::Picture picture{};  // empty for an empty slot
  engine::Colour frameColour = kDefaultBorderColour;
  std::string text{};  // at the picture's lower edge: a level or an amount, for example
  // On cards with a name: the name below the text, and another text in the upper left corner.
  std::string name{}, cornerText{};
  int stars = 0;  // up to seven, above the text
  Mark mark = Mark::None;
  engine::Picture badge{};          // a small second picture, such as the hero's class
  bool isDim = false;               // not owned, or locked
  bool isPulsing = false;           // an empty slot that should be filled now
  bool isSingleColourIcon = false;  // an icon, drawn in one colour; false: a portrait in its own colours
  // If `background` is kNoColour, the card has the usual background. If `iconColour` is kNoColour, a
  // single-colour icon is drawn in `frameColour`.
  engine::Colour background = kNoColour, iconColour = kNoColour;
};

class Card : public engine::Component {
 public:
  // Set by the builder.
  engine::Button* button = nullptr;
  engine::Image *frame = nullptr, *picture = nullptr, *badge = nullptr, *mark = nullptr;
  engine::Label *text = nullptr, *stars = nullptr;
  engine::Label *name = nullptr, *cornerText = nullptr;  // null on cards without a name
  engine::Pulse* pulse = nullptr;                        // null unless the card is a slot

  void Show(const CardFace& face, bool isChosen = false);
};

class CardList : public engine::Component {
 public:
  struct Tab {
    std::function<std::string()> caption;
    std::function<bool(int item)> itemFilter;  // true for the items that the tab shows; empty: all
    engine::Button* button = nullptr;          // set by the builder
  };

  // Set by the builder.
  engine::Object* gridContainer = nullptr;  // holds the grid
  engine::ListView* grid = nullptr;
  engine::Label* emptyLabel = nullptr;  // shown instead of an empty grid
  std::function<void(engine::Object& cell)> makeCard;
  std::vector<Tab> tabs;

  // Set by the panel.
  std::function<std::vector<int>()> items;  // all items, in the order of display
  std::function<CardFace(int item)> face;
  std::function<void(int item)> onChoose;
  std::function<void(engine::Object& cell, int item)> onShow;  // updates what a CardFace doesn't describe
  // Called for a pressed tab in place of `DataChanged`, if the panel has more to update or a sound to play.
  std::function<void()> onTab;
  std::function<std::string()> emptyText;

  void DataChanged();     // updates the list; the scroll position stays
  void Choose(int item);  // marks the item and scrolls to it, without calling `onChoose`
  int ChosenItem() const { return chosenItem_; }
  void ShowTab(int tab);
  void ShowTabs(bool areShown);  // without tabs, the grid takes their space
  int ShownTab() const { return tab_; }
  const std::vector<int>& Shown() const { return shownItems_; }  // the items of the chosen tab

  void OnCreate() override;

 private:
  void SetTabWidths();

  std::vector<int> shownItems_;
  int chosenItem_ = -1, tab_ = 0;
};

}  // namespace drask
