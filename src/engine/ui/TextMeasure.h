// The width of texts. A window measures with its real fonts; without a window, an estimate is used.
#pragma once

#include <string_view>

namespace engine {

class TextMeasure {
 public:
  virtual ~TextMeasure() = default;
  // `size` is the font size. The width has the same unit.
  virtual float Width(std::string_view text, float size, bool bold) const;

  static const TextMeasure& Current();
  // Sets the window's measure; null restores the estimate. All labels are laid out again.
  static void Use(const TextMeasure* measure);
};

// Reads the character at `index` of a UTF-8 text and moves `index` behind it. An invalid one gives U+FFFD.
char32_t NextCharacter(std::string_view text, size_t& index);
// True for full-width punctuation, too. These scripts have no spaces: a line may break before and after each
// character, unless MayBreakBetween forbids it.
bool IsChineseOrJapanese(char32_t character);
// Whether a line may end between these two characters: only beside a Chinese or Japanese one, and never so
// that a closing mark begins a line or an opening one ends it.
bool MayBreakBetween(char32_t before, char32_t after);
// The Japanese characters for foreign words and names. Such a word stays on one line where it fits.
bool IsKatakana(char32_t character);
// A guess for Chinese and Japanese, which have no spaces. Words stay on one line where they fit.
bool AreLikelyOneWord(char32_t before, char32_t after);
inline constexpr char32_t kHiddenBreak = 0x200B;  // a blank of no width, where a long word may break
inline constexpr char32_t kWordJoiner = 0x2060;   // invisible, too: a line never breaks there
inline constexpr char32_t kNoBreakSpace = 0xA0;   // a space at which a line never breaks

}  // namespace engine
