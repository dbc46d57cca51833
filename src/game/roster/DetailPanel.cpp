#include "game/roster/DetailPanel.h"

#include "engine/ui/Kit.h"
#include "game/core/NumberFormats.h"
#include "game/text/Lang.h"
#include "game/text/TextPattern.h"

namespace drask {

using namespace engine;

std::string DetailPanel::WholeNumber(double value) { return GroupedNumber(std::llround(value)); }

std::string DetailPanel::DisplayNumber(float value) { return fmt::format("{:.2f}", value); }

void DetailPanel::ShowNumber(size_t index, std::string_view caption, std::string value, bool isHighlighted,
                             const char* colour) {
  numbers[index].caption->SetText(caption);
  numbers[index].value->SetText(isHighlighted ? fmt::format("<color={}>{}</color>", colour, value) : value);
}

void DetailPanel::ShowPrice(int cost, bool isMaxLevel) {
  price_ = {Currency::Mithril, isMaxLevel ? 0 : cost};
  UpgradeCost->SetText(isMaxLevel ? Lang::Get().Max() : NumberFormats::DisplayCurrency(cost));
}

void DetailPanel::ShowPlaced(bool isPlaced) {
  const Lang& lang = Lang::Get();
  kit::LabelOf(*ArrangeBtn)->SetText(isPlaced ? lang.Release() : lang.Arrange());
  ArrangeBtn->object->Get<Image>()->SetBox(
      kit::StyleOf(isPlaced ? kit::ButtonColour::Plain : kit::ButtonColour::Go));
}

}  // namespace drask
