// Builds the detail sheets of a hero, a tower and a soul, and the table of the soldiers' stats.
#pragma once

#include "engine/ui/Kit.h"

namespace drask {

class DespawnUpgradeBtn;
class SetHeroDetail;
class SetSoulDetail;
class SetTowerDetail;
class SetUnitDetailPanel;

inline constexpr glm::vec2 kSheetSize{424, 522}, kSoldierTable{452, 366};

// A sheet with its buttons: one closes it, the other buys ten levels at once.
template <class Sheet>
struct BuiltSheet {
  Sheet& sheet;
  engine::Button& close;
  DespawnUpgradeBtn* tenLevelButton = nullptr;
};

// Buys ten levels at once; hidden until it is offered.
DespawnUpgradeBtn& BuildTenLevelButton(engine::Object& sheet, const engine::Placement& where);

BuiltSheet<SetHeroDetail> BuildHeroSheet(engine::Object& parent, const engine::Placement& where);
BuiltSheet<SetTowerDetail> BuildTowerSheet(engine::Object& parent, const engine::Placement& where);
BuiltSheet<SetSoulDetail> BuildSoulSheet(engine::Object& parent, const engine::Placement& where);
SetUnitDetailPanel& BuildSoldierTable(engine::Object& parent, const engine::Placement& where);

}  // namespace drask
