// The panel from which a dungeon is entered: its floors, the party, the tickets, and what the chosen floor
// may drop.
#pragma once

#include "game/core/RewardKinds.h"
#include "game/ui/Panel.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace drask {

class Card;
class PartyRow;

// `dungeon` is 0 crypt, 1 desert, 2 trial or 3 fortress. If dungeons are still locked, a message says so
// instead.
void OpenDungeonPanel(int dungeon);
const char* IconOfDungeon(int dungeon);  // for this panel and for the world map

class DungeonPanel : public Panel {
 public:
  // The widgets that show one thing that the floor may drop.
  struct DropWidgets {
    engine::Object* container = nullptr;
    Card* card = nullptr;
    engine::Label *name = nullptr, *chance = nullptr, *description = nullptr;
    engine::Label* tooltipText = nullptr;  // a relic's description; shown while the mouse is over its card
    // The widgets that show one of the relic's bonuses for its wearer.
    struct Option {
      engine::Object* row = nullptr;
      engine::Image* picture = nullptr;
      engine::Label *name = nullptr, *range = nullptr;
    };
    std::array<Option, 3> options{};
  };

  // Set by the builder.
  engine::Label *title = nullptr, *description = nullptr;
  engine::Image *banner = nullptr, *icon = nullptr;
  std::vector<engine::Button*> floors;           // one for each floor of the deepest dungeon
  std::array<engine::Button*, 2> bonusFloors;    // of the crypt: mithril, gems
  engine::Object* bossAdvice = nullptr;          // shown for the fortress only
  engine::Label* bossDamageReduction = nullptr;  // that of the fortress's boss, on the chosen floor
  std::array<DropWidgets, 2> drops;
  PartyRow* party = nullptr;
  engine::Button* startButton = nullptr;
  engine::Image* ticket = nullptr;  // on the start button; golden for a bonus floor

  void OnCreate() override;
  void OnFrame() override;
  void Refresh() override;

 private:
  void ShowFloors();
  void SetRelics();  // shows what the chosen floor may drop: relics, stones, mithril or gems
  void DgStart();
};

}  // namespace drask
