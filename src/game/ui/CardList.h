// The one way in which the game shows many things of a kind: heroes, towers, items, stones and goods stand as
// cards in a grid, with tabs that filter them. A panel gives the list what to show and hears who was chosen;
// the detail sheet beside it is the panel's own.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"

namespace engine {
class Pulse;
}

namespace drask {

// Rarity as the player learns to read it: normal, unique, legendary, mythic.
engine::Colour HueOfRareness(int rareness);
inline constexpr float kTabHeight = 44;
inline constexpr engine::Colour kPlainHue{0x7d6ca3}, kChosenHue{0xfff0a0}, kNoColour{0x000000, 0};
inline constexpr engine::Colour kCardTop{0x5a4d78}, kCardBottom{0x3b3156};

// One to five stars one by one, then as a number.
std::string StarText(int count);

// What one card shows.
struct CardFace {
  enum class Mark : uint8_t { None, Done, Locked, Free, New };

  engine::Picture picture{};       // none: an empty place
  engine::Colour hue = kPlainHue;  // of the frame
  std::string text{};              // over the picture's foot: a level, an amount, a price
  std::string name{}, corner{};    // on cards with a name plate: below the text, and in the upper left corner
  int stars = 0;                   // up to seven, above the text
  Mark mark = Mark::None;
  engine::Picture badge{};    // a small picture in the upper left corner: a class, a currency
  bool isDim = false;         // not owned
  bool isCalling = false;     // a free place, when it is time to fill it
  bool isSilhouette = false;  // an icon, tinted by `hue`; false shows a portrait
  engine::Colour ground = kNoColour,
                 ink = kNoColour;  // of the card itself and of its icon, where they tell something
};

class Card : public engine::Component {
 public:
  // Set by the builder.
  engine::Button* button = nullptr;
  engine::Image *frame = nullptr, *picture = nullptr, *badge = nullptr, *mark = nullptr;
  engine::Label *text = nullptr, *stars = nullptr;
  engine::Label *name = nullptr, *corner = nullptr;  // where it has a name plate
  engine::Pulse* call = nullptr;                     // where it is a place

  void Show(const CardFace& face, bool isChosen = false);
};

class CardList : public engine::Component {
 public:
  struct Tab {
    std::function<std::string()> caption;
    std::function<bool(int item)> belongs;  // none: everything
    engine::Button* button = nullptr;       // set by the builder
  };

  // Set by the builder.
  engine::Object* well = nullptr;  // holds the grid
  engine::ListView* grid = nullptr;
  engine::Label* empty = nullptr;  // shown instead of an empty grid
  std::function<void(engine::Object& cell)> makeCard;
  std::vector<Tab> tabs;

  // Set by the panel.
  std::function<std::vector<int>()> items;  // what there is, in the order to show it
  std::function<CardFace(int item)> face;
  std::function<void(int item)> onChoose;
  std::function<void(engine::Object& cell, int item)> onShow;  // fills what a cell has beside its card
  // Refreshes the panel, where a pressed tab changes more than the list, or has a sound of its own.
  std::function<void()> onTab;
  std::function<std::string()> emptyText;

  void DataChanged();     // lists and draws anew; the place in the list stays
  void Choose(int item);  // marks it and brings it into sight, without calling `onChoose`
  int Chosen() const { return chosen_; }
  void ShowTab(int tab);
  void ShowTabs(bool areShown);  // without them the grid takes their room
  int ShownTab() const { return tab_; }
  const std::vector<int>& Shown() const { return shown_; }

  void OnCreate() override;

 private:
  void ShareTabRow();

  std::vector<int> shown_;
  int chosen_ = -1, tab_ = 0;
};

}  // namespace drask
