// Name, portrait and template of every unit, by kind and number. The scene fills it in; cards, quests, stage
// sheets and the encyclopedia read it.
#pragma once

#include "engine/look/Paint.h"
#include "engine/object/Template.h"
#include "engine/object/World.h"
#include "game/stats/UnitStats.h"

namespace drask {

enum class Folk : uint8_t {
  Hero,
  Drask,     // the invaders' kinds
  Boss,      // their kings, and those who come alone
  Monster,   // of the dungeons
  Giant,     // hunted in raids and events
  Summoned,  // by heroes' skills
  Soul,
  SuperSoul,
  Tower,
  Soldier,  // spear, shield, cavalry, archer, mage
  Count
};

class UnitBook : public engine::Component {
 public:
  static UnitBook* Instance() { return engine::World::Single<UnitBook>("UnitBook"); }

  struct Page {
    int size = 0;
    std::string (*name)(int number) = nullptr;  // in the language of the moment
    engine::Picture (*portrait)(int number) = nullptr;
    const engine::Template& (*unit)(int number) = nullptr;
  };
  void Write(Folk folk, const Page& page);

  int SizeOf(Folk folk) const { return PageOf(folk).size; }
  // Empty for an unknown number.
  std::string NameOf(Folk folk, int number) const;
  engine::Picture PortraitOf(Folk folk, int number) const;
  const engine::Template* UnitOf(Folk folk, int number) const;
  // The template's stats: at level 1, and what each further level adds.
  UnitStats StatsOf(Folk folk, int number) const;
  static UnitStats StatsOf(const engine::Template& unit);

 private:
  const Page& PageOf(Folk folk) const { return pages_[static_cast<size_t>(folk)]; }
  bool Has(Folk folk, int number) const { return number >= 0 && number < SizeOf(folk); }

  std::array<Page, static_cast<size_t>(Folk::Count)> pages_;
  std::array<std::vector<engine::Picture>, static_cast<size_t>(Folk::Count)> portraits_;
};

}  // namespace drask
