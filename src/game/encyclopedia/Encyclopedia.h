// The book of everything that lives: the Drask, the monsters of the dungeons, the bosses and those whom
// heroes summon, each with picture, grade, way of fighting and numbers; and the guide to what battles pay.
#pragma once

#include "game/battle/units/UnitBook.h"
#include "game/ui/CardList.h"
#include "game/ui/Panel.h"

namespace drask {

class Lang;

// One entry. What stands here is what the book of units doesn't know.
struct Being {
  using Text = std::function<std::string(const Lang&)>;
  enum class Calling : uint8_t { Tanker, Archer, Mage, Melee, Ranged, Suicide, Air, Siege };

  Folk folk = Folk::Drask;
  int number = 0;
  int grade = 0;  // 0 low class to 4 mythic
  Calling calling = Calling::Tanker;
  bool isBoss = false;
  Text about;
  Text name{};          // none: as the book of units has it
  int64_t knownHp = 0;  // what is told of the greatest, whatever they have; 0: what they have
  const engine::Template* fights = nullptr;  // where he is met; none: as the book of units has it
};

class Encyclopedia : public Panel {
 public:
  enum Chapter { Normal, Dungeon, Boss, Summoned, Chapters };
  enum Tab { Monsters, Rewards, SummonedUnits, Tabs };

  // Set by the builder.
  std::array<std::vector<Being>, Chapters> chapters;
  std::array<engine::Button*, Tabs> tabs{};
  engine::Object *MonsterInfoPanel = nullptr, *RewardInfoPanel = nullptr;
  CardList* list = nullptr;  // its own tabs are the first three chapters
  engine::Image* MonThumDetail = nullptr;
  engine::Image* frame = nullptr;  // in the colour of the grade
  engine::Label *MonsterName = nullptr, *MonDes = nullptr;
  std::array<engine::Label*, 3> Class{};  // grade, way of fighting, boss
  engine::Label *AtkValue = nullptr, *AsValue = nullptr, *ArValue = nullptr, *HpValue = nullptr,
                *ArmorValue = nullptr;

  void PanelCont(Tab tab);
  void Display(Chapter chapter, int number);

  void Refresh() override;
  void OnCreate() override;

 private:
  Chapter ShownChapter() const;
  const Being& Chosen() const { return chapters[chapter_][static_cast<size_t>(number_)]; }
  void ShowValues(const Being& being);

  Tab tab_ = Monsters;
  Chapter chapter_ = Normal;  // of who is on display
  int number_ = 0;
};

}  // namespace drask
