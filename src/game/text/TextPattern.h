// Patterns of composed texts: "You got {count} {item}!" with named values, so that each language puts them
// where its sentence needs them. [Square brackets] mark what the panels highlight.
#pragma once

namespace drask {

struct NamedValue {
  std::string_view name;
  std::string text;
};

// Colours a text gold, like the numbers in descriptions.
std::string BoldString(std::string_view text);

// Unknown names stay in the text, so that a mistake is seen on screen.
std::string FillPattern(std::string_view pattern, std::initializer_list<NamedValue> values);

// The shortest usual form of a number: 3, 2.5, 0.25.
std::string PlainNumber(float number);
std::string PlainNumber(double number);
std::string GroupedNumber(int64_t number);  // 150,000
std::string TwoDigits(int number);          // 07

}  // namespace drask
