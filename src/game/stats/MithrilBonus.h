// The factor on mithril earned by defending the castle, in percent. Stat points, heroes, towers and an
// advertisement raise it.
#pragma once

namespace drask {

float MithrilPercent();

}  // namespace drask
