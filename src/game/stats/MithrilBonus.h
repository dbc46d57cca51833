// What a defense of the castle pays in mithril, in percent: bought levels, heroes, towers and an
// advertisement raise it.
#pragma once

namespace drask {

float MithrilPercent();

}  // namespace drask
