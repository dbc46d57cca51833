// Fills the UnitRegistry with the names, portraits and templates of the units.
#pragma once

namespace content {

void FillUnitRegistry();

}  // namespace content
