// How each hero fights.
#pragma once

#include "content/units/Shots.h"
#include "content/units/Strength.h"

namespace content {

struct HeroRow {
  std::string_view name;
  Role role;
  PlayerShot shot = PlayerShot::None;
  float power = 1;  // factor on damage and hit points; the hero's rareness has a factor, too
};

std::span<const HeroRow> HeroRows();

}  // namespace content
