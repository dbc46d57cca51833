// The units' names, portraits and templates, by category and number. The scene fills it in; cards, rewards,
// the world map and the encyclopedia read it.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/Template.h"
#include "engine/object/World.h"
#include "game/stats/UnitStats.h"

namespace drask {

enum class UnitCategory : uint8_t {
  Hero,
  Drask,      // the common invaders
  Boss,       // the kings of the Drask, and other bosses that come on certain days
  Monster,    // of the dungeons
  StageBoss,  // of raids, events and the fortress
  Summoned,   // by heroes' skills
  Soul,
  SuperSoul,
  Tower,
  Soldier,  // spear, shield, cavalry, archer, mage
  Count
};

class UnitRegistry : public engine::Component {
 public:
  static UnitRegistry* Instance() { return engine::World::Single<UnitRegistry>("UnitRegistry"); }

  struct CategoryUnits {  // the units of one category
    int count = 0;
    std::string (*name)(int number) = nullptr;  // in the current language
    engine::Picture (*portrait)(int number) = nullptr;
    const engine::Template& (*unitTemplate)(int number) = nullptr;
  };
  void SetUnits(UnitCategory category, const CategoryUnits& units);

  int CountOf(UnitCategory category) const { return UnitsOf(category).count; }
  // Empty, or null, for an unknown number.
  std::string NameOf(UnitCategory category, int number) const;
  engine::Picture PortraitOf(UnitCategory category, int number) const;
  const engine::Template* TemplateOf(UnitCategory category, int number) const;
  // The template's stats: at level 1, and what each further level adds.
  UnitStats StatsOf(UnitCategory category, int number) const;
  static UnitStats StatsOf(const engine::Template& unitTemplate);

 private:
  const CategoryUnits& UnitsOf(UnitCategory category) const { return units_[static_cast<size_t>(category)]; }
  bool Has(UnitCategory category, int number) const { return number >= 0 && number < CountOf(category); }

  std::array<CategoryUnits, static_cast<size_t>(UnitCategory::Count)> units_;
  std::array<std::vector<engine::Picture>, static_cast<size_t>(UnitCategory::Count)> portraits_;
};

}  // namespace drask
