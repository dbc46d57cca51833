#include "engine/ui/Toggle.h"

namespace engine {

void Toggle::Paint(Painter& painter) {
  constexpr Colour on{0x6fbf4b}, off{0x4a4458}, edge{0x15121f}, knobColour{0xfff4dc};
  const PaintRect& rect = painter.rect;
  const float height = std::min(rect.height, rect.width / 1.8f);
  PaintBox track;
  track.rect = {rect.x, rect.y + (rect.height - height) / 2, rect.width, height};
  track.top = (on_ ? on : off).Darker(0.1f);
  track.bottom = on_ ? on : off;
  track.corner = height / 2;
  track.border = 2 * painter.canvasUnit;
  track.borderColour = edge;
  const float inset = 4 * painter.canvasUnit, knobSize = height - 2 * inset;
  PaintBox knob;
  knob.rect = {on_ ? rect.x + rect.width - inset - knobSize : rect.x + inset, track.rect.y + inset, knobSize,
               knobSize};
  knob.top = knobColour;
  knob.bottom = knobColour.Darker(0.15f);
  knob.corner = knobSize / 2;
  painter.Box(std::move(track));
  painter.Box(std::move(knob));
}

}  // namespace engine
