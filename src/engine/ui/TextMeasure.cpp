#include "engine/ui/TextMeasure.h"

#include "engine/look/Paint.h"
#include "engine/ui/Widget.h"

namespace engine {
namespace {

const TextMeasure estimatedMeasure;
const TextMeasure* currentMeasure = &estimatedMeasure;

// As a fraction of the text's size. 0xAC00 to 0xD7A3 are Korean.
float EstimatedWidth(char32_t character) {
  if (IsChineseOrJapanese(character) || (character >= 0xAC00 && character <= 0xD7A3)) return 1.0f;
  constexpr std::string_view narrow = " .,:;'!|ijlIft()[]/-";
  constexpr std::string_view wide = "mwMW@%&";
  if (character < 128 && narrow.find(static_cast<char>(character)) != narrow.npos) return 0.32f;
  if (character < 128 && wide.find(static_cast<char>(character)) != wide.npos) return 0.88f;
  return character >= 'A' && character <= 'Z' ? 0.68f : 0.57f;
}

}  // namespace

char32_t NextCharacter(std::string_view text, size_t& index) {
  const auto leadByte = static_cast<unsigned char>(text[index++]);
  if (leadByte < 0x80) return leadByte;
  const int moreBytes = leadByte >= 0xF0 ? 3 : leadByte >= 0xE0 ? 2 : leadByte >= 0xC0 ? 1 : -1;
  if (moreBytes < 0) return 0xFFFD;
  char32_t value = leadByte & (0x3F >> moreBytes);
  for (int i = 0; i < moreBytes; ++i) {
    if (index >= text.size() || (static_cast<unsigned char>(text[index]) & 0xC0) != 0x80) return 0xFFFD;
    value = value << 6 | (static_cast<unsigned char>(text[index++]) & 0x3F);
  }
  return value;
}

bool IsChineseOrJapanese(char32_t character) {
  return (character >= 0x2E80 && character <= 0x9FFF) || (character >= 0xF900 && character <= 0xFAFF) ||
         (character >= 0xFF00 && character <= 0xFFEF);
}

bool MayBreakBetween(char32_t before, char32_t after) {
  constexpr std::u32string_view kClosing =
      U"、。，．・：；？！）」』】》〉〕］｝％ー々…—～”’ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ.,:;?!)]}"
      U"%";
  constexpr std::u32string_view kOpening = U"（「『【《〈〔［｛“‘([{+-";
  if (before == kWordJoiner || before == kNoBreakSpace || after == kNoBreakSpace) return false;
  return (IsChineseOrJapanese(before) || IsChineseOrJapanese(after)) &&
         kClosing.find(after) == kClosing.npos && kOpening.find(before) == kOpening.npos;
}

bool IsKatakana(char32_t character) {
  return character >= 0x30A1 && character <= 0x30FC && character != U'・';
}

bool AreLikelyOneWord(char32_t before, char32_t after) {
  const auto isHan = [](char32_t character) { return character >= 0x3400 && character <= 0x9FFF; };
  const bool isPunctuation = (before >= 0x3000 && before < 0x3041) || before >= 0xFF00;
  if (after >= 0x3041 && after <= 0x309F)
    return !isPunctuation && before != U'を';  // hiragana continues a word, except after the particle を
  if (!isHan(after)) return false;
  if (before >= '0' && before <= '9') return true;  // a number and what it counts
  // Hiragana that often joins Chinese characters to one word, as in "受け取り".
  constexpr std::u32string_view kInsideWord = U"おごきしちりみけせれめえ";
  return PaintText::hanStyle == HanStyle::Japanese &&
         (isHan(before) || kInsideWord.find(before) != kInsideWord.npos);
}

float TextMeasure::Width(std::string_view text, float size, bool bold) const {
  float width = 0;
  for (size_t index = 0; index < text.size();) width += EstimatedWidth(NextCharacter(text, index));
  return width * size * (bold ? 1.05f : 1.0f);
}

const TextMeasure& TextMeasure::Current() { return *currentMeasure; }

void TextMeasure::Use(const TextMeasure* measure) {
  currentMeasure = measure ? measure : &estimatedMeasure;
  Interface::RemeasureTexts();
}

}  // namespace engine
