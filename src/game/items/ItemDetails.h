// Shows one item or stone in full: picture, name, level, options (its bonuses) and wearer. The panels of the
// bag and of the smith use it.
#pragma once

#include "game/core/ValueRecords.h"
#include "game/ui/CardList.h"

namespace drask {

// Shows an item's option in short.
struct ItemOptionIcon {
  engine::Image* picture = nullptr;
  engine::Label* value = nullptr;  // null: only the picture is shown
};
using ItemOptionIcons = std::array<ItemOptionIcon, 3>;
void ShowOptionIcons(const ItemOptionIcons& icons, const ItemData* item);  // hides them if there is no item

class ItemDetails : public engine::Component {
 public:
  struct Plate {
    engine::Image* box = nullptr;
    engine::Label* text = nullptr;
  };
  struct Option {
    engine::Object* row = nullptr;
    engine::Image* picture = nullptr;
    engine::Label *name = nullptr, *value = nullptr;
  };

  // Set by the builder.
  Card* card = nullptr;
  engine::Label *name = nullptr, *level = nullptr, *description = nullptr, *wearer = nullptr;
  Plate rareness, heroClass;
  std::array<Option, 3> options;
  engine::Label* extraOptionsHeading = nullptr;  // the heading above the options that follow the first one

  void Show(const ItemData& item);
};

}  // namespace drask
