/*
 * Turns a text with tags into measured lines of runs, each run in one style. LayOut drives a
 * Composer: Read goes through the text once, and Finish adds up the block's size and moves the
 * result out, so it comes last and only once. Characters gather in pieces, pieces in parts that
 * end where a word may break, and EndWord decides whether the word goes into the lines whole or
 * part by part. StyleStack supplies the style that the tags have set so far, and AddText is where
 * text enters the last line.
 */
#include "engine/ui/RichText.h"

#include <charconv>

#include "engine/ui/TextMeasure.h"

namespace engine {
namespace {

// Compared as a whole to decide whether text continues the previous piece or run. An empty colour
// means that no tag has set one; the label then paints with its own.
struct Style {
  std::optional<Colour> colour;
  float size;
  bool bold;
  bool operator==(const Style&) const = default;
};

// Takes # with 6 hex digits, or with 8 where the last two are the alpha: #ff000080 is red with an
// alpha of 128 / 255. Anything else gives no colour, and the tag is then refused.
std::optional<Colour> ReadColour(std::string_view digits) {
  if (!digits.starts_with('#')) return std::nullopt;
  digits.remove_prefix(1);
  uint32_t value = 0;
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, 16);
  if (error != std::errc() || end != digits.data() + digits.size()) return std::nullopt;
  if (digits.size() == 6) return Colour(value);
  if (digits.size() == 8) return Colour(value >> 8, static_cast<float>(value & 255) / 255);
  return std::nullopt;
}

// Alphabets take a hyphen where a word is split; Asian scripts don't.
bool TakesHyphen(char32_t letter) {
  // std::isalpha gets only values below 0x80, which it can handle. Digits and punctuation take no
  // hyphen.
  return letter < 0x80 ? std::isalpha(static_cast<int>(letter)) != 0 : letter >= 0xC0 && letter < 0x1100;
}

// Styles nest: a closing tag brings back the style before its opening tag.
class StyleStack {
 public:
  explicit StyleStack(const Style& baseStyle, float scale) : scale_(scale) {
    // This entry's empty name matches no closing tag, so the stack never becomes empty and
    // CurrentStyle() always has a style.
    stack_.push_back({"", baseStyle});
  }
  const Style& CurrentStyle() const { return stack_.back().style; }

  // Returns false for a tag that it can't read and leaves the stack as it was; the caller then
  // shows the tag as ordinary text.
  bool Apply(std::string_view tag) {
    if (tag.starts_with('/')) return Close(tag.substr(1));
    Style newStyle = CurrentStyle();
    if (tag == "b") {
      newStyle.bold = true;
      return Open("b", newStyle);
    }
    if (tag.starts_with("color=")) {
      newStyle.colour = ReadColour(tag.substr(6));
      return newStyle.colour && Open("color", newStyle);
    }
    if (tag.starts_with("size=")) {
      const std::string_view digits = tag.substr(5);
      float value = 0;
      const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
      if (error != std::errc() || value <= 0) return false;
      // Unlike the base size, a tag's size isn't in canvas units yet.
      newStyle.size = value * kFontSizeScale * scale_;
      return Open("size", newStyle);
    }
    return false;
  }

 private:
  struct Entry {
    // Refers to the literals passed to Open, not to the text that is being read.
    std::string_view name;
    Style style;
  };
  bool Open(std::string_view name, const Style& style) {
    stack_.push_back({name, style});
    return true;
  }
  // A known closing tag that doesn't match the innermost open one is swallowed without effect: in
  // "<b><size=20>x</b>", the size and the bold letters stay.
  bool Close(std::string_view name) {
    if (name != "b" && name != "color" && name != "size") return false;
    if (stack_.back().name == name) stack_.pop_back();
    return true;
  }
  std::vector<Entry> stack_;
  float scale_;
};

// Reads the text once from start to end, and puts its words into lines.
class Composer {
 public:
  Composer(const Style& baseStyle, float maxWidth, float scale)
      : styles_(baseStyle, scale), maxWidth_(maxWidth) {
    // From here on there is at least one line, on which each use of block_.lines.back() relies.
    NewLine();
  }

  void Read(std::string_view text) {
    for (size_t index = 0; index < text.size();) {
      if (text[index] == '\n') {
        // The word must be placed before the new line begins, or it would land below the break.
        EndWord();
        NewLine();
        lastCharacter_ = '\n';
        ++index;
      } else if (text[index] == '<' && ReadTag(text, index)) {
        continue;
      } else {
        ReadCharacter(text, index);
      }
    }
    EndWord();
  }

