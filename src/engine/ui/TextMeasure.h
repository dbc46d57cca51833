// The width of texts. A window measures with its real fonts; without a window, an estimate is used.
#pragma once

#include <string_view>

namespace engine {

class TextMeasure {
 public:
  virtual ~TextMeasure() = default;
  // In the unit of `size`, which is the letters' height.
  virtual float Width(std::string_view text, float size, bool bold) const;

  static const TextMeasure& Current();
  // Sets the window's measure; null restores the estimate. All labels are laid out again.
  static void Use(const TextMeasure* measure);
};

// Reads the character at `index` of a UTF-8 text and moves `index` behind it. An invalid one gives U+FFFD.
char32_t NextCharacter(std::string_view text, size_t& index);
// Whether the character belongs to a script without spaces, or is full-width punctuation. A line may break
// before and after it, unless MayBreakBetween forbids it.
bool BreaksAnywhere(char32_t character);
// Whether a line may end between these two characters: no closing mark begins a line, and no opening one ends
// it.
bool MayBreakBetween(char32_t before, char32_t after);
// The Japanese characters for foreign words and names. Such a word stays on one line where it fits.
bool IsKatakana(char32_t character);
// Guesses, in a writing system without spaces, whether two characters belong to one word. Words stay on one
// line where they fit.
bool IsWithinWord(char32_t before, char32_t after);
inline constexpr char32_t kHiddenBreak = 0x200B;  // a blank of no width, where a long word may break
inline constexpr char32_t kNoBreak = 0x2060;      // its opposite: a line never breaks there
inline constexpr char32_t kNoBreakSpace = 0xA0;   // a space at which a line never breaks

}  // namespace engine
