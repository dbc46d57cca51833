#include "game/battle/units/UnitBook.h"

#include "game/battle/units/StatController.h"

namespace drask {

void UnitBook::Write(Folk folk, const Page& page) {
  pages_[static_cast<size_t>(folk)] = page;
  std::vector<engine::Picture>& portraits = portraits_[static_cast<size_t>(folk)];
  portraits.clear();
  for (int number = 0; number < page.size; ++number) portraits.push_back(page.portrait(number));
}

std::string UnitBook::NameOf(Folk folk, int number) const {
  return Has(folk, number) ? PageOf(folk).name(number) : std::string();
}

engine::Picture UnitBook::PortraitOf(Folk folk, int number) const {
  return Has(folk, number) ? portraits_[static_cast<size_t>(folk)][number] : engine::Picture();
}

const engine::Template* UnitBook::UnitOf(Folk folk, int number) const {
  return Has(folk, number) ? &PageOf(folk).unit(number) : nullptr;
}

UnitStats UnitBook::StatsOf(Folk folk, int number) const {
  const engine::Template* unit = UnitOf(folk, number);
  return unit ? StatsOf(*unit) : UnitStats();
}

UnitStats UnitBook::StatsOf(const engine::Template& unit) {
  const auto* stats = engine::World::Current().pool.Prototype(unit).Get<StatController>();
  return stats ? static_cast<const UnitStats&>(*stats) : UnitStats();
}

}  // namespace drask
