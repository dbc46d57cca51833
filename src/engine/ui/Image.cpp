#include "engine/ui/Image.h"

namespace engine {
namespace {

Colour Shaded(Colour colour, float shade) {
  return shade > 0 ? colour.Lighter(shade) : shade < 0 ? colour.Darker(-shade) : colour;
}

Colour Tinted(Colour colour, Colour tint) {
  const glm::vec4 mixed = colour.ToVec4() * tint.ToVec4();
  return {mixed.r, mixed.g, mixed.b, mixed.a};
}

}  // namespace

Image& Image::Filled(FillMode mode, float fraction) {
  fillMode_ = mode;
  fill_ = fraction;
  return *this;
}

Image& Image::InOwnColours() {
  silhouette_ = false;
  return *this;
}

Image& Image::Embossed() {
  isEmbossed_ = true;
  return *this;
}

Image& Image::Untouchable() {
  isTouchable = false;
  return *this;
}

void Image::OnReuse() {
  picture_ = initialValues_.picture;
  tint_ = initialValues_.tint;
  box_ = initialValues_.box;
  fill_ = initialValues_.fill;
  isTouchable = initialValues_.isTouchable;
  rotation_ = shade_ = 0;
}

void Image::PaintShadow(Painter& painter) const {
  const float blur = box_.shadow * painter.canvasUnit;
  PaintBox shadow;
  shadow.rect = {painter.rect.x - blur * 0.6f, painter.rect.y - blur * 0.2f, painter.rect.width + blur * 1.2f,
                 painter.rect.height + blur * 1.2f};
  shadow.top = shadow.bottom = Colour(0x000000, 0.45f * box_.top.a / 255.0f);
  shadow.corner = (box_.corner + box_.shadow * 0.6f) * painter.canvasUnit;
  shadow.blur = blur;
  painter.Box(std::move(shadow));
}

void Image::Paint(Painter& painter) {
  const bool hasBox = box_.top.a > 0 || box_.bottom.a > 0 || (box_.border > 0 && box_.borderColour.a > 0);
  const Colour boxTint = picture_ ? colours::White : tint_;
  if (hasBox && box_.shadow > 0) PaintShadow(painter);
  if (hasBox) {
    PaintBox box;
    box.rect = painter.rect;
    box.top = Shaded(Tinted(box_.top, boxTint), shade_);
    box.bottom = Shaded(Tinted(box_.bottom, boxTint), shade_);
    box.corner = box_.corner * painter.canvasUnit;
    box.border = box_.border * painter.canvasUnit;
    box.borderColour = Shaded(box_.borderColour, shade_);
    box.rotation = rotation_;
    if (!picture_) box.fillMode = fillMode_, box.fill = fill_;
    painter.Box(std::move(box));
  }
  if (!picture_ || tint_.a == 0) return;
  PaintBox picture;
  picture.rect = painter.InsetRect(/*margin=*/0);
  picture.top = picture.bottom = Shaded(tint_, shade_);
  picture.picture = picture_;
  picture.silhouette = silhouette_;
  picture.corner = box_.corner * painter.canvasUnit;
  picture.rotation = rotation_;
  picture.fillMode = fillMode_;
  picture.fill = fill_;
  if (isEmbossed_ && silhouette_) {
    // A dark copy below the icon and a bright one above look like the edges of a thick plate.
    const float size = std::min(picture.rect.width, picture.rect.height);
    const auto addLayer = [&](Colour colour, float offset) {
      PaintBox layer = picture;
      layer.top = layer.bottom = colour.WithAlpha(static_cast<float>(tint_.a) / 255);
      layer.rect.x += size * offset * 0.6f, layer.rect.y += size * offset;
      painter.Box(std::move(layer));
    };
    addLayer(picture.top.Darker(0.65f), 0.035f);
    addLayer(picture.top.Lighter(0.7f), -0.014f);
    picture.top = picture.top.Lighter(0.3f), picture.bottom = picture.bottom.Darker(0.3f);
  }
  painter.Box(std::move(picture));
}

}  // namespace engine
