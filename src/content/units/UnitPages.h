// Fills the UnitBook with the names, portraits and templates of all units.
#pragma once

namespace content {

void FillUnitBook();

}  // namespace content
