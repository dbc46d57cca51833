// What the sheets of a hero, a tower and a soul have in common: a name, a level with the next one's price,
// and a few numbers that stand out when something raises them.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/Price.h"
#include "game/ui/DoubleClick.h"

namespace drask {

class DetailSheet : public engine::Component {
 public:
  struct Number {
    engine::Label *value = nullptr, *caption = nullptr;
  };

  // Set by the builder.
  engine::Label *Name = nullptr, *Level = nullptr;
  engine::Button* UpgradeBtn = nullptr;
  engine::Label* UpgradeCost = nullptr;
  engine::Button* ArrangeBtn = nullptr;  // souls have none: they are where they are
  std::vector<Number> numbers;

  const Price& Asked() const { return asked_; }  // for the next level

 protected:
  static constexpr float kLeastRise = 0.01f;      // of a number that stands out
  static std::string Plain(double value);         // whole, with separators
  static std::string DisplayNumber(float value);  // two decimals
  void ShowNumber(size_t row, std::string_view caption, std::string value, bool isRaised, const char* colour);
  void ShowPrice(int cost, bool isGrown);
  void ShowPlaced(bool isPlaced);  // what the button beside the price does next

  DoubleClick clicks_;  // on that button

 private:
  Price asked_;
};

}  // namespace drask