  // An empty line has no text to give it a size, so it takes the base size and keeps its height.
  // The first line counts from the top of its capitals, the others with the full line height, just
  // as Label::Paint steps its baseline.
  TextBlock Finish(float baseSize) {
    for (TextLine& line : block_.lines) {
      if (line.size == 0) line.size = baseSize;
      block_.width = std::max(block_.width, line.width);
      block_.height += line.size * (&line == &block_.lines.front() ? kCapHeightFactor : kLineHeightFactor);
    }
    return std::move(block_);
  }

 private:
  static constexpr std::string_view kHyphen = "-";

  struct Piece {  // text in one style
    Style style;
    std::string text;
  };
  // A part of a word, up to the next position where it may break.
  struct Part {
    std::vector<Piece> pieces;
    bool takesHyphen;  // a hyphen is added if the line ends after this part
  };

  // Moves the index only if the tag was applied. Otherwise, as for the "<" in "a < b", Read goes
  // on with the bracket as a plain character. A tag doesn't end the word around it.
  bool ReadTag(std::string_view text, size_t& index) {
    const size_t end = text.find('>', index);
    if (end == text.npos || !styles_.Apply(text.substr(index + 1, end - index - 1))) return false;
    index = end + 1;
    return true;
  }

  void ReadCharacter(std::string_view text, size_t& index) {
    const size_t begin = index;
    const char32_t character = NextCharacter(text, index);
    const std::string_view bytes = text.substr(begin, index - begin);
    const char32_t previous = std::exchange(lastCharacter_, character);
    if (character == kHiddenBreak) {
      // The mark itself isn't shown, and the letters on both sides of it count as neighbours
      // again.
      lastCharacter_ = previous;
      return EndPart(TakesHyphen(previous));
    }
    // Not shown either, but it stays in lastCharacter_, so the next character is compared with it
    // and not with the letter before it.
    if (character == kWordJoiner) return;
    if (character == ' ') {
      EndWord();
      // A blank goes straight into the line, even past the maximum width; it is dropped if the
      // line breaks after it.
      AddText(bytes, styles_.CurrentStyle(), Measure(bytes, styles_.CurrentStyle()));
      return;
    }
    // Katakana pairs aren't split here; SplitPart breaks them if a part is wider than a line.
    if (MayBreakBetween(previous, character) && !(IsKatakana(previous) && IsKatakana(character))) {
      // A script without spaces may break within a word, but a word that fits into a line stays whole.
      if (AreLikelyOneWord(previous, character)) EndPart(/*takesHyphen=*/false);
      else EndWord();
    }
    if (currentPart_.empty() || !(currentPart_.back().style == styles_.CurrentStyle()))
      currentPart_.push_back({styles_.CurrentStyle(), ""});
    currentPart_.back().text += bytes;
    // "well-known" may break after its own hyphen and needs no second one. In "-5" no letter comes
    // before the hyphen, so the two stay together.
    if (character == '-' && TakesHyphen(previous)) EndPart(/*takesHyphen=*/false);
  }

  static float Measure(std::string_view text, const Style& style) {
    return TextMeasure::Current().Width(text, style.size, style.bold);
  }

  static float Measure(const std::vector<Piece>& word) {
    float width = 0;
    for (const Piece& piece : word) width += Measure(piece.text, piece.style);
    return width;
  }

  // Called wherever the word may break.
  void EndPart(bool takesHyphen) {
    // Two breaks in a row add no empty part; AddPart relies on this when it takes the last piece's
    // style.
    if (!currentPart_.empty()) parts_.push_back({std::exchange(currentPart_, {}), takesHyphen});
  }

  // A word that a line can hold stays whole.
  void EndWord() {
    EndPart(/*takesHyphen=*/false);
    const std::vector<Part> parts = std::exchange(parts_, {});
    std::vector<Piece> word;
    for (const Part& part : parts) word.insert(word.end(), part.pieces.begin(), part.pieces.end());
    if (maxWidth_ <= 0 || Measure(word) <= maxWidth_) return AddWord(word);
    for (size_t i = 0; i < parts.size(); ++i) AddPart(parts[i], i > 0 && parts[i - 1].takesHyphen);
  }

