// Fills the UnitBook.
#pragma once

namespace content {

void WriteUnitBook();

}  // namespace content
