// A line or a block of text. It takes more lines where there is room for them, and shrinks a little, so that
// a language of long words still fits.
#pragma once

#include "engine/ui/RichText.h"
#include "engine/ui/Widget.h"

namespace engine {

// The interface's four text sizes, in canvas units.
namespace text_size {
inline constexpr float Small = 17, Normal = 21, Large = 28, Title = 36;
}

enum class Align : uint8_t { Left, Middle, Right, Top = Left };

class Label : public WidgetPart {
 public:
  explicit Label(std::string text = {}, float size = text_size::Normal)
      : text_(std::move(text)), size_(size) {}

  void SetText(std::string_view text);
  const std::string& Text() const { return text_; }
  void SetColour(Colour colour) { Change(colour_, colour); }
  Colour GetColour() const { return colour_; }
  void SetSize(float size) { Restyle(size_, size); }

  // Set while the label is built.
  Label& Aligned(Align horizontal, Align vertical = Align::Middle);
  Label& Coloured(Colour colour);
  Label& Outlined(float width = 1.5f, Colour colour = Colour(0x1a1420));
  Label& NotBold();  // regular letters instead of bold ones
  // Only saves time for long texts: skips the attempt to fit the text into one line first. Every label may
  // take several lines.
  Label& ExpectSeveralLines(bool expectsSeveralLines = true);

  float PreferredHeight(float width) const;
  // How the text fitted into its area when it was last painted.
  struct Fit {
    float scale = 1;              // of the size that it was given
    bool isInside = true;         // else it needs more room, or fewer words
    bool hasTooWideWord = false;  // a word is wider than the label, even when broken at its hyphens
  };
  Fit LastFit() const { return fit_; }

  void Paint(Painter& painter) override;
  void OnStoreInitialValues() override { initialValues_ = {text_, colour_, size_}; }
  void OnReuse() override;

 private:
  template <class T>
  void Restyle(T& field, const T& value) {
    if (Change(field, value)) layoutRevision_ = 0;
  }
  const TextBlock& FitInto(glm::vec2 available);

  std::string text_;
  Colour colour_{0xffffff}, outlineColour_{0x1a1420};
  float size_;
  float outline_ = 0;
  Align horizontal_ = Align::Middle, vertical_ = Align::Middle;
  bool bold_ = true, expectsSeveralLines_ = false;

  struct InitialValues {
    std::string text;
    Colour colour;
    float size = 0;
  } initialValues_;
  TextBlock block_;
  Fit fit_;
  uint64_t layoutRevision_ = 0;  // Interface::TextRevision() when `block_` was measured; 0: measure again
  glm::vec2 available_{0};
};

}  // namespace engine