  void AddPart(const Part& part, bool previousTakesHyphen) {
    const float width = Measure(part.pieces), hyphenWidth = Measure(kHyphen, part.pieces.back().style);
    // Counts the hyphen that may have to follow this part: with 60 of 100 used, a part of 35 and a
    // hyphen of 8 don't fit, though the part alone would.
    const float neededWidth = width + (part.takesHyphen ? hyphenWidth : 0),
                usedWidth = block_.lines.back().width;
    if (usedWidth > 0 && usedWidth + neededWidth > maxWidth_) {
      // The hyphen is written only now that the line does end after the previous part, and in that
      // part's style.
      if (previousTakesHyphen) AddText(kHyphen, lastStyle_, Measure(kHyphen, lastStyle_));
      else DropBlanksAtTheEnd();
      NewLine();
    }
    if (width > maxWidth_) SplitPart(part.pieces);
    else AddWord(part.pieces);
  }

  // Breaks a part that is wider than a line. Only katakana may be broken anywhere.
  void SplitPart(const std::vector<Piece>& pieces) {
    // Set even if the breaks between katakana then make every fragment fit: Label tries smaller
    // text first, down to its smallest scale.
    block_.hasTooWideWord = true;
    std::vector<Piece> fragment;
    char32_t lastCharacter = 0;
    for (const Piece& piece : pieces) {
      fragment.push_back({piece.style, ""});
      for (size_t index = 0; index < piece.text.size();) {
        const size_t begin = index;
        const char32_t character = NextCharacter(piece.text, index);
        const char32_t previous = std::exchange(lastCharacter, character);
        if (IsKatakana(previous) && IsKatakana(character) && MayBreakBetween(previous, character)) {
          AddWord(fragment);
          fragment = {{piece.style, ""}};
        }
        fragment.back().text += piece.text.substr(begin, index - begin);
      }
    }
    AddWord(fragment);
  }

  void AddWord(const std::vector<Piece>& word) {
    TextLine& line = block_.lines.back();
    // An empty line takes the word however wide it is; otherwise a blank line would come before
    // it. After NewLine(), `line` may no longer be valid, so AddText looks up the last line again.
    if (maxWidth_ > 0 && line.width + Measure(word) > maxWidth_ && line.width > 0) {
      DropBlanksAtTheEnd();
      NewLine();
    }
    for (const Piece& piece : word) AddText(piece.text, piece.style, Measure(piece.text, piece.style));
  }

  void AddText(std::string_view text, const Style& style, float width) {
    TextLine& line = block_.lines.back();
    if (line.runs.empty() || !(lastStyle_ == style))
      line.runs.push_back({"", style.colour, style.size, style.bold, line.width, 0});
    lastStyle_ = style;
    TextRun& run = line.runs.back();
    run.text += text;
    run.width += width;
    line.width += width;
    line.size = std::max(line.size, style.size);
  }

  // Blanks at the end of a centred line would shift it to the left.
  void DropBlanksAtTheEnd() {
    TextLine& line = block_.lines.back();
    TextRun& run = line.runs.back();
    // If the run is all blanks, npos + 1 wraps to 0 and the whole run is emptied.
    const size_t end = run.text.find_last_not_of(' ') + 1;
    const float width = Measure(std::string_view(run.text).substr(end), lastStyle_);
    run.text.resize(end);
    run.width -= width;
    line.width -= width;
  }

  void NewLine() { block_.lines.emplace_back(); }

  StyleStack styles_;
  float maxWidth_;
  TextBlock block_;
  std::vector<Part> parts_;         // of the word that is being read
  std::vector<Piece> currentPart_;  // the part that is being read
  Style lastStyle_{};
  char32_t lastCharacter_ = '\n';
};

}  // namespace

// A maxWidth of 0 or less adds no line breaks; only those in the text count.
TextBlock LayOut(std::string_view text, float size, bool bold, float maxWidth, float scale) {
  Composer composer({std::nullopt, size * scale, bold}, maxWidth, scale);
  composer.Read(text);
  return composer.Finish(size * scale);
}

// Uses the layout only to remove the tags and the invisible break marks, so the size doesn't
// matter. Tags that can't be read stay in the text.
std::string PlainText(std::string_view text) {
  std::string plain;
  const TextBlock block = LayOut(text, /*size=*/1, /*bold=*/false, /*maxWidth=*/0);
  for (const TextLine& line : block.lines) {
    if (&line != &block.lines.front()) plain += '\n';
    for (const TextRun& run : line.runs) plain += run.text;
  }
  return plain;
}

}  // namespace engine
