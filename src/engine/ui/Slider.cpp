#include "engine/ui/Slider.h"

namespace engine {
namespace {

constexpr Colour kTrack{0x15121f, 0.85f}, kTrackEdge{0x000000, 0.6f}, kKnob{0xfff4dc}, kKnobEdge{0x5a4630};
constexpr float kBarHeightWithKnob = 0.4f;  // as a fraction of the slider's height

}  // namespace

Slider::Slider(Colour fill, bool isInteractable) : isInteractable(isInteractable), fill_(fill) {
  isTouchable = isInteractable;
}

void Slider::SetValue(float value) {
  if (std::isnan(value)) return;
  value = std::clamp(value, low_, high_);
  if (wholeNumbers) value = std::round(value);
  if (Change(value_, value)) onChanged.Call(value_);
}

void Slider::SetRange(float low, float high) {
  Change(low_, low);
  Change(high_, std::max(low, high));
  SetValue(value_);
}

void Slider::OnDrag(glm::vec2 point) {
  const Area area = OwnWidget().Bounds();
  const float knobSize = area.Size().y;
  const float travel = area.Size().x - knobSize;
  if (travel > 0)
    SetValue(low_ + (high_ - low_) * std::clamp((point.x - area.min.x - knobSize / 2) / travel, 0.0f, 1.0f));
}

void Slider::Paint(Painter& painter) {
  PaintRect bar = painter.rect;
  const float knobSize = isInteractable ? bar.height : 0;
  if (isInteractable) {
    bar.y += bar.height * (1 - kBarHeightWithKnob) / 2;
    bar.height *= kBarHeightWithKnob;
  }
  PaintBox track;
  track.rect = bar;
  track.top = track.bottom = kTrack;
  track.corner = bar.height / 2;
  track.border = painter.canvasUnit;
  track.borderColour = kTrackEdge;
  painter.Box(std::move(track));

  const float edge = std::min(1.5f * painter.canvasUnit, bar.height / 4);
  const float fillEnd = (bar.width - knobSize) * FillFraction() + knobSize / 2;
  if (FillFraction() > 0) {
    PaintBox fill;
    fill.rect = {bar.x + edge, bar.y + edge, bar.width - 2 * edge, bar.height - 2 * edge};
    fill.top = fill_.Lighter(0.25f);
    fill.bottom = fill_.Darker(0.15f);
    fill.corner = fill.rect.height / 2;
    fill.fillMode = FillMode::Rightwards;
    fill.fill = fillEnd / bar.width;
    painter.Box(std::move(fill));
  }
  if (!isInteractable) return;
  PaintBox knob;
  knob.rect = {painter.rect.x + fillEnd - knobSize / 2, painter.rect.y, knobSize, knobSize};
  knob.top = kKnob;
  knob.bottom = kKnob.Darker(0.15f);
  knob.corner = knobSize / 2;
  knob.border = 2 * painter.canvasUnit;
  knob.borderColour = kKnobEdge;
  painter.Box(std::move(knob));
}

}  // namespace engine
