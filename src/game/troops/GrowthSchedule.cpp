#include "game/troops/GrowthSchedule.h"

namespace drask {
namespace {

// Head, body, weapon, shield and mount, which is the horse: the order of TroopPart.
constexpr std::string_view kPartLetters = "HBWSM";

}  // namespace

GrowthSchedule::GrowthSchedule(std::span<const SlotGroup> groups, std::span<const GrowthPhase> phases) {
  for (const SlotGroup& group : groups) slotCount_ = std::max(slotCount_, group.first + group.count);
  gear_.resize(slotCount_);
  for (const GrowthPhase& phase : phases) {
    lastPhaseStart_ = nextLevel_;
    AddPhase(groups, phase);
  }
}

void GrowthSchedule::AddPhase(std::span<const SlotGroup> groups, const GrowthPhase& phase) {
  const int endLevel = nextLevel_ + phase.levels;
  do {
    std::string_view remaining = phase.groupUpgrades;
    while (!remaining.empty() && (phase.levels == 0 || nextLevel_ < endLevel)) {
      const size_t space = std::min(remaining.find(' '), remaining.size());
      groupUpgrades_.push_back(Parse(groups, remaining.substr(0, space)));
      nextLevel_ += groupUpgrades_.back().levels;
      remaining.remove_prefix(std::min(space + 1, remaining.size()));
    }
  } while (nextLevel_ < endLevel);
}

GrowthSchedule::GroupUpgrade GrowthSchedule::Parse(std::span<const SlotGroup> groups, std::string_view text) {
  if (text == "*") return {nextLevel_, 1, {{LevelUpAction::Kind::WholeTroopEffects}}};
  const auto group = std::ranges::find(groups, text[0], &SlotGroup::letter);
  GroupUpgrade upgrade{nextLevel_, group->count, {}};
  for (const char letter : text.substr(1)) {
    LevelUpAction action{LevelUpAction::Kind::Change, group->first};
    if (letter == 'A') action.kind = LevelUpAction::Kind::Add;
    if (letter == 'E') action.kind = LevelUpAction::Kind::Effect;
    if (action.kind == LevelUpAction::Kind::Change) {
      const size_t part = kPartLetters.find(letter);
      action.part = static_cast<TroopPart>(part);
      action.oldModel = gear_[group->first][part];
      for (int i = 0; i < group->count; i++) gear_[group->first + i][part]++;
    }
    upgrade.actions.push_back(action);
  }
  return upgrade;
}

std::vector<LevelUpAction> GrowthSchedule::ActionsOfNextLevelUp(int level) const {
  if (level < 1) return {};
  if (level >= nextLevel_)
    level = lastPhaseStart_ + (level - lastPhaseStart_) % (nextLevel_ - lastPhaseStart_);
  const auto nextUpgrade = std::ranges::upper_bound(groupUpgrades_, level, {}, &GroupUpgrade::firstLevel);
  const GroupUpgrade& upgrade = *std::prev(nextUpgrade);
  std::vector<LevelUpAction> actions = upgrade.actions;
  for (LevelUpAction& action : actions) action.slot += level - upgrade.firstLevel;
  return actions;
}

std::vector<GrowthSchedule::Soldier> GrowthSchedule::TroopAt(int level) const {
  std::vector<Soldier> troop(slotCount_);
  for (const GroupUpgrade& upgrade : groupUpgrades_) {
    const int changedSoldiers = std::min(level - upgrade.firstLevel, upgrade.levels);
    if (changedSoldiers <= 0) break;
    for (const LevelUpAction& action : upgrade.actions)
      for (int i = 0; i < changedSoldiers; i++) {
        Soldier& soldier = troop[action.slot + i];
        if (action.kind == LevelUpAction::Kind::Add) soldier.exists = true;
        if (action.kind == LevelUpAction::Kind::Change)
          soldier.gear[static_cast<size_t>(action.part)] = static_cast<uint8_t>(action.oldModel + 1);
      }
  }
  return troop;
}

const GrowthSchedule& FrontTroopGrowth() {
  static constexpr SlotGroup kRows[] = {{'0', 0, 6}, {'1', 6, 6}, {'2', 12, 6}};
  static constexpr GrowthPhase kPhases[] = {
      {"0A 0H 0B 0W 0H 0B 0S 0H 0B 0W 1A 1H"},
      {"1B 1W 0H 0B 0S 0B 1H 1B 1S 1H 1B 1W"},
      {"1H 1B 1S 1H 1B 2A 2H 2E 2B 2E 2W 2E"},
      {"1E 0E 2H 2E 2B 2E 2S 2E 2M 2E 2H 2E"},
      {"2B 2E 2W 2E 2H 2B 2E 2S 2E 2M 2E 2H"},
      {"2E 2B 2E 2M 2E 0H 0E 0B 0E 0W 0E 0H"},
      {"0E 0B 0E 0S 1H 1E 1B 1E 1W 1E 1H 1E"},
      {"1B 1E 1S 1E 2H 2E 2B 2E 2W 2E 2H 2E"},
      {"2B 2E 2S 2E 2M 2E 0H 0E 0B 0E 0S 1H"},
      {"1E 1B 1E 1S 1E 2H 2E 2B 2E 2M 2E 0H"},
      {"0E 0B 0E 0S 0E 1H 1E 1B 1E 1S 1E 2H"},
      {"2E 2B 2E 2W 2E 0H 0E 0B 0E 0S 0E 1H"},
      {"1E 1B 1E 1S 1E 2W 2E 2S 2E 2M 2E 0H"},
      {"0E 0B 0E 0W 0E 1H 1E 1B 1E 1W 1E 1S"},
      {"1E"},
      {"0E 1E 2E", 912},
      {"0H 0E 0B 0E 1H 1E 1B 1E 2H 2M 2B 2E"},
      {"0E 1E 2E", 462},
      {"0H 0B 1H 1B 2H 2BM"},
      {"1E 2E 0E"},
  };
  static const GrowthSchedule schedule(kRows, kPhases);
  return schedule;
}

const GrowthSchedule& CastleTroopGrowth() {
  // a, b, c: a third of the main wall each; m: the main wall; n: the east wing (CastleArea::North); s: the
  // west wing (CastleArea::South); w: main wall and east wing; t: six soldiers on the west wing.
  static constexpr SlotGroup kGroups[] = {{'a', 0, 6},  {'b', 6, 6},  {'c', 12, 6}, {'m', 0, 18},
                                          {'n', 18, 8}, {'s', 26, 8}, {'w', 0, 26}, {'t', 26, 6}};
  static constexpr GrowthPhase kPhases[] = {
      {"aA aB aB bA bB bB cA cB cB mH mHB"},
      {"nA nB nB nH nHB"},
      {"sA sB sH sE sB sE sH sE sB sE sH sE"},
      {"mH mE mB mE nH nE nB nE sH sE sB sE", 5 * 136},  // the list takes 136 levels and runs five times
      {"wH wE wH wE wB wE sH sE sB tE"},
      {"wB wE wH wE wB wE wH wE sH sE sB sE"},
      {"wB wE wH wE wB wE wH wE sH sE sB sE sW sE wB wE wH wE"},
      {"*", 239},
      {"wH wB sH sB"},
      {"*", 432},
      {"wH wB sH sB"},
      {"*"},
  };
  static const GrowthSchedule schedule(kGroups, kPhases);
  return schedule;
}

}  // namespace drask
