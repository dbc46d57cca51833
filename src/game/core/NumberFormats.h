// How large numbers are written in the interface, in several forms.
#pragma once

#include <cstdint>
#include <string>

namespace drask {

class NumberFormats {
 public:
  // Numbers from 1,000,000 on are written in thousands ("1234K"), those from 1,000,000,000 on in millions
  // ("1234M").
  static std::string DisplayNumberShort(int number);
  static std::string DisplayNumberShort(float number);  // with decimals: "1000.001K"
  static std::string DisplayNumberShort(double number);
  static std::string DisplayNumberShort(uint64_t number);  // with separators: "1,234K"
  // Shortened from 10,000 on: "10K", "12M", "10B".
  static std::string DisplayNumberShort2(uint64_t number);
  static std::string DisplayCurrency(int number);  // "1,234K"
  static std::string DisplayCurrency(int64_t number);
  // Shortened from 10,000,000 on, with two decimals: "12.35M", "123.46B", "250.00T".
  static std::string DisplayMithrilFormat(float number);
  static std::string DisplayMithrilFormat(uint64_t number);
};

}  // namespace drask
