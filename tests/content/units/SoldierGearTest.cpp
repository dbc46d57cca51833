// Each piece of gear that an upgrade gives to a soldier changes the figure visibly.
#include <set>

#include "content/units/SoldierGear.h"

namespace content {
namespace {

using drask::GrowthSchedule;
using drask::LevelUpAction;
using drask::TroopGear;

// The fraction of the figure that has changed, weighed by how much its colour did; another shape counts in
// full.
float Difference(const FigureLook& before, const FigureLook& after) {
  const engine::Shape one = FigureShape(before), other = FigureShape(after);
  if (one.Facets().size() != other.Facets().size()) return 1;
  float changed = 0, whole = 0;
  for (size_t i = 0; i < one.Facets().size(); i++) {
    const engine::Facet &a = one.Facets()[i], &b = other.Facets()[i];
    const float area = glm::length(glm::cross(a.corners[1] - a.corners[0], a.corners[2] - a.corners[0]));
    whole += area;
    changed +=
        area * (a.corners != b.corners ? 1 : glm::length(glm::vec3(a.colour.ToVec4() - b.colour.ToVec4())));
  }
  return changed / whole;
}

void ExpectVisibleSteps(const GrowthSchedule& schedule, Soldier (*kindOf)(int slot)) {
  std::set<std::tuple<Soldier, TroopGear, drask::TroopPart>> seen;
  for (int level = 1; level <= 2500; level++)
    for (const LevelUpAction& action : schedule.ActionsOfNextLevelUp(level)) {
      if (action.kind != LevelUpAction::Kind::Change) continue;
      const Soldier kind = kindOf(action.slot);
      TroopGear gear = schedule.TroopAt(level)[action.slot].gear;
      if (!seen.insert({kind, gear, action.part}).second) continue;
      const FigureLook before = SoldierLook(kind, gear);
      gear[static_cast<size_t>(action.part)]++;
      EXPECT_GT(Difference(before, SoldierLook(kind, gear)), 0.012f)
          << "level " << level << ": part " << static_cast<int>(action.part) << " of " << before.name;
    }
}

TEST(SoldierGearTest, EveryGearUpgradeVisiblyChangesTheSoldiersFigure) {
  ExpectVisibleSteps(drask::FrontTroopGrowth(), [](int slot) { return static_cast<Soldier>(slot / 6); });
  ExpectVisibleSteps(drask::CastleTroopGrowth(),
                     [](int slot) { return slot < 26 ? Soldier::Archer : Soldier::Mage; });
}

}  // namespace
}  // namespace content
