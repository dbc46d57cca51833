#include "game/battle/units/UnitRegistry.h"

#include "game/battle/units/StatController.h"

namespace drask {

void UnitRegistry::SetUnits(UnitCategory category, const CategoryUnits& units) {
  units_[static_cast<size_t>(category)] = units;
  std::vector<engine::Picture>& portraits = portraits_[static_cast<size_t>(category)];
  portraits.clear();
  for (int number = 0; number < units.count; ++number) portraits.push_back(units.portrait(number));
}

std::string UnitRegistry::NameOf(UnitCategory category, int number) const {
  return Has(category, number) ? UnitsOf(category).name(number) : std::string();
}

engine::Picture UnitRegistry::PortraitOf(UnitCategory category, int number) const {
  return Has(category, number) ? portraits_[static_cast<size_t>(category)][number] : engine::Picture();
}

const engine::Template* UnitRegistry::TemplateOf(UnitCategory category, int number) const {
  return Has(category, number) ? &UnitsOf(category).unitTemplate(number) : nullptr;
}

UnitStats UnitRegistry::StatsOf(UnitCategory category, int number) const {
  const engine::Template* unitTemplate = TemplateOf(category, number);
  return unitTemplate ? StatsOf(*unitTemplate) : UnitStats();
}

UnitStats UnitRegistry::StatsOf(const engine::Template& unitTemplate) {
  const auto* stats = engine::World::Current().pool.Prototype(unitTemplate).Get<StatController>();
  return stats ? static_cast<const UnitStats&>(*stats) : UnitStats();
}

}  // namespace drask
