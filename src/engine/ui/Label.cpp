#include "engine/ui/Label.h"

namespace engine {
namespace {

constexpr float kMinScale = 0.7f;  // smaller letters are hard to read
constexpr float kShrinkStep = 0.05f;

float AlignFraction(Align align) {
  return align == Align::Left ? 0.0f : align == Align::Middle ? 0.5f : 1.0f;
}

}  // namespace

void Label::SetText(std::string_view text) {
  if (text_ == text) return;
  text_ = text;
  layoutRevision_ = 0;
  RequestRedraw();
}

Label& Label::Aligned(Align horizontal, Align vertical) {
  horizontal_ = horizontal;
  vertical_ = vertical;
  return *this;
}

Label& Label::Coloured(Colour colour) {
  colour_ = colour;
  return *this;
}

Label& Label::Outlined(float width, Colour colour) {
  outline_ = width;
  outlineColour_ = colour;
  return *this;
}

Label& Label::NotBold() {
  bold_ = false;
  return *this;
}

Label& Label::ExpectSeveralLines(bool expectsSeveralLines) {
  expectsSeveralLines_ = expectsSeveralLines;
  return *this;
}

void Label::OnReuse() {
  text_ = initialValues_.text;
  colour_ = initialValues_.colour;
  size_ = initialValues_.size;
  layoutRevision_ = 0;
}

float Label::PreferredHeight(float width) const {
  return LayOut(text_, size_, bold_, width).height + size_ * (kLineHeightFactor - kCapHeightFactor);
}

const TextBlock& Label::FitInto(glm::vec2 available) {
  if (layoutRevision_ == Interface::TextRevision() && available_ == available) return block_;
  layoutRevision_ = Interface::TextRevision();
  available_ = available;
  // The text may shrink to kMinScale; large text may shrink further, to text_size::Small.
  const float minScale = std::min(kMinScale, text_size::Small / size_);
  const auto fits = [&](float scale, float width) {
    block_ = LayOut(text_, size_, bold_, width, scale);
    // If a word is too wide, the text shrinks until the word fits, or to minScale.
    const bool isShrunkEnough = !block_.hasTooWideWord || scale == minScale;
    fit_ = {scale,
            block_.width <= available.x + 0.5f && block_.height <= available.y + 0.5f && isShrunkEnough,
            block_.hasTooWideWord};
    return fit_.isInside;
  };
  // At each scale, tries one line first (width 0: no added line breaks), and then several.
  for (int step = 0;; ++step) {
    const float scale = std::max(1 - kShrinkStep * static_cast<float>(step), minScale);
    if ((!expectsSeveralLines_ && fits(scale, 0)) || fits(scale, available.x) || scale == minScale)
      return block_;
  }
}

void Label::Paint(Painter& painter) {
  if (text_.empty()) return;
  const float canvasUnit = painter.canvasUnit;
  const PaintRect& rect = painter.rect;
  const TextBlock& block = FitInto(glm::vec2(rect.width, rect.height) / canvasUnit);
  // The line's baseline; at first, the top of the text.
  float baseline = rect.y + (rect.height - block.height * canvasUnit) * AlignFraction(vertical_);
  for (const TextLine& line : block.lines) {
    baseline +=
        line.size * canvasUnit * (&line == &block.lines.front() ? kCapHeightFactor : kLineHeightFactor);
    const float lineX = rect.x + (rect.width - line.width * canvasUnit) * AlignFraction(horizontal_);
    for (const TextRun& run : line.runs) {
      PaintText text;
      text.text = run.text;
      text.x = lineX + run.x * canvasUnit;
      text.y = baseline;
      text.size = run.size * canvasUnit;
      text.colour = run.colour.value_or(colour_);
      text.bold = run.bold;
      text.outline = outline_ * canvasUnit;
      text.outlineColour = outlineColour_;
      painter.Text(std::move(text));
    }
  }
}

}  // namespace engine
