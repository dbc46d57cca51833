// The background of elements that lie directly over the world, not on a panel.
#pragma once

#include "engine/ui/Kit.h"

namespace drask {

// Dark and translucent, for numbers and text.
inline constexpr engine::BoxStyle kPlate{engine::Colour(0x2c2542, 0.82f),
                                         engine::Colour(0x1d1830, 0.82f),
                                         /*corner=*/12,
                                         /*border=*/1.5f,
                                         engine::Colour(0x7d6ca3, 0.7f),
                                         /*shadow=*/4};
inline engine::Object& DarkPlate(engine::Object& parent, std::string_view name,
                                 const engine::Placement& placement) {
  engine::Object& plate = engine::kit::Group(parent, name, placement);
  plate.Add<engine::Image>(kPlate).Untouchable();
  return plate;
}

// The distance from these elements to the screen's edge.
inline constexpr float kEdge = 12;

}  // namespace drask
