// How a troop grows: every level adds a soldier, gives one soldier better gear, or only plays an effect. So
// the level alone determines how the whole troop looks.
#pragma once

namespace drask {

enum class TroopPart : uint8_t { Head, Body, Weapon, Shield, Horse, Count };
constexpr int kTroopParts = static_cast<int>(TroopPart::Count);

// The model shown of each part; a new soldier shows the first.
using TroopGear = std::array<uint8_t, kTroopParts>;

// One of the things that happen to the troop when its level rises.
struct LevelUpAction {
  // Effect plays at one soldier, WholeTroopEffects at several places of the troop.
  enum class Kind : uint8_t { Add, Change, Effect, WholeTroopEffects } kind;
  int slot = 0;  // the soldier's number in the troop, which also determines its place
  TroopPart part = TroopPart::Head;
  int oldModel = 0;  // Change: the model that the part had; the next one replaces it
};

// Neighbouring slots, named by a letter or a digit.
struct SlotGroup {
  char letter;
  int first, count;
};

// A phase of the troop's growth: a list of group upgrades. A group upgrade changes one soldier of a group at
// each level, until all of them have the same change. It is written as the group's letter and what happens: A
// adds the soldier; H, B, W, S and M change its head, body, weapon, shield and mount (the horse); E only
// plays an effect. "aHB" changes head and body of a soldier in group a at once; "*" is a single level that
// plays the effects of the whole troop.
struct GrowthPhase {
  const char* groupUpgrades;  // separated by spaces
  int levels = 0;             // the list repeats for this many levels; 0: it runs once
};

class GrowthSchedule {
 public:
  // The last phase repeats without end.
  GrowthSchedule(std::span<const SlotGroup> groups, std::span<const GrowthPhase> phases);

  // What happens when the troop rises from `level` to the next one.
  std::vector<LevelUpAction> ActionsOfNextLevelUp(int level) const;

  struct Soldier {
    bool exists = false;
    TroopGear gear{};
  };
  // The troop's soldiers at this level, by slot.
  std::vector<Soldier> TroopAt(int level) const;

 private:
  struct GroupUpgrade {
    int firstLevel, levels;
    std::vector<LevelUpAction> actions;  // for the first slot of its group
  };
  void AddPhase(std::span<const SlotGroup> groups, const GrowthPhase& phase);
  GroupUpgrade Parse(std::span<const SlotGroup> groups, std::string_view text);

  std::vector<GroupUpgrade> groupUpgrades_;
  int nextLevel_ = 1;
  int lastPhaseStart_ = 0;  // first level of the last phase, which repeats without end
  int slotCount_ = 0;
  std::vector<TroopGear> gear_;  // the gear so far, while the schedule is built
};

// The eighteen soldiers in front of the gate: slots 0 to 5 are spearmen, then shieldmen, then cavalry.
const GrowthSchedule& FrontTroopGrowth();
// The thirty-four soldiers on the walls: 18 on the main wall, 8 on each wing.
const GrowthSchedule& CastleTroopGrowth();

}  // namespace drask
