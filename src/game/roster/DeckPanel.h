// Where the player lines up the castle's deck while the castle stands live behind it: eight heroes, three
// towers and the souls as a strip of slots, and beside it who could stand on the chosen one, what he is worth
// and what his next level costs.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ListView.h"
#include "game/core/ValueRecords.h"
#include "game/roster/DeckSlots.h"
#include "game/roster/DespawnUpgradeBtn.h"
#include "game/ui/Panel.h"

namespace drask {

constexpr int kRosterSlots = kDeckSlots + kSouls;  // the souls' come last

// A portrait in a frame: on a slot, or in the list of those who could stand there.
class UnitCard : public engine::Component {
 public:
  engine::Button* button = nullptr;
  engine::Image *frame = nullptr, *portrait = nullptr;
  engine::Object *free = nullptr, *lock = nullptr;
  engine::Object* placed = nullptr;  // stands in the deck already; in the list only
  engine::Label* level = nullptr;
};

class DeckPanel : public Panel {
 public:
  // Set by the scene.
  std::array<UnitCard*, kRosterSlots> slots{};
  engine::Object* sheet = nullptr;  // beside the strip, for the chosen slot
  engine::Label *name = nullptr, *level = nullptr, *stats = nullptr, *hint = nullptr;
  engine::ListView* candidates = nullptr;
  engine::Button *levelUp = nullptr, *arrange = nullptr;
  engine::Button* priority = nullptr;  // whom a tower shoots at first
  engine::Label *price = nullptr, *arrangeText = nullptr, *priorityText = nullptr;
  std::function<void(engine::Object& cell)> makeCard;  // puts a UnitCard on a cell of the list
  std::array<engine::Picture, kTowerKinds> towerThumnail;
  std::array<engine::Picture, kSouls> soulThumnail;

  void ChooseSlot(int slot);
  void Consider(int unit);  // tries a hero or tower on the slot
  void Arrange();           // places who is tried, or releases who stands there
  void LevelUp();

  void Refresh() override;
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  enum class Kind { Hero, Tower, Soul };
  static Kind KindOf(int slot);
  int StandsOn(int slot) const;  // the unit's number, or -1
  std::vector<int> Candidates() const;
  bool IsArranged() const { return unit_ != -1 && StandsOn(slot_) == unit_; }
  engine::Object* Field() const;  // the unit or its preview, as it stands on the field

  struct Worth {
    std::string name;
    int level;
    bool isGrown;  // no level is left to buy
    int price;     // of the next one
    engine::Picture portrait;
    engine::Colour hue;
    bool isPlaced = false;
  };
  Worth WorthOf(Kind kind, int unit) const;

  void ShowNewDeck();
  void ShowCard(const UnitCard& card, Kind kind, int unit, bool isChosen) const;
  void ShowSlot(int slot) const;
  void ShowSheet();
  void ShowStats() const;

  int slot_ = -1, unit_ = -1;
  std::vector<int> shown_;
};

}  // namespace drask
