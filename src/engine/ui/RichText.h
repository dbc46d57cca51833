// Text with tags, broken into lines: <color=#RRGGBB>, <color=#RRGGBBAA>, <size=N>, <b>, and line breaks.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/look/Colour.h"

namespace engine {

struct TextRun {
  std::string text;
  std::optional<Colour> colour;
  float size = 0;
  bool bold = false;
  float x = 0;  // from the line's left end
  float width = 0;
};

struct TextLine {
  std::vector<TextRun> runs;
  float width = 0;
  float size = 0;  // of its tallest run
};

struct TextBlock {
  std::vector<TextLine> lines;
  float width = 0;
  float height = 0;             // of the letters, from the first line's top to the last base line
  bool hasTooWideWord = false;  // a word is wider than a line, even when broken at its hyphens
};

// Lines wider than `maxWidth` are broken at spaces and between Chinese or Japanese characters; a word wider
// than a line is broken at its hyphens and where the text has a kHiddenBreak. With `maxWidth` 0 only the
// text's own line breaks count. `size` is in canvas units; a <size> tag's number is multiplied by
// kFontSizeScale to get canvas units. `scale` multiplies both. An unknown tag is shown as text.
TextBlock LayOut(std::string_view text, float size, bool bold, float maxWidth, float scale = 1);

// The text without its tags.
std::string PlainText(std::string_view text);

// For font sizes that are written for a screen 1080 pixels high, as those in tags; the canvas has 720 units.
inline constexpr float kFontSizeScale = 720.0f / 1080.0f;

// Relative to the font size: the height of capital letters, and the distance from line to line.
inline constexpr float kCapHeightFactor = 0.72f, kLineHeightFactor = 1.22f;

}  // namespace engine
