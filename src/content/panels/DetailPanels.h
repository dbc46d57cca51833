// Builds the panels with the details of a hero, a tower and a soul, and the table of the soldiers' stats.
#pragma once

#include "engine/ui/Kit.h"

namespace drask {

class DespawnUpgradeBtn;
class SetHeroDetail;
class SetSoulDetail;
class SetTowerDetail;
class SetUnitDetailPanel;

inline constexpr glm::vec2 kDetailSize{424, 522}, kSoldierTableSize{452, 366};

// A panel with its buttons: one closes it, the other buys ten levels at once (null for a tower).
template <class Detail>
struct BuiltDetail {
  Detail& detail;
  engine::Button& close;
  DespawnUpgradeBtn* tenLevelButton = nullptr;
};

// Buys ten levels at once; hidden until it is offered.
DespawnUpgradeBtn& BuildTenLevelButton(engine::Object& parent, const engine::Placement& placement);

BuiltDetail<SetHeroDetail> BuildHeroDetail(engine::Object& parent, const engine::Placement& placement);
BuiltDetail<SetTowerDetail> BuildTowerDetail(engine::Object& parent, const engine::Placement& placement);
BuiltDetail<SetSoulDetail> BuildSoulDetail(engine::Object& parent, const engine::Placement& placement);
SetUnitDetailPanel& BuildSoldierTable(engine::Object& parent, const engine::Placement& placement);

}  // namespace drask
