// How each of the 83 heroes fights.
#pragma once

#include "content/units/Shots.h"
#include "content/units/Strength.h"

namespace content {

struct HeroRow {
  Role role;
  Shot shot = Shot::None;
  float power = 1;  // beside what the rareness gives
};

std::span<const HeroRow> HeroRows();

}  // namespace content
