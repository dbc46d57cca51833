// The pages of the book of everybody who fights.
#pragma once

namespace content {

void WriteUnitBook();

}  // namespace content
