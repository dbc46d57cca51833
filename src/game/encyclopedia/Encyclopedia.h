// The encyclopedia panel: the Drask (the castle's enemies), dungeon monsters, bosses and summoned units, each
// with picture, grade, combat role and stats; and the guide to rewards.
#pragma once

#include "game/battle/units/UnitRegistry.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class Lang;

// One entry: which unit it shows, and what UnitRegistry doesn't tell about this unit.
struct EncyclopediaEntry {
  using Text = std::function<std::string(const Lang&)>;
  enum class CombatRole : uint8_t { Tanker, Archer, Mage, Melee, Ranged, Suicide, Air, Siege };

  UnitCategory category = UnitCategory::Drask;
  int number = 0;  // in UnitRegistry, within the category
  int grade = 0;   // 0 low class to 4 mythic
  CombatRole combatRole = CombatRole::Tanker;
  bool isBoss = false;
  Text description;
  Text name{};                                      // empty: the name in UnitRegistry
  int64_t shownHp = 0;                              // 0: the real hit points
  const engine::Template* statsTemplate = nullptr;  // null: the template in UnitRegistry
};

class Encyclopedia : public Panel {
 public:
  enum Chapter { Normal, Dungeon, Boss, Summoned, Chapters };  // Normal: the Drask
  enum Tab { Monsters, Rewards, SummonedUnits, Tabs };

  // Set by the builder.
  std::array<std::vector<EncyclopediaEntry>, Chapters> chapters;
  std::array<engine::Button*, Tabs> tabs{};
  engine::Object *MonsterInfoPanel = nullptr, *RewardInfoPanel = nullptr;
  // The entries of one chapter. On the tab Monsters, the list has a second row of tabs, which chooses between
  // the chapters Normal, Dungeon and Boss.
  CardList* list = nullptr;
  engine::Image* MonThumDetail = nullptr;  // the picture of the chosen entry
  engine::Image* frame = nullptr;          // in the colour of the grade
  engine::Label *MonsterName = nullptr, *MonDes = nullptr;
  std::array<engine::Label*, 3> Class{};  // grade, combat role, boss
  // Damage, attack speed, attack range, hit points and armor.
  engine::Label *AtkValue = nullptr, *AsValue = nullptr, *ArValue = nullptr, *HpValue = nullptr,
                *ArmorValue = nullptr;

  void PanelCont(Tab tab);  // opens the tab
  void Display(Chapter chapter, int entryIndex);

  void Refresh() override;
  void OnCreate() override;

 private:
  Chapter ListedChapter() const;  // whose entries the list shows
  const EncyclopediaEntry& ChosenEntry() const {
    return chapters[chosenChapter_][static_cast<size_t>(entryIndex_)];
  }
  void ShowValues(const EncyclopediaEntry& entry);

  Tab tab_ = Monsters;
  Chapter chosenChapter_ = Normal;  // of the chosen entry
  int entryIndex_ = 0;
};

}  // namespace drask
