// A box, a picture, or a picture in a box; it may show only a part of itself, as bars and cool-downs do.
#pragma once

#include "engine/ui/Widget.h"

namespace engine {

// A box's look: corner radius, border and shadow in canvas units.
struct BoxStyle {
  Colour top{0xffffff, 0}, bottom{0xffffff, 0};
  float corner = 0;
  float border = 0;
  Colour borderColour{0x000000};
  float shadow = 0;  // width of the soft shadow around the box
  bool operator==(const BoxStyle&) const = default;
};

class Image : public WidgetPart {
 public:
  explicit Image(const BoxStyle& box = {}) : box_(box) { isTouchable = true; }
  explicit Image(Picture picture, Colour tint = colours::White) : picture_(picture), tint_(tint) {}

  void SetSprite(Picture picture) { Change(picture_, picture); }
  Picture Sprite() const { return picture_; }
  void SetColour(Colour tint) { Change(tint_, tint); }  // tints the picture; without a picture, the box
  Colour GetColour() const { return tint_; }
  // True: the picture is one area in the colour of the tint. False: it keeps its own colours.
  void SetSilhouette(bool on) { Change(silhouette_, on); }
  void SetFill(float fraction) { Change(fill_, std::clamp(fraction, 0.0f, 1.0f)); }
  void SetBox(const BoxStyle& box) { Change(box_, box); }
  const BoxStyle& Box() const { return box_; }
  void SetRotation(float degrees) { Change(rotation_, degrees); }
  // Above 0, the image is drawn lighter; below 0, darker. Buttons show their state with it.
  void SetShade(float shade) { Change(shade_, shade); }

  // Set while the image is built.
  Image& Filled(FillMode mode, float fraction = 1);
  Image& InOwnColours();  // a picture in its own colours
  Image& Embossed();      // a silhouette that looks like a thick plate, lit from above
  Image& Untouchable();   // touches go to the widget behind it

  void Paint(Painter& painter) override;
  void OnStoreInitialValues() override { initialValues_ = {picture_, tint_, box_, fill_, isTouchable}; }
  void OnReuse() override;

 private:
  void PaintShadow(Painter& painter) const;

  BoxStyle box_;
  Picture picture_;
  Colour tint_;
  FillMode fillMode_ = FillMode::Whole;
  float fill_ = 1, rotation_ = 0, shade_ = 0;
  bool silhouette_ = true, isEmbossed_ = false;

  struct InitialValues {
    Picture picture;
    Colour tint;
    BoxStyle box;
    float fill = 1;
    bool isTouchable = false;
  } initialValues_;
};

}  // namespace engine
