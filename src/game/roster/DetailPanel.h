// The common part of the displays with the details of a hero, a tower or a soul: a name, a level, the price
// of the next level, and a few numbers. A hero's or soul's numbers are coloured if a bonus raises them.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"
#include "game/ui/DoubleClick.h"

namespace drask {

class DetailPanel : public engine::Component {
 public:
  struct NumberLabels {
    engine::Label *value = nullptr, *caption = nullptr;
  };

  // Set by the builder.
  engine::Label *Name = nullptr, *Level = nullptr;
  engine::Button* UpgradeBtn = nullptr;
  engine::Label* UpgradeCost = nullptr;
  engine::Button* ArrangeBtn = nullptr;  // souls have none: their positions are fixed
  std::vector<NumberLabels> numbers;

  const Price& CurrentPrice() const { return price_; }  // for the next level

 protected:
  static constexpr float kMinHighlightedBonus = 0.01f;  // a smaller bonus doesn't colour the number
  static std::string WholeNumber(double value);         // with separators
  static std::string DisplayNumber(float value);        // two decimals
  void ShowNumber(size_t index, std::string_view caption, std::string value, bool isHighlighted,
                  const char* colour);
  void ShowPrice(int cost, bool isMaxLevel);
  void ShowPlaced(bool isPlaced);  // ArrangeBtn removes a placed unit from its slot, and places any other

  DoubleClickBlocker arrangeDoubleClickBlocker_;

 private:
  Price price_;
};

}  // namespace drask
