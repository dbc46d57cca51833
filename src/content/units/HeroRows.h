// How each hero fights.
#pragma once

#include "content/units/Shots.h"
#include "content/units/Strength.h"

namespace content {

struct HeroRow {
  std::string_view name;
  Role role;
  ShotKind shot = ShotKind::None;
  float power = 1;  // factor on damage and hit points, besides the one of the hero's rareness
};

std::span<const HeroRow> HeroRows();

}  // namespace content
