// Labels that speak the player's language by themselves.
#pragma once

#include "engine/ui/Kit.h"
#include "game/ui/TranslatedText.h"

namespace drask {

inline engine::Label& Translated(engine::Label& label, TranslatedText::Text text) {
  label.object->Add<TranslatedText>(std::move(text));
  return label;
}

inline engine::Button& Translated(engine::Button& button, TranslatedText::Text text) {
  Translated(*engine::kit::LabelOf(button), std::move(text));
  return button;
}

// A dark plate under numbers that stand over the world.
inline constexpr engine::BoxStyle kPlate{engine::Colour(0x2c2542, 0.82f),
                                         engine::Colour(0x1d1830, 0.82f),
                                         12,
                                         1.5f,
                                         engine::Colour(0x7d6ca3, 0.7f),
                                         4};
inline engine::Object& DarkPlate(engine::Object& parent, std::string_view name,
                                 const engine::Placement& where) {
  engine::Object& plate = engine::kit::Group(parent, name, where);
  plate.Add<engine::Image>(kPlate).Untouchable();
  return plate;
}

// How far all that stands over the world keeps from the screen's edge.
inline constexpr float kEdge = 12;

}  // namespace drask
