#include "game/text/TextPattern.h"

namespace drask {
namespace {
constexpr std::string_view kHighlight = "<color=#F3C81D>";
constexpr std::string_view kHighlightEnd = "</color>";
}  // namespace

std::string BoldString(std::string_view text) {
  return fmt::format("{}{}{}", kHighlight, text, kHighlightEnd);
}

std::string FillPattern(std::string_view pattern, std::initializer_list<NamedValue> values) {
  std::string result;
  while (!pattern.empty()) {
    const size_t nextSpecial = std::min(pattern.find_first_of("{[]"), pattern.size());
    result += pattern.substr(0, nextSpecial);
    pattern.remove_prefix(nextSpecial);
    if (pattern.empty()) break;

    size_t usedLength = 1;
    if (pattern[0] == '[') {
      result += kHighlight;
    } else if (pattern[0] == ']') {
      result += kHighlightEnd;
    } else {
      const size_t end = pattern.find('}');
      const std::string_view name = end == pattern.npos ? "" : pattern.substr(1, end - 1);
      const auto value = std::ranges::find(values, name, &NamedValue::name);
      if (value == values.end()) {
        result += '{';
      } else {
        result += value->text;
        usedLength = end + 1;
      }
    }
    pattern.remove_prefix(usedLength);
  }
  return result;
}

std::string PlainNumber(float number) { return fmt::format("{:.7g}", number); }
std::string PlainNumber(double number) { return fmt::format("{:.15g}", number); }

std::string GroupedNumber(int64_t number) {
  std::string text = std::to_string(number);
  const int firstDigit = number < 0 ? 1 : 0;
  for (int i = static_cast<int>(text.size()) - 3; i > firstDigit; i -= 3) text.insert(i, 1, ',');
  return text;
}

std::string TwoDigits(int number) { return fmt::format("{:02}", number); }

}  // namespace drask
