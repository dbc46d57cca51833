#include "game/battle/units/UnitBook.h"

#include "game/battle/units/StatController.h"

namespace drask {

void UnitBook::SetUnits(UnitCategory category, const CategoryUnits& page) {
  units_[static_cast<size_t>(category)] = page;
  std::vector<engine::Picture>& portraits = portraits_[static_cast<size_t>(category)];
  portraits.clear();
  for (int number = 0; number < page.count; ++number) portraits.push_back(page.portrait(number));
}

std::string UnitBook::NameOf(UnitCategory category, int number) const {
  return Has(category, number) ? UnitsOf(category).name(number) : std::string();
}

engine::Picture UnitBook::PortraitOf(UnitCategory category, int number) const {
  return Has(category, number) ? portraits_[static_cast<size_t>(category)][number] : engine::Picture();
}

const engine::Template* UnitBook::TemplateOf(UnitCategory category, int number) const {
  return Has(category, number) ? &UnitsOf(category).unit(number) : nullptr;
}

UnitStats UnitBook::StatsOf(UnitCategory category, int number) const {
  const engine::Template* unit = TemplateOf(category, number);
  return unit ? StatsOf(*unit) : UnitStats();
}

UnitStats UnitBook::StatsOf(const engine::Template& unit) {
  const auto* stats = engine::World::Current().pool.Prototype(unit).Get<StatController>();
  return stats ? static_cast<const UnitStats&>(*stats) : UnitStats();
}

}  // namespace drask
